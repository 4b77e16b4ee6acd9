/*
 * Wires the buttons of the console to the input handler, to events and to the host's activity.
 * Init adds the parts that the template has, and the listeners then answer to the sight, the
 * automatic run and the joystick for looking round. Sight and aim are two flags kept in the
 * activity, not here, so each toggle reads them afresh. The console's own state is the run toggle
 * and the two waiting times for jumps and doors.
 */
#include "hud/controls/BattleActionConsoleWidget.h"

#include "battle/BattleEvents.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "battle/player/EHideFlagType.h"
#include "battle/player/JovPlayerManager.h"
#include "engine/time/Time.h"
#include "game/utility/Fighters.h"
#include "hud/backpack/BattlePackBtn.h"
#include "hud/backpack/nearby/PickItemWidget.h"
#include "hud/backpack/quick/QuickGrenadeWidget.h"
#include "hud/backpack/quick/QuickSupplyWidget.h"
#include "hud/controls/BattleReloadBtn.h"
#include "hud/controls/BattleSkillBtn.h"
#include "hud/controls/Joystick.h"
#include "hud/controls/TeamSignalBtn.h"
#include "hud/status/BattleWeaponsWidget.h"
#include "ui/touch/UIEventListener.h"
#include "ui/widget/MultiToggle.h"
#include "view/camera/CameraSystem.h"
#include "view/input/InputHandler.h"

namespace varno {

DESCRIBE(BattleActionConsoleWidget, UIComponent) {}

namespace {

// Null when the host is not valid or its activity is of another kind, for which the dynamic_cast
// fails. Each caller must test for it.
JovBasePlayerActivity* ActivityAtConsole() {
    if (!JovUtility::IsHostPlayerValid()) return nullptr;
    return dynamic_cast<JovBasePlayerActivity*>(JovPlayerManager::instance().HostPlayer()->entityActivity().Get());
}

// Through the sight, and over the shoulder. To leave either is to leave both.
void ToggleScope() {
    JovBasePlayerActivity* host = ActivityAtConsole();
    if (!host) return;
    host->SetIsPhyScope(!host->IsPhyScope());
    // With both flags set, one press clears the sight and then the aim as well. Turning the sight
    // on does not touch the aim here.
    if (!host->IsPhyScope()) host->SetIsAimScope(false);
}

// The mirror of ToggleScope: from sight and aim together it leaves both, while from the sight
// alone it adds the aim.
void ToggleAim() {
    JovBasePlayerActivity* host = ActivityAtConsole();
    if (!host) return;
    host->SetIsAimScope(!host->IsAimScope());
    if (!host->IsAimScope()) host->SetIsPhyScope(false);
}

// The button that would end the look goes with the sight.
void LeaveScopeWithoutSight(EHideFlagType flag, bool value) {
    // Only the loss of the sight matters. Other flags, and a sight being gained, change nothing.
    if (flag != EHideFlagType::HostActor_HoldWeaponHasSight || value) return;
    const JovBasePlayerActivity* host = ActivityAtConsole();
    // ToggleScope switches either way, so without this test a host not looking through the sight
    // would be made to.
    if (host && host->IsPhyScope()) ToggleScope();
}

} // namespace

// Parts asked for with OptionalWidget may be absent from a template. The others, such as
// ReloadBtn, ShootBtn, JumpBtn and DoorBtn, are used without asking and have to be there.
bool BattleActionConsoleWidget::Init() {
    if (OptionalWidget(EWidget::GrenadeBtn)) AddWidget<QuickGrenadeWidget>(EWidget::GrenadeBtn);
    AddWidget<BattleReloadBtn>(EWidget::ReloadBtn);
    AddWidget<BattleWeaponsWidget>(EWidget::WeaponsRoot)->SetPlayer(JovPlayerManager::instance().HostPlayer());
    if (OptionalWidget(EWidget::RunToggle)) {
        runToggle = AddWidget<MultiToggle>(EWidget::RunToggle);
        // Set before the listener is added, so that the starting value is not broadcast as a
        // change of running.
        runToggle->SetValue(0);
        runToggle->RegisterListener({this, &BattleActionConsoleWidget::OnRunToggleChanged});
    }
    if (const Ref<GameObject> eye = OptionalWidget(EWidget::EyeBtn)) {
        // A template that has EyeBtn needs EyeJoystick too, for which there is no separate test.
        AddWidget<Joystick>(EWidget::EyeJoystick, EJoystickType::Eye, false)->RegisterTrigger(*eye);
    }
    if (OptionalWidget(EWidget::FleeBtn)) AddWidget<TeamSignalBtn>(EWidget::FleeBtn, ESignalBtnType::Flee);
    if (OptionalWidget(EWidget::FollowBtn)) AddWidget<TeamSignalBtn>(EWidget::FollowBtn, ESignalBtnType::Follow);
    if (OptionalWidget(EWidget::AlarmBtn)) AddWidget<TeamSignalBtn>(EWidget::AlarmBtn, ESignalBtnType::Alarm);
    if (OptionalWidget(EWidget::SupplyWidget)) AddWidget<QuickSupplyWidget>(EWidget::SupplyWidget);
    if (OptionalWidget(EWidget::PickRoot)) AddWidget<PickItemWidget>(EWidget::PickRoot);
    if (OptionalWidget(EWidget::PackBtn)) AddWidget<BattlePackBtn>(EWidget::PackBtn);
    if (OptionalWidget(EWidget::SkillBtn)) AddWidget<BattleSkillBtn>(EWidget::SkillBtn);

    OnClick(EWidget::ScopeBtn, [] { ToggleScope(); });
    UIEventListener& shoot = UIEventListener::OfButton(*Widget(EWidget::ShootBtn));
    shoot.SetEvent(UIEventType::PointerDown, EventID::Battle_ExtraShootBtn_Down);
    shoot.SetEvent(UIEventType::PointerUp, EventID::Battle_ExtraShootBtn_Up);
    OnClick(EWidget::CancelBtn, EventID::Battle_CancelBtn_Clicked);
    OnClick(EWidget::JumpBtn, &BattleActionConsoleWidget::Jump);
    OnClick(EWidget::DoorBtn, &BattleActionConsoleWidget::HandleDoor);
    OnClick(EWidget::AidBtn, [] { EventManager::instance().BroadCast(EventID::HostActor_HandleAid, 0); });

    // Generic in the handler, because each lambda passed below has a type of its own.
    const auto onClickIfThere = [this](EWidget button, auto handler) {
        if (OptionalWidget(button)) OnClick(button, handler);
    };
    onClickIfThere(EWidget::AimBtn, [] { ToggleAim(); });
    onClickIfThere(EWidget::CrouchBtn, [] { InputHandler::instance().Crouch(); });
    onClickIfThere(EWidget::GrovelBtn, [] { InputHandler::instance().Grovel(); });
    onClickIfThere(EWidget::StandBtn, [] { InputHandler::instance().Stand(); });
    onClickIfThere(EWidget::StandBtn2, [] { InputHandler::instance().Stand(); });
    onClickIfThere(EWidget::DriveBtn, [] { InputHandler::instance().Drive(0); });
    onClickIfThere(EWidget::GetOnBtn, [] { InputHandler::instance().GetOn(0); });
    return true;
}

void BattleActionConsoleWidget::RegisterListener() {
    Listen(EventID::Battle_Widget_HideFlag,
           [](EHideFlagType flag, bool value) { LeaveScopeWithoutSight(flag, value); });
    Listen(EventID::Battle_Start_AutoRun, [this] { SetAutoRun(true); });
    Listen(EventID::Battle_Stop_AutoRun, [this] { SetAutoRun(false); });
    // The vertical part changes its sign on the way to the camera: a delta of (3, 2) is passed on
    // as (3, -2).
    Listen(EventID::Joystick_Eye_DragUpdate,
           [](JoystickContext* context) { CameraSystem::instance().InputExtra(context->delta.x, -context->delta.y); });
    // Every state but Down ends the extra control.
    Listen(EventID::Joystick_Eye_StateChanged, [](JoystickContext* context) {
        CameraSystem::instance().SetIsControllingExtra(context->state == EInputState::Down);
    });
}

void BattleActionConsoleWidget::OnFrame() {
    // Time is counted only while the jump is barred. The flag starts false, so the first jump also
    // has to wait until more than jumpInterval has passed.
    if (isJumpCanClick) return;
    jumpTime += Time::Delta();
    if (jumpTime <= jumpInterval) return;
    isJumpCanClick = true;
    jumpTime = 0;
}

void BattleActionConsoleWidget::Jump() {
    // Reads and clears the permission in one step, so further presses do nothing until OnFrame
    // grants it again.
    if (std::exchange(isJumpCanClick, false)) InputHandler::instance().Jump();
}

void BattleActionConsoleWidget::HandleDoor() {
    const auto now = static_cast<float>(Time::RealNow());
    if (now <= mfPrevDoorBtnTime) return;
    // The time stored lies a second ahead: after a press at 20 the next one counts only later than
    // 21. Presses dropped in between do not lengthen the wait.
    mfPrevDoorBtnTime = now + 1;
    EventManager::instance().BroadCast(EventID::HostActor_HandleDoor, 0);
}

void BattleActionConsoleWidget::SetAutoRun(bool runs) {
    // With a toggle, the listener set in Init carries the change on to OnRunToggleChanged. Without
    // one it is called directly, with the opposite as the former value, so that the run event
    // still goes out.
    if (runToggle)
        runToggle->SetValue(runs);
    else
        OnRunToggleChanged(!runs, runs);
}

void BattleActionConsoleWidget::OnRunToggleChanged(int32_t, int32_t now) {
    EventManager::instance().BroadCast(EventID::Battle_RunToggle_Update, now != 0);
    // Starting to run ends the aim, while stopping leaves it alone. The event is sent even when
    // there is no activity.
    if (JovBasePlayerActivity* host = ActivityAtConsole(); host && now != 0) host->StopAim();
}

} // namespace varno
