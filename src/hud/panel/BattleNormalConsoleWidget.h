#pragma once

// The buttons that are there whatever the player does.

#include "ui/UIComponent.h"

namespace varno {

class BattleNormalConsoleWidget final : public UIComponent {
public:
    enum class EWidget { SettingBtn, HelpBtn, YouMe };

private:
    bool Init() override;
};

} // namespace varno
