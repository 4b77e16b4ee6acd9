/*
 * Makes a new node for a type number by calling the entry of creators at that index. The caller
 * owns the result, and a number outside the table gives null.
 */
#include "battle/flow/ZevavNodeFactory.h"

#include "battle/flow/nodes/ZevavActorMoveType.h"
#include "battle/flow/nodes/ZevavAnimator.h"
#include "battle/flow/nodes/ZevavCameraShake.h"
#include "battle/flow/nodes/ZevavMoveActor.h"
#include "battle/flow/nodes/ZevavPlayEffect.h"
#include "battle/flow/nodes/ZevavPlaySound.h"
#include "battle/flow/nodes/ZevavShootBullet.h"
#include "battle/flow/nodes/ZevavTargetPick.h"
#include "battle/flow/nodes/ZevavUnitTest.h"

namespace varno::ZevavNodeFactory {

namespace {

// Gives the kinds one signature, so that they fit in one table.
template<class Kind> std::unique_ptr<ZevavFunctionalNode> Make() { return std::make_unique<Kind>(); }

// By their type numbers.
constexpr std::unique_ptr<ZevavFunctionalNode> (*creators[])() = {
    Make<ZevavAnimator>, Make<ZevavPlayEffect>,    Make<ZevavPlaySound>,   Make<ZevavMoveActor>,  Make<ZevavTargetPick>,
    Make<ZevavUnitTest>, Make<ZevavActorMoveType>, Make<ZevavCameraShake>, Make<ZevavShootBullet>};

} // namespace

// The order of creators is the numbering: 4 makes a ZevavTargetPick, while 9, one past the end,
// makes nothing.
std::unique_ptr<ZevavFunctionalNode> Create(int32_t nodeType) {
    return nodeType >= 0 && nodeType < std::ssize(creators) ? creators[nodeType]() : nullptr;
}

} // namespace varno::ZevavNodeFactory
