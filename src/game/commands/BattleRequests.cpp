#include "game/commands/BattleRequests.h"

#include "game/clock/JovAsyncClient.h"
#include "protocol/Messages.h"

#include "varno_protocol_generated.h"

namespace varno {

namespace {
void AskBattleServer(fb::VarnoChannel channel) { JovAsyncClient::instance().Send(Packet::Empty(channel), true); }
} // namespace

void LoadingEnd() { AskBattleServer(fb::VarnoChannel::E_LOADING_END); }
void IsGameStarted() { AskBattleServer(fb::VarnoChannel::E_IS_GAME_STARTED); }
void LeaveFight() { AskBattleServer(fb::VarnoChannel::E_LEAVE_FIGHT); }
void BackToLobby() { AskBattleServer(fb::VarnoChannel::E_BACK_TO_LOBBY); }

} // namespace varno
