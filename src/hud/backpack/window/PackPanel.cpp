/*
 * Puts the backpack window together from its parts and shows or hides it by events. The two return
 * controls do not hide it themselves: they broadcast the closing event, which comes back to the
 * panel's own listener. A close asked for from elsewhere thus takes the same path and also clears
 * the selection.
 */
#include "hud/backpack/window/PackPanel.h"

#include "core/events/EventManager.h"
#include "game/utility/Fighters.h"
#include "hud/backpack/window/PackBottomWidget.h"
#include "hud/backpack/window/PackEquipmentWidget.h"
#include "hud/backpack/window/PackItemListWidget.h"
#include "hud/backpack/window/PackPickListWidget.h"
#include "hud/backpack/window/PackWeaponWidget.h"
#include "hud/status/BattleHostHpWidget.h"

namespace varno {

DESCRIBE(PackPanel, UIComponent) {}

bool PackPanel::Init() {
    AddWidget<PackWeaponWidget>(EWidget::WeaponRoot);
    AddWidget<PackEquipmentWidget>(EWidget::EquipmentRoot);
    AddWidget<PackBottomWidget>(EWidget::BottomRoot);
    AddWidget<PackItemListWidget>(EWidget::ItemListRoot);
    AddWidget<PackPickListWidget>(EWidget::PickListRoot);
    AddWidget<BattleHostHpWidget>(EWidget::HpWidget)->SetPlayer(JovUtility::GetHostPlayerId());
    OnClick(EWidget::ReturnBtn, EventID::PackPanel_Closed);
    OnClick(EWidget::ReturnArea, EventID::PackPanel_Closed);
    SetActive(false);
    return true;
}

void PackPanel::RegisterListener() {
    Listen(EventID::PackPanel_Opened, [this] { SetActive(true); });
    Listen(EventID::PackPanel_Closed, &PackPanel::OnPackPanelClosed);
}

void PackPanel::OnPackPanelClosed() {
    // Sent while the panel is still active, so that the parts drop their selection before the
    // window goes.
    EventManager::instance().BroadCast(EventID::PackPanel_Item_SelectClear);
    SetActive(false);
}

} // namespace varno
