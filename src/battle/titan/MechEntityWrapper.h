#pragma once

// The body of a titan. On the device that moves it, its MotionController walks and poses it; elsewhere the snapshots
// do. Without a pilot it kneels.

#include "battle/actor/ActorEntityWrapper.h"
#include "battle/titan/ActorNetworkState.h"
#include "battle/vehicle/RunOver.h"

namespace engine {
class AimSolver;
class Animator;
class MotionController;
class ParticleSystem;
} // namespace engine

namespace varno {

class MechEntityWrapper final : public ActorEntityWrapper {
public:
    // Null for anybody else.
    static MechEntityWrapper* Of(const Ref<JovAbstractPlayer>& entity);

    const Ref<MotionController>& MotionCtr() const { return _motionController; }
    ActorNetworkState& GetLocalSyncState() { return mLocalState; }
    // From there, a weapon's fire point, to what a bot looks at.
    Vec3 AimFrom(Vec3 firePoint) const;

    // It falls from the sky for so long, lands and gets up. Until the end nobody moves it.
    void StartSummon(float secondsOfFall);
    void EndSummon();

    void EnableSteer(JovEntityWrapper& steer) override;
    void DisableSteer(JovEntityWrapper& steer) override;
    bool EnableAI(bool isEnable) override;
    bool Destroy(const GameObject* effect, bool bPlayEfx) override;
    void FrameTick(float deltaTime) override;
    void HitOnEntities(JovEntityWrapper& ent) override { hits.Add(ent); }
    void SaveMiscData(JovSnapShotData& args) override;
    void loadMiscData(int32_t param0, int32_t param1) override;

    void OnCreated() override;
    void OnFrame() override;
    void OnTriggerBegin(Collider& other) override;

private:
    void OnSetEntity(JovAbstractPlayer& master) override;
    void LocalStart() override;
    void RemoteStart() override;
    void UnnameStart() override;
    bool FacesItsView() const override { return IsAISteer(); }

    void SwitchMotion();
    void Fall(float deltaTime);
    void ShowWake() const;
    void AimChest(float deltaTime);
    void TurnAfterView();

    Ref<MotionController> _motionController;
    Ref<Animator> mAnimator;
    Ref<AimSolver> _aim;
    Ref<GameObject> figure;
    Ref<ParticleSystem> wake;
    ActorNetworkState mLocalState;
    float weightV = 0;

    RunOver hits{*this};
    float mfNextOnHitTriggerTime = 0;

    bool isSummoned = false;
    // A bot's mind waits for the end of the summons.
    bool enableAI = false;
    float fallSeconds = 0, fallLeft = 0;
};

} // namespace varno
