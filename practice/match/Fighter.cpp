/*
 * Derives a fighter's condition, place and equipment from the records that are sent to clients, so
 * there is no second copy to keep in step. Position and Yaw decode the packed words of `motion`,
 * and Put encodes them again, so what is read back has the precision of the packing.
 */
#include "practice/match/Fighter.h"

#include "data/StaticDataManager.h"
#include "protocol/BitFields.h"
#include "protocol/Quantisers.h"

#include "battle_generated.h"
#include "varno_protocol_generated.h"

namespace practice {

bool Fighter::IsAlive() const { return State() != fb::PlayerState::PLAYER_ST_DEAD; }

bool Fighter::CanAct() const { return record->gameStatus && IsAlive() && !IsKnockedDown(); }

bool Fighter::IsKnockedDown() const { return State() == fb::PlayerState::PLAYER_ST_DYING; }

bool Fighter::IsInTheAir() const { return !record->gameStatus || State() == fb::PlayerState::PLAYER_ST_PARACHUTING; }

Vec3 Fighter::Position() const { return compressed_64bit_postion().FromI64ToVector(motion.Pos); }

float Fighter::Yaw() const {
    const Vec3 ahead = compressed_quaternion().FromI32ToQuaternion(motion.quat) * Forward;
    return glm::degrees(std::atan2(ahead.x, ahead.z));
}

void Fighter::Put(Vec3 position, float yaw, Vec3 velocity) {
    motion.Pos = compressed_64bit_postion().VectorToI64(position, 0);
    motion.Velocity = compressed_linear_velocity().VectorToI32(velocity);
    motion.quat = compressed_quaternion().QuaternionToI32(FromEuler(0, yaw, 0));
    // The view direction is packed as thousandths of a radian. Wrapping the yaw first keeps it
    // below 6284, which fits 16 bits: 90 degrees become about 1571.
    motion.viewDir = JovBitUtility::PackShort2Int(ToInteger<int16_t>(glm::radians(Repeat(yaw, 360)) * 1000), 0);
}

WeaponPM* Fighter::WeaponIn(int32_t slot) const {
    const Shared<WeaponPM> weapon = record->weaponSlot.Get(slot);
    return weapon && weapon->rid > 0 ? &*weapon : nullptr;
}

Row<fbs::EnergyPlusData> Fighter::EnergySection() const {
    const Row config = StaticDataManager::instance().GetFightSceneConfig()->EnergyConfig();
    for (const fbs::EnergyPlusData* section : Each(config->EnergyPlusData())) {
        // The lower bound is excluded and the upper one included, so sections that share a bound
        // do not overlap.
        if (energy > section->EnergySectionMin() && energy <= section->EnergySectionMax()) return section;
    }
    return {};
}

} // namespace practice
