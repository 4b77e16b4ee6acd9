#pragma once

// Ines, Marlo, Quill and Sable: accounts without a client, so that one player alone can try what takes several. After
// a moment they accept an invitation and get ready. One who leads queues as soon as the others are ready.

#include <string_view>

namespace practice {

class GameServer;
struct Account;

bool IsMadeUp(Account& account);
// Throws when there is none of that name.
Account& MadeUpPlayer(GameServer& server, std::string_view name);

} // namespace practice
