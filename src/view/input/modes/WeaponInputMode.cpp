/*
 * Turns the camera for a dragging thumb, and gives the derived modes their tools: questions to the
 * weapon system, the test for an enemy in the line of fire, and the fixed course of a shot. The
 * weapon system may be none; the helpers then answer that nothing can shoot, with no weapon, a
 * zero fire point or the largest float as range. Derived modes change single steps through the
 * virtual methods and leave the order in Shoot alone.
 */
#include "view/input/modes/WeaponInputMode.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/objects/LayerMaskCache.h"
#include "view/camera/CameraSystem.h"
#include "view/input/JoystickContext.h"

#include <limits>

namespace varno {

namespace {

// The vertical part changes its sign: a drag of (3, 2) goes to the camera as 3 and -2.
void TurnCameraBy(const JoystickContext& context) {
    CameraSystem::instance().InputCamera(context.delta.x, -context.delta.y, 0, true);
}

} // namespace

void WeaponInputMode::Freeze() {
    isActive = false;
    Reset();
}

// The field is written before the hook is called, because overrides read the new weapon through
// it.
void WeaponInputMode::SetWeaponSystem(const Ref<JovAbstractWeaponSystem>& system) {
    weaponSystem = system;
    UpdateWeaponSystem();
}

// Reset drops a press or a wait that began under the old setting. An inactive mode is left alone,
// since its Reset may send events that would disturb the weapon in hand.
void WeaponInputMode::SetAutoShoot(bool flag) {
    autoShoot = flag;
    if (isActive) Reset();
}

void WeaponInputMode::OnCameraDragUpdate(const JoystickContext& context) { TurnCameraBy(context); }
void WeaponInputMode::OnShootDragUpdate(const JoystickContext& context) { TurnCameraBy(context); }

// ---- The weapon

bool WeaponInputMode::CurrentWeaponCanShoot() const { return weaponSystem && weaponSystem->CurrentWeaponCanShoot(); }

Ref<JovBaseCombatWeapon> WeaponInputMode::CurrentWeapon() const {
    return weaponSystem ? weaponSystem->GetCurrentWeapon() : nullptr;
}

Vec3 WeaponInputMode::CurrentFirePoint() const { return weaponSystem ? weaponSystem->GetCurrentFirePoint() : Vec3(0); }

float WeaponInputMode::CurrentRange() const {
    return weaponSystem ? weaponSystem->GetCurrentRange() : std::numeric_limits<float>::max();
}

bool WeaponInputMode::IsScope() const {
    const JovBaseHotWeapon* firearm = weaponSystem ? weaponSystem->GetCurrentFirearm() : nullptr;
    return firearm && firearm->IsScope();
}

// The order matters: the entity is only looked at once the handle is known to be valid.
bool WeaponInputMode::IsLivingEnemy(const JovPlayerHandle& player) {
    return !player.IsHostTeamReal && player.isValid() && player.playerEntity()->playerState() != E_PLAYER_ST_DEAD;
}

// One ray settles most cases: whatever it hits first decides, unless that is the host himself.
// Only then are all hits walked through. There a hit that belongs to no player ends the search, so
// own body, wall, enemy in that order gives false, and own body, enemy gives true.
bool WeaponInputMode::CheckAutoShoot() const {
    constexpr uint32_t layers = LayerMaskCache::GetLayerMask(ELayerMaskType::CameraHit);
    const JovPlayerManager& players = JovPlayerManager::instance();
    const Vec3 origin = CurrentFirePoint(), direction = CameraSystem::instance().GetHostShootDirection();
    const std::optional<Hit> first = Physics::CastRay(origin, direction, CurrentRange(), layers);
    const Ref<JovPlayerHandle> nearest = first ? players.GetPlayer(first->collider) : nullptr;
    if (!nearest) return false;
    if (!nearest->isHost) return IsLivingEnemy(*nearest);

    // A titan fires from inside itself.
    for (const Hit& hit : Physics::CastRayAll(origin, direction, CurrentRange(), layers)) {
        const Ref<JovPlayerHandle> player = players.GetPlayer(hit.collider);
        if (!player) return false;
        if (IsLivingEnemy(*player)) return true;
    }
    return false;
}

void WeaponInputMode::ManualAim(bool flag) {
    const Ref<JovPlayerHandle>& host = JovPlayerManager::instance().HostPlayer();
    if (!host) return;
    // The cast gives null for a host whose activity is of another kind, and then nothing is
    // raised.
    if (auto* person = dynamic_cast<JovBasePlayerActivity*>(host->entityActivity().Get())) person->SetIsAim(flag);
}

// ---- A shot

bool WeaponInputMode::Shoot() {
    const Ref<JovBaseCombatWeapon> weapon = CurrentWeapon();
    // Shell by shell the countdowns follow each other without a gap, and a shot is meant to break them off.
    const bool waits =
        isReloading && !(weapon && weapon->GetCombatWeaponState() == E_WEAPON_SUB_STATE::E_RELOAD_SINGLY);
    // While it waits, HandleShoot is not even called. EndShoot below still runs, so an override
    // must not take it as a sign that a shot was fired.
    const bool fired = !waits && HandleShoot();
    if (fired) OnShootSuccess();
    EndShoot();
    return fired;
}

void WeaponInputMode::OnShootSuccess() {
    CameraSystem::instance().ApplyExtra();
    EventManager::instance().BroadCast(EventID::Battle_Stop_AutoRun);
    EventManager::instance().BroadCast(EventID::HostActor_Shoot);
}

bool WeaponInputMode::ShootInterval(const ShootArgs& args) const { return weaponSystem && weaponSystem->Shoot(args); }

bool WeaponInputMode::ShootInterval(Vec3 point, Vec3 dir, const ShootArgs& args) const {
    return weaponSystem && weaponSystem->Shoot(point, dir, args);
}

} // namespace varno
