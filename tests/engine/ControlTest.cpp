// Buttons, toggles, sliders, scrollbars and fields, as the player uses them and as the game writes them.
#include "engine/base/Numbers.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/platform/Input.h"
#include "engine/play/Play.h"
#include "engine/scene/Templates.h"
#include "engine/ui/control/Button.h"
#include "engine/ui/control/InputField.h"
#include "engine/ui/control/Scrollbar.h"
#include "engine/ui/control/Slider.h"
#include "engine/ui/control/Toggle.h"
#include "support/Screens.h"

#include <fmt/core.h>
#include <gtest/gtest.h>

#include <limits>

using namespace engine;

namespace {

// Gathers what the controls tell as one string, so that a test checks the values, their order and
// their number at once. Heard empties the string, so each check covers only what came since the
// one before.
class ControlTest : public testing::Test, protected TestCanvas {
protected:
    // What was noted since the last call.
    std::string Heard() { return std::exchange(heard, ""); }
    // Every value is followed by a space, so an empty text is still heard, as " ". The callback
    // belongs to the component whose delegate it is added to.
    template<class T> void Listen(Component& to, Delegate<T>& delegate) {
        delegate.Add(&to, [this](T value) { heard += fmt::format("{} ", value); });
    }
    std::string heard;
};

TEST_F(ControlTest, TogglesTurnOverAndTell) {
    Toggle& toggle = AddImage("toggle", {0, 0, 50, 50}).Add<Toggle>();
    toggle.mark = &AddImage("mark", {0, 0, 50, 50}, &toggle.Object());
    toggle.SetOn(false);
    Listen(toggle, toggle.changed);
    Play::Click("toggle");
    EXPECT_TRUE(toggle.mark->Active());
    // The click has already turned it on, so this changes nothing and must not be told: one "true
    // " is heard, not two.
    toggle.SetOn(true);
    EXPECT_EQ(Heard(), "true ");
    toggle.SetOn(false);
    EXPECT_FALSE(toggle.mark->Active());
    EXPECT_EQ(Heard(), "false ");
}

TEST_F(ControlTest, OneToggleOfARowIsOn) {
    GameObject& row = AddImage("row", {0, 0, 200, 50});
    std::vector<Toggle*> tabs;
    // The tabs share one name and start at x 0, 60 and 120, each 50 wide. The press at x 80
    // therefore lands on the second one, which lies between 60 and 110.
    for (int32_t i = 0; i < 3; ++i) {
        tabs.push_back(&AddImage("tab", {static_cast<float>(i) * 60, 0, 50, 50}, &row).Add<Toggle>());
        tabs.back()->oneOfRow = true;
    }
    tabs[0]->SetOn(true);
    Input::ReportPress(1, {80, 20});
    Input::ReportRelease(1);
    Loop::Frame(0);
    Loop::Frame(0);
    EXPECT_FALSE(tabs[0]->On());
    EXPECT_TRUE(tabs[1]->On());
    // The second click falls on a tab that is already on. A tab of a row does not go off by being
    // clicked, or the row would be left with none.
    Play::Click("row/tab");
    Play::Click("row/tab");
    EXPECT_TRUE(tabs[0]->On());
    EXPECT_FALSE(tabs[1]->On());
}

TEST_F(ControlTest, SlidersTellOfEveryChangeAndOfNothingElse) {
    Slider& slider = AddImage("slider", {0, 0, 100, 20}).Add<Slider>();
    Listen(slider, slider.changed);
    slider.SetMaximum(10);
    slider.SetValue(0);
    EXPECT_EQ(Heard(), "");
    slider.SetValue(7.5f);
    slider.SetValue(7.5f);
    EXPECT_EQ(Heard(), "7.5 ");
    // The lower maximum pulls 7.5 down to 5. Raising it again leaves 5 as it is and is not told,
    // then the minimum of 6 lifts the value to 6.
    slider.SetMaximum(5);
    slider.SetMaximum(10);
    slider.SetMinimum(6);
    EXPECT_EQ(Heard(), "5 6 ");
    slider.SetValue(100);
    // Not a number ends up as the minimum, here 6, after 100 was cut to the maximum of 10.
    slider.SetValue(std::numeric_limits<float>::quiet_NaN());
    EXPECT_EQ(Heard(), "10 6 ");
    slider.SetWholeNumbers(true);
    slider.SetValue(7.6f);
    EXPECT_EQ(Heard(), "8 ");

    // A handler may set it again.
    slider.changed.Clear();
    // The limits cut 9 down to 3, which calls the handler again from within itself. This comes to
    // an end because setting limits and a value that already hold tells nothing.
    slider.changed.Add(&slider, [&](float) {
        slider.SetMinimum(0);
        slider.SetMaximum(3);
        slider.SetValue(2);
    });
    slider.SetValue(9);
    EXPECT_EQ(slider.Value(), 2);
}

TEST_F(ControlTest, SlidersFollowTheFinger) {
    Slider& slider = AddImage("slider", {100, 0, 200, 20}).Add<Slider>();
    slider.fill = &AddImage("fill", {0, 0, 0, 20}, &slider.Object()).Get<Image>()->Rect();
    slider.handle = &AddImage("handle", {0, 0, 20, 20}, &slider.Object()).Get<Image>()->Rect();
    slider.handle->SetPivot({0.5f, 0.5f});
    slider.SetMaximum(100);
    slider.SetValue(50);
    // The slider reaches from x 100 to 300, so 50 of 100 puts the handle at 200 and makes the fill
    // 100 wide.
    EXPECT_EQ(Play::PlaceOf("handle"), Vec2(200, 0));
    EXPECT_EQ(slider.fill->Width(), 100);

    // Held at its edge, the handle does not jump under the finger. A press beside it fetches it.
    Play::Drag({208, 5}, {258, 100}, 2);
    EXPECT_FLOAT_EQ(slider.Value(), 75);
    // The handle now stands at x 250, so the press at 120 misses it and fetches it: 20 of 200 is
    // 10. The next drag takes it from there past the left end, where the value stops at 0.
    Play::Drag({120, 5}, {120, 5}, 1);
    EXPECT_FLOAT_EQ(slider.Value(), 10);
    Play::Drag({120, 5}, {0, 5}, 1);
    EXPECT_EQ(slider.Value(), 0);

    slider.direction = HandleControl::Direction::RightToLeft;
    slider.SetValue(10);
    // Counted from the right edge, 10 of 100 is 20 of 200, so the handle stands at 300 - 20 = 280.
    EXPECT_EQ(Play::PlaceOf("handle"), Vec2(280, 0));
    slider.SetInteractable(false);
    Play::Drag({280, 5}, {200, 5}, 1);
    EXPECT_EQ(slider.Value(), 10);
}

TEST_F(ControlTest, AScrollbarsHandleShowsHowMuchIsSeen) {
    Scrollbar& bar = AddImage("bar", {0, 0, 20, 200}).Add<Scrollbar>();
    bar.direction = HandleControl::Direction::BottomToTop;
    bar.handle = &AddImage("handle", {0, 0, 20, 0}, &bar.Object()).Get<Image>()->Rect();
    Listen(bar, bar.changed);
    bar.SetSize(0.25f);
    bar.SetValue(1);
    // A size of 0.25 makes the handle 50 of the 200 high and leaves it 150 to move. At 1 it covers
    // 150 to 200, with its middle at 175.
    EXPECT_EQ(Play::PlaceOf("handle"), Vec2(10, 175));
    EXPECT_EQ(Heard(), "1 ");
    // Down by 75 is half of the 150 that the handle can move, so the value falls from 1 to 0.5.
    Play::Drag({10, 160}, {10, 85}, 1);
    EXPECT_EQ(Heard(), "0.5 ");
    // When all is seen there is nothing to move.
    bar.SetSize(7);
    Play::Drag({10, 160}, {10, 85}, 1);
    EXPECT_EQ(bar.Value(), 0.5f);
    EXPECT_EQ(Heard(), "");
}

class InputFieldTest : public ControlTest {
protected:
    // The field is a member with an initializer, so it exists before this body runs, although it
    // is declared further down. Its label is 20 narrower than the field.
    InputFieldTest() {
        field.label = &Add<Text>("label", {280, 40}, &field.Object());
        field.hint = &AddImage("hint", {0, 0, 0, 0}, &field.Object());
        Listen(field, field.edited);
        AddImage("elsewhere", {400, 0, 50, 50});
    }
    InputField& field = AddImage("field", {0, 0, 300, 40}).Add<InputField>();
};

TEST_F(InputFieldTest, TakesWhatIsTypedWhileItIsOpen) {
    // No field is open yet, so these letters go nowhere and do not turn up later.
    Play::Type("lost");
    EXPECT_EQ(field.Text(), "");
    Play::Click("field");
    EXPECT_TRUE(field.Open());
    Play::Type("Zoë 🎮 ");
    Play::Type("ab");
    // From "Zoë 🎮 ab" the caret steps before the b and Backspace takes the a. At the start Delete
    // takes the Z and C is put in its place, which gives "Coë 🎮 b".
    Play::Strike(Key::Left);
    Play::Strike(Key::Backspace);
    Play::Strike(Key::Home);
    Play::Strike(Key::Delete);
    Play::Type("C");
    Play::Strike(Key::End);
    EXPECT_EQ(field.Text(), "Coë 🎮 b");
    EXPECT_FALSE(field.hint->Active());
    // Three strokes take the b, the space and the whole 🎮, though that sign is several units long
    // in UTF-8 and UTF-16.
    Play::Strike(Key::Backspace);
    Play::Strike(Key::Backspace);
    Play::Strike(Key::Backspace);
    EXPECT_EQ(field.label->String(), "Coë ");
    EXPECT_EQ(Heard(), "");
    Play::Strike(Key::Enter);
    // The first space at the end belongs to the text, the second one comes from Listen. Nothing
    // was told before Enter.
    EXPECT_EQ(Heard(), "Coë  ");
    EXPECT_FALSE(field.Open());
}

TEST_F(InputFieldTest, TellsOnceOfEachEdit) {
    // The chat sends, clears and closes its field in the handler.
    field.edited.Add(&field, [&](const std::string&) {
        // Neither clearing nor closing may raise the event again from within its own handler, or
        // "hi " would be followed by more. Clearing also lets each following edit start from an
        // empty text.
        field.SetText("");
        field.SetOpen(false);
    });
    // Opens the field, types, closes it in the given way and returns what was told. Each way of
    // closing has to tell exactly once.
    const auto edit = [&](const std::function<void()>& close) {
        Play::Click("field");
        Play::Type("hi");
        close();
        EXPECT_FALSE(field.Open());
        return Heard();
    };
    EXPECT_EQ(edit([] { Play::Strike(Key::Enter); }), "hi ");
    EXPECT_EQ(edit([] { Play::Click("elsewhere"); }), "hi ");
    EXPECT_EQ(edit([&] { field.SetOpen(false); }), "hi ");
    EXPECT_EQ(edit([&] { field.Object().SetActive(false); }), "hi ");
    field.Object().SetActive(true);
    InputField& other = AddImage("other", {0, 100, 300, 40}).Add<InputField>();
    EXPECT_EQ(edit([&] { other.SetOpen(true); }), "hi ");
    // Escape takes it back.
    EXPECT_EQ(edit([] { Play::Strike(Key::Escape); }), " ");
    // The next field opens by itself, while the player has touched a third one.
    InputField& third = AddImage("third", {0, 200, 300, 40}).Add<InputField>();
    Listen(third, third.edited);
    Listen(other, other.edited);
    field.edited.Add(&other, [&](const std::string&) { other.SetOpen(true); });
    field.SetOpen(true);
    Heard();
    // Opening the third closes the first, whose handler opens the other one. The field opened by
    // the handler wins, so the third must not stay open beside it.
    third.SetOpen(true);
    EXPECT_TRUE(other.Open());
    EXPECT_FALSE(third.Open());
    other.SetOpen(false);
    EXPECT_EQ(Heard(), "   ");

    field.opensByClick = false;
    Play::Click("field");
    EXPECT_FALSE(field.Open());
}

TEST_F(InputFieldTest, KeepsToItsLimitInUtf16Units) {
    field.limit = 4;
    field.SetText("ab🎮cd");
    // The two letters take one unit each and 🎮 takes two, which makes exactly 4. After "abc" only
    // one unit is left, so the sign is dropped whole and not cut in half.
    EXPECT_EQ(field.Text(), "ab🎮");
    field.SetText("abc🎮");
    EXPECT_EQ(field.Text(), "abc");
    Play::Click("field");
    // The line break is not taken and uses up no room: d fills the last unit, e and f are left
    // out.
    Play::Type("\ndef");
    EXPECT_EQ(field.Text(), "abcd");
}

TEST_F(InputFieldTest, ShowsThePartAroundTheCaret) {
    field.SetText(std::string(100, 'a') + "z");
    Play::Click("field");
    const std::string shown = field.label->String();
    EXPECT_LT(shown.size(), 50u);
    EXPECT_TRUE(shown.ends_with("az"));
    EXPECT_LE(field.label->PreferredWidth(), 280);
    // The finger puts the caret between two letters.
    Input::ReportPress(1, {11, 20});
    Input::ReportRelease(1);
    Loop::Frame(0);
    Loop::Frame(0);
    Play::Type("b");
    // The label shows the end of 101 letters, so its first letter has the index 101 minus the
    // number shown. The press near the left edge puts the caret before that letter: with 30 shown,
    // b would land at 71.
    EXPECT_EQ(field.Text().find('b'), 101 - shown.size());
}

// The plain widgets that screens are made of.
TEST_F(ControlTest, TheTemplatesCanBeUsed) {
    const auto add = [&](const char* name, float y) -> GameObject& {
        GameObject& widget = *Templates::Clone(std::string("Widgets/") + name, {.parent = &root});
        widget.Get<Rectangle>()->SetAnchoredPosition({0, y});
        return widget;
    };
    Button& button = *add("Button", 200).Get<Button>();
    button.clicked.Add(&button, [this] { heard += "clicked "; });
    Toggle& toggle = *add("Toggle", 100).Get<Toggle>();
    Toggle& tab = *add("Tab", 0).Get<Toggle>();
    Slider& slider = *add("Slider", -100).Get<Slider>();
    InputField& field = *add("InputField", -200).Get<InputField>();
    Scrollbar& bar = *add("Scrollbar", 0).Get<Scrollbar>();
    // The scrollbar is made at the same place as the tab, so it is moved aside before the clicks,
    // each of which goes to whatever lies there.
    bar.Rect().SetAnchoredPosition({300, 0});

    Play::Click("Button");
    EXPECT_EQ(Heard(), "clicked ");
    // The click falls on a child of the toggle and has to reach the toggle all the same.
    Play::Click("Toggle/Label");
    Play::Click("Tab");
    EXPECT_TRUE(toggle.mark->Active() && tab.mark->Active());
    Play::Click("Slider");
    EXPECT_NEAR(slider.Value(), 0.5f, 0.01f);
    Play::Drag(Play::PlaceOf("Scrollbar/Handle"), {700, 0});
    EXPECT_EQ(bar.Value(), 0);
    Play::Click("InputField");
    Play::Type("Zoë");
    EXPECT_EQ(field.label->String(), "Zoë");
}

} // namespace
