#pragma once

// The sheet on which a window's graphics lie. It always fills what its camera sees of the screen, and keeps the list of
// what is to be drawn up to date. One inside another is a rectangle like any other there, with that one's camera and
// scale, but is drawn by itself: masks and group alpha around it don't show on it.

#include "engine/picture/Camera.h"
#include "engine/ui/Graphic.h"

namespace engine {

class Canvas final : public UIElement {
public:
    // None lays it on the screen itself, in front of everything that cameras see.
    const Ref<engine::Camera>& Camera() const { return camera; }
    void SetCamera(const Ref<engine::Camera>& to);

    // How far in front of the camera it lies.
    float distance = 10;
    // Among the canvases of one camera the highest is in front; among equals, the later one in the tree.
    int32_t depth = 0;
    // The size of screen that its content was made for. On any other, everything is as large as lets that much fit in,
    // and the canvas is wider or higher by what is left. Without one, a unit of the canvas is always a pixel.
    Vec2 referenceSize;
    // Pixels of the screen on one unit.
    float Scale() const;

    // Whether its camera is on and sees it, at this point of the screen.
    bool SeenAt(Vec2 screenPoint) const;

    // What it shows, as of its last update.
    const DrawList& Drawing() const { return drawing; }

    // Those that are shown, in drawing order: by the depth of their cameras, those without a camera last.
    static std::span<Canvas* const> All();
    // Layout, meshes and draw lists, now instead of before the next picture.
    static void UpdateAll();
    // The foremost graphic that takes a touch there. None when nothing does.
    static Ref<Graphic> TouchedAt(Vec2 screenPoint);

    void OnCreated() override;
    void OnShown() override;
    void OnHidden() override;

    static void Describe(Fields<Canvas>& fields);

private:
    friend class Graphic;
    friend class GroupAlpha;
    friend class Mask;
    friend class Rectangle;

    // Other graphics than before are shown on or below this object, or in another order.
    static void MarkTree(const GameObject& object);

    struct Above {
        float alpha = 1;
        int32_t mask = -1;
    };
    void FillScreen();
    void Update();
    void Collect();
    void Clear();
    void Collect(GameObject& object, Above above);
    void Refresh(Graphic& graphic);

    Ref<engine::Camera> camera;
    DrawList drawing;
    // One for each item and for each mask, null once it is hidden.
    std::vector<Graphic*> graphics;
    std::vector<Graphic*> maskGraphics;
    std::vector<Graphic*> changed;
    std::vector<Graphic*> refreshed; // at this moment
    bool treeChanged = true;
    // At the last update; letters are drawn for it.
    float shownScale = 0;
    // Transform::Moves at the last update.
    uint64_t moves = 0;
};

} // namespace engine
