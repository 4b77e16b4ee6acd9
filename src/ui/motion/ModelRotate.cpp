/*
 * Turns a model about its y axis with the first finger on the screen. UpdateModel picks the model
 * when the touch begins and sets the speed from its sideways movement; OnFrame turns and slows
 * whatever is still picked.
 */
#include "ui/motion/ModelRotate.h"

#include "engine/physics/Physics.h"
#include "engine/platform/Input.h"
#include "engine/time/Time.h"

#include <cmath>

namespace varno {

DESCRIBE(ModelRotate, Component) {}

void ModelRotate::SetColliderType(const Class& type, const Ref<Camera>& camera) {
    colliderType = &type;
    cameraObj = camera;
}

void ModelRotate::UpdateModel() {
    if (Input::Touches().empty()) return;
    const Touch& touch = Input::Touches().front();
    if (touch.phase == Touch::Phase::Began) {
        SetTarget({touch.position, 0});
        objRotate = objHit;
    } else if (touch.phase != Touch::Phase::Ended) {
        // Once the model has been let go, by OnFocused for instance, the same touch can't turn it
        // again; a new one has to begin on it.
        if (objRotate != objHit) return ResetTarget();
        nowSpeed = touch.movement.x * speedRotatePhone;
        UpdateRotate(nowSpeed);
    }
}

void ModelRotate::SetTarget(Vec3 pos) {
    objHit = nullptr;
    const Line sight = cameraObj->ScreenToRay(pos);
    const std::optional<Hit> hit = Physics::CastRay(sight.origin, sight.direction);
    // Until SetColliderType has given a class, this matches nothing.
    if (hit && &hit->collider->GetClass() == colliderType) objHit = &hit->collider->Object();
}

void ModelRotate::UpdateRotate(float rotate) {
    if (objRotate) objRotate->Turn({0, Time::Delta() * rotate, 0});
}

void ModelRotate::UpdateRotateWhenEnd() {
    const float change = Time::Delta() * speedSubCell;
    // Brakes towards 0 from either side: in a frame of 0.02 s, -200 becomes -194.
    nowSpeed += nowSpeed > 0 ? -change : change;
    std::abs(nowSpeed) > 1 ? UpdateRotate(nowSpeed) : ResetTarget();
}

void ModelRotate::OnFrame() {
    if (objRotate) UpdateRotateWhenEnd();
}

void ModelRotate::OnFocused(bool) {
    ResetTarget();
    nowSpeed = 0;
}

} // namespace varno
