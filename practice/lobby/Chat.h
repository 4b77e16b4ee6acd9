#pragma once

#include "protocol/Messages.h"

#include <string>

namespace practice {

class GameServer;
struct Account;

// To a friend or to the team, in the lobby. One who is made up answers after a moment.
void Say(GameServer& server, Account& writer, varno::pb::ChatType type, const std::string& text, int32_t friendUid = 0);

} // namespace practice
