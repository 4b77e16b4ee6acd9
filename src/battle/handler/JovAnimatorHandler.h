/*
 * Gives callers one typed way to drive a figure's animator and holds what must outlast a single
 * call. Each kind of parameter has its own enum, so the type picks the right overload of Set, and
 * a trigger can only go through Fire. Forward input, horizontal input and pitch are stored as
 * targets that OnFrame approaches, while yaw is passed on at once if the animator is ready. States
 * are requested by type and looked up on the same object.
 */
#pragma once

// Writes the parameters of a figure's animator (content/animation/AnimatorControllerMan.yaml), and runs the states
// that stand on its object. What is written while the figure is hidden is lost, except for posture and weapons.
//
//     animatorHandler.Fire(JovAnimatorHandler::Reload);
//     const bool busy = dynamic_cast<JovReloadState*>(animatorHandler.GetTopState(JovEntityState::Arms));

#include "battle/handler/JovEntityState.h"
#include "engine/animation/AnimatorController.h"

#include <array>

namespace engine {
class Animator;
}

namespace varno {

class JovAnimatorHandler final : public Component {
public:
    // The base of the damping times: forward and horizontal input use it as it is, yaw and the
    // pitch of other players twice it, 0.2, and the host's pitch a quarter, 0.025.
    static constexpr float defaultDampTime = 0.1f;

    // In this and the next three enums the values are hashes of the quoted texts, which must match
    // the controller's parameters to the letter. ForwardInput, for one, is hashed from a text with
    // a space in it.
    enum FloatParameter : int32_t {
        Yaw = AnimatorHash("Yaw"),
        Pitch = AnimatorHash("Pitch"),
        ForwardInput = AnimatorHash("Forward Input"),
        HorizontalInput = AnimatorHash("Horizontal Input"),
        VelocityY = AnimatorHash("VelocityY"),
        AttackSpeed = AnimatorHash("AttackSpeed"),
        ReloadSpeed = AnimatorHash("ReloadSpeed"),
        EquipSpeed = AnimatorHash("EquipSpeed"),
        UnEquipSpeed = AnimatorHash("UnEquipSpeed")
    };
    enum IntParameter : int32_t {
        PostureState = AnimatorHash("PostureState"),
        WeaponState = AnimatorHash("WeaponState"),
        CurWeaponSlot = AnimatorHash("CurWeaponSlot"),
        NextWeaponSlot = AnimatorHash("NextWeaponSlot"),
        SkillId = AnimatorHash("SkillId")
    };
    enum BoolParameter : int32_t {
        IsGrounded = AnimatorHash("IsGrounded"),
        IsWalk = AnimatorHash("IsWalk"),
        IsSprint = AnimatorHash("IsSprint"),
        IsAim = AnimatorHash("IsAim"),
        IsReloadSingly = AnimatorHash("IsReloadSingly")
    };
    enum Trigger : int32_t {
        UpdatePosture = AnimatorHash("UpdatePosture"),
        UpdateWeapon = AnimatorHash("UpdateWeapon"),
        ChangeWeapon = AnimatorHash("ChangeWeapon"),
        Reload = AnimatorHash("Reload"),
        EndReload = AnimatorHash("EndReload"),
        Attack = AnimatorHash("Attack"),
        AttackEnd = AnimatorHash("AttackEnd"),
        StartSkill = AnimatorHash("StartSkill"),
        StartAid = AnimatorHash("StartAid"),
        StopAid = AnimatorHash("StopAid"),
        Summon = AnimatorHash("Summon")
    };
    // The values of PostureState.
    enum Posture : int32_t {
        // The numbers themselves reach the animator, from Standing as 0 to MotorcyclePassenger as
        // 10. An entry put in between would shift those after it and change what the controller's
        // conditions mean.
        Standing,
        Crouching,
        Prone,
        Swimming,
        KnockedDown,
        Parachuting,
        Dead,
        CarDriver,
        CarPassenger,
        MotorcycleDriver,
        MotorcyclePassenger
    };

    // Call it when the handler has built its model, because the animator is taken from there.
    // Without a model or an animator Ready stays false, and parameters are not written.
    void Init(JovEntityHandler& handler);
    const Ref<engine::Animator>& Animator() const { return animator; }
    // Stays false until LoadController has read the agent's gender, so it is also false for a
    // figure without an animator.
    bool isMan() const { return male; }

    // ---- Parameters

    void Set(FloatParameter parameter, float value);
    void Set(IntParameter parameter, int32_t value);
    void Set(BoolParameter parameter, bool value);
    void Fire(Trigger trigger);
    // The animator follows these softly.
    void SetForwardInputValue(float value) { forwardInput = value; }
    void SetHorizontalInputValue(float value) { horizontalInput = value; }
    void SetPitchValue(float value) { pitch = value; }
    void SetYawValue(float value);
    // Finds the posture anew.
    void UpdatePlayerState();

    // ---- States

    template<class State> void TryStartState() {
        // Only marks the state as wanting to start. A state that the object lacks is reported as a
        // fault, whereas TryStopState accepts its absence in silence.
        if (const Ref<State> state = Object().Get<State>()) return state->SetWillStart(true);
        ReportMissing(engine::Class::Of<State>());
    }
    template<class State> void TryStopState() {
        if (const Ref<State> state = Object().Get<State>()) state->Withdraw();
    }
    // The highest that runs; may be none.
    JovEntityState* GetTopState(JovEntityState::Track track) const;
    void UpdateState(float deltaTime);

    void OnFrame() override;
    // The values are not written here but in the first later frame in which the animator is ready.
    void OnHidden() override { applyCache = true; }

private:
    void ReportMissing(const engine::Class& state) const;
    // Asks for an animator that is present, ready and shown; whatever fails this is not written.
    bool Ready() const;
    void LoadController();
    void ListenToPosture();
    void OnChangeOf(int32_t uid);
    void Approach(FloatParameter parameter, float target, float dampTime);
    void ApplyCache();

    Ref<JovEntityHandler> entityHandler;
    Ref<engine::Animator> animator;
    bool male = false;
    // One list for each track, lowest rank first. Init fills them once, so a state added to the
    // object afterwards does not take part.
    std::array<std::vector<Ref<JovEntityState>>, JovEntityState::TrackCount> tracks;

    float forwardInput = 0;
    float horizontalInput = 0;
    float pitch = 0;
    // An animator forgets everything when it is hidden.
    struct Kept {
        IntParameter parameter;
        int32_t value = 0;
    };
    // The integers that survive hiding. Each starts at 0, which for PostureState means Standing. A
    // further parameter that has to survive needs an entry here and a larger array.
    std::array<Kept, 4> cache{{{CurWeaponSlot}, {NextWeaponSlot}, {WeaponState}, {PostureState}}};
    // True from the start, so that the first ready frame also writes what was set while the
    // animator was still loading.
    bool applyCache = true;
    Subscriptions subscriptions;
};

} // namespace varno
