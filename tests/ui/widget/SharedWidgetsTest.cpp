// Pools of copies, widgets that share a context, rewards.
#include "core/events/ListenedValue.h"
#include "core/values/GlobalDefine.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "ui/widget/ContextHoldWidget.h"
#include "ui/widget/LocalReward.h"
#include "ui/widget/SimpleObjPool.h"
#include "ui/widget/WidgetScreen.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

class SharedWidgetsTest : public testing::Test, protected WidgetScreen {};

TEST_F(SharedWidgetsTest, PoolsGiveTheFirstFreeCopy) {
    Faults::Expect("Cartridges (GameObject)is Not in Pool");
    SimpleObjPool& pool = Find<SimpleObjPool>("Cartridges");
    int32_t made = 0;
    // Runs once for each copy made, not each time one is handed out, so the counter tells new
    // copies from reused ones. What it returns is the component that FetchComponent hands out.
    pool.Init(2, [&](GameObject& copy) {
        ++made;
        return copy.Get<Component>();
    });
    EXPECT_EQ(made, 2);
    EXPECT_EQ(Shown(pool.Object()), "");
    const Ref<GameObject> first = pool.FetchObj(), second = pool.FetchObj();
    // Both prepared copies are in use, so a third is made.
    EXPECT_TRUE(pool.FetchComponent<Component>());
    EXPECT_EQ(made, 3);
    pool.Release(second);
    EXPECT_FALSE(second->Active());
    // A released copy is used again before another is made, and the counter stays at 3.
    EXPECT_EQ(pool.FetchObj(), second);
    EXPECT_EQ(made, 3);
    pool.ReleaseAll();
    EXPECT_EQ(Shown(pool.Object()), "");
    // With all of them free, the first one made comes first again.
    EXPECT_EQ(pool.FetchObj(), first);

    LogCapture log;
    // The pool's own object is none of its copies. Releasing it is refused with an error in the
    // log.
    pool.Release(&pool.Object());
    EXPECT_TRUE(log.Contains("Cartridges (GameObject)is Not in Pool, But Trying Release this"));
    // Without anything to copy there is no copy.
    EXPECT_FALSE(Find<SimpleObjPool>("Burst").FetchObj());
}

// Takes others for itself while it is shown and while it is hidden.
class Greedy final : public Component {
public:
    void OnShown() override { FetchOthers(); }
    void OnHidden() override { FetchOthers(); }

private:
    // Copies are children of the pool's object, so the pool is found on the parent. Each fetched
    // copy is shown and fetches in turn, until the number of children is a multiple of 20 and all
    // the nested loops end together.
    void FetchOthers() const {
        SimpleObjPool& pool = *Object().Parent()->Get<SimpleObjPool>();
        while (pool.Object().ChildCount() % 20 != 0) pool.FetchObj();
    }
};
DESCRIBE(Greedy, Component) {}

TEST_F(SharedWidgetsTest, CopiesMayUseThePoolThemselves) {
    SimpleObjPool& pool = Find<SimpleObjPool>("Cartridges");
    pool.Init(1, [](GameObject& copy) { return &copy.Add<Greedy>(); });
    // Fetching this one sets off the whole chain, so the pool's list grows while the first call is
    // still running.
    const Ref<Greedy> first = pool.FetchComponent<Greedy>();
    ASSERT_TRUE(first);
    EXPECT_EQ(pool.Object().ChildCount(), 20);
    // With one child fewer the count is 19 and hiding a copy starts fetching again.
    pool.Object().ChildAt(0).Destroy();
    // The copy fetches others from within its own release. It must not be handed out to itself
    // then, and has to be free afterwards, as the next fetch shows.
    pool.Release(&first->Object());
    EXPECT_FALSE(first->Object().Active());
    EXPECT_EQ(pool.FetchObj(), &first->Object());
    pool.ReleaseAll();
    EXPECT_EQ(pool.Object().ChildCount(), 20);
}

struct Page {
    ListenedValue<int32_t> chips{0};
};

// Writes down each call it gets, so that their order can be compared as one string.
class PageWidget final : public ContextHoldWidget<Page> {
public:
    std::string calls;

protected:
    bool Init() override {
        calls += "init ";
        return true;
    }
    void RegisterContextListener() override {
        calls += "listen ";
        // Listens to the current context only. The removal below has to name the same object and
        // method.
        context->chips.OnValueChanged.Add(this, &PageWidget::OnChips);
    }
    void RemoveContextListener() override {
        calls += "leave ";
        context->chips.OnValueChanged.Remove(this, &PageWidget::OnChips);
    }
    void OnUpdateContext() override { calls += "show" + std::to_string(context->chips.Value()) + " "; }

    // Closing, it may still need what it shows.
    void RemoveListener() override { calls += "close" + std::to_string(context->chips.Value()) + " "; }

private:
    // The old and new values are not needed, as the widget reads the context again.
    void OnChips(int32_t, int32_t) { OnUpdateContext(); }
};
DESCRIBE(PageWidget, UIComponent) {}

TEST_F(SharedWidgetsTest, WidgetsFollowTheirContext) {
    const auto page = MakeShared<Page>(), other = MakeShared<Page>();
    PageWidget& widget = Start<PageWidget>("Sheet", page);
    // The widget already listens when Init runs, and shows the context last. Taking the string
    // empties it for the next comparison.
    EXPECT_EQ(std::exchange(widget.calls, ""), "listen init show0 ");
    page->chips.SetValue(1);
    // Setting the same context again is not skipped: the widget leaves it, listens anew and shows
    // it once more.
    widget.SetContext(page);
    widget.SetContext(other);
    // The widget has left this page, so the change adds nothing to the calls.
    page->chips.SetValue(2);
    EXPECT_EQ(std::exchange(widget.calls, ""), "show1 leave listen show1 leave listen show0 ");
    // Listening ends first, but the context is still there for RemoveListener. The change to 3
    // that follows is no longer heard.
    widget.Close();
    other->chips.SetValue(3);
    EXPECT_EQ(widget.calls, "leave close0 ");
}

TEST(LocalReward, HasTheColourOfItsQuality) {
    // Each pair is a quality and the colour expected for it. Qualities outside 0 to 4, here -1 and
    // 5, fall back to colour 0.
    for (const auto& [quality, color] : {std::pair(0, 0), {3, 3}, {4, 4}, {-1, 0}, {5, 0}}) {
        LocalReward reward;
        reward.quality = quality;
        EXPECT_EQ(reward.GetQualityColor(), GlobalDefine::qualityColors[static_cast<size_t>(color)]) << quality;
    }
}

} // namespace
} // namespace varno
