#pragma once

// Turns what the sticks and buttons say into what the player's body is asked to do. It lives as long as a battle, and
// works once a frame, after the camera. Without a player all commands are dropped.

#include "core/Singleton.h"
#include "core/events/Subscriptions.h"
#include "game/commands/JovCommoncmdExtend.h"
#include "view/input/ActorEntityInputSource.h"

namespace varno {

struct JoystickContext;

// How the automatic parachute steers: towards the mark, then down.
enum class EAutoParaState { e_None, e_Move_XZ, e_Move_Y };

class InputHandler final : public Singleton<InputHandler> {
public:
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
    // The HUD clears it while it counts a reload down. No shot is fired then.
    bool canClickReload = true;

    // Among those that are in reach.
    void HandleDoor(int32_t index);
    void Aid(int32_t index);
    void Drive(int32_t index);
    void GetOn(int32_t index);

private:
    void Init() override;
    void UnInit() override { subscriptions.Clear(); }

    void OnMoveDragUpdate(JoystickContext* context);
    void UpdateMove();
    Vec2 WantedDirection() const;

    Subscriptions subscriptions;
    ActorEntityInputSource entityInput;
    Vec2 cachedJoyMoveDir{};
    EEntityMoveState moveState = EEntityMoveState::e_EntityMoveSt_Run;
    bool isAutoRun = false;
    bool isAutoParaEnable = false;
    EAutoParaState autoParaState = EAutoParaState::e_None;
};

} // namespace varno
