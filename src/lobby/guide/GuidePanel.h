#pragma once

// The picture guide: a few pages on the battle royale, or on titan matches, to leaf through in a circle.

#include "core/events/EventID.h"
#include "ui/UIComponent.h"

namespace varno {

class GuidePanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Lobby/Prefabs/GuidePanel";
    static constexpr Event openedBy = EventID::GuidePanel_Opened;
    enum class EWidget { ReturnBtn, PreBtn, NextBtn, GuideInventory, TitanInventory };
    enum class Type : int32_t { Normal, Titan };

private:
    bool Init() override;
    void RegisterListener() override;

    void Open(int32_t type);
    void ShowPage(int32_t page);

    Type curType = Type::Normal;
    int32_t index = 0;
};

} // namespace varno
