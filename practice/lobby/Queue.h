#pragma once

// The wait for a match, for which a team comes and goes as one.

#include "protocol/Messages.h"

namespace practice {

class GameServer;
struct Account;

bool Is(Account& account, varno::fb::PlayerGameStatus status);
// Tells him, also when he is that already.
void Become(Account& account, varno::fb::PlayerGameStatus status);
bool IsInLobby(Account& account);

// With the whole team, or tells the leader why not.
void Enqueue(GameServer& server, Account& leader, varno::pb::FightMode mode);

// Refuses all who ask from now on, until LearnQueue.
void CloseQueue(GameServer& server);

} // namespace practice
