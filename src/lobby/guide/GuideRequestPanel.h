#pragma once

#include "ui/UIComponent.h"

namespace varno {

// Asks whether the player wants the titan tutorial. Who has done it already only confirms.
class GuideRequestPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Lobby/Prefabs/GuideRequestPanel";
    enum class EWidget { WatchBtn, SkipBtn, GuideRoot, ConfirmBtn };

    void SetActive(bool isActive) override;

private:
    bool Init() override;
    void Watch();
    void Skip();
};

} // namespace varno
