/*
 * Declares the panel that joins a grid of skills with a component for the selected one.
 */
#pragma once

// The list from which the pilot's skill is chosen.

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class TFSkillInfoComponent;

class TFSkillquipedPanel final : public UIBase<TFSkillquipedPanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::tfSkillEquipedPath;
    static constexpr Event openedBy = EventID::TFSkillEquipedOpen;
    enum class EWidget { RetBtn, Contain, SkillInfo };

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void OpenPanel();
    void UpdatePilotSkill();

    // SetUIObject fills both, and UpdatePilotSkill uses them without a check, so it must run
    // later.
    Ref<UIGridAdapter> contain;
    Ref<TFSkillInfoComponent> skillInfo;
};

} // namespace varno
