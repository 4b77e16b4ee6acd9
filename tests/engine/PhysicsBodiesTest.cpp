// How bodies fall, bump, rest and are moved.
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/SphereCollider.h"
#include "engine/physics/TerrainCollider.h"
#include "engine/time/Random.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

constexpr float step = 0.02f;

// Rounds because the quotient may fall just short of a whole number, and cutting it off would lose
// a step.
void Wait(float seconds) {
    for (int i = 0; i < int(std::lround(seconds / step)); ++i) Loop::Frame(step);
}

void ExpectNear(Vec3 value, Vec3 expected, float tolerance = 0.001f) {
    EXPECT_LT(glm::distance(value, expected), tolerance) << value.x << " " << value.y << " " << value.z << ", not "
                                                         << expected.x << " " << expected.y << " " << expected.z;
}

// The box is lowered by half its height, so its top lies at y = 0 whatever the size.
BoxCollider& MakeFloor(Vec3 size = {100, 1, 100}) {
    BoxCollider& box = GameObject::Create("floor").Add<BoxCollider>();
    box.SetSize(size);
    box.Object().SetPosition({0, -size.y / 2, 0});
    return box;
}

// The object is placed before collider and body are added, so both start out where the test wants
// them.
template<class Shape> RigidBody& MakeBody(Vec3 position) {
    GameObject& object = GameObject::Create("body");
    object.SetPosition(position);
    object.Add<Shape>();
    return object.Add<RigidBody>();
}

TEST(PhysicsBodies, FlyAsTheThrowPreviewDrawsIt) {
    RigidBody& body = MakeBody<SphereCollider>({0, 50, 0});
    body.mass = 10;
    body.drag = 0.6f;
    // 10 kg turn this impulse into a velocity of (2, 5, 10), the start value of the sum below.
    body.AddImpulse(Vec3(20, 50, 100));
    Vec3 velocity{2, 5, 10}, place{0, 50, 0};
    for (int i = 0; i < 100; ++i) {
        // The order matters: drag first, then gravity, then the move with the new velocity. Drag
        // takes 0.6 * 0.02 = 1.2 % of the speed in each step; any other order would drift away
        // from the body over 100 steps.
        velocity -= Normalize(velocity) * (body.drag * glm::length(velocity) * step);
        velocity += Physics::Gravity() * step;
        place += velocity * step;
    }
    Wait(100 * step);
    ExpectNear(body.Object().Position(), place, 0.01f);
    ExpectNear(body.Velocity(), velocity, 0.01f);
}

TEST(PhysicsBodies, ComeToRestAndWakeWhenTheirSupportGoes) {
    BoxCollider& floor = MakeFloor();
    // The boxes are 1 m high, so this one drops 0.7 m and the other starts 0.2 m above it. At rest
    // their centres are at 0.5 and 1.5.
    RigidBody& lower = MakeBody<BoxCollider>({0, 1.2f, 0});
    RigidBody& upper = MakeBody<BoxCollider>({0, 2.4f, 0});
    Wait(3);
    EXPECT_TRUE(lower.Sleeping() && upper.Sleeping());
    ExpectNear(lower.Object().Position(), {0, 0.5f, 0}, 0.02f);
    ExpectNear(upper.Object().Position(), {0, 1.5f, 0}, 0.02f);

    // A push wakes the one that is hit as well.
    MakeBody<SphereCollider>({-3, 1.5f, 0}).SetVelocity({10, 1, 0});
    Wait(0.4f);
    EXPECT_FALSE(upper.Sleeping());
    EXPECT_GT(upper.Velocity().x, 0.5f);
    Wait(5);
    EXPECT_TRUE(lower.Sleeping() && upper.Sleeping());

    // A trigger holds nothing up. Both boxes are asleep at this point, so they fall only if the
    // change wakes them.
    floor.SetTrigger(true);
    Wait(1);
    EXPECT_LT(lower.Object().Position().y, -1);
    EXPECT_LT(upper.Object().Position().y, -1);
}

TEST(PhysicsBodies, LieStillOnAnyGround) {
    GameObject& terrain = GameObject::Create("terrain");
    terrain.SetPosition({-50, 0, -50});
    terrain.Add<TerrainCollider>();
    GameObject& rock = GameObject::Create("rock");
    rock.SetPosition({100, 0, 0});
    MeshCollider& mesh = rock.Add<MeshCollider>();
    // Bit 0 of `i` picks the side in x and bit 1 the side in z, which gives the four corners of a
    // square of 18 m.
    for (int i = 0; i < 4; ++i) mesh.points.push_back({i & 1 ? 9 : -9, 0, i & 2 ? 9 : -9});
    // Both triangles are wound so that the cross product of their edges points up, to the side the
    // bodies land on.
    mesh.triangles = {0, 2, 1, 1, 2, 3};
    mesh.Reshape();
    std::vector<RigidBody*> bodies;
    for (float x : {0.0f, 100.0f}) {
        bodies.push_back(&MakeBody<BoxCollider>({x, 2, 0}));
        bodies.push_back(&MakeBody<SphereCollider>({x, 2, 3}));
        bodies.push_back(&MakeBody<CapsuleCollider>({x, 2, -3}));
        // Laid on its side, so that its centre comes to rest one radius above the ground.
        bodies.back()->Object().SetEuler({0, 0, 90});
        bodies.push_back(&MakeBody<BoxCollider>({x + 3, 2, 0}));
        // Starts on no face in particular and has to tip over onto one to rest at half its height.
        bodies.back()->Object().SetEuler({30, 20, 10});
    }
    Wait(4);
    for (RigidBody* body : bodies) {
        EXPECT_TRUE(body->Sleeping());
        // One height fits all shapes: each has half a metre between its centre and the ground once
        // it lies flat.
        EXPECT_NEAR(body->Object().Position().y, 0.5f, 0.02f);
    }
}

TEST(PhysicsBodies, AsSmallAsGrenadesStayOnTheGroundAndStopRolling) {
    GameObject& terrain = GameObject::Create("terrain");
    terrain.SetPosition({-500, 0, -500});
    TerrainCollider& ground = terrain.Add<TerrainCollider>();
    ground.extent = {1000, 1000};
    // 129 samples make 128 cells over 1000 m, about 7.8 m each, so a body of 10 cm lies well
    // inside a single triangle.
    ground.columns = ground.rows = 129;
    ground.heights.assign(129 * 129, 0);
    ground.Reshape();
    // Reaches from x = 600 to 1600, clear of the terrain, which ends at 500.
    MakeFloor({1000, 1, 1000}).Object().SetPosition({1100, -0.5f, 0});

    Random random(1);
    std::vector<RigidBody*> bodies;
    for (int i = 0; i < 120; ++i) {
        // Even rounds land on the terrain and odd ones on the box. As the shape goes by thirds,
        // each of the six pairs gets 20 bodies.
        const Vec3 place(i % 2 * 1100 + random.Float(-300, 300), 3, random.Float(-300, 300));
        RigidBody& body = i % 3 == 0   ? MakeBody<BoxCollider>(place)
                          : i % 3 == 1 ? MakeBody<SphereCollider>(place)
                                       : MakeBody<CapsuleCollider>(place);
        body.Object().SetLocalScale(Vec3(0.1f));
        body.Object().SetEuler(random.InBall() * 180.0f);
        body.drag = 0.5f;
        body.angularDrag = 1;
        body.SetVelocity(random.InBall() * 30.0f);
        bodies.push_back(&body);
    }
    Wait(15);
    for (RigidBody* body : bodies) {
        SCOPED_TRACE(body->Object().Get<Collider>()->GetClass().Name());
        EXPECT_TRUE(body->Sleeping());
        // Scaled down to a tenth, the shapes measure 0.05 m from centre to side, so they may sink
        // in by 5 mm at most.
        EXPECT_GT(body->Object().Position().y, 0.045f);
    }
}

TEST(PhysicsBodies, FallOnceTheyHaveWeight) {
    RigidBody& body = MakeBody<SphereCollider>({});
    body.SetUseGravity(false);
    Wait(1);
    // Without weight it falls asleep in mid-air. Switching gravity on must wake it, and a second
    // of falling is then about 4.9 m.
    ASSERT_TRUE(body.Sleeping());
    body.SetUseGravity(true);
    Wait(1);
    EXPECT_LT(body.Object().Position().y, -4);
}

TEST(PhysicsBodies, BounceAndSlideAsTheirSurfaceSays) {
    MakeFloor().bounciness = 1;
    RigidBody& ball = MakeBody<SphereCollider>({0, 2.5f, 0});
    ball.Object().Get<Collider>()->bounciness = 0.6f;
    RigidBody& stone = MakeBody<SphereCollider>({5, 2.5f, 0});
    // Bounciness is the mean of both surfaces: the ball gets (1 + 0.6) / 2 = 0.8, and the stone (1
    // - 1) / 2 = 0 although the floor bounces fully.
    stone.Object().Get<Collider>()->bounciness = -1;
    float ballRises = 0, stoneRises = 0;
    // The fall of 2 m takes about 0.64 s, so the first contact is over and the loop sees just the
    // way back up.
    Wait(0.7f);
    for (int i = 0; i < 50; ++i, Loop::Frame(step)) {
        ballRises = std::max(ballRises, ball.Object().Position().y);
        stoneRises = std::max(stoneRises, stone.Object().Position().y);
    }
    // Speed comes back times 0.8 and height times its square: 2 m become 1.28 m, on top of the
    // radius.
    EXPECT_NEAR(ballRises, 0.5f + 2 * 0.8f * 0.8f, 0.2f);
    EXPECT_LT(stoneRises, 0.55f);

    RigidBody& smooth = MakeBody<BoxCollider>({0, 0.5f, 10});
    RigidBody& rough = MakeBody<BoxCollider>({0, 0.5f, 20});
    for (const Ref<Collider>& each : Objects::FindAll<Collider>()) {
        each->bounciness = 0;
        // The floor is among these colliders and gets 0.6. With -0.6 on the smooth box the mean is
        // 0; the rough one has 0.6 on both sides.
        const bool slides = each->Body() == &smooth;
        each->dynamicFriction = each->staticFriction = slides ? -0.6f : 0.6f;
    }
    smooth.SetVelocity({4, 0, 0});
    rough.SetVelocity({4, 0, 0});
    Wait(1);
    EXPECT_NEAR(smooth.Object().Position().x, 4, 0.1f);
    // The braking distance is v² / (2 * friction * gravity) = 16 / 11.77, about 1.36 m. It is
    // reached after some 0.7 s, so the box has stopped by now.
    EXPECT_NEAR(rough.Object().Position().x, 4 * 4 / (2 * 0.6f * 9.81f), 0.15f);
}

TEST(PhysicsBodies, AreNotFastEnoughToPassThroughWalls) {
    BoxCollider& wall = GameObject::Create("wall").Add<BoxCollider>();
    wall.SetSize({0.05f, 20, 20});
    GameObject::Create("ground").Add<TerrainCollider>().Object().SetPosition({-50, -5, -50});
    // At 100 m/s a body moves 2 m in a step, far more than the wall's 5 cm. The directions lead to
    // the wall, to the ground and to the corner where both are met at once.
    for (Vec3 direction : {Right, -Up, Normalize(Vec3(1, -1, 0))}) {
        RigidBody& body = MakeBody<SphereCollider>({-5, 0, 0});
        body.Object().Get<SphereCollider>()->SetRadius(0.1f);
        body.SetVelocity(direction * 100.0f);
        Wait(0.5f);
        EXPECT_LT(body.Object().Position().x, 0);
        EXPECT_GT(body.Object().Position().y, -5);
        // Given up here so that the next body doesn't meet it on its way.
        body.Object().Destroy();
    }
}

TEST(PhysicsBodies, ForcesPushAndTurn) {
    RigidBody& body = MakeBody<BoxCollider>({0, 0, 0});
    body.SetUseGravity(false);
    body.angularDrag = 0;
    body.mass = 2;
    body.Object().SetEuler({0, 90, 0});
    // `true` takes the impulse in the body's own axes. Turned by 90 degrees its z points along the
    // world's x, and 6 / 2 kg gives 3 m/s that way.
    body.AddImpulse({0, 0, 6}, true);
    ExpectNear(body.Velocity(), {3, 0, 0});
    // An acceleration leaves the mass out: 10 * 0.02 = 0.2 m/s.
    body.AddAcceleration({0, 10, 0});
    Wait(step);
    ExpectNear(body.Velocity(), {3, 0.2f, 0});

    // A box of 2 kg and 1 m has an inertia of 1/3 around each axis.
    ExpectNear(body.InertiaTensor(), Vec3(1 / 3.0f));
    body.SetVelocity({});
    // 10 N on a lever of 0.5 m make a torque of -5 around x. Over one step, and divided by the
    // inertia of 1/3, that is -0.3 rad/s; the push itself gives 10 / 2 * 0.02 = 0.1 m/s.
    body.AddForceAt({0, 10, 0}, body.Object().Position() + Vec3(0, 0, 0.5f));
    Wait(step);
    ExpectNear(body.Velocity(), {0, 0.1f, 0});
    ExpectNear(body.AngularVelocity(), {-5 * step * 3, 0, 0});

    body.SetAngularVelocity({0, 100, 0});
    Wait(step);
    // Spin is capped at 7 radians a second, however much is asked for.
    ExpectNear(body.AngularVelocity(), {0, 7, 0}, 0.01f);

    // A lever counts from where the game has just put it.
    body.SetAngularVelocity({});
    body.Object().SetPosition({30, 0, 0});
    // The force acts exactly at the new centre, so the lever is zero. Measured from the old place
    // it would be 30 m long and the body would spin.
    body.AddForceAt({0, 10, 0}, {30, 0, 0});
    Wait(step);
    ExpectNear(body.AngularVelocity(), {});

    // It turns around its centre of mass.
    body.SetCenterOfMass({1, 0, 0});
    body.SetVelocity({});
    body.Object().SetPosition({});
    body.Object().SetEuler({});
    // Half a turn in one second around a point 1 m away carries the object from 0 to x = 2.
    body.SetAngularVelocity({0, Pi, 0});
    Wait(1);
    ExpectNear(body.Object().Position(), {2, 0, 0}, 0.05f);
}

TEST(PhysicsBodies, OwnTheCollidersBelowThem) {
    MakeFloor();
    GameObject& car = GameObject::Create("car");
    car.SetPosition({0, 3, 0});
    GameObject& hull = GameObject::Create("hull", &car);
    hull.Add<BoxCollider>().SetSize({2, 1, 4});
    GameObject& top = GameObject::Create("top", &car);
    top.SetLocalPosition({0, 1, 0});
    top.Add<BoxCollider>().SetSize({2, 1, 4});
    GameObject& driver = GameObject::Create("driver", &car);
    driver.Add<SphereCollider>().SetTrigger(true);
    // The driver has a body of its own, so its collider must not count as part of the car.
    driver.Add<RigidBody>().SetKinematic(true);
    Wait(0.1f);
    EXPECT_EQ(car.Position(), Vec3(0, 3, 0)) << "without a body nothing falls";

    RigidBody& body = car.Add<RigidBody>();
    EXPECT_EQ(hull.Get<Collider>()->Body(), &body);
    EXPECT_EQ(driver.Get<Collider>()->Body(), driver.Get<RigidBody>());
    // Two equal boxes, at 0 and at 1 above the car, have their centre at 0.5; the driver adds
    // nothing.
    ExpectNear(body.CenterOfMass(), {0, 0.5f, 0});
    Wait(3);
    ExpectNear(car.Position(), {0, 0.5f, 0}, 0.03f);
    EXPECT_EQ(Physics::CastRay({0, 10, 1.5f}, -Up)->collider, top.Get<Collider>());
    // The car rests at 0.5 and the upper box lies 1 above it, so its top side is at 0.5 + 1 + 0.5
    // = 2.
    ExpectNear(Physics::CastRay({0, 10, 1.5f}, -Up)->point, {0, 2, 1.5f}, 0.03f);

    // What is taken off a body falls no more.
    top.SetParent(nullptr);
    body.Destroy();
    Wait(0.1f);
    EXPECT_FALSE(hull.Get<Collider>()->Body());
    Physics::CastRay({}, Up);
    ExpectNear(car.Position(), {0, 0.5f, 0}, 0.03f);
}

// Takes the body off its object before that has woken up.
class Unloader : public Component {
public:
    // Sits between collider and body in the order of adding, so it runs before the body's own
    // OnCreated.
    void OnCreated() override { Object().Get<RigidBody>()->Destroy(); }
};
DESCRIBE(Unloader, Component) {}

TEST(PhysicsBodies, LetGoOfTheirCollidersEvenIfTheyNeverWokeUp) {
    GameObject& object = GameObject::Create("wreck");
    object.SetActive(false);
    object.Add<BoxCollider>();
    object.Add<Unloader>();
    object.Add<RigidBody>();
    object.SetActive(true);
    Wait(step);
    object.SetPosition({5, 0, 0});
    // The ray goes down at x = 5, so it hits only if the collider follows its object again and no
    // longer depends on the lost body.
    EXPECT_TRUE(Physics::CastRay({5, 5, 0}, -Up));
}

// As a vehicle does whenever another client takes it over.
TEST(PhysicsBodies, ChangeBetweenKinematicAndFreeWhereTheyStand) {
    RigidBody& car = MakeBody<BoxCollider>({});
    car.SetUseGravity(false);
    car.SetKinematic(true);
    car.MoveTo({0, 0, 1});
    // Set straight on the object while a MoveTo() is pending; the move must not undo the turn.
    car.Object().SetEuler({0, 90, 0});
    Wait(step);
    ExpectNear(car.Object().Forward(), Right);

    car.MoveTo({0, 0, 1});
    // No step has run since MoveTo(), and yet the body has to set out from the place asked for.
    car.SetKinematic(false);
    RigidBody& rider = MakeBody<SphereCollider>({0, 3, 1});
    rider.SetUseGravity(false);
    rider.SetKinematic(true);
    rider.Object().SetParent(&car.Object());
    car.SetVelocity({10, 0, 0});
    Wait(1);
    car.SetKinematic(true);
    rider.SetKinematic(false);
    Wait(step);
    // The car has gone 10 m in one second and taken the rider, its child, along. Once switched
    // over, neither may keep any speed: a single step at 10 m/s would be 0.2 m too far.
    ExpectNear(car.Object().Position(), {10, 0, 1});
    ExpectNear(rider.Object().Position(), {10, 3, 1});
}

TEST(PhysicsBodies, TheGameMovesKinematicOnes) {
    MakeFloor().Object().SetPosition({0, -10, 0});
    RigidBody& lift = MakeBody<BoxCollider>({0, 0, 0});
    lift.SetKinematic(true);
    lift.Object().Get<BoxCollider>()->SetSize({4, 1, 4});
    RigidBody& load = MakeBody<BoxCollider>({0, 1, 0});
    Wait(1);
    ExpectNear(lift.Object().Position(), {});
    ExpectNear(load.Object().Position(), {0, 1, 0}, 0.02f);

    for (int i = 1; i <= 100; ++i) {
        // The goal moves 2 cm right and 2 cm up in each step. The load has to be carried along by
        // contact alone and end up 1 m above the lift.
        lift.MoveTo(Vec3(1, 1, 0) * (float(i) * step));
        Loop::Frame(step);
    }
    ExpectNear(lift.Object().Position(), {2, 2, 0});
    ExpectNear(load.Object().Position(), {2, 3, 0}, 0.1f);

    // Switched over, it falls from where it is.
    lift.SetKinematic(false);
    Wait(0.2f);
    // Falls about 0.2 m in this time. Had it kept the lift's upward 1 m/s, it would still be near
    // 2.
    EXPECT_LT(lift.Object().Position().y, 1.9f);
    // And a body that the game puts somewhere goes on from there.
    load.Object().SetPosition({50, 50, 50});
    load.SetVelocity({});
    Wait(step);
    // One step of gravity moves it by 4 mm, which the tolerance allows for.
    ExpectNear(load.Object().Position(), {50, 50, 50}, 0.01f);
}

} // namespace
