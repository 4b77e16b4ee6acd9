#include "hud/controls/DesktopFingers.h"

#include "engine/platform/Input.h"
#include "engine/platform/NamedInput.h"
#include "engine/platform/Preferences.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/control/InputField.h"
#include "game/utility/FightMode.h"
#include "hud/guide/FirstGuidePanel.h"
#include "ui/UIWindow.h"
#include "ui/UIWindowManager.h"
#include "ui/touch/BackKey.h"

#include <algorithm>

namespace varno {

namespace {
// A key must not press a button that happens to lie over its control. Only the tutorial's texts wait for any key.
bool IsUnderADialog(GameObject& control, Vec2 place) {
    const Ref<engine::Graphic> touched = engine::Canvas::TouchedAt(place);
    if (!touched || touched->Object().GetAbove<FirstGuidePanel>()) return false;
    return touched->Object().GetAbove<UIWindow>() != control.GetAbove<UIWindow>();
}
} // namespace

void DesktopFingers::Row::Describe(Fields<Row>& fields) {
    fields("input", &Row::input);
    fields("control", &Row::control);
}

DESCRIBE(DesktopFingers, Component) {
    fields("moveArea", &DesktopFingers::moveArea);
    fields("lookArea", &DesktopFingers::lookArea);
    fields("buttons", &DesktopFingers::buttons);
    fields("push", &DesktopFingers::push);
}

// Remembered from match to match, and from start to start: 1 after keys, 0 after fingers.
constexpr std::string_view playsWithKeys = "PlaysWithKeys";

bool DesktopFingers::PlayedLast() { return Preferences::GetInt(playsWithKeys) == 1; }

// The tutorial begins with a page that a pointer touches.
void DesktopFingers::OnCreated() { hadMouse = !JovUtility::IsNewbieGuid() && PlayedLast(); }

void DesktopFingers::OnFrame() {
    // The keys are letters then, and a finger would end the line.
    if (engine::InputField::AnyOpen()) return LiftAll();
    Walk();
    Look();
    PressButtons();
    if (Input::WentDown(Key::Escape)) Input::CaptureMouse(false);
    LendMouse(static_cast<bool>(BackKey::Foremost()));
    NoteWhatPlays();
}

void DesktopFingers::OnShown() { LendMouse(false); }

void DesktopFingers::OnHidden() {
    LiftAll();
    LendMouse(true);
}

void DesktopFingers::LendMouse(bool isWanted) {
    if (isWanted ? !Input::MouseCaptured() : !hadMouse) return;
    hadMouse = isWanted;
    Input::CaptureMouse(!isWanted);
}

// A pointer that only clicks a button, say to leave the match, does not count.
void DesktopFingers::NoteWhatPlays() const {
    for (const Touch& touch : Input::Touches()) {
        const bool isOwn = touch.id >= MoveFinger;
        const bool walks = moveArea && moveArea->Get<Rectangle>()->ContainsScreenPoint(
                                           touch.position, UIWindowManager::instance().m_uiCamera);
        if ((isOwn || walks) && PlayedLast() != isOwn) Preferences::SetInt(playsWithKeys, isOwn);
    }
}

void DesktopFingers::Walk() {
    const Vec2 way{NamedInput::Axis("Horizontal"), NamedInput::Axis("Vertical")};
    if (way == Vec2(0) || !moveArea || !moveArea->ActiveInTree()) return Lift(MoveFinger);
    if (!places.Find(MoveFinger)) {
        if (!Press(MoveFinger, moveArea)) return;
        Input::CaptureMouse(true);
    }
    const Ref<engine::Canvas> canvas = Object().GetAbove<engine::Canvas>();
    const float pixels = push * (canvas ? canvas->Scale() : 1);
    Input::ReportMove(MoveFinger, places.At(MoveFinger) + glm::normalize(way) * pixels);
}

void DesktopFingers::Look() {
    // Like a thumb it stays down through short pauses, and lifts when the player has stopped looking around.
    constexpr float longestPause = 0.3f;
    const Vec2 way = Input::MouseTravel();
    if (way == Vec2(0)) {
        mouseRests += Time::Delta();
        if (mouseRests > longestPause) Lift(LookFinger);
        return;
    }
    mouseRests = 0;
    if (places.Find(LookFinger) || Press(LookFinger, lookArea))
        Input::ReportMove(LookFinger, places.At(LookFinger) += way);
}

void DesktopFingers::PressButtons() {
    std::vector<std::string_view> taken;
    int32_t finger = FirstButtonFinger;
    for (const Row& row : buttons) {
        if (NamedInput::WentDown(row.input) && !std::ranges::count(taken, row.input) && Press(finger, row.control)) {
            taken.push_back(row.input);
            Input::CaptureMouse(true);
        }
        if (!NamedInput::Held(row.input)) Lift(finger);
        ++finger;
    }
}

bool DesktopFingers::Press(int32_t finger, const Ref<GameObject>& control) {
    if (!control || !control->ActiveInTree()) return false;
    const Vec2 place = Rectangle::WorldToScreen(control->Position(), UIWindowManager::instance().m_uiCamera);
    if (IsUnderADialog(*control, place)) return false;
    Lift(finger);
    places.Add(finger, place);
    Input::ReportPress(finger, place);
    return true;
}

void DesktopFingers::Lift(int32_t finger) {
    if (places.Remove(finger)) Input::ReportRelease(finger);
}

void DesktopFingers::LiftAll() {
    for (const auto& [finger, place] : places) Input::ReportRelease(finger);
    places.Clear();
}

} // namespace varno
