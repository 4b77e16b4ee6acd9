/*
 * Shows and fires a titan's thrower on this device, while the server's record decides its state.
 * LateFrameTick copies that state in each frame through ChangeState, then keeps sound, animation
 * and beam going while it is active. Shoot and ShootRemote only deal with single shots: the first
 * reports and launches the host's own, the second shows somebody else's. All of them share
 * m_weaponState.
 */
#include "battle/titan/weapon/JovTitanThrowerWeapon.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/JovWeaponBaseView.h"
#include "battle/item/accessory/JovWeaponAttribute.h"
#include "battle/projectile/JovBulletSystem.h"
#include "protocol/models/FightVehiclePM.h"
#include "view/effects/JovLaserEffector.h"

namespace varno {

int32_t JovTitanThrowerWeapon::GetClip1() const {
    const Shared<FightVehicleWeaponPM> record = Record();
    // Without a record the count comes from the base class.
    return record ? record->overloadPoint : JovTitanHotWeapon::GetClip1();
}

void JovTitanThrowerWeapon::Holster() {
    // Going to ready first ends a running beam and its sound while the weapon is still in hand.
    ChangeState(E_THROWER_ST_READY);
    JovTitanHotWeapon::Holster();
}

// ---- Firing

bool JovTitanThrowerWeapon::Shoot(const ShootArgs&) {
    if (!mOwner || !IsInHands() || m_weaponState == E_THROWER_ST_OVERLOADED) return false;
    if (!IsShotDue()) return false;
    AwaitNextShot();
    // One Shot serves both Report and Launch, so what is told and what flies share the same
    // origin, spread and action id.
    const Shot shot{FirePoint(), ApplySpread(ShootDirection(), WeaponAttr().mfSpread),
                    JovBulletSystem::getCyclingActionId(mOwner->entityUid)};
    Report(shot, 0);
    Launch(shot);
    KickBack();
    return true;
}

void JovTitanThrowerWeapon::ShootRemote(Vec3 dir, int32_t) {
    if (!mOwner || !IsInHands()) return;
    AttackPresentation(dir);
    // Without a beam there would be nothing to see.
    if (!mCustomEffector) Launch({FirePoint(), dir});
}

// ---- As the server says

bool JovTitanThrowerWeapon::IsActive() const {
    return m_weaponState == E_THROWER_ST_CHARGING || m_weaponState == E_THROWER_ST_FIRING ||
           m_weaponState == E_THROWER_ST_ABOUT_DEACTIVATE;
}

void JovTitanThrowerWeapon::LateFrameTick(float deltaTime) {
    if (const Shared<FightVehicleWeaponPM> record = Record()) ChangeState(EThrowerState(record->throwerState));
    if (IsActive()) {
        // Its sound is held until it is stopped, and begun anew if it ends before.
        if (!IsSounding(JovWeaponData::E_SHOOT)) WeaponSound(JovWeaponData::E_SHOOT, WeaponAttr().mfSoundVolume);
        AttackPresentation(ApplySpread(ShootDirection(), WeaponAttr().mfSpread));
    } else if (mCustomEffector) {
        // A report may have lit it of a burst whose beginning and end came in one frame.
        mCustomEffector->Stop();
    }
    JovTitanHotWeapon::LateFrameTick(deltaTime);
}

void JovTitanThrowerWeapon::ChangeState(EThrowerState state) {
    // The new state is stored before IsActive reads it, so only a step into an inactive state gets
    // past here. Charging to firing leaves beam and sound running; firing to overloaded stops
    // both.
    if (std::exchange(m_weaponState, state) == state || IsActive()) return;
    if (mCustomEffector) mCustomEffector->Stop();
    StopWeaponSound(JovWeaponData::E_SHOOT);
}

void JovTitanThrowerWeapon::AttackPresentation(Vec3 direction) {
    PlayWeaponPrimaryAttackAnim();
    if (mCustomEffector && mView->mFirePoint)
        mCustomEffector->Play(mView->mFirePoint, direction, static_cast<float>(GetRange()));
}

} // namespace varno
