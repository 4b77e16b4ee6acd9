/*
 * Counts what players do, lets them claim the rewards and clears the daily and weekly counts.
 * Count and Reach take an event to the tasks of its type, where ChangeTasks keeps each count
 * within its goal; the claims then compare count with goal, pay out and mark the task. A claimed
 * daily task gives activity, which opens boxes, and a claimed challenge task gives activity for
 * the chest at the end. TurnDay carries the daily resets and has to run before the events of a new
 * day are counted.
 */
#include "practice/lobby/Tasks.h"

#include "data/StaticDataManager.h"
#include "engine/loop/Loop.h"
#include "engine/time/Random.h"
#include "practice/Account.h"
#include "practice/Calendar.h"
#include "practice/DrawByWeight.h"
#include "practice/GameServer.h"
#include "practice/Lessons.h"
#include "practice/OnRequest.h"
#include "practice/Refuse.h"
#include "practice/lobby/Chests.h"
#include "practice/lobby/Goods.h"
#include "practice/lobby/Levels.h"
#include "practice/lobby/MonthCard.h"

#include "common_generated.h"
#include "economy_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

#include <algorithm>

namespace practice {

namespace {

constexpr int32_t firstWeeklyBox = 101;
// A sign-in record counts the days of the first week from 0, and those of each later one from 10.
constexpr int32_t daysToSign = 7, firstRegularRecord = 10;

// The first of January 1970 was a Thursday.
int32_t WeekOf(int32_t day) { return (day + 3) / 7; }

Row<fbs::ChallengeTaskConfig> Challenge() { return StaticDataManager::instance().getChallengeTaskConfig(); }

// Days here are spans of 24 hours from the start, not calendar dates: after 86399 seconds it is
// still day 1, after 86400 day 2. The result means nothing while the start is negative, so callers
// look at that first.
int32_t DayOfChallenge(Account& account) {
    return (SecondsNow() - account.player->challengeStartTimeSecond) / secondsADay + 1;
}

template<class Record> Record& RecordOfTask(Elements<Record>& records, int32_t rid) {
    Shared<Record>& record = records[rid];
    // A record comes into being with the first event of its type. A claim for a task without one
    // is refused.
    if (!record) record = MakeShared<Record>(Record{.taskRId = rid});
    return *record;
}

template<class Change> void ChangeTasks(Account& account, pb::DailyTaskType type, Change change) {
    for (const auto& [rid, row] : StaticDataManager::instance().dailyTaskMap) {
        if (row->Type() != type) continue;
        int32_t& count = RecordOfTask(account.player->dailyTasks, rid).count;
        // Not above the goal: 4 of 5 plus 3 gives 5.
        count = std::min(change(count), row->Number());
    }
}

// Those of later days count from the first day on.
template<class Change> void ChangeTasks(Account& account, pb::ChallengeTaskType type, Change change) {
    // A negative start means that no challenge runs. If it lasts 7 days, nothing is counted from
    // day 8 on, while tasks that are already full can still be claimed.
    if (account.player->challengeStartTimeSecond < 0 || DayOfChallenge(account) > Challenge()->Day()) return;
    for (const fbs::ChallengeTask* row : Each(Challenge()->ChallengeTask())) {
        if (row->Type() != type) continue;
        int32_t& count = RecordOfTask(account.player->challengeTasks, row->Rid()).count;
        count = std::min(change(count), row->Number());
    }
}

// Each of its chances by itself, and one thing out of its chest.
template<class Table> pb::GoodsExchangePackDTO GiveDrops(Account& account, const Table& row) {
    pb::GoodsExchangePackDTO pack;
    for (const fbs::ProbDrop* drop : Each(row.ProbDrop())) {
        // Probability is in percent: 25 gives the thing in about one case of four, and 100 always.
        if (Random::Shared().Float(0, 100) <= drop->Probability()) Give(account, pack, drop->DropID(), drop->Count());
    }
    if (const auto* drop = DrawByWeight(Each(row.ChestDrop()))) Give(account, pack, drop->DropID(), drop->Count());
    return pack;
}

template<class Table> pb::GoodsExchangePackDTO GiveAllOf(Account& account, const Table& row) {
    pb::GoodsExchangePackDTO pack;
    for (const fbs::GoodsExchange2* goods : Each(row.Drop())) Give(account, pack, goods->Rid(), goods->Count());
    return pack;
}

void SignIn(Account& account) {
    auto& player = account.player;
    if (SecondsNow() < player->signRewardFreshTime) return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
    int32_t& record = player->signRewardRecord;
    // After a full week the count begins again at 10: a record of 7 or 17 becomes 10, then 11
    // below, which is day 1. Within the first week, 2 becomes 3, which is day 3.
    if (record % firstRegularRecord == daysToSign) record = firstRegularRecord;
    const int32_t day = ++record % firstRegularRecord;
    const StaticDataManager& data = StaticDataManager::instance();
    // Above 10 the regular table holds, below it the one for the first week. Both need a row for
    // each day from 1 to 7.
    const auto pack = record > firstRegularRecord ? GiveDrops(account, *data.signMap.Get(day))
                                                  : GiveDrops(account, *data.newSignMap.Get(day));
    // Open again at midnight. A day left out costs nothing, as the record stands still.
    player->signRewardFreshTime = (Today() + 1) * secondsADay;
    player.Tell(&PlayerPM::signGetItemTrigger, true, pack);
}

void ClaimDailyTask(Account& account, const pb::GainDailyTaskActivityParam& param) {
    auto& player = account.player;
    const Row row = StaticDataManager::instance().dailyTaskMap.Get(param.taskrid());
    const Shared<DailyTaskPM> task = player->dailyTasks.Get(param.taskrid());
    // The status is 1 once the task is claimed, and stays so until ForgetYesterday sets it back.
    if (!row || !task || task->status != 0 || task->count < row->Number()) {
        return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
    }
    task->status = 1;
    // One claim pays into both sums. ClaimBox compares them with what a box asks, and does not use
    // them up.
    player->dailyActivity += row->Active();
    player->weeklyActivity += row->Active();
    Count(account, pb::CHALLENGE_TASK_DAILYTASK_END, 1);
    GainExperience(account, row->Exp());
}

void ClaimBox(Account& account, const pb::GainDailyRewardParam& param) {
    auto& player = account.player;
    const int32_t rid = param.rewardrid();
    const Row row = StaticDataManager::instance().dailyTaskRewardMap.Get(rid);
    const bool isWeekly = rid >= firstWeeklyBox;
    // From 101 on a box belongs to the week, and so do the list and the sum it is checked against.
    IntList& claimed = isWeekly ? player->weeklyRewards : player->dailyRewards;
    const int32_t activity = isWeekly ? player->weeklyActivity : player->dailyActivity;
    if (!row || activity < row->Active() || std::ranges::count(*claimed, rid) > 0) {
        return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
    }
    // Copied, extended and put back whole, after which the same box is refused.
    std::vector<int32_t> now = *claimed;
    now.push_back(rid);
    claimed = now;
    player.Tell(&PlayerPM::dailyTaskGetItemTrigger, true, GiveDrops(account, *row));
}

template<class List> auto RowWithRid(const List* rows, int32_t rid) {
    for (const auto* row : Each(rows)) {
        if (row->Rid() == rid) return Row(row);
    }
    return Row(typename List::return_type());
}

// A task of day 3 may be full on day 1 already, but is paid only from day 3 on.
void ClaimChallengeTask(Account& account, const pb::GainChallengeTaskRewardParam& param) {
    auto& player = account.player;
    const Row row = RowWithRid(Challenge()->ChallengeTask(), param.taskrid());
    const Shared<ChallengeTaskPM> task = player->challengeTasks.Get(param.taskrid());
    const bool isOpen = player->challengeStartTimeSecond >= 0 && row->WhichDay() <= DayOfChallenge(account);
    if (!row || !task || !isOpen || task->status != 0 || task->count < row->Number()) {
        return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
    }
    task->status = 1;
    player->challengeCurrentActive += row->Active();
    player.Tell(&PlayerPM::challengeTaskGetItemTrigger, true, GiveAllOf(account, *row));
}

void ClaimChallengeChest(Account& account, const pb::GainChallengeChestRewardParam& param) {
    auto& player = account.player;
    const Row row = RowWithRid(Challenge()->ChallengeTaskReward(), param.rewardrid());
    // If the challenge lasts 7 days, a chest is due from day 8 on, when nothing more is counted.
    const bool isDue = player->challengeStartTimeSecond >= 0 && DayOfChallenge(account) > Challenge()->Day();
    if (!row || !isDue || player->challengeCurrentActive < row->Active()) {
        return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
    }
    // Ends the challenge: no more counting or claims, and no second chest, even if his activity
    // would be enough for another.
    player->challengeStartTimeSecond = -1;
    pb::GoodsExchangePackDTO pack = GiveAllOf(account, *row);
    if (const auto* drop = DrawByWeight(Each(Row(row->Chest())->WeightDrop())))
        Give(account, pack, drop->Rid(), drop->Count());
    player.Tell(&PlayerPM::challengeTaskGetItemTrigger, true, pack);
}

void ForgetYesterday(Account& account) {
    auto& player = account.player;
    // What was full but not claimed is lost. The tasks of the challenge are left as they are.
    for (const auto& [rid, task] : player->dailyTasks) task->count = task->status = 0;
    account.adverts->advDailyCount = account.pilot->advLevelUpCount = account.pilot->advRollChipCount = 0;
    StockChests(account);
    player->dailyActivity = 0;
    player->dailyRewards = {};
    // Weeks begin on Monday: day 3, a Sunday, gives (3 + 3) / 7 = 0, and day 4 gives 7 / 7 = 1.
    // lastDay must still hold the former day here.
    if (WeekOf(Today()) != WeekOf(account.lastDay)) {
        player->weeklyActivity = 0;
        player->weeklyEarnCash2 = account.weeklyEarnExp = 0;
        player->weeklyRewards = {};
    }
    // A full later week starts over with the new day. A full first week, at 7, is left to SignIn.
    if (player->signRewardRecord == firstRegularRecord + daysToSign) player->signRewardRecord = firstRegularRecord;
}

void ShowDay(Account& account) {
    TurnDay(account);
    account.adverts.Tell();
    account.chests.Tell();
    account.pilot.Tell();
    account.player.Tell(account.player->dailyFreshTime);
}

} // namespace

void Count(Account& account, pb::DailyTaskType type, int32_t amount) {
    ChangeTasks(account, type, [amount](int32_t count) { return count + amount; });
}

void Count(Account& account, pb::ChallengeTaskType type, int32_t amount) {
    ChangeTasks(account, type, [amount](int32_t count) { return count + amount; });
}

void CountVideo(Account& account) {
    Count(account, pb::DAILYTASK_WATCH_ADV, 1);
    Count(account, pb::CHALLENGE_TASK_WATCH_ADV, 1);
}

// Unlike Count, which adds, this raises to a value: after a 5, a 3 changes nothing, nor does
// another 5.
void Reach(Account& account, pb::DailyTaskType type, int32_t value) {
    ChangeTasks(account, type, [value](int32_t count) { return std::max(count, value); });
}

void Reach(Account& account, pb::ChallengeTaskType type, int32_t value) {
    ChangeTasks(account, type, [value](int32_t count) { return std::max(count, value); });
}

void ReachLevels(Account& account) {
    const auto reach = [&account](pb::ChallengeTaskType type, const auto& things) {
        for (const auto& [uid, thing] : things) Reach(account, type, thing->level);
    };
    Reach(account, pb::CHALLENGE_TASK_LEVELUP, std::max(account.player->level, 1));
    reach(pb::CHALLENGE_TASK_TITAN_LEVEL_REACH, account.pilot->titans);
    reach(pb::CHALLENGE_TASK_TITAN_FIREARM_LEVEL_REACH, account.pilot->titanFirearms);
    reach(pb::CHALLENGE_TASK_PILOT_FIREARM_LEVEL_REACH, account.pilot->pilotFirearms);
    reach(pb::CHALLENGE_TASK_PILOT_EQUPIMENT_LEVEL_REACH, account.pilot->equipments);
}

void BeginChallenge(Account& account) {
    // Set before ReachLevels, as ChangeTasks passes over the challenge while there is no start.
    // Levels reached earlier then count at once.
    account.player->challengeStartTimeSecond = SecondsNow();
    ReachLevels(account);
}

void TurnDay(Account& account) {
    // Worked out at each call, since it shrinks through the day. What follows the test of lastDay
    // happens once a day.
    account.player->dailyFreshTime = (Today() + 1) * secondsADay - SecondsNow();
    CountMonthCardDown(account);
    if (Today() == account.lastDay) return;
    // Has to come before lastDay is overwritten, which it compares by week. A lastDay of 0 is an
    // account without an earlier day, which has nothing to forget.
    if (account.lastDay != 0) ForgetYesterday(account);
    account.lastDay = Today();
    // Comes after the reset, which would otherwise wipe out the login of today.
    Count(account, pb::DAILYTASK_LOGIN, 1);
    Count(account, pb::CHALLENGE_TASK_LOGIN, 1);
}

void LearnTasks(GameServer& server) {
    using enum fb::VarnoChannel;
    using Payload = const std::string&;
    server.On(E_GAIN_SIGN_REWARD, [&server](Client& client, Payload) { SignIn(server.AccountOf(client)); });
    server.On(E_DAILY_RESET, [&server](Client& client, Payload) { ShowDay(server.AccountOf(client)); });
    // A program that has slept over midnight still counts the seconds of yesterday, and does not ask.
    Loop::At().network.Add(&server, [&server, today = Today()]() mutable {
        if (std::exchange(today, Today()) == today) return;
        for (const auto& client : server.Clients()) {
            if (Account& account = server.AccountOf(*client); account.HasCharacter()) ShowDay(account);
        }
    });
    OnRequest<pb::GainDailyTaskActivityParam>(server, E_GAIN_DAILY_TASK_ACTIVITY, ClaimDailyTask);
    OnRequest<pb::GainDailyRewardParam>(server, E_GAIN_DAILY_TASK_REWARD, ClaimBox);
    OnRequest<pb::GainChallengeTaskRewardParam>(server, E_GAIN_CHALLENGE_TASK_REWARD, ClaimChallengeTask);
    OnRequest<pb::GainChallengeChestRewardParam>(server, E_GAIN_CHALLENGE_CHEST_REWARD, ClaimChallengeChest);
}

} // namespace practice
