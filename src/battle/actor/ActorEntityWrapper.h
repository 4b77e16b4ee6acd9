#pragma once

// The body of somebody who walks. Its ActorController moves it while this client is in charge, and is only carried
// along otherwise.

#include "battle/actor/JovEntityWrapper.h"

namespace engine {
class ActorController;
class RigidBody;
} // namespace engine

namespace varno {

class BaseScript;

class ActorEntityWrapper : public JovEntityWrapper {
public:
    const Ref<ActorController>& ActorCtr() const { return _actorController; }
    Ref<RigidBody> ActorRigidbody() const;

    Vec3 viewDir() const override { return _viewDir; }
    // Turns the body that way too, without tilting it.
    void SetView(Vec3 viewDir);

    void SetFootPosition(Vec3 position) override;
    Vec3 localVelocity() const override;
    float maxSpeed() const override;

    void InitialSync(SyncEntityState inital) override;
    void OnSleep(bool asleep) override;
    void SaveMiscData(JovSnapShotData& args) override;
    void Reset() override;
    bool Destroy(const GameObject* effect, bool bPlayEfx) override;
    bool EnableAI(bool isEnable) override;
    void PlayHitEffect(Vec3 offset, float distance) override;

    void OnCreated() override;
    void OnFirstFrame() override;

protected:
    void OnSetEntity(JovAbstractPlayer& master) override;
    virtual void LocalStart();
    virtual void RemoteStart();
    virtual void UnnameStart() { RemoteStart(); }
    // A titan that the player drives turns by itself.
    virtual bool FacesItsView() const { return true; }

    Vec3 _viewDir{0};

private:
    bool Sleeps() const;
    void OnControllerAlwaysLateUpdate();

    Ref<ActorController> _actorController;
    Ref<BaseScript> _AI;
};

} // namespace varno
