/*
 * Drives coroutines from frame to frame. Start wraps a routine in a StartedRoutine and runs it at
 * once up to its first wait; from then on Run asks that wait whether it is done and, if so, calls
 * GoOn. Awaiting another routine makes that one `innermost`, and its promise remembers the outer
 * one to return to. Ended entries stay in the list until the end of Run, so the indexes in its
 * loops stay valid.
 */
#include "engine/time/Routine.h"

#include "engine/object/Objects.h"
#include "engine/time/Time.h"

#include <algorithm>
#include <cctype>

namespace engine {

// A routine with those that it waits for. Its life ends with its work.
struct StartedRoutine : Trackable {
    StartedRoutine(Component& owner, Routine routine)
        : owner(owner), outermost(std::move(routine)), innermost(outermost.body) {
        // Nested routines get the same pointer from the one that awaits them, in await_suspend.
        innermost.promise().started = this;
    }

    // Runs it up to its next wait.
    void GoOn() {
        // The loop below ends when the body sets a new wait. Until then it steps in and out of
        // nested routines without leaving the frame.
        wait = nullptr;
        running = true;
        while (!wait && !LifeEnded()) {
            // A finished body hands over to the one that awaited it; for the outermost that is
            // null, which ends the whole routine.
            if (innermost.done()) innermost = innermost.promise().outer;
            if (innermost && innermost.promise().ObjectLives()) {
                innermost.resume();
            } else {
                EndLife();
            }
        }
        running = false;
        if (LifeEnded()) outermost = {};
    }

    // One that is running at this moment may have called this: it returns first.
    void Stop() {
        EndLife();
        // Destroying a coroutine that is not suspended is undefined, so while it runs GoOn does
        // this after the body has returned.
        if (!running) outermost = {};
    }

    void Fail(std::string_view where) {
        Objects::LogFailure(&owner, where);
        Stop();
    }

    bool Due(bool atEndOfFrame) {
        // The end of life is checked first: the wait usually lies in the coroutine's frame and is
        // gone with it.
        if (LifeEnded() || wait->atEndOfFrame != atEndOfFrame) return false;
        // A wait that began in this frame is first asked in the next one. End-of-frame waits are
        // exempt, so they can end in the frame in which they began.
        if (!atEndOfFrame && waitsSince == Time::FrameCount()) return false;
        try {
            return wait->Done();
        } catch (...) {
            Fail("a routine's wait");
            return false;
        }
    }

    Component& owner;
    Routine outermost;
    Routine::Body innermost;
    Wait* wait = nullptr;
    int32_t waitsSince = 0;
    bool running = false;
};

namespace {
// In the order of their start.
std::vector<std::unique_ptr<StartedRoutine>>& AllRoutines() {
    static auto* all = new std::vector<std::unique_ptr<StartedRoutine>>;
    return *all;
}

// The function's own name in "virtual engine::Routine varno::Door::Open(float)".
std::string_view BareName(std::string_view function) {
    // Starts at 1 because the loop looks one character back. The bracket of "(anonymous
    // namespace)" follows no letter and is passed over; the example above gives "Open".
    size_t end = 1;
    while (end < function.size() && !(function[end] == '(' && std::isalnum(function[end - 1]))) ++end;
    function = function.substr(0, end);
    return function.substr(function.find_last_of(": ") + 1);
}
} // namespace

void Routine::await_suspend(Body outer) {
    StartedRoutine& started = *outer.promise().started;
    body.promise().started = &started;
    body.promise().outer = outer;
    // Does not resume the body itself: control returns to GoOn, whose loop does, so the stack does
    // not grow with nesting.
    started.innermost = body;
}

void Routine::Promise::unhandled_exception(std::source_location thrownIn) {
    started->Fail(BareName(thrownIn.function_name()));
}

void Wait::await_suspend(Routine::Body routine) {
    StartedRoutine& started = *routine.promise().started;
    started.wait = this;
    started.waitsSince = Time::FrameCount();
}

Seconds::Seconds(float seconds) : until(Time::ExactNow() + seconds - Time::Slack) {}
bool Seconds::Done() { return Time::ExactNow() >= until; }

RealSeconds::RealSeconds(float seconds) : until(Time::RealNow() + seconds - Time::Slack) {}
bool RealSeconds::Done() { return Time::RealNow() >= until; }

RoutineHandle Routines::Start(Component& owner, Routine routine) {
    if (owner.doomed || routine.await_ready()) return {};
    owner.hasRoutines = true;
    // The list holds pointers, so `started` stays valid when GoOn starts further routines and the
    // list grows.
    StartedRoutine& started = *AllRoutines().emplace_back(std::make_unique<StartedRoutine>(owner, std::move(routine)));
    RoutineHandle handle = &started;
    started.GoOn();
    return handle;
}

void Routines::Stop(const RoutineHandle& routine) {
    if (routine) routine->Stop();
}

void Routines::Stop(Component& owner) {
    // What ends here may start others.
    const size_t count = AllRoutines().size();
    // Goes by index, since the list may grow and move its elements during Stop.
    for (size_t i = 0; i < count; ++i) {
        if (&AllRoutines()[i]->owner == &owner) AllRoutines()[i]->Stop();
    }
}

void Routines::Run(bool atEndOfFrame) {
    // Those that start meanwhile have just had their turn.
    const size_t count = AllRoutines().size();
    for (size_t i = 0; i < count; ++i) {
        StartedRoutine& routine = *AllRoutines()[i];
        if (routine.Due(atEndOfFrame)) routine.GoOn();
    }
    std::erase_if(AllRoutines(), [](const auto& each) { return each->LifeEnded(); });
}

} // namespace engine
