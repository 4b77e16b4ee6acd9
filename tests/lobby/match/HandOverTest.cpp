// The way from the queue to a match, when there is something wrong with the match.
#include "core/events/EventManager.h"
#include "core/events/Subscriptions.h"
#include "practice/lobby/Queue.h"
#include "support/InLobby.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

namespace varno {
namespace {

// Puts a player in the queue and sends him to an address of the test's choice. Each failed attempt
// is counted by the event that stops the match.
struct HandOver : InLobby, Trackable {
    HandOver() {
        subscriptions.Listen(EventID::LobbyPanel_StopMatch, this, [this] { ++attempts; });
    }

    // He looks for a match, and the server names one that is not there.
    static void NameMatch(uint16_t port) {
        // The status comes first, so that the address reaches a player who is in the queue.
        Become(Account(), fb::PlayerGameStatus::MATCH);
        pb::FightStartDTO where;
        where.set_fightuid(7);
        where.mutable_fightnodeaddress()->set_ip("127.0.0.1");
        where.mutable_fightnodeaddress()->set_port(port);
        Account().player->redirectFightServer = where;
        Account().player.Tell(Account().player->redirectFightServer);
    }

    // That have failed.
    int32_t attempts = 0;
    Subscriptions subscriptions;
};

TEST_F(HandOver, AMatchThatCannotBeReachedIsTriedOnceOverEachLinkOfTheLobby) {
    // The test relies on nothing listening at this port.
    constexpr uint16_t nobodyThere = 1;
    NameMatch(nobodyThere);
    // Used for both rounds. One box, none after 3 more seconds, and a cancel button that still
    // works: he has stayed in the queue.
    const std::string readIt = R"(wait until "The match could not be reached*"
                                  touch "OK"
                                  wait 3
                                  expect no MessageBox
                                  expect touchable MatchRoot/CancelBtn)";
    Play(readIt);
    EXPECT_EQ(attempts, 1);
    // After the cut the same address is learned over a new link, which allows one more attempt and
    // no more: the count goes from 1 to 2.
    Play("cut the link \n " + readIt);
    EXPECT_EQ(attempts, 2);
    Play("touch MatchRoot/CancelBtn \n wait until touchable TitanBtn");
}

TEST_F(HandOver, AMatchThatConfirmsNothingIsGivenUpWithoutAWord) {
    int32_t confirmations = 0;
    // Counts the confirmations and leaves them unanswered.
    Practice::Server().On(fb::VarnoChannel::E_MATCH_CONFIRM,
                          [&](practice::Client&, const std::string&) { ++confirmations; });
    // The practice server's own port, so here the connection succeeds and the match fails later,
    // for want of an answer.
    NameMatch(Practice::Server().Port());
    Play("wait 120 \n expect no MessageBox \n expect no WaitingPanel");
    // The client repeats itself for a while and then stops. More or fewer within the 120 seconds
    // mean that its interval or its limit has changed.
    EXPECT_EQ(confirmations, 11);
}

} // namespace
} // namespace varno
