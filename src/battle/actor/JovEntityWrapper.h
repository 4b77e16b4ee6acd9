#pragma once

// The body of an entity: the component on its root object through which the rest of the game drives it, without
// knowing whether it is a person's, a car's or a titan's. By itself it answers everything neutrally.

#include "battle/entity/EntityTypes.h"
#include "core/Engine.h"
#include "engine/object/GameObject.h"
#include "engine/physics/ContactReceiver.h"

namespace varno {

class ActionPoint;
class JovAbstractPlayer;
class TargetScript;
struct JovSnapShotData;

class JovEntityWrapper : public Component, public ContactReceiver {
public:
    static constexpr std::string_view cameraAttachName = "CameraAttach";

    // What the camera follows. Unless the template names one, the child of that name.
    Ref<GameObject> cameraAttachRoot;
    float _radius = 0;
    float _height = 0;

    // ---- Whose it is

    // Once, by the entity.
    virtual void SetEntity(JovAbstractPlayer& inMaster);
    const Ref<JovAbstractPlayer>& master() const { return m_master; }
    int32_t MasterID() const { return miID; }
    // Of a vehicle, its driver's.
    int32_t MasterTeamID() const { return Steer() ? Steer()->MasterTeamID() : miTeamID; }
    bool isAIplayer() const { return mIsAIplayer || (Steer() && Steer()->isAIplayer()); }
    // A titan's is one too.
    bool IsVehicle() const;

    // Who moves it: this client, the server, nobody yet. Without a master all three are true.
    bool isLocal() const { return IsSynced(e_Local_Entity); }
    bool isServer() const { return IsSynced(e_Remote_Entity); }
    bool isUnname() const { return IsSynced(e_Unname_Entity); }
    // A bot's, and this client runs him.
    bool IsAIController() const;

    // ---- Seats
    // The one that it sits in.
    Ref<ActionPoint> actionPointer;
    bool IsSeatTitan() const;
    // Its own, from SetEntity on.
    const std::vector<Ref<ActionPoint>>& LinkPoints() const { return _actPoints; }
    const Ref<ActionPoint>& SteerPoint() const { return _steerPoint; }
    // Its driver's body, and the driver.
    Ref<JovEntityWrapper> Steer() const;
    Ref<JovAbstractPlayer> Owner() const { return Steer() ? Steer()->master() : nullptr; }
    bool IsAISteer() const { return Steer() && Steer()->IsAIController(); }
    // A driver has come, and is going.
    virtual void EnableSteer(JovEntityWrapper& steer);
    virtual void DisableSteer(JovEntityWrapper& steer) { EnableAITarget(false); }

    // ---- Where it is

    Vec3 footPosition() const { return Object().Position(); }
    virtual void SetFootPosition(Vec3 position) { Object().SetPosition(position); }
    virtual float radius() const { return _radius; }
    virtual float height() const { return _height; }
    virtual Vec3 viewDir() const { return Vec3(0); }
    virtual Vec3 localVelocity() const { return Vec3(0); }
    virtual float maxSpeed() const { return 0; }
    // Where it looks and fires from: on its axis, as high as its posture says. Some weapons fire from their own barrel,
    // so for a shot ask JovAbstractWeaponSystem::GetFirePoint.
    Vec3 muzzleOffset() const;
    Vec3 muzzlePos() const { return footPosition() + muzzleOffset(); }
    // All below it when it is first asked.
    const std::vector<Ref<Collider>>& Colliders();

    // ---- What happens to it

    // Somebody else moves it from now on.
    virtual void InitialSync(SyncEntityState inital) {}
    virtual void FrameTick(float deltaTime) {}
    // Its master leaves the area of interest, or comes back.
    virtual void OnSleep(bool asleep) {}
    // The two words of a snapshot that each kind of body fills in its own way.
    virtual bool IsNeedSaveSnapshot() const;
    virtual void SaveMiscData(JovSnapShotData& args) {}
    virtual void loadMiscData(int32_t param0, int32_t param1) {}

    // Rebirth, death and fire. True when the body has shown the effect itself.
    virtual void Reset() { EnableAITarget(true); }
    virtual bool Destroy(const GameObject* effect, bool bPlayEfx);
    virtual bool Burning(const GameObject* effect) { return false; }
    // True when a bot's mind is at work afterwards.
    virtual bool EnableAI(bool isEnable) { return false; }

    // Whether bots go for it.
    void EnableAITarget(bool isEnable);
    // It has run into that one.
    virtual void HitOnEntities(JovEntityWrapper& ent) {}
    // So far from its feet, for somebody who watches from that distance.
    virtual void PlayHitEffect(Vec3 offset, float distance);

    void OnCreated() override;
    void OnTriggerBegin(Collider& other) override;
    // Tells HitOnEntities, if that collider is somebody's.
    void HitOnOwnerOf(Collider& other);

protected:
    virtual void OnSetEntity(JovAbstractPlayer& master);

    Ref<TargetScript> _AiTarget;
    int32_t miTeamID = -1;
    bool mIsAIplayer = false;

private:
    bool IsSynced(SyncEntityState state) const;
    void GatherSeats();

    Ref<JovAbstractPlayer> m_master;
    int32_t miID = -1;
    std::vector<Ref<Collider>> _colliders;
    std::vector<Ref<ActionPoint>> _actPoints;
    Ref<ActionPoint> _steerPoint;
};

} // namespace varno
