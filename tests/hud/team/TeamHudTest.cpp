// What the screen shows of the others: team mates, alive or watched, and the damage done to enemies.
#include "battle/player/EHideFlagType.h"
#include "core/events/EventManager.h"
#include "engine/object/Objects.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "hud/status/DamageDisplayPanel.h"
#include "practice/match/rules/fighting/Damage.h"
#include "ui/Screens.h"
#include "view/camera/CameraSystem.h"

#include "support/Armed.h"

#include "varno_pb.pb.h"

#include <set>

namespace varno {
namespace {

// The squad is checked in the plane and again on the ground, where the mates get fixed places: two
// ahead at 12 and 20, the third 10 behind. The tests rely on this, since a mate behind the player
// has no name on the screen.
struct TeamHud : InMatch, Trackable {
    void SetUp() override {
        InMatch::SetUp();
        Play("let matches have 0 items \n play tests/journeys/steps/into-the-plane-as-squad.play");
        Play("expect 3 times TeammatePanel/Plane \n expect no TeamNamePanel/NameText");
        Land();
        Play("let mate 1 stand 12 ahead \n let mate 2 stand 20 ahead \n let mate 3 stand -10 ahead \n wait 1");
    }
    static EventManager& Bus() { return EventManager::instance(); }
    static int32_t UidOfMate(int32_t number) { return practice::Stage(Referee()).Mate(number).Uid(); }
};

TEST_F(TeamHud, ShowsHowEachMateIsAndWhere) {
    const Image& health = *engine::Play::Find("Mate1/HpBarImage").Get<Image>();
    // All three mates have a cell, but just the two ahead have names, and the 12 is the distance
    // of the first. Knocking him down exchanges his shine for the sign that he needs aid.
    Play(R"(expect "2" in Mate1
            expect 3 times TeammatePanel/Shine
            expect 2 times TeamNamePanel/NameText
            expect "12" in TeamNamePanel
            knock down mate 1
            wait until Mate1/Aid
            expect TeamNamePanel/AidObj
            expect no Mate1/Shine)");
    EXPECT_EQ(health.Color().g, 0);

    Bus().BroadCast(EventID::BattleMap_ClickableSignal_Draw, UidOfMate(2), Vec2(0.5f, 0));
    Play("expect Mate2/SignalImage \n expect no Mate1/SignalImage");
    // The position (-1, -1) stands for no signal and takes the sign away again.
    Bus().BroadCast(EventID::BattleMap_ClickableSignal_Draw, UidOfMate(2), Vec2(-1, -1));
    Play("expect no Mate2/SignalImage");

    // One name remains, that of mate 2: mate 1 is dead and mate 3 is still behind.
    Play("kill mate 1 \n wait until Mate1/Dead \n wait 8 \n expect 1 times TeamNamePanel/NameText");
    EXPECT_EQ(health.FillAmount(), 0);
}

TEST_F(TeamHud, WhoTouchesTheHeartForAnEnemyHearsThatItIsNotForHim) {
    practice::Stage stage(Referee());
    practice::Fighter& enemy = stage.Summon(practice::Stage::Role::Dummy, 1);
    stage.Strike(stage.Mate(1), enemy, false);
    // The button can be touched although the one lying there is an enemy. The answer is a message,
    // and he must still be down afterwards.
    Play("wait until touchable AidBtn \n touch AidBtn \n wait until \"You cannot do that now\"");
    EXPECT_TRUE(enemy.IsKnockedDown());
}

TEST_F(TeamHud, NamesOfMatesBehindEachOtherStandInAColumn) {
    Play("let mate 1 stand 30 ahead \n let mate 2 stand 31 ahead \n let mate 3 stand 32 ahead \n knock down mate 2");
    Play("wait 1 \n expect 3 times TeamNamePanel/NameText");
    std::vector<float> heights;
    for (const GameObject* bar : engine::Play::Find("TeamNamePanel").Children()) {
        // Bars that are not in use remain among the children, so the inactive ones are skipped.
        if (bar->Active()) heights.push_back(bar->ChildAt(0).LocalPosition().y);
    }
    ASSERT_EQ(heights.size(), 3);
    // A plain name needs 40. Above mate 2, who is down, it takes 92, which is 52 more for his
    // sign.
    EXPECT_NEAR(heights[1] - heights[0], 40, 1);
    EXPECT_NEAR(heights[2] - heights[1], 92, 1) << "above the sign of who is down";
}

TEST_F(TeamHud, TheDeadWatchThoseWhoLiveAndThenGetTheirResultBack) {
    // The listeners hold references to these two. Declared before the subscriptions, they are also
    // destroyed after them.
    int32_t watched = 0, results = 0;
    Subscriptions subscriptions;
    Play("kill mate 1 \n kill the player \n wait until touchable WatchBtn");
    subscriptions.Listen(EventID::Battle_SetHostPlayer, this, [&](int32_t uid) { watched = uid; });
    subscriptions.Listen(EventID::SettlementPanel_Opened, this, [&] { ++results; });

    Play("touch WatchBtn");
    const int32_t first = watched;
    EXPECT_EQ(CameraSystem::instance().CameraStateType(), ECameraStateType::Watch);
    Play("expect no MonitorRoot/HpWidget");
    // This would bring back the health widget for a player near a door, but it must stay hidden
    // while he watches others.
    Bus().BroadCast(EventID::Battle_Widget_HideFlag, EHideFlagType::NearDoor, false);
    Play("expect no MonitorRoot/HpWidget \n touch WatchRoot/PreBtn");
    // Which mate comes first is left open. A set with both uids needs the two to differ, so going
    // back has to lead to the other one.
    EXPECT_EQ((std::set{first, watched}), (std::set{UidOfMate(2), UidOfMate(3)}));
    Play("touch WatchRoot/NextBtn");
    EXPECT_EQ(watched, first);
    // The next step kills mate 2 and is meant to strike the one being watched.
    if (watched != UidOfMate(2)) Play("touch WatchRoot/NextBtn");

    Play("kill mate 2 \n wait 0.5");
    EXPECT_EQ(watched, UidOfMate(3));
    // As long as a mate lives, the result has to wait.
    EXPECT_EQ(results, 0);
    Play("kill mate 3 \n wait until SettlementPanel");
    EXPECT_GE(results, 1);

    results = 0;
    // With nobody left to watch, asking for the next mate has to open the result again, and
    // exactly once.
    Bus().BroadCast(EventID::Watch_Next_Teammate);
    EXPECT_EQ(results, 1);
}

TEST_F(TeamHud, TheWatchKeepsItsPlaceWhenTheDeadLeaveTheList) {
    int32_t watched = 0;
    Subscriptions subscriptions;
    subscriptions.Listen(EventID::Battle_SetHostPlayer, this, [&](int32_t uid) { watched = uid; });
    Play("kill the player \n wait until touchable WatchBtn \n touch WatchBtn \n wait 0.5");
    ASSERT_EQ(watched, UidOfMate(2));

    // Mate 1 leaves the list while mate 2 is watched. If the list runs 1, 2, 3, mate 2 moves from
    // index 1 to 0; counting on from the old index would pass the end and come back to him instead
    // of reaching mate 3.
    Play("kill mate 1 \n wait 7 \n touch WatchRoot/NextBtn");
    EXPECT_EQ(watched, UidOfMate(3));
}

struct DamageNumbers : Armed {};

TEST_F(DamageNumbers, RiseFromTheHostsHitsEightAtMost) {
    OpenScreen<DamageDisplayPanel>();
    practice::Fighter& target = practice::Stage(Referee()).Summon(practice::Stage::Role::Dummy, 10);
    Play("wait 1");
    // Writes a hit straight into the fight and sends it to the scene, so attacker and type can be
    // chosen freely and nobody has to shoot.
    const auto hit = [&](int32_t attacker, pb::HitType type) {
        pb::HitDTO dto;
        dto.set_attack(attacker);
        dto.set_target(target.Uid());
        dto.set_damage(17);
        dto.set_damagetype(type);
        Referee().fight->hit = dto;
        Referee().news.OfScene(Referee().fight->hit);
    };
    // Neither a weapon hit by someone else nor the host's own grenade may raise a number here.
    hit(target.Uid(), pb::HIT_TYPE_WEAPON);
    hit(Host().entityUid, pb::HIT_TYPE_FRAG_GRENADE);
    Play("wait 0.2 \n expect no DamageText");
    // Ten hits arrive together, and eight numbers are shown.
    for (int32_t i = 0; i < 10; ++i) hit(Host().entityUid, pb::HIT_TYPE_WEAPON);
    Play("wait 0.2 \n expect 8 times \"17\" in DamageNumPanel");
    // Each a little off the place of the hit.
    std::vector<Vec3> places;
    // The search covers every text there is, so the damage of 17 serves to pick out the numbers.
    for (const Ref<Text>& text : Objects::FindAll<Text>()) {
        if (text->String() == "17") places.push_back(text->Object().Parent()->LocalPosition());
    }
    for (const Vec3& place : places) {
        EXPECT_LE(glm::distance(place, places[0]), 60);
        // Each place occurs once, so no number lies exactly on another.
        EXPECT_EQ(std::ranges::count(places, place), 1);
    }
    Play("wait 1 \n expect no DamageText");
}

} // namespace
} // namespace varno
