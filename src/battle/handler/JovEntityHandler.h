#pragma once

// Shows a person. It builds his figure, and tells it in every frame what he does; it decides nothing.
// It stands on the "ActorRoot" under his body, beside the JovAnimatorHandler and the JovEntityStates.

#include "battle/movement/EEntityMotionState.h"
#include "core/events/Subscriptions.h"
#include "engine/object/GameObject.h"
#include "protocol/EntityStates.h"

#include <optional>

namespace varno {

class GameObjectInventory;
class JovAbstractPlayer;
class JovAnimatorHandler;
class JovBaseCombatWeapon;
class JovBasePlayerActivity;
enum class ECameraStateType;
struct RemoteFightPlayerPM;

class JovEntityHandler final : public Component {
public:
    // The slots of a figure: where things are hung on it.
    enum class EBodyPart {
        Hip,
        LeftHand,
        RightHand,
        LeftBack,
        RightBack,
        Backpack,
        HeadMid,
        ParachuteRoot,
        LeftWaist,
        RightWaist
    };
    // In titan matches people are so much easier to hit.
    static constexpr float ColliderRate = 1.2f;
    // Seconds between two looks at the view and the pace of anybody but the host.
    static constexpr float RemoteTickInterval = 0.5f;

    // Once, by the entity.
    void Init(JovAbstractPlayer& master);

    const Ref<JovAbstractPlayer>& Master() const { return m_player; }
    int32_t MasterUid() const { return uid; }
    bool IsHost() const { return own; }
    // None for a vehicle.
    const Ref<JovBasePlayerActivity>& Activity() const { return activity; }
    const Ref<JovAnimatorHandler>& AnimatorHandler() const { return animatorHandler; }

    // ---- The figure, which may be missing

    const Ref<GameObject>& ActorModel() const { return actorModel; }
    Ref<GameObject> GetAttachPointFromInventory(EBodyPart part) const;
    Ref<GameObject> cameraAttachRoot() const;

    // ---- What he does

    bool IsAim() const { return HasMotion(MotionState(), e_EntityMotionSt_Aim); }
    bool IsCrouch() const { return HasMotion(MotionState(), e_EntityMotionSt_Crouch); }
    bool IsGrovel() const { return HasMotion(MotionState(), e_EntityMotionSt_Grovel); }
    bool IsStand() const { return !IsCrouch() && !IsGrovel() && !IsSwiming(); }
    bool IsAiming() const;
    bool IsOpenScope() const;
    bool IsDead() const { return Is(E_PLAYER_ST_DEAD); }
    bool IsDying() const { return Is(E_PLAYER_ST_DYING); }
    bool IsSwiming() const { return Is(E_PLAYER_ST_SWIM); }
    bool IsParachuting() const { return Is(E_PLAYER_ST_PARACHUTING); }
    // For swimming, or for the lines.
    bool NeedsBothHands() const { return IsSwiming() || IsParachuting(); }
    bool IsGround() const { return grounded; }
    bool IsMoving() const;
    ECameraStateType CameraStateType() const;

    // ---- What it is told

    int32_t MotionState() const { return motionState.value_or(0); }
    void SetMotionState(int32_t bits);
    void SetPlayerState(EPlayerState state);
    // In the world's axes.
    void SetCurrentVelocity(Vec3 velocity);
    // A ClientAction that the server reports of him.
    void SetClientAction(int8_t action);
    void Attack();
    // The hands work the bolt, in the time between two shots.
    void PlayActionAfterShoot(float fireDuration);

    void OnFrame() override;

    // ---- Not needed at the moment

    bool IsSprinting() const { return HasMotion(MotionState(), e_EntityMotionSt_Sprint); }
    bool IsInPlane() const;
    void ResetYaw();

private:
    bool Is(EPlayerState state) const;

    void InitActor();
    void SortParts();
    void HangParachute(const RemoteFightPlayerPM& record);
    void HangSwimEffect();
    void Dress(const RemoteFightPlayerPM& record, bool male);
    int32_t LayerOf(bool solid) const;

    void CastSkill();
    void CastTitanSkill() const;

    void ShowViewAndPace();
    void CheckGround();
    void MoveCameraAttachRoot();
    void CheckGameState();
    void EndParachute();
    void ShowTurning(float deltaTime);
    void WidenCrosshair() const;
    Ref<JovBaseCombatWeapon> RemoteWeapon() const;
    void ShowRemoteShot() const;
    void OnHostWeaponShoot(int32_t shooterUid, int32_t weaponUid);

    Ref<JovAbstractPlayer> m_player;
    Ref<JovBasePlayerActivity> activity;
    int32_t uid = 0;
    bool own = false;

    Ref<JovAnimatorHandler> animatorHandler;
    Ref<GameObject> actorModel;
    Ref<GameObjectInventory> m_inventory;
    Ref<GameObject> m_parachuteObj;
    Ref<GameObject> m_swimWaterEffectObj;

    // As they were last told. The first time counts as a change.
    std::optional<int32_t> motionState;
    std::optional<EPlayerState> playerState;
    EPlayerState m_playerState = E_PLAYER_ST_DEAD; // as it is shown
    Vec3 m_currentVelocity{0};
    bool grounded = false;
    float preYaw = 0;
    float protectYawTime = 0;
    float curTickTime = 0;
    Subscriptions subscriptions;
};

} // namespace varno
