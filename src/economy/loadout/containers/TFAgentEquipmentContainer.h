/*
 * Keeps the list of the pilot's armour under tabs, and refreshes it either from the shop's offers
 * or from the owned records alone.
 */
#pragma once

// The pilot's armour.

#include "economy/loadout/containers/PreparedContainWithTag.h"
#include "economy/loadout/items/TFEquipment.h"

namespace varno {

class TFAgentEquipmentContainer final : public PreparedContainWithTag<TFEquipment> {
public:
    TFAgentEquipmentContainer()
        : PreparedContainWithTag(TFItemSuper::ItemType::PilotArmor, EventID::AgentArmorUpdate) {}

    void InitContainer() override;

private:
    void UpateShopPolit();
    void UpatePolit();
};

} // namespace varno
