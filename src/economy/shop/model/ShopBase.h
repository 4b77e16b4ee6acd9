#pragma once

// The things of one kind in the shop: which of them the player owns, has equipped and looks at. Only the kind that is
// shown tells the event bus.

#include "core/events/Subscriptions.h"
#include "economy/shop/model/ShopItemBase.h"
#include "ui/list/TemplateModel.h"

namespace varno {

struct ShopRules;

class ShopBase final : public TemplateModel<ShopItemBase> {
public:
    explicit ShopBase(const ShopRules& rules) : rules(rules) {}

    void InitContainer() override;
    void ClearMQWhileClose() override { subscriptions.Clear(); }
    void ClearConitainer() override;
    void SetSelectedElement(const Shared<ShopItemBase>& element) override;
    int32_t GetComparer(const ShopItemBase& t1, const ShopItemBase& t2) const override;

    // After it has been filled anew.
    void UpdataShopItem();
    // The player comes in. He wears what the server says, and has touched nothing yet.
    void BeginVisit();
    // He has touched it. What is his counts as equipped too, though the server hears of that only when he leaves.
    void SetSelected(const Shared<ShopItemBase>& element);

    bool Owns(int32_t itemRid) const;
    // May be none.
    const Shared<ShopItemBase>& GetEquipedItem() const { return equipElement; }
    // The rid of what the server is to hear of, or 0.
    int32_t GetNewlyEquipped() const;
    int32_t GetOweCount() const { return oweCount; }

    const ShopRules& rules;

private:
    bool IsShown() const;
    void SetElementData(ShopItemBase& item);
    void SetElementDataEnd();
    int32_t EquippedRid() const;
    void InitEquipedElement();
    void SetEquipedElement(const Shared<ShopItemBase>& element);
    void OnEquipedUpdate();
    void OnOwnedUpdate();

    Shared<ShopItemBase> equipElement;
    int32_t touchedRid = 0;
    int32_t oweCount = 0;
    Subscriptions subscriptions;
};

} // namespace varno
