#pragma once

// An agent as the list of agents shows him, with the skills that he offers.

#include "core/Engine.h"
#include "engine/ui/Image.h"
#include "ui/list/TemplateForCell.h"

namespace varno {

struct HeroSkillInfo final : TemplateForCell {
    // Text ids.
    int32_t name = 0;
    int32_t descrip = 0;
    int32_t cd = 0; // milliseconds
    Shared<Sprite> sprite;
    bool isEquiped = false;
};

struct HeroInfo final : TemplateForCell {
    // Text ids.
    int32_t name = 0;
    int32_t descrip = 0;
    Shared<Sprite> sprite;
    bool isLocked = false;
    // He is the one who goes into matches.
    bool isGoOn = false;
    // 0: not for that money.
    int32_t GoldNum = 0;
    int32_t SiliverNum = 0;
    // In the list.
    int32_t index = 0;
    Shared<HeroSkillInfo> selectedSkill;
    ElementList<HeroSkillInfo> skills = MakeShared<std::vector<Shared<HeroSkillInfo>>>();
};

} // namespace varno
