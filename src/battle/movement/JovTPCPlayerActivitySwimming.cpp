/*
 * Moves the player in deep water: SwimMove turns the stick into a wanted speed, and UpdateSwim
 * lets the body drift towards it until he is ashore and stands up.
 */
#include "battle/movement/JovTPCPlayerActivity.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/movement/Body.h"
#include "core/values/BattleTuning.h"
#include "engine/actor/ActorController.h"
#include "game/commands/JovCommoncmdExtend.h"

namespace varno {

bool JovTPCPlayerActivity::isSwim() const {
    return _Controller && IsOutOfDepth(*_Controller, IsGrovel() ? entityForward() : Up);
}

void JovTPCPlayerActivity::SwimMove(Vec2 dir) {
    dir = Normalize(dir);
    // A slanting stick counts as sideways: (0.6, 0.8) gets the horizontal speed, (0, 1) the
    // forward one.
    const bool straight = std::abs(dir.x) < JovUtility::kEpsilon;
    Head(dir, straight ? JovUtility::c_swim_forward_vel : JovUtility::c_swim_horizontal_vel);
    m_currentVelocity.y = 0;
}

void JovTPCPlayerActivity::UpdateSwim(float deltaTime) {
    if (IsAshore(*_Controller)) {
        m_master.SetPlayerState(E_PLAYER_ST_STAND);
        TakeShape(*_Controller, E_PLAYER_ST_STAND);
        return JovCommoncmdExtend::SendStand(m_master);
    }

    constexpr float MovementSharpness = 2;
    // The exponent makes the drift independent of the frame rate: one frame of 0.1 s closes 18% of
    // the gap, and so do two of 0.05 s. Height is left to LiftOfWater.
    const Vec3 drift = Lerp(_Controller->Velocity(), m_currentVelocity, 1 - std::exp(-MovementSharpness * deltaTime));
    _Controller->Move({drift.x * deltaTime, LiftOfWater(*_Controller, deltaTime), drift.z * deltaTime});
}

} // namespace varno
