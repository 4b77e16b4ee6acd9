#pragma once

#include "economy/chests/ChestPrice.h"
#include "ui/UIBase.h"

namespace varno {

// What was in a chest, and the price of the chosen offer.
class ItemGetPop final : public UIBase<ItemGetPop> {
public:
    enum class EWidget { close, cancel, gridCon, confirmtext, confirm, siliver, gold, siliverText, goldText };

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OpenPop();
    void SetCoinNum();

    ChestPrice price;
};

} // namespace varno
