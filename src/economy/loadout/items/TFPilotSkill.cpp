#include "economy/loadout/items/TFPilotSkill.h"

#include "data/Row.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"
#include "titan_generated.h"

namespace varno {

void TFPilotSkill::Adapt(const fbs::Skill& row) {
    rid = row.Rid();
    SetUniqueID(rid);
    iconPath = TextOf(row.Icon());
    title = row.Title();
    desc = row.Describe();
    cd = row.Cd() / 1000;
    isEquiped = rid == Models().PlayerPM()->equipSkill;
    levelUnlocked = row.RequireLevel();
    // A beginner begins with one.
    isUnlocked = isEquiped || Models().PlayerPM()->level >= levelUnlocked;
    sort = -levelUnlocked;
}

} // namespace varno
