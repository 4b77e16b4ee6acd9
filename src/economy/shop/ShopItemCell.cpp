/*
 * Fills one cell of the shop's grids from a ShopItemBase and keeps it up to date as events arrive.
 * SetCell draws what belongs to the item and leaves lock, trials, count and price to OnItemOwned,
 * which also runs when ownership changes. The events for selecting and equipping carry an item,
 * which the cell compares with its own. A click changes no widget here: it tells the kind selected
 * in ShopFactory.
 */
#include "economy/shop/ShopItemCell.h"

#include "core/objects/MonoExtension.h"
#include "economy/shop/model/ShopFactory.h"
#include "economy/shop/model/TitanItem.h"
#include "economy/shop/price/ShopMoneyContain.h"
#include "engine/ui/Image.h"
#include "lobby/LobbyEvents.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/WidgetExtension.h"

namespace varno {

DESCRIBE(ShopItemCell, UICell) {}

bool ShopItemCell::Init() {
    OnClick(Object(), &ShopItemCell::OnClicked);
    Widget(EWidget::Highlight)->SetActive(false);
    contain = AddWidget<ShopMoneyContain>(EWidget::MoneyRect);
    SetActiveSafely(OptionalWidget(EWidget::AdvGet), false);
    return true;
}

void ShopItemCell::RegisterListener() {
    Listen(EventID::ShopPanel_Item_Selected, &ShopItemCell::OnItemSelected);
    Listen(EventID::ShopPanel_Item_Equiped, &ShopItemCell::OnItemEquiped);
    Listen(EventID::ShopPanel_Item_Owned, &ShopItemCell::OnItemOwned);
}

void ShopItemCell::SetCell(const ListItem& item) {
    info = item.Record<ShopItemBase>();
    // Parachutes use IconImage and the rest HatImg, so IconImageAlpha stays hidden for both.
    const EWidget shown = IsParachute(info->type) ? EWidget::IconImage : EWidget::HatImg;
    for (const EWidget icon : {EWidget::IconImage, EWidget::IconImageAlpha, EWidget::HatImg}) {
        Widget<Image>(icon)->SetSprite(info->sprite);
        Widget(icon)->SetActive(icon == shown);
    }
    Widget(EWidget::EquipObj)->SetActive(info->isEquiped);
    contain->SetMoney(*info);
    OnItemOwned();
}

void ShopItemCell::OnItemSelected(const Shared<ShopItemBase>& item) {
    // The test for an empty item comes first, or a cell without info would match it and light up.
    Widget(EWidget::Highlight)->SetActive(item && item == info);
}

void ShopItemCell::OnItemEquiped(const Shared<ShopItemBase>& item) {
    // Other types are left alone: putting on a hat does not take off a backpack. Within the type,
    // the item worn before loses its mark here.
    if (!item || !info || item->type != info->type) return;
    info->isEquiped = item == info;
    Widget(EWidget::EquipObj)->SetActive(info->isEquiped);
}

void ShopItemCell::OnItemOwned() {
    if (!info) return;
    const auto* titan = dynamic_cast<const TitanItem*>(info.get());
    // Only a titan that is not owned has trials. With 2 left the lock is hidden and NewObj shows;
    // with 0 it is the other way round.
    const int32_t trials = titan && !info->isOwned ? titan->freeAttemptCount : 0;
    Widget(EWidget::LockObj)->SetActive(!info->isOwned && trials < 1);
    Widget(EWidget::NewObj)->SetActive(trials > 0);
    SetActiveSafely(OptionalWidget(EWidget::AttemptContain), trials > 0);
    SetTextSafely(OptionalWidget<LocalizationText>(EWidget::AttemptText), std::to_string(trials));
    Widget(EWidget::CountRoot)->SetActive(info->count > 1);
    Widget<Text>(EWidget::CountText)->SetString(std::to_string(info->count));
    contain->SetActive(!info->isOwned);
}

void ShopItemCell::OnClicked() {
    const Shared<ShopBase> kind = ShopFactory::GetInstance().GetSelectedElement();
    if (kind && info) kind->SetSelected(Shared<ShopItemBase>(info));
}

} // namespace varno
