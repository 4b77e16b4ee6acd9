#pragma once

// Builds, wraps and sends a command that leaves at once. This header is for the folder's own files.
//
//     SendSingleCommand(ent, fb::CMDType::FIRST_AID, fb::CreateCMD_FIRST_AID_Data, uid);

#include "protocol/FlatMessage.h"
#include "protocol/Messages.h"

#include "varno_protocol_generated.h"

namespace varno {

class JovAbstractPlayer;

using CommandData = flatbuffers::Offset<flatbuffers::Vector<int8_t>>;

// Finishes the command whose data, if it has any, are in this builder.
void SendWrapped(flatbuffers::FlatBufferBuilder& builder, const JovAbstractPlayer& ent, fb::CMDType type,
                 CommandData data);

// One that has no data.
void SendSingleCommand(const JovAbstractPlayer& ent, fb::CMDType type);

// The values are those of its table, in their order; each is cut to the size of its field.
template<class Table, class... Fields, class... Values>
void SendSingleCommand(const JovAbstractPlayer& ent, fb::CMDType type,
                       flatbuffers::Offset<Table> (&create)(flatbuffers::FlatBufferBuilder&, Fields...),
                       Values... values) {
    const auto builder = FlatBufferBuilderPool::instance().Fetch();
    if (!builder) return;
    const CommandData data =
        NestedMessage(*builder, [&](auto& inner) { return create(inner, static_cast<Fields>(values)...); });
    if (!data.IsNull()) SendWrapped(*builder, ent, type, data);
}

} // namespace varno
