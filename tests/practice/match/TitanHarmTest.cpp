// What can happen to a titan on the island, with and without a pilot.
#include "Refereed.h"

#include "practice/match/rules/island/Bombs.h"
#include "practice/match/titan/TitanDrops.h"
#include "protocol/EntityStates.h"

#include "varno_protocol_generated.h"

namespace {

using namespace practice;

struct BesideATitan : Refereed {
    // The titan is kept by reference, so it must stay in the match for the whole test.
    BesideATitan() : titan(*match->The<TitanDrops>().Drop({1500, 1563}, 0)) { Pass(0.1f); }
    // Counts hull and shield together, since harm may be taken from either.
    int32_t Strength() const { return titan.record->hp + titan.record->shield; }
    Titan& titan;
};

TEST_F(BesideATitan, AnEmptyOneIsHurtByShotsAndBombs) {
    Give(rifle);
    Hold(*match, Person(), 1);
    const int32_t whole = Strength();
    Shoot(Person(), titan.Uid());
    const int32_t shot = Strength();
    EXPECT_LT(shot, whole);
    match->The<Bombs>().Drop({1500, 1563 + 3});
    EXPECT_LT(Strength(), shot);
}

TEST_F(BesideATitan, ItsWreckIsNobodysFeatAndTakesNoPilot) {
    Give(rifle);
    Hold(*match, Person(), 1);
    match->The<TitanDrops>().Use(Person(), titan, static_cast<int32_t>(fb::VehicleUseType::Drive));
    // Boarding has been asked for but not completed, and one shot is now enough to wreck the
    // titan. After 10 seconds the person must still be on foot, and an empty titan must not count
    // as a kill.
    titan.record->shield = 0;
    titan.record->hp = 1;
    Shoot(Person(), titan.Uid());
    Pass(10);
    EXPECT_EQ(titan.record->vehicleState, E_VEHICLE_ST_DSTROYED);
    EXPECT_FALSE(Person().IsSeated());
    EXPECT_EQ(Person().record->killTitanCount, 0);
}

TEST_F(BesideATitan, ItsPilotPicksNothingUp) {
    const int32_t uid = Stage().Lay({bandage, 2});
    match->The<Titans>().Board(Person(), titan);
    // The refused pick must leave the pile in place, because the same uid is picked again after he
    // gets out.
    Pick(uid, 2);
    EXPECT_EQ(Packed(bandage), 0);
    match->The<Titans>().Unseat(titan);
    Pick(uid, 2);
    EXPECT_EQ(Packed(bandage), 2);
}

} // namespace
