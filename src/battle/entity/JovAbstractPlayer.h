#pragma once

// An entity: whatever takes part in a battle, be it a person, a bot, a vehicle or a titan. It owns its parts and passes
// ticks, events and snapshots on to them. Its body is an object of the scene, reached through a JovEntityWrapper.
// The JovEntityManager owns it; everybody else keeps its uid or a Ref.
//
//     const Ref<JovAbstractPlayer> entity = JovEntityManager::instance().GetEntity(uid);
//     if (entity && entity->playerState() != E_PLAYER_ST_DEAD) Show(entity->entityData().Hp);

#include "battle/entity/EntityTypes.h"
#include "battle/entity/IClientTickable.h"
#include "battle/flow/IZevavCaller.h"
#include "engine/math/Math.h"
#include "protocol/BitFields.h"
#include "protocol/ClientEnums.h"

#include <array>
#include <vector>

namespace engine {
class GameObject;
}

namespace varno {

class JovAbstractActivity;
class JovAbstractAttachPoint;
class JovAbstractEntityDataSheet;
class JovAbstractEntityTargeting;
class JovAbstractWeaponSystem;
class JovBuffModule;
class JovCollider;
class JovEntityHandler;
class JovEntityWrapper;
class JovEquipmentModule;
class JovPackModule;
class JovPlayerHandle;
class JvoSkillModule;
struct EntityAttachableData;
struct JovSnapShotData;

class JovAbstractPlayer : public IClientTickable, public IZevavCaller {
public:
    ~JovAbstractPlayer() override;

    // ---- Who it is

    int32_t entityUid = 0;
    int32_t entityRid = 0; // its row in the static data
    int32_t entityOid = 0; // the one byte that stands for it in commands
    Ref<JovPlayerHandle> Owner;
    std::vector<EBodyPart> WeakPoints;

    virtual EEntityType entityType() const { return E_ENT_TYPE_PLAYER; }
    // A titan is one too.
    bool IsVehicle() const { return entityType() != E_ENT_TYPE_PLAYER; }
    // The person at this phone.
    virtual bool IsLocalPlayer() const { return false; }
    // Any other person or bot, whoever moves it.
    bool IsRemotePlayer() const { return !IsVehicle() && !IsLocalPlayer(); }
    bool IsWeakPoint(int32_t part) const;

    // ---- How it is

    EPlayerGameState gameState = E_PLAYER_GS_NOT_SPAWNED;
    float actionVolume = 1;
    Vec3 PunchAngle{0}; // of the recoil
    // Goes to the server and to everybody else. Field 0 is set while a weapon charges.
    splitableI32 syncData;

    virtual EPlayerState playerState() const { return E_PLAYER_ST_NONE; }
    virtual void SetPlayerState(EPlayerState state) {}
    virtual EVehicleState vehicleState() const { return E_VEHICLE_ST_NONE; }
    virtual void SetVehicleState(EVehicleState state) {}
    virtual SyncEntityState syncState() const { return e_Unname_Entity; }
    virtual void SetSyncState(SyncEntityState state) {}
    bool isMute() const { return m_isMute; }
    bool isReduceRecoil() const { return m_reduceRecoil; }

    // Outside the area of interest of the person at this phone it sleeps: no ticks, nothing to see or to hit.
    virtual bool InAOI() const { return mbInAOI; }
    virtual void SetInAOI(bool inside);
    bool isSleep() const { return m_isSleep; }
    virtual void SetIsSleep(bool asleep);

    // ---- Its parts, from the first Attach to its end. To ask for one earlier throws.

    JovAbstractActivity& entityActivity() const;
    JovAbstractEntityDataSheet& entityData() const;
    JovAbstractEntityTargeting& entityTargeting() const;
    JovAbstractAttachPoint& entityAttachPoint() const;
    JovAbstractWeaponSystem& WeaponModule() const;
    JovBuffModule& BuffModule() const;
    JvoSkillModule& skillModule() const;

    // ---- Its body, of which anything may be missing

    // The root.
    const Ref<GameObject>& cachedTrans() const { return m_cachedTrans; }
    const Ref<JovEntityWrapper>& playerController() const { return m_entityWrapper; }
    // Of the figure that is seen.
    const Ref<JovEntityHandler>& entityHandler() const { return m_entityHandler; }
    // By EEntityColliderType.
    const std::array<Ref<JovCollider>, 3>& Colliders() const { return m_colliders; }

    // ---- Its life

    // No body takes it off the one it has. The first call makes the parts, in the order of the factories below.
    virtual void Attach(GameObject* trans, const EntityAttachableData* attachData);
    bool ProcessEvent(JovClientEvent& e) final;
    // Only once it is in the game.
    void Tick(float deltaTime) override;
    void FrameTick(float deltaTime) override;
    virtual void PreDestory() {}
    void Release() override;

    // This client tells the server where it is.
    virtual bool NeedSaveSnapshot() const { return false; }
    void SaveSnapshot(JovSnapShotData& args);

    // ---- As what flows are played on

    SyncEntityState GetSyncState() const final { return syncState(); }
    int32_t GetUid() const final { return entityUid; }
    EZevavCallerIdentity GetIdentity() const override { return E_ID_PLAYER; }
    Ref<GameObject> GetCachedTransform() const final;
    JovAbstractPlayer* AsEntity() final { return this; }

    // ---- Not needed at the moment

    // The dead stay where they fell.
    void LoadSnapshot(const JovSnapShotData& args);
    // They are offered the events that its own parts leave.
    void AddOwnedObject(IClientTickable& object);
    void RemoveOwnedObject(const IClientTickable& object);
    bool ContainsOwnedObject(const IClientTickable& object) const;

protected:
    JovAbstractPlayer();

    virtual Ref<JovEntityWrapper> CreateEntityWrapper() = 0;
    virtual std::unique_ptr<JovAbstractEntityDataSheet> CreateDataSheet() = 0;
    virtual std::unique_ptr<JovAbstractActivity> CreateActivity() = 0;
    virtual std::unique_ptr<JovAbstractEntityTargeting> CreateTargeting() = 0;
    // These two with every body. Unless overridden, a person's.
    virtual std::unique_ptr<JovAbstractWeaponSystem> CreateWeaponSystem(const EntityAttachableData* attachData);
    virtual std::unique_ptr<JovAbstractAttachPoint> CreateEntityAttachPoint();
    // Unless overridden, a person's three volumes, and his figure.
    virtual void CreateColliders();
    virtual void PostAttach();

    bool mbInAOI = false;
    std::array<Ref<JovCollider>, 3> m_colliders;

private:
    void CreateParts();
    void CreateModules();
    void InitModules();

    std::unique_ptr<JovAbstractEntityDataSheet> m_entityDataSheet;
    std::unique_ptr<JovAbstractActivity> m_entityActivity;
    std::unique_ptr<JovAbstractEntityTargeting> m_entityTargeting;
    std::unique_ptr<JovAbstractWeaponSystem> m_weaponModule;
    std::unique_ptr<JovAbstractAttachPoint> m_entityAttachPoint;
    std::unique_ptr<JovEquipmentModule> m_equipmentModule; // these two only of people
    std::unique_ptr<JovPackModule> m_packModule;
    std::unique_ptr<JovBuffModule> m_buffModule;
    std::unique_ptr<JvoSkillModule> m_skillModule;
    std::vector<Ref<IClientTickable>> m_OwnedObjects;

    Ref<GameObject> m_cachedTrans;
    Ref<JovEntityWrapper> m_entityWrapper;
    Ref<GameObject> m_trans; // of the figure
    Ref<JovEntityHandler> m_entityHandler;

    bool m_isMute = false;
    bool m_reduceRecoil = false;
    bool m_isSleep = false;
};

} // namespace varno
