/*
 * Checks in what order scene loads and their callbacks happen when requests overlap. Each callback
 * writes its name and the running scene into one shared list, and the tests compare that list once
 * the loop has run long enough. The same is asked of a state machine whose states load scenes on
 * entering, and of the local battle state, which has to work without a server.
 */
#include "game/loading/JovLoadingManager.h"

#include "engine/animation/Animator.h"
#include "engine/base/Faults.h"
#include "game/spare/LocalBattleState.h"
#include "game/states/SceneState.h"

#include "support/Frames.h"

#include <gmock/gmock.h>

namespace {

using namespace varno;
using testing::ElementsAre, testing::IsEmpty;

// Each with the scene that stood then.
std::vector<std::string> arrivals;
void Arrive(const std::string& who) { arrivals.push_back(who + " in " + Objects::RunningScene().Name()); }

struct Loading : testing::Test, Trackable {
    bool Load(const std::string& who) {
        // Bound to the fixture, while the name is copied into the callback, which runs long after
        // this call has returned.
        return JovLoadingManager::instance().LoadScene("EmptyScene", {this, [who] { Arrive(who); }});
    }
};

TEST_F(Loading, RefusesASecondRequestButNotOneFromItsCallback) {
    const Ref<GameObject> old = &GameObject::Create("Old");
    EXPECT_TRUE(JovLoadingManager::instance().LoadScene("EmptyScene", {this, [this] { Load("next"); }}));
    // The first load is still under way. Its callback may ask for the next one, since by then the
    // manager is free again.
    EXPECT_FALSE(Load("refused"));
    RunFor(2);
    // Loading the scene destroyed what stood in the old one.
    EXPECT_FALSE(old);
    EXPECT_THAT(arrivals, ElementsAre("next in EmptyScene"));
}

TEST_F(Loading, GoesOnAfterACallbackHasFailed) {
    // Announced beforehand, as the exception is reported as a fault. It must not leave the manager
    // busy, or the load below would be refused.
    Faults::Expect("broken screen");
    JovLoadingManager::instance().LoadScene("EmptyScene", {this, [] { throw GameError("broken screen"); }});
    RunFor(1);
    Load("next");
    RunFor(1);
    EXPECT_THAT(arrivals, ElementsAre("next in EmptyScene"));
}

TEST_F(Loading, ADirectLoadDropsTheCallbackThatWaits) {
    Load("dropped");
    // Takes the place of the waiting load, whose callback must not come later either; hence the
    // second that passes.
    JovLoadingManager::instance().LoadSceneSync("EmptyScene");
    RunFor(1);
    EXPECT_THAT(arrivals, IsEmpty());
}

template<char name> struct Visitor final : SceneState {
    void OnEnter() override { LoadScene("EmptyScene"); }
    // The braces make a string of this one character.
    void OnSceneLoaded() override { Arrive({name}); }
};

TEST_F(Loading, OfStatesThatFollowQuicklyOnlyTheLastGetsItsScene) {
    StateType a("A"), b("B");
    a.SetClass<Visitor<'a'>>();
    b.SetClass<Visitor<'b'>>();
    StateMachine machine;
    // The changes come 0.1 s apart, before a scene has arrived. The first visit to a must not
    // report either, so a single line is expected and not two.
    for (const StateType* state : {&a, &b, &a}) {
        machine.ChangeState(*state);
        RunFor(0.1);
    }
    RunFor(2);
    EXPECT_THAT(arrivals, ElementsAre("a in EmptyScene"));
}

TEST_F(Loading, WithoutAServerSomebodyStandsOnTheIslandAllTheSame) {
    StateType local("Local");
    local.SetClass<LocalBattleState>();
    StateMachine machine;
    machine.ChangeState(local);
    RunFor(2);
    EXPECT_EQ(Objects::RunningScene().Name(), "varno_town");
    const Ref<Animator> character = Objects::Find<Animator>();
    ASSERT_TRUE(character);
    EXPECT_EQ(character->Object().Position(), Vec3(0));
}

} // namespace
