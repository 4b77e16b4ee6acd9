// What a player would see, and what he could touch.
#include "engine/play/Play.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/base/LogRecord.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/platform/Content.h"
#include "engine/platform/Input.h"
#include "engine/platform/Screen.h"
#include "engine/play/PrintScreen.h"
#include "engine/play/Script.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"
#include "engine/ui/GroupAlpha.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/control/Toggle.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <sstream>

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

// Without the screen, which a failure prints first.
std::string FailureOf(const std::string& script) {
    std::istringstream lines(script);
    const std::string failure = Script::Run(lines, "shop.play").value_or("");
    return failure.substr(std::min(failure.size(), failure.find("shop.play:")));
}

TEST_F(PlayTest, AScriptSeesAndTouches) {
    Objects::Find("Shop/Title")->Get<Text>()->SetString("<b>Offers</b>\nof \"the\" day #1");
    EXPECT_EQ(FailureOf(R"(
        expect "Offers of \"the\" day #1"   # as it is read
        expect "<b>Off*of*1" in Shop        # as it is printed
        expect no "Offers"
        expect no "Offers*" in Notice
        expect 2 times Buy
        expect no Faded/Inside
        expect Shop/Buy is disabled
        expect no touchable Shop/Buy
        expect at 50%,50% Sound
        touch Sound
        expect Sound is off
        press 50%,50% with 2
        expect Sound is off
        release with 2
        expect Sound is on)"),
              "");
}

TEST_F(PlayTest, AScriptDoesNotSeeWhatSomethingOpaqueCovers) {
    GameObject& lid = *Objects::Find("Notice/Buy");
    lid.Get<Rectangle>()->SetAnchoredPosition({0, 200});
    const auto seesTitle = [] {
        Loop::Frame(0.1);
        return FailureOf("expect \"Offers*\" \n expect Title \n expect at 50%,80% Title").empty();
    };
    const auto cover = [&](Vec2 size, Color color) {
        lid.Get<Rectangle>()->SetSize(size);
        lid.Get<Image>()->SetColor(color);
    };
    EXPECT_TRUE(seesTitle()) << "its first letters are covered, no more";
    cover({300, 80}, {});
    EXPECT_FALSE(seesTitle());
    EXPECT_THAT(FailureOf("expect Title"), testing::HasSubstr("something lies over it"));
    EXPECT_THAT(PrintScreen(), testing::HasSubstr("at 250,480 300x40, covered\n"));
    EXPECT_EQ(FailureOf("expect Shop \n expect Notice/Buy "), "") << "what carries it shows more";

    cover({300, 80}, {1, 1, 1, 0.9f});
    EXPECT_TRUE(seesTitle()) << "through a shade";
    cover({300, 80}, {});
    // Solid in the middle, where no letter is.
    auto ring = MakeShared<Texture>(Texture{
        .name = "ring", .width = 3, .height = 1, .pixels = {255, 255, 255, 0, 255, 255, 255, 255, 255, 255, 255, 0}});
    lid.Get<Image>()->SetSprite(Sprites::Whole(ring));
    EXPECT_TRUE(seesTitle()) << "beside a picture's solid part";
    lid.Get<Image>()->SetSprite({});
    lid.Add<GroupAlpha>().SetAlpha(0.5f);
    EXPECT_TRUE(seesTitle()) << "while it fades in";
}

TEST_F(PlayTest, AScriptHoldsFingersAndKeysAtOnce) {
    const double begin = Time::RealNow();
    ASSERT_EQ(FailureOf("press 10,10\npress 700,10 with 2\nhold w\nmove by 25%,40 over 1\nhold space for 2"), "");
    ASSERT_EQ(Input::Touches().size(), 2u);
    EXPECT_EQ(Input::Touches()[0].position, Vec2(210, 50));
    EXPECT_EQ(Input::Touches()[1].position, Vec2(700, 10));
    EXPECT_TRUE(Input::Held('w'));
    EXPECT_FALSE(Input::Held(' '));
    EXPECT_NEAR(Time::RealNow() - begin, 3, 0.1);
}

TEST_F(PlayTest, AScriptFailsAtItsLineAndSaysWhy) {
    const LogCapture log;
    Script::AddStep("stumble", [](Words&) { Faults::Report("a stone"); });
    Script::AddStep("stumble softly", [](Words&) { Log::Info("a pebble"); });
    Script::AddStep("keep the pebble secret", [](Words&) { LogRecord::Forbid("pebble"); });
    Script::AddStep("quit", [](Words&) { Loop::Quit(); });
    const std::pair<const char*, const char*> cases[] = {
        {"\n# nothing\ntuoch Sound", "shop.play:3: tuoch Sound\n  there is no such step"},
        {"touch \"Sell\"", "there is no 'Sell' on the screen"},
        {"expect no Sound Buy", "'Buy' means nothing here"},
        {"expect \"Offers", "a quote is not closed"},
        {"wait -1", "'-1' is not a number"},
        {"wait until Hidden within", "a number is missing behind 'within'"},
        {"wait until Hidden within 2", "it is not so after 2 s"},
        {"wait until touchable Far within 1", "'Far' lies beyond the screen"},
        {"expect Sound is off", "it is not so: it is 'on'"},
        {"release with 3", "finger 3 is not on the screen"},
        {"strike shfit", "there is no key 'shfit'"},
        {"play nowhere.play", "'nowhere.play' can't be read"},
        {"stumble softly\nexpect log \"pebble\"\nexpect log \"pebble\"", "shop.play:3:"},
        {"wait 1\nstumble\nwait 1", "shop.play:2: stumble\n  a fault: a stone"},
        {"expect fault \"stone\"\nstumble\nexpect fault \"rock\"", "never came: rock"},
        {"keep the pebble secret\nstumble softly", "a fault: the log has a credential after 'a '"},
        {"quit\nwait 1", "the game has ended"},
    };
    for (const auto& [script, failure] : cases) EXPECT_THAT(FailureOf(script), testing::HasSubstr(failure)) << script;
}

} // namespace
