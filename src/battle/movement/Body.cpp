/*
 * Turns a person's state into the settings of his ActorController by way of one table, and does
 * the sums for deep water. TakeShape changes the body it is given, while the water functions just
 * read it and leave the moving to their caller. They measure from the one swim height, less the
 * body's radius where he floats.
 */
#include "battle/movement/Body.h"

#include "core/values/BattleTuning.h"
#include "engine/actor/ActorController.h"

#include <algorithm>

namespace varno {

namespace {

struct BodyShape {
    EPlayerState state;
    ActorController::Posture posture;
    bool hasWeight = true; // he falls, and keeps to the ground
    bool leans = false;
};

constexpr BodyShape bodyShapes[] = {
    {E_PLAYER_ST_STAND, ActorController::Standing},
    {E_PLAYER_ST_CROUCH, ActorController::Crouching},
    {.state = E_PLAYER_ST_GROVEL, .posture = ActorController::Prone, .leans = true},
    {E_PLAYER_ST_RISING, ActorController::InTheAir},
    {E_PLAYER_ST_FALLING, ActorController::InTheAir},
    {E_PLAYER_ST_DYING, ActorController::Prone},
    {.state = E_PLAYER_ST_SWIM, .posture = ActorController::Swimming, .hasWeight = false},
    {.state = E_PLAYER_ST_PARACHUTING, .posture = ActorController::InTheAir, .hasWeight = false}};

float HeightAfloat(const ActorController& body) { return JovUtility::c_swim_height - body.overlapRadius; }

} // namespace

void TakeShape(ActorController& body, EPlayerState state) {
    const BodyShape* shape = std::ranges::find(bodyShapes, state, &BodyShape::state);
    if (shape == std::end(bodyShapes)) return;
    body.bodyShapeMask = shape->posture;
    // Gravity doubles as a mark of the swimmer's shape: FallOrSwim compares it with whether he
    // swims.
    body.gravity = body.forceGrounding = shape->hasWeight;
    body.orientToGround = shape->leans;
    if (state == E_PLAYER_ST_SWIM) body.SetGroundPlatform(nullptr);
}

bool IsOutOfDepth(const ActorController& body, Vec3 towardsHead) {
    return (body.Object().Position() + towardsHead * body.overlapRadius).y < JovUtility::c_swim_height;
}

bool IsAshore(const ActorController& body) {
    // Afloat he rests at HeightAfloat, so one who touches ground must be higher than that by more
    // than the grounding distance.
    const float least =
        body.IsGrounded() ? HeightAfloat(body) + body.forceGroundingDistance : JovUtility::c_swim_height;
    return body.Object().Position().y > least;
}

float LiftOfWater(const ActorController& body, float deltaTime) {
    // Of the gap to the floating height a share of 0.1 covers 0.09 and one of 0.5 a quarter, so he
    // nears it without passing it.
    const float share = Clamp01(body.stepDownSpeed * deltaTime);
    return (HeightAfloat(body) - body.Object().Position().y) * (1 - share) * share;
}

} // namespace varno
