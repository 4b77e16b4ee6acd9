#pragma once

// One state is current; others may wait paused below it. There is one object of each state for each machine, made when
// it is first needed, so a state finds its fields as it left them.

#include "core/Engine.h"

#include <string_view>

namespace varno {

class State : public Trackable {
public:
    virtual ~State() = default;

    virtual void OnEnter() {}
    virtual void OnUpdate(float deltaTime) {}      // every frame
    virtual void OnFixedUpdate(float deltaTime) {} // every physics step
    virtual void OnExit() {}
    // Another one is pushed on top, and is gone again.
    virtual void OnPause() {}
    virtual void OnResume() {}
    // The machine ends.
    virtual void OnClear() {}
};

// Stands for a state class, also where the class itself is not known: lower rooms change to states of higher ones.
// The room that owns the class says so when it is installed.
class StateType {
public:
    explicit constexpr StateType(std::string_view name) : name(name) {}
    StateType(const StateType&) = delete;

    template<class T> void SetClass() {
        create = []() -> std::unique_ptr<State> { return std::make_unique<T>(); };
    }

private:
    friend class StateMachine;
    std::string_view name;
    std::unique_ptr<State> (*create)() = nullptr;
};

// The states of the application.
struct EStateType {
    static inline StateType LoginState{"LoginState"};
    static inline StateType CreateCharaState{"CreateCharaState"};
    static inline StateType LobbyState{"LobbyState"};
    static inline StateType BattleState{"BattleState"};
};

class StateMachine {
public:
    // Makes these at once, each named once.
    explicit StateMachine(std::initializer_list<const StateType*> stateTypes = {});
    ~StateMachine();
    StateMachine(const StateMachine&) = delete;
    StateMachine& operator=(const StateMachine&) = delete;

    // None before the first change.
    State* currentState() const { return curState; }
    bool IsIn(const StateType& stateType) const;
    // None, with a line in the log, when its room is not installed.
    State* GetState(const StateType& stateType);

    // Ends the current state and all that are paused.
    void ChangeState(const StateType& stateType);
    // Pauses the current state.
    void PushState(const StateType& stateType);
    // Back to the one that was paused last.
    void PopState();

    void Update(float deltaTime);
    void FixedUpdate(float deltaTime);

private:
    // Of one that is on the stack; nothing for any other.
    void EndPause(State* state);

    OrderedMap<const StateType*, std::unique_ptr<State>> stateDic;
    std::vector<State*> stateStack;
    State* curState = nullptr;
};

} // namespace varno
