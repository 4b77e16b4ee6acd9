/*
 * Checks routines, coroutines that a component starts and that wait for frames, for time, for
 * other routines or for anything with a Done() of its own. Each test starts some, steps the engine
 * with Loop::Frame or RunFor, and compares what they told with an exact text, so order counts as
 * much as content. The text gathers in one shared string, which Told() empties. StartRoutine runs
 * a routine at once up to its first wait, so there may be text before any frame has run.
 */
#include "engine/time/Routine.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/object/Objects.h"
#include "engine/time/Time.h"
#include "support/Frames.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

std::string told;
void Tell(const std::string& what) { told += what + " "; }
// Empties the text as it hands it over, so a check sees only what was told since the one before.
std::string Told() { return std::exchange(told, ""); }

// Tells when a routine's frame is freed.
struct Mark {
    std::string name;
    // The mark is a local of the coroutine, so it goes when the body ends as well as when a
    // waiting routine is stopped half way.
    ~Mark() { Tell("~" + name); }
};

class Worker : public Component {
public:
    template<class Thing> Routine After(Thing thing, std::string name) {
        co_await thing;
        Tell(name);
    }

    Routine Walk(std::string name, int steps) {
        const Mark mark{name};
        // Walk("a", 2) tells a0 when it is started and a1 in the first frame, and ends in the
        // second, since the last step waits too.
        for (int i = 0; i < steps; ++i) {
            Tell(name + std::to_string(i));
            co_await NextFrame();
        }
    }

    // Waits for a frame, acts, and would go on if it were not for what it did.
    Routine Act(std::function<void()> act) {
        const Mark mark{"act"};
        co_await NextFrame();
        act();
        Tell("acted");
        co_await NextFrame();
        Tell("went on");
    }

    Routine Outer(Ref<Worker> inner, int steps) {
        const Mark mark{"outer"};
        Tell("before");
        co_await inner->Walk("inner", steps);
        Tell("after");
        co_await NextFrame();
        Tell("end");
    }

    virtual Routine Fail() {
        co_await NextFrame();
        throw GameError("broken");
    }
    Routine WaitForFailure() {
        co_await Fail();
        Tell("never");
    }
};
DESCRIBE(Worker, Component) {}

Worker& MakeWorker(std::string name = "worker") { return GameObject::Create(std::move(name)).Add<Worker>(); }

TEST(Routine, WaitsForFramesAndForTime) {
    struct Case {
        float scale;
        const char* expected;
    };
    // Frames of 0.1 s. A wait of no time is one of a frame.
    const Case cases[] = {
        {1, "| frame none | scaled real | | "},
        {0.5f, "| frame none | real | | scaled "},
        {0, "| frame none | real | | "},
    };
    // At scale 0.5 a frame counts as 0.05 s of scaled time, so Seconds(0.2f) is over in the fourth
    // frame, while RealSeconds(0.2f) takes two frames in each row.
    for (const Case& each : cases) {
        Worker& worker = MakeWorker();
        Time::SetScale(each.scale);
        worker.StartRoutine(worker.After(NextFrame(), "frame"));
        worker.StartRoutine(worker.After(Seconds(0.2f), "scaled"));
        worker.StartRoutine(worker.After(RealSeconds(0.2f), "real"));
        worker.StartRoutine(worker.After(Seconds(0), "none"));
        for (int frame = 0; frame < 4; ++frame) {
            Tell("|");
            Loop::Frame(0.1);
        }
        EXPECT_EQ(Told(), each.expected) << each.scale;
        worker.Object().Destroy();
    }
}

class Clockwork : public Worker {
public:
    void OnFrame() override {
        Tell("| frame");
        if (!std::exchange(started, true)) StartRoutine(Run());
    }
    void OnLateFrame() override { Tell("late"); }

    Routine Run() {
        Tell("start");
        co_await NextFrame();
        Tell("next");
        // Asked for in mid-frame, this ends in the same frame, after OnLateFrame. The second one
        // is asked for at a frame's end and so lasts until the end of the next.
        co_await EndOfFrame();
        Tell("end");
        co_await EndOfFrame();
        Tell("end");
        co_await NextFrame();
        Tell("next");
    }
    bool started = false;
};
DESCRIBE(Clockwork, Worker) {}

TEST(Routine, HasItsPlacesInTheFrame) {
    GameObject::Create("clock").Add<Clockwork>();
    RunFor(0.4);
    EXPECT_EQ(Told(), "| frame start late | frame next late end | frame late end | frame next late ");
}

TEST(Routine, SeveralGoOnInTheOrderOfTheirStart) {
    Worker &a = MakeWorker(), &b = MakeWorker();
    b.StartRoutine(b.Walk("b", 3));
    a.StartRoutine(a.Walk("a", 2));
    b.StartRoutine(b.Walk("c", 2));
    EXPECT_EQ(Told(), "b0 a0 c0 ");
    a.Object().SetActive(false); // hidden ones go on
    Loop::Frame(0);
    EXPECT_EQ(Told(), "b1 a1 c1 ");
    Loop::Frame(0);
    EXPECT_EQ(Told(), "b2 ~a ~c ");
}

TEST(Routine, GoesOnInTheFrameInWhichTheAwaitedOneEnds) {
    Worker& worker = MakeWorker();
    const RoutineHandle handle = worker.StartRoutine(worker.Outer(&worker, 1));
    EXPECT_EQ(Told(), "before inner0 ");
    EXPECT_TRUE(handle);
    Loop::Frame(0);
    EXPECT_EQ(Told(), "~inner after ");
    Loop::Frame(0);
    EXPECT_EQ(Told(), "end ~outer ");
    EXPECT_FALSE(handle);

    // One that has nothing to wait for is over at once.
    EXPECT_TRUE(worker.StartRoutine(worker.Outer(&worker, 0)));
    // Walk with no steps never waits, so Outer runs straight on to its own NextFrame. It is still
    // waiting there, hence the true handle.
    EXPECT_EQ(Told(), "before ~inner after ");
    EXPECT_FALSE(worker.StartRoutine({}));
}

// Whatever a routine does to itself, it returns before its frame is freed. Each row: what it does, and what is told.
TEST(Routine, MayBeStoppedFromInside) {
    Ref<Worker> worker;
    RoutineHandle own, other;
    struct Case {
        std::function<void()> act;
        const char* expected;
    };
    // x is started first and goes first in each frame. When act() runs, x is waiting and its frame
    // can be freed on the spot, while the acting routine still has to tell "acted" before its own
    // frame goes.
    const Case cases[] = {
        {[] {}, "x0 x1 acted x2 went on ~act "},
        {[&] { worker->StopRoutine(own); }, "x0 x1 acted ~act x2 "},
        {[&] { worker->StopRoutine(other); }, "x0 x1 ~x acted went on ~act "},
        {[&] { worker->StopRoutines(); }, "x0 x1 ~x acted ~act "},
        {[&] { worker->Destroy(); }, "x0 x1 ~x acted ~act "},
        {[&] { worker->Object().Destroy(); }, "x0 x1 ~x acted ~act "},
        {[&] {
             // The stop covers only what has been started so far: the new routine lives, tells
             // new0 at once and new1 in the next frame.
             worker->StopRoutines();
             worker->StartRoutine(worker->Walk("new", 2));
         },
         "x0 x1 ~x new0 acted ~act new1 "},
        {[&] {
             worker->Destroy();
             // A destroyed component takes no routine. "new0" is missing from the text because the
             // body of Walk never began.
             EXPECT_FALSE(worker->StartRoutine(worker->Walk("new", 2)));
         },
         "x0 x1 ~x acted ~act "},
    };
    for (const Case& each : cases) {
        worker = &MakeWorker();
        other = worker->StartRoutine(worker->Walk("x", 9));
        own = worker->StartRoutine(worker->Act(each.act));
        Loop::Frame(0);
        Loop::Frame(0);
        EXPECT_EQ(Told(), each.expected);
        // The Ref is empty once its component is gone. Otherwise what is left, such as x with its
        // nine steps, is ended here and its text dropped, so that the next row starts with none.
        if (worker) worker->Object().Destroy();
        Loop::Frame(0);
        Told();
    }
}

TEST(Routine, AFailureEndsItAndWhatWaitsForIt) {
    Faults::Expect("Worker::Fail");
    LogCapture log;
    Worker& worker = MakeWorker("w");
    worker.StartRoutine(worker.WaitForFailure());
    worker.StartRoutine(worker.Walk("x", 3));
    Loop::Frame(0);
    Loop::Frame(0);
    EXPECT_EQ(Told(), "x0 x1 x2 ");
    ASSERT_EQ(log.Lines().size(), 1u);
    // The line names the routine that threw, not the one that was started and waited for it.
    EXPECT_EQ(log.Lines()[0].text, "Worker::Fail of 'w': broken");
}

// One component may wait for the routine of another, whose object may go meanwhile.
TEST(Routine, EndsWithTheObjectWhoseMemberItIs) {
    Worker &outer = MakeWorker(), &inner = MakeWorker();
    const RoutineHandle handle = outer.StartRoutine(outer.Outer(&inner, 9));
    Loop::Frame(0);
    inner.Object().Destroy();
    Loop::Frame(0);
    // Drops the text of the frame in which the object goes. The next frame must free both
    // routines, the inner one first, without Outer telling "after".
    Told();
    Loop::Frame(0);
    EXPECT_EQ(Told(), "~inner ~outer ");
    EXPECT_FALSE(handle);
}

// What the network or the loader will hand out.
class Reply : public Wait {
public:
    explicit Reply(Ref<Worker> from) : from(from) {}
    bool Done() override { return from->Object().Name() != "silent"; }
    std::string await_resume() { return from->Object().Name(); }

private:
    Ref<Worker> from;
};

Routine Ask(Ref<Worker> whom) {
    const std::string reply = co_await Reply(whom);
    Tell(reply);
    co_await Reply(whom);
}

TEST(Routine, WaitsForWhateverCanSayThatItIsDone) {
    Faults::Expect("a routine's wait");
    LogCapture log;
    Worker &asking = MakeWorker(), &asked = MakeWorker("silent");
    const RoutineHandle handle = asking.StartRoutine(Ask(&asked));
    Loop::Frame(0);
    EXPECT_EQ(Told(), "");
    asked.Object().SetName("yes");
    Loop::Frame(0);
    EXPECT_EQ(Told(), "yes ");
    // A question that fails is a failure of the routine.
    asked.Object().Destroy();
    // The object can still be reached just after Destroy(). Under the name "yes" the second wait
    // would end well; as "silent" it goes on until the object is gone and Done() fails.
    asked.Object().SetName("silent");
    RunFor(0.3);
    EXPECT_FALSE(handle);
    EXPECT_EQ(log.Count(Log::Level::Error), 1u);
}

} // namespace
