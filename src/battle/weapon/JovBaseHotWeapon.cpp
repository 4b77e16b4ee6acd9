#include "battle/weapon/JovBaseHotWeapon.h"

#include "battle/entity/JovAbstractActivity.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/entity/ShotRecords.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/item/accessory/JovWeaponAttribute.h"
#include "battle/item/accessory/JovWeaponComponentBase.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "engine/time/Random.h"
#include "game/commands/JovClientEvent.h"
#include "game/commands/JovCommoncmdExtend.h"
#include "game/commands/JovLocalEventService.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightVehiclePM.h"
#include "view/crosshair/JovCrosshairCtrl.h"

#include <algorithm>

namespace varno {

namespace {

template<class Carrier> auto RecordInSlot(const Shared<Carrier>& carrier, int32_t slot) {
    return carrier ? carrier->weaponSlot.Get(slot) : nullptr;
}

// Kicks since the side last changed, of all firearms together.
int32_t msiDirectionCount = 0;

} // namespace

JovBaseHotWeapon::JovBaseHotWeapon() : mWeaponAttr(std::make_unique<JovWeaponAttribute>(*this)) {}
JovBaseHotWeapon::~JovBaseHotWeapon() = default;

// ---- Ammunition

int32_t JovBaseHotWeapon::GetClip1() const {
    if (!mOwner) return 0;
    const Shared<WeaponPM> record = RecordInSlot(JovUtility::GetPlayerPm(mOwner->entityUid), SlotIndex());
    return record ? record->rest_ammo : 0;
}

int32_t JovBaseHotWeapon::GetAmmoPerMag() const {
    if (!mOwner) return 0;
    const auto roomOf = [](const auto& record) { return record ? record->ammoPerMag : 0; };
    if (mOwner->IsVehicle()) return roomOf(RecordInSlot(JovUtility::GetVehiclePm(mOwner->entityUid), SlotIndex()));
    return roomOf(RecordInSlot(JovUtility::GetPlayerPm(mOwner->entityUid), SlotIndex()));
}

bool JovBaseHotWeapon::HasAmmo() const { return GetClip1() > 0 || GetRestAmmoCount() != 0; }
bool JovBaseHotWeapon::CanShoot() const { return JovBaseCombatWeapon::CanShoot() && GetClip1() > 0; }

float JovBaseHotWeapon::GetReloadDuration() const {
    return JovUtility::IsTitanMode() ? JovBaseCombatWeapon::GetReloadDuration() : mWeaponAttr->mfReloadDuration;
}

// ---- From the ground into the hands, and back

void JovBaseHotWeapon::Spawn(int32_t uid, ItemData& itemData, Vec3 pos) {
    JovBaseCombatWeapon::Spawn(uid, itemData, pos);
    m_bReloadsSingly = mWeaponData->ReloadMethod() == 1;
    BuildInAccessories();
}

void JovBaseHotWeapon::PickUp(JovAbstractPlayer& player) {
    for (const auto& [type, component] : mWeaponComponent) {
        if (component) component->PickUpWithWeapon();
    }
    mWeaponAttr->ResetAttribute();
    mWeaponAttr->RefreshAttribute();
    JovBaseCombatWeapon::PickUp(player);
}

void JovBaseHotWeapon::Deploy() {
    if (!mOwner) return;
    // Also when it is drawn already: who comes back to a match has it in his hands before there is a screen.
    if (mOwner->IsLocalPlayer() && !mbScope) JovCrosshairCtrl::instance().SetCrossHair(*this);
    if (IsInHands()) return;
    ResetKickOff();
    m_flNextPrimaryAttack = GameTime();
    JovBaseCombatWeapon::Deploy();
}

void JovBaseHotWeapon::Holster() {
    LeaveHands();
    JovBaseCombatWeapon::Holster();
}

void JovBaseHotWeapon::Drop(Vec3 offset) {
    for (const auto& [type, component] : mWeaponComponent) {
        if (component) component->DropWithWeapon();
    }
    LeaveHands();
    JovBaseCombatWeapon::Drop(offset);
}

void JovBaseHotWeapon::LeaveHands() {
    StopScope();
    StopWeaponSound(JovWeaponData::E_RELOAD);
    if (JovCrosshairCtrl::HasInstance()) JovCrosshairCtrl::instance().PutAway(*this);
}

void JovBaseHotWeapon::FrameTick(float deltaTime) {
    CheckReload();
    JovBaseCombatWeapon::FrameTick(deltaTime);
}

// ---- Firing

bool JovBaseHotWeapon::ReadyForTrigger() {
    if (m_iWeaponState != E_WEAPON_STATE::E_WEAPON_IS_ACTIVE) return false;
    if (m_eSubType == E_WEAPON_SUB_STATE::E_RELOAD_SINGLY && m_bInReload && GetClip1() > 0) FinishReload();
    return m_eSubType == E_WEAPON_SUB_STATE::E_READY;
}

bool JovBaseHotWeapon::Shoot(const ShootArgs& args) {
    if (!ReadyForTrigger() || !IsShotDue()) return false;
    if (GetClip1() <= 0) {
        Reload();
        return false;
    }
    PrimaryAttack(args);
    KickBack();
    return true;
}

void JovBaseHotWeapon::PrimaryAttack(const ShootArgs&) {
    if (!mOwner) return;
    const Ref<JovEntityHandler>& figure = mOwner->entityHandler();
    const bool scoped = figure && figure->IsOpenScope(), aims = figure && figure->IsAiming();

    WeaponSound(JovWeaponData::E_SHOOT, mWeaponAttr->mfSoundVolume);
    if (!scoped && mWeaponAttr->mbEffect) PlayMuzzleFlash();
    PlaySmokeEfx();
    if (mOwner->IsLocalPlayer()) PlayShellEfx();
    PlayWeaponPrimaryAttackAnim();
    AwaitNextShot();

    const Vec3 aim = mOwner->entityActivity().shootDir();
    const float steadiness = scoped ? mWeaponData->mSpreadAimingModifier : aims ? mWeaponData->mSpreadAdsModifier : 1;
    for (int32_t pellet = 0; pellet < mWeaponData->miBulletCount; ++pellet) {
        EventManager::instance().BroadCast(EventID::Weapon_Shoot, mOwner->entityUid, Uid());
        FirePellet(ApplySpread(aim, mWeaponAttr->mfSpread * steadiness), scoped);
    }
    if (!JovUtility::IsHostPlayer(mOwner)) return;
    if (const Ref<JovCrosshairView> crosshair = JovCrosshairCtrl::instance().mCurrentCrosshair) crosshair->ShootScale();
}

Vec3 JovBaseHotWeapon::FirePoint() const { return mOwner->WeaponModule().GetFirePoint(SlotIndex()); }

void JovBaseHotWeapon::FirePellet(Vec3 direction, bool openScope) {
    Lent<JovShootRay> ray(SmartReferencePool::Fetch<JovShootRay>());
    ray->origin = FirePoint();
    ray->direction = direction;
    ray->distance = static_cast<float>(GetRange());

    Lent<JovClientEvent> e = JovClientEvent::New(e_event_entity_shoot);
    e->Set(EntityShootArgs::openScope, openScope);
    e->Set(EntityShootArgs::hitAction, mWeaponData->miHitAction);
    e->Set(EntityShootArgs::shootRay, std::move(ray));
    JovLocalEventService::SubmitLocalEvent(*mOwner, std::move(e));
    NoteTracer(direction, PlayDecalEfx(direction, true));
}

// Along the world's x and y, not the shot's own: towards east or west the pellets stand in a column.
Vec3 JovBaseHotWeapon::ApplySpread(Vec3 direction, float spread) const {
    if (!mView) return direction;
    const Vec2 offset = Random::Shared().InDisc() * std::tan(spread / 2 * DegreesToRadians);
    return Normalize(direction + Vec3(offset, 0));
}

// ---- Recoil

void JovBaseHotWeapon::KickBack() {
    if (!mOwner) return;
    const float chance = Random::Shared().Float(0.95f, 1.05f);
    const auto capped = [chance](float kick, float most) { return kick > most ? most * chance : kick; };
    const float up = capped(mWeaponAttr->mRecoilY, mWeaponData->mRecoilUpMax);
    const float aside = capped(mWeaponAttr->mRecoilX, mWeaponData->mRecoilLateralMax);
    mOwner->PunchAngle = {-up, kicksRight ? aside : -aside, 0};

    if (msiDirectionCount++ < mWeaponData->mRecoilDirectionChange) return;
    msiDirectionCount = 0;
    kicksRight = !kicksRight;
}

void JovBaseHotWeapon::ResetKickOff() {
    msiDirectionCount = 0;
    kicksRight = false;
    if (mOwner) mOwner->PunchAngle = Vec3(0);
}

// ---- Reloading

bool JovBaseHotWeapon::Reload() {
    using enum E_WEAPON_SUB_STATE;
    if (!mOwner || m_iWeaponState != E_WEAPON_STATE::E_WEAPON_IS_ACTIVE) return false;
    if (m_eSubType != E_READY && m_eSubType != E_RELOAD_SINGLY) return false;
    if (GetRestAmmoCount() == 0 || GetClip1() >= std::max(mWeaponAttr->miMaxClip1, mWeaponData->miMaxClip1))
        return false;

    const float done = GameTime() + GetReloadDuration();
    if (m_eSubType == E_READY) {
        m_flNextPrimaryAttack = std::max(m_flNextPrimaryAttack, done);
    } else {
        // Not for the first cartridge: the second is asked for at once, and the server loads on without a pause.
        m_fReloadSinglyTime = done;
    }
    m_eSubType = m_bReloadsSingly ? E_RELOAD_SINGLY : E_RELOAD;
    m_bInReload = true;
    ResetKickOff();

    WeaponSound(JovWeaponData::E_RELOAD);
    PlayWeaponReloadAnim();
    EventManager::instance().BroadCast(EventID::Weapon_Reload, mOwner->entityUid, Uid());
    JovCommoncmdExtend::SendReloadWeapon(*mOwner, SlotIndex());
    return true;
}

void JovBaseHotWeapon::CheckReload() {
    if (!m_bInReload) return;
    const float now = GameTime();
    if (m_bReloadsSingly) {
        if (m_eSubType != E_WEAPON_SUB_STATE::E_RELOAD_SINGLY || now < m_fReloadSinglyTime || Reload()) return;
    } else if (now < m_flNextPrimaryAttack) {
        return;
    }
    FinishReload();
    m_flNextPrimaryAttack = std::max(m_flNextPrimaryAttack, now);
}

void JovBaseHotWeapon::FinishReload() {
    if (m_eSubType == E_WEAPON_SUB_STATE::E_RELOAD_SINGLY) m_eSubType = E_WEAPON_SUB_STATE::E_READY;
    m_bInReload = false;
}

} // namespace varno
