/*
 * Fires bullets, bombs and missiles at strangers placed in empty air and checks which hits the
 * client reports to the server. SetUp writes its own rows into the sample tables, starts the match
 * and listens to the two hit commands. Fire builds a projectile from a row and hands it to the
 * bullet system; Play lets it fly, and the reports gather as text until HeardAfter takes them.
 * Action ids, the end of the battle, a skill flow and the drawn path of a throw are tested on the
 * same ground.
 */
#include "battle/projectile/JovBulletSystem.h"

#include "battle/BattleEvents.h"
#include "battle/entity/ShotRecords.h"
#include "battle/projectile/BulletKinds.h"
#include "battle/projectile/GrenedePath.h"
#include "battle/projectile/JovBulletPrototype.h"
#include "core/events/EventID.h"
#include "data/StaticDataManager.h"
#include "engine/particles/LineRenderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/RigidBody.h"
#include "game/world/JovGameplayFramework.h"
#include "practice/match/Commands.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "support/InMatch.h"
#include "support/SampleData.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

namespace varno {
namespace {

TEST(ActionIds, BeginWithTwoZerosAndGoRoundForEachShooter) {
    std::vector<int32_t> ids;
    for (int32_t i = 0; i < 258; ++i) ids.push_back(JovBulletSystem::getCyclingActionId(1));
    // The first two ids are both 0. From then on the call at index i gives i - 1: index 255 gives
    // 254, and index 256 begins again at 0, so 255 is not handed out.
    EXPECT_EQ(std::vector(ids.begin(), ids.begin() + 3), (std::vector{0, 0, 1}));
    EXPECT_EQ(std::vector(ids.end() - 3, ids.end()), (std::vector{254, 0, 1}));
    EXPECT_EQ(JovBulletSystem::getCyclingActionId(2), 0);
}

// High above the island, where only what the test puts there is in the way.
struct Projectiles : InMatch, Trackable {
    // The values are the rids of the rows that SetUp writes, counting up from 900, so Missile is
    // 904, which the flow's second node names as its bullet.
    enum Kind { Slug = 900, Lance, Beam, Bomb, Missile, Homing, CleverHoming };
    static inline const Vec3 range{100, 400, 100};

    void SetUp() override {
        sample.content.Change("TFxFirearmBulletBehavior", R"([
            {"rid": 900, "behClass": 0},
            {"rid": 901, "behClass": 0, "punchThrough": 1},
            {"rid": 902, "behClass": 0, "punchThrough": 1, "radius": 0.5},
            {"rid": 903, "behClass": 1, "applyMode": 1, "lifeTime": 0.3, "mass": 1,
             "explodeModule": {"explodeRadius": 5, "explodeInnerRadius": 2},
             "res": {"prefab": "Projectiles/charge", "explodeEfx": "Effects/explosion"}}])"_json);
        // The missiles start from a row of the sample and change just what the tests depend on: a
        // small blast, the guidance and the way of advancing.
        nlohmann::json missile = sample.content.Rows("TFxFirearmBulletBehavior").at(1);
        missile["explodeModule"]["explodeRadius"] = 2;
        for (const int32_t rid : {Missile, Homing, CleverHoming}) {
            missile["rid"] = rid;
            missile["missileModule"]["guidanceMode"] = rid == Missile ? E_PRO_NAV : E_TAIL_CHASE;
            missile["missileModule"]["advanceMode"] = rid == CleverHoming ? 1 : 0;
            sample.content.Change("TFxFirearmBulletBehavior", nlohmann::json::array({missile}));
        }
        sample.content.Change("ZevavNode", R"([
            {"rid": 900, "nodeType": 4, "args": "radius = 40.0; targetLimit = 2; targetStg = 2;"},
            {"rid": 901, "nodeType": 8, "startTime": 0.1, "duration": 0.6, "applyMode": 2, "applyTimes": 2,
             "args": "attachType = 3; bulletBeh = 904;"}])"_json);
        sample.content.Change("ZevavFlow", R"([{"rid": 900, "duration": 1, "node": [900, 901]}])"_json);
        // The changed tables must be in use before the match is set up, or it would begin with the
        // old rows.
        sample.Use();
        InMatch::SetUp();
        BoardThePlane();
        Land();
        // Bullets fired by hand and those of a flow arrive as different commands; both are written
        // into the same text.
        practice::OnCommand(Referee(), fb::CMDType::BULLET_HIT, Hear<fb::CMD_BULLET_HIT_Data>);
        practice::OnCommand(Referee(), fb::CMDType::ZEVAV_BULLET_HIT, Hear<fb::CMD_ZEVAV_BULLET_HIT_Data>);
    }

    // "1 2! / " is one report: the first of the strangers, and the second one directly.
    static inline std::string heard;
    template<class Data> static void Hear(practice::Match&, practice::Fighter&, const Data& report) {
        for (const auto* hit : Each(report.TargetList())) {
            heard += std::to_string(hit->Target() - 9000) + (hit->DirectlyHit() ? "! " : " ");
        }
        heard += "/ ";
    }
    static std::string HeardAfter(const std::string& seconds = "0.6") {
        Play("wait " + seconds);
        // Taking the text also empties it, so that each check sees the reports since the last one.
        return std::exchange(heard, "");
    }

    // The server knows nothing of him.
    static JovAbstractPlayer& Stranger(int32_t number, Vec3 feet) {
        const int32_t uid = 9000 + number;
        const Shared<RemoteFightPlayerPM> model = MakeShared<RemoteFightPlayerPM>(uid);
        model->playerState = E_PLAYER_ST_STAND;
        model->rid = Host().entityRid;
        Models().FightScenePM()->remotePlayers.Add(uid, model);
        const Ref<JovPlayerHandle> player = Players().SpawnPlayer({.objID = static_cast<uint8_t>(240 + number),
                                                                   .rid = model->rid,
                                                                   .resPath = "Exporter/Common/Character/remoteplayer",
                                                                   .uid = uid,
                                                                   .spawnPosition = feet,
                                                                   .entityType = e_ActorType::e_remote_player,
                                                                   .entityState = E_PLAYER_ST_STAND,
                                                                   .gameState = E_PLAYER_GS_IN_GAME});
        Play("wait 0.1");
        return *player->playerEntity();
    }
    static void Wall(Vec3 middle, Vec3 size) {
        GameObject& wall = GameObject::Create("Wall");
        wall.SetPosition(middle);
        wall.Add<BoxCollider>().SetSize(size);
    }
    // Northwards, at the height of a chest.
    static Shared<JovBulletPrototype> Fire(Kind kind, Vec3 from = range, const Ref<GameObject>& target = {},
                                           ETickableBulletTaskEnum type = E_LOCAL_BULLET_TASK,
                                           int32_t shooter = Host().entityUid) {
        // The row's class decides which prototype is made. The flying copy gets its owner before
        // it is added, because the owner decides whether its hits are reported.
        const auto row = StaticDataManager::instance().getFirearmBulletBeh(kind);
        const Shared<JovBulletPrototype> prototype = JovUtility::CreateBulletBehClass(row->BehClass());
        prototype->Initialize(*row);
        const Shared<JovBulletPrototype> bullet = prototype->Spawn(from + Up * 1.2f, Forward, 100, 0, target);
        bullet->ownerUId = shooter;
        JovBulletSystem::AddBullet(1, 0, bullet, type);
        return bullet;
    }

    SampleData sample;
};

TEST_F(Projectiles, ASlugHitsTheFirstAndAPunchingOneAllBeforeAWall) {
    for (const int32_t number : {1, 2, 3}) Stranger(number, range + Forward * (10.0f * static_cast<float>(number)));
    Fire(Slug);
    EXPECT_EQ(HeardAfter(), "1 / ");
    // A remote bullet is there to be seen; its hits are for the shooter's own device to report.
    Fire(Lance, range, {}, E_REMOTE_BULLET_TASK);
    EXPECT_EQ(HeardAfter(), "");

    // This wall begins 0.48 beside the line of flight. Beam, with a radius of 0.5, grazes it by
    // 0.02 and must still reach the second stranger behind it. The next wall stands across the
    // line at 25 and shields the third at 30.
    Wall(range + Vec3(1.48f, 0, 15), {2, 6, 0.2f});
    Wall(range + Forward * 25.0f, {6, 6, 0.2f});
    for (const Kind kind : {Lance, Beam}) {
        Fire(kind);
        EXPECT_EQ(HeardAfter(), "1 2 / ") << kind;
    }
}

TEST_F(Projectiles, AThickOneDoesNotPassWhatItTouchesFromTheStart) {
    // He stands so close that the thick bullet starts against him. He must be reported, and must
    // not keep it from the second.
    Stranger(1, range + Forward * 0.7f);
    Stranger(2, range + Forward * 5.0f);
    Fire(Beam);
    EXPECT_EQ(HeardAfter(), "1 2 / ");
    // The wall reaches from 0.3 to 0.5 ahead, within the bullet's radius at the start. It has to
    // stop the bullet there, before either stranger.
    Wall(range + Vec3(0, 1, 0.4f), {6, 6, 0.2f});
    Fire(Beam);
    EXPECT_EQ(HeardAfter(), "");
}

TEST_F(Projectiles, ABlastHitsEachOnceAndTheHitsOfTwoShootersStayApart) {
    Stranger(1, range + Forward * 4.0f);
    Stranger(2, range + Right * 1.5f);
    Stranger(3, range + Forward * 9.0f);
    Fire(Bomb);
    // Those of a shooter whom this device does not move go nowhere, and must not take the host's along.
    Fire(Bomb, range + Forward * 8.0f, {}, E_LOCAL_BULLET_TASK, 9002);
    // Seen from the first bomb, the second stranger at 1.5 is inside the inner radius of 2 and
    // counts as hit directly, the first at 4 is inside 5, and the third at 9 is out of reach. The
    // other bomb lies 1 from the third, so a 3 in the text would betray its hits.
    EXPECT_EQ(HeardAfter("1"), "2! 1 / ");
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<JovTargetContext>(), 0);
}

TEST_F(Projectiles, AMissileFindsATargetOffItsLineWithEachKindOfGuidance) {
    const JovAbstractPlayer& target = Stranger(1, range + Vec3(20, -5, 60));
    // The target stands 20 to the side and 5 below, so a missile that flew straight on would miss.
    for (const Kind kind : {Missile, Homing, CleverHoming}) {
        Fire(kind, range, target.cachedTrans());
        EXPECT_TRUE(HeardAfter("3").starts_with("1")) << kind;
    }
    Fire(Missile, range, target.cachedTrans());
    Play("wait 0.5");
    // The target leaves while the missile is on its way; it must fly on without him and report
    // nothing.
    Players().RemovePlayer(target.entityUid);
    EXPECT_EQ(HeardAfter("1"), "");
}

TEST_F(Projectiles, WhatStillFliesEndsWithTheBattle) {
    const auto bodies = [] { return std::ranges::count_if(Objects::FindAll<RigidBody>(), &RigidBody::Shown); };
    const auto before = bodies();
    // A weak pointer, so that the test does not itself keep the bullet alive and can see whether
    // the system let go of it.
    const std::weak_ptr<JovBulletPrototype> flying = Fire(Missile);
    Play("wait 0.2");
    EXPECT_EQ(bodies(), before + 1);
    JovGameplayFramework::instance().Uninit();
    EXPECT_TRUE(flying.expired());
    // Firing after the end must not leave a body either. The shooter is given as a number, for the
    // default would ask for the host.
    Fire(Missile, range, {}, E_LOCAL_BULLET_TASK, 1);
    EXPECT_EQ(bodies(), before);
}

TEST_F(Projectiles, AFlowPicksTheFurthestTwoInFrontAndSendsAMissileToEach) {
    Play("drag 60%,55% by 0,25%");
    // Places are given as the host sees them after the drag, so that in front means where he now
    // looks.
    const auto at = [](float right, float ahead) { return Host().cachedTrans()->PointToWorld({right, 12, ahead}); };
    Stranger(1, at(0, 10));
    Stranger(2, at(-8, 30));
    Stranger(3, at(8, 25));
    Stranger(4, at(0, 50));
    Stranger(5, at(30, 15));
    ASSERT_TRUE(Host().PlayAction(900, E_CHN_SKILL, false));
    // The fourth is beyond the radius of 40. The fifth, about 36 away, is further than the second
    // at 33 but stands far to the side. Of the rest, the second and the third at 29 are further
    // than the first at 16. Each missile sends its own report.
    EXPECT_EQ(HeardAfter("3"), "2 / 3 / ");
}

TEST_F(Projectiles, ThePreviewEndsAtAnEnemyAndSaysSoAndNeverGoesOnForEver) {
    int32_t warnings = 0;
    Subscriptions subscriptions;
    subscriptions.Listen(EventID::HintPath_HitEnemy, this, [&] { ++warnings; });
    JovBaseBulletData bullet;
    const auto pathOf = [&](Vec3 velocity) {
        EventManager::instance().BroadCast(EventID::HostActor_GrenedePath_Show, EParabolaType::Grenade, 0.0f, velocity,
                                           &bullet);
        const Ref<GameObject> preview = &Objects::Find<GrenedePath>()->Object();
        return preview->GetBelow<LineRenderer>()->points;
    };
    // Shot straight up it meets nothing, so the limit of steps has to end the path; the one more
    // is the starting point.
    EXPECT_EQ(pathOf(Up * 1000.0f).size(), GrenedePath::mostSteps + 1);
    EXPECT_EQ(warnings, 0);

    // A point on the free path is taken first, and then someone is put there with his feet 1 below
    // it. The same throw must now end at him.
    const Vec3 chest = pathOf({0, 15, 10}).at(40);
    Stranger(1, chest - Up);
    EXPECT_LT(glm::distance(pathOf({0, 15, 10}).back(), chest), 1);
    EXPECT_GT(warnings, 0);

    EventManager::instance().BroadCast(EventID::HostActor_GrenedePath_Hide);
    // He still stands in the way, so a preview that went on after being hidden would warn again
    // during the wait.
    warnings = 0;
    Play("wait 0.2");
    EXPECT_EQ(warnings, 0);
}

} // namespace
} // namespace varno
