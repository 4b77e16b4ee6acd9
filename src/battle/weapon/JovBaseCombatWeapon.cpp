/*
 * Takes a weapon through its life: lying on the ground, carried on its owner, drawn, reloaded,
 * holstered, dropped or removed. m_iWeaponState says where it is and m_eSubType what it is doing;
 * shooting, reloading and the frame tick go by them. Deploy starts the frame ticks, while Holster,
 * PickUp, Drop and Remove stop them. The view is checked before use, so a weapon without a model
 * still keeps its state. On devices that do not run the owner, only what can be seen and heard is
 * played.
 */
#include "battle/weapon/JovBaseCombatWeapon.h"

#include "battle/entity/JovAbstractAttachPoint.h"
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/item/JovWeaponBaseView.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "engine/time/Time.h"
#include "game/clock/JovAsyncClient.h"
#include "game/clock/JovPhysics.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightVehiclePM.h"
#include "view/sound/BattleSoundClipPreload.h"
#include "view/sound/SoundManagerEx.h"

#include <algorithm>

namespace varno {

namespace {

// Both times come from the same slot record, so they belong to one weapon.
struct WeaponTimes {
    float reloadTime = 0, timeBetweenShots = 0;
};

// Serves vehicle and player records alike, as both have a weaponSlot map. It searches by the
// weapon's uid, not by slot. An empty result means not found, which differs from a weapon found
// with a time of 0.
template<class Carrier> std::optional<WeaponTimes> TimesInSlotsOf(const Shared<Carrier>& carrier, int32_t weaponUid) {
    if (!carrier) return {};
    for (const auto& [slot, weapon] : carrier->weaponSlot) {
        if (weapon->uid == weaponUid) return WeaponTimes{weapon->reloadTime, weapon->timeBetweenShots};
    }
    return {};
}

// The server knows the weapon's level, and what else speeds it up.
std::optional<WeaponTimes> TimesOfServer(const Ref<JovAbstractPlayer>& owner, int32_t weaponUid) {
    if (!owner) return {};
    // The owner's uid is tried as a vehicle's first and then as a player's, so one call serves
    // titans and people.
    const std::optional<WeaponTimes> mounted = TimesInSlotsOf(JovUtility::GetVehiclePm(owner->entityUid), weaponUid);
    return mounted ? mounted : TimesInSlotsOf(JovUtility::GetPlayerPm(owner->entityUid), weaponUid);
}

} // namespace

JovBaseCombatWeapon::JovBaseCombatWeapon() = default;
JovBaseCombatWeapon::~JovBaseCombatWeapon() = default;

// The clock counts milliseconds: 1500 becomes 1.5 seconds. The times of shots and idling are
// compared with this value.
float JovBaseCombatWeapon::GameTime() { return static_cast<float>(JovAsyncClient::instance().realGameTime()) * 0.001f; }

// A frame comes now a little early, now a little late. The one that is just due must not be let pass for that, or a
// rifle would lose every eighth shot at 30 frames a second.
bool JovBaseCombatWeapon::IsShotDue() const {
    // For a shot due at 10.000 a frame at 9.999 fires, while one at 9.997 has to wait.
    constexpr float early = 0.002f;
    return m_flNextPrimaryAttack <= GameTime() + early;
}

// Counted from when this one was due, if only the frame has kept it waiting: else 0.07 s would be 0.1 at 30 frames a
// second. The game's time goes by physics steps, so a short frame may come and go without any.
void JovBaseCombatWeapon::AwaitNextShot() {
    // Due at 1.00, fired at 1.02 with a duration of 0.07, the next shot is due at 1.07, not 1.09.
    // After a pause, fired at 5.00, it is due at 5.07: the base is then the present, or the missed
    // intervals would come out as a burst.
    const float late = GameTime() - m_flNextPrimaryAttack, longestWait = std::max(Time::Delta(), 2 * Time::Step());
    m_flNextPrimaryAttack = (late < longestWait ? m_flNextPrimaryAttack : GameTime()) + GetFireDuration();
}

// ---- What it is

int32_t JovBaseCombatWeapon::GetWeaponType() const {
    return mWeaponData ? static_cast<int32_t>(mWeaponData->meWeaponType) : -1;
}

int32_t JovBaseCombatWeapon::GetRange() const { return mWeaponData ? mWeaponData->miRange : 0; }
bool JovBaseCombatWeapon::NeedAimHint() const { return mWeaponData && mWeaponData->mbIsAimHint; }

float JovBaseCombatWeapon::GetReloadDuration() const {
    // A time from the server is taken even if it is 0; the weapon's own data serve only when no
    // record is found.
    if (const std::optional<WeaponTimes> times = TimesOfServer(mOwner, Uid())) return times->reloadTime;
    return mWeaponData ? mWeaponData->mfReloadDuration : 0;
}

float JovBaseCombatWeapon::GetFireDuration() const {
    // Unlike the reload time, the server's interval counts in titan mode alone. In other modes the
    // weapon's data decide, even if a record exists.
    const std::optional<WeaponTimes> times = JovUtility::IsTitanMode() ? TimesOfServer(mOwner, Uid()) : std::nullopt;
    if (times) return times->timeBetweenShots;
    return mWeaponData ? mWeaponData->mfFireDuration : 0;
}

float JovBaseCombatWeapon::GetUnEquipSpeed() const {
    constexpr float bothClips = 0.1333f; // seconds
    // The rate at which both clips together fill mfDeploy: 0.2666 s gives 0.5, half speed. Without
    // data, or with a deploy time of 0, the rate is 1, which also avoids dividing by zero.
    return mWeaponData && mWeaponData->mfDeploy > 0 ? bothClips / mWeaponData->mfDeploy : 1;
}

// ---- How it is

bool JovBaseCombatWeapon::IsReloading() const {
    const E_WEAPON_SUB_STATE state = GetCombatWeaponState();
    return state == E_WEAPON_SUB_STATE::E_RELOAD || state == E_WEAPON_SUB_STATE::E_RELOAD_SINGLY;
}

bool JovBaseCombatWeapon::islocal() const { return mOwner && mOwner->syncState() == e_Local_Entity; }

int32_t JovBaseCombatWeapon::SlotIndex() const {
    // -1 means that nobody owns it. The cast is there because the lookup takes a pointer that is
    // not const; nothing is changed here.
    return mOwner ? mOwner->WeaponModule().GetWeaponSlotIndex(const_cast<JovBaseCombatWeapon*>(this)) : -1;
}

bool JovBaseCombatWeapon::CanShoot() const {
    using enum E_WEAPON_SUB_STATE;
    // Loading round by round can be broken off by a shot, while a magazine change must run to its
    // end.
    return IsShotDue() && (m_eSubType == E_READY || m_eSubType == E_RELOAD_SINGLY);
}

bool JovBaseCombatWeapon::CanReload() const {
    // Asking for E_READY keeps a reload from starting while the weapon is being drawn or is
    // already reloading.
    return m_iWeaponState == E_WEAPON_STATE::E_WEAPON_IS_ACTIVE && m_eSubType == E_WEAPON_SUB_STATE::E_READY;
}

int32_t JovBaseCombatWeapon::GetRestAmmoCount() const {
    if (!mWeaponData || !mOwner) return 0;
    return mOwner->entityData().GetAmmoCount(SlotIndex(), static_cast<int32_t>(mWeaponData->meAmmo1Type));
}

// ---- On the ground

void JovBaseCombatWeapon::Spawn(int32_t uid, ItemData& itemData, Vec3 pos) {
    PlaceModel(itemData, pos);
    miUid = uid;
    // PlaceModel has to come first, since it creates the view whose object is bound to the uid
    // here.
    if (mView) Wrap(mView->Object(), uid);
}

void JovBaseCombatWeapon::Spawn(int32_t rid) {
    const ItemDataManager::ItemDataCtx* item = ItemDataManager::instance().GetItem(rid);
    // The check of the type protects the cast in PlaceModel. This form sets no uid and wraps
    // nothing, so the model is not tied to an item of the server.
    if (item && item->meType == ItemDataManager::E_WEAPON) PlaceModel(*item->mData, Vec3(0));
}

void JovBaseCombatWeapon::PlaceModel(ItemData& itemData, Vec3 pos) {
    // A cast to a reference throws if the data are not a weapon's; there is no null to test for
    // afterwards.
    mWeaponData = &dynamic_cast<JovWeaponData&>(itemData);
    Precache();
    SetWeaponState(E_WEAPON_STATE::E_WEAPON_NOT_CARRIED);
    // A model from an earlier spawn is used again, so spawning twice does not leave two in the
    // world.
    if (!mView && mWeaponData->GetModelPrefab()) {
        GameObject& model = mWeaponData->GetModelPrefab()->Clone();
        model.SetLocalScale(mWeaponData->mvScale);
        mView = model.GetOrAdd<JovWeaponBaseView>();
    }
    LayDown(pos);
}

void JovBaseCombatWeapon::Precache() { mWeaponData->Precache(); }

void JovBaseCombatWeapon::LayDown(Vec3 pos) {
    if (!mView) return;
    mView->Object().SetPosition(pos + Up * 0.07f); // half its thickness
    mView->Object().SetLocalRotation(FromEuler(0, 0, 90));
    // From here on it reverses what PickUp does to collision, material and layer. Whoever changes
    // one side must change the other.
    mView->SetCollsion(true);
    mView->ChangeMaterial(JovMaterialChange::E_ONGROUND);
    mView->ChangeLayer(false);
    SetWeaponVisible(true);
}

void JovBaseCombatWeapon::Drop(Vec3 offset) {
    SetWeaponState(E_WEAPON_STATE::E_WEAPON_NOT_CARRIED);
    // Must precede LayDown, which sets a local rotation: still hanging on the hand, the weapon
    // would be turned relative to it.
    UnAttach();
    LayDown(offset);
    StopTicks();
    mOwner = nullptr;
    ItemEntity::Drop(offset);
}

// The server may say that it lies there before it says that its slot is empty. Then it falls a moment later.
void JovBaseCombatWeapon::OnUse(int32_t uid, Vec3 pos) {
    if (mOwner) return;
    // Data may be there without a model; then one is made before the weapon is laid down.
    if (!mView && mWeaponData) JovBaseCombatWeapon::Spawn(uid, *mWeaponData, pos);
    LayDown(pos);
    ItemEntity::OnUse(uid, pos);
}

void JovBaseCombatWeapon::Remove() {
    StopTicks();
    if (mView) mView->Remove();
    ItemEntity::Remove();
}

void JovBaseCombatWeapon::SetWeaponVisible(bool visible) {
    if (mView) mView->Object().SetActive(visible);
}

void JovBaseCombatWeapon::Hide() {
    // Hides only what lies on the ground. A carried weapon stays in sight.
    if (m_iWeaponState == E_WEAPON_STATE::E_WEAPON_NOT_CARRIED) SetWeaponVisible(false);
}

// ---- Carried

void JovBaseCombatWeapon::PickUp(JovAbstractPlayer& player) {
    // Ticks left from earlier use end here; they start again only when the weapon is drawn.
    StopTicks();
    mOwner = &player;
    SetWeaponState(E_WEAPON_STATE::E_WEAPON_IS_CARRIED_BY_PLAYER);
    if (mView) {
        mView->SetCollsion(false);
        mView->ChangeMaterial(JovMaterialChange::E_ONHAND);
        if (player.IsLocalPlayer()) mView->ChangeLayer(true);
        Attach();
        // Needed because Hide may have switched the model off while it lay there.
        SetWeaponVisible(true);
    }
    ItemEntity::PickUp(player);
}

// The place for a weapon that is carried but not in use, taken by PickUp and Holster; Deploy uses
// AttachToHand instead. The data name separate points for titans and for people.
void JovBaseCombatWeapon::Attach() {
    if (!mOwner || !mWeaponData) return;
    const bool titan = mOwner->entityType() == E_ENT_TYPE_TITAN;
    Attach(E_WEAPON_ATTACH(titan ? mWeaponData->mAttachPoint_TitanFormBack : mWeaponData->mAttachPoint_HumanFormBack));
}

void JovBaseCombatWeapon::AttachToHand() {
    if (!mOwner || !mWeaponData) return;
    const bool titan = mOwner->entityType() == E_ENT_TYPE_TITAN;
    Attach(E_WEAPON_ATTACH(titan ? mWeaponData->mAttachPoint_TitanFormHand : mWeaponData->mAttachPoint_HumanFormHand));
}

void JovBaseCombatWeapon::Attach(E_WEAPON_ATTACH attachType) {
    if (!mView || !mOwner) return;
    GameObject& model = mView->Object();
    // The parent comes first, since the position, rotation and scale set after it are relative to
    // it.
    model.SetParent(mOwner->entityAttachPoint().GetAttachPoint(attachType).Get());
    model.SetLocalPosition(mWeaponData->mOffsetPos);
    model.SetLocalRotation(mWeaponData->mOffsetRot);
    model.SetLocalScale(mWeaponData->mvScale);
}

void JovBaseCombatWeapon::UnAttach() {
    if (!mView) return;
    mView->Object().SetParent(nullptr);
    // The scale is local, so it is set anew once the parent that it was relative to is gone.
    mView->Object().SetLocalScale(mWeaponData->mvScale);
}

void JovBaseCombatWeapon::Deploy() {
    // A weapon already in the hands returns here, so repeated calls play no second sound and send
    // no second event.
    if (!mOwner || m_iWeaponState == E_WEAPON_STATE::E_WEAPON_NOT_CARRIED || IsInHands()) return;
    AttachToHand();
    WeaponSound(JovWeaponData::E_DEPLOY);
    // Elsewhere the weapon stays in the carried state though its model is in the hand; the device
    // that runs the owner alone counts down the drawing.
    if (islocal()) Activate();
    StartTicks();
    EventManager::instance().BroadCast(EventID::Weapon_Active, mOwner->entityUid, Uid());
}

// Both values are needed: FrameTick counts the drawing only in this state and sub-state, and
// CanShoot refuses until it has set E_READY.
void JovBaseCombatWeapon::Activate() {
    SetWeaponState(E_WEAPON_STATE::E_WEAPON_IS_ACTIVE);
    m_eSubType = E_WEAPON_SUB_STATE::E_DEPLOY;
}

void JovBaseCombatWeapon::Holster() {
    if (!mOwner) return;
    SetWeaponState(E_WEAPON_STATE::E_WEAPON_IS_CARRIED_BY_PLAYER);
    // Overwrites whatever was going on, so a reload under way is given up, not finished on the
    // back.
    m_eSubType = E_WEAPON_SUB_STATE::E_HOSTLE;
    Attach();
    StopTicks();
}

// ---- In the hands

void JovBaseCombatWeapon::StartTicks() {
    // A second registration would call OnFrameTick twice a frame, and drawing and reloading would
    // take half their time.
    if (ticks) return;
    ticks = std::make_unique<Ticks>();
    JovPhysics::instance().AddFrameTickableObj({ticks.get(), [this](float deltaTime) { OnFrameTick(deltaTime); }});
}

void JovBaseCombatWeapon::OnFrameTick(float deltaTime) {
    if (!mOwner) return;
    if (islocal()) {
        // A bot is handed to this device with his weapon drawn.
        if (m_iWeaponState == E_WEAPON_STATE::E_WEAPON_IS_CARRIED_BY_PLAYER) Activate();
        FrameTick(deltaTime);
    }
    // Runs on all devices, unlike FrameTick, which advances the state of the weapon.
    LateFrameTick(deltaTime);
}

void JovBaseCombatWeapon::FrameTick(float deltaTime) {
    using enum E_WEAPON_SUB_STATE;
    const bool draws = m_eSubType == E_DEPLOY;
    // Drawing and magazine changes are timed here. E_RELOAD_SINGLY is not, and passes by
    // untouched.
    if (m_iWeaponState != E_WEAPON_STATE::E_WEAPON_IS_ACTIVE || (!draws && m_eSubType != E_RELOAD)) return;
    // The time is compared before it is added, so the phase ends one call after it has been
    // exceeded. With frames of 0.1 s and a deploy time of 0.25, three calls bring mfTick to 0.3
    // and the fourth makes the weapon ready.
    if (mfTick <= (draws ? mWeaponData->mfDeploy : GetReloadDuration())) {
        mfTick += deltaTime;
        return;
    }
    m_eSubType = E_READY;
    // Drawing and reloading share this counter, so the next phase must find it at zero.
    mfTick = 0;
    if (draws) EventManager::instance().BroadCast(EventID::Weapon_Ready, mOwner ? mOwner->entityUid : 0, Uid());
}

// Sound and animation only: the sub-state and the time of the next shot are left alone.
void JovBaseCombatWeapon::ShootRemote() {
    WeaponSound(JovWeaponData::E_SHOOT);
    PlayWeaponPrimaryAttackAnim();
}

void JovBaseCombatWeapon::ReloadRemote() {
    if (!mOwner) return;
    WeaponSound(JovWeaponData::E_RELOAD);
    EventManager::instance().BroadCast(EventID::Weapon_Reload, mOwner->entityUid, Uid());
    PlayWeaponReloadAnim();
}

// ---- Sounds and moving parts

bool JovBaseCombatWeapon::Sound::IsOurs() const { return channel && channel->audioID == audioID && channel->Enabled(); }

void JovBaseCombatWeapon::WeaponSound(E_SOUND_TYPE type, float fVolume, bool unique) {
    int32_t rid = mWeaponData && mOwner ? mWeaponData->WeaponSoundRid(type) : 0;
    if (rid < 1) return;
    // Ordinary sounds that have ended are dropped here, or the list would grow with each shot.
    // Unique ones stay after their end, so that type is not played uniquely again until
    // StopWeaponSound removes it.
    std::erase_if(mWeaponSoundAudio, [](const Sound& sound) { return !sound.unique && !sound.IsOurs(); });
    if (unique && std::ranges::count(mWeaponSoundAudio, type, &Sound::type) > 0) return;

    constexpr float silenced = 0.8f;
    const bool isShot = type == JovWeaponData::E_SHOOT;
    // A shot asked for at 0.5 gets the silencer's clip at full volume instead of its own clip at
    // half. At exactly 0.8 it keeps its own clip and volume.
    if (isShot && fVolume < silenced) {
        rid = BattleSoundClipPreload::E_WEAPON_SILENCER;
        fVolume = 1;
    }
    const BattleSoundClipPreload::SoundInfo row = BattleSoundClipPreload::GetSoundInfo(rid, {});
    const float volume = fVolume * row.volume;
    const Ref<AudioComponent> channel = SoundManagerEx::instance().PlaySoundEfx(rid, mOwner->cachedTrans(), volume);
    if (!channel) return;
    // The audioID is noted because a channel can be given to another sound later; if the two
    // differ, it is no longer this weapon's to stop.
    mWeaponSoundAudio.push_back({type, channel, channel->audioID, unique});
    // Reached only if a channel was found. Distance and volume are those of the clip really
    // played, so a silenced shot is signalled with the silencer's values.
    if (isShot) {
        EventManager::instance().BroadCast(EventID::BattleSoundSource_Shot, mOwner->entityUid, row.maxDistance, volume);
    }
}

void JovBaseCombatWeapon::StopWeaponSound(E_SOUND_TYPE type) {
    // Entries of the type go even if their sound has ended, which lets a unique sound play again.
    // Stop is called only on channels that still play it.
    std::erase_if(mWeaponSoundAudio, [type](const Sound& sound) {
        if (sound.type == type && sound.IsOurs()) sound.channel->Stop();
        return sound.type == type;
    });
}

bool JovBaseCombatWeapon::IsSounding(E_SOUND_TYPE type) const {
    return std::ranges::any_of(mWeaponSoundAudio,
                               [type](const Sound& sound) { return sound.type == type && sound.IsOurs(); });
}

void JovBaseCombatWeapon::PlayWeaponReloadAnim() {
    if (mView) mView->PlayAnimator("Reload");
}

void JovBaseCombatWeapon::PlayWeaponIdleAnim() {
    if (mView) mView->PlayAnimator("Idle");
}

void JovBaseCombatWeapon::PlayWeaponPrimaryAttackAnim() {
    if (mView) mView->PlayAnimator("Attack");
}

void JovBaseCombatWeapon::WeaponIdle() {
    // Before m_flTimeWeaponIdle nothing happens, so the idle animation does not cut off one that
    // is still to finish.
    if (GameTime() > m_flTimeWeaponIdle) PlayWeaponIdleAnim();
}

} // namespace varno
