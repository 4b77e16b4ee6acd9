#include "view/input/modes/HintWeaponInputMode.h"

#include "battle/BattleEvents.h"
#include "battle/item/data/JovWeaponData.h"
#include "battle/projectile/JovBaseBulletData.h"
#include "battle/projectile/JovBulletPrototype.h"
#include "battle/weapon/JovBaseCombatWeapon.h"
#include "core/events/EventID.h"
#include "view/camera/CameraSystem.h"

namespace varno {

HintWeaponInputMode::HintWeaponInputMode() {
    subscriptions.Listen(EventID::HintPath_HitEnemy, this, [this] {
        if (autoShoot && isActive) Shoot();
    });
}

void HintWeaponInputMode::UpdateWeaponSystem() {
    const Ref<JovBaseCombatWeapon> weapon = CurrentWeapon();
    needHint = weapon && weapon->NeedAimHint();
}

void HintWeaponInputMode::Update(float deltaTime) {
    if (autoShoot && needHint) {
        isPressed = CurrentWeaponCanShoot();
        if (!isPressed) HideLine();
    }
    // Whatever turns the view: this thumb, the other one, or the mouse.
    if (needHint && isPressed) ShowLine();
    PressUpInputMode::Update(deltaTime);
}

void HintWeaponInputMode::Down() {
    if (needHint) ShowLine();
}

void HintWeaponInputMode::Up() {
    if (needHint) HideLine();
    Shoot();
}

void HintWeaponInputMode::Cancel() {
    if (needHint) HideLine();
}

void HintWeaponInputMode::Freeze() {
    HideLine();
    PressUpInputMode::Freeze();
}

void HintWeaponInputMode::Reset() {
    HideLine();
    PressUpInputMode::Reset();
    // Automatic fire presses without a thumb, so no release would end that.
    isPressed = false;
}

// ---- The line

Vec3 HintWeaponInputMode::GetShootEuler() const {
    const Vec3 euler = ToEuler(LookRotation(CameraSystem::instance().GetHostShootDirection()));
    return {euler.x, euler.y, 0};
}

void HintWeaponInputMode::ShowLine() const {
    const Ref<JovBaseCombatWeapon> weapon = CurrentWeapon();
    if (weapon && weapon->WeaponData() && !weapon->IsReloading())
        ShowLine(EParabolaType::TitanShoot, weapon->WeaponData()->mAimRadius);
}

void HintWeaponInputMode::ShowLine(EParabolaType type, float endRadius) const {
    const Ref<JovBaseCombatWeapon> weapon = CurrentWeapon();
    JovBaseBulletData* bullet = weapon && weapon->bulletEnt() ? weapon->bulletEnt()->GetData() : nullptr;
    if (!bullet) return;
    const Vec3 velocity = FromEuler(GetShootEuler()) * Forward * bullet->v0;
    EventManager::instance().BroadCast(EventID::HostActor_GrenedePath_Show, type, endRadius, velocity, bullet);
}

void HintWeaponInputMode::HideLine() { EventManager::instance().BroadCast(EventID::HostActor_GrenedePath_Hide); }

} // namespace varno
