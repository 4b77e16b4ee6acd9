#include "economy/loadout/items/TFPilotSkill.h"

#include "data/StaticDataManager.h"
#include "economy/loadout/items/TFPolit.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"
#include "titan_generated.h"

#include <algorithm>

namespace varno {

namespace {

// He was given it, or one of his pilots brought it along. The very first comes with a level all the same.
bool IsHis(int32_t rid) {
    const StaticDataManager& data = StaticDataManager::instance();
    const auto brings = [&](int32_t agent) { return std::ranges::count(Each(data.getAgent(agent)->Skill()), rid) > 0; };
    return std::ranges::count(*Models().PlayerPM()->skills, rid) > 0 ||
           (rid != data.GetGameConfig()->DefaultSkill() && std::ranges::any_of(TFPolit::OwnedAgents(), brings));
}

} // namespace

void TFPilotSkill::Adapt(const fbs::Skill& row) {
    rid = row.Rid();
    SetUniqueID(rid);
    iconPath = TextOf(row.Icon());
    title = row.Title();
    desc = row.Describe();
    cd = row.Cd() / 1000;
    isEquiped = rid == Models().PlayerPM()->equipSkill;
    levelUnlocked = row.RequireLevel();
    isPassive = row.IsPassive() != 0;
    isUnlocked = isEquiped || Models().PlayerPM()->level >= levelUnlocked || IsHis(rid);
    sort = -levelUnlocked;
}

} // namespace varno
