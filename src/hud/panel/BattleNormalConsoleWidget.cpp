#include "hud/panel/BattleNormalConsoleWidget.h"

#include "hud/panel/BattleSupportPanel.h"

namespace varno {

DESCRIBE(BattleNormalConsoleWidget, UIComponent) {}

bool BattleNormalConsoleWidget::Init() {
    OnClick(EWidget::HelpBtn, [] { BattleSupportPanel::Open(); });
    return true;
}

} // namespace varno
