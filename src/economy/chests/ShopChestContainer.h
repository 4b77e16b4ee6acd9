#pragma once

// The offers of the chest shop, made anew from ChestPM at each change, and the news of what the server has given.
// Nothing is ever asked of it: there is no request that buys or opens a chest.

#include "core/events/Subscriptions.h"
#include "core/time/LocalTime.h"
#include "economy/chests/ShopChest.h"
#include "ui/list/TemplateModel.h"

namespace varno {

class ProxyModelUpdateEvent;

class ShopChestContainer final : public TemplateForContainer<ShopChestContainer, ShopChest> {
public:
    static Shared<Sprite> GetChestSprite(int32_t rid);
    // A picture of what a chest may hold, without a count.
    static Shared<ShopChestItem> PreviewOf(std::string_view icon);

    void InitContainer() override;
    void ClearMQWhileClose() override;
    void ClearConitainer() override;
    void SetSelectedElement(const Shared<ShopChest>& chest) override;
    int32_t GetComparer(const ShopChest& a, const ShopChest& b) const override;

    void SetShopChest();
    // The offer from which the next chest comes. Only with it can a lucky draw be told from a common one.
    void SetChestTriger(int32_t shopchestId) { getShopChest->chestID = shopchestId; }

    bool isHasChestNotNeedMoney() const;
    // Ends when there will be other offers.
    const LocalTime& GetRefressTime() const { return RefressTime; }

private:
    void SetRefressTime();
    void SetItemTrigger(const ProxyModelUpdateEvent& event);
    void SetChestTrigger(const ProxyModelUpdateEvent& event);

    LocalTime RefressTime;
    Shared<ChestLink> getShopChest = MakeShared<ChestLink>();
    Subscriptions subscriptions;
};

} // namespace varno
