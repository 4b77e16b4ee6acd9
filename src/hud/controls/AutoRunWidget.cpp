/*
 * Steps through three states: StartUpdate leads from None to Waiting, enough time in UpdateFloat
 * leads on to Appear, and letting go of the stick or StopUpdate leads back to None. The place is
 * visible only in Appear.
 */
#include "hud/controls/AutoRunWidget.h"

#include "battle/BattleEvents.h"
#include "core/events/EventManager.h"
#include "core/values/BattleTuning.h"
#include "engine/ui/Rectangle.h"
#include "ui/UIWindowManager.h"
#include "view/input/JoystickContext.h"

namespace varno {

DESCRIBE(AutoRunWidget, UIComponent) {}

bool AutoRunWidget::Init() {
    upAreaTrans = Widget<Rectangle>(EWidget::UpArea);
    StopUpdate();
    return true;
}

void AutoRunWidget::RegisterListener() {
    Listen(EventID::Joystick_Move_StateChanged, &AutoRunWidget::OnMoveStateChanged);
}

void AutoRunWidget::StartUpdate() {
    // A gesture under way is not begun again, so repeated calls while the stick is held do not set
    // the time back.
    if (abortCheck || JovUtility::s_cur_fight_scene_uid < 0 || progress != EProgress::None) return;
    progress = EProgress::Waiting;
    curTime = 0;
}

void AutoRunWidget::StopUpdate() {
    progress = EProgress::None;
    SetActive(false);
}

void AutoRunWidget::UpdateFloat(float deltaTime) {
    if (progress != EProgress::Waiting) return;
    curTime += deltaTime;
    if (curTime <= TotalTime) return;
    progress = EProgress::Appear;
    SetActive(true);
}

void AutoRunWidget::OnMoveStateChanged(JoystickContext* context) {
    if (context->state != EInputState::Up) return;
    // Worked out before StopUpdate, which sets progress to None. Asked afterwards, it would be
    // false every time.
    const bool letGoAbove =
        progress == EProgress::Appear && !context->isCanceled &&
        upAreaTrans->ContainsScreenPoint(context->screenPos, UIWindowManager::instance().m_uiCamera);
    StopUpdate();
    if (letGoAbove) EventManager::instance().BroadCast(EventID::Battle_Start_AutoRun);
}

} // namespace varno
