/*
 * Takes the muzzle offset from the titan's row and the ammunition from the server's model of the
 * vehicle.
 */
#include "battle/vehicle/JovVehicleData.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "data/StaticDataManager.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightVehiclePM.h"

#include "titan_generated.h"

namespace varno {

void JovVehicleData::Initialize() {
    const Row muzzle = StaticDataManager::instance().TryGetTFTitan(m_master.entityRid)->MuzzleOffset();
    m_muzzleOffset = {muzzle->X(), muzzle->Y(), muzzle->Z()};
}

// The bullet type is ignored, since the slot's record holds the total. 90 gives 90; -1 with 30 to
// the magazine gives 30.
int32_t JovVehicleData::GetAmmoCount(int32_t slotIndex, int32_t) {
    const Shared<FightVehiclePM> record = JovUtility::GetVehiclePm(m_master.entityUid);
    const Shared<FightVehicleWeaponPM> weapon = record ? record->weaponSlot.Get(slotIndex) : nullptr;
    if (!weapon) return 0;
    // With an endless supply there is always a magazine more.
    return weapon->totalAmmo < 0 ? weapon->ammoPerMag : weapon->totalAmmo;
}

} // namespace varno
