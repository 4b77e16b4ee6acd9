#include "hud/results/BattlePlayerInfoWidgetGroup.h"

#include "core/events/EventManager.h"
#include "game/utility/Fighters.h"
#include "hud/HudEvents.h"
#include "hud/results/PlayerStatManager.h"
#include "ui/widget/SimpleObjPool.h"

#include <algorithm>

namespace varno {

DESCRIBE(BattlePlayerInfoWidgetGroup, UIComponent) {}

void BattlePlayerInfoWidgetGroup::Initialize(const Ref<UIWindow>& window, ECampType camp, bool sortsItself) {
    campType = camp;
    autoSort = sortsItself;
    UIComponent::Initialize(window);
}

bool BattlePlayerInfoWidgetGroup::Init() {
    cellPool = Widget<SimpleObjPool>(Object());
    cellPool->Init(5, [this](GameObject& copy) -> Ref<Component> { return AddWidget<BattlePlayerInfoWidget>(copy); });
    std::vector<int32_t> memberList;
    for (const int32_t uid : JovUtility::GetTeamMemberIdList(campType, memberList)) {
        if (Shared<BattlePlayerInfo> info = PlayerStatManager::instance().GetPlayerInfo(uid)) infoList.push_back(info);
    }
    if (autoSort) Sort(SortType::Score);
    RefreshWidget(true);
    return true;
}

void BattlePlayerInfoWidgetGroup::RegisterListener() {
    Listen(EventID::PlayerInfo_Add, &BattlePlayerInfoWidgetGroup::OnPlayerAdded);
    Listen(EventID::PlayerInfo_Remove, &BattlePlayerInfoWidgetGroup::OnPlayerRemoved);
    if (autoSort) Listen(EventID::Actor_Score_Update, &BattlePlayerInfoWidgetGroup::OnScoreUpdate);
}

void BattlePlayerInfoWidgetGroup::OnPlayerAdded(const Shared<BattlePlayerInfo>& info) {
    const ECampType his = JovUtility::IsHostTeam(info->playerId) ? ECampType::Host : ECampType::Enemy;
    if (campType != ECampType::Both && campType != his) return;
    infoList.push_back(info);
    AddRow(info);
}

void BattlePlayerInfoWidgetGroup::OnPlayerRemoved(const Shared<BattlePlayerInfo>& info) {
    std::erase(infoList, info);
    const auto cell = std::ranges::find(cellList, info, &Cell::info);
    if (cell == cellList.end()) return;
    ReleaseRow(*cell);
    cellList.erase(cell);
}

void BattlePlayerInfoWidgetGroup::OnScoreUpdate(int32_t uid, int32_t) {
    if (std::ranges::none_of(cellList, [uid](const Cell& cell) { return cell.info->playerId == uid; })) return;
    Sort(SortType::Score);
    RefreshWidget(false);
}

// ---- The order

void BattlePlayerInfoWidgetGroup::Sort(SortType type) {
    Sort([type](const BattlePlayerInfo& a, const BattlePlayerInfo& b) {
        if (type == SortType::KillPlayerCount) return a.killPlayerCount.Value() > b.killPlayerCount.Value();
        if (a.score.Value() != b.score.Value()) return a.score.Value() > b.score.Value();
        return a.scoreRecordFrame < b.scoreRecordFrame;
    });
}

void BattlePlayerInfoWidgetGroup::Sort(const GoesFirst& goesFirst) {
    std::ranges::sort(infoList, [&](const auto& a, const auto& b) { return goesFirst(*a, *b); });
}

void BattlePlayerInfoWidgetGroup::Settlement(int32_t hostRank) {
    Sort(SortType::Score);
    const auto isHost = [](const auto& info) { return info->playerId == JovUtility::GetHostPlayerId(); };
    if (const auto found = std::ranges::find_if(infoList, isHost); found != infoList.end()) {
        const Shared<BattlePlayerInfo> host = *found;
        infoList.erase(found);
        infoList.insert(infoList.begin() + std::clamp<int64_t>(int64_t{hostRank} - 1, 0, std::ssize(infoList)), host);
    }
    for (int32_t rank = 0; const Shared<BattlePlayerInfo>& info : infoList) {
        info->isMvp = rank == 0;
        info->rank.SetValue(rank++);
    }
    RefreshWidget(true);
}

int32_t BattlePlayerInfoWidgetGroup::GetScore() const {
    int32_t sum = 0;
    for (const Cell& cell : cellList) sum += cell.info->score.Value();
    return sum;
}

// ---- The rows

void BattlePlayerInfoWidgetGroup::RefreshWidget(bool force) {
    if (!force && (!Object().ActiveInTree() || !IsInitialized())) return;
    for (const Cell& cell : cellList) ReleaseRow(cell);
    cellList.clear();
    for (const Shared<BattlePlayerInfo>& info : infoList) AddRow(info);
}

void BattlePlayerInfoWidgetGroup::AddRow(const Shared<BattlePlayerInfo>& info) {
    const Ref<BattlePlayerInfoWidget> row = cellPool->FetchComponent<BattlePlayerInfoWidget>();
    row->SetPlayer(info);
    cellList.push_back({info, row});
}

// It forgets him, so that it shows all of him anew if it gets him again: he may be the best by then.
void BattlePlayerInfoWidgetGroup::ReleaseRow(const Cell& cell) {
    cell.row->SetPlayer(nullptr);
    cellPool->Release(&cell.row->Object());
}

} // namespace varno
