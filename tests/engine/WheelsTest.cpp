// The game's own vehicles, driven as badly as players will.
#include "engine/physics/BoxCollider.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/TerrainCollider.h"
#include "engine/scene/Templates.h"
#include "engine/wheels/Motorcycle.h"
#include "support/Frames.h"

#include <gtest/gtest.h>

#include <random>

using namespace engine;

namespace {

// Runs once for each vehicle template named at the end. A test lays the ground first, then calls
// Put for a vehicle and Drive for its inputs; all places are relative to the middle.
class Wheels : public testing::TestWithParam<const char*> {
protected:
    // Far from the origin, where floats are as coarse as on the island.
    const Vec3 middle{2500, 50, 2500};

    // The object stands at the middle and the box is offset inside it, so degrees turn the block
    // about the middle and not about its own centre.
    GameObject& Block(Vec3 center, Vec3 size, Vec3 degrees = {}) {
        BoxCollider& box = GameObject::Create("block").Add<BoxCollider>();
        box.SetSize(size);
        box.SetCenter(center);
        box.Object().SetPosition(middle);
        box.Object().SetEuler(degrees);
        return box.Object();
    }
    // The centre lies 1 below the middle and half the thickness is 1, so the top passes through
    // the middle, also when tilted.
    GameObject& Floor(Vec3 degrees = {}) { return Block({0, -1, 0}, {1500, 2, 1500}, degrees); }

    // Slopes of up to 25 degrees, in the island's coarse triangles.
    TerrainCollider& Hills() {
        TerrainCollider& land = GameObject::Create("land").Add<TerrainCollider>();
        land.extent = {1800, 1800};
        // 1800 / 6 + 1 = 301 points a side. The loops below must push exactly that many, row by
        // row with x running fastest, and reach 1800 itself.
        land.columns = land.rows = 301;
        land.heights.clear();
        for (float z = 0; z <= 1800; z += 6) {
            for (float x = 0; x <= 1800; x += 6) {
                land.heights.push_back(9 * std::sin(x / 37) * std::cos(z / 45) + 1.5f * std::sin(x / 11 + z / 9));
            }
        }
        land.Reshape();
        // The land extends from its corner, so half its extent is taken off to bring its centre to
        // the middle.
        land.Object().SetPosition(middle - Vec3(900, 0, 900));
        return land;
    }

    // Replaces the vehicle of an earlier call, and all three Refs with it. Nothing sets the inputs
    // here, so a new vehicle has those of its template.
    void Put(Vec3 place, Quat rotation = {1, 0, 0, 0}) {
        if (vehicle) vehicle->Destroy();
        vehicle = Templates::Clone(std::string("Vehicles/") + GetParam(), {.position = place, .rotation = rotation});
        chassis = vehicle->Get<Chassis>();
        body = vehicle->Get<RigidBody>();
    }

    // Releases the handbrake on every call. The inputs stay as they are after the time has run, so
    // a later RunFor goes on driving.
    void Drive(float throttle, float steer, double seconds, double frame = 0.1) {
        chassis->handbrakeInput = 0;
        chassis->throttleInput = throttle;
        chassis->steerInput = steer;
        RunFor(seconds, frame);
    }

    Ref<GameObject> vehicle;
    Ref<Chassis> chassis;
    Ref<RigidBody> body;
};

TEST_P(Wheels, ItSpeedsUpSteersBrakesAndBacks) {
    Floor();
    Put(middle + Up);
    RunFor(4);
    EXPECT_TRUE(body->Sleeping());
    // The vehicle's origin lies at the height of the ground its wheels stand on.
    EXPECT_NEAR(vehicle->Position().y, middle.y, 0.02f);

    Drive(1, 0, 12);
    EXPECT_NEAR(chassis->Speed(), chassis->topSpeed, 1.5f);
    EXPECT_NEAR(vehicle->Position().x, middle.x, 1);
    // Turns per time times radius is the speed of the tread; equal to the vehicle's speed, it
    // means that the wheels roll without slipping.
    EXPECT_NEAR(chassis->WheelRate() * chassis->Wheels()[0]->radius, chassis->Speed(), 0.1f);

    // With the wheel hard over at full speed it neither spins nor tips.
    Drive(1, 1, 2);
    EXPECT_NEAR(vehicle->Euler().y, 55, 30);
    // The way it moves lies within 10 degrees of where it points, so it isn't sliding sideways.
    EXPECT_LT(Angle(body->Velocity(), vehicle->Forward()), 10);
    // A motorcycle leans into the bend and the others roll slightly out of it. DeltaAngle brings
    // an angle such as 330 to -30 before they are compared.
    EXPECT_NEAR(DeltaAngle(0, vehicle->Euler().z), vehicle->Get<Motorcycle>() ? -30 : 3, 5);

    const Vec3 braked = vehicle->Position();
    chassis->throttleInput = chassis->steerInput = 0;
    // Set directly, since Drive would release the handbrake.
    chassis->handbrakeInput = 1;
    RunFor(6);
    EXPECT_TRUE(body->Sleeping());
    EXPECT_LT(glm::distance(braked, vehicle->Position()), 50);

    Drive(-1, 0, 5);
    EXPECT_NEAR(chassis->Speed(), -chassis->reverseSpeed, 1);
}

TEST_P(Wheels, ItParksOnASlopeAndRollsWhenLetGo) {
    // A negative pitch lifts the front, so a vehicle with yaw 0 faces uphill. The yaw is applied
    // before the slope and thus turns it about the slope's own normal.
    const Quat slope = Floor({-25, 0, 0}).Rotation();
    // The last one must be 0: after the loop the vehicle has to face uphill, so that it rolls
    // backwards when let go and climbs under throttle.
    for (const float yaw : {90.0f, 45.0f, 180.0f, 0.0f}) {
        SCOPED_TRACE(yaw);
        Put(middle, slope * FromEuler(0, yaw, 0));
        RunFor(2);
        const Vec3 parked = vehicle->Position();
        // Asleep it couldn't creep anyway.
        for (int i = 0; i < 100; ++i) {
            body->Wake();
            RunFor(0.1);
        }
        EXPECT_LT(glm::distance(vehicle->Position(), parked), 0.05f);
        RunFor(1);
        EXPECT_TRUE(body->Sleeping());
    }
    Drive(0, 0, 1);
    EXPECT_LT(chassis->Speed(), -2);
    Drive(1, 0, 5);
    EXPECT_GT(chassis->Speed(), 3);
}

TEST_P(Wheels, ItNeverFlipsOverHills) {
    const TerrainCollider& land = Hills();
    std::mt19937 dice(7);
    // The numbers of mt19937 are fixed by the standard, while those of the library's distributions
    // are not. Taking the remainder keeps the drives alike everywhere, in steps of a thousandth
    // with both ends included.
    const auto between = [&](float least, float most) { return Lerp(least, most, float(dice() % 1001) / 1000); };
    for (int drive = 0; drive < 10; ++drive) {
        SCOPED_TRACE(drive);
        Vec3 start = middle + Vec3(between(-50, 50), 0, between(-50, 50));
        start.y = land.HeightAt(start.x, start.z) + 1.5f;
        Put(start, FromEuler(0, between(0, 360), 0));
        float fastest = 0;
        for (int second = 0; second < 28; ++second) {
            // Every third second it steers by a whole -1, 0 or 1, for instance 0.8 becomes 1 and
            // 0.4 becomes 0; the two seconds between go straight, so that it regains speed.
            const float steer = second % 3 == 0 ? std::round(between(-1.4f, 1.4f)) : 0;
            for (int frame = 0; frame < 15; ++frame) {
                Drive(1, steer, 1 / 15.0, 1 / 15.0);
                const Vec3 place = vehicle->Position();
                // Up.y above 0.4 means a tilt of less than about 66 degrees.
                ASSERT_GT(vehicle->Up().y, 0.4f) << "after " << second << " s";
                ASSERT_GT(place.y, land.HeightAt(place.x, place.z) - 0.7f);
            }
            fastest = std::max(fastest, chassis->Speed());
        }
        // Without this, a vehicle stuck in a hollow would pass as one that never flips.
        EXPECT_GT(fastest, 0.8f * chassis->topSpeed);
    }
}

TEST_P(Wheels, ItGoesTheSameWayAtAnyFrameRate) {
    Floor();
    std::vector<Vec3> ends;
    for (const double frame : {1 / 60.0, 1 / 15.0}) {
        Put(middle);
        Drive(1, 0.3f, 6, frame);
        ends.push_back(vehicle->Position());
    }
    // Both drives take the same inputs for 6 s, one in frames four times as long. If forces went
    // by frames and not by fixed steps, the ends would drift apart.
    EXPECT_LT(glm::distance(ends[0], ends[1]), 0.6f);
}

TEST_P(Wheels, AThinWallStopsItAndAKerbDoesNot) {
    Floor();
    // The kerb's top is 0.2 above the floor. The wall after it is only 0.2 thick, which a body at
    // 10 units a second crosses within a single step of 0.02 s.
    Block({0, 0.1f, 60}, {100, 0.2f, 3});
    Block({0, 3, 200}, {100, 6, 0.2f});
    Put(middle);
    Drive(1, 0, 16, 1 / 15.0);
    // The origin stops about 2 short of the wall, as the front reaches that far ahead.
    EXPECT_NEAR(vehicle->Position().z - middle.z, 198, 1.5f);
    EXPECT_GT(vehicle->Up().y, 0.9f);
    Drive(-1, 0, 2);
    EXPECT_LT(chassis->Speed(), -3);
}

TEST_P(Wheels, PausedItKeepsItsSpeedForLater) {
    Floor();
    Put(middle);
    Drive(1, 0, 3);
    const Vec3 place = vehicle->Position(), velocity = body->Velocity();
    chassis->SetPaused(true);
    // While paused the wheels turn at the rate they are told, in radians a second: after one
    // second that is 1 radian, or about 57 degrees, though the vehicle stands still.
    chassis->SetWheelRate(1);
    const GameObject& wheel = chassis->Wheels()[0]->Object();
    const Quat turned = wheel.LocalRotation();
    RunFor(1);
    EXPECT_EQ(vehicle->Position(), place);
    EXPECT_NEAR(Angle(turned, wheel.LocalRotation()), RadiansToDegrees, 1);
    chassis->SetPaused(false);
    // Compared exactly: the velocity is put back as it was and not worked out anew.
    EXPECT_EQ(body->Velocity(), velocity);
}

TEST_P(Wheels, WithoutThemItDropsOnItsBelly) {
    Floor();
    Put(middle);
    RunFor(4);
    ASSERT_TRUE(body->Sleeping());
    // The body is asleep by now, so losing its wheels must also wake it, or it would hang in the
    // air.
    for (const Ref<Wheel>& wheel : chassis->Wheels()) wheel->SetEnabled(false);
    RunFor(2);
    EXPECT_LT(vehicle->Position().y, middle.y - 0.3f);
    Drive(1, 0, 2);
    // Throttle acts through the wheels alone, so without them it stays where it is.
    EXPECT_NEAR(vehicle->Position().z, middle.z, 0.5f);
}

// The template's name becomes part of the test's name, so it may hold only letters, digits and
// underscores.
INSTANTIATE_TEST_SUITE_P(Of, Wheels, testing::Values("scout_car", "hauler", "motorcycle"),
                         [](const auto& each) { return each.param; });

TEST(Motorcycle, HasCrashedOnItsSideOrOnAnEnd) {
    const Ref<GameObject> motorcycle = Templates::Clone("Vehicles/motorcycle");
    // Lying at a roll of 90 or standing at a pitch of 75 is a crash. A roll of 300 is a lean of
    // -60 and is not, so the angle must be taken the short way round. The yaw of 200 plays no
    // part.
    const std::pair<Vec3, bool> cases[] = {
        {{0, 30, 90}, true}, {{75, 0, 0}, true}, {{0, 0, 300}, false}, {{-40, 200, 30}, false}};
    for (const auto& [angles, crashed] : cases) {
        motorcycle->SetEuler(angles);
        EXPECT_EQ(motorcycle->Get<Motorcycle>()->IsCrashed(), crashed) << angles.x << " " << angles.z;
    }
}

} // namespace
