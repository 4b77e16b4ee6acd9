/*
 * Steers the locked view like a body with limited acceleration, keeping its angles, its velocity
 * and the target's last angles between frames. The end of a drag picks the target and a starting
 * velocity; Update then drops the target, waits out a pause or lets Steer move the angles.
 * targetPreAngles must be filled before the first Steer, which reads the target's speed from the
 * change since then.
 */
#include "view/camera/ForecastLockTargetMode.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/item/accessory/JovWeaponAttribute.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "game/utility/Fighters.h"
#include "view/camera/BattleCamera.h"

namespace varno {

namespace {

float GetWeaponAddiation() {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    const JovBaseHotWeapon* firearm = host ? host->WeaponModule().GetCurrentFirearm() : nullptr;
    return firearm ? firearm->WeaponAttr().mfAimPrecision : 1;
}

// Degrees a second squared.
float AcceleratorAt(float distance) {
    constexpr float expendSpeed = 15;
    // With a precision of 1 this gives 46 at 15 metres and about 9.5 at 100. It must not go
    // negative, because roots are taken of it.
    return std::max(0.0f, GetWeaponAddiation() + std::atan2(expendSpeed, distance) * RadiansToDegrees);
}

// The shorter way round on each axis: from 350 to 10 degrees is 20, not -340.
Vec3 TurnBetween(Vec3 from, Vec3 to) { return {DeltaAngle(from.x, to.x), DeltaAngle(from.y, to.y), 0}; }

} // namespace

void ForecastLockTargetMode::CalcOnControlStateChanged() {
    if (battleCamera.IsControlling() || !battleCamera.AttachedTarget()) return;
    const Ref<GameObject> newTarget = GetFirstOuterHit();
    if (newTarget) {
        const Vec3 toTarget = newTarget->Position() - battleCamera.Object().Position();
        targetPreAngles = ToEuler(LookRotation(toTarget));
        const Vec3 way = TurnBetween(battleCamera.Object().Euler(), targetPreAngles);
        // Half the speed from which it could just brake to rest on a still target: 8 degrees at 46
        // give 27.1, so it starts at 13.6.
        velocity = Normalize(way) * std::sqrt(2 * glm::length(way) * AcceleratorAt(glm::length(toTarget))) / 2.0f;
    }
    LockTarget(newTarget);
}

void ForecastLockTargetMode::OnTargetChanged() {
    if (!target) return;
    eulerAngles = battleCamera.EulerAngles();
    curTime = 0;
}

void ForecastLockTargetMode::HandleShoot() {
    constexpr float coolDownTime = 0.2f;
    velocity.x = 0;
    curTime = coolDownTime;
}

void ForecastLockTargetMode::Update(float deltaTime) {
    // Comes first because it may clear the target that Steer dereferences. Steer also divides by
    // deltaTime, so zero is kept out below.
    CheckCurTarget();
    if (curTime > 0) {
        curTime -= deltaTime;
    } else if (target && !battleCamera.IsControlling() && deltaTime > 0) {
        Steer(deltaTime);
    }
}

void ForecastLockTargetMode::Steer(float deltaTime) {
    const Vec3 toTarget = target->Position() - battleCamera.Object().Position();
    const float distance = glm::length(toTarget), accelerator = AcceleratorAt(distance);
    const Vec3 targetAngles = ToEuler(LookRotation(toTarget));
    const Vec3 targetVelocity = TurnBetween(std::exchange(targetPreAngles, targetAngles), targetAngles) / deltaTime;
    const Vec3 way = TurnBetween(eulerAngles, targetAngles);

    // As fast as still lets it brake to his own speed.
    const float speed = std::sqrt(glm::dot(targetVelocity, targetVelocity) + 2 * glm::length(way) * accelerator);
    // If it is moving away from the target, it first brakes to rest.
    const Vec3 desired = glm::dot(velocity, way) < 0 ? Vec3(0) : Normalize(way) * speed;
    velocity = MoveTowards(velocity, desired, accelerator * deltaTime);

    constexpr float nearEnough = 0.01f; // metres, where he stands
    // At 50 metres, 0.01 metres is about 0.0115 degrees; from there it takes the rest in one step
    // instead of swinging around the target.
    const bool arrived = glm::length(velocity) < 1 && glm::length(way) * DegreesToRadians * distance < nearEnough;
    eulerAngles += arrived ? way : velocity * deltaTime;
}

} // namespace varno
