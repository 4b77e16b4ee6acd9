/*
 * Checks how other players are shown on this device: their smooth movement between snapshots,
 * their death and rebirth, their part as targets, and the rules they share. News reaches the
 * client in two ways, through snapshots and through the players' records, and these may arrive in
 * either order. Some tests therefore spawn a stranger whom the practice server does not know and
 * feed him both by hand. Others let the practice server move the fighters and measure what is
 * seen. The first test needs no match at all.
 */
#include "battle/player/JovPlayerManager.h"

#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractEntityTargeting.h"
#include "battle/entity/JovEntityManager.h"
#include "battle/entity/ShotRecords.h"
#include "battle/movement/Glide.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "engine/physics/Collider.h"
#include "game/clock/JovFrameSync.h"
#include "game/utility/Fighters.h"
#include "protocol/Quantisers.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "support/InMatch.h"

#include "varno_pb.pb.h"

namespace varno {
namespace {

TEST(Gliding, StepsAreEvenThoughFramesBringNoSnapshotOrTwo) {
    constexpr float tick = 0.03f, speed = 5;
    // The longer frame is a little longer than a tick and sometimes brings two snapshots; the
    // shorter is about half a tick and often brings none.
    for (const float frame : {1 / 30.0f, 1 / 60.0f}) {
        Glide glide;
        glide.Start(Vec3(0), tick);
        Vec3 shown(0), velocity = Right * speed;
        int32_t heard = 0;
        for (int32_t i = 1; i < 300; ++i) {
            const float delay = i % 7 == 0 ? 0.02f : 0;
            // The number of the newest snapshot, with every seventh frame's news late by 0.02. At
            // 1/30, frame 13 gives 14, the late frame 14 gives 14 again, and frame 15 gives 16:
            // first nothing new, then two at once.
            const auto newest = static_cast<int32_t>((static_cast<float>(i) * frame - delay) / tick);
            glide.Pass(frame);
            if (newest > heard) glide.Hear(Right * speed * tick * static_cast<float>(newest), newest - heard);
            // A late frame can give a smaller number than before; what was heard must not go back.
            heard = std::max(heard, newest);
            const Vec3 before = std::exchange(shown, glide.Step(shown, velocity, frame));
            // The first 100 frames are left for the glide to settle. After that each step may
            // differ by a tenth from an even one.
            if (i > 100) ASSERT_NEAR(shown.x - before.x, speed * frame, speed * frame * 0.1f) << i;
        }
        // What is shown may trail the true place by 0.6, which is 0.12 seconds at this speed.
        EXPECT_NEAR(shown.x, speed * 299 * frame, 0.6f);

        // Without news he comes to a halt.
        const float last = shown.x;
        for (int32_t i = 0; i < 100; ++i) {
            glide.Pass(frame);
            shown = glide.Step(shown, velocity, frame);
        }
        // He may run on for less than 0.2 seconds' worth of way.
        EXPECT_LT(shown.x - last, 1);
    }
}

struct AmongOthers : InMatch, Trackable {
    static constexpr int32_t stranger = 9001;

    // The server knows nothing of him: the test is his server.
    static JovAbstractPlayer& Spawn(int32_t uid, Vec3 place = Vec3(100, 400, 100)) {
        // The record is stored under the uid before the spawn, so that the player has one from his
        // first moment.
        const Shared<RemoteFightPlayerPM> model = MakeShared<RemoteFightPlayerPM>(uid);
        model->playerState = E_PLAYER_ST_STAND;
        model->gameStatus = 1;
        model->rid = Host().entityRid;
        model->pos = place;
        Models().FightScenePM()->remotePlayers.Add(uid, model);
        // Each spawn asks for the same objID 250; the test of freed ids below depends on that.
        const SpawnContext ctx{.objID = 250,
                               .rid = Host().entityRid,
                               .resPath = "Exporter/Common/Character/remoteplayer",
                               .uid = uid,
                               .spawnPosition = place,
                               .entityType = e_ActorType::e_remote_player,
                               .entityState = E_PLAYER_ST_STAND,
                               .gameState = E_PLAYER_GS_IN_GAME};
        return *Players().SpawnPlayer(ctx)->playerEntity();
    }
    void Hear(int32_t state) {
        z_ServerSnapShot record;
        record.Uid = stranger;
        // The state travels packed into the same number as the place.
        record.Pos = compressed_64bit_postion().VectorToI64({100, 400, 100}, state);
        // The frame number grows with each call, so no snapshot counts as an old one.
        JovFrameSync::instance().ProcessServerSnapshot({++frame, 0, 1, {record}});
        Play("wait 0.1");
    }
    int32_t frame = 0;
};

TEST_F(AmongOthers, DeathAndRebirthHappenOnceWhoeverTellsFirst) {
    BoardThePlane();
    JovAbstractPlayer& other = Spawn(stranger);
    int32_t deaths = 0, rebirths = 0;
    Subscriptions subscriptions;
    subscriptions.Listen(EventID::Actor_Dead, this, [&] { ++deaths; });
    subscriptions.Listen(EventID::Actor_Reborn, this, [&] { ++rebirths; });
    // A reference into the stranger's record: writing to it is the second way of telling his
    // state, beside Hear.
    int32_t& told = JovUtility::GetPlayerPm(stranger)->playerState;

    // A snapshot alone can make him crouch, but neither a rebirth nor the unknown state 200 may be
    // taken from it.
    for (const int32_t state : {int32_t(E_PLAYER_ST_CROUCH), int32_t(E_PLAYER_ST_REBORN), 200}) Hear(state);
    EXPECT_EQ(other.playerState(), E_PLAYER_ST_CROUCH);
    Hear(E_PLAYER_ST_DEAD);
    EXPECT_EQ(deaths, 1);
    told = E_PLAYER_ST_DEAD;
    Hear(E_PLAYER_ST_STAND); // from before
    EXPECT_EQ(other.playerState(), E_PLAYER_ST_DEAD);

    told = E_PLAYER_ST_REBORN;
    // The record already says reborn, so the late DEAD must not kill him again, and two STANDs
    // must not bring him back twice.
    for (const int32_t state : {E_PLAYER_ST_DEAD, E_PLAYER_ST_STAND, E_PLAYER_ST_STAND}) Hear(state);
    EXPECT_EQ(other.playerState(), E_PLAYER_ST_STAND);
    EXPECT_EQ(deaths, 1);
    EXPECT_EQ(rebirths, 1);
}

TEST_F(AmongOthers, AShotGoesThroughPeopleAndWhoLeavesFreesHisId) {
    BoardThePlane();
    Spawn(stranger);
    Spawn(stranger + 1, {100, 400, 105});
    Play("wait 0.2");
    JovShootRay ray;
    ray.origin = {100, 401.1f, 90};
    ray.direction = Forward;
    JovAbstractEntityTargeting& targeting = Host().entityTargeting();
    // The strangers stand 10 and 15 ahead of the origin: a reach of 30 meets both, one of 12 the
    // first alone.
    for (const float reach : {30.0f, 12.0f, 30.0f}) {
        ray.distance = reach;
        targeting.UpdateTargets(ray);
    }
    const auto nextShot = [&targeting] {
        TargetList hits;
        targeting.targets(hits);
        return hits;
    };
    // The shots are handed out oldest first, one for each call, so 2 comes before 1.
    EXPECT_EQ(nextShot().size(), 2u);
    EXPECT_EQ(nextShot().size(), 1u);
    // The third shot is still waiting here; Clear must give its pooled targets back too.
    targeting.Clear();
    EXPECT_TRUE(nextShot().empty());
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<JovTargetContext>(), 0);

    // The second stranger asked for 250 as well, but the first keeps it until he is removed; then
    // the next spawn gets it.
    EXPECT_EQ(Players().GetPlayerByObjID(250)->uid(), stranger);
    Players().RemovePlayer(stranger);
    EXPECT_TRUE(Players().GetPlayerCollides(stranger).empty());
    EXPECT_EQ(Spawn(stranger + 2).entityOid, 250);
}

TEST_F(AmongOthers, NewRulesChangeTheirPaceButNotWhereTheyFireFrom) {
    BoardThePlane();
    JovAbstractEntityDataSheet& sheet = Host().entityData();
    const float pace = sheet.baseWalkVelocity();
    const Vec3 muzzle = sheet.muzzleOffset();
    // With a zero the doubled pace and the unchanged muzzle would agree without proving anything.
    ASSERT_GT(std::min(pace, muzzle.y), 0);

    pb::BattleConfDTO rules = *Referee().scene.battleConf;
    rules.set_c_walk_speed(rules.c_walk_speed() * 2);
    rules.set_c_shoot_stand_height(rules.c_shoot_stand_height() * 2);
    Referee().scene.battleConf = std::move(rules);
    Referee().news.OfScene(Referee().scene.battleConf);
    Play("wait 0.5");
    EXPECT_FLOAT_EQ(sheet.baseWalkVelocity(), pace * 2);
    EXPECT_EQ(sheet.muzzleOffset(), muzzle);
}

TEST_F(AmongOthers, ThoseWhomTheServerMovesKeepAnEvenPace) {
    BoardThePlane();
    Play("wait 1");
    struct Track {
        Vec3 place{0};
        float step = 0;
    };
    OrderedMap<int32_t, Track> tracks;
    int32_t steps = 0, stumbles = 0;
    for (int32_t i = 0; i < 90; ++i) {
        engine::Play::Frame()();
        Players().Foreach([&](JovPlayerHandle& player) {
            if (player.isHost) return;
            Track& track = tracks[player.uid()];
            const Vec3 place = player.playerEntity()->cachedTrans()->Position();
            const float step = glm::distance(place, track.place);
            // The first round measures from the zero place and the second still compares with that
            // false step, so the count begins with the third. Those who barely move are left out.
            if (i > 1 && track.step > 0.05f) {
                ++steps;
                // A stumble is a change of more than 40 percent between two steps: from 0.2 to 0.3
                // counts, from 0.2 to 0.25 does not.
                stumbles += std::abs(step / track.step - 1) > 0.4f;
            }
            track = {place, step};
        });
    }
    // Enough steps must be seen, or the small share of stumbles would say nothing.
    EXPECT_GT(steps, 100);
    // They also stop, turn round and lie down.
    EXPECT_LT(stumbles, steps / 25);
}

} // namespace
} // namespace varno
