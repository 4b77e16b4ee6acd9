#pragma once

// Holds the containers of the two loadout screens, from the making of each screen to its end.
//
//     if (const auto titans = PreparedFactory::GetTitanContain()) Show(titans->GetSelectedElement());

#include "economy/loadout/containers/TFAgentEquipmentContainer.h"
#include "economy/loadout/containers/TFPilotContainer.h"
#include "economy/loadout/containers/TFSkillPilotContainner.h"
#include "economy/loadout/containers/TFTitanContainer.h"
#include "economy/loadout/containers/TFWeaponeContainer.h"

namespace varno {

class PreparedFactory {
public:
    // Titans and their weapons. What is there already stays as it is.
    static void InitTitanData();
    static void ClearTitanContain();
    // Pilots, armour, skills and the pilot's weapons.
    static void InitPilotData();
    static void ClearPilotContain();

    // None outside of that time.
    static Shared<TFTitanContainer> GetTitanContain();
    static Shared<TFWeaponeContainer> GetTitanWeaponeContain();
    static Shared<TFPilotContainer> GetPilotContain();
    static Shared<TFAgentEquipmentContainer> GetAgentEquipContain();
    static Shared<TFSkillPilotContainner> GetPilotSkillContain();
    static Shared<TFWeaponeContainer> GetPilotWeaponeContain();
    // Also none for the kinds that have no tabs.
    static Shared<ITFToggleContain> GetToggleContain(TFItemSuper::ItemType kind);
};

} // namespace varno
