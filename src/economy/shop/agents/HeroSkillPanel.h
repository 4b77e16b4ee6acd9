#pragma once

// One agent with his skills, and arrows to the others. His model and his price belong to the shops' description window,
// which hears of him by HeroSelectedUpdate.

#include "ui/UIBase.h"

namespace varno {

class HeroSkillContainPanel;
struct HeroInfo;

class HeroSkillPanel final : public UIBase<HeroSkillPanel> {
public:
    enum class EWidget {
        SkillContain,
        NameText,
        descripText,
        PrewBtn,
        NextBtn,
        EquipedSkillBtn,
        EquiperdSkillText,
        CDText,
        TitleText,
        HeroName,
        HeroDesc
    };

    void SetActive(bool isActive) override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void RefressUI();
    void ShowSkill();
    void Browse(int32_t step);
    void ClickEquip();

    Ref<HeroSkillContainPanel> skillContain;
    Shared<HeroInfo> hero;
};

} // namespace varno
