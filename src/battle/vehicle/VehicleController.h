#pragma once

// The body of a car. Its Chassis runs only on the device of whoever drove it last; everywhere else it is paused, and
// put where the snapshots say. A trigger around it finds whom it runs over.
//
//     if (const Ref<VehicleController> car = JovUtility::GetHostVehicle()) car->SetInputs({.throttle = 1});

#include "battle/actor/JovEntityWrapper.h"
#include "battle/vehicle/DriverInputs.h"
#include "battle/vehicle/RunOver.h"

namespace engine {
class AudioSource;
class Chassis;
class MotorSound;
class RigidBody;
} // namespace engine

namespace varno {

class VehicleController : public JovEntityWrapper {
public:
    // Metres a second above which a touch is a hit.
    static constexpr float ImputVel = 4;

    DriverInputs Inputs() const;
    void SetInputs(const DriverInputs& inputs);
    // Metres a second along its forward axis, whoever moves it.
    float speed() const;
    Vec3 localVelocity() const override;
    // It lies so that nobody can get on.
    virtual bool IsCrashed() const { return false; }

    void SetEntity(JovAbstractPlayer& inMaster) override;
    void InitialSync(SyncEntityState inital) override;
    void EnableSteer(JovEntityWrapper& steer) override;
    void DisableSteer(JovEntityWrapper& steer) override;
    void FrameTick(float deltaTime) override;
    bool Destroy(const GameObject* effect, bool bPlayEfx) override;

    bool IsNeedSaveSnapshot() const override;
    void SaveMiscData(JovSnapShotData& args) override;
    void loadMiscData(int32_t param0, int32_t param1) override;

    void HitOnEntities(JovEntityWrapper& ent) override { hits.Add(ent); }
    void PlayHitEffect(Vec3 offset, float distance) override {}
    void OnCreated() override;
    void OnTriggerBegin(Collider& other) override;

private:
    void PassThrough(Collider& person, bool passes);
    void ForgetThoseBehind();
    void Sound(float deltaTime);

    Ref<Chassis> chassis;
    Ref<RigidBody> m_rigidbody;
    Ref<MotorSound> motor;
    Ref<AudioSource> motorSource;
    float secondsToNextSignal = 0;

    RunOver hits{*this};
    std::vector<Ref<Collider>> passed; // people whom it does not push against
};

} // namespace varno
