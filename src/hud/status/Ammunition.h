#pragma once

// What the widgets that count cartridges have in common.

#include "core/Engine.h"

namespace varno {

class JovAbstractPlayer;
class JovBaseHotWeapon;

// Null for an empty slot, for grenades, and without an owner.
JovBaseHotWeapon* FirearmIn(const Ref<JovAbstractPlayer>& owner, int32_t slot);
JovBaseHotWeapon* FirearmInHand(const Ref<JovAbstractPlayer>& owner);
// Outside the firearm of that slot. An endless reserve counts as one magazine.
int32_t ReserveAmmo(const Ref<JovAbstractPlayer>& owner, int32_t slot);

} // namespace varno
