/*
 * Answers for a slot from the weapon in it, or from the slot's own type while there is none.
 */
#include "battle/entity/EntityWeaponSlot.h"

#include "battle/weapon/JovBaseCombatWeapon.h"

namespace varno {

int32_t EntityWeaponSlot::GetWeaponType() const {
    return m_anyWeaponRef ? m_anyWeaponRef->GetWeaponType() : m_firearmType;
}

bool EntityWeaponSlot::IsEmpty() const { return !m_anyWeaponRef || m_anyWeaponRef->PickableItemAttachable(); }

Ref<JovBaseCombatWeapon> JovFixedEntityWeaponSlot::Unmount() {
    if (AnyWeaponRef()) AnyWeaponRef()->Drop(Vec3(0));
    // The weapon itself stays in the slot, so there is none to hand over.
    return {};
}

} // namespace varno
