/*
 * Gathers each player's commands of a game frame and sends them to the server as one packet.
 * Events fill m_collectors, FillMovementCmd gives every collector a movement command, and EndFrame
 * copies the result into m_mergeCollectors. Flush then turns each merged collector into a record
 * with the player's state after the simulation, and Upload writes, encodes and sends the records.
 * The order matters: a collector without a movement command yields no record.
 */
#include "game/commands/JovUsercmdGenerator.h"

#include "battle/entity/JovEntityManager.h"
#include "battle/player/JovPlayerManager.h"
#include "core/pool/SharedBuffer.h"
#include "engine/base/Log.h"
#include "game/clock/JovAsyncClient.h"
#include "game/commands/CommandEncoding.h"
#include "game/commands/OwnMovement.h"
#include "net/session/SessionHooks.h"
#include "protocol/FlatBufferBuilderPool.h"
#include "protocol/JovCrypt.h"
#include "protocol/Quantisers.h"

#include "varno_channels_generated.h"
#include "varno_protocol_generated.h"

#include <algorithm>

namespace varno {

namespace {

// Counted into the buffer's size ahead of the records, so it has to cover what UploadWriter puts
// before them.
constexpr size_t uploadHeaderSize = 13;
constexpr size_t mostVehiclesInRecord = 255;

// Null when no player has this id; callers have to check.
Ref<JovAbstractPlayer> EntityOfObjID(uint8_t objID) {
    const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayerByObjID(objID);
    return player ? player->playerEntity() : nullptr;
}

bool IsPosture(fb::CMDType type) {
    return type == fb::CMDType::STAND || type == fb::CMDType::CROUCH || type == fb::CMDType::GROVEL;
}

} // namespace

void JovUsercmdGenerator::UnInit() {
    CleanUpAllUnackedPackets();
    Clear();
}

void JovUsercmdGenerator::Clear() {
    // Merged commands go too, so Flush has to run before the next BeginFrame or they are lost.
    m_mergeCollectors.clear();
    m_collectors.clear();
}

// Finds the player's collector or adds one at the end. The reference outlives growth of the list,
// since the list holds handles and not the collectors themselves.
JovUsercmdWrap& JovUsercmdGenerator::CollectorOf(uint8_t objID, Collectors& among) {
    const auto found = std::ranges::find(among, objID, &JovUsercmdWrap::objID);
    if (found != among.end()) return **found;
    JovUsercmdWrap& collector = *among.emplace_back(SmartReferencePool::Fetch<JovUsercmdWrap>());
    collector.objID = objID;
    return collector;
}

// A jump is replaced here: the server sees it in the player's state.
void JovUsercmdGenerator::FillMovementCmd() {
    for (const Lent<JovUsercmdWrap>& collector : m_collectors) {
        const JovUserCommand* movement = collector->Find(JovUsercmdWrap::kMovementCmdID);
        // A posture command from this frame's events stays. A missing one, as after a mere shot,
        // or one of another type is replaced, so that afterwards each collector has an entry under
        // kMovementCmdID.
        if (movement && IsPosture(GetCmdT(*movement))) continue;
        JovUserCommand& fresh = collector->Put(JovUsercmdWrap::kMovementCmdID, JovUserCommand::New());
        if (const auto player = EntityOfObjID(collector->objID)) BuildLocalPlayerMovementCommand(*player, fresh);
    }
}

void JovUsercmdGenerator::EndFrame() {
    for (const Lent<JovUsercmdWrap>& collector : m_collectors) {
        // Merging clones the commands, because clearing m_collectors below lets go of the
        // originals.
        CollectorOf(collector->objID, m_mergeCollectors).mergeFrom(*collector);
    }
    m_collectors.clear();
}

void JovUsercmdGenerator::Flush() {
    if (m_mergeCollectors.empty()) return;
    // Only ever grows, so that the records keep their buffers from frame to frame. Entries past
    // count are left over and must not be sent.
    if (m_records.size() < m_mergeCollectors.size()) m_records.resize(m_mergeCollectors.size());
    size_t count = 0;
    for (const Lent<JovUsercmdWrap>& collector : m_mergeCollectors) {
        // A collector that fails leaves its record to the next one: if the second of three fails,
        // the third fills record 1 and two records are uploaded.
        if (PostCollectionsOfNetworkCommand(*collector, m_records[count])) ++count;
    }
    m_mergeCollectors.clear();
    if (!Hooks<SessionHooks>().IsGameEnd()) Upload(std::span(m_records).first(count));
}

bool JovUsercmdGenerator::PostCollectionsOfNetworkCommand(const JovUsercmdWrap& collector,
                                                          z_ClientSyncSnapshot& record) {
    const Ref<JovAbstractPlayer> player = EntityOfObjID(collector.objID);
    // Find hands out a mutable command even from a const collector; the values are refreshed in it
    // further down.
    JovUserCommand* movement = collector.Find(JovUsercmdWrap::kMovementCmdID);
    // PackCommands stands last because it also notes the posture as told, which must not happen
    // for a player who gets no record. It still sees the movement command as it was before the
    // refresh below.
    if (!player || !movement || !PackCommands(collector, *movement, record)) return false;

    // As the frame's simulation has left him.
    BuildLocalPlayerMovementCommand(*player, *movement);
    record.objID = collector.objID;
    // The player's state is packed into the same 64-bit word as the position.
    record.pos = compressed_64bit_postion().VectorToI64(PositionToUpload(*player), player->playerState());
    record.quat = movement->quat;
    record.view = movement->viewDir;
    record.velocity = movement->velocity;
    record.playerMotionState = movement->motionState;
    record.playerParam = player->syncData.getI32();
    PackVehicles(record);
    return true;
}

bool JovUsercmdGenerator::PackCommands(const JovUsercmdWrap& collector, const JovUserCommand& movement,
                                       z_ClientSyncSnapshot& record) {
    const auto builder = FlatBufferBuilderPool::instance().Fetch();
    // Leaves before the posture table is touched, so the posture still counts as news next time.
    if (!builder) return false;
    const fb::CMDType posture = GetCmdT(movement);
    // Stores the new posture and compares it with the old one in one step. An empty entry differs
    // from every posture, so the first is always news: STAND, STAND, CROUCH packs the first and
    // the third.
    const bool postureIsNews = std::exchange(m_lastMovementStateTbl[collector.objID], posture) != posture;

    static std::vector<flatbuffers::Offset<fb::CMDData>> packed; // keeps its room
    packed.clear();
    const auto pack = [&](const JovUserCommand& command) {
        // A command for which no table is built is left out of the list.
        if (const auto table = FB_BuildCommand(*builder, command); !table.IsNull()) packed.push_back(table);
    };
    // The movement command is packed only for a change of posture; the record itself carries
    // position, view and velocity in any case.
    for (const auto& [key, command] : collector.usercmd) {
        if (key != JovUsercmdWrap::kMovementCmdID || postureIsNews) pack(*command);
    }
    for (const Lent<JovUserCommand>& command : collector.unmergableCmds) pack(*command);

    // FlatBuffers does not allow tables to be nested while they are built, so all commands are
    // finished before the vector and the list around them.
    builder->Finish(fb::CreateCMDDataList(*builder, builder->CreateVector(packed)));
    // The bytes belong to the pooled builder, so the record takes a copy.
    record.cmdListData.assign(builder->GetBufferPointer(), builder->GetBufferPointer() + builder->GetSize());
    return true;
}

// All that this device simulates ride along in every record, whoever drives them.
void JovUsercmdGenerator::PackVehicles(z_ClientSyncSnapshot& record) {
    JovEntityManager::instance().GetEntities(
        [](JovAbstractPlayer& ent, JovAbstractPlayer*) { return ent.IsVehicle() && ent.NeedSaveSnapshot(); }, nullptr,
        m_vehicles);
    // Records are reused, so the vehicles of an earlier upload have to go first.
    record.vehicleData.clear();
    for (const Ref<JovAbstractPlayer>& vehicle : m_vehicles) {
        // Vehicles beyond the limit are left out of this record.
        if (record.vehicleData.size() == mostVehiclesInRecord) break;
        JovSnapShotData state;
        vehicle->SaveSnapshot(state);
        record.vehicleData.push_back({.uid = vehicle->entityUid,
                                      .pos = state.position,
                                      .quat = state.rotation,
                                      .param0 = state.param0,
                                      .velocity = state.LinearVel,
                                      .param1 = state.param1});
    }
}

void JovUsercmdGenerator::Upload(std::span<const z_ClientSyncSnapshot> records) {
    // The sizes are added up first, so that a single buffer holds the whole upload.
    size_t size = uploadHeaderSize;
    for (const z_ClientSyncSnapshot& record : records) size += record.size();
    const Lent<SharedBuffer> room(JovUtility::FetchSharedBuffer(size));

    JovAsyncClient& client = JovAsyncClient::instance();
    const GameClock& clock = client.clock();
    ByteWriter writer(room->buffer);
    UploadWriter upload(writer, clock.clientFrame(), clock.realGameTime(), clock.snapshotSequence());
    for (const z_ClientSyncSnapshot& record : records) {
        // A record that is refused is logged and the remaining ones are still tried.
        if (!upload.Add(record)) Log::Error("The frame of object {} does not fit into an upload", record.objID);
    }

    // Takes only what was written, as the buffer may be longer. The encoding works in place and so
    // has to come before the packet is made from these bytes.
    const std::span<uint8_t> bytes = std::span(room->buffer).first(writer.Position());
    JovCrypt::Encode(bytes);
    OnSend(clock.clientFrame());
    // Sent unreliably: the transport does not repeat a lost packet.
    client.Send(Packet::New(fb::VarnoChannel::E_CMD1, bytes), false,
                {.packet_reliability = PacketReliability::UNRELIABLE});
}

} // namespace varno
