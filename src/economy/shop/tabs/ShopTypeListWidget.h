#pragma once

#include "ui/UIComponent.h"

namespace varno {

class ShopTypeCell;

// The shop's tabs. It chooses the first as it is initialised.
class ShopTypeListWidget final : public UIComponent {
public:
    enum class EWidget { Titan, Hat, Bag, Skill, SkillPassive, Agent, Parachute, Count };

    void ShowCounts();
    void OnFrame() override;

private:
    bool Init() override;
    void RegisterListener() override;
    void SetAnima(int32_t index);

    std::vector<Ref<ShopTypeCell>> typeCells;
    // The tab that stands out, and the one that is to as soon as both have come to rest.
    size_t oldIndex = 0;
    size_t wantedIndex = 0;
};

} // namespace varno
