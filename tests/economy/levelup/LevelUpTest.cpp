/*
 * These tests drive the level-up queue and the recommendation panel through the client's screens
 * against the practice server. A test first changes the server's account, then either tells the
 * client or deliberately leaves it with stale knowledge, and Play runs the steps that a player
 * would take. The results are read from three sides: what the server heard, what the queue manager
 * holds and what the screen shows. Order matters, because a change to the account reaches the
 * client when it is told or when the link is made again.
 */
#include "economy/Outfitted.h"
#include "economy/levelup/TFRecommendedPanel.h"
#include "economy/levelup/TFUpgradeQueueManager.h"
#include "engine/time/Time.h"
#include "practice/Lessons.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_requests.pb.h"

namespace varno {
namespace {

struct LevelUp : Outfitted {
    static TFUpgradeQueueManager& Queue() { return TFUpgradeQueueManager::instance(); }
    // Reading does not use the messages up: the first test reads 3 and later 4 from the same run.
    static size_t Completions() { return Heard<pb::CompleteLevelUpParam>(Channel::TF_LEVELUP_COMPLETE).size(); }
    // Of the active titan. The client is not told.
    static void Run(int32_t seconds) {
        // The slot carries the remaining seconds and the account the absolute end in ticks. They
        // are set together so that the server's own check agrees with what it would tell.
        pb::CurrentLevelUpSlotDTO slot;
        slot.set_leveluptype(pb::TITAN);
        slot.set_leveluptragetuid(ActiveTitan().uid);
        slot.set_remaintimesecond(seconds);
        Account().levelUpStation->currentLevelUp = slot;
        Account().levelUpEnd = Time::UtcTicks() + seconds * Time::TicksPerSecond;
    }
    static void Begin(int32_t seconds) {
        Run(seconds);
        Account().levelUpStation.Tell();
        // Gives the message time to arrive, and counts towards the timings that follow.
        Play("wait 0.2");
    }
};

// Begin has used 0.2 seconds, so the first check falls at 1.7, before the end at 2. At 5.7 three
// requests have come, and by 8.7 just one more, which is the slower pace. The level stays at 3
// because the server leaves the requests unanswered.
TEST_F(LevelUp, ItsEndIsAskedForThreeTimesAndThenEveryFiveSeconds) {
    Ignore(Channel::TF_LEVELUP_COMPLETE);
    Begin(2);
    Play("wait 1.5");
    EXPECT_EQ(Completions(), 0u);
    Play("wait 4");
    EXPECT_EQ(Completions(), 3u);
    Play("wait 3");
    EXPECT_EQ(Completions(), 4u);
    EXPECT_EQ(ActiveTitan().level, 3);

    // Gives the server its answer back in place of the one that ignores, so the next repeated
    // request brings the level.
    practice::LearnLevelUps(Practice::Server());
    Play("wait until Recommended \n wait 1 \n expect no WaitingPanel \n expect no TFUpgradeMechaPanel");
    EXPECT_EQ(ActiveTitan().level, 4);

    // The clock has outlived the routines that were stopped.
    ActiveTitan().level = 1;
    Tell();
    Begin(2);
    Play("wait until \"Done! On to the next level?\"");
}

// The client believes in 2 seconds while the server has 4050 left. One request is enough to
// correct it, and progress then stands at one half, so the whole run is about 8100 seconds.
TEST_F(LevelUp, AClockThatIsAheadIsSetAgainAndAPauseAsksForNothing) {
    Begin(2);
    Run(4050);
    Play("wait 5 \n expect no WaitingPanel");
    EXPECT_EQ(Completions(), 1u);
    EXPECT_NEAR(Queue().GetProgress(), 0.5, 0.01);

    Queue().SetPause(true);
    // Two hours are 7200 seconds, more than the 4050 that were left, so the end has passed on the
    // server. The paused queue still keeps quiet, even over a new link. The count falls from 1 to
    // 0 because what was heard before the cut no longer counts.
    Play("let hours pass 2 \n cut the link \n wait 15");
    EXPECT_EQ(Completions(), 0u);
    Queue().SetPause(false);
    Play("wait 1");
    EXPECT_EQ(ActiveTitan().level, 4);
}

TEST_F(LevelUp, IsFollowedOverALostLinkWhicheverModelComesFirst) {
    Account().pilot->titans[7] = MakeShared<PilotTitanPM>(PilotTitanPM{.uid = 7, .rid = 71003, .level = 1});
    Account().pilot->activeTitan = 7;
    Run(600);
    // The slot names titan 7 before the client has heard of that titan. The queue has to find its
    // name and its full time of 900 seconds, of which 600 are left, once the pilot model follows.
    Account().levelUpStation.ShowTo(Client());
    Account().pilot.ShowTo(Client());
    Play("wait until \"Harrow\" in ProcessPanel \n touch ProcessPanel \n let the server stay away");
    EXPECT_EQ(Queue().mUpgradeCtx.miMaxTime, 900);

    // A reference, so that the slot is emptied in the server's own record while the client is
    // away. The client learns of the end from the models it gets on its return.
    practice::Account& account = *Practice::Server().FindPlayer(Models().PlayerPM()->uid);
    account.levelUpStation->currentLevelUp = pb::CurrentLevelUpSlotDTO();
    Play("let the server come back \n wait until touchable Recommended within 30");
    EXPECT_FALSE(Queue().IsUpgrading());
}

// With no silver the gold button asks for 30, and with 5000 silver for 5, so 25 gold stood in for
// the silver. Both ways of paying are broken off, and no start may reach the server.
TEST_F(LevelUp, ShortOfMoneyOrCutOffNothingBeginsAndNothingStaysLocked) {
    Play(R"(let the gold be 0
            let the silver be 0
            touch Recommended
            touch SILVER_BTN
            touch ExchangePanel/BtnCancel
            expect "30" in GOLD_BTN
            let the silver be 5000
            wait until "5" in GOLD_BTN
            touch GOLD_BTN
            touch "Pay"
            touch "No")");
    EXPECT_TRUE(Heard<pb::LevelUpStartParam>(Channel::TF_LEVELUP_START).empty());

    Ignore(Channel::TF_LEVELUP_START);
    Play("touch SILVER_BTN \n cut the link \n wait 15 \n expect touchable SILVER_BTN");
    EXPECT_FALSE(Queue().IsUpgrading());

    // The server knows better what he has.
    practice::LearnLevelUps(Practice::Server());
    Play("let the gold be 500 \n touch SILVER_BTN \n wait until touchable \"Finish now\"");
    // The client is not told, so it still believes in 500 gold and sends the request. After the
    // refusal the button must work again and the level-up must go on.
    Account().player->cash1 = 0;
    Play("touch \"Finish now\" \n expect touchable \"Finish now\"");
    EXPECT_TRUE(Queue().IsUpgrading());
}

// Of three kinds of item the one with a count of 0 gets no card, which leaves two. For 2500
// seconds the count stands at 9, although 20 are held. Dragging the slider far to the left leaves
// nothing chosen, so the first "Use" sends nothing; the second spends one of the two 75003.
TEST_F(LevelUp, TheShortestItemIsChosenAsOftenAsItTakes) {
    Account().pilot->accItems = {{75003, 2}, {75002, 0}, {75001, 20}};
    Account().pilot->advLevelUpCount = 3;
    Tell();
    Begin(2500);
    Play(R"(touch ProcessPanel
            expect no ADV_BTN
            touch "Speed up"
            expect 2 times propcard
            touch SPEEDTIME_ADD
            expect "9" in SPEEDTIME_COUNT
            touch "2" in propcard
            touch SPEEDTIME_MINUS
            expect "2h0m0s" in SPEEDTIME_TEXT
            drag SPEEDTIME_SLIDER by -400,0
            touch "Use"
            expect no WaitingPanel
            touch SPEEDTIME_ADD
            touch "Use"
            expect touchable Recommended)");
    EXPECT_EQ(Heard<pb::ItemAccLevelUpParam>(Channel::TF_ITEM_ACC_LEVELUP).size(), 1u);
    EXPECT_EQ(Account().pilot->accItems.At(75003), 1);
}

// The end arrives first and the new level in a later message. Until then the Hornet is still
// recommended at its old level, so the panel has to look again when the pilot model changes.
TEST_F(LevelUp, TheRecommendationFollowsALevelThatComesAfterTheEnd) {
    Begin(100);
    Account().levelUpStation->currentLevelUp = pb::CurrentLevelUpSlotDTO();
    Account().levelUpStation.Tell();
    Play(R"(wait until touchable CLOSE_BTN
            touch CLOSE_BTN
            expect "Hornet" in Recommended)");
    Account().pilot->pilotFirearms.Get(Account().pilot->firearmSlot2)->level = 2;
    Tell();
    Play(R"(expect Recommended
            expect no "Hornet" in Recommended)");
}

TEST_F(LevelUp, TheRecommendationFollowsAnExchange) {
    Play("expect \"Hornet\" in Recommended");
    // The Hornet leaves its slot without any change of level, so the slots too must bring a new
    // choice.
    Account().pilot->firearmSlot2 = Account().pilot->firearmSlot1;
    Tell();
    Play("wait 0.2 \n expect Recommended \n expect no \"Hornet\" in Recommended");
}

TEST_F(LevelUp, WhatIsInUseIsRecommendedFirst) {
    std::vector<int32_t> order;
    // Returns a reference into the model, so that the loop can raise the level in place. The uid
    // must belong to one of the four maps, as the last lookup is not checked.
    const auto levelOf = [](int32_t uid) -> int32_t& {
        PilotPM& pilot = *Account().pilot;
        if (const auto titan = pilot.titans.Get(uid)) return titan->level;
        if (const auto weapon = pilot.titanFirearms.Get(uid)) return weapon->level;
        if (const auto weapon = pilot.pilotFirearms.Get(uid)) return weapon->level;
        return pilot.equipments.Get(uid)->level;
    };
    ActiveTitan().level = 2;
    Tell();
    // Raising each recommended item to its highest level takes it out of the choice, so the loop
    // writes down the whole order. The limit of 20 ends it if an item keeps coming back.
    while (const std::optional<OwnedItem> item = TFRecommendedPanel::Recommended()) {
        order.push_back(item->rid);
        levelOf(item->uid) = item->lvMax;
        Tell();
        ASSERT_LT(order.size(), 20u);
    }
    // Level 1 by score, level 2 with the titan first, then the rest by score.
    EXPECT_EQ(order, (std::vector{76003, 72002, 77001, 71001, 76001, 72100, 71002, 72001}));

    Play("cut the link \n wait 15 \n expect no Recommended");
    // With nothing to recommend, the click must open no panel.
    EventManager::instance().BroadCast(EventID::TF_Task_UPGRADE_CLICK);
    Play("expect no SILVER_BTN");
    ActiveTitan().level = 1;
    Account().pilot.ShowTo(Client());
    Play("wait until touchable Recommended");
}

} // namespace

} // namespace varno
