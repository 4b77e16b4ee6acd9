#pragma once

// What pilot and titan take into a match.

#include "protocol/Messages.h"

#include <cstdint>

namespace varno {

// Without `needData` it only says that the player is looking.
void FetchTFxShopData(pb::TFxShopENUM shop, bool needData);
// It names the money, and the server the price.
void BuyTFxShopItem(pb::TFxShopENUM shop, int32_t itemRid, int32_t cashRid);
void BuyAgent(int32_t agentRid, int32_t cashRid);

void ChangeActiveTitan(int32_t titanUid);
void SwitchAgent(int32_t agentRid);
// The main weapon's slot is 0.
void EquipPilotFirearm(int32_t firearmUid, int32_t slot);
void EquipTitanFirearm(int32_t titanUid, int32_t firearmUid, int32_t slot);
// The slot is a PilotArmorENUM.
void EquipPilot(int32_t equipmentUid, int32_t slot);
// Active or passive: the server knows which.
void SwitchSkill(int32_t skillRid);
void SwitchTFxSkill(int32_t skillRid);
void RollTitanChip(pb::RollTitanChipType type);

} // namespace varno
