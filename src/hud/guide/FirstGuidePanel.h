#pragma once

// The tutorial's overlay on the HUD: a page to begin and one to end, text boxes, and the arrows, circles, masks and
// hints that point at controls. It only obeys the guide events; the TutorialScript in its template sends them.

#include "ui/UIComponent.h"

namespace varno {

class FirstGuidePanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Battle/Prefab/BattleGuidePanel";
    enum class EWidget {
        FirstGuide,
        TextBox,
        ArrowInventory,
        CircleInventory,
        TextBox2,
        MaskInventory,
        LastGuide,
        ReturnBtn,
        DirRoot,
        TouchInventory,
        TextBox3,
        Script
    };

private:
    bool Init() override;
    void RegisterListener() override;

    void ShowPage(int32_t page);
    void ShowByBits(EWidget inventory, int32_t bits);
    void Reset();
};

} // namespace varno
