#include "view/input/InputHandler.h"

#include "battle/BattleEvents.h"
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "game/JovUtility.h"
#include "game/commands/JovClientEvent.h"
#include "game/commands/JovCommoncmd.h"
#include "game/commands/JovLocalEventService.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "view/camera/CameraSystem.h"
#include "view/input/JoystickContext.h"

namespace varno {

namespace {

Ref<JovAbstractPlayer> ControlledHost() {
    return JovUtility::IsHostPlayerValid() ? JovPlayerManager::instance().HostPlayer()->playerEntity() : nullptr;
}

} // namespace

void InputHandler::Init() {
    using namespace EventID;
    subscriptions.Listen(AutoParachute_Enable_Changed, this, [this](bool enabled) { isAutoParaEnable = enabled; });
    subscriptions.Listen(AutoParachute_State_Changed, this,
                         [this](int32_t state) { autoParaState = static_cast<EAutoParaState>(state); });
    subscriptions.Listen(Battle_RunToggle_Update, this, [this](bool runs) { isAutoRun = runs; });
    subscriptions.Listen(Joystick_Move_DragUpdate, this, &InputHandler::OnMoveDragUpdate);
    subscriptions.Listen(Joystick_Move_StateChanged, this, [this](JoystickContext* context) {
        if (context->state == EInputState::Up) cachedJoyMoveDir = {};
    });
    for (const auto drag : {Joystick_Camera_DragUpdate, Joystick_Shoot_DragUpdate, Joystick_TitanShoot_DragUpdate}) {
        subscriptions.Listen(drag, this, [](JoystickContext* context) {
            CameraSystem::instance().InputCamera(context->delta.x, -context->delta.y, 0, true);
        });
    }
    subscriptions.Listen(Camera_Update_End, this, &InputHandler::UpdateMove);
}

void InputHandler::OnMoveDragUpdate(JoystickContext* context) {
    using enum EEntityMoveState;
    cachedJoyMoveDir = context->isValid ? context->direction : Vec2{};
    if (context->isValid) EventManager::instance().BroadCast(EventID::Battle_Stop_AutoRun);
    if (!isAutoRun) moveState = context->rate > 0.5f ? e_EntityMoveSt_Run : e_EntityMoveSt_Walk;

    const Ref<JovAbstractPlayer> host = ControlledHost();
    const Shared<RemoteFightPlayerPM> record = host ? JovUtility::GetPlayerPm(host->entityUid) : nullptr;
    if (record && record->vehicleState == 0) {
        EventManager::instance().BroadCast(EventID::EVT_MOVEMENT_FROM_JOYSTICK, host->entityData().RebornTimes);
    }
}

Vec2 InputHandler::WantedDirection() const {
    if (autoParaState == EAutoParaState::e_Move_Y) return {0, -1};
    if (autoParaState == EAutoParaState::e_Move_XZ || isAutoRun) return {0, 1};
    return isAutoParaEnable ? Vec2{} : cachedJoyMoveDir;
}

void InputHandler::UpdateMove() {
    using enum EEntityMoveState;
    const Vec2 direction = WantedDirection();
    entityInput.SetMovementXY(moveState == e_EntityMoveSt_Run ? direction : direction / 2.f);

    const Ref<JovAbstractPlayer> host = ControlledHost();
    if (!host) return;
    if (autoParaState == EAutoParaState::e_Move_Y) JovCommoncmdExtend::SendRush(*host, true);
    JovCommoncmdExtend::SendMove(*host, direction);
    JovCommoncmdExtend::SendMoveState(*host, isAutoRun ? e_EntityMoveSt_Sprint : moveState);
}

void InputHandler::Jump() {
    const Ref<JovAbstractPlayer> host = ControlledHost();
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
    if (const Ref<JovAbstractPlayer> host = ControlledHost()) JovCommoncmdExtend::SendStand(*host);
}

void InputHandler::Crouch() {
    if (const Ref<JovAbstractPlayer> host = ControlledHost()) JovCommoncmdExtend::SendCrouch(*host);
}

void InputHandler::Grovel() {
    if (const Ref<JovAbstractPlayer> host = ControlledHost()) JovCommoncmdExtend::SendGrovel(*host);
}

void InputHandler::Parachute() {
    if (const Ref<JovAbstractPlayer> host = ControlledHost()) JovCommoncmd::SendParachute(*host, 1, false);
}

void InputHandler::Spawn() {
    if (const Ref<JovAbstractPlayer> host = ControlledHost()) JovCommoncmd::SendParachute(*host, 0, false);
}

void InputHandler::HandleDoor(int32_t index) {
    EventManager::instance().BroadCast(EventID::HostActor_HandleDoor, index);
}
void InputHandler::Drive(int32_t index) { EventManager::instance().BroadCast(EventID::HostActor_HandleDrive, index); }
void InputHandler::GetOn(int32_t index) { EventManager::instance().BroadCast(EventID::HostActor_HandleGetOn, index); }

} // namespace varno
