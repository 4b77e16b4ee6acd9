#pragma once

// A card with one chip and what can be done with it: put it on the page, take it off, or level it up. For a prize that
// a finger rests on, it stands beside that and has no buttons. A touch around the card closes it.

#include "ui/UIComponent.h"

namespace engine {
class Rectangle;
}

namespace varno {

class WaferInfo;
class WaferPageInfo;
class WaferView;
struct WaferStaticInfo;

class WaferTipWidget final : public UIComponent {
public:
    enum class EWidget { Cell, UnEquipBtn, EquipBtn, ComposeBtn, Tip };

    void Hide();

private:
    bool Init() override;
    void RegisterListener() override;

    void ShowChip(const Shared<WaferInfo>& chip, const Shared<WaferPageInfo>& page);
    void ShowKind(const WaferStaticInfo* kind, UIEvent* press);
    // Without a chip it has no buttons.
    void Show();
    void OnComposeClicked();
    void OnEquipClicked();
    void OnUnEquipClicked();

    Ref<WaferView> view;
    Ref<Rectangle> tipTrans;
    Shared<WaferInfo> selectedWaferInfo;
    Shared<WaferPageInfo> selectedPageInfo;
};

} // namespace varno
