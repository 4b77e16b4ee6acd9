/*
 * Keeps an entity's weapons in numbered slots and passes orders on to the weapon in a slot or to
 * the one in use. Initialize has to run first, since without it there are no slots. Lookups by
 * number go through SafeGetWeaponSlot, so a wrong number ends in null, false or -1 and not in a
 * crash. Changing weapons only moves the index of the current one; Deploy and Holster are calls of
 * their own.
 */
#include "battle/entity/JovAbstractWeaponSystem.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/JovWeaponBaseView.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/titan/weapon/JovTitanWeaponData.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/objects/LayerMaskCache.h"
#include "engine/physics/Physics.h"

#include <algorithm>
#include <limits>

namespace varno {

namespace {

// A grenade answers to two tags, E_WPT_ANTI_BALANCED and E_WPT_ANTI_VEHICLE. Throwers, missile
// launchers and whatever can be charged are against vehicles, and the rest against humans. The
// type is read as a titan's, so the caller must have made sure that the weapon is one.
bool HasWeaponTag(const JovBaseCombatWeapon& weapon, EWeaponTag tag) {
    using enum ETitanWeaponType;
    const auto type = static_cast<ETitanWeaponType>(weapon.GetWeaponType());
    if (tag == E_WPT_ANTI_BALANCED) return type == Grenade;
    const bool isHeavy = type == Grenade || type == Thrower || type == MissileLauncher || weapon.IsChargableWeapon();
    return tag == (isHeavy ? E_WPT_ANTI_VEHICLE : E_WPT_ANTI_HUMAN);
}

} // namespace

void JovAbstractWeaponSystem::Initialize(std::span<const EntityWeaponSlot::Initializer> slotInitializer) {
    // This deletes the former slots, so a pointer from SafeGetWeaponSlot must not be kept across a
    // new Initialize.
    m_weaponSlots.clear();
    for (const auto& [firearmType, creator] : slotInitializer) {
        m_weaponSlots.push_back(creator ? creator(firearmType) : std::make_unique<EntityWeaponSlot>(firearmType));
    }
    // Called last, when all the slots are in place.
    OnInitialize();
}

int32_t JovAbstractWeaponSystem::ownerUid() const { return m_entity.entityUid; }

EntityWeaponSlot* JovAbstractWeaponSystem::SafeGetWeaponSlot(int32_t index) const {
    // The slot remains the list's own. Since -1 gives null, the "none" of the searches below can
    // be passed straight back in.
    return index >= 0 && index < WeaponSlotCount() ? m_weaponSlots[static_cast<size_t>(index)].get() : nullptr;
}

bool JovAbstractWeaponSystem::IsSlotAvaiable(int32_t slotIndex) const {
    const EntityWeaponSlot* slot = SafeGetWeaponSlot(slotIndex);
    // True also for a slot whose weapon can take an item. MountWeapon still refuses a second
    // weapon there.
    return slot && slot->IsEmpty();
}

bool JovAbstractWeaponSystem::MountWeapon(int32_t slotIndex, const Ref<JovBaseCombatWeapon>& weapon) {
    EntityWeaponSlot* slot = SafeGetWeaponSlot(slotIndex);
    return slot && slot->Mount(weapon);
}

Ref<JovBaseCombatWeapon> JovAbstractWeaponSystem::UnmountWeapon(int32_t slotIndex) {
    EntityWeaponSlot* slot = SafeGetWeaponSlot(slotIndex);
    // Null does not prove that the slot was empty: a fixed slot returns it too, and keeps its
    // weapon.
    return slot ? slot->Unmount() : nullptr;
}

Ref<JovBaseCombatWeapon> JovAbstractWeaponSystem::GetWeapon(int32_t slotIndex) const {
    const EntityWeaponSlot* slot = SafeGetWeaponSlot(slotIndex);
    return slot ? slot->AnyWeaponRef() : nullptr;
}

int32_t JovAbstractWeaponSystem::GetWeaponType(int32_t slotIndex) const {
    const EntityWeaponSlot* slot = SafeGetWeaponSlot(slotIndex);
    return slot ? slot->GetWeaponType() : -1;
}

int32_t JovAbstractWeaponSystem::GetWeaponSlotIndex(const Ref<JovBaseCombatWeapon>& weapon) const {
    for (int32_t index = 0; index < WeaponSlotCount(); ++index) {
        // A null weapon matches no slot, not even an empty one, so the answer for it is -1.
        if (SafeGetWeaponSlot(index)->IsWeapon(weapon)) return index;
    }
    return -1;
}

JovWeaponData* JovAbstractWeaponSystem::GetWeaponData(int32_t slotIndex) const {
    const Ref<JovBaseCombatWeapon> weapon = GetWeapon(slotIndex);
    return weapon ? weapon->WeaponData() : nullptr;
}

int32_t JovAbstractWeaponSystem::SelectWeaponByTag(EWeaponTag tag) const {
    for (int32_t slot = 0; slot < WeaponSlotCount(); ++slot) {
        const Ref<JovBaseCombatWeapon> weapon = GetWeapon(slot);
        if (!weapon || !dynamic_cast<JovTitanWeaponData*>(weapon->WeaponData())) continue;
        // The reserve is compared with zero and not by size, so a negative count passes as
        // ammunition too.
        const bool hasAmmunition = weapon->GetClip1() > 0 || weapon->GetRestAmmoCount() != 0;
        // The first match settles it, even when it is the one in use. If slots 1 and 3 both fit
        // and 1 is current, the answer is -1, meaning no change, and not 3.
        if (hasAmmunition && HasWeaponTag(*weapon, tag)) return slot == m_currentWeaponIndex ? -1 : slot;
    }
    return -1;
}

// What he fires from some of the titans' guns, or aims with a hint, is seen to leave the barrel. That is an arm's
// length ahead of him, and must not be beyond what stands there.
Vec3 JovAbstractWeaponSystem::GetFirePoint(int32_t slotIndex) const {
    constexpr uint32_t obstacles = LayerMaskCache::GetLayerMask(ELayerMaskType::CameraHit);
    const Ref<JovEntityWrapper>& body = m_entity.playerController();
    const Vec3 eye = body ? body->muzzlePos() : Vec3(0);
    const Ref<JovBaseCombatWeapon> weapon = GetWeapon(slotIndex);
    // Without a view or a fire point on it there is no barrel to start from, so the shot leaves
    // from the eye.
    if (!weapon || !weapon->GetView() || !weapon->GetView()->mFirePoint) return eye;
    const auto* data = dynamic_cast<JovTitanWeaponData*>(weapon->WeaponData());
    const bool hasBarrel = data && data->GetFirearmSubType() == ETitanWeaponSubType::Laser;
    if (!hasBarrel && !weapon->NeedAimHint()) return eye;

    const Vec3 barrel = weapon->GetView()->mFirePoint->Position();
    // His own colliders lie between eye and barrel and do not count. A wall belongs to no player
    // and does, as does anybody else.
    const auto isInTheWay = [this](const Hit& hit) {
        const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(hit.collider);
        return !player || player != m_entity.Owner;
    };
    // Shared by all calls so that the list keeps its room. The calls must therefore stay on one
    // thread.
    static std::vector<Hit> met;
    // The ray ends at the barrel: what stands beyond it is for the shot itself to hit.
    Physics::CastRayAll(met, eye, barrel - eye, glm::distance(eye, barrel), obstacles);
    return std::ranges::any_of(met, isInTheWay) ? eye : barrel;
}

float JovAbstractWeaponSystem::GetRange(int32_t slotIndex) const {
    const JovWeaponData* data = GetWeaponData(slotIndex);
    // With no weapon or no data the range is the largest float, so a check against it does not
    // rule out a target.
    return data ? static_cast<float>(data->miRange) : std::numeric_limits<float>::max();
}

void JovAbstractWeaponSystem::Deploy(int32_t slotIndex) const {
    if (const Ref<JovBaseCombatWeapon> weapon = GetWeapon(slotIndex)) weapon->Deploy();
}

void JovAbstractWeaponSystem::Holster(int32_t slotIndex) const {
    if (const Ref<JovBaseCombatWeapon> weapon = GetWeapon(slotIndex)) weapon->Holster();
}

bool JovAbstractWeaponSystem::Shoot(int32_t slotIndex, const ShootArgs& args) const {
    const Ref<JovBaseCombatWeapon> weapon = GetWeapon(slotIndex);
    // False covers both an empty slot and a weapon that refuses; the caller cannot tell them
    // apart.
    return weapon && weapon->Shoot(args);
}

bool JovAbstractWeaponSystem::Reload(int32_t slotIndex) const {
    const Ref<JovBaseCombatWeapon> weapon = GetWeapon(slotIndex);
    return weapon && weapon->Reload();
}

// ---- The one in use

JovBaseHotWeapon* JovAbstractWeaponSystem::GetCurrentFirearm() const {
    // Null when nothing is in use, and also when the weapon in use is of another kind.
    return dynamic_cast<JovBaseHotWeapon*>(GetCurrentWeapon().Get());
}

bool JovAbstractWeaponSystem::CurrentWeaponCanShoot() const {
    const Ref<JovBaseCombatWeapon> weapon = GetCurrentWeapon();
    return weapon && weapon->CanShoot();
}

bool JovAbstractWeaponSystem::CurrentWeaponCanReload() const {
    const Ref<JovBaseCombatWeapon> weapon = GetCurrentWeapon();
    return weapon && weapon->CanReload();
}

bool JovAbstractWeaponSystem::Shoot(Vec3 point, Vec3 dir, const ShootArgs& args) const {
    const Ref<JovBaseCombatWeapon> weapon = GetCurrentWeapon();
    return weapon && weapon->Shoot(point, dir, args);
}

bool JovAbstractWeaponSystem::ChangeWeapon(int32_t slotIndex) {
    // Only the slot has to exist; it may be empty. A refused change leaves the last index alone.
    if (!SafeGetWeaponSlot(slotIndex) || slotIndex == m_currentWeaponIndex) return false;
    // Going from 1 to 2 leaves 2 as the current index and 1 as the last.
    m_lastChangedWeaponIndex = std::exchange(m_currentWeaponIndex, slotIndex);
    return true;
}

} // namespace varno
