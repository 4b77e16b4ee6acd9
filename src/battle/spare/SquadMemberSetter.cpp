/*
 * Hands the squad members to their captain as soon as the component is created; without a captain
 * nothing happens.
 */
#include "battle/spare/SquadMemberSetter.h"

namespace varno {

DESCRIBE(SquadMemberSetter, Component) {
    fields("captain", &SquadMemberSetter::captain);
    fields("squadMembers", &SquadMemberSetter::squadMembers);
}

void SquadMemberSetter::OnCreated() {
    if (captain) captain->Lead(squadMembers);
}

} // namespace varno
