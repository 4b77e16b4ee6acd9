#include "view/camera/ActorCameraElement.h"

#include "battle/actor/ActorEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "core/values/BattleTuning.h"
#include "game/utility/Bearings.h"
#include "view/camera/CameraUtility.h"

namespace varno {

const CameraLimitRange* ActorCameraElement::LimitOfPosture() const {
    using enum ECameraLimitType;
    if (!player) return nullptr;
    const auto* person = dynamic_cast<const JovBasePlayerActivity*>(&player->entityActivity());
    if (!person) return CameraUtility::GetLimit(TitanNormal);

    const EPlayerState state = player->playerState();
    const bool lies = state == E_PLAYER_ST_GROVEL;
    if (!lies && state != E_PLAYER_ST_STAND && state != E_PLAYER_ST_CROUCH) return nullptr;
    if (person->IsPhyScope()) return CameraUtility::GetLimit(lies ? HumanScopeGrovel : HumanScopeStand);
    if (person->IsAimScope()) return CameraUtility::GetLimit(lies ? HumanAimGrovel : HumanAimStand);
    return CameraUtility::GetLimit(lies ? HumanNormalGrovel : HumanNormalStand);
}

bool ActorCameraElement::CanTurnTo(Vec3 euler) const {
    const auto* person = player ? dynamic_cast<const JovBasePlayerActivity*>(&player->entityActivity()) : nullptr;
    if (!person || !person->IsGrovel()) return true;
    return JovUtility::CheckDesiredPositionGrovable(person->entityPosition(), FromEuler(euler) * Forward, 0.75f);
}

Vec3 ActorCameraElement::AimPoint(Quat rotation) const {
    const Ref<JovEntityHandler>& figure = player->entityHandler();
    return CameraUtility::GetHitPoint(*player, rotation,
                                      figure ? figure->CameraStateType() : ECameraStateType::TitanNormal);
}

Vec3 ActorCameraElement::GetViewDirection(Quat rotation) const {
    if (!player || !player->playerController() || !player->playerController()->cameraAttachRoot) return Vec3(0);
    return Normalize(AimPoint(rotation) - player->playerController()->cameraAttachRoot->Position());
}

Vec3 ActorCameraElement::GetShootDirection(Quat rotation) const {
    return player ? Normalize(AimPoint(rotation) - player->WeaponModule().GetCurrentFirePoint()) : Vec3(0);
}

Vec3 ActorCameraElement::TakePunch(Vec3 euler) const {
    if (!player || glm::length(player->PunchAngle) <= JovUtility::kEpsilon) return Vec3(0);
    const Vec3 turn = ToEuler(FromEuler(euler) * FromEuler(std::exchange(player->PunchAngle, Vec3(0)))) - euler;
    return {turn.x, turn.y, 0};
}

void ActorCameraElement::TurnBody(Vec3 forward) const {
    if (!player) return;
    if (auto* body = dynamic_cast<ActorEntityWrapper*>(player->playerController().Get())) body->SetView(forward);
}

} // namespace varno
