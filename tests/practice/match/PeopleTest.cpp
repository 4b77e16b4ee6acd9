// Several people in one match: who comes together, who is told what, and what becomes of the others when one goes.
#include "practice/lobby/Queue.h"
#include "practice/match/Stage.h"
#include "practice/match/rules/Signals.h"
#include "practice/match/rules/belongings/Belongings.h"
#include "practice/match/rules/bots/Bots.h"
#include "practice/match/rules/fighting/Damage.h"
#include "practice/match/rules/island/Plane.h"
#include "practice/samples/Samples.h"
#include "support/Guest.h"

#include "varno_protocol_generated.h"

#include <gtest/gtest.h>

namespace {

using namespace varno;
using Id = ProxyModelIndex;

// Three guests share one server, each with an account and a lobby of his own. The server is
// declared before the guests because they are built on it, and so it also outlives them.
struct PracticePeople : testing::Test {
    PracticePeople() {
        for (const int32_t uid : {1, 2, 3}) {
            practice::AddPlayer(server.AddAccount(uid), uid);
            practice::AddLobby(*server.FindPlayer(uid));
        }
        server.matches.terms.items = 0;
    }
    // The invitation has to exist before it can be answered, and Wren must be ready before Robin
    // joins the queue for both to go as a team.
    void BefriendWren() {
        server.teams.Invite(robin.Account(), wren.uid);
        server.teams.Answer(wren.Account(), robin.uid, true);
        server.teams.SetReady(wren.Account(), true);
    }
    // Robin and Wren as one team, or each alone; Sam always alone.
    void Begin(pb::FightMode mode, bool withSam = false) {
        practice::Enqueue(server, robin.Account(), mode);
        // A friend has left the lobby together with Robin and must not be queued twice. A Wren
        // without a team is still there and joins alone.
        if (practice::IsInLobby(wren.Account())) practice::Enqueue(server, wren.Account(), mode);
        if (withSam) practice::Enqueue(server, sam.Account(), mode);
        // The queue needs this time to put a match together, and loading makes sense only
        // afterwards. Sam is skipped if he wasn't queued, as he has no match to load.
        RunOnline(5);
        for (Guest* guest : {&robin, &wren, &sam}) {
            if (guest != &sam || withSam) guest->Load();
        }
        RunOnline(0.5);
    }
    // Skips the flight: every person is set down at the same spot, at the height of the ground
    // there. The bots stay where they are.
    void Land() {
        for (const auto& person : robin.Match().people) {
            person->fighter.record->gameStatus = 1;
            person->fighter.Put({1500, robin.Match().ground.HeightAt(1500, 1560), 1560}, 0);
        }
    }
    // Clears what each guest has been told, so that TimesTold counts from here on.
    void Forget() {
        for (Guest* guest : {&robin, &wren, &sam}) guest->told.clear();
    }

    practice::GameServer server;
    Guest robin{server, 1}, wren{server, 2}, sam{server, 3};
};

TEST_F(PracticePeople, FriendsAreOneTeamAndWhoWaitsToTheirRivals) {
    BefriendWren();
    Begin(pb::TEAM_2, true);
    practice::Match& match = robin.Match();
    EXPECT_EQ(&match, &wren.Match());
    EXPECT_EQ(&match, &sam.Match());
    // The three people are filled up with bots to 24.
    EXPECT_EQ(match.fighters.Count(), 24u);
    EXPECT_FALSE(robin.Fighter().IsEnemyOf(wren.Fighter()));
    EXPECT_TRUE(robin.Fighter().IsEnemyOf(sam.Fighter()));
    EXPECT_EQ(*robin.Account().fightPlayer->teamMembers, (std::vector{1, 2}));
    EXPECT_EQ(*wren.Account().fightPlayer->teamMembers, (std::vector{1, 2})) << "they count alike";
    EXPECT_EQ(sam.Account().fightPlayer->teamMembers->size(), 2u) << "a bot is with him";
}

TEST_F(PracticePeople, InTheArenaStrangersGoToTheSideWithFewer) {
    BefriendWren();
    // The server is set to the same arena mode that the guests ask for.
    server.matches.terms.titanMode = pb::TITAN_TEAM;
    Begin(pb::TITAN_TEAM, true);
    ASSERT_EQ(&robin.Match(), &sam.Match());
    EXPECT_FALSE(robin.Fighter().IsEnemyOf(wren.Fighter()));
    // Robin and Wren already make two on one side, so Sam goes to the other. Bots fill both up to
    // 8 in all.
    EXPECT_TRUE(robin.Fighter().IsEnemyOf(sam.Fighter()));
    EXPECT_EQ(robin.Match().fighters.Count(), 8u);
}

TEST_F(PracticePeople, TheirMatchLeavesTheScramblerToTheClientInThisProgram) {
    // Encodes a known byte and returns what became of it. As long as the scrambler's setting is
    // the same, so is the result.
    const auto scrambled = [] {
        uint8_t byte[] = {1};
        JovCrypt::Encode(byte);
        return byte[0];
    };
    // He plays another match.
    JovCrypt::SetSceneUUID("4711");
    const uint8_t before = scrambled();
    Begin(pb::SOLO);
    Land();
    robin.Upload(robin.Fighter(), robin.Fighter().Position());
    RunOnline(0.3);
    // Shows that the upload really went through the match; otherwise the comparison below would
    // prove little.
    EXPECT_GT(robin.acknowledged, 0);
    EXPECT_EQ(scrambled(), before);
}

TEST_F(PracticePeople, ItBeginsWhenAllHaveLoaded) {
    practice::Enqueue(server, robin.Account(), pb::SOLO);
    practice::Enqueue(server, wren.Account(), pb::SOLO);
    RunOnline(5);
    robin.Load();
    RunOnline(1);
    // One second after Robin has loaded he has still been sent nothing, because Wren is missing.
    EXPECT_EQ(robin.snapshots, 0);
    wren.Load();
    RunOnline(1);
    EXPECT_GT(robin.snapshots, 0);
    EXPECT_GT(wren.snapshots, 0);
    EXPECT_EQ(robin.Match().scene.loadingEndPlayerCount, 24);
}

TEST_F(PracticePeople, HearOfEachOtherButNotWhatIsPersonal) {
    BefriendWren();
    Begin(pb::TEAM_2, true);
    practice::Match& match = robin.Match();
    RunOnline(5);
    // What came before the jump would spoil the counts.
    Forget();
    match.The<practice::Plane>().Jump(robin.Person());
    RunOnline(0.3);
    const std::pair<int32_t, bool> ofTheJump[] = {{Id::FightScenePM_playerSpawnPoint, true},
                                                  {Id::FightScenePM_isHostPlayerSpawned, true},
                                                  {Id::FightScenePM_remotePlayers_gameStatus, false}};
    for (const auto& [field, isPersonal] : ofTheJump) {
        EXPECT_GT(robin.TimesTold(field), 0) << field;
        // For a personal field Wren must have heard nothing, for the other one at least something;
        // the comparison covers both cases.
        EXPECT_EQ(wren.TimesTold(field) == 0, isPersonal) << field;
    }

    // Landing causes messages of its own, so the lists are cleared again before the three things
    // that are tested.
    Land();
    Forget();
    match.The<practice::Signals>().Send(robin.Fighter(), ESignalBtnType::Flee, {0.5f, 0.5f});
    Give(match, wren.Fighter(), {.rid = 15001});
    Hurt(match, sam.Fighter(), {.damage = 10});
    RunOnline(0.3);
    // How often each guest should be told. A mark stays within the team, so Sam misses it; the
    // backpack is told to its owner Wren alone, not even to Robin; a hit and the hit points go to
    // all three.
    const struct {
        int32_t field, robin, wren, sam;
    } cases[] = {{Id::FightScenePM_mark, 1, 1, 0},
                 {Id::FightPlayerPM_backpack_items, 0, 1, 0},
                 {Id::FightScenePM_hit, 1, 1, 1},
                 {Id::FightScenePM_remotePlayers_hp, 1, 1, 1}};
    for (const auto& each : cases) {
        EXPECT_EQ(robin.TimesTold(each.field), each.robin) << each.field;
        EXPECT_EQ(wren.TimesTold(each.field), each.wren) << each.field;
        EXPECT_EQ(sam.TimesTold(each.field), each.sam) << each.field;
    }
}

TEST_F(PracticePeople, HearAShoutToAllWhoeverTheyFightFor) {
    BefriendWren();
    Begin(pb::TEAM_2, true);
    for (Guest* guest : {&robin, &wren, &sam}) guest->Account().chat.TellFromNowOn(*guest->Person().link);
    // A line to the team reaches Wren but not Sam, one to the battle reaches both.
    for (const auto& [type, heardBySam] : {std::pair(pb::TEAM, 0), {pb::BATTLE, 1}}) {
        Forget();
        pb::ChatParam line;
        line.set_chattype(type);
        line.set_msg("Hello");
        robin.Send(fb::VarnoChannel::E_CHAT_FIGHT, line.SerializeAsString());
        RunOnline(0.3);
        EXPECT_EQ(wren.TimesTold(Id::ChatPM_chatFight), 1);
        EXPECT_EQ(sam.TimesTold(Id::ChatPM_chatFight), heardBySam);
    }
}

TEST_F(PracticePeople, EachSpeaksOnlyForHimselfAndHisBots) {
    Begin(pb::SOLO);
    Land();
    RunOnline(0.2);
    const Vec3 here = robin.Fighter().Position(), there = here + Forward * 5.0f;
    robin.Upload(robin.Fighter(), there);
    // Robin is not the one to move Wren. The upload is acknowledged like the first, which makes 2,
    // but Wren stays in place.
    robin.Upload(wren.Fighter(), there);
    RunOnline(0.3);
    EXPECT_LT(glm::distance(robin.Fighter().Position(), there), 0.1f);
    EXPECT_LT(glm::distance(wren.Fighter().Position(), here), 0.1f);
    EXPECT_EQ(robin.acknowledged, 2);
    EXPECT_EQ(wren.acknowledged, 0);
}

TEST_F(PracticePeople, TheLoserHasHisResultWhileTheOthersPlayOn) {
    Begin(pb::SOLO);
    Land();
    practice::Match& match = robin.Match();
    Forget();
    // Robin's death decides his own match but not that of the others: he gets a result and one
    // amendment to it, while Wren hears of no result yet.
    practice::Stage(match).Strike(wren.Fighter(), robin.Fighter(), true);
    RunOnline(0.3);
    EXPECT_EQ(robin.TimesTold(Id::FightScenePM_result), 1);
    EXPECT_EQ(robin.TimesTold(Id::FightScenePM_resultAmend), 1);
    EXPECT_EQ(wren.TimesTold(Id::FightScenePM_result), 0);
    EXPECT_FALSE(match.isDecided);

    // Going back to the lobby takes him out of the match, which has to carry on without him.
    practice::Become(robin.Account(), fb::PlayerGameStatus::LOBBY);
    RunOnline(0.3);
    EXPECT_FALSE(server.matches.Of(robin.Account()));
    // A new stage seen from Wren, who strikes one enemy after another until the match is decided
    // and he is first.
    practice::Stage stage(match, wren.Fighter());
    while (!match.isDecided) stage.Strike(wren.Fighter(), stage.EnemyOf(wren.Fighter()), true);
    RunOnline(0.3);
    EXPECT_EQ(match.scene.result->rank(), 1);
    EXPECT_EQ(wren.TimesTold(Id::FightScenePM_result), 1);
}

TEST_F(PracticePeople, WhoHasWonIsNotDeadBecauseHeGoesFirst) {
    BefriendWren();
    Begin(pb::TEAM_2);
    Land();
    practice::Match& match = robin.Match();
    practice::Stage stage(match, robin.Fighter());
    while (!match.isDecided) stage.Strike(robin.Fighter(), stage.EnemyOf(robin.Fighter()), true);
    // The match is already decided, so leaving is no longer giving up. Before the decision it
    // costs the fighter his life, as the next test shows.
    practice::Become(wren.Account(), fb::PlayerGameStatus::LOBBY);
    RunOnline(0.3);
    EXPECT_EQ(match.people.size(), 1u);
    EXPECT_TRUE(match.fighters.At(wren.uid).IsAlive());
}

TEST_F(PracticePeople, WhoLeavesGivesUpHisLife) {
    Begin(pb::SOLO);
    Land();
    practice::Match& match = robin.Match();
    practice::Become(robin.Account(), fb::PlayerGameStatus::LOBBY);
    RunOnline(0.3);
    EXPECT_EQ(match.people.size(), 1u);
    // The fighter stays in the match under his uid, but dead, and the 24 become 23.
    EXPECT_FALSE(match.fighters.At(robin.uid).IsAlive());
    EXPECT_EQ(match.scene.remainPlayer, 23);
}

TEST_F(PracticePeople, BotsOfTheArenaGoOnWhenTheirPersonFallsSilentOrLeaves) {
    server.matches.terms.titanMode = pb::TITAN_TEAM;
    server.matches.terms.peace = false;
    Begin(pb::TITAN_TEAM);
    const practice::Match& match = robin.Match();
    // A bot belongs to the person whose objID is entered as its supervisor.
    const auto botsOf = [&](Guest& guest) {
        int32_t count = 0;
        for (const auto& [uid, fighter] : match.fighters) {
            count += fighter.record->supervisor == guest.Fighter().objID;
        }
        return count;
    };
    // For three seconds the guests in the list report their position ten times a second. Whoever
    // is not in it keeps his connection but falls silent.
    const auto play = [](std::initializer_list<Guest*> awake) {
        for (int32_t i = 0; i < 30; ++i) {
            for (Guest* guest : awake) guest->Upload(guest->Fighter(), guest->Fighter().Position());
            RunOnline(0.1);
        }
    };
    play({&robin, &wren});
    // Eight fighters less two people leave 6 bots, shared evenly.
    EXPECT_EQ(botsOf(robin), 3);
    EXPECT_EQ(botsOf(wren), 3);
    play({&robin});
    // The link still stands, so it is the silence alone that moved Wren's bots to Robin.
    EXPECT_TRUE(wren.Person().link);
    EXPECT_EQ(botsOf(robin), 6);
    play({&robin, &wren});
    EXPECT_EQ(botsOf(wren), 3) << "he is heard again";
    practice::Become(wren.Account(), fb::PlayerGameStatus::LOBBY);
    RunOnline(0.2);
    // Leaving for good has the same effect as silence: all 6 are Robin's.
    EXPECT_EQ(botsOf(robin), 6);
}

TEST_F(PracticePeople, ABotIsHandedToWhoeverIsLeft) {
    Begin(pb::SOLO);
    Land();
    practice::Match& match = robin.Match();
    // Both have to be heard from first, as bots are handed to people who report.
    for (Guest* guest : {&robin, &wren}) guest->Upload(guest->Fighter(), guest->Fighter().Position());
    RunOnline(0.2);
    practice::Fighter& bot = practice::Stage(match).Summon(practice::Stage::Role::Bot, 5);
    // The bot was summoned at a distance of 5, and Wren is put 40 away from it, so it goes to
    // Robin.
    wren.Fighter().Put(bot.Position() - Forward * 40.0f, 0);
    RunOnline(2);
    EXPECT_EQ(bot.record->supervisor, robin.Fighter().objID);

    Forget();
    // Robin's connection is cut without his leaving the match. Within two seconds Wren has the bot
    // despite the distance, and is told so exactly once.
    robin.socket = nullptr;
    RunOnline(2);
    EXPECT_EQ(bot.record->supervisor, wren.Fighter().objID);
    EXPECT_EQ(wren.TimesTold(Id::FightScenePM_remotePlayers_supervisor), 1);
}

} // namespace
