#include "view/camera/CameraAnim.h"

#include "core/objects/Inventory.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/Templates.h"
#include "engine/time/Time.h"

namespace varno {

DESCRIBE(CameraAnim, Component) {}

Ref<CameraAnim> CameraAnim::CreateFrom(std::string_view path) {
    const Ref<GameObject> object = Templates::Clone(path);
    if (!object) return {};
    CameraAnim& rig = object->Add<CameraAnim>();
    rig.Init();
    return &rig;
}

void CameraAnim::Init() {
    const Ref<GameObjectInventory> inventory = Object().Get<GameObjectInventory>();
    anim = inventory->GetComponent<ClipPlayer>(0);
    coreObj = inventory->Get(1);
}

void CameraAnim::StartAnimate(const Transform& cameraTrans, const Transform& centerTrans, float time) {
    cachedPosition = cameraTrans.Position();
    cachedRotation = cameraTrans.Rotation();
    Object().SetPosition(centerTrans.Position());
    Object().SetRotation(centerTrans.Rotation());
    anim->Stop();
    anim->Sample();
    lerpTime = time;
    Begin(Phase::BlendingIn);
}

void CameraAnim::StartLerpPosition(Vec3 position, float time) {
    cachedPosition = position;
    lerpTime = time;
    Begin(Phase::BlendingOut);
}

Vec3 CameraAnim::Position() const {
    if (phase == Phase::BlendingIn) return Lerp(cachedPosition, coreObj->Position(), Blended());
    if (phase == Phase::BlendingOut) return Lerp(coreObj->Position(), cachedPosition, Blended());
    return coreObj->Position();
}

Vec3 CameraAnim::EulerAngles() const {
    return phase == Phase::BlendingIn ? ToEuler(Lerp(cachedRotation, coreObj->Rotation(), Blended()))
                                      : coreObj->Euler();
}

float CameraAnim::Length() const { return anim->Length(); }

void CameraAnim::OnFrame() {
    curTime += Time::Delta();
    switch (phase) {
    case Phase::BlendingIn:
        if (curTime <= lerpTime) break;
        anim->Play();
        Begin(Phase::Flying);
        break;
    case Phase::Flying:
        if (curTime > Length()) Begin(Phase::LastFrame);
        break;
    case Phase::BlendingOut:
        if (curTime > lerpTime) Begin(Phase::Resting);
        break;
    case Phase::LastFrame:
        Begin(Phase::Resting);
        break;
    case Phase::Resting:
        break;
    }
}

void CameraAnim::Begin(Phase next) {
    phase = next;
    curTime = 0;
}

float CameraAnim::Blended() const { return lerpTime > 0 ? curTime / lerpTime : 1; }

} // namespace varno
