// What a client may and may not do with a vehicle.
#include "Refereed.h"

#include "practice/match/rules/vehicles/Seats.h"
#include "protocol/EntityStates.h"
#include "protocol/Upload.h"

#include "varno_protocol_generated.h"

#include <limits>

namespace {

using namespace varno;
using enum fb::VehicleUseType;

// Speaks for the client: Use and Ram send commands as messages, while Upload hands the vehicle's
// state straight to the match. GoogleTest builds a new fixture for each test, so a seat taken or a
// bike wrecked in one does not carry over to the next.
struct PracticeVehicles : Refereed {
    void Use(int32_t uid, fb::VehicleUseType action) {
        Send(Type::USE_VEHICLE, fb::CreateCMD_USE_VEHICLE, uid, action);
    }
    void Ram(const practice::Fighter& victim, float speed) {
        const std::vector targets{victim.Uid(), -7};
        SendAs(Person(), Type::VEHICLE_HIT,
               [&](auto& to) { return fb::CreateCMD_VEHICLE_HIT_DataDirect(to, &targets, speed); });
    }
    // Position and velocity go through the same packing as on the wire, so what the match reads
    // back may be rounded a little. Without a velocity the vehicle is reported as standing.
    void Upload(Vec3 position, Vec3 velocity = Vec3(0)) {
        match->vehicleMoved(*Person().person,
                            z_VehicleData{.uid = bike.Uid(),
                                          .pos = compressed_64bit_postion().VectorToI64(position, 0),
                                          .velocity = compressed_linear_velocity().VectorToI32(velocity)});
    }

    practice::Vehicle& bike = Stage().Park(17003, 2);
};

// The first five requests must leave him on foot: a uid given to nothing here, a bike too far off,
// a change of seat while he has none, an action outside the enum, and a driver's seat already
// taken. Once he sits in seat 1, neither the occupied driver's seat nor another vehicle may draw
// him out of it.
TEST_F(PracticeVehicles, OnlyAFreeSeatWithinReachIsGiven) {
    Use(12345, Drive);
    Use(Stage().Park(17001, 30).Uid(), Drive);
    Use(bike.Uid(), ChangeSeat);
    Use(bike.Uid(), static_cast<fb::VehicleUseType>(99));
    match->The<practice::Seats>().Board(Stage().Summon(Role::Dummy, 3), bike, 0);
    Use(bike.Uid(), Drive);
    EXPECT_FALSE(Person().IsSeated());

    Use(bike.Uid(), Sit);
    Use(bike.Uid(), ChangeSeat);
    Use(bike.Uid(), ChangeToDriverSeat);
    Use(Stage().Park(17002, 2).Uid(), Drive);
    EXPECT_EQ(bike.SeatOf(Person().Uid()), 1);
    EXPECT_EQ(Person().record->vehicleUId, bike.Uid());
}

TEST_F(PracticeVehicles, OnlyItsDriverMovesItAndRunsOverWhoIsNear) {
    practice::Fighter &near = Stage().Summon(Role::Dummy, 4), &far = Stage().Summon(Role::Dummy, 60);
    const Vec3 parked = bike.Position();
    Use(bike.Uid(), Sit);
    // He is only a passenger yet, so both the upload and the ram have to be ignored.
    Upload(parked + Forward);
    Ram(near, 20);
    EXPECT_EQ(bike.Position(), parked);

    Use(bike.Uid(), ChangeSeat);
    for (const float speed : {2.0f, -50.0f, std::numeric_limits<float>::quiet_NaN()}) Ram(near, speed);
    Ram(far, 20);
    // Both dummies start with 100, so a sum of 200 means that neither was touched. NaN needs its
    // own case because each ordering comparison with it is false, and a check that merely rejects
    // low speeds would let it through.
    EXPECT_EQ(near.record->hp + far.record->hp, 200);
    // This comes last because an infinite speed does count, and it kills the victim whose health
    // was just checked.
    Ram(near, std::numeric_limits<float>::infinity());
    EXPECT_EQ(match->scene.killReport->killby(), pb::KILL_BY_VEHICLE_HIT);
}

TEST_F(PracticeVehicles, OneWhoseDriverTellsNoMoreStandsSoThatHisMatesGetOut) {
    Use(bike.Uid(), Drive);
    Upload(bike.Position(), Forward * 20.0f);
    EXPECT_GT(bike.Speed(), 19);
    // No upload follows the one at speed 20, so the bike must come to a stop by itself.
    Pass(3);
    EXPECT_EQ(bike.Speed(), 0);
}

TEST_F(PracticeVehicles, TheSeaPutsTheRiderOutWithHisWeapon) {
    Give(rifle);
    Use(bike.Uid(), Drive);
    Send(Type::CHANGE_WEAPON, fb::CreateCMD_CHANGE_WEAPON_Data, 1);
    EXPECT_FALSE(Person().WeaponInHand());
    Upload({100, 1, 100});
    EXPECT_EQ(bike.record->vehicleState, E_VEHICLE_ST_BROKEN);
    EXPECT_FALSE(Person().IsSeated());
    EXPECT_TRUE(Person().WeaponInHand());
}

TEST_F(PracticeVehicles, OnABridgeThoseInItGetOutOnTheBridge) {
    practice::Fighter& rider = Stage().Summon(Role::Dummy, 2);
    match->The<practice::Seats>().Board(rider, bike, 1);
    Use(bike.Uid(), Drive);
    const Vec3 onTheBridge(1790, 31.6f, 1090);
    Upload(onTheBridge);
    match->The<practice::Vehicles>().Harm(bike, {.damage = 1e6});
    EXPECT_FALSE(rider.IsSeated());
    EXPECT_NEAR(rider.Position().y, onTheBridge.y, 0.1f);
    // Turning the offset back by the bike's rotation gives it in the bike's own axes, where x runs
    // sideways. A small x means he was set down ahead of it or behind it, whichever way it faces.
    const Vec3 out = glm::inverse(bike.Rotation()) * (rider.Position() - onTheBridge);
    EXPECT_LT(std::abs(out.x), 0.9f) << "he is in the railing beside it, or behind that";
}

TEST_F(PracticeVehicles, AnExplosionKillsThoseInItAndSparesThoseFarOff) {
    practice::Fighter &rider = Stage().Summon(Role::Dummy, 2), &far = Stage().Summon(Role::Dummy, 30);
    match->The<practice::Seats>().Board(rider, bike, 0);
    // He is the attacker but no target here, so he is moved as far off as the bystander before the
    // bike blows up.
    Person().Put(far.Position(), 0);
    match->The<practice::Vehicles>().Harm(bike, {.damage = 1e6, .attacker = &Person()});
    EXPECT_TRUE(bike.IsWreck());
    EXPECT_FALSE(rider.IsAlive());
    EXPECT_EQ(bike.RiderIn(0), 0);
    EXPECT_EQ(far.record->hp, 100);
}

} // namespace
