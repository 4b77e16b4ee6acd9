// Zone, bombs and air drops, on the server alone.
#include "practice/match/rules/island/Zone.h"

#include "practice/match/rules/island/AirDrops.h"
#include "practice/match/rules/island/Bombs.h"

#include "Refereed.h"

namespace practice {
namespace {

// Circles lie on the ground plane, so the y of a Vec2 here is the z of the world.
struct Weather : Refereed {
    Zone& TheZone() { return match->The<Zone>(); }
    Vec2 Here() { return {Person().Position().x, Person().Position().z}; }
};

TEST_F(Weather, EachStageLiesInTheOneBeforeAndTheLastDecidesTheMatch) {
    // Zone, bombs and air drops run only once their held flag is cleared, and this test needs all
    // three.
    TheZone().held = match->The<Bombs>().held = match->The<AirDrops>().held = false;
    size_t drops = 0;
    for (int32_t second = 0; second < 3600 && TheZone().Edge().radius > 0; ++second) {
        const Zone::Circle before = TheZone().Edge();
        Pass(1);
        const Zone::Circle edge = TheZone().Edge();
        // The new circle lies inside the old one if the shift of its centre plus its radius does
        // not exceed the old radius. Shrinking from 100 to 90 thus allows a shift of 10 at most.
        ASSERT_LE(glm::distance(edge.center, before.center) + edge.radius, before.radius + 0.01f) << second;
        // The increment makes sure only the first parcel is looked at. It runs in each later
        // second that still has a parcel uid, so drops is no count of parcels, only zero or not.
        if (match->fight->airDropEvent->parceluid() && !drops++) {
            const auto parcel = match->scene.spawnParcels.Get(match->fight->airDropEvent->parceluid());
            EXPECT_GT(parcel->items.Count(), 0u);
            EXPECT_TRUE(TheZone().Safe().Contains(*parcel->pos));
        }
    }
    EXPECT_GT(drops, 0u);
    EXPECT_NE(match->zones->bombDamageEvent->bombcenterx(), 0);
    Pass(10);
    Pass(10);
    // From then on nobody is hurt, so those whom the person has not outlived may still stand.
    EXPECT_TRUE(match->isDecided);
}

TEST_F(Weather, OnlyThoseOutsideArePoisonedAndBotsRunInside) {
    TheZone().Begin(2, Here());
    for (int32_t i = 0; i < 30; ++i) Pass(10);
    EXPECT_EQ(Person().record->hp, Person().record->maxHp);
    int32_t arrived = 0;
    for (const auto& [uid, bot] : match->fighters) {
        if (!bot.stroller || !bot.CanAct()) continue;
        EXPECT_TRUE(TheZone().Safe().Contains(bot.Position()));
        ++arrived;
    }
    // Without this the loop would also pass if it had skipped every bot.
    EXPECT_GT(arrived, 0);

    // The radius is read before Begin runs, so it is that of the edge in force until now. A centre
    // that far away plus 1 leaves him just outside.
    TheZone().Begin(2, Here() + Vec2(TheZone().Edge().radius + 1, 0));
    Pass(1);
    EXPECT_LT(Person().record->hp, Person().record->maxHp);
    EXPECT_EQ(match->scene.hit->damagetype(), pb::HIT_TYPE_POSION_DAMAGE);
}

TEST_F(Weather, ABombHurtsWhomItReaches) {
    match->The<Bombs>().Drop(Here() + Vec2(100, 0));
    EXPECT_EQ(Person().record->hp, Person().record->maxHp);
    // With one point left, whatever damage the bomb does is enough to kill.
    Person().record->hp = 1;
    match->The<Bombs>().Drop(Here());
    EXPECT_FALSE(Person().IsAlive());
    EXPECT_EQ(match->scene.killReport->killby(), pb::KILL_BY_BOMB_ZONE);
}

} // namespace
} // namespace practice
