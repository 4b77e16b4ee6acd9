#pragma once

#include <string>

namespace practice {

class GameServer;

// Lets a text run once across the screens of all who are there.
void Announce(GameServer& server, const std::string& text);

} // namespace practice
