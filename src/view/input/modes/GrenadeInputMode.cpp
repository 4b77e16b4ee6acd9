#include "view/input/modes/GrenadeInputMode.h"

#include "battle/player/EHideFlagType.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "view/camera/CameraSystem.h"

#include "battle_generated.h"

namespace varno {

namespace {

void TellReadyToThrow(bool ready) {
    EventManager::instance().BroadCast(EventID::Battle_Widget_HideFlag, EHideFlagType::HostActor_ReadyGrenade, ready);
}

} // namespace

void GrenadeInputMode::Update(float deltaTime) {
    coolTime -= deltaTime;
    HintWeaponInputMode::Update(deltaTime);
}

void GrenadeInputMode::Down() {
    TellReadyToThrow(true);
    HintWeaponInputMode::Down();
}

void GrenadeInputMode::Up() {
    TellReadyToThrow(false);
    coolTime = static_cast<float>(StaticDataManager::instance().GetFightSceneConfig()->GrenadeThrowCooldown()) / 1000;
    HintWeaponInputMode::Up();
    // A gun stays at the shoulder for a while, an arm that has thrown comes down.
    ManualAim(false);
}

void GrenadeInputMode::Cancel() {
    TellReadyToThrow(false);
    HintWeaponInputMode::Cancel();
    ManualAim(false);
}

bool GrenadeInputMode::HandleShoot() {
    return ShootInterval(CurrentFirePoint(), FromEuler(GetShootEuler()) * Forward, {});
}

Vec3 GrenadeInputMode::GetShootEuler() const {
    constexpr float aboveTheView = 20;
    const Vec3 view = CameraSystem::instance().EulerAngles();
    return {view.x - aboveTheView, view.y, 0};
}

} // namespace varno
