/*
 * Sends commands and reports straight to the server. Most commands name a type and hand
 * SendSingleCommand the generated function that writes their data, with its arguments; those
 * without data, such as CAST_SPELL, pass the type alone. Fight reports go through SendReport on
 * the E_CMD4 channel.
 */
#include "game/commands/JovCommoncmd.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "game/clock/JovAsyncClient.h"
#include "game/commands/SingleCommand.h"
#include "game/telemetry/JovStatisticUtil.h"
#include "game/utility/Fighters.h"
#include "net/session/requests/LoadoutRequests.h"
#include "protocol/Quantisers.h"

#include "varno_channels_generated.h"

namespace varno::JovCommoncmd {

namespace {

// Builds the report as a nested message in a borrowed builder, then wraps it with its type.
// Without a builder, or when the nested data comes back null, the report is dropped and the caller
// is not told.
template<class Build> void SendReport(fb::CMD4Type type, const Build& build) {
    const auto builder = FlatBufferBuilderPool::instance().Fetch();
    if (!builder) return;
    const CommandData data = NestedMessage(*builder, build);
    if (data.IsNull()) return;
    builder->Finish(fb::CreateCMD4Data(*builder, static_cast<int8_t>(type), data));
    JovAsyncClient::instance().Send(
        Packet::New(fb::VarnoChannel::E_CMD4, {builder->GetBufferPointer(), builder->GetSize()}), true);
}

// A new kind of bar needs its own case, or SendCancelBar sends UNKNOWN for it.
fb::CMDType CancelOf(EProgressBarType barType) {
    switch (barType) {
    case EProgressBarType::UseItem:
        return fb::CMDType::USE_ITEM_CANCEL;
    case EProgressBarType::Aid:
        return fb::CMDType::FIRST_AID_CANCEL;
    case EProgressBarType::SumonTitan:
        return fb::CMDType::DRIVE_TITAN_CANCEL;
    default:
        return fb::CMDType::UNKNOWN;
    }
}

} // namespace

void SendParachute(JovAbstractPlayer& ent, int32_t method, bool force) {
    SendSingleCommand(ent, fb::CMDType::PARACHUTING, fb::CreateCMD_PARACHUTING_Data, method);
    // Only a press by the player of this device counts for the statistics; a forced opening is
    // sent just the same but not recorded.
    if (!force && JovUtility::IsHostPlayer(&ent)) JovStatisticUtil::instance().SetHasPushedParachuteButton();
}

void SendUseVehicle(JovAbstractPlayer& ent, int32_t uid, fb::VehicleUseType useState) {
    SendSingleCommand(ent, fb::CMDType::USE_VEHICLE, fb::CreateCMD_USE_VEHICLE, uid, useState);
}

void SendSummonTitan(JovAbstractPlayer& ent, Vec3 pos, Quat quat) {
    // Position and rotation each go as one packed integer.
    SendSingleCommand(ent, fb::CMDType::SUMMON_TITAN, fb::CreateCMD_SUMMON_TITAN_Data,
                      compressed_64bit_postion().VectorToI64(pos, 0), compressed_quaternion().QuaternionToI32(quat));
}

void SendOpenDoor(JovAbstractPlayer& ent, int32_t uid, fb::DoorStatus doorState) {
    // Listeners hear of the request before it is sent, not of the server's answer, so the door may
    // still stay as it is.
    EventManager::instance().BroadCast(EventID::Send_Toggle_Door, uid, doorState);
    SendSingleCommand(ent, fb::CMDType::TOGGLE_DOOR, fb::CreateCMD_TOGGLE_DOOR_Data, uid, doorState);
}

void SendAid(JovAbstractPlayer& ent, int32_t uid) {
    SendSingleCommand(ent, fb::CMDType::FIRST_AID, fb::CreateCMD_FIRST_AID_Data, uid);
}

void SendUseSkill(JovAbstractPlayer& ent) { SendSingleCommand(ent, fb::CMDType::CAST_SPELL); }

void SendCancelBar(JovAbstractPlayer& ent, EProgressBarType barType) { SendSingleCommand(ent, CancelOf(barType)); }

void SendMark(JovAbstractPlayer& ent, ESignalBtnType btnType, Vec2 pos, int32_t param) {
    SendSingleCommand(ent, fb::CMDType::MARK, fb::CreateCMD_MARK_Data, pos.x, pos.y, param, btnType);
}

void SendReborn(JovAbstractPlayer& ent) { SendSingleCommand(ent, fb::CMDType::REBORN); }

void SendChangeWeapon(JovAbstractPlayer& ent, int32_t index) {
    SendSingleCommand(ent, fb::CMDType::CHANGE_WEAPON, fb::CreateCMD_CHANGE_WEAPON_Data, index);
}

void SendOpenScope(JovAbstractPlayer& ent, bool isOpen) {
    SendSingleCommand(ent, fb::CMDType::SCOPE_TRIGGER, fb::CreateCMD_SCOPE_TRIGGER_Data, isOpen);
}

// ---- Reports

void SendFightStat(int16_t fps, int16_t ping, int16_t pingcount, int8_t minute) {
    SendReport(fb::CMD4Type::ClientFightStat,
               [&](auto& to) { return fb::CreateCMD4_ClientFightStat_Data(to, fps, ping, pingcount, minute); });
}

void Report(Vec2 pos, int8_t type, std::string_view str) {
    SendReport(fb::CMD4Type::FightErrorReport, [&](auto& to) {
        // The view need not end in a zero, so its length is passed along. An empty view may hold a
        // null pointer, which "" replaces.
        const auto text = to.CreateString(str.empty() ? "" : str.data(), str.size());
        return fb::CreateCMD4_FightErrorReport_Data(to, ToInteger(pos.x), ToInteger(pos.y), type, text);
    });
}

Packet* BuildRecordPacket(int32_t recT) {
    const auto builder = FlatBufferBuilderPool::instance().Fetch();
    if (!builder) return nullptr;
    // E_CMD3 carries its table directly, with no type or nested data around it.
    builder->Finish(fb::CreateCMD3LogData(*builder, recT));
    return Packet::New(fb::VarnoChannel::E_CMD3, {builder->GetBufferPointer(), builder->GetSize()});
}

void SendWaferGacya(pb::RollTitanChipType type) {
    // The zero value of the enum sends nothing.
    if (type != pb::RollTitanChipType{}) RollTitanChip(type);
}

} // namespace varno::JovCommoncmd
