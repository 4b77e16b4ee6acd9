/*
 * Compares, a few times a second, what the camera aims at with what a shot from the muzzle would
 * meet. OnFrame keeps the pace and finds the shooter, and Check casts the camera's ray. In titan
 * mode its hit goes to TellOfTarget, which colours the crosshair and switches the out-of-range
 * mark. FindObstacle then casts from the muzzle, and the point it returns becomes the place of the
 * block mark.
 */
#include "hud/status/BattleAttackWarnWidget.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/titan/weapon/JovTitanHotWeapon.h"
#include "core/objects/LayerMaskCache.h"
#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "engine/time/Time.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "view/camera/CameraUtility.h"
#include "view/camera/OverWorldPoint.h"
#include "view/crosshair/JovCrosshairCtrl.h"

namespace varno {

DESCRIBE(BattleAttackWarnWidget, UIComponent) {}

bool BattleAttackWarnWidget::Init() {
    blockObj = Widget(EWidget::Block);
    outRangeObj = Widget(EWidget::OutRange);
    return true;
}

void BattleAttackWarnWidget::OnFrame() {
    constexpr float UpdateInterval = 0.2f;
    // A check comes with the first frame past the interval: at 0.15 s a frame, that is every
    // second one.
    if (!IsInitialized() || (curTime += Time::Delta()) <= UpdateInterval) return;
    curTime = 0;
    const Ref<JovAbstractPlayer> shooter = JovUtility::IsHostPlayerValid() ? JovUtility::GetHostFighter() : nullptr;
    if (shooter && shooter->playerController() && CameraSystem::instance().IsBattleCameraValid()) Check(*shooter);
}

void BattleAttackWarnWidget::Check(JovAbstractPlayer& shooter) {
    const Ref<JovEntityHandler>& figure = shooter.entityHandler();
    const Line ray = CameraUtility::GetRay(shooter.playerController()->cameraAttachRoot,
                                           CameraSystem::instance().CameraTrans()->Rotation(),
                                           figure ? figure->CameraStateType() : ECameraStateType::TitanNormal);
    const std::optional<Hit> aimed = CameraUtility::GetHit(ray, shooter);
    const Vec3 muzzle = shooter.playerController()->muzzlePos();
    if (JovUtility::IsTitanMode()) TellOfTarget(shooter, aimed, muzzle);

    const std::optional<Vec3> obstacle =
        aimed && aimed->collider ? FindObstacle(shooter, *aimed, muzzle) : std::nullopt;
    const std::optional<Vec2> place = obstacle ? OverWorldPoint(*Widget<Rectangle>(Object()), *obstacle) : std::nullopt;
    // The mark is hidden when nothing is aimed at, when the way is free, and when the obstacle has
    // no place on this widget's rectangle.
    blockObj->SetActive(place.has_value());
    if (place) blockObj->SetLocalPosition({*place, 0});
}

void BattleAttackWarnWidget::TellOfTarget(const JovAbstractPlayer& shooter, const std::optional<Hit>& aimed,
                                          Vec3 muzzle) const {
    const Ref<JovPlayerHandle> player = aimed ? JovPlayerManager::instance().GetPlayer(aimed->collider) : nullptr;
    const bool isEnemy = player && !player->IsHostTeamReal;
    if (const auto crosshair = JovCrosshairCtrl::instance().mCurrentCrosshair) crosshair->ChangeColor(isEnemy);
    const JovBaseHotWeapon* firearm = shooter.WeaponModule().GetCurrentFirearm();
    // isEnemy is true only with a hit, so aimed may be read here. The distance runs from the
    // muzzle, not from the camera.
    outRangeObj->SetActive(isEnemy && firearm &&
                           glm::distance(muzzle, aimed->point) > static_cast<float>(firearm->GetRange()));
}

std::optional<Vec3> BattleAttackWarnWidget::FindObstacle(const JovAbstractPlayer& shooter, const Hit& aimed,
                                                         Vec3 muzzle) {
    constexpr uint32_t layers = LayerMaskCache::GetLayerMask(ELayerMaskType::CameraHit);
    constexpr float CheckMinDist = 50, onFoot = 10;
    static const int32_t people = Layers::Find("RemoteCollider");
    // Null on foot and for any other kind of weapon. A vehicle without such a weapon gets no mark.
    const auto* mounted = dynamic_cast<JovTitanHotWeapon*>(shooter.WeaponModule().GetCurrentFirearm());
    // What flies in a bow has a line of its own.
    if (mounted ? mounted->NeedAimHint() : shooter.IsVehicle()) return {};
    const float radius = mounted ? mounted->TitanData().mfBulletRadius : 0;
    const Vec3 direction = Normalize(aimed.point - muzzle);
    // An obstacle farther from the muzzle than this is not reported.
    const float reach = mounted ? CheckMinDist : onFoot;
    // A thick bullet is cast as a sphere, since it catches on edges that a thin ray would pass.
    const std::optional<Hit> hit = radius > 0 ? Physics::CastSphere(muzzle, radius, direction, reach, layers)
                                              : Physics::CastRay(muzzle, direction, reach, layers);
    if (!hit) return {};

    const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(hit->collider);
    const GameObject &struck = hit->collider->Object(), &meant = aimed.collider->Object();
    // People are not obstacles, whether known by their layer or by their player handle. A player's
    // vehicle is one.
    if (struck.Layer() == people || (player && player->playerEntity()->entityType() != E_ENT_TYPE_VEHICLE)) return {};
    // Another object on the same layer still passes for the aim if it is struck within 1 unit of
    // the aimed point: 0.8 away gives no mark, 1.5 does.
    const bool isTheAim =
        struck.Layer() == meant.Layer() && (&struck == &meant || glm::distance(hit->point, aimed.point) <= 1);
    // A sphere touches the surface with its edge, so its middle lies one radius out along the
    // normal. With a radius of 0 this is the hit point itself.
    return isTheAim ? std::nullopt : std::optional(hit->point + hit->normal * radius);
}

} // namespace varno
