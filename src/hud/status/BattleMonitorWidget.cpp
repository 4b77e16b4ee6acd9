/*
 * Adds the window's panel widgets, then the host's health widget, which is handed the host's uid
 * as soon as it exists.
 */
#include "hud/status/BattleMonitorWidget.h"

#include "game/JovUtility.h"
#include "hud/panel/PanelWidgets.h"
#include "hud/status/BattleHostHpWidget.h"

namespace varno {

DESCRIBE(BattleMonitorWidget, UIComponent) {}

bool BattleMonitorWidget::Init() {
    AddPanelWidgets(*this, m_window);
    AddWidget<BattleHostHpWidget>(EWidget::HpWidget)->SetPlayer(JovUtility::GetHostPlayerId());
    return true;
}

} // namespace varno
