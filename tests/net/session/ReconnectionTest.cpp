/*
 * Breaks links in different ways and watches JovReconnection bring them back or give up. CutLinks
 * drops the present connections, SetAway keeps the server out of reach for a while, and a replaced
 * login handler makes a link that opens but leads nowhere. The outcome is read from the restored
 * counter, the spinner, the box for a lost connection and the state the game goes to. The second
 * half binds a battle client as well, where a recovered link counts as restored only when a scene
 * has arrived.
 */
#include "net/session/JovReconnection.h"

#include "core/events/EventManager.h"
#include "core/values/BattleTuning.h"
#include "core/values/GameStage.h"
#include "engine/object/Objects.h"
#include "engine/platform/Preferences.h"
#include "net/link/JovMHFactory.h"
#include "net/session/SdkPref.h"
#include "net/session/Session.h"
#include "net/session/SessionState.h"
#include "practice/Refuse.h"

#include "common_protocol_generated.h"
#include "varno_protocol_generated.h"

namespace varno {
namespace {

using enum fb::VarnoChannel;
using enum EGameStage;

// Lobby and battle raise separate events, but both add to restored. The fixture starts in the
// lobby stage, so a battle test has to change the stage itself.
struct Reconnection : Session {
    Reconnection() {
        JovReconnection::CreateInstance();
        subscriptions.Listen(EventID::Lobby_Reconnected, this, [this] { ++restored; });
        subscriptions.Listen(EventID::Battle_Reconnected, this, [this] { ++restored; });
        SetGameStage(E_GAME_STAGE_LOBBY);
    }
    // No time passes after the server has come back, so a test must run on before it can see the
    // link return.
    void StayAwayFor(double seconds) {
        server.SetAway(true);
        RunOnline(seconds);
        server.SetAway(false);
    }

    Subscriptions subscriptions;
    int32_t restored = 0;
};

TEST_F(Reconnection, BringsTheLobbyBackWithWhatChangedMeanwhile) {
    EnterLobby();
    practice::Account& account = server.AccountOf(Guest());
    server.CutLinks();
    // Changed while the link is down, so the client can learn of the fight only from what it is
    // sent after the reconnection.
    account.player->status = static_cast<int32_t>(fb::PlayerGameStatus::FIGHT);
    RunOnline(2);
    EXPECT_EQ(restored, 1);
    EXPECT_TRUE(JovUtility::s_is_reconnect_to_battle);
    EXPECT_FALSE(Spins());
    RunOnline(60);
    EXPECT_EQ(Heard(E_FETCH_PLAYER_GAME_STATUS), 2) << "a sign of life twice a minute";
}

TEST_F(Reconnection, AttemptsAddUpOverDrops) {
    EnterLobby();
    StayAwayFor(25);
    EXPECT_TRUE(Spins());
    RunOnline(8);
    EXPECT_EQ(restored, 1);
    // The second absence is shorter than the first, which was survived. It leads to the box
    // because the attempts of the first 25 seconds still count, although the link was restored in
    // between.
    StayAwayFor(19);
    EXPECT_FALSE(Shows(SessionText::ConnectionLost));
    RunOnline(3);
    EXPECT_TRUE(Shows(SessionText::ConnectionLost));
    Confirm();
    EXPECT_EQ(wentTo, &EStateType::LoginState);
}

TEST_F(Reconnection, KeepsQuietAboutTheLobbyDuringABattle) {
    EnterLobby();
    SetGameStage(E_GAME_STAGE_BATTLE);
    // During a battle neither the spinner nor the box for the lobby appears. The loss is kept and
    // shown shortly after the stage changes back.
    StayAwayFor(2);
    EXPECT_FALSE(Spins());
    StayAwayFor(60);
    EXPECT_FALSE(Shows(SessionText::ConnectionLost));
    SetGameStage(E_GAME_STAGE_LOBBY);
    RunOnline(0.2);
    EXPECT_TRUE(Shows(SessionText::ConnectionLost));
}

TEST_F(Reconnection, GivesUpOnALobbyThatSaysNothingButNotOnAPlayerWithoutAName) {
    // There is no Create here, so the player has no name yet. That alone must not look like a
    // silent lobby, even after 35 seconds.
    LogIn();
    server.CutLinks();
    RunOnline(35);
    EXPECT_TRUE(Lobby().IsConnected());
    // From here on the link can open but its login gets no answer, and within 33 seconds the
    // client has to hang up and say so.
    server.On(E_LOBBY_LOGIN, [](practice::Client&, const std::string&) {});
    server.CutLinks();
    RunOnline(33);
    EXPECT_FALSE(Lobby().IsConnected());
    EXPECT_TRUE(Shows(SessionText::ConnectionLost));
}

TEST_F(Reconnection, StartsAgainWhenTheNewLinkIsLostBeforeTheModel) {
    EnterLobby();
    // Each new link is cut as soon as its login arrives, before the player model can be sent. The
    // normal handler is kept and put back after half a second.
    const auto answer = server.On(E_LOBBY_LOGIN, [this](practice::Client&, const std::string&) { server.CutLinks(); });
    server.CutLinks();
    RunOnline(0.5);
    server.On(E_LOBBY_LOGIN, answer);
    RunOnline(2);
    EXPECT_EQ(restored, 1);
    EXPECT_FALSE(Spins());

    // A server that always hangs up is given up at last.
    server.On(E_LOBBY_LOGIN, [this](practice::Client&, const std::string&) { server.CutLinks(); });
    server.CutLinks();
    // A link that opens and breaks at once uses up the attempts quickly: 8 seconds are enough
    // here, while AttemptsAddUpOverDrops survives an absence of 25.
    RunOnline(8);
    EXPECT_TRUE(Shows(SessionText::ConnectionLost));
}

TEST_F(Reconnection, AloneAnswersALinkThatIsLostAfterTheLogin) {
    SessionState::SdkType = E_SDK_TYPE::E_GOOGLE;
    SessionState::SdkID = "kim-42";
    login.LoginSDK();
    RunOnline(1.5);
    server.CutLinks();
    RunOnline(2);
    EXPECT_TRUE(Lobby().IsConnected()) << "and he still chooses a name";
    // The login is already done, so the loss belongs to the reconnection. The login must not show
    // its own box or forget the account as well.
    EXPECT_FALSE(Shows(SessionText::LoginFailed));
    EXPECT_TRUE(Preferences::Has(JovUtility::sdkPrefKey));
}

TEST_F(Reconnection, LeavesALoginThatFailsToThePlayer) {
    const auto answer = server.On(E_LOBBY_LOGIN, [this](practice::Client&, const std::string&) { server.CutLinks(); });
    // Stored by hand, because the login below fails and the last check needs an account that could
    // be lost.
    JovUtility::SaveSDKPref(E_SDK_TYPE::E_GOOGLE, "kim-42");
    SessionState::SdkType = E_SDK_TYPE::E_GOOGLE;
    SessionState::SdkID = "kim-42";
    login.LoginSDK();
    RunOnline(1);
    // The server would accept a login again from here on. An unwanted attempt in the next 15
    // seconds would therefore succeed and show up among the clients.
    server.On(E_LOBBY_LOGIN, answer);
    RunOnline(15);
    EXPECT_TRUE(Shows(SessionText::LoginFailed));
    EXPECT_TRUE(server.Clients().empty()) << "nobody logs him in behind the box";
    EXPECT_TRUE(Preferences::Has(JovUtility::sdkPrefKey)) << "his account is not to blame";
}

TEST_F(Reconnection, OnlyWhoStoodStillForLongLogsInAnewAndASecondComponentDoesNot) {
    EnterLobby();
    GameObject::Create("again").Add<JovReconnection>();
    double asleep = 0;
    // The clock is the running time plus asleep, so raising asleep makes it jump while no frame
    // runs, as on a device that slept.
    Time::SetClock({.utcTicks = [&] { return ToInteger<int64_t>((Time::RealNow() + asleep) * Time::TicksPerSecond); }});
    RunOnline(1);
    struct Case {
        double minimized, asleep;
        bool ends;
    };
    // Being paused for 301 seconds while frames still run keeps the link, and so does a jump of
    // 299. A jump of 301 ends it, so that row is last.
    for (const Case& c : {Case{301, 0, false}, {0, 299, false}, {0, 301, true}}) {
        Loop::Pause(true);
        RunOnline(c.minimized);
        // Added up and not replaced, so the clock does not run backwards between rows: asleep is
        // 0, then 299, then 600, and the last jump is 301.
        asleep += c.asleep;
        Loop::Pause(false);
        RunOnline(2);
        EXPECT_EQ(Lobby().IsConnected(), !c.ends);
        EXPECT_EQ(Shows(SessionText::ConnectionLost), c.ends);
    }
}

// A small battle client that names the channels for its time sync. They differ from the one the
// lobby link uses, E_START_SYNC_TIME.
class FightClient final : public JovBaseNetworkClient {
public:
    FightClient()
        : JovBaseNetworkClient({.start = common_fb::Channel::E_RAKNET_START_SYNC_TIME,
                                .sync = common_fb::Channel::E_RAKNET_SYNC_TIME,
                                .end = common_fb::Channel::E_RAKNET_PING_TIME}) {}
};
DESCRIBE(FightClient, JovBaseNetworkClient) {}

// Its link has just come back, and the server has been asked for the scene.
struct BattleReconnection : Reconnection {
    // The client connects without a user or token, so the gate must admit strangers. The scene id
    // and the stage are set and the client is bound before the link opens, then the link is cut
    // and gets two seconds to return.
    BattleReconnection() {
        server.gate.admitsStrangers = true;
        JovUtility::s_cur_fight_scene_uid = 7;
        SetGameStage(E_GAME_STAGE_BATTLE);
        client.CreatePeer(JovMHFactory::E_INIT_IDX_TCPCLIENT);
        JovReconnection::instance().BindAsyncClient(client);
        client.Connect("127.0.0.1", server.Port());
        RunOnline(0.5);
        server.CutLinks();
        RunOnline(2);
    }
    // Created by its initialiser, which runs after the base fixture's constructor and before the
    // body above, so the body can already use it.
    FightClient& client = GameObject::Create("battle").Add<FightClient>();
    practice::Model<FightScenePM> scene;
};

TEST_F(BattleReconnection, WaitsForTheWholeScene) {
    EXPECT_EQ(Heard(E_FETCH_FIGHT_SCENE), 1);
    EXPECT_TRUE(Spins());
    // The scene is shown twice, but the recovery must be reported once.
    for (int32_t i = 0; i < 2; ++i) scene.ShowTo(Guest());
    RunOnline(0.3);
    EXPECT_EQ(restored, 1);
    EXPECT_FALSE(Spins());
}

TEST_F(BattleReconnection, LeadsToTheLobbyWhenTheMatchIsOver) {
    practice::Account& account = server.AccountOf(Guest());
    account.result.TellFromNowOn(Guest());
    // An error that has nothing to do with the match must leave the link alone. It comes first
    // because the next one closes it.
    practice::Refuse(account, &fbs::ErrorMapping::TeamFull);
    RunOnline(0.5);
    EXPECT_TRUE(client.IsConnected());
    practice::Refuse(account, &fbs::ErrorMapping::FightIsNotLasted);
    RunOnline(0.5);
    EXPECT_FALSE(client.IsConnected());
    Confirm();
    EXPECT_EQ(wentTo, &EStateType::LobbyState);
}

TEST_F(BattleReconnection, GivesUpWithoutAScene) {
    // Asking for the scene is not enough: with a working link but no scene the client is closed
    // within 30 seconds.
    RunOnline(30);
    EXPECT_FALSE(client.IsConnected());
    EXPECT_TRUE(Shows(SessionText::ConnectionLost));
}

TEST_F(BattleReconnection, HearsNoSceneAfterAReset) {
    JovReconnection::instance().ResetAsyncClient();
    RunOnline(0.5);
    // After the reset the client is brought back by hand. The scene reaches it over a working
    // link, yet nobody may report a recovery.
    client.Reconnect();
    RunOnline(0.5);
    scene.ShowTo(Guest());
    RunOnline(0.3);
    EXPECT_EQ(restored, 0);
}

} // namespace
} // namespace varno
