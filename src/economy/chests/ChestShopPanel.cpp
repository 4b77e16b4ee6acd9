/*
 * Puts the chest page together from the frame, the shelf and four pop-ups, and ties the
 * containers' data to the page's life. The containers are set up before the widgets that show
 * them. Opening first shows the page and then has both lists sent out again; closing the page
 * clears the containers, while merely hiding it keeps them.
 */
#include "economy/chests/ChestShopPanel.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "economy/chests/ChestFrameComponent.h"
#include "economy/chests/ChestGrids.h"
#include "economy/chests/ShopChestContainer.h"
#include "economy/chests/pops/GoldChestBuyPop.h"
#include "economy/chests/pops/ItemGetPop.h"
#include "economy/chests/pops/TimeChestBuyPop.h"
#include "economy/chests/pops/UnlockChestPop.h"
#include "economy/chests/shelf/ListChestContainer.h"
#include "lobby/shell/ReturnPanelContainer.h"

namespace varno {

DESCRIBE(ChestShopPanel, UIComponent) {}

void ChestShopPanel::SetUIObject() {
    ShopChestContainer::GetInstance().InitContainer();
    AddWidget<ChestFrameComponent>(EWidget::chestFrame);
    AddWidget<ChestListContainerPanel>(EWidget::chestList);
    OnClick(EWidget::returnBtn, &ChestShopPanel::ReturnBtnClick);
    // Kept in one list so that SetActive can hide them together.
    pops = {AddWidget<GoldChestBuyPop>(EWidget::goldChestBuy), AddWidget<ItemGetPop>(EWidget::ChestItemGet),
            AddWidget<UnlockChestPop>(EWidget::unlockPop), AddWidget<TimeChestBuyPop>(EWidget::timeChestBuy)};
    SetActive(false);
}

void ChestShopPanel::RegisterListener() { Listen(openedBy, &ChestShopPanel::OpenChestShop); }

void ChestShopPanel::OpenChestShop() {
    // If the page is already open, the event only refreshes its contents and leaves the panel type
    // alone.
    if (!Object().Active()) SetPanelType(PanelType::SecondaryPanel);
    SetActive(true);
    // The grids were not there yet when the lists were made.
    ShopChestContainer::GetInstance().SetShopChest();
    ListChestContainer::GetInstance().Announce();
    EventManager::instance().BroadCast(EventID::EVT_OPEN_CHEST_SHOP);
}

void ChestShopPanel::SetActive(bool isActive) {
    if (!isActive) {
        // The pop-ups are hidden before the page, so that an old question is not still standing
        // there when the page is shown again.
        for (const Ref<UIComponent>& pop : pops) SetActiveSafely(pop, false);
    }
    UIComponent::SetActive(isActive);
}

void ChestShopPanel::ReturnBtnClick() { ReturnPanelContainer::ReturnAndHide(*this); }

void ChestShopPanel::Close() {
    UIComponent::Close();
    ShopChestContainer::GetInstance().ClearConitainer();
}

} // namespace varno
