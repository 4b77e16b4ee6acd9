/*
 * Builds the challenge from its static config and keeps it in step with the player's record. Tasks
 * are grouped into days, each day subscribes to the task records and updates its own tasks, and
 * the chests form a separate list sorted by cost. The lobby's cells read states, locks and the
 * best chest from here. Subscriptions are bound to these objects, so they must be cleared before
 * the lists are replaced or emptied.
 */
#include "lobby/quests/challenge/ChallengeTaskFaced.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/widget/LocalReward.h"

#include "common_generated.h"
#include "economy_generated.h"

#include <algorithm>

namespace varno {

namespace {

template<class Goods> QuestRewards RewardsOfDrops(const Goods* drops) {
    QuestRewards rewards;
    for (const fbs::GoodsExchange2* goods : Each(drops)) rewards.push_back(RewardOfItem(goods->Rid(), goods->Count()));
    return rewards;
}

Row<fbs::ChallengeTaskConfig> ChallengeConfig() { return StaticDataManager::instance().getChallengeTaskConfig(); }

} // namespace

void ChallengeTaskLocal::Adapte(const fbs::ChallengeTask& row) {
    SetUniqueID(row.Rid());
    desc = row.Explain();
    param = row.TextStr();
    numTotal = row.Number();
    type = static_cast<pb::ChallengeTaskType>(row.Type());
    rewards = RewardsOfDrops(row.Drop());
}

void ChallengeTaskContainer::InitContainer() {
    elementList = MakeShared<std::vector<Shared<ChallengeTaskLocal>>>();
    constexpr auto update = &ChallengeTaskContainer::UpdateChallengeTask;
    subscriptions.Follow(ProxyModelIndex::PlayerPM_challengeTasks, this, update);
    subscriptions.Listen(ProxyModelIndex::PlayerPM_challengeTasks_status, this, update);
    subscriptions.Listen(ProxyModelIndex::PlayerPM_challengeTasks_count, this, update);
}

// A task without a record keeps its state, and one short of its goal isn't touched either. With a
// goal of 3, a count of 2 leaves NotComplete; a count of 3 gives NotReceive at status 0 and HasGet
// at status 1. States decide the order, so sorting comes after the loop and before the broadcast.
void ChallengeTaskContainer::UpdateChallengeTask() {
    using enum ChallengeTaskLocal::TaskState;
    for (const Shared<ChallengeTaskLocal>& task : *elementList) {
        const Shared<ChallengeTaskPM> record = Models().PlayerPM()->challengeTasks.Get(task->GetUniqueID());
        if (!record) continue;
        task->nowTotal = record->count;
        if (record->count >= task->numTotal) task->state = record->status < 1 ? NotReceive : HasGet;
    }
    SortContainer();
    EventManager::instance().BroadCast(EventID::ChallengeDaysUpdate);
}

int32_t ChallengeTaskContainer::CountOf(ChallengeTaskLocal::TaskState state) const {
    return static_cast<int32_t>(
        std::ranges::count_if(*elementList, [&](const auto& task) { return task->state == state; }));
}

// State goes first, by its place in the enum, so rewards waiting to be claimed lead and taken ones
// come last. Within a state the lower id leads.
int32_t ChallengeTaskContainer::GetComparer(const ChallengeTaskLocal& t1, const ChallengeTaskLocal& t2) const {
    if (t1.state != t2.state) return t1.state < t2.state ? -1 : 1;
    return t1.GetUniqueID() - t2.GetUniqueID();
}

void ChallengeChest::Adapt(const fbs::ChallengeTaskReward& row) {
    SetUniqueID(row.Rid());
    Active = row.Active();
    icon = UISpriteUtility::GetSprite(TextOf(row.Icon()));
    rewards = RewardsOfDrops(row.Drop());
    // Any weighted drops in the chest are shown as one common entry at the end.
    if (Each(Row(row.Chest())->WeightDrop()).size() > 0) rewards.push_back(TaskChestReward());
}

void ChallengeChestContainer::InitContainer() {
    elementList = MakeShared<std::vector<Shared<ChallengeChest>>>();
    for (const fbs::ChallengeTaskReward* row : Each(ChallengeConfig()->ChallengeTaskReward())) {
        elementList->emplace_back(MakeShared<ChallengeChest>())->Adapt(*row);
    }
    SortContainer();
}

int32_t ChallengeChestContainer::GetComparer(const ChallengeChest& t1, const ChallengeChest& t2) const {
    return t1.Active - t2.Active;
}

// Gives null before InitContainer or when the activity is below every cost. Among chests of equal
// cost the first one found stays.
Shared<ChallengeChest> ChallengeChestContainer::GetTopActiveChest() const {
    Shared<ChallengeChest> top;
    if (!elementList) return top;
    for (const Shared<ChallengeChest>& chest : *elementList) {
        if (chest->Active <= Models().PlayerPM()->challengeCurrentActive && (!top || chest->Active > top->Active))
            top = chest;
    }
    return top;
}

void ChallengeTaskFaced::InitContainer() {
    // Must run while elementList still holds the old days; once the list is replaced, their
    // subscriptions can't be reached through it.
    ClearMQWhileClose();
    TakeStartTime();
    subscriptions.Follow(ProxyModelIndex::PlayerPM_challengeStartTimeSecond, this, &ChallengeTaskFaced::TakeStartTime);
    chestCont.InitContainer();
    elementList = MakeShared<std::vector<Shared<ChallengeTaskContainer>>>();
    for (const fbs::ChallengeTask* row : Each(ChallengeConfig()->ChallengeTask())) {
        const auto task = MakeShared<ChallengeTaskLocal>();
        task->Adapte(*row);
        DayOf(row->WhichDay())->AddElement(task);
    }
    SortContainer();
    InitSelectedElement();
    // The days subscribed while their lists were still empty, so the player's progress is brought
    // in here, when all tasks are in place.
    for (const Shared<ChallengeTaskContainer>& day : *elementList) day->UpdateChallengeTask();
}

void ChallengeTaskFaced::TakeStartTime() {
    timeLocal.SetStartTimeAndSustainedDays(Models().PlayerPM()->challengeStartTimeSecond, ChallengeConfig()->Day());
}

// Finds the day or makes it on first use, so the config rows may come in any order. InitContainer
// creates the day's task list and so has to run before the caller adds a task.
Shared<ChallengeTaskContainer> ChallengeTaskFaced::DayOf(int32_t number) {
    if (const Shared<ChallengeTaskContainer> known = GetElementByRid(number)) return known;
    const auto day = MakeShared<ChallengeTaskContainer>();
    day->SetUniqueID(number);
    day->InitContainer();
    AddElement(day);
    return day;
}

void ChallengeTaskFaced::ClearMQWhileClose() {
    subscriptions.Clear();
    if (!elementList) return;
    for (const Shared<ChallengeTaskContainer>& day : *elementList) day->ClearMQWhileClose();
}

// Unsubscribes first, since the days are reached through the list that the base class then clears.
void ChallengeTaskFaced::ClearConitainer() {
    ClearMQWhileClose();
    TemplateForContainer::ClearConitainer();
}

int32_t ChallengeTaskFaced::GetComparer(const ChallengeTaskContainer& t1, const ChallengeTaskContainer& t2) const {
    return t1.GetUniqueID() - t2.GetUniqueID();
}

// Only whole days left are counted. In a challenge of 7 days, after 30 hours 5 whole days remain,
// so 7 - 5 = 2 and days 1 and 2 are open. At the start 7 - 7 would open none, hence the minimum of
// 1. Before the list exists, every day is locked.
bool ChallengeTaskFaced::isLocked(int32_t day) const {
    if (!elementList) return true;
    const auto daysLeft = std::chrono::duration_cast<std::chrono::days>(timeLocal.GetRemainTime()).count();
    // In the very first instant all of them are left.
    return day > std::max<int64_t>(1, GetAllElementCount() - daysLeft);
}

bool ChallengeTaskFaced::HasUnclaimedTask() const {
    return elementList && std::ranges::any_of(*elementList, [](const Shared<ChallengeTaskContainer>& day) {
               return day->CountOf(ChallengeTaskLocal::TaskState::NotReceive) > 0;
           });
}

// A negative start time stands for both cases; zero still counts as a challenge.
bool ChallengeTaskFaced::IsOver() { return Models().PlayerPM()->challengeStartTimeSecond < 0; }

bool ChallengeTaskFaced::IsWorthALook() const {
    return !IsOver() && (!timeLocal.IsTimeEnd() || HasUnclaimedTask() || chestCont.GetTopActiveChest());
}

} // namespace varno
