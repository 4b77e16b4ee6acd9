#pragma once

// What a titan can do at its level.

#include "data/Row.h"
#include "data/Tables.h"
#include "economy/loadout/items/TFItemSuper.h"

#include <vector>

namespace varno {

class TitanSkillInfo final : public TFItemSuper {
public:
    TitanSkillInfo() : TFItemSuper(ItemType::TitanSkill) {}

    std::vector<Row<fbs::TextDisplay>> textList;
};

} // namespace varno
