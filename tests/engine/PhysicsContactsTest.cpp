// Who is told when colliders touch and part.
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/ContactReceiver.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/SphereCollider.h"
#include "engine/platform/Content.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

constexpr float step = 0.02f;

// Filled by the Feelers. Told() runs a step before it reads; where events must come at once, a
// test reads this directly instead.
std::string told;
// After one more step.
std::string Told() {
    Loop::Frame(step);
    return std::exchange(told, "");
}

// Notes every contact as "own>other:event".
class Feeler : public Component, public ContactReceiver {
public:
    void OnTriggerBegin(Collider& other) override { Tell(other, "enter"); }
    void OnTriggerEnd(Collider& other) override { Tell(other, "leave"); }
    void OnCollisionBegin(Collider& other) override { Tell(other, "hit"); }
    void OnCollisionEnd(Collider& other) override { Tell(other, "part"); }
    std::function<void(Collider&)> act;

private:
    // Written down before `act` runs, so the order stays true even if `act` sets off further
    // events or throws.
    void Tell(Collider& other, const char* event) {
        told += Object().Name() + ">" + other.Object().Name() + ":" + event + " ";
        if (act) act(other);
    }
};
DESCRIBE(Feeler, Component) {}

// The Feeler sits on the same object as the shape, so each object made here hears about its own
// contacts. The position is in world space even with a parent.
template<class Shape = SphereCollider>
Shape& Make(std::string name, Vec3 position, bool trigger, GameObject* parent = nullptr) {
    GameObject& object = GameObject::Create(std::move(name), parent);
    object.SetPosition(position);
    object.Add<Feeler>();
    Shape& shape = object.Add<Shape>();
    shape.SetTrigger(trigger);
    return shape;
}

// A body that the game moves: it takes part in contacts without falling or being pushed away.
void MakeKinematic(Collider& collider) { collider.Object().Add<RigidBody>().SetKinematic(true); }

TEST(PhysicsContacts, BodiesEnterAndLeaveTriggers) {
    Make("zone", {0, 0, 0}, true);
    Make("wall", {0, 0.5f, 0}, false);
    GameObject& player = Make("player", {5, 0, 0}, false).Object();
    EXPECT_EQ(Told(), "") << "the landscape doesn't touch itself";
    MakeKinematic(*player.Get<Collider>());
    EXPECT_EQ(Told(), "");
    // The spheres have a radius of 0.5: 0.7 from the zone is a touch, while 1.2 from the wall is
    // none.
    player.SetPosition({0, -0.7f, 0});
    EXPECT_EQ(Told(), "zone>player:enter player>zone:enter ");
    player.SetPosition({0, -0.6f, 0});
    // Moving about inside a trigger tells nothing new.
    EXPECT_EQ(Told(), "");
    player.SetPosition({0, -5, 0});
    EXPECT_EQ(Told(), "zone>player:leave player>zone:leave ");
}

TEST(PhysicsContacts, EndInTimeForWhoGoesStraightThrough) {
    Make<BoxCollider>("zone", {0, 0, 0}, true).Object().SetEuler({0, 45, 0});
    Collider& crate = Make<BoxCollider>("crate", {0, 0, 0}, false);
    MakeKinematic(crate);
    // Both boxes are turned alike, so along their own forward axis they overlap as long as they
    // are less than 1 m apart.
    crate.Object().SetEuler({0, 45, 0});
    for (float way = -0.95f; way < 1; way += 0.1f) {
        crate.Object().SetPosition(crate.Object().Forward() * way);
        Loop::Frame(step);
    }
    // A single pair of events for the whole way, from -0.95 to 0.95.
    EXPECT_EQ(std::exchange(told, ""), "zone>crate:enter crate>zone:enter ");
    // At 1.05 the boxes are apart, but their upright bounds, about 1.41 wide, still overlap. The
    // end must come from the shapes themselves.
    crate.Object().SetPosition(crate.Object().Forward() * 1.05f);
    EXPECT_EQ(Told(), "zone>crate:leave crate>zone:leave ");
}

class Newcomer : public Feeler {
public:
    void OnFirstFrame() override { told += "first "; }
};
DESCRIBE(Newcomer, Feeler) {}

// Players and grenades come with what the server says, and that is read in a step.
class Spawner : public Component {
public:
    // Makes a new "man" in every step, right inside the zone; the test runs just one.
    void OnStep() override {
        GameObject& man = GameObject::Create("man");
        man.Add<Newcomer>();
        MakeKinematic(man.Add<SphereCollider>());
    }
};
DESCRIBE(Spawner, Component) {}

TEST(PhysicsContacts, ComeAfterTheFirstFrame) {
    Make("zone", {0, 0, 0}, true).Object().Add<Spawner>();
    // The man is made in the middle of a step and touches the zone from the start, but
    // OnFirstFrame has to come before any contact.
    EXPECT_EQ(Told(), "first zone>man:enter man>zone:enter ");
}

TEST(PhysicsContacts, ReachTheRootOfTheBody) {
    GameObject& car = Make("car", {0, 0, 0}, false).Object();
    MakeKinematic(*car.Get<Collider>());
    Make("sensor", {0, 2, 0}, true, &car);
    GameObject& man = Make("man", {0, 5, 0}, false).Object();
    MakeKinematic(*man.Get<Collider>());
    EXPECT_EQ(Told(), "") << "its own parts don't count";
    man.SetPosition({0, 2.9f, 0});
    // The sensor's contact is told to the sensor and to the car, which carries the body. The man
    // hears of the sensor and not of the car.
    EXPECT_EQ(Told(), "sensor>man:enter car>man:enter man>sensor:enter ");
    man.SetPosition({0, 0.9f, 0});
    // Kinematic bodies bump into each other too.
    EXPECT_EQ(Told(), "sensor>man:leave car>man:leave man>sensor:leave car>man:hit man>car:hit ");
}

TEST(PhysicsContacts, EndWithTheirCollider) {
    GameObject& zone = Make("zone", {0, 0, 0}, true).Object();
    GameObject& man = Make("man", {0, 0, 0}, false).Object();
    MakeKinematic(*man.Get<Collider>());
    const std::string enter = "zone>man:enter man>zone:enter ", leave = "zone>man:leave man>zone:leave ";
    EXPECT_EQ(Told(), enter);
    man.Get<Collider>()->SetEnabled(false);
    // Read without a step in between: switching a collider off tells both sides right away.
    EXPECT_EQ(std::exchange(told, ""), leave) << "at once";
    man.Get<Collider>()->SetEnabled(true);
    EXPECT_EQ(Told(), enter);
    zone.SetActive(false);
    EXPECT_EQ(Told(), leave);
    zone.SetActive(true);
    EXPECT_EQ(Told(), enter);

    // Leaves both colliders as they are and ends the contact of this pair; passing `false` brings
    // it back, though nothing has moved.
    Physics::Ignore(*zone.Get<Collider>(), *man.Get<Collider>());
    EXPECT_EQ(Told(), leave);
    Physics::Ignore(*zone.Get<Collider>(), *man.Get<Collider>(), false);
    EXPECT_EQ(Told(), enter);

    zone.Get<Collider>()->SetTrigger(false);
    // Turning solid isn't a change within one contact: the trigger's ends and a collision begins,
    // both in the same step.
    EXPECT_EQ(Told(), leave + "zone>man:hit man>zone:hit ") << "a door that was shut";
    zone.Destroy();
    EXPECT_EQ(Told(), "man>zone:part ") << "who is given up hears nothing more";
    EXPECT_EQ(Told(), "");
}

TEST(PhysicsContacts, ReceiversMayDoWhatTheyWant) {
    Faults::Expect("of 'man': ouch");
    LogCapture log;
    GameObject& mine = Make("mine", {0, 0, 0}, true).Object();
    GameObject& man = Make("man", {0, 0, 0}, false).Object();
    GameObject& friendly = Make("friend", {0.1f, 0, 0}, false).Object();
    MakeKinematic(*man.Get<Collider>());
    MakeKinematic(*friendly.Get<Collider>());
    // The mine gives itself up when it is entered, and still the man must be told of that same
    // contact.
    mine.Get<Feeler>()->act = [&](Collider&) { mine.Destroy(); };
    man.Get<Feeler>()->act = [&](Collider& other) {
        other.SetEnabled(false);
        throw GameError("ouch");
    };
    // The man's "hit" switches the friend off, which tells both sides "part" before the friend has
    // heard of any hit; that "hit" is then dropped. The errors thrown on the way stop none of the
    // others.
    EXPECT_EQ(Told(), "mine>man:enter man>mine:enter man>friend:hit man>friend:part friend>man:part man>mine:leave ");
    EXPECT_TRUE(log.Contains("Feeler::OnTriggerBegin of 'man': ouch"));
    EXPECT_EQ(Told(), "");

    // Switches itself on again whenever it is told something, so also while it is being switched
    // off.
    friendly.Get<Feeler>()->act = [&](Collider&) { friendly.Get<Collider>()->SetEnabled(true); };
    man.Get<Feeler>()->act = nullptr;
    friendly.Get<Collider>()->SetEnabled(true);
    EXPECT_EQ(Told(), "man>friend:hit friend>man:hit ");
    friendly.Get<Collider>()->SetEnabled(false);
    EXPECT_TRUE(friendly.Get<Collider>()->Shown()) << "it was shown again while it told that it goes";
    // The first two notes are from the switching off itself. The collider is back on by then, so
    // the step finds the contact anew.
    EXPECT_EQ(Told(), "man>friend:part friend>man:part man>friend:hit friend>man:hit ");
}

TEST(PhysicsContacts, LayersMayPassThroughEachOther) {
    Content::SetText("layers.yaml", R"(
layers: { Ghost: 3, Stone: 4, Man: 5 }
passThrough: { Ghost: [Stone, Ghost], Man: all }
tags: [good, bad]
)");
    EXPECT_EQ(Layers::Find("Stone"), 4);
    EXPECT_EQ(Layers::Find("Water"), -1);
    // Each layer is one bit: 1 << 3 and 1 << 5.
    EXPECT_EQ(Layers::Mask({"Ghost", "Man"}), 0b101000u);
    EXPECT_TRUE(Layers::IsTag("bad") && !Layers::IsTag("ugly"));

    Collider& ghost = Make("ghost", {0, 0, 0}, true);
    MakeKinematic(ghost);
    ghost.Object().SetLayer(3);
    Collider& stone = Make("stone", {0, 0, 0}, false);
    stone.Object().SetLayer(4);
    EXPECT_EQ(Told(), "");
    EXPECT_EQ(Physics::CastRayAll({0, 0, -5}, Forward).size(), 2u) << "rays ask for layers of their own";
    // A change of layer is enough to begin or end a contact; neither object moves here.
    stone.Object().SetLayer(0);
    EXPECT_EQ(Told(), "ghost>stone:enter stone>ghost:enter ");
    stone.Object().SetLayer(5);
    // Ghost doesn't list Man, but Man passes through all: it is enough if one side says so.
    EXPECT_EQ(Told(), "ghost>stone:leave stone>ghost:leave ");
}

TEST(PhysicsContacts, LayersOfTheGameHaveTheirNumbers) {
    // Seven names, seven bits: 0, 8, 9, 14, 21, 26 and 28.
    EXPECT_EQ(Layers::Mask({"Default", "DefaultMiddle", "DefaultNear", "Terrain", "RemoteCollider", "Vehicle", "Door"}),
              0x14204301u);
    // Bits 13, 29 and 31, so the mask has to be unsigned to hold the highest.
    EXPECT_EQ(Layers::Mask({"Player", "PickableItem", "BlockLock"}), 0xA0002000u);
}

TEST(PhysicsContacts, FallingThingsHitOnce) {
    Make<BoxCollider>("floor", {0, -0.5f, 0}, false).SetSize({9, 1, 9});
    Make("grenade", {0, 2, 0}, false).Object().Add<RigidBody>();
    std::string all;
    // The fall of 1.5 m takes about 0.55 s of these 2 s. For the rest the grenade settles and lies
    // there, which must tell neither a second hit nor a parting.
    for (int i = 0; i < 100; ++i) all += Told();
    EXPECT_EQ(all, "floor>grenade:hit grenade>floor:hit ");
}

} // namespace
