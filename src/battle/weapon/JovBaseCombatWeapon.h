#pragma once

// Whatever is carried in a weapon slot. It lies on the ground, hangs on a back or is in the hands, and keeps the time
// that drawing and reloading take. The ItemDataManager owns it; slots and everybody else hold a Ref.
//
//     weapon->PickUp(player);
//     weapon->Deploy();
//     if (weapon->CanShoot()) weapon->Shoot({});

#include "battle/item/ItemDataManager.h"
#include "battle/item/data/JovWeaponData.h"
#include "battle/weapon/ShootArgs.h"

#include <vector>

namespace varno {

class AudioComponent;
class JovAbstractPlayer;
class JovBulletPrototype;
class JovWeaponBaseView;
enum E_WEAPON_ATTACH : int32_t;

// Only the weapon of somebody whom this device moves is ever active. Others stay "carried", in the hands too.
enum class E_WEAPON_STATE { E_WEAPON_NOT_CARRIED, E_WEAPON_IS_CARRIED_BY_PLAYER, E_WEAPON_IS_ACTIVE };
// E_HOSTLE is holstered.
enum class E_WEAPON_SUB_STATE { E_DEPLOY, E_HOSTLE, E_RELOAD, E_RELOAD_SINGLY, E_READY, E_NONE };

class JovBaseCombatWeapon : public ItemEntity {
public:
    JovBaseCombatWeapon();
    ~JovBaseCombatWeapon() override;

    // ---- What it is

    // Null before it is spawned, and for the thrower of grenades.
    JovWeaponData* WeaponData() const { return mWeaponData; }
    const Ref<JovWeaponBaseView>& GetView() const { return mView; }
    const Ref<JovAbstractPlayer>& Owner() const { return mOwner; }
    // What its projectiles are copies of. Null when its shots arrive at once.
    const Shared<JovBulletPrototype>& bulletEnt() const { return m_bulletEntity; }
    // A FirearmsType, or a titan's ETitanWeaponType; -1 without data.
    virtual int32_t GetWeaponType() const;
    virtual ItemDataManager::E_TYPE GetItemType() const { return ItemDataManager::E_WEAPON; }
    virtual int32_t GetRange() const;
    virtual bool NeedAimHint() const;
    // Seconds.
    virtual float GetReloadDuration() const;
    virtual float GetFireDuration() const;
    // Of the animations that draw it and put it away.
    virtual float GetUnEquipSpeed() const;

    // ---- How it is

    E_WEAPON_STATE WeaponState() const { return m_iWeaponState; }
    virtual E_WEAPON_SUB_STATE GetCombatWeaponState() const { return m_eSubType; }
    bool IsReloading() const;
    // This device moves its owner.
    bool islocal() const;
    // In its owner's weapon system, or -1.
    int32_t SlotIndex() const;
    virtual bool CanShoot() const;
    virtual bool CanReload() const;
    // The server counts: in the magazine, room in the magazine, and outside the weapon (negative is endless).
    virtual int32_t GetClip1() const { return 0; }
    virtual int32_t GetAmmoPerMag() const { return 0; }
    virtual int32_t GetRestAmmoCount() const;

    // ---- From the ground into the hands, and back

    void Spawn(int32_t uid, ItemData& itemData, Vec3 pos) override;
    // To be looked at only: it has no uid and cannot be picked up.
    void Spawn(int32_t rid);
    void PickUp(JovAbstractPlayer& player) override;
    virtual void Deploy();
    virtual void Holster();
    // At this place of the world.
    void Drop(Vec3 offset) override;
    void OnUse(int32_t uid, Vec3 pos) override;
    void UnUse() override { Hide(); }
    void Remove() override;
    virtual void SetWeaponVisible(bool visible);
    // Off the body that it hangs on.
    virtual void UnAttach();
    // Unless somebody carries it.
    void Hide();
    bool ProcessEvent(JovClientEvent& e) override;

    // ---- In the hands of somebody whom this device moves. True when it has happened.

    virtual bool Shoot(const ShootArgs& args) { return true; }
    virtual bool Shoot(Vec3 point, Vec3 dir, const ShootArgs& args) { return true; }
    virtual bool Reload() { return true; }
    void FrameTick(float deltaTime) override;
    // For every owner.
    virtual void LateFrameTick(float deltaTime) {}

    // ---- What the server reports of anybody else

    virtual void ShootRemote();
    virtual void ShootRemote(Vec3 dir, int32_t userParam) {}
    virtual void ReloadRemote();

    // ---- Weapons that are loaded with an item

    virtual bool PickableItemAttachable() const { return false; }
    // Gives what it held before.
    virtual Ref<ItemEntity> AttachPickableObject(const Ref<ItemEntity>& item) { return {}; }

    // ---- Weapons that charge

    virtual bool IsChargableWeapon() const { return false; }
    virtual bool IsWeaponCharging() const { return false; }
    virtual void WeaponCharge() {}
    virtual void WeaponChargeRemote() {}
    virtual void WeaponStopCharge() {}

protected:
    using E_SOUND_TYPE = JovWeaponData::E_SOUND_TYPE;

    // Seconds of the battle's clock.
    static float GameTime();
    // The next shot may leave in this frame.
    bool IsShotDue() const;
    // From the one that leaves now.
    void AwaitNextShot();

    virtual void Precache();
    void SetWeaponState(E_WEAPON_STATE state) { m_iWeaponState = state; }
    // On the back.
    virtual void Attach();
    virtual void Attach(E_WEAPON_ATTACH attachType);
    void AttachToHand();
    // FrameTick for a local owner, and LateFrameTick for any.
    void StartTicks();
    void StopTicks() { ticks.reset(); }
    bool IsInHands() const { return ticks != nullptr; }

    // Of a unique kind only the first is heard, until it has been stopped.
    void WeaponSound(E_SOUND_TYPE type, float fVolume = 1, bool unique = false);
    void StopWeaponSound(E_SOUND_TYPE type);
    bool IsSounding(E_SOUND_TYPE type) const;
    virtual void PlayWeaponReloadAnim();
    virtual void PlayWeaponIdleAnim();
    virtual void PlayWeaponPrimaryAttackAnim();
    void SetWeaponIdleTime(float time) { m_flTimeWeaponIdle = time; }
    void WeaponIdle();

    Shared<JovBulletPrototype> m_bulletEntity;
    JovWeaponData* mWeaponData = nullptr;
    Ref<JovWeaponBaseView> mView;
    Ref<JovAbstractPlayer> mOwner;
    E_WEAPON_STATE m_iWeaponState = E_WEAPON_STATE::E_WEAPON_NOT_CARRIED;
    E_WEAPON_SUB_STATE m_eSubType = E_WEAPON_SUB_STATE::E_READY;
    float m_flNextPrimaryAttack = 0;

private:
    // A channel plays for somebody else once its sound has ended.
    struct Sound {
        E_SOUND_TYPE type;
        Ref<AudioComponent> channel;
        int32_t audioID = 0;
        bool unique = false;
        bool IsOurs() const;
    };

    // The scheduler calls through this, so to end it is to be out at once, whatever requests still wait there.
    struct Ticks final : Trackable {};

    void PlaceModel(ItemData& itemData, Vec3 pos);
    void LayDown(Vec3 pos);
    void Activate();
    void OnFrameTick(float deltaTime);

    float mfTick = 0; // spent drawing or reloading
    float m_flTimeWeaponIdle = 0;
    std::unique_ptr<Ticks> ticks;
    std::vector<Sound> mWeaponSoundAudio;
};

} // namespace varno
