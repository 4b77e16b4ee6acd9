/*
 * Steers a projectile by turning its object and pushing it along its nose. Navigate waits out the
 * delay, picks a body part and a high point once, and then goes through the chasing states, in
 * which Chase turns the object a little in each step. OnTick does not call that of the grenade, so
 * the flight ends by a sensor contact or its lifetime, not by the ray between two steps.
 */
#include "battle/projectile/JovBaseMissileBullet.h"

#include "engine/object/EachBelow.h"
#include "engine/object/GameObject.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "game/utility/HitTargets.h"

#include <algorithm>
#include <cmath>

namespace varno {

void JovBaseMissileBullet::Build(const Launch& launch) {
    JovBaseGrenadeBullet::Build(launch);
    m_fuel = m_data->fuel;
    m_target = launch.target;
    m_bulletDir = launch.dir;
    m_shootRange = launch.range;
    m_rayEndPoint = launch.pos + launch.dir * launch.range;
}

bool JovBaseMissileBullet::OnTick(float deltaTime) {
    constexpr float lastDrop = 0.001f;
    if (!m_bulletBody) return true;
    LaunchOnce();
    // Fuel that starts below 0 is not used up, and std::abs below lets it keep pushing. With 3
    // units and 2 a second the push lasts 1.5 seconds; afterwards the missile coasts but still
    // turns.
    if (m_fuel > 0) m_fuel = std::max(m_fuel - m_data->fuelConsumePerSec * deltaTime, 0.f);
    Navigate(deltaTime);
    if (std::abs(m_fuel) > lastDrop) m_bulletBody->AddAcceleration(m_bulletView->Forward() * m_data->force);
    RecordPosition();
    return m_breakTick;
}

// ---- Where it wants to go

void JovBaseMissileBullet::Navigate(float deltaTime) {
    m_elapsedTime += deltaTime;
    if (m_elapsedTime < m_data->navigationDelayTime) return;
    switch (m_chasingState) {
    case E_STATE_NONE:
        ChooseBodyPart();
        ChooseHighPoint(deltaTime);
        break;
    case E_STATE_CHASING_HIGHTPOINT:
        if (!Chase(m_highPoint, deltaTime)) break;
        m_chasingState = E_STATE_CHASING_TARGET;
        // With los at zero, the first step towards the target sees no wandering and simply aims at
        // it.
        los = desiredRotation = Vec3(0);
        break;
    case E_STATE_CHASING_TARGET:
        if (Chase(ChasedPoint(), deltaTime)) m_chasingState = E_STATE_FREE;
        break;
    case E_STATE_FREE:
        break;
    }
}

void JovBaseMissileBullet::ChooseBodyPart() {
    if (!m_target) return;
    float nearest = 9999;
    // The walk stays below the object it was given, though m_target already moves to one of its
    // parts. If no part fits, the whole target is chased.
    EachBelow<Collider>(*m_target, [&](Collider& part) {
        const float distance = glm::distance(part.Object().Position(), GetPosition());
        if (distance >= nearest || !part.Object().ActiveInTree()) return;
        if (!JovUtility::isValidBodyPart(part.Object().Tag())) return;
        nearest = distance;
        m_target = &part.Object();
    });
}

// The further the target, the steeper and the longer the climb.
void JovBaseMissileBullet::ChooseHighPoint(float deltaTime) {
    const float distance = glm::distance(ChasedPoint(), GetPosition());
    const float farness = InverseLerp(0, m_shootRange, distance);
    const float angle = Lerp(m_data->minPitchAngle, m_data->maxPitchAngle, m_target ? farness : 0);
    const float ahead = std::min(distance, m_shootRange) * Lerp(m_data->minDistMod, m_data->maxDistMod, farness);
    const Vec3 climb = LookRotation(m_bulletDir) * FromAxisAngle(-Right, angle) * Forward;
    // With the default numbers, range 200 and a target at 100 metres, farness is 0.5, the angle
    // 52.5 degrees and ahead 3.5 metres. Dividing by the cosine makes the slanted way about 5.75
    // metres, so that its share along the firing line is still 3.5.
    m_highPoint = GetPosition() + climb * (ahead / std::cos(angle * DegreesToRadians));
    const bool isThere = glm::distance(m_highPoint, GetPosition()) < m_data->v0 * deltaTime;
    m_chasingState = isThere ? E_STATE_CHASING_TARGET : E_STATE_CHASING_HIGHTPOINT;
}

Vec3 JovBaseMissileBullet::ChasedPoint() const { return m_target ? m_target->Position() : m_rayEndPoint; }

// ---- How it gets there

bool JovBaseMissileBullet::Chase(Vec3 point, float deltaTime) {
    const Vec3 way = point - GetPosition();
    Quat wanted = GetRotation();
    if (m_data->guidanceMode == E_TAIL_CHASE) wanted = TailChase(way);
    if (m_data->guidanceMode == E_PRO_NAV) wanted = ProportionalNavigation(way, deltaTime);
    // At 90 degrees per second and 0.02 seconds a step it turns by 1.8 degrees at most.
    m_bulletView->SetRotation(RotateTowards(GetRotation(), wanted, m_data->maxRotation * deltaTime));
    return glm::length(way) < glm::length(m_bulletBody->Velocity()) * deltaTime;
}

// The advanced one pushes as much to the other side of the line as it drifts to this one.
Quat JovBaseMissileBullet::TailChase(Vec3 way) {
    const bool closesIn = glm::length(way) < previousDistance;
    previousDistance = glm::length(way);
    if (!m_data->advanceMode || !closesIn) return LookRotation(way, m_bulletView->Up());
    return LookRotation(Reflect(-Normalize(m_bulletBody->Velocity()), Normalize(way)));
}

// It turns the way that the line of sight wanders, until that stands still.
Quat JovBaseMissileBullet::ProportionalNavigation(Vec3 way, float deltaTime) {
    const float gain = m_data->navigationalConstant;
    const Vec3 losDelta = ProjectOnPlane(way - std::exchange(los, way), way);
    const Vec3 carried = m_data->advanceMode ? 0.5f * gain * deltaTime * desiredRotation : Vec3(0);
    // A sight line of 50 metres that slipped sideways by 0.1 gives, at 0.02 seconds and gain 5, 1
    // metre forward and 0.5 sideways, so it wants to lead by about 27 degrees.
    desiredRotation = deltaTime * los + gain * losDelta + carried;
    return LookRotation(desiredRotation, m_bulletView->Up());
}

} // namespace varno
