/*
 * Plays one session against a practice server and checks that an advert reward and an agent switch
 * survive a link that breaks before, during or after the request, without being done twice. The
 * reward handler counts in `given` and the switch handler writes to the player model, so both show
 * what the server really did. The steps share one session and one running count, so each expected
 * number builds on the step before and their order can't be changed.
 */
#include "core/values/GameStage.h"
#include "net/session/JovLobbyClient.h"
#include "net/session/JovReconnection.h"
#include "net/session/Session.h"
#include "net/session/requests/LoadoutRequests.h"
#include "net/session/requests/RewardRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "common_protocol_generated.h"
#include "varno_requests.pb.h"

namespace varno {
namespace {

// The server's answer stands only in the whole models, which come with each new link.
TEST_F(Session, WhatMustNotBeLostIsDoneOnceWhateverTheLinkDoes) {
    JovReconnection::CreateInstance();
    SetGameStage(EGameStage::E_GAME_STAGE_LOBBY);
    EnterLobby();
    int32_t given = 0;
    bool hears = true;
    server.On(fb::VarnoChannel::E_GAIN_ADV_REWARD, [&](practice::Client& client, const std::string&) {
        // With `hears` false the request still reaches the server but leaves no mark on the count
        // or the account.
        if (hears) server.AccountOf(client).adverts->advDailyCount = ++given;
    });
    const auto cutTheLink = [this] {
        server.CutLinks();
        RunOnline(8);
    };
    const auto earnWithoutALink = [this] {
        server.SetAway(true);
        RunOnline(1);
        GainAdvReward();
        RunOnline(3);
        server.SetAway(false);
        RunOnline(20);
    };

    earnWithoutALink();
    EXPECT_EQ(given, 1) << "earned without a link";
    cutTheLink();

    GainAdvReward();
    RunOnline(0.3);
    cutTheLink();
    EXPECT_EQ(given, 2) << "heard, and the link was lost before the answer";

    hears = false;
    GainAdvReward();
    RunOnline(0.3);
    hears = true;
    cutTheLink();
    EXPECT_EQ(given, 3) << "lost with the link";

    hears = false;
    GainAdvReward();
    // Unlike the step before, the link lives on for five seconds after the unheeded request.
    // Silence on a working link counts as a refusal, so the new link must not repeat it.
    RunOnline(5);
    hears = true;
    cutTheLink();
    EXPECT_EQ(given, 3) << "refused";

    const auto pings = [this] { return Heard(fb::VarnoChannel(common_fb::Channel::E_SYNC_TIME)); };
    hears = false;
    GainAdvReward();
    // Runs in tenths of a second until one more ping is heard, so that the cut falls right behind
    // it. That ping must not make the lost reward pass for refused.
    for (const int64_t before = pings(); pings() == before;) RunOnline(0.1);
    hears = true;
    cutTheLink();
    EXPECT_EQ(given, 4) << "lost with the link, whose last word was the end of a ping";

    GainAdvReward();
    RunOnline(0.3);
    // One reward is in flight and a second is earned while the server is away: 4 + 2 = 6.
    earnWithoutALink();
    EXPECT_EQ(given, 6) << "earned without a link, before the answer to another had come";

    server.On(fb::VarnoChannel::E_AGENT_SWITCH, [&](practice::Client& client, const std::string& payload) {
        pb::SwitchAgentParam param;
        param.ParseFromString(payload);
        auto& player = server.AccountOf(client).player;
        player->equipAgent = param.agentrid();
        player.Tell(player->equipAgent);
    });
    const int32_t worn = Models().PlayerPM()->equipAgent;
    // Switches away and back. Repeating only the first switch after the cut would leave worn + 1.
    for (const int32_t agent : {worn + 1, worn}) {
        SwitchAgent(agent);
        RunOnline(0.3);
    }
    cutTheLink();
    EXPECT_EQ(Models().PlayerPM()->equipAgent, worn) << "taken back";

    server.SetAway(true);
    RunOnline(1);
    SwitchAgent(worn + 1);
    server.SetAway(false);
    // Waits at most 200 × 0.1 = 20 seconds for the link, so the second choice comes as soon as it
    // is back. The later choice must win.
    for (int32_t tries = 0; tries < 200 && !JovLobbyClient::instance().IsConnected(); ++tries) RunOnline(0.1);
    SwitchAgent(worn + 2);
    RunOnline(20);
    EXPECT_EQ(Models().PlayerPM()->equipAgent, worn + 2) << "chosen before the first choice had left";
}

} // namespace
} // namespace varno
