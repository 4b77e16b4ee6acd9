#include "battle/titan/weapon/JovTitanHotWeapon.h"

#include "battle/entity/JovAbstractActivity.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/item/JovWeaponBaseView.h"
#include "battle/item/accessory/JovWeaponAttribute.h"
#include "battle/projectile/BulletKinds.h"
#include "battle/projectile/JovBulletPrototype.h"
#include "battle/projectile/JovBulletSystem.h"
#include "battle/projectile/Parabola.h"
#include "battle/titan/MechEntityWrapper.h"
#include "core/events/EventManager.h"
#include "core/pool/ObjectPool.h"
#include "core/values/Fraction.h"
#include "engine/actor/MotionController.h"
#include "game/commands/JovClientEvent.h"
#include "game/commands/JovLocalEventService.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/Quantisers.h"
#include "protocol/models/FightVehiclePM.h"
#include "view/crosshair/JovCrosshairCtrl.h"
#include "view/effects/JovLaserEffector.h"
#include "view/effects/ParticleRemover.h"

#include "titan_generated.h"

namespace varno {

int32_t JovTitanHotWeapon::GetWeaponType() const {
    return mWeaponData ? static_cast<int32_t>(TitanData().GetFirearmType()) : -1;
}

int32_t JovTitanHotWeapon::GetWeaponForm() const {
    const ETitanWeaponType type = TitanData().GetFirearmType();
    return type == ETitanWeaponType::MissileLauncher ? 2 : type == ETitanWeaponType::Grenade ? 1 : 0;
}

Shared<FightVehicleWeaponPM> JovTitanHotWeapon::Record() const {
    const Shared<FightVehiclePM> titan = mOwner ? JovUtility::GetVehiclePm(mOwner->entityUid) : nullptr;
    return titan ? titan->weaponSlot.Get(SlotIndex()) : nullptr;
}

int32_t JovTitanHotWeapon::GetClip1() const {
    const Shared<FightVehicleWeaponPM> record = Record();
    return record ? record->curAmmo : JovBaseHotWeapon::GetClip1();
}

Ref<MotionController> JovTitanHotWeapon::Motions() const {
    const MechEntityWrapper* body = MechEntityWrapper::Of(mOwner);
    return body ? body->MotionCtr() : nullptr;
}

// ---- Into the hand, and back

void JovTitanHotWeapon::Spawn(int32_t uid, ItemData& itemData, Vec3 pos) {
    JovBaseHotWeapon::Spawn(uid, itemData, pos);
    JovTitanWeaponData& data = TitanData();
    if (const Row bullet = data.GetBulletBehaviour()) {
        m_bulletEntity = JovUtility::CreateBulletBehClass(bullet->BehClass());
        if (m_bulletEntity) m_bulletEntity->Initialize(*bullet);
    }
    if (!mView) return;
    const Shared<const GameObject>& muzzle = data.GetMuzzlePrefab();
    if (IsChargableWeapon()) {
        mEffectCtrl.AddEffect(data.GetChargeEffectPrefab(), mView->mMuzzlePoint, false);
        mEffectCtrl.AddEffect(data.GetChargeEffectLoopPrefab(), mView->mMuzzlePoint, true);
    } else if (data.GetFirearmSubType() == ETitanWeaponSubType::Laser && muzzle && muzzle->Get<JovLaserEffector>()) {
        // Under the model, so that it ends with it.
        mCustomEffector = muzzle->Clone(&mView->Object()).Get<JovLaserEffector>();
        mCustomEffector->Stop();
    }
}

void JovTitanHotWeapon::Deploy() {
    if (!mOwner) return;
    if (JovUtility::IsHostPlayer(mOwner)) JovCrosshairCtrl::instance().SetCrossHair(*this);
    if (const Ref<MotionController> motions = Motions(); motions && !IsInHands()) {
        motions->SetAiming(true, GetWeaponForm());
        motions->Equip();
    }
    JovBaseHotWeapon::Deploy();
}

void JovTitanHotWeapon::Holster() {
    WeaponStopCharge();
    if (mCustomEffector) mCustomEffector->Stop();
    JovBaseHotWeapon::Holster();
}

void JovTitanHotWeapon::Remove() {
    mEffectCtrl.Finish();
    JovBaseHotWeapon::Remove();
}

// ---- Firing

Vec3 JovTitanHotWeapon::ShootDirection() const {
    const MechEntityWrapper* body = MechEntityWrapper::Of(mOwner);
    return body && body->IsAISteer() ? body->AimFrom(FirePoint()) : mOwner->entityActivity().shootDir();
}

Vec3 JovTitanHotWeapon::InABow(Vec3 aim, const Ref<GameObject>& target) const {
    const MechEntityWrapper* body = MechEntityWrapper::Of(mOwner);
    const JovBaseBulletData* bullet = m_bulletEntity ? m_bulletEntity->GetData() : nullptr;
    if (!target || !body || !body->IsAISteer() || !bullet || !bullet->applyGravity) return aim;
    const Vec3 from = FirePoint();
    return AimOfThrow(from, from + aim * glm::distance(from, target->Position()), bullet->v0, bullet->drag);
}

bool JovTitanHotWeapon::Explodes() const { return bool(Row(TitanData().GetBulletBehaviour()->ExplodeModule())); }

float JovTitanHotWeapon::PowerOf(int32_t level) const { return Clamp01(Fraction(level, mWeaponData->MaxPowerLevel())); }

void JovTitanHotWeapon::PrimaryAttack(const ShootArgs& args) {
    constexpr float clearOfBarrel = 0.5f;
    if (!mOwner) return;
    ShowShot();
    AwaitNextShot();

    const int32_t level =
        ToInteger(Clamp01(args.charge.value_or(0)) * static_cast<float>(mWeaponData->MaxPowerLevel()));
    const Vec3 aim = InABow(ShootDirection(), args.target);
    for (int32_t pellet = 0; pellet < mWeaponData->miBulletCount; ++pellet) {
        const Shot shot{FirePoint(), ApplySpread(aim, WeaponAttr().mfSpread * (1 - PowerOf(level))),
                        JovBulletSystem::getCyclingActionId(mOwner->entityUid), level};
        Report(shot, level);
        if (!Explodes()) PlayDecalEfx(shot.from, shot.direction, true, clearOfBarrel);
        PlayShootEffect();
        Launch(shot);
    }
    EventManager::instance().BroadCast(EventID::Weapon_Shoot, mOwner->entityUid, Uid());
    const Ref<JovCrosshairView> crosshair = JovCrosshairCtrl::instance().mCurrentCrosshair;
    if (crosshair && JovUtility::IsHostPlayer(mOwner)) crosshair->ShootScale();
    WeaponStopCharge();
}

void JovTitanHotWeapon::ShootRemote(Vec3 dir, int32_t userParam) {
    constexpr float clearOfTitan = 3;
    if (!mOwner || !mOwner->cachedTrans()) return;
    Launch({.from = FirePoint(), .direction = dir, .powerLevel = userParam});
    if (!Explodes()) PlayDecalEfxRemote(dir, !JovUtility::IsTitanMode(), clearOfTitan);
    ShowShot();
    WeaponStopCharge();
}

void JovTitanHotWeapon::Report(const Shot& shot, int32_t userParam) const {
    Lent<JovClientEvent> e = JovClientEvent::New(e_event_generic_weapon_shoot);
    e->Set(GenericWeaponShootArgs::slotIndex, SlotIndex());
    e->Set(GenericWeaponShootArgs::shootDir, compressed_quaternion().QuaternionToI32(LookRotation(shot.direction)));
    e->Set(GenericWeaponShootArgs::actionId, shot.actionId.value_or(0));
    e->Set(GenericWeaponShootArgs::userParam, userParam);
    JovLocalEventService::SubmitLocalEvent(*mOwner, std::move(e));
}

void JovTitanHotWeapon::Launch(const Shot& shot) const {
    if (!m_bulletEntity) return;
    const Shared<JovBulletPrototype> bullet = m_bulletEntity->Spawn(
        shot.from, shot.direction, static_cast<float>(GetRange()), PowerOf(shot.powerLevel), shot.target);
    if (!bullet) return;
    bullet->ownerUId = mOwner->entityUid;
    bullet->BulletPowerLevel = static_cast<uint8_t>(shot.powerLevel);
    JovBulletSystem::AddBullet(SlotIndex(), shot.actionId.value_or(0), bullet,
                               shot.actionId ? E_LOCAL_BULLET_TASK : E_REMOTE_BULLET_TASK);
}

// ---- What is seen and heard

void JovTitanHotWeapon::ShowShot() {
    WeaponSound(mbIsCharing ? JovWeaponData::E_WEAPON_CHARGE_SHOOT : JovWeaponData::E_SHOOT,
                WeaponAttr().mfSoundVolume);
    if (WeaponAttr().mbEffect) PlayMuzzleFlash();
    PlayWeaponPrimaryAttackAnim();
}

void JovTitanHotWeapon::PlayShootEffect() const {
    const Shared<const GameObject>& effect = TitanData().GetShootEffectPrefab();
    const Ref<GameObject> muzzle = mView ? mView->mMuzzlePoint : nullptr;
    if (effect && muzzle)
        ObjectPool::Instantiate(*effect, muzzle->Position(), muzzle->Rotation()).GetOrAdd<ParticleRemover>();
}

void JovTitanHotWeapon::PlayWeaponPrimaryAttackAnim() {
    if (const Ref<MotionController> motions = Motions()) {
        motions->Attack(GetWeaponForm(), mWeaponData->mbActionAfterShoot);
    } else if (mOwner && islocal() && mOwner->entityHandler()) {
        mOwner->entityHandler()->Attack();
    }
    JovBaseHotWeapon::PlayWeaponPrimaryAttackAnim();
}

void JovTitanHotWeapon::PlayWeaponReloadAnim() {
    if (const Ref<MotionController> motions = Motions()) motions->Reload(GetWeaponForm(), GetReloadDuration());
    JovBaseHotWeapon::PlayWeaponReloadAnim();
}

void JovTitanHotWeapon::FinishReload() {
    JovBaseHotWeapon::FinishReload();
    if (const Ref<MotionController> motions = Motions()) motions->StopReload();
}

// ---- Charging

void JovTitanHotWeapon::WeaponCharge() {
    if (mbIsCharing || !IsChargableWeapon()) return;
    WeaponChargeRemote();
    TellOfCharge(true);
}

void JovTitanHotWeapon::WeaponChargeRemote() {
    if (mbIsCharing || !IsChargableWeapon()) return;
    mbIsCharing = true;
    mEffectCtrl.PlayFirst();
    WeaponSound(JovWeaponData::E_WEAPON_CHARGE, WeaponAttr().mfSoundVolume);
}

void JovTitanHotWeapon::WeaponStopCharge() {
    if (!std::exchange(mbIsCharing, false)) return;
    mEffectCtrl.Finish();
    StopWeaponSound(JovWeaponData::E_WEAPON_CHARGE);
    TellOfCharge(false);
}

// Others see it by the snapshots of the titan, or of the pilot.
void JovTitanHotWeapon::TellOfCharge(bool charges) const {
    if (!mOwner || !islocal()) return;
    MechEntityWrapper* body = MechEntityWrapper::Of(mOwner);
    if (!body) return mOwner->syncData.setData(0, charges);
    body->GetLocalSyncState().isWeaponPowerPreserve = charges;
    charges ? body->MotionCtr()->Charge(GetWeaponForm()) : body->MotionCtr()->SetAiming(true, GetWeaponForm());
}

} // namespace varno
