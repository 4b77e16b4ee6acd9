#pragma once

// Names, in the lobby, the one item that is most worth a level-up. A touch leads there.

#include "economy/levelup/OwnedItem.h"
#include "ui/UIComponent.h"

namespace varno {

class TFRecommendedPanel final : public UIComponent {
public:
    enum class EWidget { NAME_TEXT, LV_TEXT };

    // The lowest of what the player fights with; when all that is at its limit, the best of the rest.
    static std::optional<OwnedItem> Recommended();

    // Hides itself when there is nothing, or nothing can be begun.
    void InitData();

private:
    bool Init() override;
    void RegisterListener() override;
    void OnUpgradeBtnClicked();

    std::optional<OwnedItem> shown;
};

} // namespace varno
