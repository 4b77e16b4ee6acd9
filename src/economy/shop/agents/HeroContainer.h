#pragma once

// The agents that are for sale or the player's, one of whom is selected. It lives as long as the UpGradePanel, and
// tells of every change with HeroSelected and HeroSkillSelected.

#include "core/events/Subscriptions.h"
#include "economy/shop/agents/HeroInfo.h"
#include "ui/list/TemplateModel.h"

namespace varno {

class HeroContainer final : public TemplateForContainer<HeroContainer, HeroInfo> {
public:
    void InitContainer() override;
    void ClearMQWhileClose() override { subscriptions.Clear(); }

    void SetSelectedElement(const Shared<HeroInfo>& hero) override;
    // Of the selected agent.
    void SetSelectedSkill(const Shared<HeroSkillInfo>& skill);

    // An agent was ordered. The player is congratulated when he next changes agents.
    bool IsBuyHeroSet = false;

private:
    void SetData();
    void SetAgentData();
    void SetSkillData();
    void TellSkills() const;

    Subscriptions subscriptions;
};

} // namespace varno
