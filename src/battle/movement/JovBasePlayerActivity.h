#pragma once

// What all people share, whoever moves them: pace, stance and aim as the bits of one number, the speed that a stick
// makes of these, and the steps between life and death.

#include "battle/entity/JovAbstractActivity.h"
#include "battle/movement/EEntityMotionState.h"
#include "battle/vehicle/ActionID.h"

#include <array>

namespace varno {

class ActionPoint;

enum EEntityScopeState : int32_t {
    e_EntityScopeSt_None, // from the hip
    e_EntityScopeSt_Aim,
    e_EntityScopeSt_Phy,
    e_EntityScopeSt_Count
};

class JovBasePlayerActivity : public JovAbstractActivity {
public:
    // Seconds after which an aim from the hip ends by itself.
    static constexpr float AimKeepTime = 3;

    // None for a vehicle.
    static JovBasePlayerActivity* Of(const Ref<JovAbstractPlayer>& entity);

    void FrameTick(float deltaTime) override;

    // ---- The bits. Every change is told on the bus and applied.

    int32_t motionState() const { return m_motionState; }
    void SetMotionState(int32_t bits);
    bool GetMotionState(EEntityMotionState state) const { return HasMotion(m_motionState, state); }
    void SetMotionState(EEntityMotionState state, bool flag);
    // Of somebody who is moved elsewhere. It ends what was guessed of his aim.
    void HearMotionState(int32_t bits);
    virtual void ApplyMotion();

    // ---- Pace and stance

    bool IsWalk() const { return GetMotionState(e_EntityMotionSt_Walk); }
    bool IsRun() const { return GetMotionState(e_EntityMotionSt_Run); }
    bool IsSprint() const { return GetMotionState(e_EntityMotionSt_Sprint); }
    bool IsStand() const { return !IsCrouch() && !IsGrovel(); }
    bool IsCrouch() const { return GetMotionState(e_EntityMotionSt_Crouch); }
    bool IsGrovel() const { return GetMotionState(e_EntityMotionSt_Grovel); }
    void Walk();
    void Run();
    void Sprint();
    void Stand() { Choose(e_EntityMotionSt_Stand, e_EntityMotionSt_Stand); }
    void Crouch() { Choose(e_EntityMotionSt_Crouch, e_EntityMotionSt_Stand); }
    void Grovel() { Choose(e_EntityMotionSt_Grovel, e_EntityMotionSt_Stand); }
    void Swim() { StopAim(); }

    // The stick: x to the right of the view, y along it. To let go ends the pace too.
    virtual void Move(Vec2 dir);
    virtual void LookAt(Vec3 forward);
    // With the stick as it was, for a view or a speed that has changed.
    void UpdateMovementVelocity() { Move(m_lastMoveDirection); }
    float GetMovementVelocity() const;

    // ---- Aim. Nothing changes before the host is in the battle.

    bool IsAim() const { return GetMotionState(e_EntityMotionSt_Aim); }
    bool IsAimScope() const { return GetMotionState(e_EntityMotionSt_AimScope); }
    bool IsPhyScope() const { return GetMotionState(e_EntityMotionSt_PhyScope); }
    void SetIsAim(bool flag) { SetScopeState(e_EntityScopeSt_None, flag); }
    void SetIsAimScope(bool flag) { SetScopeState(e_EntityScopeSt_Aim, flag); }
    void SetIsPhyScope(bool flag);
    void SetScopeState(EEntityScopeState state, bool flag);
    // He has fired. Whoever is known to aim lowers his weapon when he wants to, and not 3 s later.
    void AimForShot();
    void StopAim();

    // ---- Knocked down and helped up; dead and back again

    void Dying();
    void Revive();
    virtual void Suicide();
    virtual void Reborn();

    // ---- Riding. To steer is to sit in any seat.
    Ref<ActionPoint> ActionPointer() const;
    ActionID ActionType() const { return IsSteer() ? ActionID::Stay : ActionID::None; }
    bool IsSteer() const;
    bool IsDriver() const;
    bool IsSeatTitan() const;
    // For the seats. Both answer how he is afterwards. With the type of his own seat he gets out, if there is room;
    // with another he only frees it, to move over.
    ActionID Ride_AbilityStarted(ActionPoint& point);
    ActionID Ride_AbilityStopped(int32_t to_outside);

protected:
    virtual void OnSeated(ActionPoint& seat) = 0;
    virtual void OnGotOut(ActionPoint& seat) = 0;

    using JovAbstractActivity::JovAbstractActivity;

    bool IsDead() const;
    // So fast that way, of a stick of length 1. How fast he rises or falls stays.
    void Head(Vec2 dir, float speed);

    float m_forwardVelocity = 0;
    float m_rightVelocity = 0;
    Vec2 m_lastMoveDirection{0};

private:
    // One of the three paces or stances that begin with `first`.
    void Choose(EEntityMotionState chosen, EEntityMotionState first);

    int32_t m_motionState = 0;
    std::array<bool, e_EntityScopeSt_Count> scopeFlags{};
    float aimCountDown = 0;
};

} // namespace varno
