/*
 * Names the localized texts of the loadout screens by id, and chooses between the two labels for
 * reloading: method 1 gets reloadTimePerShell, any other value reloadTime.
 */
#pragma once

#include <cstdint>

namespace varno::LoadoutTexts {

// Each value has to match an entry of the localization data. The numbers have gaps, so none can be
// worked out from its neighbour.
constexpr int32_t emptySlot = 19150;
constexpr int32_t bought = 19293;
constexpr int32_t titanWeapon1 = 19419;
constexpr int32_t titanWeapon2 = 19420;
constexpr int32_t pilotWeapon1 = 19421;
constexpr int32_t pilotWeapon2 = 19422;
constexpr int32_t damage = 19433;
constexpr int32_t timeBetweenShots = 19434;
constexpr int32_t magazine = 19435;
constexpr int32_t reloadTime = 19436;
// Far from the id of its counterpart above, so ReloadTimeOf chooses by name and not by an offset.
constexpr int32_t reloadTimePerShell = 926052;
constexpr int32_t weakness = 19444;
constexpr int32_t upgrading = 19445;
constexpr int32_t upgrade = 19446;
constexpr int32_t fromTitanLevel = 19450;
constexpr int32_t fromPlayerLevel = 19451;
constexpr int32_t armour = 19453;
constexpr int32_t pilots = 19471;
constexpr int32_t range = 19533;
constexpr int32_t skillLevel = 19541;
constexpr int32_t titanChanged = 30043;
constexpr int32_t weaponChanged = 30044;
constexpr int32_t armourChanged = 30045;

// By a weapon's ReloadMethod: some are loaded shell by shell.
constexpr int32_t ReloadTimeOf(int32_t method) { return method == 1 ? reloadTimePerShell : reloadTime; }

} // namespace varno::LoadoutTexts
