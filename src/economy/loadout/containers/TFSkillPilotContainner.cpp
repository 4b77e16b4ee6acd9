/*
 * Rebuilds the list of the pilot's skills from static rows, without any offer of the server. It
 * listens to the fields that decide which pilots the player has, because a skill can be unlocked
 * by a pilot who brings it, and to the level, the equipped skill and the skills he was given.
 */
#include "economy/loadout/containers/TFSkillPilotContainner.h"

#include "data/StaticDataManager.h"
#include "economy/loadout/items/TFPolit.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"

namespace varno {

void TFSkillPilotContainner::InitContainer() {
    subscriptions.Listen(ProxyModelIndex::PlayerPM_equipSkill, this, &TFSkillPilotContainner::UpdataPilotSkill);
    subscriptions.Listen(ProxyModelIndex::PlayerPM_skills, this, &TFSkillPilotContainner::UpdataPilotSkill);
    for (const auto field : TFPolit::ownedFields) {
        subscriptions.Listen(field, this, &TFSkillPilotContainner::UpdataPilotSkill);
    }
    subscriptions.Follow(ProxyModelIndex::PlayerPM_level, this, &TFSkillPilotContainner::UpdataPilotSkill);
    UpdataPilotSkill();
}

void TFSkillPilotContainner::UpdataPilotSkill() {
    const StaticDataManager& data = StaticDataManager::instance();
    // The loop only appends, so without this each refresh would list the skills once more.
    ClearAllElement();
    for (const auto& [offerRid, offer] : data.getShopSkillMap()) {
        const Row row = data.getSkill(offer->SkillID());
        if (row) elementList->emplace_back(MakeShared<TFPilotSkill>())->Adapt(*row);
    }
    SortContainer();
    FindEquiped();
    KeepSelection();
    TellChange();
}

} // namespace varno
