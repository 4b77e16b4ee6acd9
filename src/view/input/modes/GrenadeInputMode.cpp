#include "view/input/modes/GrenadeInputMode.h"

#include "battle/player/EHideFlagType.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "engine/time/Time.h"
#include "view/camera/CameraSystem.h"

#include "battle_generated.h"

namespace varno {

namespace {

void TellReadyToThrow(bool ready) {
    EventManager::instance().BroadCast(EventID::Battle_Widget_HideFlag, EHideFlagType::HostActor_ReadyGrenade, ready);
}

} // namespace

bool GrenadeInputMode::CurrentWeaponCanShoot() const { return Time::Now() > restsUntil; }

void GrenadeInputMode::Down() {
    TellReadyToThrow(true);
    HintWeaponInputMode::Down();
}

void GrenadeInputMode::Up() {
    TellReadyToThrow(false);
    const int32_t rest = StaticDataManager::instance().GetFightSceneConfig()->GrenadeThrowCooldown();
    restsUntil = Time::Now() + static_cast<float>(rest) / 1000;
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
