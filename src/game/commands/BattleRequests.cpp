/*
 * Puts each request into a packet on its own channel and hands it to the battle client. Requests
 * with a value fill a protobuf message first; the others go through AskBattleServer as empty
 * packets. Nothing is kept here, and no function returns whether the packet went out.
 */
#include "game/commands/BattleRequests.h"

#include "game/clock/JovAsyncClient.h"
#include "protocol/Messages.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

namespace varno {

namespace {
void AskBattleServer(fb::VarnoChannel channel) { JovAsyncClient::instance().Send(Packet::Empty(channel), true); }
} // namespace

void MatchConfirm(int32_t fightUid) {
    pb::MatchConfirmDTO param;
    param.set_fightuid(fightUid);
    JovAsyncClient::instance().Send(Packet::New(fb::VarnoChannel::E_MATCH_CONFIRM, param), true);
}

void FetchFightScene(int32_t sceneUid) {
    pb::FetchFightSceneParam param;
    param.set_sceneuid(sceneUid);
    JovAsyncClient::instance().Send(Packet::New(fb::VarnoChannel::E_FETCH_FIGHT_SCENE, param), true);
}

void WatchFight(int32_t playerUid) {
    pb::WatchFightParam param;
    param.set_playeruid(playerUid);
    JovAsyncClient::instance().Send(Packet::New(fb::VarnoChannel::E_WATCH_FIGHT, param), true);
}

// The text goes into the message as it is given; no length or content is checked here.
void ChatFight(pb::ChatType type, const std::string& msg) {
    pb::ChatParam param;
    param.set_chattype(type);
    param.set_msg(msg);
    JovAsyncClient::instance().Send(Packet::New(fb::VarnoChannel::E_CHAT_FIGHT, param), true);
}

void LoadingEnd() { AskBattleServer(fb::VarnoChannel::E_LOADING_END); }
void IsGameStarted() { AskBattleServer(fb::VarnoChannel::E_IS_GAME_STARTED); }
void LeaveFight() { AskBattleServer(fb::VarnoChannel::E_LEAVE_FIGHT); }
// Differs from LeaveFight by the channel alone, so the two must not be swapped.
void QuitFight() { AskBattleServer(fb::VarnoChannel::E_BACK_TO_LOBBY); }

} // namespace varno
