/*
 * Pairs a grid with its cell type: activating the grid fills it for the selected agent, and each
 * cell keeps the skill it was last given.
 */
#pragma once

// The grid of the selected agent's skills.

#include "economy/shop/agents/HeroInfo.h"
#include "ui/list/UIGridContainer.h"

namespace varno {

class HeroSkillCell final : public UICellTemp {
public:
    enum class EWidget { HeroImg, Selected, Equiped };

    void SetCell(const ListItem& item) override;

private:
    void OnCellClicked(UIEvent*) override;

    Shared<HeroSkillInfo> info;
};

class HeroSkillContainPanel final : public UIGridContainer<HeroSkillInfo, HeroSkillCell> {
public:
    void SetActive(bool isActive) override;

private:
    void SetEventID() override;
};

} // namespace varno
