/*
 * Reads a player's current movement off the body into a command, and picks the position to report
 * for him. The generator calls the builder before the simulation and again after it, so it must be
 * able to overwrite its own earlier result.
 */
#include "game/commands/OwnMovement.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "engine/object/GameObject.h"
#include "game/commands/JovUserCommand.h"
#include "game/utility/Conversions.h"
#include "game/world/JovGameplayFramework.h"
#include "protocol/Quantisers.h"

namespace varno {

void BuildLocalPlayerMovementCommand(JovAbstractPlayer& player, JovUserCommand& command) {
    auto* activity = dynamic_cast<JovBasePlayerActivity*>(&player.entityActivity());
    // With another kind of activity the command stays as it was.
    if (!activity) return;
    // Has to precede the reading of currentVelocity below.
    activity->UpdateMovementVelocity();
    command.velocity = compressed_linear_velocity().VectorToI32(activity->currentVelocity());
    command.quat = compressed_quaternion().QuaternionToI32(activity->entityRotation());
    const auto [yaw, pitch] = JovUtility::Vec3ToYawPitch(activity->viewDir());
    command.viewDir = JovBitUtility::PackShort2Int(yaw, pitch);
    command.motionState = static_cast<int16_t>(activity->motionState());

    // Clears the old posture but keeps the other bits: 17, crouching and aiming, becomes 20 once
    // he is prone.
    command.buttonState &= ~(e_Button_State_Crouch | e_Button_State_Grovel);
    if (activity->IsCrouch()) command.buttonState |= e_Button_State_Crouch;
    if (activity->IsGrovel()) command.buttonState |= e_Button_State_Grovel;
}

Vec3 PositionToUpload(const JovAbstractPlayer& player) {
    // Before he has spawned the airplane's position stands in for his own, if there is an
    // airplane.
    if (player.gameState == E_PLAYER_GS_NOT_SPAWNED && JovGameplayFramework::HasInstance()) {
        if (const Ref<GameObject> plane = JovGameplayFramework::instance().AirplaneObject()) return plane->Position();
    }
    return player.entityActivity().entityPosition();
}

} // namespace varno
