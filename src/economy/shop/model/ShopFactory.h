#pragma once

// The shop's model: its eight kinds, filled with what the server offers and with what every player has from the start.
// It lives as long as the shop's screen.
//
//     ShopFactory::GetInstance().SetSelectedElement(EShopItemType::Hat);
//     ShopFactory::GetInstance().RefressShopBase(); // the screen hears what to show

#include "economy/shop/model/ShopBase.h"

namespace varno {

class ShopFactory final : public TemplateForContainer<ShopFactory, ShopBase> {
public:
    void InitContainer() override;
    void ClearMQWhileClose() override;
    void ClearConitainer() override;

    void BeginVisit();

    // Either half of the parachute stands for the one that SetSubSelectElement has chosen.
    void SetSelectedElement(EShopItemType type);
    using TemplateModel::SetSelectedElement;
    void SetSubSelectElement(EShopItemType type);
    // Tells list, equipped and selected thing of the selected kind.
    void RefressShopBase();

    // Each may be none.
    Shared<ShopBase> GetShopByEShopItemType(EShopItemType type) const;
    Shared<ShopItemBase> GetSelectShopItem(EShopItemType type) const;

    int32_t GetAllItemCount() const;
    int32_t GetAllOwedItemCount() const;

private:
    void OnShopDataUpdate();
    void Rebuild();
    void AddOffer(const pb::ShopItemDTO& offer);
    void AddDefault(int32_t itemRid);

    Shared<ShopBase> subSelectElement;
    Subscriptions subscriptions;
};

} // namespace varno
