/*
 * Lets the player set a number on a slider and drops that many of the selected stack. SetActive
 * prepares the slider each time the widget is shown, the slider's changes keep curCount current,
 * and the confirm event sends it. The stack is looked up afresh through the selected cell at each
 * step.
 */
#include "hud/backpack/window/PackDropWidget.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/ItemDataManager.h"
#include "battle/item/data/JovAmmoData.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/Fighters.h"
#include "hud/HudEvents.h"
#include "hud/backpack/window/PackItemCell.h"

namespace varno {

DESCRIBE(PackDropWidget, UIComponent) {}

bool PackDropWidget::Init() {
    countSlider = Widget<Slider>(EWidget::CountSlider);
    countSlider->SetWholeNumbers(true);
    curCountText = Widget<Text>(EWidget::CurCountText);
    maxCountText = Widget<Text>(EWidget::MaxCountText);
    OnClick(EWidget::ConfirmBtn, EventID::PackPanel_ConfirmBtn_Clicked);
    OnClick(EWidget::CancelBtn, EventID::PackPanel_CancelBtn_Clicked);
    return true;
}

void PackDropWidget::RegisterListener() {
    Listen(countSlider->changed, &PackDropWidget::OnCountSliderChanged);
    Listen(EventID::PackPanel_Item_Selected, [this](const Ref<PackBaseCell>& cell) { selectedCell = cell; });
    Listen(EventID::PackPanel_ConfirmBtn_Clicked, &PackDropWidget::OnConfirmBtnClicked);
}

void PackDropWidget::SetActive(bool isActive) {
    UIComponent::SetActive(isActive);
    const PackItemCellInfo* stack = Stack();
    // Hiding stops here and leaves curCount alone, so a confirmation still has its number even if
    // PackBottomWidget hides this widget first.
    if (!isActive || !stack) return;
    const JovAmmoData* ammunition = ItemDataManager::instance().GetData<JovAmmoData>(stack->rid);
    maxCountText->SetString(std::to_string(stack->count));
    // The maximum goes before the value, so that the value is set within this stack's range.
    countSlider->SetMaximum(static_cast<float>(stack->count));
    // For 45 rounds with a miMaxClip of 30 the suggestion is 30; 45 of anything else suggests 45.
    countSlider->SetValue(static_cast<float>(ammunition ? ammunition->miMaxClip : stack->count));
    // The slider says nothing when it stood there already.
    OnCountSliderChanged(countSlider->Value());
}

void PackDropWidget::OnCountSliderChanged(float value) {
    curCount = ToInteger(value);
    curCountText->SetString(std::to_string(curCount));
}

void PackDropWidget::OnConfirmBtnClicked() {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    // Not const, because its count is lowered below: after 30 of 45 are dropped, the question
    // opens again with 15.
    PackItemCellInfo* stack = Stack();
    if (!host || !stack || curCount <= 0) return;
    JovCommoncmd::SendDropItem(*host, stack->rid, curCount);
    // For a second drop that comes before the server's answer.
    stack->count -= curCount;
}

PackItemCellInfo* PackDropWidget::Stack() const {
    return selectedCell ? selectedCell->Info<PackItemCellInfo>() : nullptr;
}

} // namespace varno
