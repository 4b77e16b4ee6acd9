/*
 * Keeps commands reusable through the pool: New fetches one, Clone copies one with targets of its
 * own, and OnRelease restores the empty state on which both rely.
 */
#include "game/commands/JovUserCommand.h"

#include "battle/entity/ShotRecords.h"

namespace varno {

JovUserCommand::JovUserCommand() = default;
JovUserCommand::~JovUserCommand() = default;

Lent<JovUserCommand> JovUserCommand::New() { return Lent<JovUserCommand>(SmartReferencePool::Fetch<JovUserCommand>()); }

Lent<JovUserCommand> JovUserCommand::Clone() const {
    Lent<JovUserCommand> copy = New();
    // Copies the plain part in one go. The targets are pooled objects with one holder each, so the
    // loop below makes new ones.
    static_cast<UserCommandValues&>(*copy) = *this;
    for (const Lent<JovShootTarget>& target : targetList) {
        copy->AddTarget(target->targetUId, target->hitOffset, target->hitPart, target->directlyHit);
    }
    copy->vehicleHitTargetList = vehicleHitTargetList;
    return copy;
}

void JovUserCommand::AddTarget(int32_t targetUId, int32_t hitOffset, int32_t hitPart, int32_t directlyHit) {
    JovShootTarget& target = *targetList.emplace_back(SmartReferencePool::Fetch<JovShootTarget>());
    target.targetUId = targetUId;
    target.hitOffset = hitOffset;
    target.hitPart = hitPart;
    target.directlyHit = directlyHit;
}

void JovUserCommand::OnRelease() {
    // Brings back the declared defaults, which are not all zero: actionButton becomes -1.
    static_cast<UserCommandValues&>(*this) = {};
    targetList.clear();
    vehicleHitTargetList.clear();
}

} // namespace varno
