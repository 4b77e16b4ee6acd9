/*
 * Drives the game clock, the tick scheduler and the snapshot sheet by hand, without a server. The
 * clock's tests pass milliseconds and ask Advance whether a frame is due. The scheduler's tests
 * share the JovPhysics instance and tell requests apart by when they take effect: Simulate drives
 * the tickables, a running loop the frame tickables.
 */
#include "game/clock/GameClock.h"
#include "game/clock/JovPhysics.h"
#include "game/spare/SnapshotSheet.h"
#include "support/Frames.h"

#include <gtest/gtest.h>

#include <climits>

namespace varno {
namespace {

GameClock StartedAt(int32_t frame, int32_t tick = 30) {
    GameClock clock;
    clock.Wind(tick, frame, frame * 30);
    clock.Start();
    return clock;
}

// A frame lasts 30 ms and each step 20 ms. At 20 none is due, at 40 frame 1, at 60 frame 2, at 80
// none again. Ticks of 0 and -5 have to give the same rhythm as 30.
TEST(GameClock, FramesComeDueInTwoStepsOfThree) {
    for (const int32_t tick : {30, 0, -5}) {
        GameClock clock = StartedAt(0, tick);
        std::string due;
        for (int step = 0; step < 6; ++step) {
            clock.Pass(20);
            due += clock.Advance(0, 0) ? 'x' : '-';
        }
        EXPECT_EQ(due, "-xx-xx") << tick;
        EXPECT_EQ(clock.gameTime(), 120);
    }
}

TEST(GameClock, JumpsAheadOfTheSnapshotThatOvertookIt) {
    GameClock clock = StartedAt(100);
    clock.Pass(10);
    clock.NoteSnapshot(103, 3090);
    // Older than the one before, so it must not pull the target back.
    clock.NoteSnapshot(101, 3030);
    EXPECT_TRUE(clock.Advance(60, 40));
    EXPECT_EQ(clock.serverTimeLate(), 120);
    // 3210 ms / 30 = frame 107. The 125 ms passed below make 3335, which is frame 111 without
    // another Advance.
    EXPECT_EQ(clock.gameFrame(), 107);
    EXPECT_EQ(clock.gameTime(), 3210);
    EXPECT_FALSE(clock.Advance(60, 40));
    clock.Pass(125);
    EXPECT_EQ(clock.clientFrame(), 111);
}

// With a tick of 1 and times at both ends of int32_t, a clock that caught up tick by tick would go
// round some two billion times here.
TEST(GameClock, NoSnapshotMakesItCountForEver) {
    for (const int32_t time : {INT_MAX, INT_MIN}) {
        GameClock clock = StartedAt(0, 1);
        clock.NoteSnapshot(INT_MAX, time);
        EXPECT_TRUE(clock.Advance(1000, 1000));
    }
}

struct Ticked : Trackable {
    void Tick(float) { ++ticks; }
    int32_t ticks = 0;
    TickCallback callback{this, &Ticked::Tick};
};

TEST(TickScheduler, TheFirstRequestOfAFrameCounts) {
    JovPhysics& physics = JovPhysics::instance();
    Ticked ticked;
    physics.AddTickableObj(ticked.callback);
    physics.RemoveTickableObj(ticked.callback);
    physics.AddFrameTickableObj(ticked.callback);
    // The requests have not taken effect yet, so this ticks nobody. The loop then applies the
    // first, AddTickableObj; had the frame request counted, RunFor would have ticked it.
    physics.Simulate(0.03f);
    RunFor(0.2);
    EXPECT_EQ(ticked.ticks, 0);

    physics.RemoveTickableObj(ticked.callback);
    physics.AddTickableObj(ticked.callback);
    // The removal still waits, so this is the one tick. After the loop has run, the next Simulate
    // finds nobody, because the second request was ignored.
    physics.Simulate(0.03f);
    RunFor(0.1);
    physics.Simulate(0.03f);
    EXPECT_EQ(ticked.ticks, 1);
}

TEST(TickScheduler, ClearingEndsTheRound) {
    JovPhysics& physics = JovPhysics::instance();
    Ticked ticked;
    physics.AddFrameTickableObj({&ticked, [&](float) { physics.ClearTickableCallbacks(); }});
    physics.AddFrameTickableObj(ticked.callback);
    RunFor(0.3);
    EXPECT_EQ(ticked.ticks, 0);
}

TEST(TickScheduler, ANewcomerIsNotTakenForWhoStoodInItsPlace) {
    JovPhysics& physics = JovPhysics::instance();
    std::optional<Ticked> ticked(std::in_place);
    physics.AddFrameTickableObj(ticked->callback);
    RunFor(0.1);
    physics.RemoveFrameTickableObj(ticked->callback);
    // The new object stands at the address of the old one. Known by address alone, its request
    // would be the second of this frame and be ignored.
    ticked.emplace();
    physics.AddFrameTickableObj(ticked->callback);
    RunFor(0.2);
    EXPECT_EQ(ticked->ticks, 2);
}

TEST(SnapshotSheet, NeverLeavesItsBytes) {
    SnapshotSheet sheet;
    sheet.WriteString("abc");
    sheet.Write((int64_t(1) << 40) + 1);
    sheet.Write(INT_MAX);
    sheet.Write(-1);
    // So far 23 bytes are written: 4 of length and 3 of text, then 8, 4 and 4. This fills the
    // sheet to 2046, two bytes before its end.
    sheet.WriteBytes(std::vector<uint8_t>(2046 - 23));
    // Four bytes do not fit into two, so nothing is written and the position stays; the single
    // byte after it still fits.
    sheet.Write(0x01010101);
    sheet.Write(uint8_t(7));

    sheet.Rewind();
    EXPECT_EQ(sheet.ReadString(), "abc");
    EXPECT_EQ(sheet.Read<int64_t>(), (int64_t(1) << 40) + 1);
    // INT_MAX and then -1 are read as lengths. Each failed read uses up its four bytes, which
    // keeps the reads below in step.
    EXPECT_FALSE(sheet.ReadString());
    EXPECT_FALSE(sheet.ReadString());
    std::vector<uint8_t> rest(2046 - 23);
    sheet.ReadBytes(rest);
    EXPECT_EQ(sheet.Read<int32_t>(), 0);
    EXPECT_EQ(sheet.Read<uint8_t>(), 7);
    EXPECT_EQ(sheet.ReadBytes(rest), 1u);
}

} // namespace
} // namespace varno
