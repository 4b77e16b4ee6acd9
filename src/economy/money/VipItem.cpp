/*
 * Keeps the countdown of one kind of VIP: SetTime starts or resets it, and Update runs it down.
 */
#include "economy/money/VipItem.h"

#include "data/StaticDataManager.h"

namespace varno {

VipItem::VipItem(EVipType type, int32_t normalRid, int32_t discountRid)
    : vipType(type), normalItem(StaticDataManager::instance().getMvp(normalRid)),
      discountItem(StaticDataManager::instance().getMvp(discountRid)) {}

void VipItem::SetTime(double time) {
    if (time <= 0) return;
    isVip = true;
    leftTime = time;
}

void VipItem::Update(float deltaTime) {
    if (!isVip) return;
    leftTime -= deltaTime;
    // Exactly 0 still counts as VIP; the first step below it ends that.
    if (leftTime >= 0) return;
    isVip = false;
    leftTime = 0;
}

} // namespace varno
