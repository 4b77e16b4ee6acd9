#pragma once

// What a pilot's skill does, and the button that equips it or leads to the matches that unlock it.

#include "ui/UIBase.h"

namespace varno {

class TFPilotSkill;

class TFSkillInfoComponent final : public UIBase<TFSkillInfoComponent> {
public:
    enum class EWidget { Title, Desc, CD, UpGradeBtn, EquipedBtn, lockedText, EquipedText };

    using UIBase::Refress;
    void Refress(const TFPilotSkill& skill);

private:
    void SetUIObject() override;

    int32_t skillRid = 0;
};

} // namespace varno
