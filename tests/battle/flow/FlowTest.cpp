/*
 * Plays flows on a dummy or a projectile, lets frames of 0.05 seconds pass and checks what their
 * nodes did, by the log, by effects shown under the caller or by movement. Each test first calls
 * Use, which writes flows, nodes and an injector into the sample data and only then spawns the
 * caller. PlayAction starts a flow on a channel, and Pass moves time on, updating the manager
 * after each frame.
 */
#include "battle/flow/ZevavFlowManager.h"

#include "battle/entity/Dummy.h"
#include "battle/projectile/BulletKinds.h"
#include "battle/projectile/JovBulletPrototype.h"
#include "engine/actor/MotionController.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"

#include "support/Frames.h"
#include "support/SampleData.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

struct Flows : testing::Test {
    static constexpr int32_t tried = 900, other = 901, injector = 900;

    // Two flows of a second, each of these nodes. Those of type 5 write into the log when they are applied.
    void Use(nlohmann::json nodes, const nlohmann::json& flowFields = nlohmann::json::object()) {
        nlohmann::json flow = {{"duration", 1}};
        // Numbers go out from 1001 and are written into the flow and the node alike, so the fourth
        // node of a test is 1004 in both flows.
        for (int32_t rid = 1000; nlohmann::json & node : nodes) flow["node"].push_back(node["rid"] = ++rid);
        flow.update(flowFields);
        for (const int32_t rid : {tried, other}) {
            flow["rid"] = rid;
            sample.content.Change("ZevavFlow", nlohmann::json::array({flow}));
        }
        sample.content.Change("ZevavNode", nodes);
        // Node id 900 here is the flow's own: its run then lasts 3 seconds instead of 1. The
        // second entry changes the first node of the test.
        sample.content.Change("ZevavDataInjector", R"([{"rid": 900, "flowRId": 900, "paramList": [
            {"nodeRId": 900, "paramStr": "_duration = 3.0;"},
            {"nodeRId": 1001, "paramStr": "_duration = 2.5; _applyTimes = 5;"}]}])"_json);
        sample.Use();
        caller = Dummy::Spawn(7, {10, 0, 0}, Right);
    }
    static void Pass(double seconds) {
        // The remainder is compared with 0.01, not 0, so that rounding can't add a frame: 0.3
        // seconds make six.
        for (; seconds > 0.01; seconds -= 0.05) {
            Loop::Frame(0.05);
            ZevavFlowManager::instance().Update();
        }
    }
    // The last digits of the nodes that were applied in that time.
    std::string AppliedIn(double seconds) {
        log.Clear();
        Pass(seconds);
        std::string applied;
        for (const Log::Line& line : log.Lines()) {
            if (line.text.find("::Apply(") != std::string::npos) applied += line.text.at(4);
        }
        return applied;
    }
    int32_t ShownUnderCaller(std::string_view name) const {
        return static_cast<int32_t>(std::ranges::count_if(caller->cachedTrans()->Children(), [&](GameObject* child) {
            return child->Active() && child->Name().starts_with(name);
        }));
    }

    SampleData sample;
    LogCapture log;
    Ref<Dummy> caller;
};

TEST_F(Flows, NodesAreAppliedWhenTheirModesSay) {
    // Node 4 comes at its start and again at its end, 1 at its start, 2 at its end and 3 twice
    // within its span, which gives 4123347 with node 7 last. Node 5 is switched off, 6 would end
    // after the flow does, and nothing comes of type 77.
    Use(R"([{"nodeType": 5, "startTime": 0.12, "duration": 0.2},
            {"nodeType": 5, "duration": 0.22, "applyMode": 1},
            {"nodeType": 5, "startTime": 0.32, "duration": 0.3, "applyMode": 2, "applyTimes": 2},
            {"nodeType": 5, "duration": 0.8, "applyMode": 3},
            {"nodeType": 5},
            {"nodeType": 5, "duration": 5, "applyMode": 1},
            {"nodeType": 5, "startTime": 0.9, "duration": 1, "applyMode": 2},
            {"nodeType": 77}])"_json,
        R"({"startTime": 0.5, "inactiveNode": [1005]})"_json);
    for (int32_t run = 0; run < 2; ++run) {
        ASSERT_TRUE(caller->PlayAction(tried, E_CHN_HIT, false));
        EXPECT_EQ(AppliedIn(0.5), "");
        EXPECT_EQ(AppliedIn(1.3), "4123347");
        EXPECT_FALSE(caller->GetAction(E_CHN_HIT));
    }
}

TEST_F(Flows, AChannelHasOneAtATimeAndAFilterKeepsOthersOut) {
    Use(R"([{"nodeType": 5, "duration": 0.5, "applyMode": 1}])"_json, R"({"filter": [1]})"_json);
    EXPECT_FALSE(JovUtility::CreateBulletBehClass(0)->PlayAction(tried, E_CHN_HIT, true));
    EXPECT_FALSE(caller->PlayAction(4711, E_CHN_HIT, true));

    EXPECT_TRUE(caller->PlayAction(tried, E_CHN_HIT, false));
    Pass(0.3);
    // A running flow isn't started over, even with true; another one takes the channel with true
    // alone. Its node is due at 0.5 seconds, so 0.4 bring nothing and 0.3 more bring 1. Had the
    // first flow gone on, its node would have come 0.2 seconds into the first wait.
    EXPECT_FALSE(caller->PlayAction(tried, E_CHN_HIT, true));
    EXPECT_FALSE(caller->PlayAction(other, E_CHN_HIT, false));
    EXPECT_TRUE(caller->PlayAction(other, E_CHN_HIT, true));
    EXPECT_EQ(AppliedIn(0.4), "");
    EXPECT_EQ(AppliedIn(0.3), "1");
    EXPECT_TRUE(caller->StopAction(E_CHN_HIT));
    EXPECT_FALSE(caller->StopAction(E_CHN_HIT));
}

TEST_F(Flows, WhatIsInjectedHoldsForOneRun) {
    Use(R"([{"nodeType": 5, "duration": 0.8, "applyMode": 2, "applyTimes": 2}])"_json);
    caller->PlayAction(tried, E_CHN_HIT, false, injector);
    // Five times in 2.5 seconds, as injected; the run after it has two again.
    EXPECT_EQ(AppliedIn(3.3), "11111");
    caller->PlayAction(tried, E_CHN_HIT, false);
    EXPECT_EQ(AppliedIn(1.3), "11");
    EXPECT_FALSE(caller->GetAction(E_CHN_HIT));
}

TEST_F(Flows, AnArgumentOfTheWrongTypeRefusesTheFlow) {
    // The amount is written without a point and so is read as a whole number, which this node
    // doesn't take.
    Use(R"([{"nodeType": 7, "args": "amount = 2; shake_duration = 1.0; lerp_coe = 0.2;"}])"_json);
    Faults::Expect("the flow 900 is refused: the argument 'amount' has the wrong type");
    EXPECT_FALSE(caller->PlayAction(tried, E_CHN_HIT, false));
    EXPECT_EQ(ZevavFlowManager::instance().RunningCount(), 0u);
}

TEST_F(Flows, AllTheirEffectsGoWithThemAndTheyGoWithEntityAndBattle) {
    Use(R"([{"nodeType": 1, "duration": 0.6, "applyMode": 2, "applyTimes": 3,
             "args": "attachType = 1; pathName = 'Effects/repair';"}])"_json);
    caller->PlayAction(tried, E_CHN_HIT, false);
    Pass(0.8);
    EXPECT_EQ(ShownUnderCaller("repair"), 3);
    Pass(0.5);
    EXPECT_EQ(ShownUnderCaller("repair"), 0);

    caller->PlayAction(tried, E_CHN_HIT, false);
    Pass(0.3);
    ZevavFlowManager::DestroyInstance();
    EXPECT_EQ(ShownUnderCaller("repair"), 0);
    // This succeeds only if the caller has let go of the destroyed run, for a flow is refused
    // while it is on the channel.
    EXPECT_TRUE(caller->PlayAction(tried, E_CHN_HIT, false));

    Pass(0.3);
    JovEntityManager::instance().RemoveEntity(7);
    EXPECT_EQ(ZevavFlowManager::instance().RunningCount(), 0u);
    Pass(1);
}

TEST_F(Flows, OneKeepsItsProjectileUntilItIsOver) {
    Use(R"([{"nodeType": 5, "duration": 0.5, "applyMode": 1}])"_json);
    Shared<JovBulletPrototype> bullet = JovUtility::CreateBulletBehClass(1);
    bullet->PlayAction(tried, E_CHN_BULLET_HIT, false);
    // The exchange gives up the test's own hold, so from here on the flow has to keep the
    // projectile alive.
    const std::weak_ptr<JovBulletPrototype> watched = std::exchange(bullet, nullptr);
    EXPECT_EQ(AppliedIn(0.8), "1");
    EXPECT_FALSE(watched.expired());
    Pass(0.5);
    EXPECT_TRUE(watched.expired());
}

TEST_F(Flows, MoveTheirCallerOrWhatTheyBringAlong) {
    // Movement goes by frames: 0.49 seconds take ten of them, or 0.5, so the caller gets 4 * 0.5 =
    // 2 metres from 10 to 12. The shockwave gains 1 more and stands at 13.
    Use(R"([{"nodeType": 3, "duration": 1, "args": "attachType = 1; target = 0; velocity = 4.0; duration = 0.49;"},
            {"nodeType": 3, "duration": 1, "args":
             "attachType = 1; target = 1; prefab = 'Effects/shockwave'; velocity = 2.0; duration = 0.49;"}])"_json);
    caller->PlayAction(tried, E_CHN_HIT, false);
    Pass(0.9);
    EXPECT_NEAR(caller->Body().footPosition().x, 12, 0.01f);
    EXPECT_NEAR(caller->cachedTrans()->Children().back()->Position().x, 13, 0.01f);
    Pass(0.4);
    EXPECT_EQ(ShownUnderCaller("shockwave"), 0);
}

TEST_F(Flows, ASlideEndsAlsoWhenItIsCutShort) {
    Use(R"([{"nodeType": 6, "duration": 0.5, "applyMode": 3, "args": "moveType = 2; moveSpeed = 9.0;"}])"_json);
    MotionController& motion = caller->cachedTrans()->Add<MotionController>();
    motion.SetEnabled(false);
    const auto slidesAfter = [&](double seconds, int32_t flow) {
        // The flows alternate between calls because one that still runs can't replace itself.
        caller->PlayAction(flow, E_CHN_HIT, true);
        Pass(seconds);
        return motion.slides;
    };
    EXPECT_FALSE(slidesAfter(0.3, tried)) << "the server moves him";
    caller->sync = e_Local_Entity;
    EXPECT_FALSE(slidesAfter(0.7, other));
    EXPECT_TRUE(slidesAfter(0.3, tried));
    EXPECT_EQ(motion.slideSpeed, 9);
    // Stopped 0.3 seconds into a node of 0.5, the slide must still be ended.
    caller->StopAction(E_CHN_HIT);
    EXPECT_FALSE(motion.slides);
}

} // namespace
} // namespace varno
