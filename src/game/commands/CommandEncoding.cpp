/*
 * Turns a user command into the CMDData table that goes into a message. GetCmdT picks the type
 * from typesOfActions and the posture bits, and FB_BuildCommand looks that type up in
 * payloadsOfTypes to find the function that writes its data. The data is built through
 * NestedMessage and then wrapped together with the type; a type without a row travels alone. Both
 * tables are searched from the top, so the first matching row counts.
 */
#include "game/commands/CommandEncoding.h"

#include "battle/entity/ShotRecords.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "protocol/FlatMessage.h"

#include "varno_protocol_generated.h"

#include <algorithm>

namespace varno {

namespace {

using flatbuffers::FlatBufferBuilder;
using flatbuffers::Offset;

// One row of the lookup from button to type. With yieldsToPosture set, a crouch or grovel bit in
// buttonState wins over the action's own type.
struct TypeOfAction {
    ActionButton action;
    fb::CMDType type;
    bool yieldsToPosture = false;
};

// Several actions may share a type: the four weapon buttons all become CHANGE_WEAPON. An action
// without a row here is judged by its posture bits alone.
constexpr TypeOfAction typesOfActions[] = {
    {e_Action_Button_Pick_Item, fb::CMDType::PICK_ITEM},
    {e_Action_Button_Drop_Item, fb::CMDType::DROP_ITEM},
    {e_Action_Button_ChangeWeapon_0, fb::CMDType::CHANGE_WEAPON},
    {e_Action_Button_ChangeWeapon_1, fb::CMDType::CHANGE_WEAPON},
    {e_Action_Button_ChangeWeapon_2, fb::CMDType::CHANGE_WEAPON},
    {e_Action_Button_ChangeWeapon_3, fb::CMDType::CHANGE_WEAPON},
    {e_Action_Button_Reload, fb::CMDType::RELOAD_WEAPON},
    {e_Action_Button_UseItem, fb::CMDType::USE_ITEM},
    {e_Action_Button_Shoot, fb::CMDType::SHOOT},
    {e_Action_Button_Door, fb::CMDType::TOGGLE_DOOR},
    {e_Action_Button_Parachute, fb::CMDType::PARACHUTING},
    {e_Action_Button_EquipWeaponComponent, fb::CMDType::EQUIPMENT_ACCESSORIES},
    {e_Action_Button_PickParcel_Item, fb::CMDType::PICK_PARCEL},
    {e_Action_Button_OpenScope, fb::CMDType::SCOPE_TRIGGER},
    {e_Action_Button_Aim, fb::CMDType::AIM, true},
    {e_Action_Button_VehicleHit, fb::CMDType::VEHICLE_HIT, true},
    {e_Action_Button_GenericShoot, fb::CMDType::GENERIC_SHOOT, true},
    {e_Action_Button_BulletHit, fb::CMDType::BULLET_HIT, true},
    {e_Action_Button_ZevavBulletHit, fb::CMDType::ZEVAV_BULLET_HIT, true},
    {e_Action_Button_Fall_Landed, fb::CMDType::FELL_LANDED, true},
};

// Keeps the low eight bits, read as signed: 5 stays 5, but 200 becomes -56. Values outside -128 to
// 127 do not survive.
int8_t LowByte(int32_t value) { return static_cast<int8_t>(value); }

// Writes one table per hit and then the vector of their offsets. The offsets belong to this
// builder, so the shared list is emptied first; CreateVector copies it, which lets the next call
// use it again. As the list is static, calls must not overlap, for instance from two threads.
auto BuildTargets(FlatBufferBuilder& to, const JovUserCommand& command, bool withDirectHits) {
    static std::vector<Offset<fb::SHOOT_HIT_TARGET_Data>> targets; // keeps its room
    targets.clear();
    for (const Lent<JovShootTarget>& hit : command.targetList) {
        targets.push_back(fb::CreateSHOOT_HIT_TARGET_Data(to, hit->targetUId, hit->hitOffset, LowByte(hit->hitPart),
                                                          LowByte(withDirectHits ? hit->directlyHit : 0)));
    }
    return to.CreateVector(targets);
}

// The types that say more than their name.
struct PayloadOfType {
    fb::CMDType type;
    Offset<void> (*build)(FlatBufferBuilder& to, const JovUserCommand& c);
};

constexpr PayloadOfType payloadsOfTypes[] = {
    {fb::CMDType::SHOOT,
     [](FlatBufferBuilder& to, const JovUserCommand& c) {
         return fb::CreateCMD_SHOOT_Data_1(to, BuildTargets(to, c, false), c.hitAction).Union();
     }},
    {fb::CMDType::AIM,
     [](FlatBufferBuilder& to, const JovUserCommand& c) { return fb::CreateCMD_AIM_Data(to, c.flag).Union(); }},
    {fb::CMDType::RELOAD_WEAPON,
     [](FlatBufferBuilder& to, const JovUserCommand& c) {
         return fb::CreateCMD_RELOAD_WEAPON_Data(to, LowByte(c.weaponSlotIndex)).Union();
     }},
    {fb::CMDType::VEHICLE_HIT,
     [](FlatBufferBuilder& to, const JovUserCommand& c) {
         // A null pointer leaves the field out of the table, where an empty list would still write
         // a vector of length 0.
         const auto* rammed = c.vehicleHitTargetList.empty() ? nullptr : &c.vehicleHitTargetList;
         return fb::CreateCMD_VEHICLE_HIT_DataDirect(to, rammed, c.vehicleImpactVel).Union();
     }},
    {fb::CMDType::GENERIC_SHOOT,
     [](FlatBufferBuilder& to, const JovUserCommand& c) {
         return fb::CreateCMD_GENERIC_Shoot(to, LowByte(c.weaponSlotIndex), c.shootDir, LowByte(c.actionCyclingId),
                                            c.userParam)
             .Union();
     }},
    {fb::CMDType::FELL_LANDED,
     [](FlatBufferBuilder& to, const JovUserCommand& c) {
         return fb::CreateCMD_FELL_LANDED_Data(to, c.fallHeight).Union();
     }},
    {fb::CMDType::BULLET_HIT,
     [](FlatBufferBuilder& to, const JovUserCommand& c) {
         return fb::CreateCMD_BULLET_HIT_Data(to, BuildTargets(to, c, true), LowByte(c.weaponSlotIndex),
                                              LowByte(c.powerLevel), c.explodePos, c.hitAction)
             .Union();
     }},
    {fb::CMDType::ZEVAV_BULLET_HIT,
     [](FlatBufferBuilder& to, const JovUserCommand& c) {
         return fb::CreateCMD_ZEVAV_BULLET_HIT_Data(to, c.uid, c.rid, BuildTargets(to, c, false), c.explodePos,
                                                    c.hitAction)
             .Union();
     }},
};

} // namespace

// An action with a firm type wins outright, so shooting while crouched is SHOOT. Aiming while
// crouched is CROUCH, and then the aim flag is not sent either, as CROUCH has no payload row. With
// both posture bits set, crouch wins.
fb::CMDType GetCmdT(const JovUserCommand& command) {
    const auto* own = std::ranges::find(typesOfActions, command.actionButton, &TypeOfAction::action);
    const bool hasOwn = own != std::end(typesOfActions);
    if (hasOwn && !own->yieldsToPosture) return own->type;
    if (command.buttonState & e_Button_State_Crouch) return fb::CMDType::CROUCH;
    if (command.buttonState & e_Button_State_Grovel) return fb::CMDType::GROVEL;
    if (hasOwn) return own->type;
    // STAND needs a wholly empty command; another button bit, or an action without a row, ends as
    // UNKNOWN.
    const bool idle = command.buttonState == 0 && command.actionButton == e_Action_Button_None;
    return idle ? fb::CMDType::STAND : fb::CMDType::UNKNOWN;
}

Offset<fb::CMDData> FB_BuildCommand(FlatBufferBuilder& builder, const JovUserCommand& command) {
    const fb::CMDType type = GetCmdT(command);
    const auto* payload = std::ranges::find(payloadsOfTypes, type, &PayloadOfType::type);
    const bool isShot = type == fb::CMDType::SHOOT;
    // A shot with an empty target list goes as a bare SHOOT and raises neither hit event below.
    const bool missed = isShot && command.targetList.empty();
    if (payload == std::end(payloadsOfTypes) || missed) return fb::CreateCMDData(builder, type);

    if (isShot) {
        EventManager::instance().BroadCast(command.isOpenScope ? EventID::EVT_SHOOT_WITH_SCOPE_AND_HIT
                                                               : EventID::EVT_SHOOT_HIT);
    }
    const auto data = NestedMessage(builder, [&](FlatBufferBuilder& inner) { return payload->build(inner, command); });
    if (data.IsNull()) return {};
    return fb::CreateCMDData(builder, type, data);
}

} // namespace varno
