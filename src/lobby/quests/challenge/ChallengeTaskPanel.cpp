/*
 * Shows the challenge's days, the tasks of the selected day and the panel of chests, all read from
 * the shared ChallengeTaskFaced. Opening the panel and the ChallengeDaysUpdate event both lead to
 * RefressUI, which redraws the lists, while the remaining time is written on every frame. Closing
 * calls back into that shared object to clear it.
 */
#include "lobby/quests/challenge/ChallengeTaskPanel.h"

#include "engine/ui/Text.h"
#include "lobby/quests/challenge/ChallengeCells.h"
#include "lobby/quests/challenge/ChallengeTashSlider.h"
#include "lobby/quests/challenge/ChallengeTaskFaced.h"
#include "lobby/quests/challenge/ChallengeTipsPanel.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "ui/list/UIGridAdapter.h"

namespace varno {

DESCRIBE(ChallengeTaskPanel, UIComponent) {}

void ChallengeTaskPanel::SetUIObject() {
    slider = AddWidget<ChallengeTashSlider>(EWidget::Slider);
    daysGrid = AddGrid<ChallengeDaysToggleCell>(EWidget::DaysGrid);
    rewardGrid = AddGrid<ChallengeTaskRewardCell>(EWidget::RewardGrid);
    tips = AddWidget<ChallengeTipsPanel>(EWidget::Tips);
    OnClick(EWidget::RetBtn, [this] { ReturnPanelContainer::ReturnAndHide(*this); });
    for (const EWidget way : {EWidget::LastReward, EWidget::Show}) OnClick(way, [this] { tips->SetActive(true); });
    SetActive(false);
}

void ChallengeTaskPanel::RegisterListener() {
    Listen(openedBy, &ChallengeTaskPanel::OpenPanel);
    Listen(EventID::ChallengeDaysUpdate, &ChallengeTaskPanel::RefressUI);
}

void ChallengeTaskPanel::OpenPanel() {
    SetPanelType(PanelType::TertiaryPanel);
    SetActive(true);
    RefressUI();
}

void ChallengeTaskPanel::RefressUI() {
    const ChallengeTaskFaced& challenge = ChallengeTaskFaced::GetInstance();
    daysGrid->Refresh(challenge.GetAllElement());
    // Without a selected day the reward grid is not refreshed, and the other parts still are.
    if (const auto& day = challenge.GetSelectedElement()) rewardGrid->Refresh(day->GetAllElement());
    tips->Refress();
    slider->Refress();
}

void ChallengeTaskPanel::OnFrame() {
    const LocalTime& time = ChallengeTaskFaced::GetInstance().timeLocal;
    // Once the time has ended the text is hidden, though its string is still written.
    Widget(EWidget::Time)->SetActive(!time.IsTimeEnd());
    Widget<Text>(EWidget::Time)->SetString(time.GetRemainTimeOneParam());
}

void ChallengeTaskPanel::SetActive(bool isActive) {
    // Hiding the page also hides the chests on it, so the page comes back without them.
    if (!isActive) SetActiveSafely(tips, false);
    UIComponent::SetActive(isActive);
}

void ChallengeTaskPanel::Close() {
    UIComponent::Close();
    ChallengeTaskFaced::GetInstance().ClearConitainer();
}

} // namespace varno
