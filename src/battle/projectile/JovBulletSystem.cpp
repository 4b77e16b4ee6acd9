/*
 * Steps the projectiles in flight and turns their hits into events for the shooter. The static
 * methods announce a new projectile through the gameplay framework, and AddTask puts one into
 * m_tickableBullets. When a local one is over, Tick moves its targets to m_collector and then
 * releases it. ApplyUpdate, registered with JovPhysics, reports what has gathered there, so
 * projectiles of the same shooter, weapon and node that end between two reports share one event.
 */
#include "battle/projectile/JovBulletSystem.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/projectile/JovBulletPrototype.h"
#include "game/clock/JovPhysics.h"
#include "game/commands/JovLocalEventService.h"
#include "game/world/JovGameplayFramework.h"

#include <algorithm>

namespace varno {

namespace {

Lent<JovClientEvent> BulletEvent(EClientGameplayEvent id, const Shared<JovBulletPrototype>& bullet,
                                 ETickableBulletTaskEnum type) {
    Lent<JovClientEvent> e = JovClientEvent::New(id);
    e->Set(AddBulletArgs::bulletType, type);
    // A bare pointer: the event does not keep the projectile alive, so the caller's reference has
    // to last until it is handled.
    e->Set(AddBulletArgs::bullet, bullet.get());
    return e;
}

} // namespace

void JovBulletSystem::AddBullet(int32_t weaponSlot, int32_t actionId, const Shared<JovBulletPrototype>& bullet,
                                ETickableBulletTaskEnum type) {
    const Lent<JovClientEvent> e = BulletEvent(e_ClientGameplayEvt_AddBullet, bullet, type);
    e->Set(AddBulletArgs::weaponSlot, weaponSlot);
    e->Set(AddBulletArgs::actionId, actionId);
    JovGameplayFramework::instance().ProcessEvent(*e);
}

void JovBulletSystem::AddZevavBullet(int32_t zevavNodeRId, const Shared<JovBulletPrototype>& bullet,
                                     ETickableBulletTaskEnum type) {
    const Lent<JovClientEvent> e = BulletEvent(e_ClientGameplayEvt_AddZevavBullet, bullet, type);
    e->Set(AddBulletArgs::zevavNodeRId, zevavNodeRId);
    JovGameplayFramework::instance().ProcessEvent(*e);
}

int32_t JovBulletSystem::getCyclingActionId(int32_t playerUId) {
    constexpr int32_t cycle = 255;
    static OrderedMap<int32_t, int32_t> s_cyclingActionIdTbl;
    if (s_cyclingActionIdTbl.Add(playerUId, 0)) return 0;
    int32_t& next = s_cyclingActionIdTbl.At(playerUId);
    // Each player has his own count. It wraps from 254 to 0, so 255 is never handed out.
    return std::exchange(next, (next + 1) % cycle);
}

void JovBulletSystem::Initialize() { JovPhysics::instance().AddTickableObj({this, &JovBulletSystem::ApplyUpdate}); }

void JovBulletSystem::Release() {
    if (JovPhysics::HasInstance()) JovPhysics::instance().RemoveTickableObj({this, &JovBulletSystem::ApplyUpdate});
    // The list is emptied before the first Release runs. Hits that are not yet reported are
    // dropped with m_collector.
    for (const TickableBulletTask& task : std::exchange(m_tickableBullets, {})) task.bullet->Release();
    m_collector.clear();
}

// ---- In flight

void JovBulletSystem::AddTask(int32_t weaponSlot, int32_t zevavNodeRId, int32_t cyclingActionId,
                              const Shared<JovBulletPrototype>& bullet, ETickableBulletTaskEnum type) {
    // Listed twice, it would be stepped twice in each physics step and released twice.
    if (!bullet || std::ranges::count(m_tickableBullets, bullet, &TickableBulletTask::bullet) > 0) return;
    m_tickableBullets.push_back({bullet, weaponSlot, zevavNodeRId, cyclingActionId});
    // Set before OnTracked, which reads it to choose the sensor's mask; ownerUId must be known by
    // then as well.
    bullet->remoteBullet = type == E_REMOTE_BULLET_TASK;
    bullet->OnTracked();
}

void JovBulletSystem::Tick(float deltaTime) {
    for (size_t i = 0; i < m_tickableBullets.size();) {
        // A copy, so that it stays good should the vector grow during the step, and keeps the
        // projectile alive after the erase. The index is not advanced then, because the next one
        // slides into its place.
        const TickableBulletTask task = m_tickableBullets[i];
        if (!task.bullet->Tick(deltaTime)) {
            ++i;
            continue;
        }
        m_tickableBullets.erase(m_tickableBullets.begin() + static_cast<ptrdiff_t>(i));
        // Release empties the target list and gives the object back, so the hits are taken first.
        if (!task.bullet->remoteBullet) Collect(task);
        task.bullet->Release();
    }
}

// ---- Their hits

void JovBulletSystem::Collect(const TickableBulletTask& task) {
    JovBulletPrototype& bullet = *task.bullet;
    if (bullet.GetAffactedTargets().empty()) return;
    TargetWrapper& hits = WrapperOf(task);
    // These describe the latest projectile, while the targets add up: three pellets that each hit
    // one person make one event with three targets.
    hits.powerLevel = bullet.BulletPowerLevel;
    hits.explosionPos = bullet.GetPosition();
    hits.hitAction = bullet.GetData()->hitAction;
    hits.actionCyclingId = task.cyclingActionId;
    std::ranges::move(bullet.GetAffactedTargets(), std::back_inserter(hits.targetList));
}

JovBulletSystem::TargetWrapper& JovBulletSystem::WrapperOf(const TickableBulletTask& task) {
    const int32_t shooter = task.bullet->ownerUId;
    const auto found = std::ranges::find_if(m_collector, [&](const TargetWrapper& each) {
        return each.sourceUId == shooter && each.weaponIndex == task.weaponIndex &&
               each.zevavNodeRId == task.zevavNodeRId;
    });
    if (found != m_collector.end()) return *found;
    return m_collector.emplace_back(TargetWrapper{shooter, task.weaponIndex, task.zevavNodeRId});
}

void JovBulletSystem::ApplyUpdate(float) {
    for (TargetWrapper& hits : m_collector) {
        if (!hits.targetList.empty()) Report(hits);
        // The entry stays, and its list keeps its room for later hits. It is emptied even when
        // Report found no valid shooter, and those hits are dropped.
        hits.targetList.clear();
    }
}

void JovBulletSystem::Report(TargetWrapper& hits) {
    const Ref<JovPlayerHandle> shooter = JovPlayerManager::instance().GetPlayer(hits.sourceUId);
    if (!shooter || !shooter->isValid()) return;

    // A negative node id marks a weapon's projectile, which is reported by slot, power and action;
    // the others go by node and source.
    const bool ofWeapon = hits.zevavNodeRId < 0;
    Lent<JovClientEvent> e = JovClientEvent::New(ofWeapon ? e_event_bullet_hit : e_event_zevav_bullet_hit);
    if (ofWeapon) {
        e->Set(BulletHitArgs::slotIndex, hits.weaponIndex);
        e->Set(BulletHitArgs::powerLevel, static_cast<int32_t>(hits.powerLevel));
        e->Set(BulletHitArgs::actionId, hits.actionCyclingId);
    } else {
        e->Set(ZevavBulletHitArgs::rid, hits.zevavNodeRId);
        e->Set(ZevavBulletHitArgs::source, hits.sourceUId);
    }
    e->Set(AnyBulletHitArgs::hitAction, hits.hitAction);
    e->Set(AnyBulletHitArgs::explodePos, hits.explosionPos);
    e->targetList.reserve(hits.targetList.capacity());
    std::ranges::move(hits.targetList, std::back_inserter(e->targetList));
    // The event is given away here and must not be used afterwards. The contexts have moved into
    // it, so ApplyUpdate clears only empty holders.
    JovLocalEventService::SubmitLocalEvent(*shooter->playerEntity(), std::move(e));
}

} // namespace varno
