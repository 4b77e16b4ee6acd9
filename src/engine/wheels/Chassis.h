#pragma once

// Makes a vehicle of a RigidBody with a solid collider and Wheels below it: each step it turns the driver's four
// inputs into the forces of springs and tyres. One that stands still falls asleep, on a slope too.
//
//     chassis.throttleInput = 1;
//     chassis.steerInput = -0.5f;

#include "engine/wheels/Wheel.h"

namespace engine {

class RigidBody;

class Chassis : public Component {
public:
    // From -1 to 1: left to right, backwards to forwards.
    float steerInput = 0;
    float throttleInput = 0;
    // From 0 to 1.
    float brakeInput = 0;
    float handbrakeInput = 1;

    // Metres a second.
    float topSpeed = 26;
    float reverseSpeed = 8;
    // Metres a second that each second adds or takes, whatever the vehicle weighs.
    float acceleration = 7;
    float braking = 4;
    float handbraking = 10;
    // Degrees when it stands, and from so many km/h on.
    float maxSteerAngle = 32;
    float highSpeedSteerAngle = 5;
    float highSpeedSteerAngleAtSpeed = 80;
    Vec3 centerOfMass{0, 0.5f, 0};
    // Where the ground's forces take hold: 0 at the ground, 1 as high as the centre of mass, where no bend tips it.
    float antiRoll = 0.7f;

    // Between two steps it is shown where it has got to by the time of the frame. Frames and steps are not of one
    // length, and a camera that follows it would make the whole world stutter.
    bool glides = false;

    // The inputs, held within their bounds.
    float Steering() const;
    float Throttle() const;
    // Metres a second along its forward axis.
    float Speed() const;
    std::span<const Ref<Wheel>> Wheels() const { return wheels; }
    bool InTheAir() const;
    // The mean spin of its wheels.
    float WheelRate() const;
    // For a paused one; the ground turns the wheels of the others.
    void SetWheelRate(float radiansPerSecond);

    // A paused one stays where it is put, though its wheels still steer, spin and follow the ground. Afterwards it
    // goes on as fast as it was.
    bool Paused() const { return paused.has_value(); }
    void SetPaused(bool on);

    void OnCreated() override;
    void OnStep() override;
    void OnFrame() override;
    void OnLateFrame() override;

protected:
    // What else moves the body, in each step in which it is awake.
    virtual void Steady(float seconds);

    Ref<RigidBody> body;

private:
    struct Motion {
        Vec3 velocity, angular;
    };

    void TakeBackLead();
    void Steer();
    void FindGround();
    bool Rests(float seconds);
    void Push(float seconds);
    float Drive() const;
    float Brake() const;
    Vec3 HoldOf(const Wheel& wheel) const;
    Vec3 VelocityOver(const Wheel& wheel, Vec3 point) const;

    Ref<Collider> hull;
    std::vector<Ref<Wheel>> wheels;
    std::optional<Motion> paused;
    // Where it was when its wheels last looked for the ground.
    Vec3 probedAt{};
    // For how long it has hardly moved, and how hard it was braked then.
    float calm = 0;
    float heldBy = 0;
    // The time that the steps have reached; and, while it is shown ahead of them, where it is and where it is seen.
    double steppedTo = 0;
    std::optional<std::pair<Vec3, Vec3>> lead;
};

} // namespace engine
