// What players write to each other in the lobby. The server does not send the writer his own lines.
#pragma once

#include "protocol/Messages.h"

#include <cstdint>
#include <string>

namespace varno {

// `toWho` is for a line to a friend.
void ChatLobby(pb::ChatType type, const std::string& msg, int32_t toWho = 0);
void ChatHistory(int32_t friendUid);

} // namespace varno
