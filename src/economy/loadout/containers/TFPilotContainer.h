#pragma once

// The pilots whom the player can be, and the two weapons that he carries as any of them.

#include "economy/loadout/containers/PreparedContainWithTag.h"
#include "economy/loadout/items/TFBasePilot.h"
#include "economy/loadout/items/TFPolit.h"

namespace varno {

class TFPilotContainer final : public PreparedContainWithTag<TFPolit> {
public:
    TFPilotContainer() : PreparedContainWithTag(TFItemSuper::ItemType::Pilot, EventID::AgentUpdate) {}

    void InitContainer() override;
    const Shared<TFBasePilot>& GetWeapones() const { return tfBasePilot; }

private:
    void UpateShopPolit();
    void UpatePolitWeapone();

    const Shared<TFBasePilot> tfBasePilot = MakeShared<TFBasePilot>(kind);
};

} // namespace varno
