/*
 * Draws the flight of a throw or shell and marks where it ends. A show event of the matching type
 * stores velocity, radius and drag; Simulate then follows the path from the current fire point, at
 * once and again on each frame, and writes its points straight into the line renderer. MarkEnd
 * places the marker, and an enemy in reach is told by an event.
 */
#include "battle/projectile/GrenedePath.h"

#include "battle/BattleEvents.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/projectile/JovBaseBulletData.h"
#include "battle/projectile/Parabola.h"
#include "core/objects/Inventory.h"
#include "core/objects/LayerMaskCache.h"
#include "engine/particles/LineRenderer.h"
#include "engine/physics/Physics.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightScenePM.h"

#include <algorithm>

namespace varno {

DESCRIBE(GrenedePath, Component) {}

namespace {

bool IsOfLivingEnemy(const Ref<Collider>& collider) {
    const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(collider);
    if (!player || player->IsHostTeamReal) return false;
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(player->uid());
    // Someone without a record counts as living; only a record that says he is dead rules him out.
    return !record || record->playerState != E_PLAYER_ST_DEAD;
}

} // namespace

void GrenedePath::OnCreated() {
    const Ref<GameObjectInventory> parts = Object().Get<GameObjectInventory>();
    lineRenderer = parts->GetComponent<LineRenderer>(EObject::LineRenderer);
    endObj = parts->Get(EObject::EndObj);
    subscriptions.Listen(EventID::HostActor_GrenedePath_Show, this, &GrenedePath::OnPathShow);
    subscriptions.Listen(EventID::HostActor_GrenedePath_Hide, this, &GrenedePath::OnPathHide);
    OnPathHide();
}

void GrenedePath::OnPathShow(EParabolaType type, float radius, Vec3 velocity, JovBaseBulletData* bullet) {
    // Both types hear the same event, so each takes its own. The bullet's drag is copied below,
    // and the bullet itself is not kept.
    if (type != paraboraType || !bullet) return;
    Object().SetActive(true);
    cachedVelocity = velocity;
    endRadius = radius;
    drag = bullet->drag;
    Simulate();
}

void GrenedePath::Simulate() {
    constexpr float minHeight = -100, probeRadius = 0.03f;
    constexpr uint32_t mask = LayerMaskCache::GetLayerMask(ELayerMaskType::CameraHit);
    if (!JovUtility::IsHostPlayerValid()) return;

    std::vector<Vec3>& points = lineRenderer->points;
    // Leaves just the starting point of the old line, so back() is valid in the loop.
    points.assign(1, JovUtility::GetHostFighter()->WeaponModule().GetCurrentFirePoint());
    Vec3 velocity = cachedVelocity;
    std::optional<Hit> hit;
    // Ends at the first hit, below a height of -100, or after 1000 steps, which make 1001 points
    // with the start. The last limit also ends a path that no longer moves.
    while (!hit && points.back().y > minHeight && points.size() <= mostSteps) {
        const Vec3 step = NextStepOfThrow(velocity, drag);
        hit = Physics::CastSphere(points.back(), probeRadius, step, glm::length(step), mask);
        points.push_back(hit ? hit->point : points.back() + step);
    }
    MarkEnd(hit, velocity);
    // Sent again for each simulated path that meets an enemy, so on every such frame while the
    // player aims.
    if (hit && MeetsEnemy(*hit)) EventManager::instance().BroadCast(EventID::HintPath_HitEnemy);
}

void GrenedePath::MarkEnd(const std::optional<Hit>& hit, Vec3 velocity) const {
    if (!endObj) return;
    endObj->SetActive(hit.has_value());
    if (!hit) return;
    endObj->SetPosition(hit->point);
    // A shell's marker faces along the normal of the surface, a grenade's along its flight. A
    // radius of 6 gives a scale of 3, and a radius of 0 leaves the scale as it was.
    endObj->SetForward(paraboraType == EParabolaType::TitanShoot ? hit->normal : velocity);
    if (endRadius > 0) endObj->SetLocalScale(Vec3(endRadius / 2));
}

bool GrenedePath::MeetsEnemy(const Hit& hit) const {
    constexpr uint32_t mask = LayerMaskCache::GetLayerMask(ELayerMaskType::Shootable);
    // What was hit directly is asked first, which spares the search around it.
    return IsOfLivingEnemy(hit.collider) ||
           std::ranges::any_of(Physics::FindInSphere(hit.point, endRadius, mask), IsOfLivingEnemy);
}

} // namespace varno
