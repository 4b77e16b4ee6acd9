// What a player would see, and what he could touch.
#include "engine/play/Play.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/platform/Content.h"
#include "engine/platform/Screen.h"
#include "engine/play/PrintScreen.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/control/Toggle.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;

namespace {

class PlayTest : public testing::Test {
protected:
    PlayTest() {
        TheScreen().size = {800, 600};
        Content::SetText("scenes/Shop.yaml", R"(
- name: Shop
  components: [Canvas]
  children:
    - name: Title
      components: [Rectangle: { at: [0, 200], size: [300, 40] }, Text: { text: "Offers\nof the day" }]
    - name: Row
      components: [Rectangle]
      children:
        - name: Sound
          components: [Rectangle: { size: [40, 40] }, Image, Toggle: { on: true }]
        - name: Buy
          components: [Rectangle: { at: [100, 0], size: [80, 40] }, Image, Button: { interactable: false }]
    - name: Hidden
      active: false
      components: [Image]
    - name: Faded
      components: [Rectangle, GroupAlpha: { alpha: 0, touchable: false }]
      children: [{ name: Inside, components: [Image] }]
    - name: Far
      components: [Rectangle: { at: [900, 0] }, Image]
    - name: View
      components: [Rectangle: { at: [-300, 0], size: [100, 100] }, Image, Mask: { showsGraphic: false }]
      children:
        - name: In
          components: [Rectangle: { at: [0, 50], size: [100, 100] }, Image]
        - name: Out
          components: [Rectangle: { at: [0, 150], size: [100, 100] }, Image]
- name: Notice
  components: [Canvas: { depth: 1 }]
  children:
    - name: Buy
      components: [Rectangle: { at: [100, 100], size: [80, 40] }, Image]
)");
        Scenes::Load("Shop");
        Loop::Frame(0);
        Loop::Frame(0);
    }
};

TEST_F(PlayTest, PrintsWhatIsToBeSeen) {
    EXPECT_EQ(PrintScreen(), R"(Shop
  Title: Text "Offers of the day" at 250,480 300x40
  Row
    Sound: Toggle on at 380,280 40x40
    Buy: Button disabled at 460,280 80x40
  View
    In: Image at 50,300 100x100
Notice
  Buy: Image at 460,380 80x40
)");
}

TEST_F(PlayTest, TouchesWhatAFingerCanGetAt) {
    EXPECT_EQ(Play::PlaceOf("Buy"), Vec2(500, 400));
    EXPECT_EQ(Play::PlaceOf("Shop/Buy"), Vec2(500, 300));
    Play::Click("Sound");
    EXPECT_FALSE(Objects::Find<Toggle>()->On());

    Objects::Find("Notice/Buy")->Get<Rectangle>()->SetAnchoredPosition({0, 0});
    const auto problemWith = [](std::string_view path) {
        try {
            Play::Click(path);
        } catch (const GameError& error) {
            return std::string(error.what());
        }
        return std::string();
    };
    EXPECT_EQ(problemWith("Sound"), "a finger on 'Sound' touches 'Buy'");
    EXPECT_EQ(problemWith("Hidden"), "there is no 'Hidden' on the screen");
    EXPECT_EQ(problemWith("Far"), "'Far' lies beyond the screen");
    EXPECT_EQ(problemWith("Out"), "'Out' takes no touch");
}

} // namespace
