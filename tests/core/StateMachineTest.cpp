/*
 * Checks which hooks a stack of states calls, and in what order, when states are changed, pushed
 * and popped. The `Letter` states write their letter and the hook into one text, which `Told`
 * hands over and empties, so every comparison covers the steps since the last one. The later tests
 * let a state start another change from inside `OnEnter` or `OnExit`, while the machine is still
 * busy with the first.
 */
#include "core/StateMachine.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

std::string told;

// The letter is a template argument so that each state type gets a class of its own, as `SetClass`
// takes a class and no arguments.
template<char name> struct Letter : State {
    void Tell(std::string_view what) { told += std::string{name, ' '} + std::string(what) + ", "; }
    void OnEnter() override { Tell("enter"); }
    void OnUpdate(float deltaTime) override { Tell("update"); }
    void OnExit() override { Tell("exit"); }
    void OnPause() override { Tell("pause"); }
    void OnResume() override { Tell("resume"); }
    void OnClear() override { Tell("clear"); }
};

StateType a{"A"}, b{"B"}, c{"C"}, unknown{"Unknown"};

struct StateMachineTest : testing::Test {
    StateMachineTest() {
        a.SetClass<Letter<'a'>>();
        b.SetClass<Letter<'b'>>();
        c.SetClass<Letter<'c'>>();
    }
    std::string Told() { return std::exchange(told, ""); }
    LogCapture log;
};

TEST_F(StateMachineTest, HooksComeInOrder) {
    Faults::Expect("Unknown has no class");
    auto machine = std::make_unique<StateMachine>(std::initializer_list<const StateType*>{&b});
    // With nothing entered yet, a pop and an update call no hook, though b was already handed to
    // the constructor.
    machine->PopState();
    machine->Update(0.1f);
    EXPECT_EQ(Told(), "");
    EXPECT_EQ(machine->currentState(), nullptr);

    machine->ChangeState(a);
    State* first = machine->currentState();
    // Changing to the state that is already current calls nothing: no exit and no second enter.
    machine->ChangeState(a);
    machine->Update(0.1f);
    machine->PushState(b);
    machine->PopState();
    // The last state can't be popped. The first pop ended b, and this one leaves a where it is.
    machine->PopState();
    EXPECT_EQ(Told(), "a enter, a update, a pause, b enter, b exit, a resume, ");
    EXPECT_TRUE(machine->IsIn(a));
    EXPECT_FALSE(machine->IsIn(c));

    machine->PushState(b);
    machine->PushState(a); // back on top, from below
    EXPECT_EQ(Told(), "a pause, b enter, b pause, a resume, ");
    machine->PushState(c);
    // A type without a class is reported and changes nothing, so c stays on top of a and b.
    machine->ChangeState(unknown);
    EXPECT_TRUE(log.Contains("Unknown"));
    EXPECT_EQ(Told(), "a pause, c enter, ");
    // The stack is b, a, c. The target a leaves its old place first, then c leaves the top, a is
    // entered, and b goes last. Only a remains, so the pop that follows has no effect.
    machine->ChangeState(a); // both others waited, b the longer
    EXPECT_EQ(Told(), "a exit, c exit, a enter, b exit, ");
    machine->PopState();
    EXPECT_EQ(machine->currentState(), first);

    machine.reset();
    // `OnClear` comes in the order the states were made: b by the constructor, a by the first
    // change, c by its push. Having been exited before makes no difference.
    EXPECT_EQ(Told(), "b clear, a clear, c clear, ");
    EXPECT_THROW(StateMachine({&a, &a}), GameError);
}

// A state may pass the turn on as soon as it is entered, also to one that is still paused.
TEST_F(StateMachineTest, AChangeMayCauseAnother) {
    struct Passing : Letter<'p'> {
        void OnEnter() override {
            Letter::OnEnter();
            passOn();
        }
        std::function<void()> passOn;
    };
    StateType passing{"Passing"};
    passing.SetClass<Passing>();
    const struct {
        void (*passOn)(StateMachine&);
        const char* told;
        // The state that must be current after one more pop. It shows which states the nested
        // change left on the stack.
        const StateType& afterAPop;
    } cases[] = {
        {[](StateMachine& machine) { machine.PushState(c); }, "b exit, p enter, p pause, c enter, a exit, ", passing},
        {[](StateMachine& machine) { machine.PushState(a); }, "b exit, p enter, p pause, a resume, ", passing},
        {[](StateMachine& machine) { machine.ChangeState(a); }, "b exit, p enter, a exit, p exit, a enter, ", a},
        {[](StateMachine& machine) { machine.PopState(); }, "b exit, p enter, p exit, a resume, ", a},
    };
    for (const auto& each : cases) {
        StateMachine machine;
        // Set before the state is entered, since `OnEnter` calls it at once and an empty function
        // would throw. `GetState` gives the state without entering it.
        static_cast<Passing*>(machine.GetState(passing))->passOn = [&] { each.passOn(machine); };
        machine.ChangeState(a);
        machine.PushState(b);
        Told();
        // The stack is a, b here. The change replaces b, and the states below are ended only after
        // `OnEnter` has returned. In the first case c is therefore entered before a exits; in the
        // second a was brought back on top and is spared.
        machine.ChangeState(passing);
        EXPECT_EQ(Told(), each.told);
        machine.PopState();
        EXPECT_TRUE(machine.IsIn(each.afterAPop)) << each.told;
    }
}

TEST_F(StateMachineTest, ALeavingStateMayChooseTheNextOne) {
    struct Leaving : Letter<'l'> {
        void OnExit() override {
            Letter::OnExit();
            // The pointer is emptied before the call, so a further `OnExit` during the nested
            // change can't start another one.
            if (machine) std::exchange(machine, nullptr)->ChangeState(c);
        }
        StateMachine* machine = nullptr;
    };
    StateType leaving{"Leaving"};
    leaving.SetClass<Leaving>();
    StateMachine machine;
    static_cast<Leaving*>(machine.GetState(leaving))->machine = &machine;
    machine.ChangeState(a);
    machine.PushState(leaving);
    machine.PopState();
    // The pop alone would have led back to a. The change made during the exit wins.
    EXPECT_TRUE(machine.IsIn(c));
}

} // namespace
