/*
 * These tests cover the light that runs round the ring of prizes and the activity screen around
 * it. The handler is driven by hand through Update and goes through speeding up, keeping its speed
 * and slowing down; it reports the lit cell by event and the end by callback. The screen is tested
 * in the lobby by changing the shared data behind it.
 */
#include "core/events/EventManager.h"
#include "core/events/Subscriptions.h"
#include "economy/roll/GacyaEventInfo.h"
#include "economy/roll/GacyaRollHandler.h"
#include "lobby/LobbyEvents.h"
#include "support/InLobby.h"

#include <gmock/gmock.h>

namespace varno {
namespace {

using Process = GacyaRollHandler::ERollProcess;

struct RingLight : testing::Test, Trackable {
    void SetUp() override {
        subscriptions.Listen(EventID::GacyaPanel_RollCell_Highlight, this, [this](int32_t index) { lit = index; });
        handler.OnRollEnd = {this, [this](int32_t index) { ends.push_back(index); }};
        handler.Init(12);
    }
    // Steps at 30 frames a second until the phase changes. The limit of 1000 frames ends the loop
    // if it never does.
    int32_t FramesOf(Process process) {
        int32_t frames = 0;
        for (; handler.curProcess() == process && frames < 1000; ++frames) handler.Update(1.0f / 30);
        return frames;
    }

    GacyaRollHandler handler;
    Subscriptions subscriptions;
    int32_t lit = 0;
    std::vector<int32_t> ends;
};

TEST_F(RingLight, RunsEachRollAfreshAndRestsOnItsTarget) {
    // With 12 cells the target 14 lights cell 2, but the callback still gets 14. Speeding up takes
    // 1.5 seconds, or 45 frames, and the steady part 81.
    for (const int32_t target : {5, 0, 11, 14}) {
        // One that is broken off at full speed leaves nothing behind either.
        handler.StartRool(3);
        FramesOf(Process::Acc);
        // Twenty frames are fewer than the 81 of the steady part, so the roll to 3 is broken off
        // there and must not appear among the ends.
        for (int32_t i = 0; i < 20; ++i) handler.Update(1.0f / 30);

        handler.StartRool(target);
        EXPECT_NEAR(FramesOf(Process::Acc), 45, 1);
        EXPECT_EQ(FramesOf(Process::Keep), 81);
        FramesOf(Process::Deacc);
        EXPECT_EQ(lit, target % 12);
    }
    EXPECT_THAT(ends, testing::ElementsAre(5, 0, 11, 14));
}

TEST_F(RingLight, StrollsWhenReadyAndStandsStillWithoutCells) {
    handler.ReadyRool();
    for (int32_t i = 0; i < 11; ++i) handler.Update(0.1f);
    EXPECT_EQ(lit, 3);

    // Without Init there are no cells, and a start must not get the handler out of None.
    GacyaRollHandler empty;
    empty.StartRool(1);
    empty.Update(1);
    EXPECT_EQ(empty.curProcess(), Process::None);
}

struct Activity : InLobby, Trackable {
    Subscriptions subscriptions;
    Shared<GacyaEventInfo> chosen;
};

TEST_F(Activity, FollowsTheCountsOfItsChests) {
    subscriptions.Listen(EventID::GacyaPanel_EventCell_Clicked, this,
                         [this](const Shared<GacyaEventInfo>& info) { chosen = info; });
    Play(R"(touch ActivityBtn
            touch "Look inside"
            touch Cell3
            expect log "SendExcept 3")");
    // chosen is the object that the screen itself uses, so the new values show without the server.
    // With the count at its limit, the next touch on a cell must send nothing.
    chosen->curExceptCount.SetValue(chosen->maxExceptCount);
    chosen->curChipCount.SetValue(77);
    chosen->needCompose.SetValue(true);
    Play(R"(touch Cell4
            expect no log "SendExcept 4"
            touch RoolWidget/ReturnBtn
            expect "77" in Chest
            expect 1 times "Put together")");

    // No event has this id, so the screen must show its empty state and not keep the old chest.
    EventManager::instance().BroadCast(EventID::GacyaPanel_ShowEvent, 999);
    Play("expect EventWidget/Empty \n expect no Chest");
}

} // namespace
} // namespace varno
