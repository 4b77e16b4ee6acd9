// What the gallery's scripts cannot see: exact places, and the stage behind the canvas.
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/platform/Input.h"
#include "engine/platform/Screen.h"
#include "engine/play/Play.h"
#include "engine/play/PrintScreen.h"
#include "engine/scene/Scenes.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;
using testing::HasSubstr;

namespace {

// The log is a member, so it exists before the constructor's body runs and also catches complaints
// made while the scene loads. The screen gets its size before that, as the expected places depend
// on it.
class GalleryTest : public testing::Test {
protected:
    GalleryTest() {
        TheScreen().size = {1920, 1080};
        Scenes::Load("Gallery");
        for (int32_t i = 0; i < 3; ++i) Loop::Frame(0.02);
    }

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

TEST_F(GalleryTest, SeveralFingersMoveSeveralThings) {
    // Taken before anything moves, since the expected places are counted from here.
    const Vec2 red = Play::PlaceOf("Red"), green = Play::PlaceOf("Green");
    const Quat turned = Objects::Find("ModelStage/Titan")->Rotation();
    Play::Press("Red", 1);
    Play::Press("Green", 2);
    // The mouse is a third pointer beside touches 1 and 2, and its drag has to turn the titan.
    Play::Press("Model/View", Input::Mouse);
    Input::ReportMove(1, red + Vec2(0, 300));
    Input::ReportMove(2, green + Vec2(-400, 0));
    Input::ReportMove(Input::Mouse, red);
    // All three are held down until here, so each move happens while the other two pointers are
    // still pressed.
    for (const int32_t touch : {1, 2, Input::Mouse}) Play::Release(touch);
    EXPECT_EQ(Play::PlaceOf("Red"), red + Vec2(0, 300));
    EXPECT_EQ(Play::PlaceOf("Green"), green + Vec2(-400, 0));
    EXPECT_NE(Objects::Find("ModelStage/Titan")->Rotation(), turned);
}

} // namespace
