// The gallery of all widgets, as somebody plays with it.
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/platform/Input.h"
#include "engine/platform/Screen.h"
#include "engine/play/Play.h"
#include "engine/play/PrintScreen.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Text.h"
#include "engine/ui/control/Scrollbar.h"
#include "engine/ui/control/Slider.h"
#include "engine/ui/control/Toggle.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;
using testing::HasSubstr;

namespace {

class GalleryTest : public testing::Test {
protected:
    GalleryTest() {
        TheScreen().size = {1920, 1080};
        Scenes::Load("Gallery");
        for (int32_t i = 0; i < 3; ++i) Loop::Frame(0.02);
    }
    // What the gallery last said.
    static std::string Said() { return Play::Find("Head/Said").Get<Text>()->String(); }
    static bool IsOn(std::string_view path) { return Play::Find(path).Get<Toggle>()->On(); }

    LogCapture log;
};

TEST_F(GalleryTest, ShowsEverythingWithoutComplaint) {
    const std::string screen = PrintScreen();
    for (const char* line :
         {"Play: Button at 65,858 188x52", "Closed: Button disabled", "Music: Toggle on", "Chat: InputField",
          "Players: Slider 1", "Bar: Scrollbar 1", "Text \"你好，世界 · 歡迎回來\"", "Fatou: Button"}) {
        EXPECT_THAT(screen, HasSubstr(line));
    }
    EXPECT_THAT(screen, Not(HasSubstr("Jun"))); // far down in the list
    EXPECT_TRUE(log.Lines().empty());
}

TEST_F(GalleryTest, ControlsCanBeUsed) {
    Play::Click("Play");
    EXPECT_EQ(Said(), "Play was clicked");
    Play::Click("Closed");
    EXPECT_EQ(Said(), "Play was clicked");
    Play::Click("Music");
    EXPECT_EQ(Said(), "Music is off");
    Play::Click("Tabs/Friends");
    EXPECT_TRUE(IsOn("Tabs/Friends"));
    EXPECT_FALSE(IsOn("Tabs/All"));

    const Vec2 handle = Play::PlaceOf("Players/Handle");
    Play::Drag(handle, handle + Vec2(100, 60));
    EXPECT_EQ(Play::Find("Players").Get<Slider>()->Value(), 2);

    Play::Click("Chat");
    Play::Type("<b>gg</b>");
    Play::Strike(Key::Enter);
    EXPECT_EQ(Said(), "Chat: \"<b>gg</b>\"");
    EXPECT_THAT(PrintScreen(), HasSubstr("Text \"<b>gg</b>\""));
}

TEST_F(GalleryTest, TheListIsDraggedByItsCells) {
    const Scrollbar& bar = *Play::Find("List/Bar").Get<Scrollbar>();
    const Vec2 cell = Play::PlaceOf("Emil");
    Play::Drag(cell, cell + Vec2(0, 100));
    EXPECT_EQ(Said(), "Touch something");
    EXPECT_GT(Play::PlaceOf("Emil").y, cell.y + 80);
    Play::Click("Emil");
    EXPECT_EQ(Said(), "Emil was clicked");

    Input::ReportMove(Input::Mouse, cell);
    Input::ReportWheel({0, -10});
    Loop::Frame(0.02);
    EXPECT_EQ(bar.Value(), 0);
    Play::Click("Jun");
    EXPECT_EQ(Said(), "Jun was clicked");
    Play::Drag(Play::PlaceOf("Bar/Handle"), {1900, 1000});
    EXPECT_EQ(bar.Value(), 1);
}

TEST_F(GalleryTest, SeveralFingersMoveSeveralThings) {
    const Vec2 red = Play::PlaceOf("Red"), green = Play::PlaceOf("Green");
    const Quat turned = Objects::Find("ModelStage/Titan")->Rotation();
    Play::Press("Red", 1);
    Play::Press("Green", 2);
    Play::Press("Model/View", Input::Mouse);
    Input::ReportMove(1, red + Vec2(0, 300));
    Input::ReportMove(2, green + Vec2(-400, 0));
    Input::ReportMove(Input::Mouse, red);
    for (const int32_t touch : {1, 2, Input::Mouse}) Play::Release(touch);
    EXPECT_EQ(Play::PlaceOf("Red"), red + Vec2(0, 300));
    EXPECT_EQ(Play::PlaceOf("Green"), green + Vec2(-400, 0));
    EXPECT_NE(Objects::Find("ModelStage/Titan")->Rotation(), turned);
}

} // namespace
