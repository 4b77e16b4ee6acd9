// The titan's sheet that shows the small widgets, as somebody plays with it.
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/platform/Screen.h"
#include "engine/play/Play.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Text.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class WidgetsTest : public testing::Test {
protected:
    // The size is set before loading, since the drags below are measured in pixels of this screen.
    WidgetsTest() {
        TheScreen().size = {1920, 1080};
        Scenes::Load("Widgets");
        // Until the first tab has slid out.
        for (int32_t i = 0; i < 10; ++i) Loop::Frame(0.02);
    }
    static const std::string& TextOf(std::string_view path) { return Play::Find(path).Get<Text>()->String(); }
    static void Drag(std::string_view path, Vec2 way) {
        const Vec2 from = Play::PlaceOf(path);
        Play::Drag(from, from + way);
    }

    LogCapture log;
};

TEST_F(WidgetsTest, ATitanIsChosenAndDescribed) {
    EXPECT_EQ(TextOf("Sheet/Name"), "Anvil");
    Play::Click("Titans/Second");
    EXPECT_EQ(TextOf("Sheet/Name"), "Kestrel");
    // Starts at the handle's present place and goes 1000 to the right, after which the skill reads
    // 30.
    Drag("Level/Handle", {1000, 0});
    EXPECT_EQ(TextOf("Sheet/Skill"), "Strength <color=\"#ffcc33\">30</color>");
    // The third entry gets a name here, so that the click can find it by its path.
    Play::Find("Languages").ChildAt(2).SetName("German");
    Play::Click("Languages/German");
    // The name and the number are checked in the new language: the 30 from the drag must outlive
    // the change.
    EXPECT_EQ(TextOf("Sheet/Title"), "Stärken");
    EXPECT_EQ(TextOf("Sheet/Skill"), "Stärke <color=\"#ffcc33\">30</color>");
    EXPECT_TRUE(log.Lines().empty());
}

// Five go with each click: 12 becomes 7, then 2, then 0 as only two are left. The click on the
// empty magazine fills it to 12 again.
TEST_F(WidgetsTest, ItsMagazineIsEmptiedAndFilled) {
    Play::Click("Burst/Five");
    for (const char* left : {"7", "2", "0", "12"}) {
        Play::Click("Fire");
        EXPECT_EQ(TextOf("Count/Cur"), left);
        // The count is read right after the click. These 0.6 s only pass before the next one.
        for (int32_t i = 0; i < 6; ++i) Loop::Frame(0.1);
    }
}

TEST_F(WidgetsTest, ItsWeaponIsChosenFromAList) {
    EXPECT_EQ(TextOf("Weapons/Chosen"), "Pile driver");
    Play::Click("Weapons");
    // The first click opens the list and this one chooses from it. Which entry it hits is left
    // open, so the check only asks for a different weapon.
    Play::Click("Weapons/List");
    EXPECT_NE(TextOf("Weapons/Chosen"), "Pile driver");
    EXPECT_TRUE(log.Lines().empty());
}

} // namespace
