/*
 * Switches between pages on two levels: the panel chooses between titan matches and battle royale,
 * and each of these is a StatisticsTabs with two pages of its own. Activation runs downwards, so
 * showing the panel selects its first page, whose SetActive selects its own first tab. Hiding a
 * set of tabs hides both of its pages as well. SetPages has to run in Init, because the tabs
 * cannot be shown or hidden without pages.
 */
#include "lobby/boards/LobbyStatisticsPanel.h"

#include "lobby/boards/AnalysisPanel.h"
#include "lobby/boards/LobbyRankPanel.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "net/session/requests/BoardRequests.h"
#include "ui/widget/MultiToggle.h"
#include "ui/widget/SimpleToggleGroup.h"

namespace varno {

namespace {

// The other one goes first, and takes its spinner with it.
void ShowOneOfTwo(const std::array<Ref<UIComponent>, 2>& pages, int32_t index) {
    // The comparisons serve as indices: for 0, page 1 is hidden and page 0 shown; for 1 it is the
    // reverse.
    pages[index == 0]->SetActive(false);
    pages[index != 0]->SetActive(true);
}

} // namespace

DESCRIBE(LobbyTitanStatisticsWidget, UIComponent) {}
DESCRIBE(LobbyVarnoStatisticsWidget, UIComponent) {}
DESCRIBE(LobbyStatisticsPanel, UIComponent) {}

void StatisticsTabs::SetPages(const Slot& tabs, const Ref<UIComponent>& first, const Ref<UIComponent>& second) {
    toggleGroup = AddWidget<SimpleToggleGroup>(tabs);
    toggleGroup->OnClickCellCallBack = {this, &StatisticsTabs::Select};
    subWidgets = {first, second};
}

void StatisticsTabs::SetActive(bool isActive) {
    if (isActive) {
        Select(0);
    } else {
        // Each page is hidden through its own SetActive, since that is where LobbyRankPanel ends
        // its wait.
        for (const Ref<UIComponent>& page : subWidgets) page->SetActive(false);
    }
    UIComponent::SetActive(isActive);
}

void StatisticsTabs::Select(int32_t index) {
    ShowOneOfTwo(subWidgets, index);
    toggleGroup->SetHighlight(index);
}

bool LobbyTitanStatisticsWidget::Init() {
    const Ref<LobbyRankPanel> board = AddWidget<LobbyRankPanel>(EWidget::Rank);
    // Mode and type go into the board's key and requests, so they are set before it is first
    // shown.
    board->fightMode = EFightMode::Titan;
    board->rankType = ERankType::Score;
    SetPages(EWidget::TypeList, AddWidget<TitanAnalysisPanel>(EWidget::Stat), board);
    return true;
}

bool LobbyVarnoStatisticsWidget::Init() {
    // The leaderboard comes first here, so opening these tabs requests it at once.
    SetPages(EWidget::TypeList, AddWidget<LobbyRankPanel>(EWidget::Rank),
             AddWidget<AnalysisPanel>(EWidget::Statistics));
    return true;
}

bool LobbyStatisticsPanel::Init() {
    subWidgets = {AddWidget<LobbyTitanStatisticsWidget>(EWidget::Titan),
                  AddWidget<LobbyVarnoStatisticsWidget>(EWidget::Varno)};
    toggle = AddWidget<MultiToggle>(EWidget::Toggle);
    // Turns 0 into 1 and 1 into 0.
    OnClick(EWidget::Toggle, [this] { Select(1 - toggle->Value()); });
    OnClick(EWidget::ReturnBtn, [this] { ReturnPanelContainer::ReturnAndHide(*this); });
    SetActive(false);
    // The flag is static, so the figures are fetched once in a run of the program, even if the
    // panel is built again.
    if (std::exchange(firstOpen, false)) FetchStatData();
    return true;
}

void LobbyStatisticsPanel::SetActive(bool isActive) {
    // Read before the base call, after which the object would already count as active. Showing an
    // open panel again thus keeps the page that was chosen.
    const bool opens = isActive && !Object().Active();
    UIComponent::SetActive(isActive);
    if (!opens) return;
    SetPanelType(PanelType::SecondaryPanel);
    Select(0);
}

void LobbyStatisticsPanel::Select(int32_t index) {
    toggle->SetValue(index);
    ShowOneOfTwo(subWidgets, index);
}

} // namespace varno
