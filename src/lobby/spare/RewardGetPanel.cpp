/*
 * Shows a list of rewards under two localized texts. The static openers fill the panel, and both
 * buttons merely hide it.
 */
#include "lobby/spare/RewardGetPanel.h"

#include "lobby/shell/rewards/AdvSupplyCell.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(RewardGetPanel, UIComponent) {}

void RewardGetPanel::SetUIObject() {
    grid = AddGrid<AdvSupplyCell>(EWidget::Grid);
    for (const EWidget button : {EWidget::CloseBtn, EWidget::Confirm}) OnClick(button, [this] { SetActive(false); });
}

void RewardGetPanel::OpenWithMultipleReward(int32_t titleId, int32_t descId, std::vector<Shared<LocalReward>> rewards) {
    // Opening comes first, because the texts and the grid are reached through the instance it
    // returns.
    const Ref<RewardGetPanel> panel = OpenScreen<RewardGetPanel>();
    panel->Widget<LocalizationText>(EWidget::Title)->SetId(titleId);
    panel->Widget<LocalizationText>(EWidget::Desc)->SetId(descId);
    panel->grid->Refresh(std::move(rewards));
}

} // namespace varno
