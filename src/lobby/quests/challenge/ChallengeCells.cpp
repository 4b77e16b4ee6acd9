/*
 * Fills the list cells of the challenge: day tabs, tasks with their rewards, and chests. Each cell
 * takes its record from the list item and asks the shared ChallengeTaskFaced for what the record
 * doesn't hold, such as the selected day, locks and whether the challenge is over. Clicks either
 * change the selected day, send a claim or lead the player to where the task is done.
 */
#include "lobby/quests/challenge/ChallengeCells.h"

#include "core/events/EventManager.h"
#include "engine/ui/Text.h"
#include "lobby/quests/TaskRoutes.h"
#include "lobby/quests/challenge/ChallengeTaskFaced.h"
#include "net/session/requests/QuestRequests.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/LocalReward.h"
#include "ui/widget/UIImage.h"

namespace varno {

namespace {

using TaskState = ChallengeTaskLocal::TaskState;

constexpr int32_t DayID = 18319, dayDoneTextId = 70152, dayLockedTextId = 18365;

// One of the things that a task or a chest gives.
class ChallengeRewardCell final : public UICellTemp {
public:
    enum class EWidget { Icon, Num };

    void SetCell(const ListItem& item) override {
        const auto reward = item.Record<LocalRewardWithOutQuality>();
        ShowRewardIcon(Widget<UIImage>(EWidget::Icon), *reward);
        Widget<Text>(EWidget::Num)->SetString(std::to_string(reward->num));
    }
};

DESCRIBE(ChallengeRewardCell, UICellTemp) {}

} // namespace

DESCRIBE(ChallengeDaysToggleCell, UICellTemp) {}
DESCRIBE(ChallengeTaskRewardCell, UICellTemp) {}
DESCRIBE(ChallengeTipsCell, UICellTemp) {}

void ChallengeDaysToggleCell::SetCell(const ListItem& item) {
    cont = item.Record<ChallengeTaskContainer>();
    const bool isSelected = ChallengeTaskFaced::GetInstance().IsSelectedElement(*cont);
    Widget(EWidget::NotSelect)->SetActive(!isSelected);
    Widget(EWidget::Select)->SetActive(isSelected);

    // A day is done when every task's reward has been taken, not merely when all tasks are
    // complete.
    const bool isDone = cont->CountOf(TaskState::HasGet) >= cont->GetAllElementCount();
    Widget<LocalizationText>(EWidget::Desc)->Format(isDone ? dayDoneTextId : DayID, {cont->GetUniqueID()});
    claimable = cont->CountOf(TaskState::NotReceive);
    // Nine is the last count written out; ten and more become "*".
    Widget<Text>(EWidget::Num)->SetString(claimable > 9 ? "*" : std::to_string(claimable));
    ShowLock();
}

// A day unlocks through the passing of time, which sends this cell no event, so the lock is
// checked again on every frame. Before the first SetCell there is no day to ask about.
void ChallengeDaysToggleCell::OnFrame() {
    if (cont) ShowLock();
}

bool ChallengeDaysToggleCell::IsLocked() const {
    return ChallengeTaskFaced::GetInstance().isLocked(cont->GetUniqueID());
}

void ChallengeDaysToggleCell::ShowLock() {
    const bool isLocked = IsLocked();
    Widget(EWidget::Locked)->SetActive(isLocked);
    // A locked day may already hold finished tasks, but its red point waits until the day opens.
    Widget(EWidget::RedPoint)->SetActive(claimable > 0 && !isLocked);
}

// A locked day answers with a notice and leaves the selection as it was. Otherwise the selection
// is set before the broadcast, so that whoever handles the event already finds the new day.
void ChallengeDaysToggleCell::OnCellClicked(UIEvent*) {
    if (IsLocked()) return EventManager::instance().BroadCast(EventID::LobbyIdNotify, dayLockedTextId);
    ChallengeTaskFaced::GetInstance().SetSelectedElement(cont);
    EventManager::instance().BroadCast(EventID::ChallengeDaysUpdate);
}

// The handlers are set once and read task at the time of the click, so they act on the record from
// the latest SetCell.
void ChallengeTaskRewardCell::SetUIObject() {
    grid = AddGrid<ChallengeRewardCell>(EWidget::Items);
    OnClick(EWidget::RecieveBtn, [this] {
        if (!ChallengeTaskFaced::IsOver()) GainChallengeTaskReward(task->GetUniqueID());
    });
    OnClick(EWidget::GotoBtn, [this] { GoToTask(task->type); });
}

void ChallengeTaskRewardCell::SetCell(const ListItem& item) {
    task = item.Record<ChallengeTaskLocal>();
    grid->Refresh(task->rewards);
    Widget<LocalizationText>(EWidget::NameText)->Format(task->desc, {task->param});
    Widget<Text>(EWidget::CurNum)->SetString(std::to_string(task->nowTotal));
    Widget<Text>(EWidget::MaxNum)->SetString(std::to_string(task->numTotal));
    // Each of the three task states shows exactly one of GotoBtn, RecieveBtn and CompleteText.
    Widget(EWidget::GotoBtn)->SetActive(task->state == TaskState::NotComplete);
    const bool leadsNowhere = LeadsNowhere(task->type);
    Widget<Image>(EWidget::GotoBtn)->SetColor(leadsNowhere ? Color{0.5f, 0.5f, 0.5f} : Color{});
    Widget(EWidget::GotoBtn)->Child("Face")->SetActive(!leadsNowhere);
    Widget(EWidget::RecieveBtn)->SetActive(task->state == TaskState::NotReceive);
    Widget(EWidget::CompleteText)->SetActive(task->state == TaskState::HasGet);
}

void ChallengeTipsCell::SetUIObject() { grid = AddGrid<ChallengeRewardCell>(EWidget::Context); }

void ChallengeTipsCell::SetCell(const ListItem& item) {
    const Shared<ChallengeChest> chest = item.Record<ChallengeChest>();
    const ChallengeTaskFaced& challenge = ChallengeTaskFaced::GetInstance();
    Widget<Image>(EWidget::Icon)->SetSprite(chest->icon);
    Widget<Text>(EWidget::Num)->SetString(std::to_string(chest->Active));
    grid->Refresh(chest->rewards);
    // Lit only after the time has run out and while the chest is still to be taken. With chests at
    // 20, 50 and 100 and an activity of 60, the one at 50 lights up.
    Widget(EWidget::HighLight)
        ->SetActive(challenge.timeLocal.IsTimeEnd() && !ChallengeTaskFaced::IsOver() &&
                    challenge.getChallengeChest().GetTopActiveChest() == chest);
}

} // namespace varno
