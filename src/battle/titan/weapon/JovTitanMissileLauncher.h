#pragma once

// Fires volleys: its missiles leave one after the other from a ring around the barrel, and follow the target that it
// was given. Each is reported, and another titan's volley is gathered from those reports before it is replayed.

#include "battle/titan/weapon/JovTitanHotWeapon.h"

namespace varno {

class JovTitanMissileLauncher final : public JovTitanHotWeapon {
public:
    bool CanShoot() const override { return JovTitanHotWeapon::CanShoot() && m_wpStatus == E_WP_ST_IDLE; }
    // The next missile of a volley would break the reload off on the server, while it ran on here.
    bool Reload() override { return m_wpStatus == E_WP_ST_IDLE && JovTitanHotWeapon::Reload(); }
    // What has not left yet never does.
    void Holster() override;
    void LateFrameTick(float deltaTime) override;

    using JovTitanHotWeapon::ShootRemote;
    // With the uid of its target, or 0.
    void ShootRemote(Vec3 dir, int32_t userParam) override;

private:
    enum EWeaponStatus {
        E_WP_ST_IDLE,
        E_WP_ST_LOCAL_FIRING,
        E_WP_ST_REMOTE_FIRING,
        E_WP_ST_WAIT_INCOMING_REMOTE_BULLET
    };

    void PrimaryAttack(const ShootArgs& args) override;
    Row<fbs::BulletMissile> Missile() const;
    void FillVolley(Shot like);
    void InternalTick(float deltaTime);
    void LaunchNext();

    EWeaponStatus m_wpStatus = E_WP_ST_IDLE;
    std::vector<Shot> m_fireTaskList;
    // Seconds since the last launch, or since the first report.
    float m_launchTicks = 0;
};

} // namespace varno
