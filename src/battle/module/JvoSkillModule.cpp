/*
 * Holds an entity's skills and passes their use on. Init empties the list and lets AddCarriedSkill
 * fill it from the server's record; vehicles override that step to read a record of their own.
 * UseSkill ignores an rid that is not in the list.
 */
#include "battle/module/JvoSkillModule.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "data/StaticDataManager.h"
#include "engine/base/Log.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightVehiclePM.h"

#include <algorithm>

namespace varno {

void JvoSkillModule::Init(JovAbstractPlayer& owner) {
    JovBaseModule::Init(owner);
    // Init runs again with a new body; without this the carried skill would be listed twice.
    m_skills.clear();
    AddCarriedSkill();
}

void JvoSkillModule::AddCarriedSkill() {
    const Shared<RemoteFightPlayerPM> player = JovUtility::GetPlayerPm(PlayerId());
    // An rid of 0 means that no skill is carried. The list then stays empty and GetSkillID answers
    // -1.
    if (!player || player->carriedSkillRId == 0) return;
    AddSkill(player->carriedSkillRId);
    if (Entity()->IsLocalPlayer()) Log::Info("Init HostPlayer ID skill ID :{}", player->carriedSkillRId);
}

void JovVehicleSkillModule::AddCarriedSkill() {
    const Shared<FightVehiclePM> vehicle = JovUtility::GetVehiclePm(PlayerId());
    if (!vehicle || vehicle->carriedSkillRId == 0) return;
    AddSkill(vehicle->carriedSkillRId);
    Log::Info("Init Vehcile ID skill ID :{}", vehicle->carriedSkillRId);
}

void JvoSkillModule::AddSkill(int32_t rid) {
    // SkillBase::Init may read the cooldown from this row, so an rid without one must stop here.
    if (!StaticDataManager::instance().getSkill(rid)) {
        return Log::Warning("JvoSkillModule AddSkill Failed skillID:{}", rid);
    }
    m_skills.emplace_back().Init(*Entity(), rid);
}

const SkillBase* JvoSkillModule::getSkill(int32_t rid) const {
    const auto found = std::ranges::find(m_skills, rid, &SkillBase::skillID);
    // The pointer leads into the vector, so adding a skill or calling Init again can make it
    // invalid.
    return found != m_skills.end() ? &*found : nullptr;
}

void JvoSkillModule::UseSkill(int32_t rid) const {
    const SkillBase* skill = getSkill(rid);
    if (skill && Entity()) skill->UseSkill(*Entity());
}

} // namespace varno
