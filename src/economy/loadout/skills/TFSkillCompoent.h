#pragma once

// The skills on a loadout screen, with their level or the one that brings them.

#include "economy/loadout/items/TFItemSuper.h"
#include "ui/UIBase.h"

namespace varno {

class TFSkillCompoent final : public UIBase<TFSkillCompoent> {
public:
    enum class EWidget { Contain, Unlock };

    using UIBase::Refress;
    // The text has a place for the level.
    void Refress(std::vector<Shared<TFItemSuper>> skills, int32_t lockLevel, int32_t lockTextId, bool isLocked);

private:
    void SetUIObject() override;

    Ref<UIGridAdapter> adapter;
};

} // namespace varno
