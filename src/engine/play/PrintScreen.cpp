#include "engine/play/PrintScreen.h"

#include "engine/base/Numbers.h"
#include "engine/platform/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/GroupAlpha.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Text.h"
#include "engine/ui/control/Control.h"

#include <fmt/core.h>

#include <algorithm>

namespace engine {

namespace {

Area Overlap(const Area& a, const Area& b) {
    const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::min(a.Right(), b.Right()) - x, std::min(a.Top(), b.Top()) - y};
}

Area OnScreen(const Rectangle& rectangle, const Ref<Camera>& camera) {
    Vec2 min(1e9f), max(-1e9f);
    for (const Vec3& corner : rectangle.WorldCorners()) {
        const Vec2 point = Rectangle::WorldToScreen(corner, camera);
        min = glm::min(min, point);
        max = glm::max(max, point);
    }
    return {min.x, min.y, max.x - min.x, max.y - min.y};
}

class Printer {
public:
    Printer(const Canvas& canvas, std::string& text) : canvas(canvas), text(text) {}

    void Print(GameObject& object, const std::string& indent, Area seen) {
        const Ref<Canvas> inner = object.Get<Canvas>();
        if (!object.ActiveInTree() || (inner && inner != &canvas)) return;
        const Ref<GroupAlpha> group = object.Get<GroupAlpha>();
        if (group && group->Shown() && group->Alpha() <= 0) return;

        const size_t begin = text.size();
        text += indent + object.Name();
        const size_t end = text.size();
        if (const Rectangle* rectangle = Rectangle::Of(object)) {
            const Area area = OnScreen(*rectangle, canvas.Camera());
            const Area visible = Overlap(area, seen);
            if (visible.width > 0 && visible.height > 0) Describe(object, area);
            const Ref<Mask> mask = object.Get<Mask>();
            if (mask && mask->Shown()) seen = visible;
        }
        const bool described = text.size() > end;
        text += '\n';
        const size_t below = text.size();
        for (GameObject* child : object.Children()) Print(*child, indent + "  ", seen);
        // An object of which nothing is to be seen is only there for what it carries.
        if (!described && text.size() == below) text.resize(begin);
    }

private:
    void Describe(const GameObject& object, const Area& area) {
        const Ref<Control> control = object.Get<Control>();
        const Ref<Graphic> graphic = object.Get<Graphic>();
        const Ref<Mask> mask = object.Get<Mask>();
        const bool drawn = graphic && graphic->Shown() && graphic->Color().a > 0 &&
                           !graphic->Mesh().triangles.empty() && !(mask && mask->Shown() && !mask->ShowsGraphic());
        if (!drawn && !control) return;
        text += fmt::format(": {}", control ? control->GetClass().Name() : graphic->GetClass().Name());
        if (const Ref<Text> label = object.Get<Text>(); label && drawn) {
            std::string written = label->String();
            std::ranges::replace(written, '\n', ' ');
            text += fmt::format(" \"{}\"", written);
        }
        if (control) {
            if (!control->Look().empty()) text += " " + control->Look();
            if (!control->Interactable()) text += " disabled";
        }
        text += fmt::format(" at {},{} {}x{}", RoundToInt(area.x), RoundToInt(area.y), RoundToInt(area.width),
                            RoundToInt(area.height));
    }

    const Canvas& canvas;
    std::string& text;
};

} // namespace

std::string PrintScreen() {
    std::string text;
    const Screen::Size size = TheScreen().size;
    const Area screen{0, 0, static_cast<float>(size.width), static_cast<float>(size.height)};
    for (Canvas* canvas : Canvas::All()) {
        if (canvas->Camera() && !canvas->Camera()->Shown()) continue;
        Printer(*canvas, text).Print(canvas->Object(), "", screen);
    }
    return text;
}

} // namespace engine
