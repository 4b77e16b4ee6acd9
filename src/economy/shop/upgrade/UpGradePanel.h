#pragma once

// What the player takes into a battle royale: the levels of backpack and hat, and his agents. The figure in the middle
// and the words under it are the shops' (ShopDescWidget), and follow this screen while it is shown.

#include "economy/shop/upgrade/UpGradeType.h"
#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class BuyUseChipComponent;
class HeroFramePanel;
class HeroSkillPanel;
class ShopDescWidget;
class UpBackPackPanel;
class UpGradeToggleGroup;
class UpHatPanel;

class UpGradePanel final : public UIBase<UpGradePanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::UpGradePanelPath;
    static constexpr Event openedBy = EventID::OpenUpGradePanel;
    enum class EWidget { GroupToggle, UpHat, UpBackPack, HeroFrame, BuyBtn, returnBtn, SkillPanel, ShopBtn };

    static void Open(UpGradeType tab);

    WindowKind KindOfWindow() const override { return WindowKind::Below; }
    void SetActive(bool isActive) override;
    void Close() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void RemoveListener() override;

    void OpenPanel();
    void UpGradeSelected(int32_t index);
    void ShowTab();
    void HeroSkillSetPanel(bool isOpen);
    void ClickReturnBtn();
    void ClickGotoShopBtn();

    Ref<ShopDescWidget> descWidget;
    Ref<UpGradeToggleGroup> groupToggle;
    Ref<UpHatPanel> upHat;
    Ref<UpBackPackPanel> upBackPack;
    Ref<HeroFramePanel> heroFrame;
    Ref<BuyUseChipComponent> buyBtn;
    Ref<HeroSkillPanel> skillPanel;
    UpGradeType oldIndex = UpGradeType::bag;
};

} // namespace varno
