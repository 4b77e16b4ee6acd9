#include "ui/touch/UITouchArea.h"

#include "core/Engine.h"
#include "engine/platform/Input.h"

#include <algorithm>

namespace varno {

DESCRIBE(UITouchArea, Image) {}
DESCRIBE(UIExceptTouchArea, Image) {}

void UITouchArea::OnCreated() { touchCollider = Object().GetAll<FlatCollider>(); }

bool UITouchArea::IsHit(Vec2 screenPoint, const Ref<Camera>& camera) const {
    if (touchCollider.empty()) return true;
    const std::optional<Vec3> point = Rect().ScreenToWorld(screenPoint, camera);
    return point && std::ranges::any_of(touchCollider, [&](const Ref<FlatCollider>& collider) {
               return collider && collider->Contains(*point);
           });
}

bool UIExceptTouchArea::IsHit(Vec2 screenPoint, const Ref<Camera>& camera) const {
    const bool excepted = std::ranges::any_of(exceptList, [&](const Ref<Rectangle>& rectangle) {
        return rectangle && rectangle->ContainsScreenPoint(screenPoint, camera);
    });
    // Others ask too what lies there, and a finger elsewhere may be doing something else for long.
    const bool isTouched = std::ranges::any_of(Input::Touches(), [&](const Touch& touch) {
        return touch.phase == Touch::Phase::Began && touch.position == screenPoint;
    });
    if (excepted || !OnTouched || !isTouched) return false;
    // A copy, and first out of the way, since the owner may set up the next one at once.
    const Callback<> touched = OnTouched;
    Object().SetActive(false);
    touched();
    return false;
}

} // namespace varno
