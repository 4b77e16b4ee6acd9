#include "battle/movement/JovTPCPlayerActivity.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "core/values/BattleTuning.h"
#include "engine/actor/ActorController.h"
#include "game/commands/JovCommoncmdExtend.h"

namespace varno {

bool JovTPCPlayerActivity::isSwim() const {
    if (!_Controller) return false;
    const Vec3 towardsHead = IsGrovel() ? entityForward() : Up;
    return (entityPosition() + towardsHead * _Controller->overlapRadius).y < JovUtility::c_swim_height;
}

void JovTPCPlayerActivity::SwimMove(Vec2 dir) {
    dir = Normalize(dir);
    const bool straight = std::abs(dir.x) < JovUtility::kEpsilon;
    Head(dir, straight ? JovUtility::c_swim_forward_vel : JovUtility::c_swim_horizontal_vel);
    m_currentVelocity.y = 0;
}

void JovTPCPlayerActivity::UpdateSwim(float deltaTime) {
    const float y = entityPosition().y;
    const float afloat = JovUtility::c_swim_height - _Controller->overlapRadius;
    if (y > (isGrounded() ? afloat + _Controller->forceGroundingDistance : JovUtility::c_swim_height)) {
        m_master.SetPlayerState(E_PLAYER_ST_STAND);
        TakeShape(E_PLAYER_ST_STAND);
        return JovCommoncmdExtend::SendStand(m_master);
    }

    // Water gives way slowly, upwards and sideways.
    constexpr float MovementSharpness = 2;
    const float share = Clamp01(_Controller->stepDownSpeed * deltaTime);
    const float lift = (afloat - y) * (1 - share) * share;
    const Vec3 drift = Lerp(_Controller->Velocity(), m_currentVelocity, 1 - std::exp(-MovementSharpness * deltaTime));
    _Controller->Move({drift.x * deltaTime, lift, drift.z * deltaTime});
}

} // namespace varno
