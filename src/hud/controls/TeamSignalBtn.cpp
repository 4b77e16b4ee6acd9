/*
 * Sends one signal to the team and then blocks itself for ten seconds. Flee and follow go out on a
 * click through Signal, while the alarm has a stick and only hears how that was let go. Both ways
 * end in Count, which keeps the time left, the mask and the number in step. UpdateFloat calls it
 * again with a little less until the time has run out.
 */
#include "hud/controls/TeamSignalBtn.h"

#include "battle/BattleEvents.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "core/text/NumericStringManager.h"
#include "engine/base/Numbers.h"
#include "engine/ui/Text.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/Fighters.h"
#include "hud/controls/Joystick.h"
#include "hud/map/MiniMap.h"

namespace varno {

DESCRIBE(TeamSignalBtn, UIComponent) {}

void TeamSignalBtn::Initialize(const Ref<UIWindow>& window, ESignalBtnType type) {
    // Stored before the base class starts, since Init and RegisterListener both choose by it.
    btnType = type;
    UIComponent::Initialize(window);
}

bool TeamSignalBtn::Init() {
    maskImage = Widget(EWidget::MaskImage);
    timeText = Widget<Text>(EWidget::TimeText);
    if (btnType == ESignalBtnType::Alarm) {
        AddWidget<Joystick>(EWidget::Joystick, EJoystickType::Alarm, false)->RegisterTrigger(*Widget(EWidget::Btn));
    } else if (btnType == ESignalBtnType::Flee || btnType == ESignalBtnType::Follow) {
        OnClick(EWidget::Btn, &TeamSignalBtn::Signal);
    }
    maskImage->SetActive(false);
    return true;
}

void TeamSignalBtn::RegisterListener() {
    if (btnType == ESignalBtnType::Alarm)
        Listen(EventID::Joystick_Alarm_StateChanged, &TeamSignalBtn::OnAlarmStateChanged);
}

void TeamSignalBtn::Signal() {
    if (isStart) return;
    if (const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity())
        JovCommoncmd::SendMark(*host, btnType, {1, 1}, 1);
    Count(CoolDown);
}

void TeamSignalBtn::OnAlarmStateChanged(JoystickContext* stick) {
    // A stick lifted at CancelRate or further out counts as withdrawn, like a cancelled one, and
    // starts no rest.
    if (stick->state == EInputState::Up && !stick->isCanceled && stick->rate < MiniMap::CancelRate) Count(CoolDown);
}

void TeamSignalBtn::UpdateFloat(float deltaTime) {
    if (isStart) Count(curTime - deltaTime);
}

void TeamSignalBtn::Count(float secondsLeft) {
    curTime = secondsLeft;
    // Only a time below zero ends the rest: 0.01 left less a frame of 0.02 gives -0.01, and the
    // mask goes.
    isStart = curTime >= 0;
    maskImage->SetActive(isStart);
    timeText->SetString(NumericStringManager::GetNumber(engine::ToInteger(curTime)));
}

} // namespace varno
