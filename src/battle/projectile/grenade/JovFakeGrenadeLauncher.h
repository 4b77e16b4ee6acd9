#pragma once

// The arm that throws: a weapon without a model, which everybody has in his grenade slot. It is loaded with one
// grenade at a time, and answers with that one's rid and uid.

#include "battle/weapon/JovBaseCombatWeapon.h"

namespace varno {

class JovBaseGrenade;
enum ETickableBulletTaskEnum : int32_t;

class JovFakeGrenadeLauncher final : public JovBaseCombatWeapon {
public:
    int32_t GetWeaponType() const override;
    ItemDataManager::E_TYPE GetItemType() const override { return ItemDataManager::E_GRENADE; }
    bool NeedAimHint() const override { return true; }
    float GetReloadDuration() const override { return 0; }
    float GetUnEquipSpeed() const override { return 1; }

    E_WEAPON_SUB_STATE GetCombatWeaponState() const override;
    int32_t GetClip1() const override { return m_grenadeInstance ? 1 : 0; }
    // In the host's backpack.
    int32_t GetRestAmmoCount() const override;

    bool PickableItemAttachable() const override { return !m_grenadeInstance; }
    // Anything but a grenade is refused.
    Ref<ItemEntity> AttachPickableObject(const Ref<ItemEntity>& item) override;

    void Spawn(int32_t uid, ItemData& itemData, Vec3 pos) override {}
    void PickUp(JovAbstractPlayer& player) override;
    void Deploy() override;
    void Holster() override;
    void Drop(Vec3 offset) override;

    using JovBaseCombatWeapon::Shoot;
    using JovBaseCombatWeapon::ShootRemote;
    bool Shoot(Vec3 point, Vec3 dir, const ShootArgs& args) override;
    void ShootRemote(Vec3 dir, int32_t userParam) override;

private:
    void Precache() override {}
    void Hold(const Ref<JovBaseGrenade>& grenade);
    void Throw(Vec3 point, Vec3 dir, int32_t actionId, ETickableBulletTaskEnum type);

    Ref<JovBaseGrenade> m_grenadeInstance;
    float swingsUntil = 0; // his arm, from the last throw
};

} // namespace varno
