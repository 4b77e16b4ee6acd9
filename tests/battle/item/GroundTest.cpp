// What the server puts on the ground in a match, and what the player finds within his reach.
#include "battle/pick/JovColliderCollector.h"

#include "battle/airdrop/JovAirdropSmoke.h"
#include "battle/item/ItemDataManager.h"
#include "battle/item/ItemSpawnWrapper.h"
#include "battle/item/JovWeaponBaseView.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/events/EventManager.h"
#include "game/world/JovGameplayFramework.h"
#include "practice/match/Stage.h"
#include "protocol/models/FightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "support/InMatch.h"

#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

#include <gmock/gmock.h>

namespace varno {
namespace {

using testing::ElementsAre, testing::IsEmpty, testing::UnorderedElementsAre;

struct OnTheGround : InMatch, Trackable {
    static constexpr int32_t cartridges = 11004, rifle = 13001, crate = 16002;

    void SetUp() override {
        InMatch::SetUp();
        // With no items laid out by the match, a test finds only what it lays itself.
        Play("let matches have 0 items");
        BoardThePlane();
        Play("let the jump begin over 1700 1640 \n touch ParrachuteBtn/Btn \n wait until the player parachutes");
        // Waits also for the landing to settle, since the tests lay things around the place where
        // he stands.
        Play("wait until the player stands within 40 \n wait 1");
    }
    static practice::Loot& Loot() { return Referee().The<practice::Loot>(); }
    static Vec3 Here() { return Host().cachedTrans()->Position(); }
    static JovColliderCollector& Collector() { return *Host().cachedTrans()->Get<JovColliderCollector>(); }
    static GameObject& ModelOf(int32_t uid) {
        return ItemDataManager::instance().GetItemEntity(uid)->mWrapper->Object();
    }
    // The order is the collector's own, hence the unordered matchers where two items lie together.
    static std::vector<int32_t> InReach() {
        std::vector<int32_t> uids;
        for (const Ref<ItemSpawnWrapper>& item : Collector().itemList) uids.push_back(item->uid);
        return uids;
    }
    static void Announce(int32_t parcel, float x, float z, float seconds) {
        pb::AirDropEventDTO drop;
        drop.set_parceluid(parcel);
        drop.set_x(x);
        drop.set_z(z);
        drop.set_droptime(seconds);
        // The scene has to hold the drop before the news goes out, because the news is made from
        // what stands there.
        Referee().scene.airDropEvent = drop;
        Referee().news.OfScene(Referee().scene.airDropEvent);
    }
};

TEST_F(OnTheGround, ItemsComeDwindleAndGoAlsoWhileTheLinkIsAway) {
    const int32_t box = Loot().Lay({cartridges, 30}, Here()), firearm = Loot().Lay({rifle}, Here());
    // Neither of these two may show up: one lies 5 metres away, the other is of no known kind.
    Loot().Lay({cartridges, 30}, Here() + Forward * 5.0f);
    Loot().Lay({4711}, Here());
    Play("wait 0.2");
    EXPECT_THAT(InReach(), UnorderedElementsAre(box, firearm));

    // Ten of 30 leave the box with 20; the only firearm goes altogether.
    Loot().Take({box}, 10);
    Loot().Take({firearm}, 1);
    Play("wait 0.2");
    EXPECT_THAT(InReach(), ElementsAre(box));
    EXPECT_EQ(ItemDataManager::instance().GetItemEntity(box)->miCount, 20);

    Collector().SetIsActive(false);
    Play("wait 0.6");
    EXPECT_THAT(InReach(), IsEmpty());
    Collector().SetIsActive(true);
    // Switched on again, the collector must have its list at once, without a frame in between.
    EXPECT_THAT(InReach(), ElementsAre(box));

    Play("cut the link of the match");
    // While the link is away the box is emptied, the firearm comes back under its old uid and a
    // parcel is laid. None of this reaches the player as it happens, so what he finds afterwards
    // must come from the state the server holds once the link is back.
    Loot().Take({box}, 20);
    Loot().Lay({rifle, 1, firearm}, Here());
    const int32_t parcel = practice::Stage(Referee()).LayParcel({{cartridges, 5}});
    Play("wait 15");
    EXPECT_THAT(InReach(), UnorderedElementsAre(firearm, parcel));
}

TEST_F(OnTheGround, ACrateWaitsInTheSkyUntilItsDropIsAnnounced) {
    std::vector<int32_t> drawn, erased;
    Subscriptions map;
    map.Listen(EventID::BattleMap_AirDrop_Draw, this, [&](int32_t uid, Vec2, bool) { drawn.push_back(uid); });
    map.Listen(EventID::BattleMap_AirDrop_Erase, this, [&](int32_t uid) { erased.push_back(uid); });
    const Vec3 place = Here() + Forward * 1.5f;
    const int32_t uid = Loot().LayParcel(crate, {{cartridges, 5, 777777}}, place);
    // Two announcements that must do nothing: one for a uid that isn't this crate's, one with a
    // place that is no number.
    Announce(uid + 1, place.x, place.z, 2);
    Announce(uid, NAN, place.z, 2);
    Play("wait 0.5");
    EXPECT_GT(ModelOf(uid).Position().y, place.y + 100);
    EXPECT_THAT(drawn, IsEmpty());

    Announce(uid, place.x, place.z, 2);
    Play("wait 3");
    EXPECT_NEAR(ModelOf(uid).Position().y, place.y + 1, 0.4f);
    EXPECT_THAT(InReach(), ElementsAre(uid));
    EXPECT_THAT(drawn, ElementsAre(uid));

    // Taking all five cartridges empties the crate, which ends its mark on the map as well.
    Loot().Take({Referee().scene.spawnParcels.Get(uid)->items.begin()->key, uid}, 5);
    Play("wait 0.3");
    EXPECT_THAT(InReach(), IsEmpty());
    EXPECT_THAT(erased, ElementsAre(uid));
}

TEST_F(OnTheGround, ACrateThatFallsWhileTheLinkIsAwayIsMarkedUntilItIsEmpty) {
    std::vector<int32_t> drawn, erased;
    Subscriptions map;
    map.Listen(EventID::BattleMap_AirDrop_Draw, this, [&](int32_t uid, Vec2, bool) { drawn.push_back(uid); });
    map.Listen(EventID::BattleMap_AirDrop_Erase, this, [&](int32_t uid) { erased.push_back(uid); });
    const auto smokes = [] { return JovGameplayFramework::instance().m_airdropSmoke->Object().Active(); };
    const Vec3 place = Here() + Forward * 30.0f;

    Play("cut the link of the match");
    const int32_t uid = Loot().LayParcel(crate, {{cartridges, 5, 777777}}, place);
    // Crate and announcement both come while he is cut off, so the mark must be made from the
    // state found afterwards.
    Announce(uid, place.x, place.z, 2);
    Play("wait 15");
    EXPECT_THAT(drawn, ElementsAre(uid));
    EXPECT_TRUE(smokes());

    Play("cut the link of the match");
    Loot().Take({Referee().scene.spawnParcels.Get(uid)->items.begin()->key, uid}, 5);
    Play("wait 30");
    // Still one entry: coming back a second time must not draw the same crate anew.
    EXPECT_THAT(drawn, ElementsAre(uid));
    EXPECT_THAT(erased, ElementsAre(uid));
    EXPECT_FALSE(smokes());
}

TEST_F(OnTheGround, AMateWhoIsKnockedDownIsHelpedUpBeforeAnEnemy) {
    practice::Stage stage(Referee());
    practice::Fighter& enemy = stage.Summon(practice::Stage::Role::Dummy, 1);
    // The enemy lies nearer, at 1 against 1.2, so distance alone would put him first.
    practice::Fighter& mate = stage.Summon(practice::Stage::Role::Dummy, 1.2f);
    Models().FightPlayerPM()->teamMembers = std::vector{Host().entityUid, mate.Uid()};
    Play("wait 2");
    EXPECT_THAT(Collector().dyingEntityList, IsEmpty());
    for (practice::Fighter* each : {&enemy, &mate}) Referee().SetState(*each, fb::PlayerState::PLAYER_ST_DYING);
    Play("wait 1");
    ASSERT_EQ(Collector().dyingEntityList.size(), 2);

    std::vector<int32_t> helped;
    Subscriptions bar;
    bar.Listen(EventID::BattleProgressBar_StartProgress, this,
               [&](EProgressBarType, int32_t uid, float) { helped.push_back(uid); });
    // With two in the list, -1 and 2 name nobody; only 0 starts the bar, for the first in the
    // list, the mate.
    for (const int32_t index : {-1, 2, 0}) EventManager::instance().BroadCast(EventID::HostActor_HandleAid, index);
    EXPECT_THAT(helped, ElementsAre(mate.Uid()));
}

} // namespace
} // namespace varno
