#pragma once

// The titan whose chips are being chosen, and the page that is open: always that titan's active one.

#include "economy/chips/model/WaferTitanInfo.h"

namespace varno {

class WaferEquipContext final : public Trackable {
public:
    // Begins with the titan that the player takes into matches, and goes back to that when the other is gone.
    WaferEquipContext();

    void SavePage() const;

    ListenedValue<Shared<WaferTitanInfo>> editingTitanInfo{nullptr};
    ListenedValue<Shared<WaferPageInfo>> editingPageInfo{nullptr};

private:
    void OnTitanChanged(const Shared<WaferTitanInfo>& before, const Shared<WaferTitanInfo>& now);
    void FollowActivePage();
    void EnsureTitan();

    Subscriptions subscriptions;
};

} // namespace varno
