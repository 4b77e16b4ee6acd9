#pragma once

#include "data/Row.h"
#include "data/Tables.h"

namespace varno {

enum class EVipType { Month, Count };

// One way to be a VIP: what it costs, and how long the player still is one.
class VipItem {
public:
    VipItem(EVipType type, int32_t normalRid, int32_t discountRid);

    EVipType VipType() const { return vipType; }
    Row<fbs::Mvp> NormalItem() const { return normalItem; }
    // The cheaper renewal.
    Row<fbs::Mvp> DiscountItem() const { return discountItem; }
    bool HasDiscountItem() const { return static_cast<bool>(discountItem); }

    bool IsVip() const { return isVip; }
    float LeftTime() const { return static_cast<float>(leftTime); } // seconds

    // Nothing unless it is above 0: only the countdown ends it.
    void SetTime(double time);
    void Update(float deltaTime);

private:
    EVipType vipType = EVipType::Month;
    Row<fbs::Mvp> normalItem;
    Row<fbs::Mvp> discountItem;
    bool isVip = false;
    // A float that holds a month does not notice a frame.
    double leftTime = 0;
};

} // namespace varno
