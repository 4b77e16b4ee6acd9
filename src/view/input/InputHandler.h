#pragma once

// Turns what the sticks and buttons say into what the player's body is asked to do. It lives as long as a battle, and
// works once a frame, after the camera. Without a player all commands are dropped.

#include "core/Singleton.h"
#include "core/events/Subscriptions.h"
#include "game/commands/JovCommoncmdExtend.h"
#include "view/input/ActorEntityInputSource.h"

#include <array>

namespace varno {

class WeaponInputMode;
struct JoystickContext;
enum class ESeatChange : int32_t;

// How the automatic parachute steers: towards the mark, then down.
enum class EAutoParaState : int32_t { e_None, e_Move_XZ, e_Move_Y };

enum class EWeaponInputMode { None, PressShoot, Grenade, HintWeapon, Charge, AreaLock, MissileLauncher, Count };

// Whose weapon is reloaded.
enum class EReload { Person, Titan, Count };

class InputHandler final : public Singleton<InputHandler> {
public:
    InputHandler();
    ~InputHandler() override;

    ActorEntityInputSource& EntityInput() { return entityInput; }

    // Who crouches or lies gets up instead.
    void Jump();
    void Stand();
    void Crouch();
    void Grovel();
    void Parachute();
    void Spawn();
    void Reload();
    // Not while he changes already.
    void ChangeWeapon(int32_t weaponSlot);
    void SetAutoShoot(bool flag);
    // The HUD says when it begins to count a reload down, and when it ends. No shot is fired meanwhile.
    void SetReloading(EReload weapon, bool isReloading);
    bool IsReloading(EReload weapon) const { return reloading.at(static_cast<size_t>(weapon)); }

    // Among those that are in reach.
    void HandleDoor(int32_t index);
    void Aid(int32_t index);
    void Drive(int32_t index);
    void GetOn(int32_t index);

private:
    void Init() override;
    void UnInit() override { subscriptions.Clear(); }

    void ListenToWeapons();
    void RefreshWeapon();
    void OnAutoShootChanged();
    void OnHostActorShoot();
    void OnVehicleStateUpdate(int32_t playerId, int32_t vehicleId, bool isTitan, ESeatChange change);
    WeaponInputMode& Mode() const { return *weaponInputModes.at(static_cast<size_t>(curWeaponInputMode)); }

    void Update();
    void UpdateShoot(float deltaTime);
    void OnMoveDragUpdate(JoystickContext* context);
    void UpdateMove();
    Vec2 WantedDirection() const;

    Subscriptions subscriptions;
    ActorEntityInputSource entityInput;
    std::array<std::unique_ptr<WeaponInputMode>, static_cast<size_t>(EWeaponInputMode::Count)> weaponInputModes;
    EWeaponInputMode curWeaponInputMode = EWeaponInputMode::None;
    std::array<bool, static_cast<size_t>(EReload::Count)> reloading{};
    float grovelShootTimer = 0; // who fires lying down does not crawl for so long
    Vec2 cachedJoyMoveDir{};
    EEntityMoveState moveState = EEntityMoveState::e_EntityMoveSt_Run;
    bool isAutoRun = false;
    bool isAutoParaEnable = false;
    EAutoParaState autoParaState = EAutoParaState::e_None;
};

} // namespace varno
