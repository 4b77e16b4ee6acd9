/*
 * Presses the lobby's match buttons by calling the panel and checks which requests reach the
 * server. The server merely notes the mode of each request, so no match comes of it. What may
 * stand between a press and its request is set up beforehand: the ping, the supplies and the
 * player's status. Time passes only in RunOnline, so a test has to run on before it looks at the
 * result.
 */
#include "core/events/EventManager.h"
#include "lobby/match/BareLobby.h"
#include "practice/Refuse.h"
#include "ui/window/MessageBox.h"
#include "ui/window/WaitingPanel.h"

#include "common_protocol_generated.h"
#include "varno_protocol_generated.h"
#include "varno_requests.pb.h"

namespace varno {
namespace {

struct MatchStart : BareLobby {
    MatchStart() {
        WaitingPanel::CreateWindow();
        server.On(fb::VarnoChannel::E_I_WANT_FIGHT, [this](practice::Client&, const std::string& payload) {
            pb::IWantFightParam param;
            EXPECT_TRUE(param.ParseFromString(payload));
            asked.push_back(param.mode());
        });
        // With supplies, so that no offer comes between a press and the request.
        Me().player->advSupplyRId = 56001;
        Me().player->advSupplyBuffRId = 56005;
        Me().player.Tell();
        // The highest ping that still passes without a question; at 200 the player is asked.
        SetPing(199);
    }
    void SetPing(int32_t milliseconds) {
        server.On(common_fb::Channel::E_SYNC_TIME, [=](practice::Client& client, const std::string&) {
            pb::TimeSyncAckDTO result;
            result.set_ping(milliseconds);
            client.Send(common_fb::Channel::E_PING_TIME, result);
        });
        // Long enough for the client to ask for the time again and take over the new ping.
        RunOnline(15);
    }
    // There may be no box at all yet, so the instance is checked first.
    static bool BoxIsShown() { return MessageBox::instance && MessageBox::instance->IsActive(); }

    std::vector<pb::FightMode> asked;
};

// The presses fall at 0, 0.5 and 1.2 seconds. The second is dropped, and it must not start the
// second anew: the third comes only 0.7 after it and still counts.
TEST_F(MatchStart, IsAskedForOnceASecondAtMost) {
    lobby->ForceFightTitan();
    RunOnline(0.5);
    lobby->ForceFightVarNoSolo();
    RunOnline(0.7);
    lobby->ForceFightVarNoQuadra();
    RunOnline(0.3);
    EXPECT_THAT(asked, testing::ElementsAre(pb::TITAN_TEAM, pb::TEAM_4));
}

TEST_F(MatchStart, WaitsForAYesOnASlowLink) {
    SetPing(200);
    lobby->ForceFightTitan();
    RunOnline(0.3);
    EXPECT_TRUE(BoxIsShown());
    EXPECT_THAT(asked, testing::IsEmpty());

    // Stands for a press on the box's button, 0 being the yes.
    EventManager::instance().BroadCast(EventID::MsgBox_Btn_Clicked, 0);
    RunOnline(0.3);
    EXPECT_THAT(asked, testing::ElementsAre(pb::TITAN_TEAM));
}

TEST_F(MatchStart, LeadsBackToAMatchThatStillRuns) {
    bool offered = false;
    subscriptions.Listen(EventID::OnReconnection_Request, this, [&] { offered = true; });
    Me().player->status = static_cast<int32_t>(fb::PlayerGameStatus::FIGHT);
    Me().player.Tell();
    RunOnline(0.3);
    lobby->ForceFightTitan();
    RunOnline(0.3);
    EXPECT_TRUE(offered);
    EXPECT_THAT(asked, testing::IsEmpty());
}

TEST_F(MatchStart, StopsWaitingWhenAMemberIsStillInAMatch) {
    lobby->ForceFightTitan();
    // Checked without running on: the panel has to be up as soon as the press returns.
    EXPECT_TRUE(WaitingPanel::instance->IsActive());
    practice::Refuse(Me(), &fbs::ErrorMapping::TeammateBattle);
    RunOnline(0.3);
    EXPECT_TRUE(BoxIsShown());
    EXPECT_FALSE(WaitingPanel::instance->IsActive());
}

} // namespace
} // namespace varno
