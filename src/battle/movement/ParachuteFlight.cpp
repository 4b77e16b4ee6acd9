/*
 * Turns stick and height into a sinking and a forward speed. Fly sets the limits for the height,
 * then changes both speeds by an acceleration that depends on where they lie between those limits,
 * and VelocityAlong joins them with the view.
 */
#include "battle/movement/ParachuteFlight.h"

#include "core/values/BattleTuning.h"

namespace varno {

void ParachuteFlight::Begin() { _Parachute2Y = -JovUtility::kGravityAccelerator; }

void ParachuteFlight::Fly(float height, float deltaTime) {
    // The limits must come first, since both accelerations compare against them.
    CalcMinMaxParachuteVel(height);
    m_parachute_fallVel += FallAcceleration() * deltaTime;
    m_parachute_forwardVel += ForwardAcceleration() * deltaTime;
    // One call covers 97.2% of the way whatever deltaTime is: from 0 towards -10 it reaches -9.72.
    _Parachute2Y = Lerp(_Parachute2Y, m_parachute_fallVel, 0.972f);
}

float ParachuteFlight::TurnRate() const { return m_lastInput.x * JovUtility::c_parachute_angular_vel; }

Vec3 ParachuteFlight::VelocityAlong(Vec3 viewDir) const {
    // The view has to be of length 1. Looking 60 degrees down leaves half of it level, so a
    // forward speed of 10 covers 5, while the sinking stays the same.
    return {viewDir.x * m_parachute_forwardVel, _Parachute2Y, viewDir.z * m_parachute_forwardVel};
}

void ParachuteFlight::CalcMinMaxParachuteVel(float height) {
    using namespace JovUtility;
    const bool high = height > c_parachute_high_zone_height;
    // A swoop replaces the upper limits alone; FallAcceleration goes on reading the fallMinVel
    // that was last set outside one.
    if (m_is_swoop) {
        fallMaxVel = high ? c_parachute_swoop_high_zone_fall_max_vel : c_parachute_swoop_low_zone_fall_max_vel;
        forwardMaxVel = high ? c_parachute_swoop_high_zone_forward_max_vel : c_parachute_swoop_low_zone_forward_max_vel;
        return;
    }
    fallMinVel = high ? c_parachute_high_zone_fallMinVel : c_parachute_low_zone_fallMinVel;
    fallMaxVel = high ? c_parachute_high_zone_fallMaxVel : c_parachute_low_zone_fallMaxVel;
    forwardMinVel = high ? c_parachute_high_zone_forwardMinVel : c_parachute_low_zone_forwardMinVel;
    forwardMaxVel = high ? c_parachute_high_zone_forwardMaxVel : c_parachute_low_zone_forwardMaxVel;
}

// Asked in every frame and not only when the stick moves: who never touches it must come down too.
float ParachuteFlight::Rate(float upshift, float downshift) const {
    // Steer has normalised the stick, so a push of less than 1 means that it points partly
    // sideways: forward and right at 45 degrees gives 0.71 of the upshift.
    const float push = std::abs(m_lastInput.y);
    if (push <= JovUtility::kEpsilon) return downshift;
    return push * (m_lastInput.y > 0 ? upshift : downshift);
}

float ParachuteFlight::FallAcceleration() const {
    using namespace JovUtility;
    // A negative result sinks him faster. With limits of 5 and 10 and the stick at rest, sinking
    // at 3 is sped up, 4.5 is left alone and 8 is slowed. Above 11 he is slowed even if he pushes
    // forwards.
    const float sinks = -m_parachute_fallVel;
    const float rate = Rate(c_parachute_fall_vel_add_upshift, c_parachute_fall_vel_add_downshift);
    // The extra pull of a swoop ends at 70% of the limit: with 20 it stops at 14.
    const float dive = m_is_swoop && sinks < 0.7f * fallMaxVel ? -c_parachute_swoop_fall_vel_add : 0;
    if (!m_is_swoop && sinks < fallMinVel - 1) return -rate;
    if (sinks > fallMaxVel + 1) return dive + rate;
    if (Push() != 0) return dive - Push() * rate;
    return sinks > fallMinVel ? dive + rate : dive;
}

float ParachuteFlight::ForwardAcceleration() const {
    using namespace JovUtility;
    const float flies = m_parachute_forwardVel;
    if (m_is_swoop) return flies > forwardMaxVel ? -c_parachute_swoop_forward_vel_add : 0;
    const float rate = Rate(c_parachute_forward_vel_add_upshift, c_parachute_forward_vel_add_downshift);
    // Outside the limits the stick has no say over the direction. Between them it decides, and at
    // rest the speed falls back to the lower one.
    if (flies < forwardMinVel) return rate;
    if (flies > forwardMaxVel) return -rate;
    if (Push() != 0) return Push() * rate;
    return flies > forwardMinVel ? -rate : 0;
}

} // namespace varno
