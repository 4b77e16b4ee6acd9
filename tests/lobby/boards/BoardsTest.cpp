/*
 * Checks how the boards merge the player's own figures into a ranking, turn a rank into a chart's
 * value, and save requests and memory. The first two tests call the functions with values of their
 * own. The others play in a lobby against the practice server, where requests are counted from
 * what it heard or its answer is replaced.
 */
#include "engine/ui/Rectangle.h"
#include "lobby/boards/AnalysisPanel.h"
#include "lobby/boards/LobbyRankInfo.h"
#include "lobby/boards/LobbyStatisticsPanel.h"
#include "support/Allocations.h"
#include "support/InLobby.h"
#include "ui/Screens.h"
#include "ui/list/UIScrollGrid.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"

using namespace varno;

namespace {

struct Boards : InLobby {
    static constexpr auto fetch = fb::VarnoChannel::E_FETCH_LEADERBOARD_DATA;
    // A total since the client began, so a test compares it with the total before.
    static auto Requests() {
        return std::ranges::count(Client().heard, static_cast<uint16_t>(fetch), &practice::Message::channel);
    }
};

TEST(BoardRows, TakeThePlayersNewerFiguresIn) {
    const struct {
        const char* what;
        int32_t uid, count, rank;
        std::vector<int32_t> order;
    } cases[] = {
        {"listed, and better by now", 3, 25, 2, {1, 3, 2}},
        {"not listed, above the last", 9, 11, 3, {1, 2, 9, 3}},
        {"a tie goes to the older player", 9, 20, 3, {1, 2, 9, 3}},
        {"not good enough", 9, 10, 500, {1, 2, 3}},
    };
    for (const auto& each : cases) {
        RankRows rows;
        for (const int32_t uid : {1, 2, 3}) {
            LobbyRankInfo& row = *rows.emplace_back(MakeShared<LobbyRankInfo>());
            row.uid = uid;
            // Players 1, 2 and 3 have 30, 20 and 10. So 25 comes second, 11 third, and 20 goes
            // behind the 20 already there. A 10 only ties with the last and isn't taken in.
            row.count = 40 - 10 * uid;
            row.isHost = uid == each.uid;
        }
        LobbyRankInfo host;
        host.uid = each.uid;
        host.count = each.count;
        // Stays as it is when the player finds no place among the rows.
        host.rank = 500;
        SortHostIn(rows, host);

        std::vector<int32_t> order;
        for (const auto& row : rows) order.push_back(row->uid);
        EXPECT_EQ(order, each.order) << each.what;
        EXPECT_EQ(host.rank, each.rank) << each.what;
    }
}

TEST(TitanChart, CountsWhoHasNoRankAsTheLast) {
    // Each place costs 0.1, so the third has 0.8. A rank below 1 or NAN counts as a last place
    // with 0.1, while a real rank of 12 gets 0.
    const std::pair<float, float> cases[] = {{1, 1}, {3, 0.8f}, {0.5f, 0.1f}, {NAN, 0.1f}, {12, 0}};
    for (const auto& [rank, value] : cases) EXPECT_FLOAT_EQ(TitanAnalysisPanel::GetCahrtValue(rank), value) << rank;
}

TEST_F(Boards, AreFetchedOnlyWhenTheirDigestIsNew) {
    const std::string look = "touch Titan/TypeList/Board \n wait until HostCell \n touch Titan/TypeList/Figures";
    Play("touch StatisticsBtn \n" + look);
    EXPECT_EQ(Requests(), 2);
    Play(look);
    // The second look costs one request instead of two. Once the digest of 71 differs, it costs
    // two again: 3 + 2 = 5.
    EXPECT_EQ(Requests(), 3);

    pb::Leaderboard_MD5_DTO digest;
    digest.set_md5("newer");
    Account().leaderboards->leaderboards.Get(71)->leaderboardMD5 = digest;
    Play(look);
    EXPECT_EQ(Requests(), 5);
}

TEST_F(Boards, TakeNoAnswerForAnotherBoard) {
    // Set before the board is opened. Whatever is asked for, the answer holds the data of board
    // 11, and the list must stay away.
    Practice::Server().On(fetch, [](practice::Client&, const std::string&) {
        Account().leaderboards.Tell(Account().leaderboards->leaderboards.Get(11)->leaderboardData);
    });
    Play(R"(touch StatisticsBtn
            touch Titan/TypeList/Board
            wait 2
            expect no Rank/List)");
}

#if __has_feature(address_sanitizer)
TEST_F(Boards, ScrollWithoutAskingForMemory) {
    Play("touch StatisticsBtn \n touch Titan/TypeList/Board \n wait until HostCell");
    UIScrollGrid& list =
        *FindScreen<LobbyStatisticsPanel>()->Object().Child("Content/Titan/Rank/List")->Get<UIScrollGrid>();
    const auto downAndUp = [&list] {
        for (int32_t step = 0; step < 400; ++step) {
            // 200 steps of 40 down and 200 up end where they began, so the second run passes the
            // same rows as the first.
            list.SetContentAnchoredPosition(list.content->AnchoredPosition().y + (step < 200 ? 40.f : -40.f));
        }
    };
    // The first run may still allocate, for whatever is made once and kept. Only the second is
    // measured.
    downAndUp();
    EXPECT_EQ(AllocationsOf(downAndUp), 0);
}
#endif

} // namespace
