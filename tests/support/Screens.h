/*
 * Builds a small tree of interface objects for tests of layout and drawing. The fixture sets the
 * screen's size, creates a root and puts a canvas on it, in that order. The helpers then hang
 * rectangles, components or images below the root or a given parent, and the printers make failed
 * comparisons readable.
 */
#pragma once

#include "engine/object/Objects.h"
#include "engine/platform/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

// A canvas on a screen of 800 x 600 pixels, and rectangles to put on it.
struct TestCanvas {
    engine::Rectangle& Add(std::string name, engine::Vec2 size, engine::GameObject* parent = nullptr) {
        auto& rectangle = engine::GameObject::Create(std::move(name), parent ? parent : &root).Add<engine::Rectangle>();
        rectangle.SetSize(size);
        return rectangle;
    }
    template<class T> T& Add(std::string name, engine::Vec2 size, engine::GameObject* parent = nullptr) {
        // The component joins the rectangle on the same object, so its size is set before it is
        // added.
        return Add(std::move(name), size, parent).Object().template Add<T>();
    }
    // By its lower left corner, from that of its parent.
    engine::GameObject& AddImage(std::string name, engine::Area area, engine::GameObject* parent = nullptr) {
        engine::Rectangle& rectangle = Add<engine::Image>(std::move(name), area.Size(), parent).Rect();
        // With pivot and anchors at zero, the anchored position is the distance between the two
        // lower left corners. A pivot in the middle would shift the image by half its size.
        rectangle.SetPivot({0, 0});
        rectangle.SetAnchors({0, 0}, {0, 0});
        rectangle.SetAnchoredPosition({area.x, area.y});
        return rectangle.Object();
    }

    // Members are initialised in this order, so the size is set before the canvas exists.
    engine::Screen::Size screen = engine::TheScreen().size = {800, 600};
    engine::GameObject& root = engine::GameObject::Create("window");
    engine::Canvas& canvas = root.Add<engine::Canvas>();
};

namespace glm {
// GoogleTest finds this by the argument's namespace, so it has to stand in glm.
inline void PrintTo(const vec2& value, std::ostream* to) { *to << '(' << value.x << ", " << value.y << ')'; }
} // namespace glm
namespace engine {
inline void PrintTo(const Area& area, std::ostream* to) {
    *to << '(' << area.x << ", " << area.y << ") " << area.width << " x " << area.height;
}
} // namespace engine
