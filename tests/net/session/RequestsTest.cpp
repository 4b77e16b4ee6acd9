// What the server hears of each request. The channels stand here as numbers, as the servers know them.
#include "net/session/JovLobbyClient.h"
#include "net/session/requests/AccountRequests.h"
#include "net/session/requests/FriendRequests.h"
#include "net/session/requests/MatchRequests.h"
#include "net/session/requests/MoneyRequests.h"
#include "net/session/requests/RewardRequests.h"
#include "net/session/requests/TeamRequests.h"
#include "practice/GameServer.h"

#include "support/Online.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

#include <gtest/gtest.h>

namespace {

using namespace varno;

// Turns a payload into one line of text so that the table can hold plain strings. A payload that
// does not parse becomes a word that no row expects, so it fails the comparison instead of passing
// as empty.
template<class Param> std::string Reads(const std::string& payload) {
    Param param;
    return param.ParseFromString(payload) ? param.ShortDebugString() : "unreadable";
}
// Used for requests that send nothing but their channel. Together with the empty default text it
// demands an empty payload.
std::string AsItIs(const std::string& payload) { return payload; }

TEST(Requests, ReachTheServerOnTheirChannels) {
    // A row with two values relies on the defaults for the rest. The requests are plain function
    // pointers, so the lambdas in the table cannot capture and carry their arguments as constants.
    // Channel 8065 is there twice: with false the payload must be empty, with true it must say so.
    const struct {
        void (*request)();
        int32_t channel;
        std::string (*read)(const std::string&) = AsItIs;
        std::string says = "";
    } cases[] = {
        {LobbyLogin, 22},
        {CancelMatch, 8006},
        {FetchSNSData, 8021},
        {LeaveTeam, 8032},
        {TeamReady, 8034},
        {TeamReadyCancel, 8037},
        {FetchTeamStatus, 8038},
        {FetchPlayerGameStatus, 8039},
        {GainSignReward, 8051},
        {GainAdvReward, 8064},
        {FetchAdvData, 8066},
        {ConfirmGDRP, 8082},
        {RejectGDRP, 8083},
        {GiveUpCurrentFight, 9005},
        {[] { GainAdvVarnoFightSupply(false); }, 8065},
        {[] { IWantFight(pb::AP, pb::TEAM_2); }, 8001, Reads<pb::IWantFightParam>, "zone: AP mode: TEAM_2"},
        {[] { CreateCharacter("Robin", ECharactorSex::Female, 35001, "Slate"); }, 8007, Reads<pb::CreateCharacterParam>,
         R"(nickname: "Robin" gender: GIRL nation: 35001 phone: "Slate")"},
        {[] { ChangeNation(35002); }, 8015, Reads<pb::ChangeNationParam>, "nation: 35002"},
        {[] { AddInvitation(7); }, 8026, Reads<pb::AddInvitationParam>, "playerUId: 7"},
        {[] { AnswerTeamInvitation(42, 7, true); }, 8031, Reads<pb::TeamInvitationResultParam>,
         "teamUId: 42 whoInviteYou: 7 answer: true"},
        {[] { TickTeamPlayer(7); }, 8033, Reads<pb::TickTeamMemberParam>, "whoToTick: 7"},
        {FetchRewardMailData, 8061, Reads<pb::FetchRewardMailDataParam>, "needData: true"},
        {[] { GainAdvVarnoFightSupply(true); }, 8065, Reads<pb::GainAdvVarnoFightSupplyParam>, "useCash: true"},
        {[] { SendDeviceData(2400, 4096, pb::_4g, "Painter"); }, 8069, Reads<pb::DeviceDataParam>,
         R"(cpu: 2400 men: 4096 networkType: _4g phone: "Painter")"},
        {[] { GainAdvTitanFightSupply(true); }, 8070, Reads<pb::GainAdvTitanFightSupplyParam>, "useCash: true"},
        {[] { GainAdvDoubleFightReward(pb::ADV_TITAN_FIGHT_END_REWARD); }, 8072,
         Reads<pb::GainAdvDoubleFightRewardParam>, "advType: 4"},
        {[] { Cash1ExchangeCash2(60); }, 10058, Reads<pb::Cash1ExchangeCash2Param>, "cash1ToExchange: 60"},
    };
    practice::GameServer server;
    // One link serves the whole table. The half second lets it open and its own login message
    // arrive before the list of messages is used.
    JovLobbyClient::instance().Connect("127.0.0.1", server.Port());
    RunOnline(0.5);
    // This reference belongs to the one connected client and holds as long as the link does.
    auto& heard = server.Clients().at(0)->heard;
    for (const auto& [request, channel, read, says] : cases) {
        // Removes the login message at first and later the request of the row before, so heard[0]
        // is the present one.
        heard.clear();
        // Counted before each request, so that the check compares with what was already in use and
        // does not demand zero.
        const auto before = SmartReferencePool::UsedObjectAmount<Packet>();
        request();
        // A waiting packet would raise the count until the next run. The requests must have passed
        // theirs on by the time they return, in contrast to a plain Send, which keeps it waiting.
        EXPECT_EQ(SmartReferencePool::UsedObjectAmount<Packet>(), before) << channel << " leaves at once";
        RunOnline(0.02, 0.02);
        // Stops the test here, because reading heard[0] of an empty list would be undefined.
        ASSERT_FALSE(heard.empty()) << channel;
        EXPECT_EQ(heard[0].channel, channel);
        EXPECT_EQ(read(heard[0].payload), says) << channel;
    }
}

TEST(Requests, AreLostWithoutALink) {
    // There is no link yet, so both packets must go back to the pool. One request has a payload
    // and one has none.
    GainSignReward();
    ChangeNation(35002);
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<Packet>(), 0);

    practice::GameServer server;
    JovLobbyClient::instance().Connect("127.0.0.1", server.Port());
    RunOnline(0.5);
    // The two earlier requests are dropped, not saved for later: had they been queued, the new
    // link would carry three messages.
    EXPECT_EQ(server.Clients().at(0)->heard.size(), 1u) << "the login alone";
}

} // namespace
