/*
 * Drops crates through a trigger area and writes what it announces into one string, so that a
 * single comparison checks the number, the order and the id of the events.
 */
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/events/Subscriptions.h"
#include "engine/object/GameObject.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/RigidBody.h"
#include "view/spare/JovAreaTrigger.h"

#include "support/Frames.h"

#include <gtest/gtest.h>

namespace {

using namespace varno;

struct AreaTrigger : testing::Test, Trackable {
    void DropTwoThrough(bool once) {
        // Entries are noted as "in " and exits as the id they carry, which gives "in 7 " for one
        // crate.
        subscriptions.Listen(EventID::Enter_AreaTrigger, this, [this] { heard += "in "; });
        subscriptions.Listen(EventID::Leave_AreaTrigger, this,
                             [this](int32_t id) { heard += std::to_string(id) + " "; });
        GameObject& area = GameObject::Create("area");
        area.Add<BoxCollider>();
        JovAreaTrigger& trigger = area.Add<JovAreaTrigger>();
        trigger.triggerID = 7;
        trigger.triggerOnce = once;
        for (int32_t i = 0; i < 2; ++i) {
            GameObject& crate = GameObject::Create("crate");
            crate.SetPosition(Up * 2.0f);
            crate.Add<BoxCollider>();
            crate.Add<RigidBody>();
            // Run inside the loop, so the first crate has left before the second appears. Together
            // they could give "in in 7 7 ".
            RunFor(2);
        }
    }

    Subscriptions subscriptions;
    std::string heard;
};

TEST_F(AreaTrigger, TellsEveryEntryAndExit) {
    DropTwoThrough(false);
    EXPECT_EQ(heard, "in 7 in 7 ");
}

TEST_F(AreaTrigger, OrTheFirstEntryAlone) {
    DropTwoThrough(true);
    // With triggerOnce even the first crate's exit goes unheard, as does the whole second crate.
    EXPECT_EQ(heard, "in ");
}

} // namespace
