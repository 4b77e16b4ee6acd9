#pragma once

#include "ui/UIBase.h"

namespace varno {

// The price of the chosen chest, on its button.
class BuyComponent final : public UIBase<BuyComponent> {
public:
    enum class EWidget { silverCoin, CoinNum, goldCoin };

private:
    void RegisterListener() override;
    void RefressBtn();
};

} // namespace varno
