// From the first scene on, with states that do nothing.
#include "game/states/GameManager.h"

#include "core/events/EventManager.h"
#include "core/values/GameStage.h"
#include "engine/platform/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"
#include "game/clock/JovAsyncClient.h"
#include "net/link/JovMHFactory.h"
#include "net/session/JovLobbyClient.h"
#include "practice/GameServer.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/outside/ExpansionService.h"

#include "proxymodel/Pushes.h"
#include "services/Reports.h"
#include "support/Online.h"

#include "varno_channels_generated.h"

namespace {

using namespace varno;
using testing::ElementsAre, testing::IsEmpty, testing::StartsWith;
using Id = ProxyModelIndex::Id;

// Plain State objects stand in for the four states, so a transition is seen with no work of the
// state itself. The two listeners append to heard, which therefore keeps the order of the
// broadcasts as well as their number. The empty login handler leaves the player's status to what a
// case pushes.
struct Application : testing::Test, Trackable {
    Application() {
        for (StateType* type : {&EStateType::LoginState, &EStateType::CreateCharaState, &EStateType::LobbyState,
                                &EStateType::BattleState}) {
            type->SetClass<State>();
        }
        EventManager& bus = EventManager::instance();
        bus.RegisterListener(EventID::ReconnectDialog_WillOpen, this, [this] { heard.push_back("dialog"); });
        bus.RegisterListener(EventID::OnReconnection_Request, this, [this] { heard.push_back("request"); });
        server.On(fb::VarnoChannel::E_LOBBY_LOGIN, [](practice::Client&, const std::string&) {});
    }

    static void Start() {
        Scenes::Load("FirstScene");
        RunFor(0.3);
    }
    // The models are pushed by the cases, not by the server.
    void OpenLinks() {
        // Both links lead to the same practice server. The battle link needs its peer created
        // before it can connect, and the half second after that lets the two come up before a case
        // pushes models that depend on them.
        JovLobbyClient::instance().Connect("127.0.0.1", server.Port());
        JovAsyncClient::instance().CreatePeer(JovMHFactory::E_INIT_IDX_TCPCLIENT);
        JovAsyncClient::instance().Connect("127.0.0.1", server.Port());
        RunOnline(0.5);
    }
    static bool IsIn(const StateType& state) { return GameManager::instance().stateMachine.IsIn(state); }

    // The doubled braces are fmt's escape for single ones: a value of 4 ends as "value { vInt: 4
    // }".
    static std::string Field(Id id, int32_t value) {
        return fmt::format("fieldIndex: {} value {{ vInt: {} }}", int32_t(id), value);
    }
    // Hands a whole model straight to the handler, past any link. Without fields the model still
    // counts as arrived, which is enough for the scene models.
    static void Push(Id model, std::initializer_list<std::string> fields = {}) {
        Models().handlerUpdateMessage(WholeModel(int32_t(model), fields));
    }
    static void PushPlayer(int32_t status) {
        Push(ProxyModelIndex::PlayerPM, {Field(ProxyModelIndex::PlayerPM_status, status)});
    }
    // Sends a changed field instead of a whole model. Cases also use it before any PushPlayer, so
    // it must not depend on one.
    static void SetStatus(int32_t status) {
        Models().handlerUpdateMessage(Changes(20001, {Field(ProxyModelIndex::PlayerPM_status, status)}));
    }
    // Pushes two of the three models that a battle waits for. The third depends on the mode and is
    // left to the case: VarnoScenePM for mode 1, TitanScenePM for mode 7.
    static void PushFight(int32_t mode) {
        Push(ProxyModelIndex::FightScenePM, {Field(ProxyModelIndex::FightScenePM_fightMode, mode)});
        Push(ProxyModelIndex::FightPlayerPM);
    }
    static void EnterBattle() {
        // The status goes first because models alone do not start a battle while the status is 2,
        // as a later case shows.
        SetStatus(4);
        PushFight(1);
        Push(ProxyModelIndex::VarnoScenePM);
        SetGameStage(EGameStage::E_GAME_STAGE_BATTLE);
    }

    practice::GameServer server;
    std::vector<std::string> heard;
};

TEST_F(Application, ReachesTheLoginInThreeFramesAndSetsTheProcessUpOnce) {
    Start();
    EXPECT_TRUE(IsIn(EStateType::LoginState));
    PushPlayer(1);
    EXPECT_TRUE(IsIn(EStateType::LoginState)) << "a model without a link belongs to a login that has failed";
    EXPECT_EQ(Time::TargetFrameRate(), 30);
    EXPECT_TRUE(TheScreen().keepAwake);
    // Taking the reports also empties them, so each later check sees just what has come since.
    // ElementsAre fixes the order of the start-up calls too.
    EXPECT_THAT(TakeReports(),
                ElementsAre("crash reports: debug on", StartsWith("crash reports: start"), "crash reports: catch",
                            "social: start", StartsWith("names: start"), StartsWith("tokens: start"),
                            StartsWith("analytics: start"), StartsWith("support: start"), "game services: start"));
    RunFor(1);
    EXPECT_THAT(TakeReports(), ElementsAre("social: activate"));

    // The first scene is loaded a second time in the same process. An empty list proves that the
    // services are not started again.
    PushPlayer(1);
    Start();
    EXPECT_TRUE(IsIn(EStateType::LoginState));
    EXPECT_THAT(TakeReports(), IsEmpty());
}

TEST_F(Application, StartsThoughTheExpansionFileCannotBeFetched) {
    // With the main file missing, a fetch is tried and nothing more is reported under that prefix,
    // yet the login is reached within the usual time.
    ExpansionService::Use().mainFile = false;
    Start();
    EXPECT_THAT(TakeReports("expansion: "), ElementsAre("fetch"));
    EXPECT_TRUE(IsIn(EStateType::LoginState));
}

TEST_F(Application, TakesANewPlayerThroughTheCreationToTheLobby) {
    Start();
    OpenLinks();
    // This change arrives before any whole player model and leads to the creation. The whole model
    // that follows, with status 1, then opens the lobby and leaves the first-login mark set.
    Models().handlerUpdateMessage(Changes(20001, {"fieldIndex: 20040 value { vBool: true }"}));
    EXPECT_TRUE(IsIn(EStateType::CreateCharaState));
    PushPlayer(1);
    EXPECT_TRUE(IsIn(EStateType::LobbyState));
    EXPECT_TRUE(GameManager::instance().isFirstLogin);
    EXPECT_THAT(heard, IsEmpty());
}

TEST_F(Application, OffersARunningMatchOnlyToWhoIsNotInIt) {
    Start();
    OpenLinks();
    PushPlayer(4);
    SetStatus(3);
    EXPECT_TRUE(IsIn(EStateType::LobbyState));
    // The list is read after both steps, so it fixes that the dialog comes before the request, not
    // which step brings which.
    EXPECT_THAT(heard, ElementsAre("dialog", "request"));

    EnterBattle();
    // Entering the battle sets the status to 4 itself, so the list is cleared first. The same two
    // steps as before must then stay silent and must not move the player out of the battle.
    heard.clear();
    PushPlayer(4);
    SetStatus(3);
    EXPECT_TRUE(IsIn(EStateType::BattleState));
    EXPECT_THAT(heard, IsEmpty());
}

TEST_F(Application, BeginsABattleWithTheModelOfItsModeAndTheLobbysWord) {
    Start();
    OpenLinks();
    // With status 2 even a full set for mode 7 starts nothing.
    PushPlayer(2);
    PushFight(7);
    Push(ProxyModelIndex::TitanScenePM);
    EXPECT_TRUE(IsIn(EStateType::LobbyState)) << "he still queues";

    SetStatus(3);
    PushFight(7);
    // This is the model of mode 1, so it does not complete a set of mode 7; the TitanScenePM after
    // it does.
    Push(ProxyModelIndex::VarnoScenePM);
    EXPECT_TRUE(IsIn(EStateType::LobbyState));
    Push(ProxyModelIndex::TitanScenePM);
    EXPECT_TRUE(IsIn(EStateType::BattleState));
    // One report for each of the two PushFight calls, whether or not a battle came of it.
    EXPECT_THAT(TakeReports("analytics: MatchingReceiveFightScene"), testing::SizeIs(2));
}

TEST_F(Application, BeginsABattleOnlyWithItsLinkAndWithAllModelsFromThere) {
    Start();
    OpenLinks();
    PushPlayer(3);
    JovAsyncClient::instance().Close();
    RunOnline(0.5);
    EnterBattle();
    EXPECT_TRUE(IsIn(EStateType::LobbyState)) << "they have outlived their link";

    PushFight(1);
    // Called after PushFight, this makes the two models just pushed count for nothing. The
    // VarnoScenePM below comes later and does count, so the next PushFight completes the set
    // although the scene model came first.
    GameManager::instance().ExpectModels();
    OpenLinks();
    Push(ProxyModelIndex::VarnoScenePM);
    EXPECT_TRUE(IsIn(EStateType::LobbyState)) << "two of them are left of a broken hand-over";
    PushFight(1);
    EXPECT_TRUE(IsIn(EStateType::BattleState));
}

TEST_F(Application, LeavesABattleWhenTheLobbyAgreesAndForgetsItsModels) {
    Start();
    OpenLinks();
    EnterBattle();
    // A scene model that arrives during the battle must be forgotten as well, or the PushFight at
    // the end would complete a set with it.
    Push(ProxyModelIndex::VarnoScenePM);
    EventManager::instance().BroadCast(EventID::Settlement_Quit);
    EXPECT_TRUE(IsIn(EStateType::BattleState));
    // The quit alone changes nothing; it takes the status from the lobby to end the battle.
    SetStatus(1);
    EXPECT_TRUE(IsIn(EStateType::LobbyState));

    SetStatus(3);
    PushFight(1);
    EXPECT_TRUE(IsIn(EStateType::LobbyState)) << "the mode's model is that of the last battle";
}

} // namespace
