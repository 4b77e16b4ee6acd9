#include "view/input/InputHandler.h"

#include "battle/BattleEvents.h"
#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/handler/JovAnimatorHandler.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/handler/states/EquipStates.h"
#include "battle/titan/weapon/JovTitanMissileLauncher.h"
#include "battle/vehicle/ActionID.h"
#include "battle/weapon/JovBaseCombatWeapon.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/settings/SettingManager.h"
#include "engine/time/Time.h"
#include "game/commands/JovClientEvent.h"
#include "game/commands/JovCommoncmd.h"
#include "game/commands/JovLocalEventService.h"
#include "game/commands/WrongNotice.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "view/camera/CameraSystem.h"
#include "view/crosshair/JovCrosshairCtrl.h"
#include "view/input/JoystickContext.h"
#include "view/input/modes/AreaLockInputMode.h"
#include "view/input/modes/ChargeWeaponInputMode.h"
#include "view/input/modes/GrenadeInputMode.h"
#include "view/input/modes/MissileLauncherInputModeNew.h"
#include "view/input/modes/PressShootInputMode.h"

#include <algorithm>

namespace varno {

namespace {

bool IsHostReloading(const JovAbstractPlayer& host) {
    const Ref<JovBaseCombatWeapon> weapon = host.WeaponModule().GetCurrentWeapon();
    return weapon && weapon->IsReloading();
}

EWeaponInputMode InputModeFor(const Ref<JovBaseCombatWeapon>& weapon) {
    if (!weapon) return EWeaponInputMode::None;
    if (weapon->GetItemType() == ItemDataManager::E_GRENADE) return EWeaponInputMode::Grenade;
    if (weapon->NeedAimHint()) return EWeaponInputMode::HintWeapon;
    if (weapon->IsChargableWeapon()) return EWeaponInputMode::Charge;
    if (dynamic_cast<JovTitanMissileLauncher*>(weapon.Get())) return EWeaponInputMode::MissileLauncher;
    return EWeaponInputMode::PressShoot;
}

JovAbstractWeaponSystem& WeaponsAtHand(const JovAbstractPlayer& host) {
    const bool inTitan = host.playerController()->IsSeatTitan();
    return (inTitan ? *JovUtility::GetHostVehicleEx()->master() : host).WeaponModule();
}

} // namespace

InputHandler::InputHandler() = default;
InputHandler::~InputHandler() = default;

void InputHandler::Init() {
    using namespace EventID;
    subscriptions.Listen(AutoParachute_Enable_Changed, this, [this](bool enabled) { isAutoParaEnable = enabled; });
    subscriptions.Listen(AutoParachute_State_Changed, this, [this](EAutoParaState state) { autoParaState = state; });
    subscriptions.Listen(Battle_RunToggle_Update, this, [this](bool runs) { isAutoRun = runs; });
    subscriptions.Listen(Joystick_Move_DragUpdate, this, &InputHandler::OnMoveDragUpdate);
    subscriptions.Listen(Joystick_Move_StateChanged, this, [this](JoystickContext* context) {
        if (context->state == EInputState::Up) cachedJoyMoveDir = {};
    });
    // He would crawl away from his helpers, or run as soon as he is reborn.
    subscriptions.Listen(Actor_PlayerState_Changed, this, [](int32_t uid, EPlayerState state) {
        const bool falls = state == E_PLAYER_ST_DYING || state == E_PLAYER_ST_DEAD;
        if (falls && uid == JovUtility::GetHostPlayerId()) EventManager::instance().BroadCast(Battle_Stop_AutoRun);
    });
    subscriptions.Listen(Actor_VehicleState_Update, this, &InputHandler::OnVehicleStateUpdate);
    subscriptions.Listen(Camera_Update_End, this, &InputHandler::Update);
    ListenToWeapons();
}

void InputHandler::Update() {
    Mode().Update(Time::Delta());
    UpdateShoot(Time::Delta());
    UpdateMove();
}

void InputHandler::OnVehicleStateUpdate(int32_t playerId, int32_t, bool isTitan, ESeatChange change) {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (!host || playerId != host->entityUid || host->playerState() == E_PLAYER_ST_DEAD) return;
    if (change == ESeatChange::HasLeft) {
        CameraSystem::instance().ChangeState(ECameraStateType::HumanNormal);
    } else if (!isTitan) {
        CameraSystem::instance().ChangeState(ECameraStateType::Vehicle);
    }
    RefreshWeapon();
}

// ---- Weapons

void InputHandler::ListenToWeapons() {
    using namespace EventID;
    weaponInputModes = {std::make_unique<WeaponInputMode>(),
                        std::make_unique<PressShootInputMode>(),
                        std::make_unique<GrenadeInputMode>(),
                        std::make_unique<HintWeaponInputMode>(),
                        std::make_unique<ChargeWeaponInputMode>(),
                        std::make_unique<AreaLockInputMode>(),
                        std::make_unique<MissileLauncherInputModeNew>()};
    SetAutoShoot(!JovUtility::IsVarnoMode() && SettingManager::instance().GetBool(ESettingType::IsAutoShoot));
    subscriptions.Listen(ESettingType::IsAutoShoot, this, &InputHandler::OnAutoShootChanged);

    subscriptions.Listen(Joystick_Camera_DragUpdate, this,
                         [this](JoystickContext* context) { Mode().OnCameraDragUpdate(*context); });
    for (const auto drag : {Joystick_Shoot_DragUpdate, Joystick_TitanShoot_DragUpdate}) {
        subscriptions.Listen(drag, this, [this](JoystickContext* context) { Mode().OnShootDragUpdate(*context); });
    }
    for (const auto press : {Joystick_Shoot_StateChanged, Joystick_TitanShoot_StateChanged}) {
        subscriptions.Listen(press, this, [this](JoystickContext* context) { Mode().OnShootStateChange(*context); });
    }
    subscriptions.Listen(Battle_ExtraShootBtn_Down, this, [this] { Mode().ExtraStateChange(true); });
    subscriptions.Listen(Battle_ExtraShootBtn_Up, this, [this] { Mode().ExtraStateChange(false); });
    subscriptions.Listen(Battle_CancelBtn_Clicked, this, [this] { Mode().CancelExtra(); });

    subscriptions.Listen(HostActor_Shoot, this, &InputHandler::OnHostActorShoot);
    subscriptions.Listen(HostActor_Weapon_Update, this, &InputHandler::RefreshWeapon);
    subscriptions.Listen(Titan_Weapon_Update, this, [this](int32_t uid) {
        if (uid == JovUtility::GetPlayerTitanUid(JovUtility::GetHostPlayerId())) RefreshWeapon();
    });
    subscriptions.Listen(Actor_Reborn, this, [this](int32_t uid) {
        if (uid == JovUtility::GetHostPlayerId()) RefreshWeapon();
    });
    subscriptions.Listen(Actor_Dead, this, [this](int32_t uid) {
        if (uid != JovUtility::GetHostPlayerId()) return;
        Mode().Freeze();
        curWeaponInputMode = EWeaponInputMode::None;
    });
}

void InputHandler::RefreshWeapon() {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    const bool fights = host && host->playerState() != E_PLAYER_ST_DEAD;
    const Ref<JovAbstractWeaponSystem> weapons = fights ? &WeaponsAtHand(*host) : nullptr;
    JovCrosshairCtrl::instance().SetFill(0);
    Mode().Freeze();
    curWeaponInputMode = InputModeFor(weapons ? weapons->GetCurrentWeapon() : nullptr);
    Mode().SetWeaponSystem(weapons);
    Mode().Active();
}

void InputHandler::SetAutoShoot(bool flag) {
    for (const auto& mode : weaponInputModes) mode->SetAutoShoot(flag);
}

void InputHandler::SetReloading(EReload weapon, bool isReloading) {
    reloading.at(static_cast<size_t>(weapon)) = isReloading;
    const bool either = std::ranges::any_of(reloading, std::identity());
    for (const auto& mode : weaponInputModes) mode->SetReloading(either);
}

void InputHandler::OnAutoShootChanged() {
    SettingManager& settings = SettingManager::instance();
    const bool automatic = settings.GetBool(ESettingType::IsAutoShoot);
    SetAutoShoot(automatic && !JovUtility::IsVarnoMode());
    if (!automatic || settings.GetBool(ESettingType::IsShowShootMode)) return;
    settings.SetBool(ESettingType::IsShowShootMode, true, false);
    settings.Save();
}

void InputHandler::OnHostActorShoot() {
    using namespace EventID;
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    const Shared<RemoteFightPlayerPM> record = host ? JovUtility::GetPlayerPm(host->entityUid) : nullptr;
    if (!record) return;
    const bool inTitan = record->spawnTitan->isActive;
    if (!inTitan) grovelShootTimer = 1;

    EventManager& events = EventManager::instance();
    if (JovUtility::IsTitanMode()) {
        events.BroadCast(inTitan ? EVT_TITAN_MODE_SHOOT_BY_MACHINE_FORM : EVT_TITAN_MODE_SHOOT_BY_HUMAN_FORM);
    } else {
        events.BroadCast(host->entityHandler()->IsOpenScope() ? EVT_SHOOT_WITH_SCOPE : EVT_SHOOT);
    }
}

void InputHandler::UpdateShoot(float deltaTime) {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (host) grovelShootTimer = host->entityHandler()->IsGrovel() ? grovelShootTimer - deltaTime : 0;
}

void InputHandler::Reload() {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (host && !IsHostReloading(*host)) host->WeaponModule().Reload();
}

void InputHandler::ChangeWeapon(int32_t weaponSlot) {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (!host) return;
    JovEntityState* arms = host->entityHandler()->AnimatorHandler()->GetTopState(JovEntityState::Arms);
    if (dynamic_cast<JovEquipState*>(arms) || dynamic_cast<JovUnequipState*>(arms)) return;
    JovCommoncmd::SendChangeWeapon(*host, weaponSlot);
}

// ---- Moving

void InputHandler::OnMoveDragUpdate(JoystickContext* context) {
    using enum EEntityMoveState;
    cachedJoyMoveDir = context->isValid ? context->direction : Vec2{};
    if (context->isValid) EventManager::instance().BroadCast(EventID::Battle_Stop_AutoRun);
    if (!isAutoRun) moveState = context->rate > 0.5f ? e_EntityMoveSt_Run : e_EntityMoveSt_Walk;

    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    const Shared<RemoteFightPlayerPM> record = host ? JovUtility::GetPlayerPm(host->entityUid) : nullptr;
    if (record && record->vehicleState == 0) {
        EventManager::instance().BroadCast(EventID::EVT_MOVEMENT_FROM_JOYSTICK, host->entityData().RebornTimes);
    }
}

Vec2 InputHandler::WantedDirection() const {
    if (grovelShootTimer > 0) return {};
    if (autoParaState == EAutoParaState::e_Move_Y) return {0, -1};
    if (autoParaState == EAutoParaState::e_Move_XZ || isAutoRun) return {0, 1};
    return isAutoParaEnable ? Vec2{} : cachedJoyMoveDir;
}

void InputHandler::UpdateMove() {
    using enum EEntityMoveState;
    const Vec2 direction = WantedDirection();
    entityInput.SetMovementXY(moveState == e_EntityMoveSt_Run ? direction : direction / 2.f);

    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (!host) return;
    if (autoParaState == EAutoParaState::e_Move_Y) JovCommoncmdExtend::SendRush(*host, true);
    JovCommoncmdExtend::SendMove(*host, direction);
    const bool handsBusy = host->entityHandler()->IsStand() && IsHostReloading(*host);
    const EEntityMoveState autoRun = handsBusy ? e_EntityMoveSt_Run : e_EntityMoveSt_Sprint;
    JovCommoncmdExtend::SendMoveState(*host, isAutoRun ? autoRun : moveState);
}

// ---- Commands

void InputHandler::Jump() {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (!host) return;
    const EPlayerState state = host->playerState();
    if (state == E_PLAYER_ST_CROUCH || state == E_PLAYER_ST_GROVEL) {
        JovCommoncmdExtend::SendStand(*host);
        EventManager::instance().BroadCast(EventID::Battle_Stop_AutoRun);
    } else if (state == E_PLAYER_ST_STAND) {
        JovLocalEventService::SubmitLocalEvent(*host, JovClientEvent::New(EClientEvent::e_event_entity_jump));
    }
}

void InputHandler::Stand() {
    if (const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity()) JovCommoncmdExtend::SendStand(*host);
}

void InputHandler::Crouch() {
    if (const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity()) JovCommoncmdExtend::SendCrouch(*host);
}

void InputHandler::Grovel() {
    if (const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity()) JovCommoncmdExtend::SendGrovel(*host);
}

void InputHandler::Parachute() {
    if (const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity()) JovCommoncmd::SendParachute(*host, 1, false);
}

void InputHandler::Spawn() {
    if (const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity()) JovCommoncmd::SendParachute(*host, 0, false);
}

void InputHandler::HandleDoor(int32_t index) {
    EventManager::instance().BroadCast(EventID::HostActor_HandleDoor, index);
}

void InputHandler::Aid(int32_t index) { EventManager::instance().BroadCast(EventID::HostActor_HandleAid, index); }
void InputHandler::Drive(int32_t index) { EventManager::instance().BroadCast(EventID::HostActor_HandleDrive, index); }
void InputHandler::GetOn(int32_t index) { EventManager::instance().BroadCast(EventID::HostActor_HandleGetOn, index); }

} // namespace varno
