#include "battle/entity/JovAbstractWeaponSystem.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"

namespace varno {

void JovAbstractWeaponSystem::Initialize(std::span<const EntityWeaponSlot::Initializer> slotInitializer) {
    m_weaponSlots.clear();
    for (const auto& [firearmType, creator] : slotInitializer) {
        m_weaponSlots.push_back(creator ? creator(firearmType) : std::make_unique<EntityWeaponSlot>(firearmType));
    }
    OnInitialize();
}

int32_t JovAbstractWeaponSystem::ownerUid() const { return m_entity.entityUid; }

EntityWeaponSlot* JovAbstractWeaponSystem::SafeGetWeaponSlot(int32_t index) const {
    return index >= 0 && index < WeaponSlotCount() ? m_weaponSlots[static_cast<size_t>(index)].get() : nullptr;
}

bool JovAbstractWeaponSystem::IsSlotAvaiable(int32_t slotIndex) const {
    const EntityWeaponSlot* slot = SafeGetWeaponSlot(slotIndex);
    return slot && slot->IsEmpty();
}

bool JovAbstractWeaponSystem::MountWeapon(int32_t slotIndex, const Ref<JovBaseCombatWeapon>& weapon) {
    EntityWeaponSlot* slot = SafeGetWeaponSlot(slotIndex);
    return slot && slot->Mount(weapon);
}

Ref<JovBaseCombatWeapon> JovAbstractWeaponSystem::UnmountWeapon(int32_t slotIndex) {
    EntityWeaponSlot* slot = SafeGetWeaponSlot(slotIndex);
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
        if (SafeGetWeaponSlot(index)->IsWeapon(weapon)) return index;
    }
    return -1;
}

Vec3 JovAbstractWeaponSystem::GetFirePoint(int32_t) const {
    const Ref<JovEntityWrapper>& body = m_entity.playerController();
    return (body ? body->footPosition() : Vec3(0)) + m_entity.entityData().muzzleOffset();
}

bool JovAbstractWeaponSystem::ChangeWeapon(int32_t slotIndex) {
    if (!SafeGetWeaponSlot(slotIndex) || slotIndex == m_currentWeaponIndex) return false;
    m_lastChangedWeaponIndex = std::exchange(m_currentWeaponIndex, slotIndex);
    return true;
}

} // namespace varno
