/*
 * Shows an explosion with its sound for a bomb event, after a short random delay. The handler puts
 * the bomb on the ground and drops distant ones; Explode looks up the prefab when the delay is
 * over.
 */
#include "battle/zone/JovBombArea.h"

#include "core/pool/ObjectPool.h"
#include "engine/physics/TerrainCollider.h"
#include "engine/time/Random.h"
#include "game/loading/BattlePrefabPreload.h"
#include "game/utility/Bearings.h"
#include "protocol/models/VarnoScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/sound/BattleSoundClipPreload.h"
#include "view/sound/SoundManagerEx.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(JovBombArea, Component) {}

void JovBombArea::OnCreated() {
    subscriptions.Listen(ProxyModelIndex::VarnoScenePM_bombDamageEvent, this, &JovBombArea::OnRecvBombAreaEvent);
}

void JovBombArea::OnRecvBombAreaEvent() {
    constexpr float noticedWithin = 400;
    const pb::BombDamageEventDTO& bomb = *Models().VarnoScenePM()->bombDamageEvent;
    Vec3 position(bomb.bombcenterx(), 0, bomb.bombcentery());
    // One sum tests both: NaN or infinity in either coordinate makes it not finite.
    if (!std::isfinite(position.x + position.z)) return;
    // Without an active terrain the height stays 0.
    if (const auto land = TerrainCollider::Active()) position.y = land->HeightAt(position.x, position.z);
    if (!JovUtility::CheckDistance(position, noticedWithin)) return;
    // Each bomb draws its own delay, so those that arrive together are spread out. The callback
    // holds just the position, and Explode is static, so neither touches this component.
    CallLater(Random::Shared().Float(0.1f, 0.5f), [position] { Explode(position); });
}

void JovBombArea::Explode(Vec3 position) {
    // The map stays for a moment after its battle.
    if (!BattlePrefabPreload::HasInstance()) return;
    const auto prefab = BattlePrefabPreload::instance().GetPrefab(BattlePrefabPreload::E_EXPLOSION);
    if (!prefab) return;
    GameObject& explosion = ObjectPool::Instantiate(*prefab, position, Quat(1, 0, 0, 0));
    SoundManagerEx::instance().PlaySoundEfx(BattleSoundClipPreload::E_EXPLOSION, &explosion);
}

} // namespace varno
