/*
 * Fires only when the ray through the middle of the screen hits a living enemy player, whose
 * object becomes the target.
 */
#include "view/spare/MissileLauncherInputMode.h"

#include "battle/player/JovPlayerManager.h"
#include "core/objects/LayerMaskCache.h"
#include "core/values/GlobalDefine.h"
#include "engine/physics/Physics.h"
#include "engine/picture/Camera.h"
#include "view/camera/CameraSystem.h"

namespace varno {

bool MissileLauncherInputMode::HandleShoot() {
    const Line ray = CameraSystem::instance().Camera()->ScreenToRay(GlobalDefine::ScreenCenter());
    const std::optional<Hit> hit = Physics::CastRay(ray.origin, ray.direction, Physics::Endless,
                                                    LayerMaskCache::GetLayerMask(ELayerMaskType::CameraHit));
    const Ref<JovPlayerHandle> player = hit ? JovPlayerManager::instance().GetPlayer(hit->collider) : nullptr;
    // A player here implies a hit, so hit may be read. ShootInterval comes last, since it must not
    // run for an empty aim, a friend or a dead enemy.
    return player && IsLivingEnemy(*player) && ShootInterval({.target = &hit->collider->Object()});
}

} // namespace varno
