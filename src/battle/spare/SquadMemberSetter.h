#pragma once

// Makes a squad of bots that stand in one scene or template:
//
//     components: [SquadMemberSetter: { captain: Sergeant, squadMembers: [Left, Right] }]

#include "battle/bots/BaseScript.h"

#include <vector>

namespace varno {

class SquadMemberSetter final : public Component {
public:
    Ref<BaseScript> captain;
    std::vector<Ref<BaseScript>> squadMembers;

    void OnCreated() override;
};

} // namespace varno
