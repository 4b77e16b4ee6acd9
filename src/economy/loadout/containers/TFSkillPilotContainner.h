#pragma once

// The pilot's skills, in the order in which his level brings them.

#include "economy/loadout/containers/PreparedItemContain.h"
#include "economy/loadout/items/TFPilotSkill.h"

namespace varno {

class TFSkillPilotContainner final : public PreparedItemContain<TFPilotSkill> {
public:
    TFSkillPilotContainner() : PreparedItemContain(TFItemSuper::ItemType::PilotSkill, EventID::TFPilotSkillUpdate) {}

    void InitContainer() override;

private:
    void UpdataPilotSkill();
};

} // namespace varno
