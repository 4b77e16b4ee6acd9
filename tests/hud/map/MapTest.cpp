// The maps, the compass, the team's signals and the planned jump.
#include "battle/BattleEvents.h"
#include "battle/EBattleSceneMsgType.h"
#include "battle/zone/AreaCircle.h"
#include "core/events/EventID.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/control/Slider.h"
#include "hud/controls/GrenadeBtn.h"
#include "hud/map/BattleMapConfig.h"
#include "hud/map/compass/DirectionRoolContext.h"
#include "hud/map/parachute/FlightRoute.h"
#include "practice/match/Stage.h"
#include "practice/match/rules/bots/Bots.h"
#include "practice/match/rules/vehicles/Seats.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/UIWindow.h"
#include "view/camera/CameraSystem.h"

#include "support/InMatch.h"

#include "varno_pb.pb.h"

namespace varno {
namespace {

// Checks where the battle maps, the compass strip and the jump planner put things. Two plain tests
// feed numbers to DirectionRoolContext and FlightRoute; the others run in a match through Maps,
// whose helpers land the squad, broadcast events and read back how the pictures stand and turn.
// What an event changes is often looked at only after a short wait, because the running match has
// to draw it first. Places are compared with IsAbout, which accepts a distance equal to its limit.
testing::AssertionResult IsAbout(Vec2 value, Vec2 expected, float within) {
    if (glm::distance(value, expected) <= within) return testing::AssertionSuccess();
    return testing::AssertionFailure() << value.x << ", " << value.y << " is not " << expected.x << ", " << expected.y;
}

TEST(Compass, CrowdsWhatIsBehindIntoItsSides) {
    DirectionRoolContext compass;
    compass.dir = 350;
    compass.midWidth = 360;
    compass.sideWidth = 40;
    // The 90 degrees on either side of 350 fill the middle at 2 units a degree, so 20, which is 30
    // degrees to the right, lies at 60. The next 90 degrees share the 40 of a side: 125 is 135
    // degrees off, and 180 + 45 / 90 * 40 = 200. Straight behind, at 170, the offset falls on the
    // left, -220.
    const std::pair<float, float> cases[] = {{350, 0}, {20, 60}, {305, -90}, {80, 180}, {125, 200}, {170, -220}};
    for (const auto& [heading, offset] : cases) EXPECT_NEAR(compass.OffsetOfHeading(heading), offset, 0.01f) << heading;
}

TEST(FlightRoute, ProposesOnlySpotsThatAreWorthTheGlide) {
    const FlightRoute route({0, 0}, {3000, 0}, {2700, 0});
    const std::vector<Vec2> useless = {{1000, 500}, {2000, 50}, {2000, 1200}, {2600, 500}, {-2000, 500}};
    EXPECT_FALSE(route.Recommend(useless, 7));

    // The useless spots stay in the list, so they have to be sorted out again before 6 gives the
    // first good spot and 7 the second.
    std::vector<Vec2> spots = useless;
    spots.insert(spots.end(), {{2000, 500}, {1800, -900}});
    EXPECT_EQ(route.Recommend(spots, 6), Vec2(2000, 500));
    EXPECT_EQ(route.Recommend(spots, 7), Vec2(1800, -900));

    // A spot abreast of 2000 gives 2000, but one abreast of 2900 is held at 2500, short of the
    // route's third point at 2700. A spot behind the start gives less than 100.
    EXPECT_EQ(route.JumpDistance({2000, 500}, 100), 2000);
    EXPECT_EQ(route.JumpDistance({2900, 500}, 100), 2500);
    EXPECT_LT(route.JumpDistance({-50, 500}, 100), 100);
}

struct Maps : InMatch, Trackable {
    static void BoardAsSquad() {
        Play("let matches have 0 items \n play tests/journeys/steps/into-the-plane-as-squad.play");
    }
    static void LandAsSquad() {
        BoardAsSquad();
        Land();
    }
    static EventManager& Bus() { return EventManager::instance(); }
    static GameObject& Find(std::string_view path) { return engine::Play::Find(path); }
    static Vec2 PlaceOf(std::string_view path) { return Find(path).LocalPosition(); }
    // Turns the direction of the unturned picture by its local rotation and drops z. Each caller
    // passes the way its own picture is drawn: Up for a sound, Right for an attack.
    static Vec2 PointsTo(std::string_view path, Vec3 unturned) { return Find(path).LocalRotation() * unturned; }
    static Vec2 HostsGround() { return GroundOf(Host().cachedTrans()->Position()); }
    static const BattleMapConfig& ConfigOf(std::string_view map) { return *Find(map).Get<BattleMapConfig>(); }
    // The mark is a fraction of the land, 0.5, 0.5 being the middle; callers multiply it by the
    // size of the land to get a place on the ground.
    static Vec2 LastMark() { return {Models().FightScenePM()->mark->x(), Models().FightScenePM()->mark->y()}; }

    static Shared<AreaCircle> Circle(Vec2 centre, float radius) {
        const auto circle = MakeShared<AreaCircle>();
        circle->position = centre;
        circle->radius = radius;
        return circle;
    }

    Subscriptions subscriptions;
};

struct PlannedJump : Maps, testing::WithParamInterface<std::string> {};

TEST_P(PlannedJump, LandsNearTheMark) {
    BoardAsSquad();
    Play("touch \"Plan the jump\" \n touch " + GetParam() + "\n wait until \"Your mark\" \n touch Item_self/Btn");
    // The target is fixed before the flight goes on, so whatever becomes of the mark later has no
    // effect on the comparison.
    const Vec2 target = LastMark() * GlobalDefine::SceneLandSize;
    Play(R"(touch 60%,60%
            expect "Cancel the planned jump*"
            wait until the player parachutes within 60
            wait until the player stands within 120
            expect no OpenAutoParaBtn)");
    EXPECT_TRUE(IsAbout(HostsGround(), target, 60));
}
// Far to the right of the flight, and close on its left.
INSTANTIATE_TEST_SUITE_P(Maps, PlannedJump, testing::Values("35%,42%", "47%,62%"));

TEST_F(Maps, TheBigMapIsZoomedDraggedAndMarked) {
    LandAsSquad();
    Play("strike m \n wait until BigMap \n touch BigMap/Mask \n wait until BigMap/Pin");
    EXPECT_TRUE(IsAbout(LastMark(), {0.5f, 0.5f}, 0.005f));
    Play("touch BigMap/Pin/Btn \n wait until no BigMap/Pin \n expect no MiniMap/Pin");

    // The finger that rests during a pinch marks nothing.
    Play(R"(press 40%,50%
            press 45%,50% with 2
            move by 25%,0 with 2
            release with 2
            release
            wait 0.5
            expect no BigMap/Pin)");
    // The fingers went from 5% to 30% of the screen's width apart, which is expected to bring the
    // zoom to about 1.5.
    EXPECT_NEAR(Find("ScaleSlider").Get<Slider>()->Value(), 1.5f, 0.05f);

    // The land stays under the finger.
    Find("ScaleSlider").Get<Slider>()->SetValue(3);
    Play("touch 50%,50% \n wait until BigMap/Pin");
    const Vec2 held = LastMark();
    // The old pin has to be gone first, or the next wait for a pin would end at once and LastMark
    // could still be the old one. After the drag by 10% the held spot lies at 60%, where the next
    // touch must find it.
    Play("touch BigMap/Pin/Btn \n wait until no BigMap/Pin");
    Play("press 50%,50% \n move by 10%,0 \n release \n touch 60%,50% \n wait until BigMap/Pin");
    EXPECT_TRUE(IsAbout(LastMark(), held, 0.01f));
    Play("touch BigMap/Pin/Btn \n wait until no BigMap/Pin");

    // However far it is dragged, it fills its window, and the rulers name what is there.
    for (int times = 0; times < 4; ++times) Play("drag 60%,80% by -400,0 \n drag 60%,80% by 0,-400");
    Play(R"(expect "H" in HorzScale
            expect no "A" in HorzScale
            expect "1" in VertScale
            expect no "8" in VertScale
            touch BigMap/Mask
            wait until BigMap/Pin)");
    // At zoom 3 the window shows a third of the land. Pushed into the corner it covers 2/3 to 1 on
    // both axes, so a touch in its middle marks 5/6.
    EXPECT_TRUE(IsAbout(LastMark(), Vec2(5.f / 6), 0.005f));
    // Shrunk by the zoom, the pin keeps its size on the screen.
    EXPECT_NEAR(Find("BigMap/Pin").LocalScale().x, 1.f / 3, 0.001f);

    // It is far away, so the mini-map has it on its border.
    const BattleMapConfig& mini = ConfigOf("MiniMap");
    // Adding centerPos turns a place on the map's picture into one in the window. The pin must
    // then touch the border and still lie on the straight line from the host to the mark, which
    // clamping each axis by itself would bend.
    const Vec2 inWindow = PlaceOf("MiniMap/Pin") + mini.centerPos;
    EXPECT_NEAR(inWindow.y, mini.halfMaskSize.y, 0.01f);
    EXPECT_TRUE(IsAbout(Normalize(inWindow), Normalize(LastMark() * 3000.f - HostsGround()), 0.01f));
    Play("strike m \n wait until no BigMap");
}

TEST_F(Maps, TheMiniMapLeadsToSafetyAndCountsDown) {
    LandAsSquad();
    std::vector<EBattleSceneMsgType> notices;
    subscriptions.Listen(EventID::BattleSceneNotify, this,
                         [&](EBattleSceneMsgType notice) { notices.push_back(notice); });
    const Vec2 centre = HostsGround() + Vec2(400, 0);
    // The host stands 400 from the centre, 200 inside the outer ring and 200 outside the safe one,
    // so his cursor belongs at (600 - 400) / (600 - 200) = 0.5 of the bar.
    const Shared<AreaCircle> poison = Circle(centre, 600);
    Bus().BroadCast(EventID::AreaCircle_Poison_Update, poison, Circle(centre, 200), Circle(centre, 600));
    // Starting at 10.5 lets the countdown pass 10 during the wait, which must raise one notice;
    // the 9.5 that are left are written as 00:09.
    Bus().BroadCast(EventID::AreaCircle_Poison_StartFlagUpdate, false, 10.5f);
    Play("wait 1 \n expect \"00:09\" in SafetyInfoRoot");
    EXPECT_EQ(notices, std::vector{EBattleSceneMsgType::Poi10s});

    const float scale = ConfigOf("MiniMap").scale2Canvas;
    EXPECT_TRUE(IsAbout(PointsTo("LineTransform", engine::Right), {1, 0}, 0.01f));
    // The line leads to the centre, 400 away, and not to the rim of the safe ring.
    EXPECT_NEAR(Find("LineTransform").Get<Rectangle>()->Width(), 400 * scale, 2);
    const Ref<Image> runner = Find("SafetyInfoRoot/Cursor").Get<Image>();
    const Ref<Image> bar = Find("PoiBarImage").Get<Image>();
    EXPECT_NEAR(runner->Rect().AnchoredPosition().x / bar->Rect().Width(), 0.5f, 0.01f);

    // The poison overtakes him.
    Bus().BroadCast(EventID::AreaCircle_Poison_StartFlagUpdate, true, 0.f);
    // This changes the very circle that was broadcast above. No new update follows, so the widgets
    // must read it live: the bar comes to (600 - 300) / (600 - 200) = 0.75, and the host, at 400,
    // is now outside.
    poison->radius = 300;
    Play("wait 0.3 \n expect \"Closing\"");
    EXPECT_NEAR(bar->FillAmount(), 0.75f, 0.01f);
    EXPECT_EQ(runner->Color(), (Color{1, 0, 0}));
    EXPECT_NEAR(Find("MiniMap/OuterPoi").ChildAt(1).LocalPosition().x, 300 * scale, 1);

    Bus().BroadCast(EventID::AreaCircle_Poison_Init);
    Play("wait 0.1 \n expect no SafetyInfoRoot \n expect no OuterPoi \n expect no LineTransform");

    // A drop that is told twice has one mark, which goes with it.
    for (const float x : {0.1f, 0.52f}) Bus().BroadCast(EventID::BattleMap_AirDrop_Draw, 77, Vec2(x, 0.43f), false);
    Play("expect 1 times MiniMap/Parcel");
    Bus().BroadCast(EventID::BattleMap_AirDrop_Erase, 77);
    Play("wait 0.1 \n expect no MiniMap/Parcel");
}

TEST_F(Maps, TheCountdownGoesOnBehindTheBackpack) {
    LandAsSquad();
    // A countdown that stood still behind the backpack would read about 00:29 afterwards. The 5
    // seconds of waiting and the time the windows take bring it to 00:24.
    Bus().BroadCast(EventID::AreaCircle_Poison_StartFlagUpdate, false, 30.f);
    Play(R"(touch PackBtn
            wait until no MiniMap
            wait 5
            strike tab
            wait until MiniMap
            expect "00:24" in SafetyInfoRoot)");
}

TEST_F(Maps, SignalsAreShownForTheirTime) {
    LandAsSquad();
    Play("drag AlarmBtn by 0,-250 \n wait 0.5 \n expect no WarnMark/Alarm \n expect no AlarmBtn/MaskImage");
    Play("drag AlarmBtn by 0,40 \n wait until WarnMark/Alarm \n expect AlarmBtn/MaskImage");
    // The unturned picture points down, hence the minus; after the drag by 0,40 it must have
    // turned to 0, 1.
    EXPECT_TRUE(IsAbout(PointsTo("MiniMap/WarnMark/Alarm", -engine::Up), {0, 1}, 0.02f));
    Play(R"(touch FollowBtn
            wait until MiniMap/Follow
            let mate 1 signal flee
            wait until MiniMap/Flee
            let mate 2 show 0.5 0.5 13001
            wait until MiniMap/Find
            wait 10.5
            expect no MiniMap/Follow
            expect no MiniMap/Flee
            expect no WarnMark/Alarm
            expect no FollowBtn/MaskImage
            expect MiniMap/Find
            knock down mate 1
            wait until MiniMap/Dying
            kill mate 1
            wait until MiniMap/Grave
            expect 3 times MiniMap/Normal)");

    // Marks of strangers, of enemies, of no kind and of no place are not drawn.
    const int32_t host = Host().entityUid, enemy = practice::Stage(Referee()).EnemyOf(Person()).Uid();
    // Each case spoils one thing: the uid is unknown or an enemy's, the kind does not exist, or x
    // is not finite. The y is left unset and reads as 0.
    for (const auto& [uid, kind, x] :
         {std::tuple{-5, 0, 0.5f}, {enemy, 0, 0.5f}, {host, 99, 0.5f}, {host, 0, NAN}, {host, 0, INFINITY}}) {
        pb::PlayerMarkDTO mark;
        mark.set_playeruid(uid);
        mark.set_marktype(kind);
        mark.set_x(x);
        Referee().scene.mark = mark;
        Referee().news.OfScene(Referee().scene.mark);
        Play("wait 0.2 \n expect no MiniMap/Pin");
    }
}

TEST_F(Maps, EnemiesAreHeardButMatesAreNot) {
    LandAsSquad();
    practice::Stage stage(Referee());
    const int32_t near = stage.Summon(practice::Stage::Role::Dummy, 20).Uid();
    Play("let mate 1 stand 3 ahead \n wait 2");
    // The mate's shot leaves no mark although it carries 50. The enemy's leaves none with 22, but
    // does below with 50.
    Bus().BroadCast(EventID::BattleSoundSource_Shot, stage.Mate(1).Uid(), 50.f, 1.f);
    Bus().BroadCast(EventID::BattleSoundSource_Shot, near, 22.f, 1.f);
    Bus().BroadCast(EventID::BattleSoundSource_Foot, near, 50.f, 1.f); // he stands still
    Bus().BroadCast(EventID::Actor_Attack, near);                      // within the window
    Play("wait 0.1 \n expect no Sound \n expect no WarnPool/Attack");

    Bus().BroadCast(EventID::BattleSoundSource_Shot, near, 50.f, 1.f);
    // One mark is on the mini-map and the other on the compass strip.
    Play("wait 0.1 \n expect 2 times Shot/Sound");
    const Vec3 source = Players().GetPlayer(near)->playerEntity()->cachedTrans()->Position();
    const Vec2 ahead = Normalize(GroundOf(source) - HostsGround());
    EXPECT_TRUE(IsAbout(PointsTo("MiniMap/Shot/Sound", engine::Up), ahead, 0.1f));
    // The strip places a sound by its signed angle from the camera's heading: 45 degrees aside is
    // 45 / 180, a quarter of the width from the middle.
    const float aside = engine::DeltaAngle(CameraSystem::instance().ShowEuler().y, HeadingOf(ahead));
    const float width = Find("DirRoolRoot").Get<Rectangle>()->Width();
    EXPECT_NEAR(PlaceOf("DirRoolRoot/Shot/Sound").x, aside / 180 * width, 5);

    // A grenade outranks his shots.
    Bus().BroadCast(EventID::BattleSoundSource_Grenade, near, Host().cachedTrans()->Position(), 50.f, 1.f);
    Bus().BroadCast(EventID::BattleSoundSource_Shot, near, 50.f, 1.f);
    Play("wait 0.1 \n expect no Shot/Sound \n expect 2 times Grenade/Sound \n wait 2.1 \n expect no Sound");

    const int32_t far = stage.Summon(practice::Stage::Role::Dummy, 260).Uid();
    Play("wait 2");
    Bus().BroadCast(EventID::Actor_Attack, far);
    Play("wait 0.1");
    // The far enemy is summoned in the same direction as the near one, so ahead still holds.
    // Outside the window he gets the arrow that the near one did not.
    EXPECT_TRUE(IsAbout(PointsTo("WarnPool/Attack", engine::Right), ahead, 0.1f));
    Play("wait 1.1 \n expect no WarnPool/Attack");
}

TEST_F(Maps, AnEnemyWhoSprintsIsMarkedByHisSteps) {
    LandAsSquad();
    practice::Fighter& enemy = practice::Stage(Referee()).Summon(practice::Stage::Role::Dummy, 12);
    Play("wait 2 \n expect no Foot/Sound");
    // Standing still he left no marks; the walk of 20 gives one on the map and one on the strip,
    // and they go once he has arrived.
    Referee().The<practice::Bots>().Send(enemy, {enemy.Position() + Vec3(20, 0, 0)}, false);
    Play("wait until 2 times Foot/Sound within 3 \n wait until no Foot/Sound within 6");
}

TEST_F(Maps, ACarIsMarkedUnlessItCarriesOneOfTheTeam) {
    LandAsSquad();
    practice::Stage stage(Referee());
    practice::Vehicle& car = stage.Park(17001, 15);
    Play("wait 2 \n expect no Car/Sound");
    Referee().The<practice::Seats>().Board(stage.Summon(practice::Stage::Role::Dummy, 12), car, 0);
    Play("wait until 2 times Car/Sound within 3");
    // The enemy is still in seat 0, yet the marks must go, because one of the team is now aboard.
    Referee().The<practice::Seats>().Board(Person(), car, 1);
    Play("wait until no Car/Sound within 3");
}

TEST_F(Maps, ASubstituteTakesOverOnlyTheMarksOfHisCamp) {
    LandAsSquad();
    practice::Stage stage(Referee());
    const int32_t enemy = stage.EnemyOf(Person()).Uid();
    const auto substitute = [](int32_t leaving, int32_t coming) {
        pb::FightSubstituteDTO change;
        change.add_substitutes()->set_playertoreplace(leaving);
        change.mutable_substitutes(0)->set_playertoadd(coming);
        Models().TitanScenePM()->substituteTrigger = change;
        ListenersOf(ProxyModelIndex::TitanScenePM_substituteTrigger)(ProxyModelUpdateEvent{});
    };
    // First an enemy takes over from an unknown player, and his signal must stay undrawn. Then
    // mate 1 gives way to an unknown uid, after which his mark is not drawn either and three of
    // the squad's four signs are left.
    substitute(987654, enemy);
    Bus().BroadCast(EventID::BattleMap_ClickableSignal_Draw, enemy, Vec2(0.5f));
    substitute(stage.Mate(1).Uid(), 987654);
    Play("let mate 1 mark 0.5 0.5 \n wait 0.5 \n expect no MiniMap/Pin \n expect 3 times MiniMap/Player");
}

TEST_F(Maps, ALoneGrenadeButtonTakesOneInHand) {
    BoardThePlane();
    Land();
    GameObject& button = Find("EyeBtn").Clone(Find("BattleRoot").Parent().Get());
    button.SetName("Lone");
    button.Add<GrenadeBtn>().Initialize(button.GetAbove<UIWindow>());
    // The weapon stays in hand when the two of 19001 arrive, so only the touch on the button can
    // account for the change that follows.
    Play("give the player 13001 \n wait 2 \n give the player 2 of 19001 \n wait 1 \n expect the player holds 13001");
    Play("touch Lone \n wait until the player holds 19001");
}

} // namespace
} // namespace varno
