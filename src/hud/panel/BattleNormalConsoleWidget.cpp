/*
 * Wires the settings and help buttons and adds the YouMePanel widget to its slot.
 */
#include "hud/panel/BattleNormalConsoleWidget.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "hud/panel/BattleSupportPanel.h"
#include "hud/settings/SettingPanel.h"
#include "hud/talk/YouMePanel.h"

namespace varno {

DESCRIBE(BattleNormalConsoleWidget, UIComponent) {}

bool BattleNormalConsoleWidget::Init() {
    OnClick(EWidget::SettingBtn, &BattleNormalConsoleWidget::OpenSettings);
    OnClick(EWidget::HelpBtn, [] { OpenScreen<BattleSupportPanel>(); });
    AddWidget<YouMePanel>(EWidget::YouMe);
    return true;
}

void BattleNormalConsoleWidget::OpenSettings() {
    // A window is created only while settingPanel is empty, so a press with one still held makes
    // no second. Both events go out at each press, whichever way this went.
    if (!settingPanel) settingPanel = SettingPanel::CreateWindow(SettingPanel::EType::Battle);
    EventManager::instance().BroadCast(EventID::SettingPanel_Opened);
    EventManager::instance().BroadCast(EventID::EVT_OPEN_SETTING_PANEL);
}

} // namespace varno
