#pragma once

// The editor in which the player moves and scales the controls of a battle screen. It shows likenesses of them; what
// he saves reaches the real ones through their BattleUISetLoaders.

#include "core/settings/SettingTypes.h"
#include "ui/UIComponent.h"

namespace varno {

class SetableWidget;

class BattleUISetPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath_survival = "Exporter/UI/CustomSetting/Prefabs/BattlePanelSetPanel";
    static constexpr std::string_view windowPath_titan = "Exporter/UI/CustomSetting/Prefabs/BattleTitanPanelSetPanel";
    // The slots of the first are the values of EBattleUISetWidgetType.
    enum class EWidget { SetableWidgetRoot, CtrlWidget };

    // Its owner shows and hides it. None when that fails.
    static Ref<BattleUISetPanel> CreateWindow(EBattleType battleType);

    WindowKind KindOfWindow() const override { return WindowKind::OnTop; }

private:
    bool Init() override;
    void RegisterListener() override;
    void OnSetableWidgetDown(const Ref<SetableWidget>& widget);
    void OnScale(float scale);
    void ShowScale();
    void Quit();
    void RevokeAndLeave();
    void ResetValue();
    void SaveValue();

    EBattleType battleType = EBattleType::Survival;
    std::vector<Ref<SetableWidget>> widgets;
    Ref<SetableWidget> selectedWidget; // the one touched last
};

} // namespace varno
