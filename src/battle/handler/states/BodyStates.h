#pragma once

// What the whole body of a figure may be doing, from the lowest rank to the highest.

#include "battle/handler/JovEntityState.h"

namespace varno {

enum class EAnimEventID : int32_t;

class JovMoveState final : public JovEntityState {
public:
    JovMoveState() : JovEntityState({}) {}
};

// One that lasts for as long as the handler says so.
class PostureState : public JovEntityState {
protected:
    using Question = bool (JovEntityHandler::*)() const;
    explicit PostureState(Question holds) : JovEntityState({}), holds(holds) {}

private:
    bool CanStartState() const override;
    bool CanStopState() const override { return !CanStartState(); }

    const Question holds;
};

class JovCrouchState final : public PostureState {
public:
    JovCrouchState();
};

class JovGrovelState final : public PostureState {
public:
    JovGrovelState();
};

class JovJumpState final : public JovEntityState {
public:
    JovJumpState() : JovEntityState({}) {}

private:
    bool CanStartState() const override;
    bool CanStopState() const override;
};

class JovFallState final : public JovEntityState {
public:
    JovFallState() : JovEntityState({}) {}
    void Init() override;

private:
    bool CanStartState() const override;
    bool CanStopState() const override;
    void OnAnimEventNotified(int32_t uid, EAnimEventID id);
};

class JovSwimState final : public PostureState {
public:
    JovSwimState();

private:
    void OnStartState() override;
    void OnStopState() override;
};

// Knocked down.
class JovProstrateState final : public PostureState {
public:
    JovProstrateState();
};

// From his death to his rebirth.
class JovDeadState final : public JovEntityState {
public:
    JovDeadState() : JovEntityState({.autoStart = false}) {}
};

} // namespace varno
