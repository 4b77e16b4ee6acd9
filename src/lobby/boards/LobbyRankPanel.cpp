/*
 * Runs the exchange that puts a leaderboard on the screen. SetActive or a tap on a choice asks for
 * the digest, OnMd5 then shows the rows at hand or asks for the data, and OnData notes the digest
 * and shows what has come. Both handlers act only while waitingFetch is set and the event is about
 * the board now chosen, so answers for a board left meanwhile are dropped. ShowBoard ends the wait
 * and makes the panel visible.
 */
#include "lobby/boards/LobbyRankPanel.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "data/StaticDataManager.h"
#include "lobby/boards/LobbyRankCell.h"
#include "lobby/boards/LobbyRankInfo.h"
#include "net/session/requests/BoardRequests.h"
#include "protocol/AdaptUtility.h"
#include "protocol/models/LeaderboardSystemPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "proxymodel/ProxyModelUpdateEvent.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/SimpleToggleGroup.h"
#include "ui/window/WaitingPanel.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

namespace varno {

namespace {

// What it takes to be on a board, and the text that says so. By ERankType.
constexpr struct {
    // The limit is kept as a pointer to its getter, so ShowHost reads it from the configuration at
    // each showing.
    int32_t textId;
    int32_t (fbs::GameConfig::*limit)() const;
} boardLimits[] = {
    {19322, &fbs::GameConfig::LeaderboardMinWinCount},
    {19323, &fbs::GameConfig::LeaderboardMinKillCount},
    {30060, &fbs::GameConfig::TitanLeaderboardMinIntegral},
};

// For one who has that, and is not listed all the same.
constexpr int32_t OutTextId = 70072;

// The result may be null, so callers test it before use.
Shared<LeaderboardPM> BoardOf(int32_t key) { return Models().LeaderboardSystemPM()->leaderboards.Get(key); }

} // namespace

DESCRIBE(LobbyRankPanel, UIComponent) {}

bool LobbyRankPanel::Init() {
    fightModeGroup = AddChoice(EWidget::FightModeGrid);
    rankTypeGroup = AddChoice(EWidget::RankTypeGrid);
    AddWidget<LobbyRankTitleWidget>(EWidget::Title);
    hostCell = AddWidget<LobbyRankCell>(EWidget::HostCell);
    grid = AddGrid<LobbyRankCell>(EWidget::Grid);
    return true;
}

// Gives null where the template lacks the slot. The groups are therefore tested before each use,
// and a board without choices keeps the mode and type its owner has set.
Ref<SimpleToggleGroup> LobbyRankPanel::AddChoice(EWidget slot) {
    if (!OptionalWidget(slot)) return nullptr;
    const Ref<SimpleToggleGroup> group = AddWidget<SimpleToggleGroup>(slot);
    group->OnClickCellCallBack = {this, &LobbyRankPanel::OnSelected};
    return group;
}

void LobbyRankPanel::RegisterListener() {
    // A new link has brought new boards, and knows nothing of what was asked over the old one.
    Listen(ProxyModelIndex::PlayerPM, [this] {
        // With the map empty the next digest matches nothing, so OnMd5 asks for the data. A wait
        // in progress starts again from the digest.
        cachedMd5Map.clear();
        if (waitingFetch) SendNeedData(false);
    });
    Listen(ProxyModelIndex::LeaderboardSystemPM_leaderboards_leaderboardMD5, &LobbyRankPanel::OnMd5);
    Listen(ProxyModelIndex::LeaderboardSystemPM_leaderboards_leaderboardData, &LobbyRankPanel::OnData);
}

// Showing only sends the request; the panel stays as it was until ShowBoard runs. Hiding takes
// effect at once.
void LobbyRankPanel::SetActive(bool isActive) {
    if (isActive) {
        SendNeedData(false);
        EventManager::instance().BroadCast(EventID::TFX_CLICK_LEADERBOARD_UI);
    } else {
        // A late answer would lay the board over whatever is shown by then.
        if (waitingFetch) EndWaiting();
        UIComponent::SetActive(false);
    }
}

// The index does not tell which group was tapped, so it is ignored and both groups are read.
void LobbyRankPanel::OnSelected(int32_t) {
    if (fightModeGroup) fightMode = static_cast<EFightMode>(fightModeGroup->Index());
    if (rankTypeGroup) rankType = static_cast<ERankType>(rankTypeGroup->Index());
    SendNeedData(false);
}

int32_t LobbyRankPanel::BoardKey() const {
    // A board of type 3 has the key 30 + Section1. It must equal the first cursor of the model's
    // events, or IsAwaited drops the answers.
    return AdaptUtility::AdaptLeaderboardType(fightMode, rankType) * 10 + pb::Section1;
}

void LobbyRankPanel::SendNeedData(bool needData) {
    // Set before the request goes out, because IsAwaited refuses any answer while it is false. The
    // waiting window is opened for the digest only, since it is still open when the data is asked
    // for.
    waitingFetch = true;
    if (!needData) WaitingPanel::TryOpen(WaitingID::WaitRankData);
    FetchLeaderboardData(AdaptUtility::AdaptLeaderboardType(fightMode, rankType), needData);
}

bool LobbyRankPanel::IsAwaited(const ProxyModelUpdateEvent& event) const {
    return waitingFetch && !event.curs.empty() && event.curs[0] == BoardKey();
}

void LobbyRankPanel::OnMd5(const ProxyModelUpdateEvent& event) {
    if (!IsAwaited(event)) return;
    const Shared<LeaderboardPM> board = BoardOf(BoardKey());
    const auto cached = cachedMd5Map.find(BoardKey());
    // Equal digests mean that the rows in the model are the ones the server has now, so they need
    // not be sent again.
    const bool isKnown = board && cached != cachedMd5Map.end() && cached->second == board->leaderboardMD5->md5();
    isKnown ? ShowBoard() : SendNeedData(true);
}

void LobbyRankPanel::OnData(const ProxyModelUpdateEvent& event) {
    if (!IsAwaited(event)) return;
    // Noted only once the rows are here. If OnMd5 did it, a data request that was never answered
    // would leave a board that passes for known.
    if (const Shared<LeaderboardPM> board = BoardOf(BoardKey()))
        cachedMd5Map[BoardKey()] = board->leaderboardMD5->md5();
    ShowBoard();
}

void LobbyRankPanel::EndWaiting() {
    waitingFetch = false;
    WaitingPanel::TryClose(WaitingID::WaitRankData);
}

void LobbyRankPanel::ShowBoard() {
    EndWaiting();
    const Shared<LeaderboardPM> board = BoardOf(BoardKey());
    // Without a board the list is empty, but the panel still appears with the player's own row or
    // the reason for his absence.
    RankRows rows = board ? RowsOfBoard(*board->leaderboardData, rankType) : RankRows();
    const Shared<LobbyRankInfo> host = HostRow(fightMode, rankType);
    // A player without a rank from the server is not merged, whatever his figures. The merge can
    // change host->rank, so it comes before ShowHost.
    if (host->rank >= 1) SortHostIn(rows, *host);
    ShowHost(host);

    if (fightModeGroup) fightModeGroup->SetHighlight(static_cast<int32_t>(fightMode));
    if (rankTypeGroup) rankTypeGroup->SetHighlight(static_cast<int32_t>(rankType));
    Widget<LobbyRankTitleWidget>(EWidget::Title)->SetType(rankType);
    // The base version is called by name, because the panel's own SetActive(true) would send a new
    // request instead of showing anything.
    UIComponent::SetActive(true);
    grid->Rewind();
    grid->Refresh(std::move(rows));
}

void LobbyRankPanel::ShowHost(const Shared<LobbyRankInfo>& host) {
    const bool isRanked = host->rank >= 1;
    hostCell->SetActive(isRanked);
    hostCell->SetCell(host);
    Widget(EWidget::OutRoot)->SetActive(!isRanked);

    // With a limit of 10, a player with 4 wins is told what he lacks, while one with 12 who is
    // still unranked gets OutTextId.
    const auto& [textId, limitOf] = boardLimits[static_cast<size_t>(rankType)];
    // The outer parentheses are needed, as a call binds tighter than the member pointer operator.
    const int32_t limit = (*StaticDataManager::instance().GetGameConfig().*limitOf)();
    Widget<LocalizationText>(EWidget::OutText)->Format(host->count < limit ? textId : OutTextId, {limit});
}

} // namespace varno
