#pragma once

// Moves a vehicle or titan after the server's snapshots, or, while this device simulates it, tells where its body has
// got to.

#include "battle/entity/JovAbstractActivity.h"
#include "battle/movement/Glide.h"

namespace varno {

class JovVehicleEffect;

class JovVehicleActivity final : public JovAbstractActivity {
public:
    explicit JovVehicleActivity(JovAbstractPlayer& masterEntity) : JovAbstractActivity(masterEntity) {}

    Vec3 shootDir() const override;
    Vec3 currentVelocity() const override;

    bool ProcessEvent(JovClientEvent& e) override { return false; }
    void FrameTick(float deltaTime) override;

    void SetInitalSnapShot(bool inital) override { _initalSnapShot = inital; }
    void SaveSnapshot(JovSnapShotData& args) override;
    void LoadSnapshot(const JovSnapShotData& args) override;

    // To where the server's model has it.
    void RefreshPos();
    void BurningCar(bool bPlayEfx);
    void DestroyCar(bool bPlayEfx);

private:
    Ref<JovVehicleEffect> efx() const;
    void FrameTick_TrustedByClient(float deltaTime);
    void TakeSnapshot(const JovSnapShotData& snapshot);

    int32_t lastFrame = -1;
    bool _initalSnapShot = true;
    Glide glide;
    Quat _toRot{1, 0, 0, 0};
};

} // namespace varno
