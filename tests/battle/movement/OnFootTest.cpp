/*
 * Drives the host's body on foot, in a fall and under the parachute, and checks its state, its
 * place and the events it leaves behind. The tests call the activity directly for jumps, deaths
 * and rebirths, then let time run with Play, because steps and landings come about over many
 * frames. Two small listeners collect what is reported: one is offered the entity's client events,
 * the other hears footsteps.
 */
#include "battle/movement/JovTPCPlayerActivity.h"

#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/events/Subscriptions.h"
#include "game/commands/EClientEvent.h"
#include "game/commands/JovClientEvent.h"
#include "support/InMatch.h"

#include <gmock/gmock.h>

using namespace varno;

namespace {

class OnFoot : public InMatch {
protected:
    JovTPCPlayerActivity& Activity() { return static_cast<JovTPCPlayerActivity&>(Host().entityActivity()); }
};

// Is offered the events that the body leaves, as a weapon would be.
struct FallReports : IClientTickable {
    // Returns false even for a landing, so that it listens without claiming the event.
    bool ProcessEvent(JovClientEvent& e) override {
        if (e.eventID == e_event_entity_fall_landed) heights.push_back(e.Get(EntityFallLandedArgs::height));
        return false;
    }
    std::vector<int32_t> heights;
};

struct Ear : Trackable {
    explicit Ear(int32_t walker) {
        // The comparison adds 1 for the walker and 0 for others, so steps of other fighters do not
        // count.
        subscriptions.Listen(EventID::BattleSoundSource_Foot, this,
                             [this, walker](int32_t uid, float, float) { steps += uid == walker; });
    }
    int32_t steps = 0;
    Subscriptions subscriptions;
};

TEST_F(OnFoot, StepsAreHeardOnlyWhileHeWalks) {
    BoardThePlane();
    Land();
    Play("wait 1");
    Ear ear(Host().entityUid);
    Play("wait 1");
    EXPECT_EQ(ear.steps, 0);
    Play("hold w for 2");
    EXPECT_GE(ear.steps, 3);
}

TEST_F(OnFoot, TheDeadDoNotJumpAndTheRebornDo) {
    BoardThePlane();
    Land();
    Play("wait 1");
    Activity().Suicide();
    Activity().Jump();
    EXPECT_EQ(Host().playerState(), E_PLAYER_ST_DEAD);

    Activity().Reborn();
    const float ground = Activity().entityPosition().y;
    Activity().Jump();
    // Looked at in mid-jump; the longer wait below then covers the landing.
    Play("wait 0.4");
    EXPECT_GT(Activity().entityPosition().y, ground + 0.5f);
    Play("wait 1.5");
    EXPECT_EQ(Host().playerState(), E_PLAYER_ST_STAND);
}

TEST_F(OnFoot, AFallIsReportedOnceAndNotOneThatHeDiedIn) {
    BoardThePlane();
    Land();
    FallReports reports;
    Host().AddOwnedObject(reports);
    const Vec3 ground = Activity().entityPosition();
    Activity().SetEntityPosition(ground + Up * 3.5f);
    Play("wait 2");
    // A drop of 3.5 is reported as the whole number 4, and just once.
    EXPECT_THAT(reports.heights, testing::ElementsAre(4));

    Activity().SetEntityPosition(ground + Up * 30.f);
    Play("wait 0.5");
    ASSERT_EQ(Host().playerState(), E_PLAYER_ST_FALLING);
    Activity().Suicide();
    Activity().SetEntityPosition(ground);
    Activity().Reborn();
    Play("wait 1");
    // The first report, the 4 from above, is skipped. Later ones may tell of a small settling of
    // up to 1, but not of the drop from 30. No further report passes too.
    EXPECT_THAT(std::span(reports.heights).subspan(1), testing::Each(testing::Le(1)));
}

TEST_F(OnFoot, WhoIsShotUnderHisParachuteDropsInSilence) {
    BoardThePlane();
    // He must be hanging in the wind before he dies, or its silence afterwards would prove
    // nothing.
    Play("let the jump begin over 1500 1560 \n touch ParrachuteBtn/Btn \n wait until heard \"Battle/wind\"");
    const float height = Activity().entityPosition().y;
    Activity().Suicide();
    Play("wait 3 \n expect no heard \"Battle/wind\"");
    EXPECT_LT(Activity().entityPosition().y, height - 25);
}

} // namespace
