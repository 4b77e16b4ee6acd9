#pragma once

#include "data/Tables.h"
#include "economy/loadout/items/TFBasePilot.h"

namespace varno {

struct PilotTitanPM;

class TFTitan final : public TFBasePilot {
public:
    using TFBasePilot::TFBasePilot;

    void Adapt(const pb::TFxShopItemDTO& offer);
    void Adapt(const PilotTitanPM& record, bool hasInit);

    TFDescBase HP;
    TFDescBase defend;
    TFDescBase speed; // km/h
    int32_t weakness = 0;
    // Its level from which it has skills. With 0 it never has any.
    int32_t SkillUnlock = 0;
    // Each a TitanSkillInfo.
    std::vector<Shared<TFItemSuper>> skillList;

private:
    void SetTitan();
    void SetSkills(Row<fbs::TFxTitanAttribute> levelRow);
};

} // namespace varno
