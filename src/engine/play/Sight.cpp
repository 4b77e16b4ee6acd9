/*
 * Walks the objects of each canvas from the top down and keeps those of which something is to be
 * seen. The area still open to view is handed down and made smaller by each mask on the way. An
 * object is listed before its children and taken out again if neither it nor they have anything to
 * show.
 */
#include "engine/play/Sight.h"

#include "engine/platform/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/GroupAlpha.h"
#include "engine/ui/Mask.h"
#include "engine/ui/control/Control.h"

#include <algorithm>

namespace engine {

namespace {

// Areas that lie apart give a width or height of zero or less: 0 to 10 and 20 to 30 give a width
// of -10. LookAt therefore tests both for being above zero.
Area Overlap(const Area& a, const Area& b) {
    const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::min(a.Right(), b.Right()) - x, std::min(a.Top(), b.Top()) - y};
}

// The upright box around the four corners, so a turned rectangle gets an area larger than itself.
Area OnScreen(const Rectangle& rectangle, const Ref<Camera>& camera) {
    Vec2 min(1e9f), max(-1e9f);
    for (const Vec3& corner : rectangle.WorldCorners()) {
        const Vec2 point = Rectangle::WorldToScreen(corner, camera);
        min = glm::min(min, point);
        max = glm::max(max, point);
    }
    return {min.x, min.y, max.x - min.x, max.y - min.y};
}

bool IsDrawn(const Ref<Graphic>& graphic, const Ref<Mask>& mask) {
    return graphic && graphic->Shown() && graphic->Color().a > 0 && !graphic->Mesh().triangles.empty() &&
           !(mask && mask->Shown() && !mask->ShowsGraphic());
}

void LookAt(const Canvas& canvas, GameObject& object, int32_t depth, Area seen, std::vector<Sight>& sights) {
    const Ref<Canvas> inner = object.Get<Canvas>();
    // Canvas::All lists inner canvases too; going into one here would list its objects twice.
    if (!object.ActiveInTree() || (inner && inner != &canvas)) return;
    const Ref<GroupAlpha> group = object.Get<GroupAlpha>();
    if (group && group->Shown() && group->Alpha() <= 0) return;

    Sight sight{.object = &object, .canvas = &canvas, .depth = depth};
    if (const Rectangle* rectangle = Rectangle::Of(object)) {
        sight.area = OnScreen(*rectangle, canvas.Camera());
        sight.visible = Overlap(sight.area, seen);
        const Ref<Mask> mask = object.Get<Mask>();
        if (sight.visible.width > 0 && sight.visible.height > 0) {
            sight.control = object.Get<Control>().Get();
            if (const Ref<Graphic> graphic = object.Get<Graphic>(); IsDrawn(graphic, mask)) sight.drawn = graphic.Get();
        }
        // `seen` is a copy, so this narrows the view for the children but not for siblings.
        if (mask && mask->Shown()) seen = sight.visible;
    }
    sights.push_back(sight);
    const size_t below = sights.size();
    for (GameObject* child : object.Children()) LookAt(canvas, *child, depth + 1, seen, sights);
    // An object of which nothing is to be seen is only there for what it carries.
    if (!sight.drawn && !sight.control && sights.size() == below) sights.pop_back();
}

} // namespace

std::vector<Sight> Sight::All() {
    std::vector<Sight> sights;
    const Screen::Size size = TheScreen().size;
    const Area screen{0, 0, static_cast<float>(size.width), static_cast<float>(size.height)};
    for (Canvas* canvas : Canvas::All()) {
        // A canvas without a camera is looked at in any case, one with a camera only while that is
        // shown.
        if (!canvas->Camera() || canvas->Camera()->Shown()) LookAt(*canvas, canvas->Object(), 0, screen, sights);
    }
    return sights;
}

} // namespace engine
