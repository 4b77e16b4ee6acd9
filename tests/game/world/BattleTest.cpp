// Into a match and out of it again, with the whole game and its server.
#include "game/states/BattleState.h"

#include "core/events/EventManager.h"
#include "core/values/GameStage.h"
#include "game/clock/JovAsyncClient.h"
#include "game/commands/JovClientEvent.h"
#include "game/loading/BattleLoader.h"
#include "game/states/GameManager.h"
#include "game/world/JovAirPlane.h"
#include "game/world/JovGameplayFramework.h"
#include "net/session/JovLobbyClient.h"
#include "practice/match/titan/Titans.h"
#include "proxymodel/ProxyModelManager.h"
#include "view/camera/CameraSystem.h"

#include "support/Census.h"
#include "support/InMatch.h"

#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

#include <gmock/gmock.h>

namespace varno {
namespace {

// Drives the client through scripts of touches and keys while the referee keeps the server's
// records, and checks that loading, flight, landing and return end in the right state. The steps
// build on each other: BoardThePlane, then Land, then GiveUp, while tests that disturb the load
// stop at BeginToLoad. Changes to the referee's records are gathered first and then passed on with
// Tell. The tests on the route write into the client's own models instead, between the start of
// the load and the flight.
struct Battle : InMatch, Trackable {
    static void PlayAMatch() {
        BoardThePlane();
        Land();
        Play("hold w for 1 \n strike escape");
        GiveUp();
    }
    static Ref<GameObject> Plane() { return JovGameplayFramework::instance().AirplaneObject(); }
    // One who walks about already.
    static Shared<RemoteFightPlayerPM> Stranger(int32_t skipped = 0) {
        for (const auto& [uid, record] : Referee().fight->remotePlayers) {
            // The count goes down only for those who pass the first test, so Stranger(1) skips one
            // walker and returns the second. With too few of them the result is empty, and callers
            // that use it at once rely on there being enough.
            if (record->gameStatus != 0 && skipped-- == 0) return record;
        }
        return {};
    }
};

TEST_F(Battle, LeavesNothingBehind) {
    const Census before = Census::Take();
    PlayAMatch();
    const Census afterOne = Census::Take();
    PlayAMatch();
    // Measured against the state after the first match, because what is set up once and kept would
    // otherwise count as growth.
    EXPECT_THAT(Census::Take().GrowthSince(afterOne), testing::IsEmpty());
    // The first brings managers that stay, but only as objects.
    EXPECT_THAT(afterOne.GrowthSince(before), testing::Each(testing::StartsWith("objects in")));
}

TEST_F(Battle, ThatIsLeftWhileItLoadsDoesNotBarTheNext) {
    BeginToLoad();
    // Makes sure that he leaves in the middle of the load; with a finished one the test would
    // prove nothing.
    ASSERT_FALSE(BattleLoader::GetCurrentBattleLoader()->mbFinishLoad);
    GameManager::instance().ChangeState(EStateType::LobbyState);
    // Leaving must lift the block on incoming messages, or it would outlast the load that was
    // given up.
    EXPECT_FALSE(JovAsyncClient::instance().blockIncomingMessage());

    // He is offered to go back, and gets there.
    Play("wait until \"Yes\" within 15 \n touch \"Yes\" \n wait until touchable ParrachuteBtn/Btn within 30");
    EXPECT_EQ(g_gameStage(), EGameStage::E_GAME_STAGE_BATTLE);
}

TEST_F(Battle, StartsThoughItsLinkIsCutWhileItLoads) {
    BeginToLoad();
    Play("cut the link of the match \n wait until touchable ParrachuteBtn/Btn within 40");
    Land();
}

TEST_F(Battle, StartsThoughTheLobbysLinkIsCutWhileItLoads) {
    BeginToLoad();
    JovLobbyClient::instance().Close();
    Play("wait until touchable ParrachuteBtn/Btn within 40");
    Land();
}

TEST_F(Battle, ShowsNoPingBeforeOneIsMeasured) {
    BeginToLoad();
    Play(R"(wait until no LoadingPanel within 30
            expect "--" in BattleMainPanel
            wait until no "--" in BattleMainPanel within 3)");
}

TEST_F(Battle, IsRejoinedFromTheLobbyOnTheGroundWithoutAPlane) {
    BoardThePlane();
    Land();
    Play("hold w for 1 \n strike escape \n wait 1");
    // Taken after a second of standing, so that the distance below measures the return and not the
    // rest of his walk.
    const Vec3 place = Host().cachedTrans()->Position();
    GameManager::instance().ChangeState(EStateType::LobbyState);
    Play("wait until \"Yes\" within 15 \n touch \"Yes\" \n wait until touchable JumpBtn within 30 \n wait 1");
    EXPECT_FALSE(Plane());
    EXPECT_LT(glm::distance(Host().cachedTrans()->Position(), place), 1);
    EXPECT_LT(glm::distance(CameraSystem::instance().CameraTrans()->Position(), place), 10);
}

TEST_F(Battle, LetsHimJumpThoughTheAnswerIsLostWithTheLink) {
    BoardThePlane();
    // The server lets him out, and he hears of it only with the whole scene.
    Play("cut the link of the match");
    // The jump is handed straight to the referee, past the cut link. Finish has to come before the
    // buffer is read, and the builder must outlive the call, since the view points into its
    // memory.
    flatbuffers::FlatBufferBuilder bytes;
    fb::CMDData2Builder jump(bytes);
    jump.add_CmdType(fb::CMDType::PARACHUTING);
    jump.add_ObjID(static_cast<int8_t>(Players().GetPlayerObjIDFromUId(Host().entityUid)));
    bytes.Finish(jump.Finish());
    Referee().TakeCommand(*Person().person, {reinterpret_cast<const char*>(bytes.GetBufferPointer()), bytes.GetSize()});
    ASSERT_TRUE(Referee().scene.isHostPlayerSpawned);
    Play("wait 15");
    EXPECT_EQ(Host().gameState, E_PLAYER_GS_IN_GAME);
    EXPECT_NE(CameraSystem::instance().CameraStateType(), ECameraStateType::Plane);
    // More than 20 below the start of the flight: he is really falling and does not just have the
    // right state.
    EXPECT_LT(Host().cachedTrans()->Position().y, Models().VarnoScenePM()->planeStartPos->y - 20);
}

TEST_F(Battle, FillsTheBarOnceAndSpawnsEverybody) {
    std::vector<float> bar;
    Subscriptions heard;
    // Listens before boarding, because the load runs inside BoardThePlane. The bar may stand still
    // but not fall back, and a full bar may be reported just once.
    heard.Listen(EventID::LoadProgressUpdate, this, [&bar](float done) { bar.push_back(done); });
    BoardThePlane();
    ASSERT_FALSE(bar.empty());
    EXPECT_TRUE(std::ranges::is_sorted(bar));
    EXPECT_FLOAT_EQ(bar.front(), 0.2f);
    EXPECT_EQ(std::ranges::count(bar, 1.0f), 1);
    // The player himself is among remotePlayers, so he needs no extra one in the sum.
    EXPECT_EQ(Players().GetEnitityTable().Count(),
              Referee().fight->remotePlayers.Count() + Referee().fight->vehicles.Count());
}

TEST_F(Battle, ShowsThePlaneWithoutTrembling) {
    BoardThePlane();
    const Ref<GameObject> camera = CameraSystem::instance().CameraTrans();
    const Vec3 offset = camera->Position() - Plane()->Position();
    std::vector<float> strides;
    for (int32_t frame = 0; frame < 12; ++frame) {
        const Vec3 was = Plane()->Position();
        engine::Play::Frame()();
        strides.push_back(glm::distance(was, Plane()->Position()));
        // Compared with the offset from before the loop and not with the last frame, so small
        // errors cannot add up unseen over the twelve frames.
        EXPECT_LT(glm::distance(camera->Position() - Plane()->Position(), offset), 0.01f);
    }
    EXPECT_GT(strides[0], 0.5f);
    EXPECT_THAT(strides, testing::Each(testing::FloatNear(strides[0], 0.01f)));
}

TEST_F(Battle, ThrowsOutWhoDoesNotJump) {
    BoardThePlane();
    Play("wait until the player parachutes within 120 \n wait 0.5");
    EXPECT_EQ(Host().playerState(), E_PLAYER_ST_PARACHUTING);
    EXPECT_FALSE(Plane());
}

TEST_F(Battle, TakesAwayTheDeadAndTheDepartedAfterFiveSeconds) {
    BoardThePlane();
    // The uids are fetched before anything is removed, since a removal would change whom the same
    // number finds.
    const int32_t dead = Stranger(0)->uid, departed = Stranger(1)->uid, returned = Stranger(2)->uid;
    Players().GetPlayer(dead)->playerEntity()->SetPlayerState(E_PLAYER_ST_DEAD);
    // The player's own record goes too, and he must outlast it. The others are still there after 4
    // seconds; after 4 + 2 = 6 the five have run out.
    for (const int32_t uid : {departed, returned, Host().entityUid}) Referee().fight->remotePlayers.Remove(uid);
    Referee().fight.Tell();
    Play("wait 4");
    for (const int32_t uid : {dead, departed, returned}) EXPECT_TRUE(Players().GetPlayer(uid)) << uid;

    // Tells the client that one of the departed has come in again. It comes before the fifth
    // second, so his removal must be called off.
    const Lent<JovClientEvent> e = JovClientEvent::New(e_ClientGameplayEvt_PlayerEnterRoom);
    e->Set(PlayerEnterRoomArgs::player, SpawnContext{.uid = returned, .entityType = e_ActorType::e_remote_player});
    JovGameplayFramework::instance().ProcessEvent(*e);
    Play("wait 2");
    EXPECT_FALSE(Players().GetPlayer(dead));
    EXPECT_FALSE(Players().GetPlayer(departed));
    EXPECT_TRUE(Players().GetPlayer(returned));
    EXPECT_TRUE(Players().HostPlayer());
}

TEST_F(Battle, IsGivenBackToWhoStandsAgain) {
    BoardThePlane();
    Land();
    const Shared<RemoteFightPlayerPM> own = Referee().fight->remotePlayers.At(Host().entityUid);
    // Death comes first, so that standing up is a true change. The steps after the loop show that
    // he can also be moved again.
    for (const EPlayerState state : {E_PLAYER_ST_DEAD, E_PLAYER_ST_STAND}) {
        own->playerState = state;
        Referee().fight.Tell();
        Play("wait 1");
        EXPECT_EQ(Host().playerState(), state);
    }
    Play("expect touchable JumpBtn \n mark the place \n hold s for 2 \n expect the player is farther than 2");
}

TEST_F(Battle, GoesOnThroughPushesThatMakeNoSense) {
    BoardThePlane();
    Land();
    constexpr float nan = std::numeric_limits<float>::quiet_NaN();
    auto& scene = Referee().fight;
    const Shared<RemoteFightPlayerPM> stranger = Stranger();
    stranger->hp = INT32_MIN;
    stranger->maxHp = 0;
    stranger->playerState = stranger->clientAction = stranger->playerMotionState = stranger->activeWeaponSlot = -77;
    stranger->footstep_VolumeModifier = nan;
    stranger->pos = Vec3(nan);
    scene->remotePlayers.Add(987654, MakeShared<RemoteFightPlayerPM>(-1, -1));
    std::vector<int32_t> near = *scene->aoi;
    // Adds 5000 made-up uids, from 777 to 4,999,777, to the true ones, so the client has to cope
    // with neighbours that it does not know.
    for (int32_t uid = 0; uid < 5000; ++uid) near.push_back(uid * 1000 + 777);
    scene->aoi = near;
    scene->remainPlayer = INT32_MAX;
    scene.Tell();
    auto& own = Account().fightPlayer;
    // The true pace is kept, because the end of the test gives it back and expects him to walk
    // again.
    const float pace = std::exchange(own->moveVelocity, nan);
    own.Tell();
    // A titan that falls nowhere stays where it is.
    const int32_t titan = Referee().The<practice::Titans>().all.begin()->key;
    const GameObject& body = *Players().GetPlayer(titan)->playerEntity()->cachedTrans();
    const Vec3 itsPlace = body.Position();
    // The record now says 50 ahead, and the drop has no usable x. The body must follow neither. A
    // place of NaN would fail the check below too, since no comparison with NaN is true.
    scene->vehicles.Get(titan)->pos = itsPlace + Forward * 50.0f;
    pb::AirDropVehicleEventDTO drop;
    drop.set_vehicleuid(titan);
    drop.set_x(nan);
    scene->airDropVehicleEvent = drop;
    scene.Tell();
    Play("hold w for 1");
    EXPECT_LT(glm::distance(body.Position(), itsPlace), 1);

    own->moveVelocity = pace;
    own.Tell();
    Play("mark the place \n hold s for 2 \n expect the player is farther than 2");
    // After so much nonsense the client and the referee must still agree on where he is.
    EXPECT_LT(glm::distance(Host().cachedTrans()->Position(), Person().Position()), 2);
}

TEST_F(Battle, EndsAFlightWithoutLengthAtOnce) {
    BeginToLoad();
    VarnoScenePM& route = *Models().VarnoScenePM();
    // Start and end are now the same point, so the route gives neither a direction nor a duration.
    // It is set during the load, before the flight begins.
    route.planeCurrentPos = route.planeEndPos;
    Play("wait until the player parachutes within 10 \n wait 0.5");
    EXPECT_FALSE(Plane());
}

TEST_F(Battle, GroundsAPlaneWithoutRoute) {
    BeginToLoad();
    // Without an end there is nowhere to fly; the client must say so in the log and go on running.
    Models().VarnoScenePM()->planeEndPos.reset();
    Play("wait until log \"the plane has no route\"");
}

} // namespace
} // namespace varno
