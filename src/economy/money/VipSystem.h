#pragma once

// Whether the player is a VIP. The server says now and then for how long; in between the time is counted here. It lasts
// while the month card runs, and through the days after that in which it can be renewed.
//
//     if (VipSystem::instance().IsVip(EVipType::Month)) ...

#include "core/Singleton.h"
#include "core/events/Subscriptions.h"
#include "economy/money/VipItem.h"

namespace varno {

class VipSystem final : public Singleton<VipSystem> {
public:
    // Null when there is no such kind.
    const VipItem* TryGetItem(EVipType type) const { return type == month.VipType() ? &month : nullptr; }
    bool IsVip(EVipType type) const { return TryGetItem(type) && TryGetItem(type)->IsVip(); }
    float GetLeftTime(EVipType type) const { return TryGetItem(type) ? TryGetItem(type)->LeftTime() : 0; }

    void Update(float deltaTime) { month.Update(deltaTime); }

private:
    static VipItem NewMonthItem() { return {EVipType::Month, 53001, 53002}; }

    void Init() override;
    void UnInit() override { subscriptions.Clear(); }
    void UpdateVipRemainTime();

    VipItem month = NewMonthItem();
    int32_t playerUid = 0; // whose time that is
    Subscriptions subscriptions;
};

} // namespace varno
