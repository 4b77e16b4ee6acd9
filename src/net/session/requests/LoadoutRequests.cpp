#include "net/session/requests/LoadoutRequests.h"

#include "net/session/requests/SendRequest.h"

namespace varno {

void SwitchTFxSkill(int32_t skillRid) {
    pb::SwitchTFxSkillParam param;
    param.set_equipskill(skillRid);
    SendRequest(fb::VarnoChannel::TF_SWITCH_SKILL, param);
}

void RollTitanChip(pb::RollTitanChipType type) {
    pb::RollTitanChipParam param;
    param.set_rolltype(type);
    SendRequest(fb::VarnoChannel::TF_ROLL_TITAN_CHIP, param);
}

} // namespace varno
