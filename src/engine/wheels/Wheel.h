#pragma once

// One wheel of the Chassis above it: a ray that finds the ground, a spring, and a tyre. Its object is a child of the
// chassis, stands where the hub is when the vehicle is at rest, and is moved and turned as the wheel is seen. A wheel
// that is switched off carries nothing.

#include "engine/object/GameObject.h"
#include "engine/physics/Clearance.h"

namespace engine {

class Wheel final : public Component {
public:
    float radius = 0.4f;
    // How far the spring gives under its share of the vehicle; and 1 for a damper that lets nothing swing.
    float sag = 0.15f;
    float damping = 0.55f;
    // The tyre holds so many times its load. With more at the rear than in front, a vehicle doesn't spin.
    float grip = 1.2f;
    bool steers = false;
    bool drives = true;

    // Degrees to the right, and radians a second.
    float steerAngle = 0;
    float spin = 0;

    // All that follows is of the last step, and counts only while there is a hit.
    std::optional<Hit> hit;
    // Along the ground.
    Vec3 forward{}, sideways{};
    // Newtons with which the ground carries it.
    float load = 0;
    // Metres a second at which the tyre slides: x sideways, y forward.
    Vec2 slip{};

    // What the chassis asks of it in one step.
    struct Demand {
        // Of the vehicle over the ground at this wheel.
        Vec3 velocity;
        // The kilograms that this tyre has to move and hold.
        float mass;
        // Newtons: forward, and at most against the rolling.
        float drive, brake;
    };

    void FindGround(const Clearance& world);
    void Spring(Vec3 velocity, float restingMass);
    // The force along the ground.
    Vec3 Grip(const Demand& demand, float seconds);
    void Pose(float seconds);

    void OnCreated() override { hub = Object().LocalPosition(); }
    void OnShown() override { WakeVehicle(); }
    void OnHidden() override;

private:
    void WakeVehicle() const;

    Vec3 hub{};
    // Of the hub, above its place at rest.
    float lift = 0;
    float turned = 0;
};

} // namespace engine
