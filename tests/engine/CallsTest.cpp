// Delayed and repeating calls.
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/object/Objects.h"
#include "engine/time/Routine.h"
#include "engine/time/Time.h"
#include "support/Frames.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class Caller : public Component {};
DESCRIBE(Caller, Component) {}

Caller& MakeCaller() { return GameObject::Create("caller").Add<Caller>(); }

// Shared by the tests here. Told hands the text out and empties it, so that one check doesn't see
// what an earlier one was told.
std::string told;
std::function<void()> Tell(std::string what) {
    return [what] { told += what + " "; };
}
std::string Told() { return std::exchange(told, ""); }

// What is told in each of so many frames.
std::string Frames(int count, double seconds) {
    for (int i = 0; i < count; ++i) {
        // The bar goes in before the frame runs, so what a frame tells stands to the right of its
        // bar.
        told += "| ";
        Loop::Frame(seconds);
    }
    return Told();
}

TEST(Calls, ComeWhenTheyAreDueInTheOrderOfAsking) {
    Caller &a = MakeCaller(), &b = MakeCaller();
    a.CallLater(0.3f, Tell("a3"));
    b.CallLater(0.2f, Tell("b2"));
    a.CallLater(0.1f, Tell("a1"));
    // Calls due in one frame come in the order of asking, not of their times: a1 before a0. A
    // delay below 0 counts as 0.
    a.CallLater(0, Tell("a0"));
    b.CallLater(-1, Tell("b0"));
    EXPECT_EQ(Frames(3, 0.1), "| a1 a0 b0 | b2 | a3 ");

    b.CallLater(0.2f, Tell("b2"));
    a.CallLater(0.1f, Tell("a1"));
    // At scale 0 no time passes for the calls. The long frame afterwards makes both due, and b2
    // comes first because it was asked for first.
    Time::SetScale(0);
    EXPECT_EQ(Frames(2, 0.3), "| | ");
    Time::SetScale(1);
    EXPECT_EQ(Frames(2, 0.3), "| b2 a1 | ");
}

TEST(Calls, RepeatWithTheirPeriod) {
    struct Case {
        float first, period;
        double frame;
        const char* expected;
    };
    // Beats count from the time of asking. In the first row the calls are due at 0, 0.2, 0.4 and
    // so on, which frames of 0.1 s meet in frames 1, 2, 4, 6, 8 and 10. A period of 0 or less
    // means once a frame.
    const Case cases[] = {
        {0, 0.2f, 0.1, "| x | x | | x | | x | | x | | x "},
        {0.3f, 0.1f, 0.1, "| | | x | x | x | x | x | x | x | x "},
        {0.2f, 0, 0.1, "| | x | x | x | x | x | x | x | x | x "},
        {0.2f, -1, 0.1, "| | x | x | x | x | x | x | x | x | x "},
        // Keeps its beat when frames don't fall on it ...
        {0.25f, 0.25f, 0.1, "| | | x | | x | | | x | | x "},
        // ... and makes up for nothing when they are too long.
        {0.1f, 0.1f, 0.3, "| x | x | x | x | x | x | x | x | x | x "},
    };
    for (const Case& each : cases) {
        Caller& caller = MakeCaller();
        caller.CallEvery(each.first, each.period, Tell("x"));
        EXPECT_EQ(Frames(10, each.frame), each.expected) << each.first << " " << each.period;
        // A call left running would tell its x in the next row too.
        caller.Destroy();
    }
}

TEST(Calls, GoOnWhileHiddenAndEndWithTheirComponent) {
    Caller& caller = MakeCaller();
    caller.CallEvery(0, 0, Tell("every"));
    // Would be due in the third frame, which comes after the component's end.
    caller.CallLater(0.3f, Tell("later"));
    caller.Object().SetActive(false);
    caller.StopRoutines();
    EXPECT_EQ(Frames(2, 0.1), "| every | every ");
    caller.Destroy();
    caller.CallEvery(0, 0, Tell("dead"));
    EXPECT_EQ(Frames(2, 0.1), "| | ");
}

// Each row: what the first of three repeating calls does, and what is told from then on.
TEST(Calls, MayChangeTheirOwnList) {
    Faults::Expect("CallEvery of 'caller': broken");
    Ref<Caller> caller;
    // The rows read these through references, so they are filled anew in each round before its
    // frames run.
    CallId own = 0, next = 0;
    struct Case {
        std::function<void()> act;
        const char* expected;
    };
    const Case cases[] = {
        {[&] { caller->CancelCall(own); }, "| b c | b c "},
        {[&] { caller->CancelCall(next); }, "| c | c "},
        {[&] { caller->CancelCalls(); }, "| | "},
        {[&] { caller->Object().Destroy(); }, "| | "},
        {[&] {
             caller->CancelCall(own);
             own = caller->CallEvery(0, 0, Tell("again"));
         },
         "| b c | b c again "},
        {[] { throw GameError("broken"); }, "| b c | b c "},
    };
    for (const Case& each : cases) {
        LogCapture log;
        caller = &MakeCaller();
        // The captured text must outlive the call that cancels it.
        own = caller->CallEvery(0, 0, [&each, text = std::string(100, 'x')] {
            each.act();
            EXPECT_EQ(text.size(), 100u);
        });
        next = caller->CallEvery(0, 0, Tell("b"));
        caller->CallEvery(0, 0, Tell("c"));
        // The list is changed while it is being run: a cancelled b is silent even in that frame,
        // while a newly asked "again" waits for the next one and comes last.
        EXPECT_EQ(Frames(2, 0.1), each.expected);
        // Empty after the row that destroys the object.
        if (caller) caller->Destroy();
    }
}

TEST(Calls, AFailureIsLoggedAndEndsNothingElse) {
    Faults::Expect("CallLater of 'caller': broken");
    LogCapture log;
    Caller& caller = MakeCaller();
    caller.CallLater(0, [] { throw GameError("broken"); });
    caller.CallLater(0, Tell("x"));
    EXPECT_EQ(Frames(2, 0.1), "| x | ");
    // Two frames ran and one line was logged, so the failed call isn't tried again.
    ASSERT_EQ(log.Lines().size(), 1u);
    EXPECT_EQ(log.Lines()[0].text, "Caller::CallLater of 'caller': broken");
}

} // namespace
