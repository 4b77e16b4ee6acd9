/*
 * Switches between states, with one current and the paused ones on a stack. States are found by
 * the address of their StateType, made when first needed and kept as long as the machine. A new
 * state is made current before its OnEnter or OnResume runs, so it may change the machine from
 * there.
 */
#include "core/StateMachine.h"

#include "engine/base/Faults.h"
#include "engine/object/Objects.h"

namespace varno {

StateMachine::StateMachine(std::initializer_list<const StateType*> stateTypes) {
    for (const StateType* type : stateTypes) {
        if (stateDic.Contains(type)) throw GameError(fmt::format("{} is listed twice", type->name));
        GetState(*type);
    }
}

StateMachine::~StateMachine() {
    // States get OnClear here whether or not they were ever entered; the current one gets no
    // OnExit first.
    for (auto& [type, state] : stateDic) {
        Objects::Guard(nullptr, "OnClear", [&] { state->OnClear(); });
    }
}

bool StateMachine::IsIn(const StateType& stateType) const {
    const auto* state = stateDic.Find(&stateType);
    return state && state->get() == curState;
}

State* StateMachine::GetState(const StateType& stateType) {
    if (auto* state = stateDic.Find(&stateType)) return state->get();
    if (!stateType.create) {
        Faults::Report("{} has no class", stateType.name);
        return nullptr;
    }
    return (stateDic[&stateType] = stateType.create()).get();
}

void StateMachine::ChangeState(const StateType& stateType) {
    State* next = GetState(stateType);
    if (!next || next == curState) return;
    // Its pause ends before it begins anew.
    EndPause(next);
    if (curState) curState->OnExit();
    // They stay on the stack meanwhile, since the new state may go back to one of them at once.
    const std::vector<State*> paused = stateStack;
    curState = next;
    next->OnEnter();
    // The copy is walked because EndPause shortens the stack. With A and B paused under C, a
    // change to D runs C's OnExit, D's OnEnter, then OnExit of A and B. One that D has brought
    // back is no longer on the stack and is passed over.
    for (State* state : paused) EndPause(state);
}

void StateMachine::EndPause(State* state) {
    // Taken off the stack before OnExit, so a second call for the same state does nothing.
    if (std::erase(stateStack, state) > 0) state->OnExit();
}

void StateMachine::PushState(const StateType& stateType) {
    State* next = GetState(stateType);
    if (!next || next == curState) return;
    if (curState) {
        curState->OnPause();
        stateStack.push_back(curState);
    }
    curState = next;
    // A paused state is brought up, not entered anew: with A paused under B, pushing A pauses B,
    // leaves B alone on the stack and resumes A.
    if (std::erase(stateStack, next) > 0) {
        next->OnResume();
    } else {
        next->OnEnter();
    }
}

void StateMachine::PopState() {
    // With nothing paused, the current state simply goes on.
    if (stateStack.empty()) return;
    if (curState) curState->OnExit();
    // It may have changed to another state itself.
    if (stateStack.empty()) return;
    curState = stateStack.back();
    stateStack.pop_back();
    curState->OnResume();
}

void StateMachine::Update(float deltaTime) {
    if (curState) curState->OnUpdate(deltaTime);
}

void StateMachine::FixedUpdate(float deltaTime) {
    if (curState) curState->OnFixedUpdate(deltaTime);
}

} // namespace varno
