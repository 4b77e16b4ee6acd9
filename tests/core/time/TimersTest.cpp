/*
 * Checks delayed callbacks, a pooled map of timers, an object that hides itself after a while, and
 * a stopwatch. Time passes only as the tests run engine frames, so a callback is expected in a
 * known frame. Callbacks leave a mark in a string or a list, whose content and order are then
 * compared. Many cases change the timers from inside a callback, or let its owner go before it is
 * due.
 */
#include "core/objects/DelayHide.h"
#include "core/time/JovStopWatch.h"
#include "core/time/Scheduler.h"
#include "core/time/TimerMap.h"
#include "engine/object/GameObject.h"
#include "support/Frames.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

// Notes what it is called with.
struct Diary : Trackable {
    std::string told;
    // The callback is tied to this Trackable, which lets the scheduler skip it once the diary is
    // gone.
    Callback<> Note(char what) {
        return {this, [this, what] { told += what; }};
    }
    // Reading also empties the diary, so each check sees only what was told since the last one.
    std::string Take() { return std::exchange(told, ""); }
};

TEST(Scheduler, CallsInGameTimeAndTheLastFirst) {
    Diary diary;
    // A delay of 0 calls at once, before Schedule returns, and leaves nothing to cancel: the
    // handle is 0.
    EXPECT_EQ(Scheduler::Schedule(0, diary.Note('n')), 0);
    EXPECT_EQ(diary.Take(), "n") << "at once";
    Scheduler::Schedule(2, diary.Note('a'));
    Scheduler::Schedule(1, diary.Note('b'));
    Scheduler::Schedule(2, diary.Note('c'));
    // A negative delay waits for the next frame instead of calling at once.
    Scheduler::Schedule(-1, diary.Note('d'));
    EXPECT_EQ(diary.Take(), "");
    RunFor(0.1);
    EXPECT_EQ(diary.Take(), "d");
    RunFor(1.8);
    EXPECT_EQ(diary.Take(), "b");
    RunFor(0.1);
    // Both were due at 2 seconds; c was scheduled later and so comes first.
    EXPECT_EQ(diary.Take(), "ca");
    RunFor(5);
    EXPECT_EQ(diary.Take(), "");
}

TEST(Scheduler, CallbacksMayCancelAndScheduleOthers) {
    Diary diary;
    ScheduledEvent first = Scheduler::Schedule(1, diary.Note('1'));
    Scheduler::Schedule(1, diary.Note('2'));
    ScheduledEvent third = Scheduler::Schedule(1, diary.Note('3'));
    // Scheduled last, this runs first of the four and can still stop events due in the same frame.
    // Only 2 is left, and n waits for the next frame.
    Scheduler::Schedule(1, {&diary, [&] {
                                Scheduler::Schedule(-1, diary.Note('n'));
                                Scheduler::Cancel(first);
                                Scheduler::Cancel(third);
                            }});
    RunFor(1);
    EXPECT_EQ(diary.Take(), "2");
    // Cancelling a pending event sets the caller's handle to 0.
    EXPECT_EQ(first, 0);
    RunFor(0.1);
    EXPECT_EQ(diary.Take(), "n");
}

TEST(Scheduler, AnOldHandleCancelsNothing) {
    Diary diary;
    ScheduledEvent made = Scheduler::Schedule(1, diary.Note('1'));
    RunFor(1);
    Scheduler::Schedule(1, diary.Note('2'));
    // The event behind this handle has already fired. Cancelling it must neither change the handle
    // nor hit the event scheduled since, so 2 is still told.
    const ScheduledEvent before = made;
    Scheduler::Cancel(made);
    EXPECT_EQ(made, before);
    RunFor(1);
    EXPECT_EQ(diary.Take(), "12");
}

TEST(Scheduler, SkipsWhoIsGoneAndForgetsAllWhenSwitchedOff) {
    Diary diary;
    {
        Diary gone;
        Scheduler::Schedule(1, {&gone, [&diary] { diary.told += 'g'; }});
    }
    RunFor(1);
    Scheduler::Schedule(1, diary.Note('1'));
    // Switching off drops the waiting event for good; switching on again does not bring it back.
    // While off, even a delay of 0 calls nothing.
    Scheduler::instance().SetEnabled(false);
    EXPECT_EQ(Scheduler::Schedule(0, diary.Note('2')), 0);
    Scheduler::instance().SetEnabled(true);
    RunFor(2);
    EXPECT_EQ(diary.Take(), "");
}

struct TimerMapTest : testing::Test, Trackable {
    TimerMap& timers = *SmartReferencePool::Fetch<TimerMap>();
    std::vector<int32_t> ended;
    TimerMapTest() {
        timers.SetAutoRemove(true);
        timers.OnTimeUp = {this, &TimerMapTest::OnTimeUp};
    }
    void OnTimeUp(int32_t id) {
        ended.push_back(id);
        if (then) then();
    }
    std::function<void()> then;

    std::vector<int32_t> Run(double seconds, double frame = 0.1) {
        ended.clear();
        for (auto frames = std::lround(seconds / frame); frames > 0; --frames) {
            engine::Loop::Frame(frame);
            // The timers take their time from the engine's frames; the 10 passed here must not
            // advance them.
            timers.Update(10); // which counts for nothing
        }
        return ended;
    }
    using Ids = std::vector<int32_t>;
};

TEST_F(TimerMapTest, ReportsEachTimerOnce) {
    timers.Start(5, 1);
    timers.Start(7, 0.5f);
    EXPECT_EQ(Run(0.8, 0.2), Ids{7});
    EXPECT_NEAR(timers.GetPassTime(5), 0.8f, 1e-5f);
    EXPECT_NEAR(timers.GetLeftTime(5), 0.2f, 1e-5f);
    // Starting a running timer begins it anew with the new duration: 1.9 of 2 seconds bring no
    // report, although 0.8 had already passed.
    timers.Start(5, 2);
    EXPECT_EQ(Run(1.9), Ids());
    EXPECT_TRUE(timers.IsActive(5));
    EXPECT_EQ(Run(5), Ids{5});
    EXPECT_FALSE(timers.IsActive(5));
    EXPECT_EQ(timers.GetLeftTime(5), 0);
}

TEST_F(TimerMapTest, WithoutAutomaticRemovalTimersJustStop) {
    timers.SetAutoRemove(false);
    timers.Start(5, 1);
    EXPECT_EQ(Run(2), Ids());
    EXPECT_FALSE(timers.IsActive(5));
    // A timer that ran out in this mode gives no report and shows its whole duration as left.
    // Forcing it out still brings one.
    EXPECT_EQ(timers.GetLeftTime(5), 1);
    timers.ForceTimeOut(5);
    EXPECT_EQ(Run(0.1), Ids{5});
}

TEST_F(TimerMapTest, ATimerThatIsForcedOutCanBeStartedAgain) {
    timers.Start(5, 1);
    timers.ForceTimeOut(5);
    timers.ForceTimeOut(5);
    EXPECT_FALSE(timers.IsActive(5));
    // Forcing stops the timer at once, but the reports wait for the next Update, one for each
    // call. A Start in between withdraws the report still waiting, as the cases below show.
    EXPECT_EQ(Run(1), (Ids{5, 5}));
    timers.Start(5, 1);
    timers.ForceTimeOut(5);
    timers.Start(5, 1);
    EXPECT_EQ(Run(0.5), Ids());
    EXPECT_TRUE(timers.IsActive(5));
    timers.ForceTimeOut(5);
    timers.Start(5, 1);
    timers.ForceTimeOut(5);
    EXPECT_EQ(Run(1), Ids{5}) << "once for each end that stands";
}

TEST_F(TimerMapTest, CallbacksMayChangeTheTimers) {
    timers.Start(1, 0.5f);
    timers.Start(2, 0.5f);
    timers.Start(3, 9);
    then = [&] {
        then = nullptr;
        // Timer 2 was due in the same Update as timer 1, but the restart comes first and so it is
        // not reported. The end forced on timer 3 is reported by the next Update.
        timers.Start(2, 1);
        timers.ForceTimeOut(3);
    };
    EXPECT_EQ(Run(0.5), Ids{1});
    EXPECT_EQ(Run(0.1), Ids{3}) << "what is stopped by a callback is not lost";
    EXPECT_TRUE(timers.IsActive(2));

    // The map goes back to its pool in the middle of its own Update. Timer 2 still had 0.9 seconds
    // to go, and must not be reported in the two seconds that follow.
    then = [&] { PoolHandleExtension::Release(&timers); };
    timers.Start(4, 0.1f);
    EXPECT_EQ(Run(2), Ids{4});
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<TimerMap>(), 0);
}

TEST(DelayHide, ShowsItsObjectForAWhile) {
    GameObject& hint = GameObject::Create("hint");
    auto& delay = hint.Add<DelayHide>();
    hint.SetActive(false);
    delay.Enable(1.5f);
    EXPECT_TRUE(hint.Active());
    RunFor(1);
    // The second call starts the wait again: 2.2 seconds after the first the object is still
    // shown, and it hides once 1.5 have passed since the second.
    delay.Enable(1.5f);
    RunFor(1.2);
    EXPECT_TRUE(hint.Active());
    RunFor(0.6);
    EXPECT_FALSE(hint.Active());
}

TEST(JovStopWatch, CountsRealMillisecondsWhateverTheWallClockSays) {
    JovStopWatch watch;
    EXPECT_EQ(watch.ElapsedTime(), 0);
    EXPECT_EQ(watch.UpdateDelta(100), 0);
    watch.Start();
    Time::SetScale(0.5f);
    Time::SetClock({.utcTicks = [] { return int64_t(0); }});
    RunFor(2);
    // Starting a watch that runs does not set it back. The halved time scale and the frozen clock
    // do not matter either: two real seconds count as 2000.
    watch.Start();
    EXPECT_EQ(watch.ElapsedTime(), 2000);
    // 2000 milliseconds have passed, but the argument limits the answer to 100. The rest is not
    // carried over, as the next call gives 0.
    EXPECT_EQ(watch.UpdateDelta(100), 100);
    EXPECT_EQ(watch.UpdateDelta(100), 0);
    watch.baseTicks = 500;
    EXPECT_EQ(watch.ElapsedTime(), 2500);
    watch.Reset();
    EXPECT_EQ(watch.ElapsedTime(), 0);
}

} // namespace
} // namespace varno
