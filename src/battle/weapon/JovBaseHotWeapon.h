#pragma once

// A firearm whose shots arrive at once. It reports each pellet with its ray, kicks, flashes and leaves holes. It never
// counts cartridges: magazine and reserve are what the server last said.

#include "battle/weapon/JovBaseCombatWeapon.h"
#include "engine/physics/Physics.h"

namespace varno {

class JovWeaponAttribute;
class JovWeaponCamera;
class JovWeaponComponentBase;

class JovBaseHotWeapon : public JovBaseCombatWeapon {
public:
    JovBaseHotWeapon();
    ~JovBaseHotWeapon() override;

    // Its numbers, with what the accessories make of them.
    JovWeaponAttribute& WeaponAttr() const { return *mWeaponAttr; }
    bool CanShoot() const override;
    int32_t GetClip1() const override;
    int32_t GetAmmoPerMag() const override;
    float GetReloadDuration() const override;
    bool HasAmmo() const;
    bool ReloadSingly() const { return m_bReloadsSingly; }

    void Spawn(int32_t uid, ItemData& itemData, Vec3 pos) override;
    void PickUp(JovAbstractPlayer& player) override;
    void Deploy() override;
    void Holster() override;
    void Drop(Vec3 offset) override;
    void SetWeaponVisible(bool visible) override;

    using JovBaseCombatWeapon::Shoot;
    using JovBaseCombatWeapon::ShootRemote;
    // With an empty magazine it reloads instead.
    bool Shoot(const ShootArgs& args) override;
    bool Reload() override;
    void ShootRemote() override;
    void FrameTick(float deltaTime) override;
    void LateFrameTick(float deltaTime) override;

    // ---- Accessories, one of each type

    Ref<JovWeaponComponentBase> GetWeaponComponent(fb::FirearmsAccessoriesType type) const;
    bool HasWeaponComponent(int32_t rid) const;
    bool HasSight() const;
    // Of its sight; 0 without one.
    int32_t Magnification() const;
    // Only notes it; none takes it off.
    void SetWeaponComponent(fb::FirearmsAccessoriesType type, const Ref<JovWeaponComponentBase>& component);
    void AttachComponent(JovWeaponComponentBase& component);
    // Gives what was there, unless that is built in.
    Ref<JovWeaponComponentBase> UnAttachComponent(fb::FirearmsAccessoriesType type);
    // But for those that are built in.
    void UnAttachComponentAll();

    // ---- Looking through its sight

    bool IsScope() const { return mbScope; }
    // Only when it has one, and is ready.
    virtual void Scope();
    virtual void StopScope();

protected:
    virtual void PrimaryAttack(const ShootArgs& args);
    virtual void CheckReload();
    virtual void FinishReload();
    // It is active and ready, or a reload shell by shell has just been broken off for the shot.
    bool ReadyForTrigger();
    // Where its shots begin.
    Vec3 FirePoint() const;
    // Degrees.
    Vec3 ApplySpread(Vec3 direction, float spread) const;

    // ---- Recoil

    void KickBack();
    void ResetKickOff();

    // ---- What is seen of a shot. Flash and marks wait for the late tick, when the figure has its pose.

    virtual void PlayMuzzleFlash() { mbMuzzleDirty = true; }
    void PlaySmokeEfx();
    void PlayShellEfx();
    // From its owner's muzzle, or from there. The ray begins `length` metres further on.
    std::optional<Hit> PlayDecalEfx(Vec3 direction, bool playSound, float length = 0);
    std::optional<Hit> PlayDecalEfx(Vec3 origin, Vec3 direction, bool playSound, float length);
    // Only near the player.
    std::optional<Hit> PlayDecalEfxRemote(Vec3 direction, bool playSound, float length = 0);
    virtual void PlayDecal(const Hit& hit, bool playSound);
    virtual void PlayDecalInternal();
    void PlayBulletHole(const Hit& hit, bool playSound);

    static constexpr size_t mciMaxDecal = 5;
    std::vector<Hit> mDecalRayHit;
    bool mbDecalPlaySound = false;
    bool m_bInReload = false;
    bool m_bReloadsSingly = false;

private:
    void BuildInAccessories();
    void LeaveHands();
    void FirePellet(Vec3 direction, bool openScope);
    std::optional<Hit> Probe(Vec3 origin, Vec3 direction, float length) const;
    void NoteTracer(Vec3 direction, const std::optional<Hit>& hit);
    void ShowTracers();

    std::unique_ptr<JovWeaponAttribute> mWeaponAttr;
    OrderedMap<fb::FirearmsAccessoriesType, Ref<JovWeaponComponentBase>> mWeaponComponent;
    std::vector<std::unique_ptr<JovWeaponComponentBase>> builtIn;
    float m_fReloadSinglyTime = 0;
    bool mbScope = false;
    Ref<JovWeaponCamera> mWeaponCamera;
    bool kicksRight = false;
    bool mbMuzzleDirty = false;
    std::vector<Vec3> tracerEnds;
};

} // namespace varno
