#pragma once

// The button with the price of the next level, in the chips of the open tab. It is gone when there is no next level.

#include "economy/shop/upgrade/UpGradeType.h"
#include "ui/UIBase.h"

namespace varno {

class BuyUseChipComponent final : public UIBase<BuyUseChipComponent> {
public:
    enum class EWidget { HatImg, BagImg, NumHat, NumBag };

    void SetType(UpGradeType to);

private:
    void RegisterListener() override;
    void Refress() override;

    UpGradeType type = UpGradeType::bag;
};

} // namespace varno
