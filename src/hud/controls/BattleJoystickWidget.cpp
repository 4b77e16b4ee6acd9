/*
 * Creates the battle's joysticks and links them to the match. The sticks broadcast their own
 * events; this widget listens to the camera stick to tell CameraSystem when it is held, and to the
 * move stick to start or stop the auto run. Death, a change of the titan's drive state and the
 * cancel button release sticks as cancelled.
 */
#include "hud/controls/BattleJoystickWidget.h"

#include "battle/BattleEvents.h"
#include "core/events/EventManager.h"
#include "game/utility/Fighters.h"
#include "hud/controls/AutoRunWidget.h"
#include "hud/controls/Joystick.h"
#include "view/camera/CameraSystem.h"

namespace varno {

DESCRIBE(BattleJoystickWidget, UIComponent) {}

bool BattleJoystickWidget::Init() {
    moveJoystick = AddWidget<Joystick>(EWidget::MoveTouchArea, EJoystickType::Move, false);
    // A stick that is not always visible registers no trigger itself, so its whole touch area is
    // made the trigger here.
    moveJoystick->RegisterTrigger(moveJoystick->Object());
    cameraJoystick = AddWidget<Joystick>(EWidget::CameraTouchArea, EJoystickType::Camera, false);
    cameraJoystick->RegisterTrigger(cameraJoystick->Object());
    shootJoystick = AddWidget<Joystick>(EWidget::ShootJoystick, EJoystickType::Shoot, true);
    if (OptionalWidget(EWidget::TitanShootJoystick)) {
        titanShootJoystick = AddWidget<Joystick>(EWidget::TitanShootJoystick, EJoystickType::TitanShoot, true);
    }
    if (OptionalWidget(EWidget::AutoRunWidget)) autoRunWidget = AddWidget<AutoRunWidget>(EWidget::AutoRunWidget);
    return true;
}

void BattleJoystickWidget::RegisterListener() {
    Listen(EventID::Actor_Dead, &BattleJoystickWidget::CancelAllIfHost);
    Listen(EventID::Actor_Titan_DriveState_Update, [this](int32_t uid, int32_t, bool) { CancelAllIfHost(uid); });
    Listen(EventID::Battle_CancelBtn_Clicked, [this] { shootJoystick->TryUp(nullptr, true); });
    Listen(EventID::Joystick_Camera_StateChanged, [](JoystickContext* context) {
        CameraSystem::instance().SetIsControlling(context->state == EInputState::Down);
    });
    // The two listeners below use autoRunWidget unchecked, so they are added only where the layout
    // has one.
    if (!autoRunWidget) return;
    Listen(EventID::Battle_Abort_AutoRun, [this](bool abort) { autoRunWidget->abortCheck = abort; });
    Listen(EventID::Joystick_Move_DragUpdate, &BattleJoystickWidget::OnMoveDragUpdate);
}

void BattleJoystickWidget::OnMoveDragUpdate(JoystickContext* context) {
    // Pushed at least 95% of the way out and within 45 degrees of straight up: a moveVec of (10,
    // 90) qualifies, (90, 10) does not.
    const bool atUpperEdge = context->rate >= 0.95f && context->moveVec.y > std::abs(context->moveVec.x);
    if (atUpperEdge)
        autoRunWidget->StartUpdate();
    else
        autoRunWidget->StopUpdate();
}

void BattleJoystickWidget::CancelAllIfHost(int32_t uid) {
    if (uid != JovUtility::GetHostPlayerId()) return;
    for (const Ref<Joystick>& stick : {shootJoystick, moveJoystick, cameraJoystick, titanShootJoystick}) {
        // The titan's stick may be null. TryUp ignores a stick that is not held.
        if (stick) stick->TryUp(nullptr, true);
    }
}

} // namespace varno
