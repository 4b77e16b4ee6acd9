/*
 * Drops a sphere through a trigger box and checks which sensors hear of it. The detection on the
 * sphere passes the contact to the sensors whose layer mask fits, and each of these notes the name
 * and removes itself during that very call.
 */
#include "battle/actor/JovCollisionHitDetection.h"

#include "engine/object/GameObject.h"
#include "engine/object/Layers.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/SphereCollider.h"

#include "support/Frames.h"

#include <gtest/gtest.h>

namespace {

using namespace varno;

// Like a grenade, it has had enough after one hit.
struct Fuse final : ICollisionSensor {
    Fuse(JovCollisionHitDetection& on, std::string_view layer) : on(on) {
        layerMask = Layers::Mask({layer});
        on.AddSensor(*this);
        // Added twice on purpose: one removal has to be enough, or the name would be noted again.
        on.AddSensor(*this);
    }
    void OnCollidedEvent(Collider& col, bool) override {
        // Appending shows a repeated call as "CarCar", which a plain assignment would hide.
        hit += col.Object().Name();
        on.RemoveSensor(*this);
    }
    JovCollisionHitDetection& on;
    std::string hit;
};

TEST(CollisionHits, ReachEverySensorOfThatLayerEvenWhenOneLeaves) {
    GameObject& car = GameObject::Create("Car");
    car.SetLayer(Layers::Find("Vehicle"));
    car.Add<BoxCollider>().SetTrigger(true);
    car.Add<JovCollisionHitResponse>();

    GameObject& grenade = GameObject::Create("Grenade");
    grenade.SetPosition({0, 2, 0});
    grenade.Add<SphereCollider>();
    grenade.Add<RigidBody>();
    auto& detection = grenade.Add<JovCollisionHitDetection>();
    // Two sensors share a layer, so the second is passed over if the first one's removal upsets
    // the walk through them.
    Fuse first(detection, "Vehicle"), second(detection, "Vehicle"), deaf(detection, "Door");

    RunFor(2);
    EXPECT_EQ(first.hit, "Car");
    EXPECT_EQ(second.hit, "Car");
    EXPECT_EQ(deaf.hit, "");
}

} // namespace
