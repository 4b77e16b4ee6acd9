#pragma once

// The backpack window: what lies nearby, what the player carries, wears and shoots with. It is made with the battle and
// waits hidden. Its parts know each other only by the events PackPanel_*, and change nothing themselves: each button is
// a command, and the server's answer redraws them.

#include "ui/UIComponent.h"

namespace varno {

class PackPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Battle/Prefab/PackPanel";
    enum class EWidget {
        ItemListRoot,
        WeaponRoot,
        EquipmentRoot,
        TopRoot,
        BottomRoot,
        PickListRoot,
        ReturnBtn,
        HpWidget,
        ReturnArea
    };

private:
    bool Init() override;
    void RegisterListener() override;
    void OnPackPanelClosed();
};

} // namespace varno
