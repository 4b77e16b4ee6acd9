/*
 * Sends snapshots over a real link and checks what the client makes of them: when its clock
 * starts, which states JovFrameSync keeps for each player, and what is turned away. Most tests
 * repeat one player's snapshot with different frames and look at the newest and the cached one.
 * The last two leave snapshots aside and ask how long a link survives when its time pings go
 * unanswered or are answered late.
 */
#include "engine/base/Log.h"
#include "game/clock/BattleLink.h"
#include "game/clock/JovFrameSync.h"

#include "common_protocol_generated.h"

#include <climits>

namespace varno {
namespace {

struct Snapshots : BattleLink {
    // The position equals the frame, so a kept state shows which snapshot it came from.
    static z_SyncSnapShot Of(int32_t frame, int32_t uid) {
        return {frame, frame * 30, 1, {{.Uid = uid, .Pos = frame}}};
    }
    static const JovFrameSync& Kept() { return JovFrameSync::instance(); }
};

TEST_F(Snapshots, TheFirstStartsTheClockThoughTheLinkCameLate) {
    EXPECT_EQ(client.gameFrame(), 0);
    SendSnapshot(Of(1000, 5));
    const int32_t first = client.gameFrame();
    EXPECT_NEAR(first, 1000, 1);
    RunOnline(3, 0.02);
    // 3 s at 30 ms a frame are 100 frames.
    EXPECT_NEAR(client.gameFrame() - first, 100, 1);
}

TEST_F(Snapshots, ALateOneIsKeptButIsNotTheNewest) {
    for (const int32_t frame : {100, 1000, 999}) SendSnapshot(Of(frame, 5));
    EXPECT_EQ(Kept().GetLatestSnapshot(5)->position, 1000);
    EXPECT_EQ(Kept().GetCachedSnapshot(5, 999)->position, 999);
    // Asking for frame 100 yields the state of frame 1000, so a caller has to compare the frame of
    // what it gets.
    EXPECT_EQ(Kept().GetCachedSnapshot(5, 100)->frame, 1000);
    EXPECT_FALSE(Kept().GetCachedSnapshot(5, -5));
    EXPECT_EQ(client.clock().snapshotSequence(), 1000);
}

TEST_F(Snapshots, ALeapCountsOnlyOnceTheNextOneConfirmsIt) {
    // INT_MAX waits for a successor that never comes, and 101 follows 100 as if nothing had
    // happened. Below, 5001 confirms 5000.
    for (const int32_t frame : {100, INT_MAX, 101}) SendSnapshot(Of(frame, 5));
    EXPECT_EQ(Kept().GetLatestSnapshot(5)->frame, 101);
    for (const int32_t frame : {5000, 5001}) SendSnapshot(Of(frame, 5));
    EXPECT_EQ(Kept().GetLatestSnapshot(5)->frame, 5001);
    EXPECT_EQ(client.clock().snapshotSequence(), 5001);
}

TEST_F(Snapshots, HostileOnesCostALineEach) {
    LogCapture log;
    SendSnapshot(Of(-7, 5));
    SendSnapshot(Of(7, 5), 35);
    EXPECT_FALSE(client.gameInitialized());
    EXPECT_FALSE(Kept().GetLatestSnapshot(5));

    // Claims INT_MAX entries and brings three. The valid one is kept, and the two bad uids
    // together cost one error line.
    SendSnapshot({8, 240, INT_MAX, {{.Uid = 5}, {.Uid = 0}, {.Uid = -3}}});
    EXPECT_TRUE(Kept().GetLatestSnapshot(5));
    EXPECT_FALSE(Kept().GetLatestSnapshot(0) || Kept().GetLatestSnapshot(-3));
    EXPECT_EQ(log.Count(Log::Level::Error), 3u);

    // Four snapshots with 250 new players each. The store stops taking newcomers before uid 1999
    // and warns once, not once per player.
    for (int32_t uid = 1000; uid < 2000;) {
        z_SyncSnapShot crowd{9, 270, 250, {}};
        while (crowd.Snapshots.size() < 250) crowd.Snapshots.push_back({.Uid = uid++});
        SendSnapshot(crowd);
    }
    EXPECT_FALSE(Kept().GetLatestSnapshot(1999));
    EXPECT_EQ(log.Count(Log::Level::Warning), 1u);
}

TEST_F(Snapshots, AreNotHeardBetweenBattles) {
    SendSnapshot(Of(500, 5));
    client.GameUninit();
    SendSnapshot(Of(501, 5));
    EXPECT_FALSE(JovFrameSync::HasInstance());
    client.GameInit();
    SendSnapshot(Of(3, 6));
    // The clock starts anew from frame 3 and does not go on from 500.
    EXPECT_LT(client.gameFrame(), 10);
    EXPECT_FALSE(Kept().GetLatestSnapshot(5));
}

TEST_F(Snapshots, ALinkThatKeepsNoTimeIsClosed) {
    // Replaces the server's answer with silence. The game is then restarted so that the client's
    // time keeping begins under these terms.
    server.On(common_fb::Channel::E_RAKNET_START_SYNC_TIME, [](practice::Client&, const std::string&) {});
    client.GameUninit();
    client.GameInit();
    SendSnapshot(Of(1, 5));
    RunOnline(8);
    EXPECT_TRUE(client.IsConnected());
    RunOnline(4);
    EXPECT_FALSE(client.IsConnected());
}

// Its pings are answered after the next has left, so all of them count as lost.
TEST_F(Snapshots, ALinkThatIsOnlySlowIsKept) {
    for (const float delay : {0.4f, 0.6f, 1.5f}) {
        server.matches.terms.delay = delay;
        client.GameUninit();
        client.GameInit();
        SendSnapshot(Of(1, 5));
        // Well beyond the 12 s within which the silent link above is closed.
        RunOnline(20);
        EXPECT_TRUE(client.IsConnected()) << delay;
    }
}

} // namespace
} // namespace varno
