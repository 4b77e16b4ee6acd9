#pragma once

// Turns the protocol's enumerations into the client's own and back. A value without a counterpart costs one error line
// and gives Count, or the protocol's value 0.

#include "protocol/ClientEnums.h"
#include "protocol/Messages.h"

namespace varno::AdaptUtility {

EEquipSlotType AdaptEquipSlotType(fb::EquipmentType type);
fb::EquipmentType AdaptEquipSlotType(EEquipSlotType slot);

EWeaponSlotType AdaptWeaponSlotType(fb::WeaponSlotType type);
fb::WeaponSlotType AdaptWeaponSlotType(EWeaponSlotType slot);

EWeaponComponentSlotType AdaptWeaponComponentSlotType(fb::FirearmsAccessoriesType type);
fb::FirearmsAccessoriesType AdaptWeaponComponentSlotType(EWeaponComponentSlotType slot);

ECharactorSex AdaptSex(pb::GenderType gender);
pb::GenderType AdaptSex(ECharactorSex sex);

EDeadCouse AdaptDeadCause(pb::KillByType type, bool isHead);

ESettlmentRewardDetailType AdaptSettlementRewardDetailType(pb::TFX_FightRewardType type, bool isWin);

// False, and Count for both, when the board is none.
bool AdaptLeaderboardType(pb::LeaderboardType board, EFightMode& mode, ERankType& rank);
pb::LeaderboardType AdaptLeaderboardType(EFightMode mode, ERankType rank);

} // namespace varno::AdaptUtility
