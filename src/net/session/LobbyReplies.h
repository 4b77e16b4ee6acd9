#pragma once

// The two requests that the lobby answers on their own channel, and not by a change of a model: the search for a player
// and the binding of an account.

namespace varno {

class JovBaseNetworkClient;

namespace LobbyReplies {
void Register(JovBaseNetworkClient& client);
void Deregister(JovBaseNetworkClient& client);
} // namespace LobbyReplies

} // namespace varno
