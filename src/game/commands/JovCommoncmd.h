#pragma once

// The commands that do not wait for a game frame: each leaves at once on the battle's link, and is lost while that is
// down. The server decides, and answers with a change of the fight's models.
//
//     JovCommoncmd::SendChangeWeapon(*host, 1);

#include "core/Engine.h"
#include "engine/math/Math.h"
#include "protocol/ClientEnums.h"
#include "protocol/Messages.h"

#include <string_view>

namespace varno {

class JovAbstractPlayer;
class Packet;

// What the player waits for, and may break off.
enum class EProgressBarType : int32_t { UseItem, Aid, SumonTitan, Count };

namespace JovCommoncmd {

// ---- Moving and acting

// `force`: it was not the player who pressed the button.
void SendParachute(JovAbstractPlayer& ent, int32_t method, bool force);
void SendUseVehicle(JovAbstractPlayer& ent, int32_t uid, fb::VehicleUseType useState);
void SendSummonTitan(JovAbstractPlayer& ent, Vec3 pos, Quat quat);
void SendOpenDoor(JovAbstractPlayer& ent, int32_t uid, fb::DoorStatus doorState);
void SendAid(JovAbstractPlayer& ent, int32_t uid);
void SendUseSkill(JovAbstractPlayer& ent);
void SendCancelBar(JovAbstractPlayer& ent, EProgressBarType barType);
void SendMark(JovAbstractPlayer& ent, ESignalBtnType btnType, Vec2 pos, int32_t param);

// ---- Weapons

void SendChangeWeapon(JovAbstractPlayer& ent, int32_t index);
void SendOpenScope(JovAbstractPlayer& ent, bool isOpen);
void SendEquipGrenade(JovAbstractPlayer& ent, int32_t rid);
// From the backpack by its rid, from the ground by its uid, or out of a parcel.
void SendEquipWeaponComponent(JovAbstractPlayer& ent, int32_t rid, int32_t uid, int32_t sceneParcelUId,
                              int32_t parcelItemUId, int32_t slot, int32_t type);
void SendUnEquipWeaponComponent(JovAbstractPlayer& ent, bool isIntoPack, int32_t slot, int32_t type);

// ---- Items. A weaponSlot of 0 leaves the choice to GetChangeWeaponSlot.

void SendPickUpItem(JovAbstractPlayer& ent, int32_t uid, int32_t weaponSlot);
void SendPickUpParcel(JovAbstractPlayer& ent, int32_t packageUid, int32_t uid, int32_t rid, int32_t weaponSlot,
                      int32_t count);
// A bar on the screen runs down: one thing at a time. That bar sets it.
inline bool isProgressBarRunning = false;
// False when the rules forbid it just now.
bool SendUseItem(JovAbstractPlayer& ent, int32_t rid, int32_t entityUid);
void SendDropItem(JovAbstractPlayer& ent, int32_t rid, int32_t count);
void SendDropWeapon(JovAbstractPlayer& ent, int32_t rid, fb::WeaponSlotType weaponSlot);
void SendDropEquip(JovAbstractPlayer& ent, int32_t rid, fb::EquipmentType equipSlot);

// How many of them the player's backpack can still take; 0 for what does not go into it.
int32_t GetPickupableCount(int32_t rid, int32_t count);
// Where a weapon or a grenade goes that is picked up, or 0.
int32_t GetChangeWeaponSlot(JovAbstractPlayer& ent, int32_t rid);
// Where a piece of equipment goes, or -1.
int32_t GetChangeEquipSlot(int32_t rid);

// ---- Reports

// `minute` of the battle; 0 at its end.
void SendFightStat(int16_t fps, int16_t ping, int16_t pingcount, int8_t minute);
void Report(Vec2 pos, int8_t type, std::string_view str);
// For the caller to send. None while all builders are in use.
Packet* BuildRecordPacket(int32_t recT);

// To the lobby's server.
void SendWaferGacya(pb::RollTitanChipType type);

// ---- Not needed at the moment

void SendReborn(JovAbstractPlayer& ent);

} // namespace JovCommoncmd

} // namespace varno
