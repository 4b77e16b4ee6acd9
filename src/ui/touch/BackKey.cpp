#include "ui/touch/BackKey.h"

#include "engine/platform/Input.h"
#include "engine/platform/NamedInput.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/control/InputField.h"
#include "engine/ui/pointer/Pointers.h"
#include "ui/UIWindow.h"

#include <algorithm>
#include <ranges>

namespace varno {

DESCRIBE(BackKey, Component) { fields("input", &BackKey::input); }

namespace {

constexpr int32_t finger = engine::Pointers::FirstKey + 1000;

std::vector<BackKey*> shownKeys;

} // namespace

Ref<BackKey> BackKey::Foremost() {
    const auto fromFront = shownKeys | std::views::reverse;
    const auto found = std::ranges::find_if(fromFront, &BackKey::IsWithinReach);
    return found != fromFront.end() ? *found : nullptr;
}

void BackKey::OnShown() { shownKeys.push_back(this); }
void BackKey::OnHidden() { std::erase(shownKeys, this); }

void BackKey::OnFrame() {
    // A stroke that has just closed a line of text, or freed the mouse, has done its work.
    const bool mightLeave = std::exchange(mayLeave, !engine::InputField::AnyOpen() && !Input::MouseCaptured());
    const bool isStruck = Input::WentDown(Key::Escape) || (!input.empty() && NamedInput::WentDown(input));
    if (!mightLeave || !isStruck || Foremost().Get() != this) return;
    Input::ReportPress(finger, Place());
    Input::ReportRelease(finger);
}

bool BackKey::IsWithinReach() const {
    const Ref<engine::Graphic> touched = engine::Canvas::TouchedAt(Place());
    return touched && touched->Object().GetAbove<BackKey>().Get() == this;
}

Vec2 BackKey::Place() const {
    const Ref<UIWindow> window = Object().GetAbove<UIWindow>();
    return Rectangle::WorldToScreen(Object().Position(), window ? window->GetCamera() : nullptr);
}

} // namespace varno
