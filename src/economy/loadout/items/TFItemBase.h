#pragma once

// An item that the shops sell: what it costs, and whether the player may buy it or has it already.

#include "core/time/LocalTime.h"
#include "economy/loadout/items/TFItemSuper.h"
#include "economy/money/ButtonResonType.h"
#include "protocol/Messages.h"

#include <optional>
#include <vector>

namespace varno {

// A line of figures.
struct TFDescBase : ListRecord {
    TFDescBase() = default;
    TFDescBase(int32_t desc, float num, int32_t descType, bool isToInt)
        : Desc(desc), DescType(descType), NumFloat(num), isToInt(isToInt) {}

    int32_t Desc = 0;     // the text id of its label
    int32_t DescType = 0; // the attribute by which chips change it
    float NumFloat = 0;
    bool isToInt = false;
};

class TFItemBase : public TFItemSuper {
public:
    enum class EBtnState { Locked, BuyIt, HasGet };
    struct Price {
        int32_t CashType = 0;
        int32_t Count = 0;
    };

    using TFItemSuper::TFItemSuper;

    bool IsOwned() const { return state == EBtnState::HasGet; }
    bool CanLevelUp() const { return level < levelLimit; }
    // What that way to pay costs instead, while a discount runs.
    std::optional<int32_t> DiscountNow(size_t index) const;

    // One for each way to pay.
    std::vector<Price> priceOrigin;
    int32_t tagID = 0;
    int32_t levelLimit = 0;
    EBtnState state = EBtnState::Locked;
    int32_t reasonID = 0;
    ButtonResonType buttonType = ButtonResonType::Normal;
    bool isCanBuy = false;
    // A weapon that does not fit the slot which is being filled.
    bool CantUse = false;

protected:
    // Takes the rid, and what its row of the shop says.
    void SetLevelUnlock(int32_t itemRid);
    void SetCash(const pb::TFxShopItemDTO& offer);

private:
    std::vector<Price> discountPrice;
    LocalTime timeLocal;
};

class TFItemWithDesc : public TFItemBase {
public:
    using TFItemBase::TFItemBase;

    // At its level.
    std::vector<Shared<TFDescBase>> attrList;
    int32_t Desc = 0;
};

} // namespace varno
