/*
 * Each query reads the status from PlayerPM afresh and keeps nothing, so an answer holds only
 * until the model changes.
 */
#include "lobby/match/PlayerStatus.h"

#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_protocol_generated.h"

namespace varno::PlayerStatus {

namespace {
bool Is(fb::PlayerGameStatus status) { return Models().PlayerPM()->status == static_cast<int32_t>(status); }
} // namespace

bool InLobby() { return Is(fb::PlayerGameStatus::LOBBY); }
bool Queued() { return Is(fb::PlayerGameStatus::MATCH); }
// A status other than the four named here makes all three queries false.
bool InMatch() { return Is(fb::PlayerGameStatus::LOADING) || Is(fb::PlayerGameStatus::FIGHT); }

} // namespace varno::PlayerStatus
