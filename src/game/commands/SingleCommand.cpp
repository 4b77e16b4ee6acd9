/*
 * Puts the sender's object number, the command type and the data into one CMDData2 and sends its
 * bytes on E_CMD2. When the pool lends no builder, nothing is sent and the caller is not told.
 */
#include "game/commands/SingleCommand.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "game/clock/JovAsyncClient.h"

#include "varno_channels_generated.h"

namespace varno {

void SendWrapped(flatbuffers::FlatBufferBuilder& builder, const JovAbstractPlayer& ent, fb::CMDType type,
                 CommandData data) {
    const uint8_t objID = JovPlayerManager::instance().GetPlayerObjIDFromUId(ent.entityUid);
    // The field is signed, so object number 200 travels as -56.
    builder.Finish(fb::CreateCMDData2(builder, static_cast<int8_t>(objID), type, data));
    JovAsyncClient::instance().Send(
        Packet::New(fb::VarnoChannel::E_CMD2, {builder.GetBufferPointer(), builder.GetSize()}), true);
}

void SendSingleCommand(const JovAbstractPlayer& ent, fb::CMDType type) {
    if (const auto builder = FlatBufferBuilderPool::instance().Fetch()) SendWrapped(*builder, ent, type, {});
}

} // namespace varno
