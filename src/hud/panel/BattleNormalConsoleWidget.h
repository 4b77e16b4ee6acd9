#pragma once

// The buttons that are there whatever the player does.

#include "ui/UIComponent.h"

namespace varno {

class SettingPanel;

class BattleNormalConsoleWidget final : public UIComponent {
public:
    enum class EWidget { SettingBtn, HelpBtn, YouMe };

private:
    bool Init() override;
    void OpenSettings();

    Ref<SettingPanel> settingPanel;
};

} // namespace varno
