#pragma once

// The window for all that is done with titan chips. It shows one of four screens at a time, each of which comes to the
// front by saying WaferPanel_TopWidget_Changed, and the return button leads back through those that were covered.

#include "ui/UIComponent.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class WaferEquipPanel;
class WaferTitanInfo;

class WaferPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::TFWaferPanelPath;
    enum class EWidget {
        ReturnBtn,
        EquipRoot,
        GacyaRoot,
        GacyaHandleRoot,
        ComposeRoot,
        RenameDialog,
        GainDialog,
        WaferTip
    };

    // With the pages of this titan, or with the pools to roll from. Nothing happens without a titan.
    static void Open(varno::PanelType type, bool toEquip, const Shared<WaferTitanInfo>& titan);

    void SetActive(bool isActive) override;

private:
    bool Init() override;
    void RegisterListener() override;
    void OnOpen(bool toEquip);
    void OnTopWidgetChanged(const Ref<UIComponent>& widget);
    void OnReturnClicked();

    Ref<WaferEquipPanel> equipPanel;
    Ref<UIComponent> gacyaSelectPanel;
    Ref<UIComponent> renameDialog;
    Ref<UIComponent> tip;
    // The screen in front, and those that it covers.
    Ref<UIComponent> cachedWidget;
    std::vector<Ref<UIComponent>> widgetStack;
};

} // namespace varno
