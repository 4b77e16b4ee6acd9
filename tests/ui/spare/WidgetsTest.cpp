/*
 * Tries out small widgets in a prepared window: clock texts, a button with a pause, a line that
 * can be hidden, a slider with marks and cells of strings. The tests find them by object name, act
 * through their methods or through clicks, and read the text or place that results. Time moves on
 * by what is given to Frame, and Frame(0) lets texts and layout catch up without any passing.
 */
#include "ui/list/UIGridAdapter.h"
#include "ui/spare/SimpleStringCell.h"
#include "ui/spare/SlidableToggle.h"
#include "ui/spare/TimeCountButton.h"
#include "ui/spare/TimeLineCell.h"
#include "ui/spare/TimeText.h"
#include "ui/widget/WidgetScreen.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

class SpareWidgets : public testing::Test, protected WidgetScreen {};

TEST_F(SpareWidgets, TimesShowTheirLargestUnitFirst) {
    using enum TimeText::EShowElement;
    TimeText& time = Start<TimeText>("Time");
    struct Case {
        float seconds;
        TimeText::EShowElement from, to;
        const char* text;
    };
    // The two units may come in either order. 3725 seconds are 1 * 3600 + 2 * 60 + 5, hence
    // 1:02:05. The largest unit takes in all above it, so 5400 seconds up to minutes read 90:00,
    // and a started second counts as whole, so 0.2 reads 00:01.
    for (const Case& each : {Case{3725, Sec, Hour, "1:02:05"}, Case{65, Hour, Sec, "0:01:05"},
                             Case{5400, Sec, Min, "90:00"}, Case{5400, Hour, Min, "1:30"}, Case{7, Sec, Sec, "07"},
                             Case{100, Sec, Sec, "100"}, Case{0.2f, Sec, Min, "00:01"}}) {
        time.StartCount(each.seconds, TimeText::ECountType::Down, each.from, each.to);
        Frame(0);
        EXPECT_EQ(time.Text(), each.text);
    }
}

TEST_F(SpareWidgets, TimesEndOnceAndWriteEachSecondOnce) {
    TimeText& time = Start<TimeText>("Time");
    int32_t ends = 0;
    time.OnTimeUp = {&time, [&] { ++ends; }};
    time.StartCount(2, TimeText::ECountType::Up, TimeText::EShowElement::Sec, TimeText::EShowElement::Min);
    Frame(0.5);
    EXPECT_EQ(time.Text(), "00:01");
    // Stands in the way of the count: at 1.0 seconds it still reads 1, so it must not write again.
    Find<Text>("Time").SetString("mine");
    Frame(0.5);
    EXPECT_EQ(time.Text(), "mine");
    Frame(1);
    EXPECT_EQ(time.Text(), "00:02");
    // At exactly 2 seconds the last number is shown but the end isn't told yet; that comes in a
    // later frame, and once.
    EXPECT_EQ(ends, 0);
    Frame(0.25);
    Frame(0.25);
    EXPECT_EQ(ends, 1);

    // What is written at the end stays.
    time.OnTimeUp = {&time, [&] { time.SetText("Go!"); }};
    time.StartCount(1, TimeText::ECountType::Down);
    Frame(1.5);
    // A further frame after the end, in which the count must not write over the text.
    Frame(1);
    EXPECT_EQ(time.Text(), "Go!");
}

TEST_F(SpareWidgets, ButtonsTakeOneClickAtATime) {
    int32_t clicks = 0;
    TimeCountButton& button = Find<TimeCountButton>("Fire"); // half a second
    button.Initialize(window, {&button, [&] { ++clicks; }});
    Play::Click("Fire");
    Play::Click("Fire");
    EXPECT_EQ(clicks, 1);
    Frame(0.5);
    Play::Click("Fire");
    Play::Click("Fire");
    EXPECT_EQ(clicks, 2);
}

TEST_F(SpareWidgets, HiddenTimesTakeNoRoom) {
    TimeLineCell& noon = Start<TimeLineCell>("Noon");
    noon.SetTimeLine("12:00");
    EXPECT_EQ(TextOf("Noon/TimeLine"), "12:00");
    const float before = Play::Find("Answer").LocalPosition().y;
    noon.SetActive(false);
    Frame(0);
    // What lies below moves up by more than 20 once the hidden line gives up its room.
    EXPECT_GT(Play::Find("Answer").LocalPosition().y, before + 20);
    noon.SetActive(true);
    Frame(0);
    EXPECT_EQ(Play::Find("Answer").LocalPosition().y, before);
}

TEST_F(SpareWidgets, TheNearestMarkIsShown) {
    SlidableToggle& level = Start<SlidableToggle>("Level");
    EXPECT_EQ(level.Pos(), -1);
    const auto marks = [&] {
        std::string shown = Shown(level.Object());
        // The text from the first mark to the end must equal one mark, so a second shown mark
        // would fail the check; with none, substr throws.
        return shown.substr(shown.find("Mark"));
    };
    struct Case {
        float min, max, value;
        const char* mark;
    };
    // Four marks on 0 to 3 lie one apart. 0.5 is midway and goes to the lower mark, 0.6 to the
    // next, and 9 is held at the end. A range may run backwards, where 2.75 is 0.25 from its
    // start, and one without length gives the first mark.
    for (const Case& each :
         {Case{0, 3, 0, "Mark1"}, Case{0, 3, 0.5f, "Mark1"}, Case{0, 3, 0.6f, "Mark2"}, Case{0, 3, 2.5f, "Mark3"},
          Case{0, 3, 9, "Mark4"}, Case{3, 0, 2.75f, "Mark1"}, Case{3, 0, 0.1f, "Mark4"}, Case{5, 5, 5, "Mark1"}}) {
        level.SetRange(each.min, each.max);
        level.SetValue(each.value);
        EXPECT_EQ(marks(), each.mark) << each.value;
    }
    level.SetRange(0, 1);
    std::vector<float> heard;
    level.SetToggleChangedDelegate({&level, [&](float value) { heard.push_back(value); }});
    level.SetValue(0.5f);
    level.Close();
    // Moved after Close, so the listener must not hear of it.
    level.Object().Get<Slider>()->SetValue(1);
    EXPECT_EQ(heard, std::vector{0.5f});
}

TEST_F(SpareWidgets, StringCellsShowATextInEachSlot) {
    UIGridAdapter& list = Find<UIGridAdapter>("Ranks");
    list.Initialize<SimpleStringCell>(window);
    int32_t clicked = 0;
    const auto info = MakeShared<SimpleStringCellInfo>();
    // Two strings for three slots: the last one stays empty.
    info->strList = {"1", "Ada"};
    info->index = 3;
    info->OnCellClicked = {&list, [&](int32_t index) { clicked = index; }};
    list.Refresh(std::vector{info});
    Frame(0);
    EXPECT_EQ(TextOf("Rank/Place") + TextOf("Rank/Name") + TextOf("Rank/Score"), "1Ada");
    Play::Click("Ranks/Rank");
    // The click passes on the index from the info, 3, not the cell's place in the list, which is
    // 0.
    EXPECT_EQ(clicked, 3);
}

} // namespace
} // namespace varno
