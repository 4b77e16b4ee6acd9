#pragma once

// Where the projectiles of a battle live while they fly. It moves them in each physics step, and once in a game frame
// tells the server whom those have hit that were fired on this device. The JovGameplayFramework owns it.

#include "battle/entity/ShotRecords.h"

#include <list>
#include <vector>

namespace varno {

class JovBulletPrototype;

enum ETickableBulletTaskEnum : int32_t {
    E_LOCAL_BULLET_TASK, // its hits are reported
    E_REMOTE_BULLET_TASK // only seen and heard
};

class JovBulletSystem final : public Trackable {
public:
    // Hand it to the system of the running battle; without one it ends at once.
    static void AddBullet(int32_t weaponSlot, int32_t actionId, const Shared<JovBulletPrototype>& bullet,
                          ETickableBulletTaskEnum type);
    static void AddZevavBullet(int32_t zevavNodeRId, const Shared<JovBulletPrototype>& bullet,
                               ETickableBulletTaskEnum type);
    // For the next shot of that shooter: 0, 0, 1 ... 254, 0 ... By it the server pairs a shot with its hits.
    static int32_t getCyclingActionId(int32_t playerUId);

    void Initialize();
    // What still flies ends without a bang.
    void Release();

    void AddTask(int32_t weaponSlot, int32_t zevavNodeRId, int32_t cyclingActionId,
                 const Shared<JovBulletPrototype>& bullet, ETickableBulletTaskEnum type);
    void Tick(float deltaTime);
    // Sends the reports.
    void ApplyUpdate(float deltaTime);

    size_t Count() const { return m_tickableBullets.size(); }

private:
    struct TickableBulletTask {
        Shared<JovBulletPrototype> bullet;
        int32_t weaponIndex = -1;
        int32_t zevavNodeRId = -1;
        int32_t cyclingActionId = 0;
    };
    // The hits of one shooter with one weapon or node. The rest is that of his last projectile.
    struct TargetWrapper {
        int32_t sourceUId = -1;
        int32_t weaponIndex = -1;
        int32_t zevavNodeRId = -1;
        TargetList targetList{};
        uint8_t powerLevel = 0;
        Vec3 explosionPos{0};
        int32_t hitAction = 0;
        int32_t actionCyclingId = 0;
    };

    void Collect(const TickableBulletTask& task);
    TargetWrapper& WrapperOf(const TickableBulletTask& task);
    static void Report(TargetWrapper& hits);

    std::vector<TickableBulletTask> m_tickableBullets;
    // They are kept for their room; one without hits has nothing to tell.
    std::list<TargetWrapper> m_collector;
};

} // namespace varno
