/*
 * Runs the made-up players that fill a match and checks that they die one by one in an order that
 * depends on the match and not on when the client joined. Start writes the scene's id, count and
 * server time, which the manager reads when it is set going. Frames then carry the time forward,
 * and the fixture's listener checks each death notice and notes the victim.
 */
#include "battle/player/FakePlayerManager.h"

#include "battle/BattleEvents.h"
#include "core/events/EventManager.h"
#include "core/events/Subscriptions.h"
#include "data/StaticDataManager.h"
#include "engine/loop/Loop.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

#include <gtest/gtest.h>

#include <set>

namespace varno {
namespace {

struct FakePlayers : testing::Test, Trackable {
    FakePlayers() {
        StaticDataManager::CreateInstance();
        subscriptions.Listen(EventID::Battle_FakeKillNotify, this,
                             [this](BroadCastCtx* death, FakePlayer* killer, FakePlayer* victim) {
                                 EXPECT_FALSE(victim->msName.empty());
                                 // A second death of the same victim makes insert return false.
                                 // The victim is entered before the killer is looked up, so the
                                 // next check also rules out killing oneself.
                                 EXPECT_TRUE(dead.insert(victim->miId).second);
                                 EXPECT_FALSE(killer && dead.contains(killer->miId));
                                 // No killer is named exactly when the cause is a fall.
                                 EXPECT_EQ(!killer, death->miKillType == pb::KILL_BY_FALLING);
                                 victims.push_back(victim->miId);
                             });
    }
    FakePlayerManager& Start(int32_t count, int32_t secondsRun) {
        dead.clear();
        victims.clear();
        FightScenePM& scene = *Models().FightScenePM();
        scene.sceneUId = 7;
        scene.fakePlayerCount = count;
        // The scene keeps its time in thousandths of a second.
        scene.currentServerTime = secondsRun * 1000;
        FakePlayerManager& fakes = FakePlayerManager::instance();
        fakes.InitFake();
        fakes.StartFake();
        return fakes;
    }
    static void Wait(int32_t seconds) {
        // Four frames of 0.25 make one second.
        for (int32_t i = 0; i < 4 * seconds; ++i) Loop::Frame(0.25);
    }

    Subscriptions subscriptions;
    std::set<int32_t> dead;
    std::vector<int32_t> victims;
};

TEST_F(FakePlayers, DieOnceEachInTheSameOrderForWhoComesLate) {
    constexpr int32_t moreThanThereAreNames = 40;
    Random shared = Random::Shared();
    FakePlayerManager& fakes = Start(moreThanThereAreNames, 0);
    // The copy was taken before Start. The next numbers agree only if the fakes drew none from the
    // shared generator, which would upset whoever else uses it.
    EXPECT_EQ(Random::Shared().Float(), shared.Float());
    Wait(60);
    EXPECT_EQ(fakes.miRemain, moreThanThereAreNames);
    Wait(30 * moreThanThereAreNames);
    EXPECT_EQ(fakes.miRemain, 0);
    const std::vector<int32_t> all = victims;
    ASSERT_EQ(std::ssize(all), moreThanThereAreNames);

    const int32_t left = Start(moreThanThereAreNames, 200).miRemain;
    EXPECT_LT(left, moreThanThereAreNames);
    Wait(30 * moreThanThereAreNames);
    // The deaths of the first 200 seconds are not announced again to the late one. If 35 are left,
    // he must hear of the last 35 victims in the same order.
    EXPECT_EQ(victims, std::vector(all.end() - left, all.end()));
}

TEST_F(FakePlayers, BearAnyCount) {
    EXPECT_EQ(Start(-5, 0).miRemain, 0);
    // Such a count must end in some usable number of players, without overflow.
    EXPECT_GT(Start(INT32_MAX, 0).miRemain, 0);
    // After 1000 seconds the only one is already dead at the start.
    EXPECT_EQ(Start(1, 1000).miRemain, 0);
}

} // namespace
} // namespace varno
