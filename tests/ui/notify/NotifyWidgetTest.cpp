/*
 * Follows queued notices from being added to being ended and compares the record of it with a
 * string. Told fetches an info, fills it and hands it to the queue; its overrides write starts,
 * ends and push-outs into story, and Run adds a dot for each tick, so the text shows what fell
 * into which quarter second. Make builds the widget from a template with the given settings. Run
 * takes the story away, so a later call reports what is new.
 */
#include "ui/notify/NotifyWidget.h"

#include "support/Windows.h"
#include "ui/notify/NotifyWidgetConfig.h"
#include "ui/notify/SimpleNotifyCell.h"

#include "engine/object/Value.h"
#include "engine/scene/ObjectReader.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

// Writes down what happens to its notices: +a has started, -a has ended, /a was pushed out.
class Told final : public NotifyWidget<SimpleNotifyCell> {
public:
    void Add(char letter, int32_t priority = -1) {
        Lent<NotifyCellInfo> info = FetchInfo();
        // The letter serves as id and as text, so GetCellById('a') finds what the story calls a.
        info->id = letter;
        info->priority = priority;
        info->notifyStr = letter;
        AddInfo(std::move(info));
    }
    // In ticks of a quarter second, each of which ends in a dot.
    std::string Run(int32_t ticks) {
        for (; ticks > 0; --ticks) {
            UpdateFloat(0.25f);
            story += '.';
        }
        return std::exchange(story, {});
    }

private:
    // Read from the cell's Text, not from the info, so a start is recorded with what the cell
    // shows.
    void OnCellStart(NotifyCell* cell) override { story += '+' + cell->Object().Get<Text>()->String(); }
    void OnCellInterrupt(NotifyCell* cell) override {
        // Written before the base class deals with the cell, while its info is at hand.
        story += '/' + cell->Info()->notifyStr;
        NotifyWidget::OnCellInterrupt(cell);
    }
    void OnCellEnd(NotifyCell* cell) override {
        story += '-' + cell->Info()->notifyStr;
        NotifyWidget::OnCellEnd(cell);
    }

    std::string story;
};
DESCRIBE(Told, NotifyQueue) {}

struct Notices : testing::Test, TestWindows {
    Told& Make(const std::string& config) {
        const std::string written =
            "{components: [NotifyWidgetConfig: {" + config +
            "}, SimpleObjPool: {dynamicObj: Cell}], children: [{name: Cell, components: [Text]}]}";
        Told& told = engine::ReadObject(engine::Value::ReadYaml(written, "notices"), "Notices")->Clone().Add<Told>();
        told.Initialize(manager.GetWindow("Widgets/Window", true));
        return told;
    }
};

TEST_F(Notices, StartAndEndAsTheirTemplateSays) {
    // In the first case one notice starts a tick although the interval is 0. There a starts in
    // tick 1 and ends in tick 3, two ticks or 0.5 seconds later, after c has started. A capacity
    // of 0 still lets one through at a time, and merging joins the two a's but not the two b's.
    const struct {
        const char *config, *letters, *story;
    } cases[] = {
        {"capacity: 3, notifyInterval: 0, visibleTime: 0.5", "abc", "+a.+b.+c-a.-b.-c......"},
        {"notifyInterval: 1, visibleTime: 0.25", "ab", "....+a.-a....+b."},
        {"capacity: 0, notifyInterval: 0, visibleTime: 0.25", "ab", "+a.-a.+b.-b......."},
        {"notifyInterval: 0, visibleTime: 0, merge: true", "aabb", "+a-a.+b-b.+b-b........"},
    };
    for (const auto& each : cases) {
        Told& told = Make(each.config);
        for (const char letter : std::string_view(each.letters)) told.Add(letter);
        EXPECT_EQ(told.Run(10), each.story) << each.config;
    }
}

TEST_F(Notices, ANewOnePushesOutTheOldest) {
    Told& told = Make("capacity: 2, notifyInterval: 0, interrupt: true");
    told.Add('a');
    told.Add('b');
    told.Run(2);
    told.Add('c');
    // The push-out takes the place of the ordinary end, so no -a follows.
    EXPECT_EQ(told.Run(1), "/a+c.");
}

TEST_F(Notices, SortedOnesWaitByRankAndPushOutOnlyHigherOnes) {
    Told& told = Make("notifyInterval: 0, visibleTime: 0.25, interrupt: true, usePrioritySort: true");
    told.Add('a', 5);
    told.Run(1);
    told.Add('b', 5);
    told.Add('c', 7);
    told.Add('d', 5);
    // Adding alone changes nothing; the push-out waits for the next tick.
    EXPECT_EQ(told.Run(0), "");
    told.Add('e', 1);
    // c outranks a with 7 to 5 and replaces it. b and d have the same rank and keep their order,
    // and e with 1 comes last.
    EXPECT_EQ(told.Run(7), "/a+c.-c.+b.-b.+d.-d.+e.");
}

TEST_F(Notices, AreFoundAndEndedByIdAndAllGoBackToTheirPool) {
    Told& told = Make("notifyInterval: 0");
    for (const char letter : {'a', 'b', 'c', 'd'}) told.Add(letter);
    told.Run(1);
    EXPECT_TRUE(told.GetCellById('a') && !told.GetCellById('b') && told.GetInfoById('b') && !told.GetInfoById('x'));
    // b is still waiting, so it goes without a record; a is shown, so it gets its end, and c is
    // next.
    told.EndById('b');
    told.EndById('a');
    EXPECT_EQ(told.Run(1), "-a+c.");
    told.EndAll();
    EXPECT_EQ(told.Run(1), "-c.");

    // No tick follows, so e is still waiting when the windows close, and its info has to go back
    // all the same.
    told.Add('e');
    manager.CloseAllWindow();
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<NotifyCellInfo>(), 0);
}

} // namespace
} // namespace varno
