#pragma once

// On a control that the player may move and scale; its window initialises it. What is stored is a place in the
// control's parent, so that must fill the screen, as in the editor.
//
//     components: [BattleUISetLoader: { widgetType: JumpBtn }]

#include "core/settings/SettingTypes.h"
#include "ui/UIComponent.h"

namespace varno {

class BattleUISetLoader final : public UIComponent {
public:
    EBattleUISetWidgetType widgetType = EBattleUISetWidgetType::LensBtn;

private:
    bool Init() override;
    void RegisterListener() override;
    void OnApplyChange();
};

} // namespace varno
