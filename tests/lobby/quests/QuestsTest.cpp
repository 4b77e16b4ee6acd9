// Signing in, the day's tasks and the challenge, in the cases that a journey does not come by.

#include "core/events/EventManager.h"
#include "economy/recharge/RechargePanel.h"
#include "engine/time/Time.h"
#include "lobby/quests/TaskRoutes.h"
#include "lobby/quests/boxes/EventQuestDailyRewardWidget.h"
#include "lobby/quests/challenge/ChallengeTaskFaced.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "net/session/requests/LevelUpRequests.h"
#include "practice/Calendar.h"
#include "practice/lobby/Career.h"
#include "services/Reports.h"
#include "support/InLobby.h"

#include "varno_pb.pb.h"

using namespace varno;

namespace {

using Quests = InLobby;

// The marks stand at equal distances, whatever their thresholds, and the line runs evenly between
// two of them. With three marks, 45 is halfway from 30 to 60 and fills half of the first half,
// 0.25. 90 is three quarters of the way from 60 to 100, so 0.5 + 0.75 * 0.5 = 0.875. Up to the
// first threshold the line is empty, and past the last it stays at 1.
TEST(ActivityLine, ReachesEachMarkAtItsThreshold) {
    RewardBoxes boxes;
    for (const int32_t threshold : {30, 60, 100})
        boxes.emplace_back(MakeShared<EventQuestRewardInfo>())->activityValue = threshold;
    const std::pair<int32_t, float> cases[] = {{0, 0},       {30, 0},  {45, 0.25f}, {60, 0.5f},
                                               {90, 0.875f}, {100, 1}, {500, 1}};
    for (const auto& [activity, fill] : cases) {
        EXPECT_FLOAT_EQ(EventQuestDailyRewardSlider::FillFor(boxes, activity), fill) << activity;
    }
}

// A record of 7 shows a full week until the next signing in is due, and then an empty one with
// another reward on its first day. At 17 there is nothing more to sign in for, though the time has
// come.
TEST_F(Quests, TheWeekOfSigningInFollowsTheRecord) {
    const struct {
        int32_t record;
        bool isDue;
        const char* shown;
    } cases[] = {
        {3, true, "expect 3 times FinishRoot \n expect Day4/Light \n expect \"200\" in Day1"},
        {7, false, "expect 7 times FinishRoot \n expect no GridRoot/Light \n expect \"01:*\" in SignPanel/TimeText"},
        {7, true, "expect no FinishRoot \n expect Day1/Light \n expect \"100\" in Day1"},
        {17, true, "expect 7 times FinishRoot \n expect no GridRoot/Light"},
    };
    Play("touch EventBtn \n touch EventPanel/SignBtn");
    // The panel stays open through all cases, so it has to follow the record while it is shown.
    for (const auto& [record, isDue, shown] : cases) {
        SCOPED_TRACE(record);
        Account().player->signRewardRecord = record;
        // In whole seconds. One second ago makes the signing in due; 100 ahead leaves 1 minute 40,
        // which is why the countdown above begins with "01:".
        Account().player->signRewardFreshTime =
            static_cast<int32_t>(Time::UtcTicks() / Time::TicksPerSecond) + (isDue ? -1 : 100);
        Account().player.Tell();
        Play(std::string("wait 0.3 \n") + shown);
    }
}

TEST_F(Quests, AMatchCountsForTasksAndARefusedClaimChangesNothing) {
    Play("touch EventBtn \n expect 1 times ReceiveBtn");
    // One reward is ready beforehand, and this single match has to complete two more tasks.
    practice::RecordMatch(Account(), {.mode = pb::SOLO, .rank = 1, .kills = 7});
    Play("wait until 3 times ReceiveBtn");
    EXPECT_EQ(Account().player->soloStat->wincount(), 3);

    // Unknown to the client.
    for (const auto& [rid, task] : Account().player->dailyTasks) task->count = 0;
    // The client still offers what the server now counts as 0, so the claim is refused. The three
    // buttons and the activity of 20 have to stay.
    Play(R"(touch ReceiveBtn
            wait until MessageBox
            touch "OK"
            expect 3 times ReceiveBtn
            expect "20" in DailyWidget/ActiveText)");
}

TEST_F(Quests, TheChallengeOpensADayAtATimeAndEndsWithTheBestChest) {
    // Counts from the first day up to the first that is locked, 7 at most. An open day behind a
    // locked one would not be counted.
    const auto openDays = [] {
        int32_t open = 0;
        while (open < 7 && !ChallengeTaskFaced::GetInstance().isLocked(open + 1)) ++open;
        return open;
    };
    EXPECT_EQ(openDays(), 1);
    // 23.9 hours leave the second day shut, and 24.1 open it: a day here is a full 24 hours from
    // the start.
    Play("let hours pass 23.9");
    EXPECT_EQ(openDays(), 1);
    Play("let hours pass 0.2");
    EXPECT_EQ(openDays(), 2);

    // With the 10 for each day in the lobby, just enough for the second chest.
    Account().player->challengeCurrentActive = 100;
    Account().player.Tell();
    // Together with the 24.1 hours above, the 144 make 168.1, just past the seven days, so no time
    // is left. The chest is refused while rewards of tasks lie unclaimed. Two of them at 10 each
    // raise the 100 to 120, one chest lights up, and once it is claimed the challenge leaves the
    // lobby.
    Play(R"(touch ChallengeBtn
            expect "Time left"
            touch RetBtn
            let hours pass 144
            touch ChallengeBtn
            expect no "Time left"
            touch LastReward
            touch Tips/ReceiveBtn
            expect "Claim the rewards of your tasks first."
            touch Tips/Close
            touch RecieveBtn
            touch GetItemDialog/ConfirmBtn
            touch "Day 2"
            touch RecieveBtn
            touch GetItemDialog/ConfirmBtn
            touch LastReward
            expect 1 times Chests/HighLight
            expect "120" in Chests
            touch Tips/ReceiveBtn
            wait until "100" in GetItemDialog
            touch GetItemDialog/ConfirmBtn
            expect no Tips/ReceiveBtn
            touch Tips/Close
            touch RetBtn
            expect no ChallengeBtn)");

    // The next one begins while he is in the lobby.
    Account().player->challengeStartTimeSecond = static_cast<int32_t>(Time::UtcTicks() / Time::TicksPerSecond);
    Account().player->challengeCurrentActive = 0;
    Account().player.Tell();
    Play("wait until ChallengeBtn");
    // The start has moved to the present, so the days are locked again from the second on.
    EXPECT_EQ(openDays(), 1);
}

TEST_F(Quests, WhoseActivityIsEnoughForNoChestClaimsNone) {
    // 169 hours are an hour past the seven days. The one reward claimed here does not reach the
    // first chest, so the button is there but cannot be pressed.
    Play(R"(let hours pass 169
            touch ChallengeBtn
            touch RecieveBtn
            touch GetItemDialog/ConfirmBtn
            touch LastReward
            expect Tips/ReceiveBtn is disabled)");
}

TEST_F(Quests, TheChallengeCountsTheLevelsThatHeCameWithAndWhatALevelUpCosts) {
    // Takes the first task of the type, in the order of the days. -1 stands for no such task,
    // which none of the numbers expected below can be mistaken for.
    const auto progress = [](pb::ChallengeTaskType type) {
        for (const auto& day : *ChallengeTaskFaced::GetInstance().GetAllElement()) {
            for (const auto& task : *day->GetAllElement()) {
                if (task->type == type) return task->nowTotal;
            }
        }
        return -1;
    };
    auto& player = Account().player;
    // These come from what the practice account owns at the start, before anything is done in the
    // test.
    EXPECT_EQ(progress(pb::CHALLENGE_TASK_LEVELUP), 7);
    EXPECT_EQ(progress(pb::CHALLENGE_TASK_TITAN_LEVEL_REACH), 3);
    EXPECT_EQ(progress(pb::CHALLENGE_TASK_PILOT_FIREARM_LEVEL_REACH), 2);
    EXPECT_EQ(progress(pb::CHALLENGE_TASK_TITAN_FIREARM_LEVEL_REACH), 2);
    EXPECT_EQ(progress(pb::CHALLENGE_TASK_PILOT_EQUPIMENT_LEVEL_REACH), 1);

    // Copied now, because player refers to the account itself and will show the lower amounts
    // after the purchase.
    const int32_t gold = player->cash1, silver = player->cash2;
    StartLevelUp(pb::PILOT_EQUIPMENT, Account().pilot->bodySlot, true);
    Play("wait 0.5");
    EXPECT_EQ(progress(pb::CHALLENGE_TASK_PILOT_EQUPIMENT_LEVEL_REACH), 2);
    // Both prices must be real. If nothing had been paid, the two comparisons at the end would
    // hold with 0 on either side.
    EXPECT_LT(player->cash1, gold);
    EXPECT_LT(player->cash2, silver);
    EXPECT_EQ(progress(pb::CHALLENGE_TASK_CONSUME_CASH1), gold - player->cash1);
    EXPECT_EQ(progress(pb::CHALLENGE_TASK_CONSUME_CASH2), silver - player->cash2);
}

TEST_F(Quests, TheLastPieceOfAPilotIsAnnouncedOnce) {
    // Members go in reverse order, so the subscription ends before the list that it writes to.
    struct Unlocks : Trackable {
        std::vector<int32_t> rids;
        Subscriptions subscriptions;
    } unlocks;
    unlocks.subscriptions.Listen(EventID::ChipUnlockOpen, &unlocks, [&](int32_t rid) { unlocks.rids.push_back(rid); });
    Play("touch ChallengeBtn");
    // 29 is one short, 30 completes the pilot, and 33 is already beyond it. The single rid
    // expected below belongs to the step from 29 to 30.
    for (const int32_t pieces : {29, 30, 33}) {
        Account().pilot->chips[74001] = pieces;
        Account().pilot.Tell();
        Play("wait 0.2");
    }
    EXPECT_EQ(unlocks.rids, std::vector{41004});
}

TEST_F(Quests, TheWayToAVideoIsOneClickThoughManyScreensOfferOne) {
    Play("wait until AdvBtn within 30");
    auto& adverts = Account().adverts;
    // A minute ahead, so there is no video to be had and the way ends in a box.
    adverts->advNextTime = practice::SecondsNow() + 60;
    adverts.Tell();
    Play("wait 0.3");
    GoToTask(pb::DAILYTASK_WATCH_ADV);
    Play("touch \"OK\" in MessageBox");
    adverts->advNextTime = 0;
    adverts.Tell();
    Play("wait 0.3");

    // Opened and closed again, so that a second screen with a button for videos has been around.
    OpenScreen<RechargePanel>();
    Play("wait until RechagePanel/AdvBtn within 10 \n touch RechagePanel/BtnBack");
    // Throws away what was reported until now, so that the check below sees the last step alone.
    TakeReports();
    GoToTask(pb::DAILYTASK_WATCH_ADV);
    // A second screen answering the same request would add a second click to this list.
    EXPECT_THAT(TakeReports("analytics: "), testing::ElementsAre("AdPlayRewardVideo", "ClickAd"));
}

TEST_F(Quests, TheTaskForALevelUpSaysWhenNoneIsLeft) {
    // The maps hold different kinds of items, hence the generic parameter. They are passed as
    // const, but the items behind their pointers can be changed.
    const auto raise = [](const auto& owned) {
        for (const auto& [uid, item] : owned) item->level = 100;
    };
    PilotPM& pilot = *Account().pilot;
    // All four kinds have to be at the top, as a single item left below would still give the task
    // somewhere to lead.
    raise(pilot.titans);
    raise(pilot.titanFirearms);
    raise(pilot.pilotFirearms);
    raise(pilot.equipments);
    Account().pilot.Tell();
    Play("wait 0.5");
    GoToTask(pb::DAILYTASK_ANY_LEVLEUP);
    Play("wait until \"All that you own is at its highest level\"");
}

TEST_F(Quests, EachTaskLeadsToWhereItIsDone) {
    // Several types share a screen, so this checks which screen opens and not which part of it is
    // shown.
    const std::pair<pb::ChallengeTaskType, const char*> ways[] = {
        {pb::CHALLENGE_TASK_LOGIN, "ChallengingtaskPanel"},
        {pb::CHALLENGE_TASK_DAILYTASK_END, "EventPanel"},
        {pb::CHALLENGE_TASK_TITAN_LEVEL_REACH, "TFTitanWarPreparedPanel"},
        {pb::CHALLENGE_TASK_PILOT_FIREARM_LEVEL_REACH, "TFEquipedPanel"},
        {pb::CHALLENGE_TASK_TITAN_FIREARM_LEVEL_REACH, "TFEquipedPanel"},
        {pb::CHALLENGE_TASK_PILOT_EQUPIMENT_LEVEL_REACH, "TFEquipedPanel"},
        {pb::CHALLENGE_TASK_BUY_TITAN_CHIP_CHEST, "TFWaferPanel"},
        {pb::CHALLENGE_TASK_TITAN_CHIP_LEVELUP, "TFWaferPanel"},
    };
    for (const auto& [type, screen] : ways) {
        SCOPED_TRACE(pb::ChallengeTaskType_Name(type));
        Play("touch ChallengeBtn");
        GoToTask(type);
        Play(std::string("wait 2 \n expect ") + screen);
        // Clears away the screens of this case, so that the next one starts from the lobby again.
        ReturnPanelContainer::ForceReturnToRoot();
        Play("wait until touchable ChallengeBtn");
    }

    // The chips stay shut to one who is in the queue.
    Play("touch TitanBtn \n touch \"Start without\" \n wait until MatchRoot/Robot \n touch ChallengeBtn");
    // The same task led to the chips in the table above. In the queue it has to end in a box
    // instead.
    GoToTask(pb::CHALLENGE_TASK_BUY_TITAN_CHIP_CHEST);
    Play("expect MessageBox \n expect no TFWaferPanel");
}

} // namespace
