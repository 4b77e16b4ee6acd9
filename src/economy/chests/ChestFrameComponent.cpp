/*
 * Holds the page of the chest shop together: the offers, the contents of the chosen one and the
 * button to buy it. ShopChestContainer keeps the choice, and the handlers read it from there. A
 * new choice rewrites the texts here, while changed offers also switch between the details and the
 * empty page.
 */
#include "economy/chests/ChestFrameComponent.h"

#include "economy/chests/BuyComponent.h"
#include "economy/chests/ChestGrids.h"
#include "economy/chests/ChestTexts.h"
#include "economy/chests/ShopChestContainer.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(ChestFrameComponent, UIComponent) {}

void ChestFrameComponent::SetUIObject() {
    AddWidget<ChestFrameContainerPanel>(EWidget::chestFrame);
    // Kept because OnOffersChanged fills it directly, without its event.
    chestItem = AddWidget<ShopChestItemContainerPanel>(EWidget::chestItem);
    AddWidget<BuyComponent>(EWidget::buyBtn);
    OnClick(EWidget::buyBtn, &ChestFrameComponent::BuyItem);
}

void ChestFrameComponent::RegisterListener() {
    Listen(EventID::ChestFrameSelected, &ChestFrameComponent::RefressDescrip);
    Listen(EventID::ChestFrameChange, &ChestFrameComponent::OnOffersChanged);
}

void ChestFrameComponent::RefressDescrip() {
    const Shared<ShopChest> chest = ShopChestContainer::GetInstance().GetSelectedElement();
    // Relies on a chosen chest; OnOffersChanged checks for one before it calls this.
    Widget<LocalizationText>(EWidget::Description)->SetId(chest->descrip);
    const Ref<LocalizationText> openTime = Widget<LocalizationText>(EWidget::OpenTime);
    // A gold chest has no waiting time to show; for the others chest->time is put into the text.
    if (chest->type == ShopChestType::GoldChest) return openTime->SetId(ChestTexts::opensAtOnce);
    openTime->Format(ChestTexts::opensAfter, {chest->time});
}

void ChestFrameComponent::OnOffersChanged() {
    const Shared<ShopChest> chest = ShopChestContainer::GetInstance().GetSelectedElement();
    // Exactly one of the two is shown.
    Widget(EWidget::Details)->SetActive(chest != nullptr);
    Widget(EWidget::Empty)->SetActive(!chest);
    if (!chest) return;
    RefressDescrip();
    chestItem->RefressCell(chest->items);
}

void ChestFrameComponent::BuyItem() {
    EventManager::instance().BroadCast(EventID::ChestBuyGoldChestPop);
    // ShopChestItemPopPanel takes its items from this event. A chest must be chosen here too.
    EventManager::instance().BroadCast(EventID::ChestItemShowPop,
                                       ShopChestContainer::GetInstance().GetSelectedElement()->items);
}

} // namespace varno
