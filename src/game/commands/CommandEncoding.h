#pragma once

// How a user command travels.

#include "game/commands/JovUserCommand.h"
#include "protocol/Messages.h"

#include <flatbuffers/flatbuffer_builder.h>

namespace varno {

// Follows from its action, and from its posture where the action has no type or yields to that.
fb::CMDType GetCmdT(const JovUserCommand& command);

// Null when there is no builder left for its data.
flatbuffers::Offset<fb::CMDData> FB_BuildCommand(flatbuffers::FlatBufferBuilder& builder,
                                                 const JovUserCommand& command);

} // namespace varno
