// A new player's first days: each opens tasks of its own, all of them earn activity, and at the end he takes the best
// chest that this is enough for. The lobby builds it anew each time that it is entered.
#pragma once

#include "core/events/Subscriptions.h"
#include "core/time/LocalTime.h"
#include "data/Row.h"
#include "data/Tables.h"
#include "lobby/quests/QuestRewards.h"
#include "protocol/Messages.h"
#include "ui/list/TemplateModel.h"

namespace varno {

struct ChallengeTaskLocal final : TemplateForCell {
    // In the order in which they are listed.
    enum class TaskState { NotReceive, NotComplete, HasGet };

    void Adapte(const fbs::ChallengeTask& row);

    int32_t desc = 0;  // a text id
    int32_t param = 0; // for that text
    int32_t numTotal = 0;
    int32_t nowTotal = 0;
    pb::ChallengeTaskType type{};
    TaskState state = TaskState::NotComplete;
    QuestRewards rewards;
};

// A day, whose number is its id.
class ChallengeTaskContainer final : public TemplateModel<ChallengeTaskLocal> {
public:
    void InitContainer() override;
    void ClearMQWhileClose() override { subscriptions.Clear(); }
    int32_t GetComparer(const ChallengeTaskLocal& t1, const ChallengeTaskLocal& t2) const override;

    void UpdateChallengeTask();
    int32_t CountOf(ChallengeTaskLocal::TaskState state) const;

private:
    Subscriptions subscriptions;
};

struct ChallengeChest final : TemplateForCell {
    void Adapt(const fbs::ChallengeTaskReward& row);

    int32_t Active = 0; // that it takes
    Shared<Sprite> icon;
    QuestRewards rewards;
};

// The cheapest first.
class ChallengeChestContainer final : public TemplateModel<ChallengeChest> {
public:
    void InitContainer() override;
    int32_t GetComparer(const ChallengeChest& t1, const ChallengeChest& t2) const override;

    // The best that the player's activity is enough for, if any.
    Shared<ChallengeChest> GetTopActiveChest() const;
};

class ChallengeTaskFaced final : public TemplateForContainer<ChallengeTaskFaced, ChallengeTaskContainer> {
public:
    void InitContainer() override;
    void ClearMQWhileClose() override;
    void ClearConitainer() override;
    int32_t GetComparer(const ChallengeTaskContainer& t1, const ChallengeTaskContainer& t2) const override;

    // One more day opens every 24 hours.
    bool isLocked(int32_t day) const;
    bool HasUnclaimedTask() const;
    // It runs, or has left something to be claimed.
    bool IsWorthALook() const;
    // The chest is taken, or there never was a challenge.
    static bool IsOver();

    const ChallengeChestContainer& getChallengeChest() const { return chestCont; }
    LocalTime timeLocal;

private:
    void TakeStartTime();
    Shared<ChallengeTaskContainer> DayOf(int32_t number);

    ChallengeChestContainer chestCont;
    Subscriptions subscriptions;
};

} // namespace varno
