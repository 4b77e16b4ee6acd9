#pragma once

// A place for one weapon in an entity's weapon system, and the two special kinds that people have.

#include "core/Engine.h"

namespace varno {

class JovBaseCombatWeapon;

class EntityWeaponSlot {
public:
    struct Initializer {
        // What it says of itself while it is empty.
        int32_t firearmType = -1;
        // Without one it is a plain slot.
        std::unique_ptr<EntityWeaponSlot> (*creator)(int32_t firearmType) = nullptr;
    };
    template<class Slot> static std::unique_ptr<EntityWeaponSlot> Create(int32_t firearmType) {
        return std::make_unique<Slot>(firearmType);
    }

    explicit EntityWeaponSlot(int32_t firearmType) : m_firearmType(firearmType) {}
    virtual ~EntityWeaponSlot() = default;

    const Ref<JovBaseCombatWeapon>& AnyWeaponRef() const { return m_anyWeaponRef; }
    bool IsWeapon(const Ref<JovBaseCombatWeapon>& weapon) const { return weapon && weapon == m_anyWeaponRef; }
    int32_t GetWeaponType() const;

    // It can take something: a weapon, or an item for its weapon.
    virtual bool IsEmpty() const;
    virtual bool Mount(const Ref<JovBaseCombatWeapon>& weapon) {
        if (!weapon || m_anyWeaponRef) return false;
        m_anyWeaponRef = weapon;
        return true;
    }
    virtual Ref<JovBaseCombatWeapon> Unmount() { return std::exchange(m_anyWeaponRef, nullptr); }

private:
    int32_t m_firearmType;
    Ref<JovBaseCombatWeapon> m_anyWeaponRef;
};

// Has a number in the protocol, and never a weapon.
class JovBlockEntityWeaponSlot final : public EntityWeaponSlot {
public:
    using EntityWeaponSlot::EntityWeaponSlot;
    bool IsEmpty() const override { return false; }
    bool Mount(const Ref<JovBaseCombatWeapon>&) override { return false; }
};

// Keeps its weapon for good, which only drops what it holds.
class JovFixedEntityWeaponSlot final : public EntityWeaponSlot {
public:
    using EntityWeaponSlot::EntityWeaponSlot;
    Ref<JovBaseCombatWeapon> Unmount() override;
};

} // namespace varno
