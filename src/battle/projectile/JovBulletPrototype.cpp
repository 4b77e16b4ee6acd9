/*
 * Takes a projectile from spawning through its delays to the end of its flight, while the flying
 * itself is left to the derived kinds. Initialize must come before Spawn, which shares the numbers
 * with each shot but copies the timing, since the lifetime is counted down in it. Tick moves the
 * states in one direction only, and Fly calls Apply or RemoteApply once as it leaves the flight.
 */
#include "battle/projectile/JovBulletPrototype.h"

#include "battle/projectile/grenade/JovGrenadeData.h"

#include "battle_generated.h"

namespace varno {

namespace {

// Empty, but with the room that they had.
std::vector<TargetList> spareTargetLists;

} // namespace

// It stays to the end of the process, since a flow may keep a projectile beyond its battle.
std::pmr::memory_resource& JovBulletPrototype::Memory() {
    // This resource takes no locks, so projectiles have to be made and dropped on one thread.
    static auto* memory = new std::pmr::unsynchronized_pool_resource;
    return *memory;
}

void JovBulletPrototype::Initialize(const fbs::TFxFirearmBulletBehavior& row) {
    m_data = MakeShared<JovBaseBulletData>(row);
    m_timing = {row.DelayStartTime(), row.LifeTime(), row.DelayRemoveTime(), row.ApplyMode() == 1};
}

void JovBulletPrototype::Initialize(const JovGrenadeData& grenade) {
    m_data = MakeShared<JovBaseBulletData>(grenade);
    m_timing = {.lifeTime = grenade.mRawData->LifeTime(), .fliesToItsEnd = true};
}

Shared<JovBulletPrototype> JovBulletPrototype::Spawn(Vec3 pos, Vec3 dir, float range, float powerLevelMod,
                                                     const Ref<GameObject>& target) {
    m_data->Precache();
    const Shared<JovBulletPrototype> bullet = SpawnInternal();
    bullet->m_data = m_data;
    bullet->m_timing = m_timing;
    if (!spareTargetLists.empty()) {
        bullet->m_targetList = std::move(spareTargetLists.back());
        spareTargetLists.pop_back();
    }
    bullet->Build({pos, dir, range, powerLevelMod, target});
    if (m_data->bulletAction > 0) bullet->PlayAction(m_data->bulletAction, E_CHN_BULLET, false);
    return bullet;
}

void JovBulletPrototype::Release() {
    m_targetList.clear();
    if (m_targetList.capacity() > 0) spareTargetLists.push_back(std::move(m_targetList));
}

bool JovBulletPrototype::Tick(float deltaTime) {
    m_ticks += deltaTime;
    // The state changes at most once per step, so even without delays a shot that flies for one
    // step needs three: start, fly, remove.
    if (m_state == E_BTS_DELAY_START) {
        if (m_ticks >= m_timing.delayStartTime) m_state = E_BTS_START;
    } else if (m_state == E_BTS_START) {
        Fly(deltaTime);
    } else if (m_ticks >= m_timing.delayRemoveTime) {
        m_state = E_BTS_NONE;
    }
    return m_state == E_BTS_NONE;
}

void JovBulletPrototype::Fly(float deltaTime) {
    const bool hasEnded = OnTick(deltaTime);
    m_timing.lifeTime -= deltaTime;
    // A lifetime of 0.05 with steps of 0.02 leaves 0.03, 0.01 and then -0.01, so the third step
    // ends it.
    if (!hasEnded && m_timing.fliesToItsEnd && m_timing.lifeTime >= 0) return;
    m_ticks = 0;
    m_state = E_BTS_DELAY_REMOVE;
    remoteBullet ? RemoteApply() : Apply();
}

} // namespace varno
