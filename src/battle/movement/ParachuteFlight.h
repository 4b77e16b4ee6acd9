#pragma once

// The two speeds of somebody under a parachute. The stick pushes them between limits, which are others high up and
// low down, and others again head first.
//
//     flight.Steer(stick);
//     flight.Fly(height, deltaTime);
//     body.Move(flight.VelocityAlong(view) * deltaTime);

#include "core/Engine.h"
#include "engine/math/Math.h"

namespace varno {

class ParachuteFlight {
public:
    bool m_is_swoop = false;

    void Begin();
    // Forwards dives, backwards brakes, sideways turns.
    void Steer(Vec2 dir) { m_lastInput = Normalize(dir); }
    void Fly(float height, float deltaTime);

    // Degrees a second, to the right.
    float TurnRate() const;
    // Who looks down covers less ground.
    Vec3 VelocityAlong(Vec3 viewDir) const;

private:
    void CalcMinMaxParachuteVel(float height);
    float Rate(float upshift, float downshift) const;
    float Push() const { return glm::sign(m_lastInput.y); }
    float FallAcceleration() const;
    float ForwardAcceleration() const;

    Vec2 m_lastInput{0};
    float m_parachute_forwardVel = 0;
    float m_parachute_fallVel = 0; // below 0 downwards, unlike its limits
    float _Parachute2Y = 0;        // the same, smoothed
    float fallMinVel = 0, fallMaxVel = 0;
    float forwardMinVel = 0, forwardMaxVel = 0;
};

} // namespace varno
