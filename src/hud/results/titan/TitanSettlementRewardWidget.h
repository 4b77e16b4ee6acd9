#pragma once

// The page of a titan result that says what is paid for what, and what that comes to without and with the month card.

#include "hud/results/titan/TitanSettlementRewardCell.h"

namespace varno {

class SimpleObjPool;
class TitanSettlementVipWidget;

// A line for each reason.
class TitanSettlementDetailRewardWidget final : public UIComponent {
public:
    enum class EWidget { List, Warn };

    void AddCell(std::string_view name, Earnings earnings);
    // In place of the lines, for one who has forfeited them.
    void Warn(bool warns);

private:
    bool Init() override;

    Ref<SimpleObjPool> pool;
};

class TitanSettlementTotalRewardWidget final : public UIComponent {
public:
    enum class EWidget { Cell, OutRange };

    Ref<TitanSettlementRewardCell> cell;

private:
    bool Init() override;
};

class TitanSettlementRewardWidget final : public UIComponent {
public:
    enum class EWidget { VipRoot, TotalRoot, DetailRoot };

private:
    bool Init() override;
    void RegisterListener() override;
    void ShowDetails();
    void ShowSums();
    void OnAdvRewardUpdate();

    Ref<TitanSettlementTotalRewardWidget> totalWidget;
    Ref<TitanSettlementDetailRewardWidget> detailWidget;
    Ref<TitanSettlementVipWidget> vipWidget;
    // The silver that a video would bring.
    int32_t cachedAdvReward = 0;
};

} // namespace varno
