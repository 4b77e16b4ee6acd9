#pragma once

// The picture guide: a few pages on the battle royale, or on titan matches, to leaf through in a circle.

#include "core/events/EventID.h"
#include "ui/UIComponent.h"

namespace varno {

enum class EGuidePictures : int32_t { Normal, Titan };

class GuidePanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Lobby/Prefabs/GuidePanel";
    static constexpr Event openedBy = EventID::GuidePanel_Opened;
    enum class EWidget { ReturnBtn, PreBtn, NextBtn, GuideInventory, TitanInventory };

private:
    bool Init() override;
    void RegisterListener() override;

    void Open(EGuidePictures pictures);
    void ShowPage(int32_t page);

    EGuidePictures curType = EGuidePictures::Normal;
    int32_t index = 0;
};

} // namespace varno
