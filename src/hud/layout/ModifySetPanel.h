#pragma once

// The section of the settings that leads to the editors of the two battle screens. In a match, only to its own.

#include "core/settings/SettingTypes.h"
#include "ui/UIComponent.h"

namespace varno {

class BattleUISetPanel;

class ModifySetPanel final : public UIComponent {
public:
    enum class EWidget { CustomBtn, CustomBtnTitan };

private:
    bool Init() override;
    static void Open(Ref<BattleUISetPanel>& editor, EBattleType battleType);

    Ref<BattleUISetPanel> survivalPanel, titanPanel;
};

} // namespace varno
