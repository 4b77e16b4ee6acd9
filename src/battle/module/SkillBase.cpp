/*
 * Sets up a skill's id, data and cooldown, and sends its use as a command. The cooldown is the one
 * the server names, or else the one in the skill's row.
 */
#include "battle/module/SkillBase.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "data/StaticDataManager.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightVehiclePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"

namespace varno {

namespace {

// In milliseconds, after chips and levels. 0 where the server has named none.
int32_t CooldownFromServer(const JovAbstractPlayer& owner) {
    if (owner.IsVehicle()) {
        const Shared<FightVehiclePM> vehicle = JovUtility::GetVehiclePm(owner.entityUid);
        return vehicle ? vehicle->carriedSkillCd : 0;
    }
    const auto& host = Models().FightPlayerPM();
    // The player record read here is the host's own, so other players get 0 and with it the
    // cooldown of the row.
    return host && host->uid == owner.entityUid ? host->skillCooldown : 0;
}

} // namespace

void SkillBase::Init(const JovAbstractPlayer& owner, int32_t rid) {
    skillID = rid;
    skillData = StaticDataManager::instance().getSkill(rid);
    const int32_t named = CooldownFromServer(owner);
    // With 0 from the server and 12000 in the row the cooldown is 12 seconds; with 9500 from the
    // server it is 9.5, whatever the row says.
    skillCD = static_cast<float>(named != 0 ? named : skillData->Cd()) / 1000;
}

void SkillBase::UseSkill(JovAbstractPlayer& entity) const { JovCommoncmd::SendUseSkill(entity); }

} // namespace varno
