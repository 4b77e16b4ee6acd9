#pragma once

// The rows of one camp's players. It stands on an object with a SimpleObjPool of such rows.
//
//     members = AddWidget<BattlePlayerInfoWidgetGroup>(EWidget::MemberList, ECampType::Host, false);
//     members->Sort(BattlePlayerInfoWidgetGroup::SortType::KillPlayerCount);
//     members->RefreshWidget(true);

#include "game/utility/Teams.h"
#include "hud/results/BattlePlayerInfoWidget.h"

#include <functional>

namespace varno {

class SimpleObjPool;

class BattlePlayerInfoWidgetGroup final : public UIComponent {
public:
    enum class SortType { Score, KillPlayerCount };
    using GoesFirst = std::function<bool(const BattlePlayerInfo&, const BattlePlayerInfo&)>;

    // `sortsItself`: whenever a score changes.
    void Initialize(const Ref<UIWindow>& window, ECampType camp, bool sortsItself);

    // The rows follow when they are next built.
    void Sort(SortType type);
    void Sort(const GoesFirst& goesFirst);
    // Unless forced, a hidden list waits until it is shown.
    void RefreshWidget(bool force);
    // Ranks them all by score, but the host as the server has, where 1 is the first.
    void Settlement(int32_t hostRank);
    int32_t GetScore() const;

    void OnShown() override { RefreshWidget(false); }

private:
    struct Cell {
        Shared<BattlePlayerInfo> info;
        Ref<BattlePlayerInfoWidget> row;
    };

    bool Init() override;
    void RegisterListener() override;
    void OnPlayerAdded(const Shared<BattlePlayerInfo>& info);
    void OnPlayerRemoved(const Shared<BattlePlayerInfo>& info);
    void OnScoreUpdate(int32_t uid, int32_t score);
    void AddRow(const Shared<BattlePlayerInfo>& info);
    void ReleaseRow(const Cell& cell);

    Ref<SimpleObjPool> cellPool;
    std::vector<Shared<BattlePlayerInfo>> infoList;
    std::vector<Cell> cellList;
    ECampType campType = ECampType::Both;
    bool autoSort = false;
};

} // namespace varno
