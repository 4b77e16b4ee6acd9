// A titan match goes on while its player is away, for a lost link or since his game was started anew.
#include "battle/entity/ShotRecords.h"
#include "battle/stronghold/JovStrongholdManager.h"
#include "core/values/BattleTuning.h"
#include "game/states/GameManager.h"
#include "game/utility/Fighters.h"
#include "net/session/JovLobbyClient.h"
#include "practice/match/Stage.h"
#include "practice/match/arena/Arena.h"
#include "practice/match/arena/Substitutes.h"
#include "practice/match/rules/fighting/Damage.h"
#include "view/camera/CameraSystem.h"

#include "support/InArena.h"

#include "varno_protocol_generated.h"

namespace varno {
namespace {

// Takes a player out of a running match in one of two ways, lets the match change without him, and
// checks that the client catches up. Miss cuts the link while the referee, in the server's place,
// runs on; StartAnew goes through the lobby and a whole new load. Where control matters, the
// helpers that make him fight use real buttons and keys, so a scene that merely looks right is not
// enough. Records show the referee's side and EntityOf the client's, and many checks hold one
// against the other.
struct ArenaRejoin : InArena {
    // What these lines do, and the seconds after them, he only learns from the whole scene.
    static void Miss(const std::string& lines, float seconds) {
        // The cut leads the script, so whatever follows it already happens without him. The four
        // seconds at the end leave the client time to link up again and take in the scene.
        Play("cut the link of the match \n" + lines);
        Referee().Advance(seconds);
        Play("wait 4");
    }
    static void BeginToLoadTheArena() {
        Play("touch TitanBtn \n touch \"Start without\" \n wait until LoadingPanel within 15");
    }
    // Nothing of the battle is left, and the lobby asks whether he wants to go on with it.
    static void StartAnew(const std::string& meanwhile = "") {
        GameManager::instance().ChangeState(EStateType::LobbyState);
        Play("wait until \"Yes\" within 15 \n" + meanwhile);
        // The panel has to be seen before its absence is awaited; otherwise the second wait could
        // be over before the load has begun.
        Play("touch \"Yes\" \n wait until LoadingPanel \n wait until no LoadingPanel within 30 \n wait 1");
    }

    // Measures along the ground: the projection drops the height, so a fall or a slope adds
    // nothing. Given a grave, more than 20 means that the client shows him reborn elsewhere.
    static float OffTheServers(const practice::Fighter& pilot, Vec3 place) {
        return glm::length(ProjectOnPlane(EntityOf(pilot.Uid()).cachedTrans()->Position() - place, Up));
    }
    static void ExpectTheCameraOn(ECameraStateType state) {
        EXPECT_EQ(CameraSystem::instance().CameraStateType(), state);
        EXPECT_LT(glm::distance(CameraSystem::instance().CameraTrans()->Position(), Person().Position()), 15);
    }
    static void ExpectHimToFightOnFoot() {
        ExpectTheCameraOn(ECameraStateType::HumanNormal);
        Play(R"(expect touchable JumpBtn
                expect no CameraBtn
                mark the place
                hold s for 1.5
                expect the player stands
                expect the player is farther than 4
                touch ShootBtn for 0.5
                expect the magazine holds less than 30)");
    }
    // The rounds are read from the referee's record before and after, so a shot that is only shown
    // here does not count. The closing half second lets the report arrive. The active weapon is
    // looked up anew at both readings, so it must not change in between.
    static void ExpectHimToFightInHisTitan() {
        ExpectTheCameraOn(ECameraStateType::TitanNormal);
        const auto rounds = [] { return HisTitan().record->weaponSlot.Get(HisTitan().record->activeWeapon)->curAmmo; };
        const int32_t before = rounds();
        Play(R"(expect touchable CameraBtn
                expect no JumpBtn
                expect CurCell
                mark the place
                hold w for 2
                expect the player is farther than 5
                touch ShootBtn for 0.6
                wait 0.5)");
        EXPECT_LT(rounds(), before);
    }
};

TEST_F(ArenaRejoin, HeFindsHimselfInTheTitanThatHeLeft) {
    Enter();
    CallTheTitan();
    Miss("hurt the titan by 500", 1);
    ExpectHimToFightInHisTitan();

    const Vec3 place = Person().Position();
    StartAnew();
    EXPECT_LT(glm::distance(EntityOf(HisTitan().record->uid).cachedTrans()->Position(), place), 2);
    EXPECT_EQ(HisTitan().record->activeWeapon, 0);
    ExpectHimToFightInHisTitan();
    Play("hurt the titan by 9000 \n wait 3");
    ExpectHimToFightOnFoot();
}

TEST_F(ArenaRejoin, HisTitanMayHaveComeOrGoneMeanwhile) {
    Enter();
    Miss("put the player into a titan", 1);
    ExpectHimToFightInHisTitan();
    // It has heard that it is driven, or it would not pick up what it walks over.
    EntityOf(HisTitan().record->uid).entityActivity().SetEntityPosition(Referee().ground.supplies.at(2).position);
    Play("wait until the player's score is 3");

    // The titan is lost 0.3 seconds after the reload key. The fight on foot that follows must fire
    // a weapon, so nothing of that reload may hold him up.
    Play("strike r \n wait 0.3");
    Miss("hurt the titan by 9000", 1);
    ExpectHimToFightOnFoot();
}

TEST_F(ArenaRejoin, HeComesBackOnFootAliveOrDead) {
    Enter();
    Play("strike q \n wait 2");
    EXPECT_EQ(Person().record->activeWeaponSlot, 2);
    StartAnew();
    EXPECT_EQ(Person().record->activeWeaponSlot, 2);
    ExpectHimToFightOnFoot();

    const Vec3 grave = Referee().ground.supplies.at(0).position + Forward * 8.0f;
    Host().entityActivity().SetEntityPosition(grave);
    Play("wait 0.5");
    // He dies while the lobby still asks, so the load must build him dead: no JumpBtn at first,
    // and rebirth only afterwards, far from the grave.
    StartAnew("kill the player");
    ASSERT_FALSE(Person().IsAlive());
    EXPECT_EQ(Host().playerState(), E_PLAYER_ST_DEAD);
    Play("expect no JumpBtn \n wait until touchable JumpBtn \n wait 1");
    EXPECT_GT(OffTheServers(Person(), grave), 20);
    ExpectHimToFightOnFoot();
}

TEST_F(ArenaRejoin, HeIsRebornWhetherOrNotHeHadHeardOfHisDeath) {
    Enter();
    const Vec3 grave = Referee().ground.supplies.at(0).position + Forward * 8.0f;
    // In the first pass the client sees the death for a second before the cut; in the second he
    // dies after the cut, and the client learns of it only on its return. He is put back on the
    // same grave before both.
    for (const bool hasHeard : {true, false}) {
        SCOPED_TRACE(hasHeard);
        Host().entityActivity().SetEntityPosition(grave);
        Play("wait 4");
        if (hasHeard) Play("kill the player \n wait 1");
        Miss(hasHeard ? "" : "kill the player", 6);
        EXPECT_GT(OffTheServers(Person(), grave), 20);
        EXPECT_EQ(Person().record->hp, Person().record->maxHp);
        ExpectHimToFightOnFoot();
    }
}

TEST_F(ArenaRejoin, TheBotsThatHeRunsAreRebornToo) {
    Enter();
    practice::Fighter& bot = practice::Stage(Referee()).Summon(practice::Stage::Role::Bot, 10);
    Play("wait 2");
    ASSERT_TRUE(Referee().IsMovedByClient(bot));
    const Vec3 grave = bot.Position();
    Play("cut the link of the match");
    practice::Kill(Referee(), bot, {});
    Referee().Advance(6);
    // The referee brings the bot as far as REBORN and leaves it there while the link is down. Once
    // the client is back, the state must move on and the client's bot must stand more than 20 from
    // its grave.
    ASSERT_EQ(bot.State(), fb::PlayerState::PLAYER_ST_REBORN);
    Play("wait 4");
    EXPECT_NE(bot.State(), fb::PlayerState::PLAYER_ST_REBORN);
    EXPECT_GT(OffTheServers(bot, grave), 20);
}

TEST_F(ArenaRejoin, HeFightsThoughTheLobbysLinkWasCutWhileTheArenaLoaded) {
    BeginToLoadTheArena();
    JovLobbyClient::instance().Close();
    Play("wait until touchable BattleInfo/Btn within 60 \n wait 3");
    ASSERT_TRUE(JovUtility::s_is_reconnect_to_battle);
    ExpectHimToFightOnFoot();
}

TEST_F(ArenaRejoin, ATitanOfAnUnknownKindDoesNotHoldUpTheLoad) {
    BeginToLoadTheArena();
    const int32_t uid = practice::Stage(Referee()).EnemyOf(Person()).record->spawnTitan->uid;
    // Spoils the client's own record in the middle of the load. The titan is passed over, with no
    // entity for its uid, and the load still ends.
    JovUtility::GetVehiclePm(uid)->rid = 1;
    Play("wait until touchable BattleInfo/Btn within 60 \n wait 3");
    EXPECT_FALSE(Players().GetPlayer(uid));
    ExpectHimToFightOnFoot();
}

TEST_F(ArenaRejoin, ATitanThatHasVanishedMeanwhileIsNotSeenAnyMore) {
    Enter();
    CallTheTitan();
    // The entity is held from before the cut because it is asked itself in the end: it may go on
    // existing but must have left the AOI. Three advances of 8 give it 24 seconds to vanish on the
    // referee's side.
    const JovAbstractPlayer& titan = EntityOf(HisTitan().record->uid);
    Play("cut the link of the match \n hurt the titan by 9000");
    for (int32_t i = 0; i < 3; ++i) Referee().Advance(8);
    ASSERT_FALSE(HisTitan().isShown);
    Play("wait 4");
    EXPECT_FALSE(titan.InAOI());
}

TEST_F(ArenaRejoin, ABotThatWasHandedOverOrTakenAwayMeanwhileIsRunAccordingly) {
    Enter();
    practice::Fighter& bot = practice::Stage(Referee()).Summon(practice::Stage::Role::Dummy, 10);
    for (const bool isHis : {true, false}) {
        Play("wait 1 \n cut the link of the match");
        // With the player's objID as supervisor the bot becomes a local entity, with its own a
        // remote one. The second pass undoes the first, so a bot is both gained and lost during a
        // cut.
        bot.record->supervisor = isHis ? Person().objID : bot.objID;
        Play("wait 4");
        EXPECT_EQ(EntityOf(bot.Uid()).syncState(), isHis ? e_Local_Entity : e_Remote_Entity);
    }
}

TEST_F(ArenaRejoin, ASubstituteHasTakenHisPlaceMeanwhile) {
    Enter();
    const auto& leaver = *practice::Stage(Referee()).EnemyOf(Person()).record;
    // The word of it is lost with the link.
    Play("let an enemy be replaced \n cut the link of the match \n wait 4");
    ASSERT_FALSE(leaver.gameStatus);
    EXPECT_FALSE(Players().GetPlayer(leaver.uid));
    Play("touch BattleInfo/Btn \n expect no \"" + leaver.nickname + "\" in TitanBattleInfoPanel");
    for (const practice::Fighter* pilot : Referee().The<practice::Arena>().Pilots()) {
        EXPECT_TRUE(EntityOf(pilot->Uid()).IsWeakPoint(static_cast<int32_t>(EBodyPart::Head)));
        EXPECT_TRUE(Players().GetPlayer(pilot->record->spawnTitan->uid));
        Play("expect \"" + pilot->record->nickname + "\" in TitanBattleInfoPanel");
    }
}

TEST_F(ArenaRejoin, TheMapShowsWhoHasTakenAMatesPlaceMeanwhile) {
    Enter("of teams");
    Play("expect 3 times MiniMap/OtherObj");
    // Three marks before and three after: one left over from the old mate would make four, and a
    // substitute without a mark would leave two.
    Referee().The<practice::Substitutes>().Replace(practice::Stage(Referee()).Mate(1));
    Play("cut the link of the match \n wait 4 \n expect 3 times MiniMap/OtherObj");
}

TEST_F(ArenaRejoin, HeIsToldWhoHasKilledHimMeanwhile) {
    Enter();
    Play(R"(kill the player by an enemy
            cut the link of the match
            wait 2
            expect RebornWidget/KillerRoot
            wait until touchable JumpBtn)");
    StartAnew("kill the player by an enemy");
    Play("expect RebornWidget/KillerRoot \n expect no \"The battle begins!\"");
}

TEST_F(ArenaRejoin, AStrongholdShowsWhoHasTakenItMeanwhile) {
    Enter("for strongholds");
    const int32_t uid = Referee().ground.strongholds.at(0).uid;
    Play("put an enemy into stronghold A \n wait 2 \n cut the link of the match");
    // Runs 24 seconds without him, in which the stronghold falls to the enemy; the client's
    // manager must know the new owner after the link is back.
    for (int32_t i = 0; i < 3; ++i) Referee().Advance(8);
    Play("expect stronghold A is theirs \n wait 4");
    EXPECT_EQ(JovStrongholdManager::instance().TryGetValue(uid)->state(), E_ST_TEAM_B);
}

} // namespace
} // namespace varno
