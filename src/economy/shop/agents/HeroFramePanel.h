#pragma once

// The grid of all agents. A touch on one opens his skills.

#include "economy/shop/agents/HeroInfo.h"
#include "ui/list/UIGridContainer.h"

namespace varno {

class HeroCell final : public UICellTemp {
public:
    enum class EWidget { HeroImg, Equiped, Locked, NameText };

    void SetCell(const ListItem& item) override;

private:
    void OnCellClicked(UIEvent*) override;

    Shared<HeroInfo> info;
};

class HeroFramePanel final : public UIGridContainer<HeroInfo, HeroCell> {
public:
    void SetActive(bool isActive) override;

private:
    void SetEventID() override;
};

} // namespace varno
