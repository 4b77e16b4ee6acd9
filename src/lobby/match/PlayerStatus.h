#pragma once

// Where the server says that the player is: in the lobby, in the queue (MATCH), or in a match that is loading or runs.
// The client never changes it; to hear of a change, Follow(ProxyModelIndex::PlayerPM_status, ...).

namespace varno::PlayerStatus {

bool InLobby();
bool Queued();
bool InMatch();

} // namespace varno::PlayerStatus
