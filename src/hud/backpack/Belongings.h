#pragma once

// What the backpack window, the list of nearby things and the quick bars ask about the player of this device. All of it
// is looked up anew each time, since he may be gone.

#include "battle/pick/ItemInReach.h"
#include "core/Engine.h"

#include <string_view>
#include <vector>

namespace varno {

class JovBaseCombatWeapon;
class JovBaseHotWeapon;
class JovWeaponComponentData;
struct WeaponPM;

namespace Belongings {

constexpr int32_t firstFirearmSlot = 1, secondFirearmSlot = 2, grenadeSlot = 4;

Ref<JovColliderCollector> Collector();

Ref<JovBaseCombatWeapon> WeaponIn(int32_t slot);
Ref<JovBaseHotWeapon> FirearmIn(int32_t slot);
// The server's record of that slot, or none.
Shared<WeaponPM> RecordOf(int32_t slot);
// The firearm in that slot has a place for it, taken or not.
bool Fits(const JovWeaponComponentData& accessory, int32_t slot);
// Below 1 when he wears nothing there.
int32_t WornRid(fb::EquipmentType place);

// Empty for what is no item.
const std::string& NameOf(int32_t rid);
// The order of all lists: by kind, and within a kind the higher rid first.
bool ListedBefore(int32_t rid, int32_t otherRid);
// In that order, and without what is used up on the spot.
std::vector<ItemInReach> ListInReach(const JovColliderCollector& collector);

} // namespace Belongings

} // namespace varno
