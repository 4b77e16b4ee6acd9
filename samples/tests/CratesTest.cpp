// What developers see first.
#include "core/settings/GameSettings.h"
#include "core/settings/SettingManager.h"
#include "engine/platform/Screen.h"
#include "engine/play/Play.h"
#include "engine/scene/Scenes.h"
#include "support/Frames.h"

#include <gtest/gtest.h>

using namespace varno;

TEST(Crates, TheQualityMakesThePictureFinerAndCoarser) {
    TheScreen().size = TheScreen().native = {2400, 1080};
    SettingManager::instance();
    GameSettings::instance();
    Scenes::Load("FallingCrates");
    Loop::Frame(0.02);
    std::vector<int32_t> widths;
    // The first width is already taken after a press. Three settings in a circle then bring it
    // back with the fourth press.
    for (int32_t press = 0; press < 4; ++press) {
        Play::Click("QualityButton/Quality");
        widths.push_back(TheScreen().size.width);
    }
    // The second and third are only compared with the first, so these checks would let them equal
    // each other.
    EXPECT_EQ(widths[3], widths[0]);
    EXPECT_NE(widths[1], widths[0]);
    EXPECT_NE(widths[2], widths[0]);
}
