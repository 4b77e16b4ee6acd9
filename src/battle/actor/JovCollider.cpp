/*
 * Ties a collider to the player it belongs to, and keeps the outer lock sphere of a person at the
 * height of his posture. Attach sets the owner and the type and looks up the shapes on the same
 * object; until then OnFrame does nothing.
 */
#include "battle/actor/JovCollider.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "engine/object/GameObject.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/SphereCollider.h"

#include <optional>

namespace varno {

namespace {

std::optional<float> LockHeightOf(EPlayerState state) {
    switch (state) {
    case E_PLAYER_ST_STAND:
    case E_PLAYER_ST_SWIM:
        return 1.4f;
    case E_PLAYER_ST_CROUCH:
        return 0.8f;
    case E_PLAYER_ST_DYING:
        return 0.55f;
    case E_PLAYER_ST_GROVEL:
        return 0.25f;
    default:
        // States without a height of their own leave the sphere where the last one put it.
        return {};
    }
}

} // namespace

DESCRIBE(JovCollider, Component) { fields("defaultSize", &JovCollider::defaultSize); }

void JovCollider::Attach(JovAbstractPlayer& owner, EEntityColliderType type) {
    entity = &owner;
    colliderType = type;
    sphere = Object().Get<SphereCollider>();
    box = Object().Get<BoxCollider>();
}

void JovCollider::OnFrame() {
    if (colliderType != EEntityColliderType::OuterLockCollider || !sphere || !entity || entity->IsVehicle()) return;
    // Each write makes work for the physics.
    const std::optional<float> height = LockHeightOf(entity->playerState());
    if (height && Object().LocalPosition() != Up * *height) Object().SetLocalPosition(Up * *height);
    // Outside the test of the height, so the radius is kept up in each state. The default size of
    // 1 gives a radius of 2.
    if (sphere->Radius() != defaultSize * 2) sphere->SetRadius(defaultSize * 2);
}

} // namespace varno
