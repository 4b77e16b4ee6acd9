#pragma once

// What a titan match pays with the month card: to one who has it, or else what it would have paid.

#include "hud/results/titan/TitanSettlementRewardCell.h"

namespace varno {

class TitanSettlementVipWidget final : public UIComponent {
public:
    enum class EWidget { Cell, RewardText, BuyRoot, CostText, TimeText, TimeRoot, MaskRoot, OutRangeText };

    Ref<TitanSettlementRewardCell> cell;

private:
    bool Init() override;
    void RegisterListener() override;
    void ShowCard();
    void OfferCard();
    void OnCardChanged();

    Ref<UIComponent> cardPanel;
};

} // namespace varno
