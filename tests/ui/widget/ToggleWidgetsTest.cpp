// Tabs, choices and sliders, used with a finger.
#include "engine/ui/control/Slider.h"
#include "ui/widget/MultiToggle.h"
#include "ui/widget/ReversableSlider.h"
#include "ui/widget/SimpleToggleGroup.h"
#include "ui/widget/ToggleGroup.h"
#include "ui/widget/TogglePanel.h"
#include "ui/widget/WidgetScreen.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace varno {
namespace {

// The smallest group that can run: it supplies just the event by which selections are told and
// received, so a test can listen to that event or send it in place of a click.
class UpgradeTabs final : public ToggleGroup<TogglePanel, UpgradeTabs> {
protected:
    void SetEventID() override { id = EventID::UpGradeSelected; }
};
DESCRIBE(UpgradeTabs, UIComponent) {}

// Notes what widgets tell.
struct Ear : Trackable {
    void Hear(int32_t value) { notes += fmt::format("{} ", value); }
    void HearChange(int32_t before, int32_t now) { notes += fmt::format("{}>{} ", before, now); }
    void HearFloat(float value) { notes += fmt::format("{} ", value); }
    std::string notes;
};

class ToggleWidgetsTest : public testing::Test, protected WidgetScreen {
protected:
    // Hands over the notes and empties them, so each expectation covers what was told since the
    // call before.
    std::string Heard() { return std::exchange(ear.notes, ""); }
    Ear ear;
};

TEST_F(ToggleWidgetsTest, TabsAreSelectedByTheirEvent) {
    // Registered before the group starts, because the start itself is already heard. With Second
    // hidden the notes are 0 and 2, the places of the two visible tabs, while the count of 3 takes
    // in the hidden one.
    EventManager::instance().RegisterListener(EventID::UpGradeSelected, &ear, &Ear::Hear);
    Play::Find("Titans/Second").SetActive(false);
    UpgradeTabs& tabs = Start<UpgradeTabs>("Titans");
    // For pages that were there before.
    EXPECT_EQ(Heard(), "0 2 ");
    EXPECT_EQ(tabs.GetGroupCount(), 3);

    // Read before the click: the selected tab stands 30 further along x and has to return to this
    // value once another is selected.
    const float rest = Play::Find("Titans/First").LocalPosition().x;
    Play::Click("Titans/First");
    Frame(0.2);
    Frame(0.2);
    EXPECT_EQ(Heard(), "0 ");
    EXPECT_EQ(Shown(Play::Find("Titans/First")), "HasSelect Label");
    EXPECT_FLOAT_EQ(Play::Find("Titans/First").LocalPosition().x, rest + 30);

    // Nobody clicks Third here. The group follows the event whoever sends it.
    EventManager::instance().BroadCast(EventID::UpGradeSelected, 2);
    Frame(0.2);
    Frame(0.2);
    EXPECT_EQ(Shown(Play::Find("Titans/First")), "NotSelect Label");
    EXPECT_FLOAT_EQ(Play::Find("Titans/First").LocalPosition().x, rest);
    EXPECT_EQ(Shown(Play::Find("Titans/Third")), "HasSelect Label");

    // Place 1 is the hidden Second, which now appears. Place 3 lies behind the last of the three
    // tabs and adds nothing.
    tabs.AddNewToggleCell(1);
    tabs.AddNewToggleCell(3);
    EXPECT_EQ(Shown(tabs.Object()), "First Second Third");
    tabs.Close();
    EventManager::instance().BroadCast(EventID::UpGradeSelected, 0);
    EXPECT_EQ(Shown(Play::Find("Titans/First")), "NotSelect Label");
}

TEST_F(ToggleWidgetsTest, TheOwnerHighlightsWhatItAccepts) {
    SimpleToggleGroup& row = Start<SimpleToggleGroup>("Burst");
    row.OnClickCellCallBack = {&ear, &Ear::Hear};
    // Three is cell 1. The click moves the index and calls back, but no highlight appears until
    // the owner sets one.
    Play::Click("Burst/Three");
    EXPECT_EQ(Heard(), "1 ");
    EXPECT_EQ(row.Index(), 1);
    EXPECT_EQ(Shown(Play::Find("Burst/Three")), "Label");
    row.SetHighlight(2);
    EXPECT_EQ(Shown(Play::Find("Burst/Five")), "Highlight Label");
    EXPECT_EQ(row.Index(), 1);
    row.SetIndex(0);
    EXPECT_EQ(Heard(), "0 ");
    EXPECT_EQ(Shown(Play::Find("Burst/Five")), "Highlight Label");
}

TEST_F(ToggleWidgetsTest, ClicksGoThroughTheValues) {
    MultiToggle& units = Start<MultiToggle>("Units");
    units.RegisterListener({&ear, &Ear::HearChange});
    // The first setting is told although it goes from 0 to 0; the equal one after it is not.
    units.SetValue(0);
    units.SetValue(0);
    EXPECT_EQ(Heard(), "0>0 ");
    EXPECT_EQ(Shown(units.Object()), "Seconds");
    Play::Click("Units");
    EXPECT_EQ(Shown(units.Object()), "Minutes");
    Play::Click("Units");
    // 7 is taken as it is, beyond the range of 3. The next click goes to 0 and not to a remainder,
    // as (7 + 1) % 3 would be 2.
    units.SetRange(3);
    units.SetValue(7);
    Play::Click("Units");
    EXPECT_EQ(Heard(), "0>1 1>0 0>7 7>0 ");

    // With this set, the change to 2 is still told, but the shown child stays as it was.
    units.seperateHandle = true;
    units.SetValue(2);
    EXPECT_EQ(Heard(), "0>2 ");
    EXPECT_EQ(Shown(units.Object()), "Seconds");
}

TEST_F(ToggleWidgetsTest, SlidersRunEitherWay) {
    ReversableSlider& distance = Start<ReversableSlider>("Distance");
    distance.OnValueChanged.Add(&ear, &Ear::HearFloat);
    distance.OnPercentageChanged.Add(&ear, &Ear::HearFloat);
    // The range runs downwards, so the share of 2.5 is (2.5 - 10) / (0 - 10) = 0.75. 20 lies
    // outside and becomes the nearer bound, 10, at share 0.
    distance.SetRange(10, 0);
    EXPECT_EQ(distance.Value(), 10);
    distance.SetValue(2.5f);
    EXPECT_EQ(Heard(), "2.5 0.75 ");
    distance.SetValue(20);
    EXPECT_EQ(Heard(), "10 0 ");

    const Vec2 middle = Play::PlaceOf("Distance");
    Play::Drag(middle, middle + Vec2(1000, 0), 1);
    EXPECT_EQ(distance.Value(), 0);

    // There is no way to go between equal bounds.
    distance.SetRange(4, 4);
    // A share of (4 - 4) / (4 - 4) has no value, so the plain slider on the same object has to
    // rest at 0.
    distance.SetValue(4);
    EXPECT_EQ(distance.Value(), 4);
    EXPECT_EQ(Find<Slider>("Distance").Value(), 0);
}

} // namespace
} // namespace varno
