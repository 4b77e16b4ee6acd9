#pragma once

// Throws fire, or a beam, for as long as its trigger is held. It has no magazine: it heats up, and the server says
// when it fires and when it is too hot.

#include "battle/titan/weapon/JovTitanHotWeapon.h"
#include "protocol/EThrowerState.h"

namespace varno {

class JovTitanThrowerWeapon final : public JovTitanHotWeapon {
public:
    EThrowerState weaponState() const { return m_weaponState; }
    // What is left until it is too hot.
    int32_t GetClip1() const override;

    void Holster() override;
    void LateFrameTick(float deltaTime) override;

    using JovTitanHotWeapon::Shoot;
    using JovTitanHotWeapon::ShootRemote;
    bool Shoot(const ShootArgs& args) override;
    void ShootRemote(Vec3 dir, int32_t userParam) override;
    bool Reload() override { return false; }
    void ReloadRemote() override {}

private:
    void CheckReload() override {}
    bool IsActive() const;
    void ChangeState(EThrowerState state);
    void AttackPresentation(Vec3 direction);

    EThrowerState m_weaponState = E_THROWER_ST_READY;
};

} // namespace varno
