// The scene of long lists, as somebody scrolls through it.
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/platform/Screen.h"
#include "engine/play/Play.h"
#include "engine/play/PrintScreen.h"
#include "engine/scene/Scenes.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

// Counts places in the printed screen. The closing quote in the searched text keeps "10" from
// counting as "1".
int32_t TimesShown(std::string_view text) {
    const std::string screen = PrintScreen();
    int32_t times = 0;
    for (size_t at = screen.find(text); at != std::string::npos; at = screen.find(text, at + 1)) ++times;
    return times;
}

TEST(ListsTest, EachIsScrolledByItself) {
    TheScreen().size = {1920, 1080};
    const LogCapture log;
    Scenes::Load("Lists");
    for (int32_t i = 0; i < 3; ++i) Loop::Frame(0.02);
    EXPECT_EQ(TimesShown("Text \"1\""), 3);
    // Each drag takes the first entry of one list out of sight. The count falling by one each
    // time, from 3 to 0, shows that the other lists stayed where they were.
    Play::Drag({300, 300}, {300, 900}, 20);
    EXPECT_EQ(TimesShown("Text \"1\""), 2);
    Play::Drag({1700, 800}, {800, 800}, 20);
    EXPECT_EQ(TimesShown("Text \"1\""), 1);
    Play::Drag({1000, 100}, {1000, 600}, 20);
    EXPECT_EQ(TimesShown("Text \"1\""), 0);
    EXPECT_TRUE(log.Lines().empty());
}

} // namespace
