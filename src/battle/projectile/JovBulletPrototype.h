#pragma once

// A projectile. A weapon keeps one as its prototype, which never flies, and has it spawn another for each shot. That
// one waits, flies, finds whom it has hit, lingers, and is released by the JovBulletSystem.
//
//     const Shared<JovBulletPrototype> bullet = prototype->Spawn(muzzle, aim, range, 0, nullptr);
//     bullet->ownerUId = shooter;
//     JovBulletSystem::AddBullet(slot, actionId, bullet, E_LOCAL_BULLET_TASK);

#include "battle/entity/ShotRecords.h"
#include "battle/flow/IZevavCaller.h"
#include "battle/projectile/JovBaseBulletData.h"

#include <memory_resource>

namespace varno {

enum EBulletTickState : int32_t { E_BTS_DELAY_START, E_BTS_START, E_BTS_DELAY_REMOVE, E_BTS_NONE };

class JovBulletPrototype : public IZevavCaller, public std::enable_shared_from_this<JovBulletPrototype> {
public:
    int32_t ownerUId = 0;
    uint8_t BulletPowerLevel = 0;
    // It only replays what another client has fired, and hits nobody.
    bool remoteBullet = false;

    // ---- As a prototype

    void Initialize(const fbs::TFxFirearmBulletBehavior& row);
    void Initialize(const JovGrenadeData& grenade);
    // None before Initialize.
    JovBaseBulletData* GetData() const { return m_data.get(); }
    // With more power it is faster and reaches further: by 1 twice as much. Only missiles follow a target.
    Shared<JovBulletPrototype> Spawn(Vec3 pos, Vec3 dir, float range, float powerLevelMod,
                                     const Ref<GameObject>& target);

    // ---- In flight

    // The bullet system has taken it, and it is settled whose it is.
    virtual void OnTracked() = 0;
    // One physics step. True once it is over.
    bool Tick(float deltaTime);
    TargetList& GetAffactedTargets() { return m_targetList; }
    virtual Vec3 GetPosition() const = 0;
    virtual Quat GetRotation() const = 0;
    // Of the object that is seen.
    virtual void SetBulletLayer(int32_t layer) = 0;
    virtual void Release();

    SyncEntityState GetSyncState() const final { return e_Unname_Entity; }
    int32_t GetUid() const final { return ownerUId; }
    EZevavCallerIdentity GetIdentity() const final { return E_ID_BULLET; }
    std::shared_ptr<void> KeepAlive() final { return weak_from_this().lock(); }

protected:
    struct Launch {
        Vec3 pos{0};
        Vec3 dir{0};
        float range = 0;
        float powerLevelMod = 0;
        Ref<GameObject> target;
    };

    // In memory that earlier projectiles have left.
    template<class Kind> static Shared<Kind> Pooled() {
        return std::allocate_shared<Kind>(std::pmr::polymorphic_allocator<Kind>(&Memory()));
    }
    // A new one of the same kind, which is then given this one's numbers and built.
    virtual Shared<JovBulletPrototype> SpawnInternal() const = 0;
    virtual void Build(const Launch& launch) = 0;
    // True when the flight has ended.
    virtual bool OnTick(float deltaTime) = 0;
    // One of them, once, at the end of the flight.
    virtual void Apply() = 0;
    virtual void RemoteApply() = 0;

    Shared<JovBaseBulletData> m_data;
    TargetList m_targetList;

private:
    struct Timing {
        float delayStartTime = 0;
        float lifeTime = 0; // what is left of it
        float delayRemoveTime = 0;
        // Otherwise it is over after one step.
        bool fliesToItsEnd = false;
    };

    static std::pmr::memory_resource& Memory();
    void Fly(float deltaTime);

    Timing m_timing;
    EBulletTickState m_state = E_BTS_DELAY_START;
    float m_ticks = 0; // seconds of the delay that it is in
};

} // namespace varno
