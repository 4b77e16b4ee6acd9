/*
 * Checks that the waiting panel is up while at least one WaitingID is open, that it gives up by
 * itself, and how its sign turns. The tests open and close by ID, and pass time in frames of a
 * chosen length.
 */
#include "ui/window/WaitingPanel.h"

#include "engine/play/Play.h"
#include "support/Windows.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

class Waiting : public testing::Test, protected TestWindows {
protected:
    static bool IsShown() { return WaitingPanel::CreateWindow()->Object().ActiveInTree(); }
    static float Turned() { return Play::Find("ChrysanthemumRoot").Euler().z; }
};

} // namespace

TEST_F(Waiting, LastsAsLongAsAnybodyWaits) {
    WaitingPanel::TryOpen(WaitingID::Login);
    WaitingPanel::TryOpen(WaitingID::Match);
    // Opened twice but closed once below: an ID is held or not held, without a count.
    WaitingPanel::TryOpen(WaitingID::Match);
    WaitingPanel::TryClose(WaitingID::Login);
    EXPECT_TRUE(IsShown());
    WaitingPanel::TryClose(WaitingID::Match);
    EXPECT_FALSE(IsShown());

    // Opening by force is tied to no ID, so closing Match doesn't end it.
    WaitingPanel::ForceOpen();
    WaitingPanel::TryClose(WaitingID::Match);
    EXPECT_TRUE(IsShown());
    WaitingPanel::ForceClose();
    EXPECT_FALSE(IsShown());
}

TEST_F(Waiting, EndsTenSecondsAfterTheLastOneBegan) {
    WaitingPanel::TryOpen(WaitingID::Login);
    RunFor(9, 0.25);
    WaitingPanel::TryOpen(WaitingID::Login);
    RunFor(1, 0.25);
    EXPECT_TRUE(IsShown());
    RunFor(0.5, 0.5);
    EXPECT_FALSE(IsShown()) << "who waits already doesn't make it longer";

    WaitingPanel::TryOpen(WaitingID::Login);
    RunFor(9, 0.25);
    // A new ID at 9 seconds starts the ten anew: still up at 19, gone at 19.5.
    WaitingPanel::TryOpen(WaitingID::Match);
    RunFor(10, 0.25);
    EXPECT_TRUE(IsShown());
    RunFor(0.5, 0.5);
    EXPECT_FALSE(IsShown());
    WaitingPanel::TryOpen(WaitingID::Match);
    WaitingPanel::TryClose(WaitingID::Match);
    EXPECT_FALSE(IsShown()) << "nobody is remembered";
}

TEST_F(Waiting, TheSignTurnsOnceAFrameAtMost) {
    WaitingPanel::TryOpen(WaitingID::Login);
    RunFor(0.5, 0.5);
    EXPECT_NEAR(Turned(), 315, 0.01f);
    RunFor(0.5, 0.5);
    EXPECT_NEAR(Turned(), 270, 0.01f);
    // 0.1 seconds are too few for the next step of 45 degrees. However long a frame is, it makes
    // one step at most.
    RunFor(0.1, 0.1);
    EXPECT_NEAR(Turned(), 270, 0.01f);
    RunFor(0.2, 0.1);
    EXPECT_NEAR(Turned(), 225, 0.01f);
}
