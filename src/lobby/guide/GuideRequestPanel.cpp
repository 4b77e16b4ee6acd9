/*
 * Turns the player's answer about the titan tutorial into events for others to act on. Init
 * decides by the saved setting whether the question or the plain confirmation is shown, and each
 * answer ends in SetActive(false), which also announces the closing.
 */
#include "lobby/guide/GuideRequestPanel.h"

#include "core/events/EventManager.h"
#include "core/settings/SettingManager.h"

namespace varno {

DESCRIBE(GuideRequestPanel, UIComponent) {}

bool GuideRequestPanel::Init() {
    OnClick(EWidget::WatchBtn, &GuideRequestPanel::Watch);
    OnClick(EWidget::SkipBtn, &GuideRequestPanel::Skip);
    OnClick(EWidget::ConfirmBtn, [this] { SetActive(false); });
    const bool isComplete = SettingManager::instance().GetBool(ESettingType::TitanGuideComplete);
    Widget(EWidget::GuideRoot)->SetActive(!isComplete);
    Widget(EWidget::ConfirmBtn)->SetActive(isComplete);
    return true;
}

void GuideRequestPanel::Watch() {
    EventManager::instance().BroadCast(EventID::EVT_CONFIRM_ENTER_TITAN_GUIDE);
    EventManager::instance().BroadCast(EventID::Enter_TitanToturial);
    SetActive(false);
}

void GuideRequestPanel::Skip() {
    EventManager::instance().BroadCast(EventID::EVT_CANCEL_ENTER_TITAN_GUIDE);
    EventManager::instance().BroadCast(EventID::Skip_TitanToturial);
    // Skipping counts as done, so a panel built later shows only the confirmation. Watch leaves
    // this setting alone.
    SettingManager::instance().SetBool(ESettingType::TitanGuideComplete, true, true);
    SetActive(false);
}

void GuideRequestPanel::SetActive(bool isActive) {
    // Each call with false sends the event, even if the panel is hidden already, and it is sent
    // before the base class hides the panel.
    if (!isActive) EventManager::instance().BroadCast(EventID::GuideRequestPanel_Closed);
    UIComponent::SetActive(isActive);
}

} // namespace varno
