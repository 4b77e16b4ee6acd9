#pragma once

// The weapon slots of an entity, and which of them is in use. A slot that does not exist answers false, none or -1.

#include "battle/entity/EntityWeaponSlot.h"
#include "battle/weapon/ShootArgs.h"
#include "engine/math/Math.h"

#include <span>
#include <vector>

namespace varno {

class JovAbstractPlayer;
class JovBaseHotWeapon;
class JovWeaponData;

// What a titan's weapon is good against.
enum EWeaponTag : int32_t { E_WPT_ANTI_HUMAN, E_WPT_ANTI_VEHICLE, E_WPT_ANTI_BALANCED };

class JovAbstractWeaponSystem : public Trackable {
public:
    explicit JovAbstractWeaponSystem(JovAbstractPlayer& entity) : m_entity(entity) {}
    virtual ~JovAbstractWeaponSystem() = default;

    void Initialize(std::span<const EntityWeaponSlot::Initializer> slotInitializer);
    virtual void InitOnBattleStart() {}
    // Looks at the server's slots again.
    virtual void Refresh() {}
    // Forgets the slots. The weapons are not its own.
    virtual void Release() { m_weaponSlots.clear(); }

    JovAbstractPlayer& master() const { return m_entity; }
    int32_t ownerUid() const;

    // ---- Slots

    int32_t WeaponSlotCount() const { return static_cast<int32_t>(m_weaponSlots.size()); }
    EntityWeaponSlot* SafeGetWeaponSlot(int32_t index) const;
    bool IsSlotAvaiable(int32_t slotIndex) const;
    bool MountWeapon(int32_t slotIndex, const Ref<JovBaseCombatWeapon>& weapon);
    Ref<JovBaseCombatWeapon> UnmountWeapon(int32_t slotIndex);

    Ref<JovBaseCombatWeapon> GetWeapon(int32_t slotIndex) const;
    JovWeaponData* GetWeaponData(int32_t slotIndex) const;
    int32_t GetWeaponType(int32_t slotIndex) const;
    int32_t GetWeaponSlotIndex(const Ref<JovBaseCombatWeapon>& weapon) const;
    // The first titan weapon of that kind that has ammunition; -1 too when it is the one in use.
    int32_t SelectWeaponByTag(EWeaponTag tag) const;
    // Where its shots begin, in the world: for most weapons at the muzzlePos() of the body that fires them.
    virtual Vec3 GetFirePoint(int32_t slotIndex) const;
    // Without a weapon there is no limit.
    virtual float GetRange(int32_t slotIndex) const;

    void Deploy(int32_t slotIndex) const;
    void Holster(int32_t slotIndex) const;
    bool Shoot(int32_t slotIndex, const ShootArgs& args) const;
    bool Reload(int32_t slotIndex) const;

    // ---- The one in use

    // To an empty slot too. False when it is in use already.
    virtual bool ChangeWeapon(int32_t slotIndex);
    int32_t GetCurrentWeaponSlotIndex() const { return m_currentWeaponIndex; }
    Ref<JovBaseCombatWeapon> GetCurrentWeapon() const { return GetWeapon(m_currentWeaponIndex); }
    Vec3 GetCurrentFirePoint() const { return GetFirePoint(m_currentWeaponIndex); }
    bool IsCurrentWeapon(const Ref<JovBaseCombatWeapon>& weapon) const {
        return weapon && weapon == GetCurrentWeapon();
    }
    // Null when it is none, or a grenade.
    JovBaseHotWeapon* GetCurrentFirearm() const;
    float GetCurrentRange() const { return GetRange(m_currentWeaponIndex); }
    bool CurrentWeaponCanShoot() const;
    void Deploy() const { Deploy(m_currentWeaponIndex); }
    void Holster() const { Holster(m_currentWeaponIndex); }
    bool Shoot(const ShootArgs& args = {}) const { return Shoot(m_currentWeaponIndex, args); }
    virtual bool Shoot(Vec3 point, Vec3 dir, const ShootArgs& args) const;
    bool Reload() const { return Reload(m_currentWeaponIndex); }
    // Before the last change.
    int32_t GetLastWeaponSlotIndex() const { return m_lastChangedWeaponIndex; }
    Ref<JovBaseCombatWeapon> GetLastWeapon() const { return GetWeapon(m_lastChangedWeaponIndex); }

    // ---- Not needed at the moment

    bool ContainsWeapon(const Ref<JovBaseCombatWeapon>& weapon) const { return GetWeaponSlotIndex(weapon) >= 0; }
    int32_t GetCurrentWeaponType() const { return GetWeaponType(m_currentWeaponIndex); }
    bool CurrentWeaponCanReload() const;

protected:
    // The slots are there.
    virtual void OnInitialize() {}

    JovAbstractPlayer& m_entity;
    std::vector<std::unique_ptr<EntityWeaponSlot>> m_weaponSlots;
    int32_t m_currentWeaponIndex = -1;
    int32_t m_lastChangedWeaponIndex = -1;
};

} // namespace varno
