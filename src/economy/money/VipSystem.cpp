/*
 * Feeds the month countdown from the player model.
 */
#include "economy/money/VipSystem.h"

#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

void VipSystem::Init() {
    subscriptions.Follow(ProxyModelIndex::PlayerPM_mvpDiscountRemainTime, this, &VipSystem::UpdateVipRemainTime);
}

void VipSystem::UpdateVipRemainTime() {
    const Shared<PlayerPM>& player = Models().PlayerPM();
    // Another player needs a fresh item: SetTime ignores a time of 0 and would leave him what
    // remained of the former one's.
    if (std::exchange(playerUid, player->uid) != player->uid) month = NewMonthItem();
    month.SetTime(player->mvpDiscountRemainTime);
}

} // namespace varno
