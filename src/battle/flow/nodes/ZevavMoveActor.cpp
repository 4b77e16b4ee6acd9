/*
 * Shifts a spawned object or the caller's body a little at each tick, along the caller's current
 * forward direction, until the duration is used up. OnPlay starts the clock and fetches the object
 * from the pool, and OnReset gives it back.
 */
#include "battle/flow/nodes/ZevavMoveActor.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "data/resource/ResourceManager.h"
#include "view/effects/PooledEffect.h"

namespace varno {

void ZevavMoveActor::OnInitialize() {
    ZevavBindableActor::OnInitialize();
    m_velocity = Args().GetParam<float>("velocity");
    m_time = Args().GetParam<float>("duration");
    target = static_cast<ETargetEnum>(Args().GetParam<int32_t>("target"));
    // For the caller as target no prefab is read, so OnPlay spawns nothing.
    if (target != e_TargetEnum_Spawned) return;
    prefab = ResourceManager::instance().GetPrefab(Args().GetParam<std::string>("prefab"));
    if (prefab) ObjectPool::Reserve(*prefab, 1);
}

void ZevavMoveActor::OnPlay() {
    ZevavBindableActor::OnPlay();
    m_ticks = 0;
    if (!prefab) return;
    m_obj = &ObjectPool::Instantiate(*prefab, Vec3(0), Quat(1, 0, 0, 0));
    Bind(*m_obj, true);
}

void ZevavMoveActor::OnTick(float deltaTime) {
    // Tested before the step, and the last step is not shortened: a duration of 0.5 in ticks of
    // 0.2 makes three full steps.
    if (m_ticks >= m_time) return;
    m_ticks += deltaTime;
    const Ref<GameObject> root = source().GetCachedTransform();
    const Vec3 step = (root ? root->Forward() : Forward) * m_velocity * deltaTime;
    if (m_obj) m_obj->Move(step, false);

    const JovAbstractPlayer* entity = source().AsEntity();
    if (target != e_TargetEnum_Source || !entity || !entity->playerController()) return;
    JovEntityWrapper& body = *entity->playerController();
    body.SetFootPosition(body.footPosition() + step);
}

void ZevavMoveActor::OnReset() {
    if (m_obj) ReturnEffect(*m_obj);
    m_obj = nullptr;
    ZevavBindableActor::OnReset();
}

} // namespace varno
