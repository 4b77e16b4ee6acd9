/*
 * Holds the daily task list and a countdown whose value comes from DailyTimeSystem. The countdown
 * is set on opening and at each DailyTime_Updated, and is advanced by the frame's time in between.
 * The return button and the closing event both leave through ReturnPanelContainer.
 */
#include "lobby/quests/daily/EventPanel.h"

#include "core/events/EventManager.h"
#include "engine/time/Time.h"
#include "lobby/quests/DailyTimeSystem.h"
#include "lobby/quests/daily/EventQuestWidget.h"
#include "lobby/quests/sign/SignPanel.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "ui/Screens.h"

namespace varno {

DESCRIBE(EventPanel, UIComponent) {}

bool EventPanel::Init() {
    AddWidget<EventQuestWidget>(EWidget::QuestWidget);
    countdown.Bind(Widget<Text>(EWidget::HourText), Widget<Text>(EWidget::TimeText));
    OnClick(EWidget::ReturnBtn, &EventPanel::Leave);
    OnClick(EWidget::SignBtn, [] { OpenScreen<SignPanel>(); });
    SetActive(false);
    return true;
}

void EventPanel::RegisterListener() {
    Listen(EventID::EventPanel_Closed, &EventPanel::Leave);
    Listen(EventID::DailyTime_Updated, &EventPanel::TakeLeftTime);
}

void EventPanel::SetActive(bool isActive) {
    // Must be read before the base call, which makes the object active. Showing an already open
    // panel then leaves the countdown and type alone.
    const bool opens = isActive && !Object().Active();
    UIComponent::SetActive(isActive);
    if (!opens) return;
    TakeLeftTime();
    SetPanelType(PanelType::SecondaryPanel);
}

void EventPanel::OnFrame() { countdown.Advance(Time::Delta()); }

void EventPanel::TakeLeftTime() { countdown.Set(DailyTimeSystem::instance().LeftTime()); }

void EventPanel::Leave() { ReturnPanelContainer::ReturnAndHide(*this); }

} // namespace varno
