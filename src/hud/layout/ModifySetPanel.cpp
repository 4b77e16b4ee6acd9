/*
 * Opens the layout editor of either battle screen from its button. An editor is created at the
 * first click and kept for later ones.
 */
#include "hud/layout/ModifySetPanel.h"

#include "game/states/GameManager.h"
#include "game/utility/FightMode.h"
#include "hud/layout/BattleUISetPanel.h"

namespace varno {

DESCRIBE(ModifySetPanel, UIComponent) {}

bool ModifySetPanel::Init() {
    OnClick(EWidget::CustomBtn, [this] { Open(survivalPanel, EBattleType::Survival); });
    OnClick(EWidget::CustomBtnTitan, [this] { Open(titanPanel, EBattleType::Titan); });
    if (GameManager::instance().stateMachine.IsIn(EStateType::BattleState))
        Widget(JovUtility::IsTitanMode() ? EWidget::CustomBtn : EWidget::CustomBtnTitan)->SetActive(false);
    return true;
}

void ModifySetPanel::Open(Ref<BattleUISetPanel>& editor, EBattleType battleType) {
    // A failed creation leaves the reference empty, so the next click tries again.
    if (!editor) editor = BattleUISetPanel::CreateWindow(battleType);
    SetActiveSafely(editor, true);
}

} // namespace varno
