/*
 * Carries the notices laid out in the panel table and hides them while the info panel is open.
 */
#include "hud/panel/BattleTopPanel.h"

#include "core/events/EventManager.h"
#include "engine/ui/Rectangle.h"
#include "game/utility/FightMode.h"
#include "hud/panel/PanelWidgets.h"
#include "hud/status/BattleAttrLogPanel.h"
#include "ui/UIWindowManager.h"

namespace varno {

DESCRIBE(BattleTopPanel, UIComponent) {}

bool BattleTopPanel::Init() {
    AddPanelWidgets(*this, m_window);
    // Moves the slot's object itself, so it works whichever widget the table has put there.
    if (JovUtility::IsTitanMode()) {
        constexpr Vec2 belowTheScoreBar{0, -206};
        Widget<Rectangle>(EWidget::PoiNotify)->SetAnchoredPosition(belowTheScoreBar);
    }
    return true;
}

void BattleTopPanel::RegisterListener() {
    Listen(EventID::BattleInfoPanel_Opened, [this] { SetActive(false); });
    Listen(EventID::BattleInfoPanel_Closed, [this] { SetActive(true); });
}

void BattleTopPanel::ShowAttrLog() {
    const Ref<BattleTopPanel> panel = UIWindowManager::instance().GetUIComponent<BattleTopPanel>(windowPath);
    // Does nothing while the window manager has no panel under this path.
    if (panel) panel->AddWidget<BattleAttrLogPanel>(EWidget::AttrLogRoot)->SetActive(true);
}

} // namespace varno
