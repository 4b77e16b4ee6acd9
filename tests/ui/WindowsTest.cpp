/*
 * Drives the window manager through opening, reopening, hiding, closing, grouping and frame
 * updates, also when a screen closes or opens windows in the midst of those steps. The logging
 * classes write their callbacks into one shared list, which the tests compare with the expected
 * order. Opening a path makes the window, initialises the widgets it carries, lets it appear and
 * then initialises the screen itself. The tests of failures name their faults beforehand, because
 * a fault left at the end of a case fails it.
 */
#include "support/Windows.h"
#include "core/settings/SettingManager.h"
#include "engine/base/Faults.h"
#include "engine/platform/Content.h"
#include "ui/UIBase.h"
#include "ui/UIHooks.h"
#include "ui/text/LocalizationText.h"
#include "ui/window/MessageBox.h"

#include <gmock/gmock.h>

using namespace varno;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

std::vector<std::string> calls;
std::vector<std::string> Calls() { return std::exchange(calls, {}); }

// Writes down what happens to it, and does at those moments what the test wants it to.
template<class T> class Logging : public T {
public:
    void OnWindowAppear() override { Log("appear"); }
    void OnWindowHide() override { Log("hide"); }
    void Close() override {
        Log("close");
        T::Close();
    }

    // One flag for each base class T: Panel and Badge share theirs, SelfOpening has its own.
    static inline bool canWork = true;
    std::function<void(std::string_view)> on = [](std::string_view) {};

protected:
    bool Init() override {
        Log("init");
        return T::Init() && canWork;
    }
    void RegisterListener() override { Log("listen"); }
    void RemoveListener() override { Log("leave"); }
    void OnEndOfInit() override { Log("end"); }

    void Log(const std::string& what) {
        calls.push_back(what);
        on(what);
    }
};

class Panel final : public Logging<UIComponent>, public IUpdatable {
public:
    void UpdateFloat(float deltaTime) override { Log("update"); }
};
DESCRIBE(Panel, UIComponent) {}

class SelfOpening final : public Logging<UIBase<SelfOpening>> {
public:
    void Refress() override { Log("refresh"); }

protected:
    void SetUIObject() override { Log("widgets"); }
};
DESCRIBE(SelfOpening, UIComponent) {}

// Is initialised by every window that has one.
class Badge final : public Logging<UIComponent> {
public:
    void OnWindowAppear() override {
        Logging::OnWindowAppear();
        // The hook is emptied before it runs. A hook that opens another window with a badge would
        // otherwise be called again by that badge, without end.
        if (appearing) std::exchange(appearing, {})(m_window);
    }
    static inline std::function<void(const Ref<UIWindow>& window)> appearing;
};
DESCRIBE(Badge, UIComponent) {}

// Has to leave as soon as it has come.
class Fleeting final : public UIComponent {
protected:
    void OnEndOfInit() override { UIWindowManager::instance().CloseWindow(m_window); }
};
DESCRIBE(Fleeting, UIComponent) {}

// Asks for itself while it is being made, as its widgets may.
class OnlyOne final : public SingleWindow<OnlyOne> {
public:
    static constexpr std::string_view windowPath = "A";
    Ref<OnlyOne> found;

protected:
    bool Init() override {
        // Asks just while it is alone on its object. Should CreateWindow add a second one, that
        // one's Init would count two and stop, and the test would report the count instead of
        // recursing.
        if (Object().GetAll<OnlyOne>().size() == 1) found = CreateWindow();
        return true;
    }
};
DESCRIBE(OnlyOne, UIComponent) {}

class Windows : public testing::Test, protected TestWindows {
protected:
    Windows() {
        for (const char* path : {"A", "B", "C"}) {
            Content::SetText(std::string("templates/") + path + ".yaml", "use: Widgets/Window");
        }
    }
    Ref<Panel> Open(std::string_view path, bool isImmortal = false) {
        const Ref<Panel> panel = manager.OpenWindow<Panel>(path, isImmortal);
        calls.clear();
        return panel;
    }
    std::string Opened() {
        std::string paths;
        for (const char* path : {"A", "B", "C"}) {
            if (manager.GetWindow(path)) paths += path;
        }
        return paths;
    }
};

} // namespace

TEST_F(Windows, AScreenOpensOnceAndClosesWhole) {
    UIWindow::AutoInitTypes().push_back(&Class::Of<Badge>());
    Content::SetText("templates/A.yaml", "{ use: Widgets/Window, children: [{ active: false, components: [Badge] }] }");
    const Ref<Panel> panel = manager.OpenWindow<Panel>("A");
    // The badge's three steps and its "appear" come before the panel's own three. The badge's
    // object is inactive, and it is initialised all the same.
    EXPECT_THAT(Calls(), ElementsAre("init", "listen", "end", "appear", "init", "listen", "end")) << "the badge first";
    ASSERT_TRUE(panel);
    EXPECT_EQ(panel->Object().Parent(), immortal->Child("UIRoot"));
    EXPECT_EQ(panel->Object().Get<Canvas>()->Camera(), manager.m_uiCamera);

    // A panel switched off is not opened, yet its window still counts. Opening the path again
    // switches the same panel on and initialises nothing anew.
    panel->SetActive(false);
    EXPECT_FALSE(manager.IsOpened("A"));
    EXPECT_EQ(manager.GetOpenedWindowCount(), 1);
    EXPECT_EQ(manager.OpenWindow<Panel>("A"), panel);
    EXPECT_TRUE(manager.IsOpened("A"));
    EXPECT_EQ(manager.GetUIComponent<Panel>("A"), panel);
    EXPECT_FALSE(manager.GetUIComponent<SelfOpening>("A"));
    EXPECT_THAT(Calls(), IsEmpty());

    EXPECT_FALSE(manager.CreateWindow("A", false)) << "there is one already";
    EXPECT_EQ(manager.m_uiRoot->ChildCount(), 1);

    // One "close" and "leave" come from the panel and one from the badge. The panel is gone after
    // the following frames, which must not close anything a second time.
    manager.CloseWindow("A");
    EXPECT_FALSE(manager.GetWindow("A"));
    EXPECT_THAT(Calls(), ElementsAre("close", "leave", "close", "leave"));
    RunFor(0.1);
    EXPECT_FALSE(panel);
    EXPECT_THAT(Calls(), IsEmpty());
    EXPECT_TRUE(log.Lines().empty());
}

TEST_F(Windows, ScreensOpenThemselves) {
    const Ref<SelfOpening> screen = SelfOpening::CreateWindow("A", true);
    EXPECT_THAT(Calls(), ElementsAre("init", "widgets", "refresh", "listen", "end"));
    EXPECT_EQ(screen->Object().Get<Canvas>()->Camera(), manager.m_uiImmortalCamera);
    screen->SetActive(false);
    // CreateWindow hands back the screen that is there and leaves it switched off, where
    // OpenWindow would switch it on.
    EXPECT_EQ(SelfOpening::CreateWindow("A"), screen);
    EXPECT_FALSE(screen->IsActive());

    ASSERT_TRUE(manager.GetWindow("B", true));
    EXPECT_FALSE(SelfOpening::CreateWindow("B")) << "that window has another screen";
}

TEST_F(Windows, AScreenOfWhichThereIsOneIsThereForItsOwnInit) {
    const Ref<OnlyOne> screen = OnlyOne::CreateWindow();
    EXPECT_EQ(screen->found, screen);
    EXPECT_EQ(screen->Object().GetAll<OnlyOne>().size(), 1u);
}

TEST_F(Windows, ScreensOfRoomsAboveOpenByName) {
    Faults::Expect("there is no screen 'NoSuchPanel'");
    Faults::Expect("there is no screen 'Canvas'");
    EXPECT_TRUE(dynamic_cast<Panel*>(manager.OpenWindow("Panel", "A").Get()));
    EXPECT_FALSE(manager.OpenWindow("NoSuchPanel", "B"));
    EXPECT_FALSE(manager.OpenWindow("Canvas", "C")) << "that is no screen";
    EXPECT_EQ(Opened(), "A");
}

TEST_F(Windows, WhatCannotOpenLeavesNothingBehind) {
    Faults::Expect("Initialize Failed!!!   Panel");
    Faults::Expect("template 'NoSuchTemplate'");
    // A failed Init gets no "listen" and no "end", but it is still closed and told to leave, so
    // RemoveListener has to bear that nothing was registered. The path is free again afterwards.
    Panel::canWork = false;
    EXPECT_FALSE(manager.OpenWindow<Panel>("A"));
    EXPECT_THAT(Calls(), ElementsAre("init", "close", "leave"));
    EXPECT_TRUE(log.Contains("Error: Initialize Failed!!!   Panel"));
    EXPECT_EQ(Opened(), "");
    Panel::canWork = true;
    EXPECT_TRUE(manager.OpenWindow<Panel>("A"));

    EXPECT_FALSE(manager.OpenWindow<Panel>("NoSuchTemplate"));
    EXPECT_TRUE(log.Contains("Resource is not Find!!!: NoSuchTemplate"));
}

// Does without the fixture, whose members clone Immortal before the test body starts; here the
// manager has to be asked once before that.
TEST(UIWindowManager, WaitsForTheSceneThatHoldsTheScreens) {
    Faults::Expect("Not initialized");
    LogCapture log;
    EXPECT_FALSE(UIWindowManager::instance().OpenWindow<Panel>("Widgets/Window"));
    EXPECT_TRUE(log.Contains("UIWindowManager: Not initialized!"));
    Templates::Clone("Immortal");
    EXPECT_TRUE(UIWindowManager::instance().OpenWindow<Panel>("Widgets/Window"));
}

TEST_F(Windows, AllCloseButTheImmortalAndTheExcepted) {
    Open("A", true), Open("B"), Open("C");
    manager.CloseAllWindow({"C"});
    EXPECT_EQ(Opened(), "AC");
    manager.CloseAllWindow();
    EXPECT_EQ(Opened(), "A");
    manager.CloseWindow("A");
    EXPECT_EQ(Opened(), "");

    // What counts is the path that it is known by.
    const Ref<UIWindow> window = manager.CreateWindow("A", false);
    // The window made from template A is now known as B, so excepting A does not spare it.
    manager.RemoveWindow("A");
    manager.AddWindow("B", window);
    manager.CloseAllWindow({"A"});
    EXPECT_EQ(Opened(), "");
}

// The hook of one window closes the other, whose hook starts closing again. This can end only if a
// window that is being closed is no longer found by its path. C, opened in the midst of it, has to
// outlive the outer CloseAllWindow.
TEST_F(Windows, MayCloseAndOpenEachOtherWhileTheyClose) {
    Open("A")->on = [this](std::string_view what) {
        if (what != "close") return;
        manager.CloseWindow("A");
        manager.CloseWindow("B");
        manager.OpenWindow<Panel>("C");
    };
    Open("B")->on = [this](std::string_view what) {
        if (what == "close") manager.CloseAllWindow();
    };
    manager.CloseAllWindow();
    EXPECT_EQ(Opened(), "C");
    EXPECT_TRUE(log.Lines().empty());
}

TEST_F(Windows, MayEndWhileTheyOpen) {
    UIWindow::AutoInitTypes().push_back(&Class::Of<Badge>());
    Content::SetText("templates/A.yaml", "{ use: Widgets/Window, children: [{ components: [Badge] }] }");
    // The badge closes the window during its "appear", before the panel is initialised, so
    // OpenWindow has nothing to return. Fleeting does the same at the end of its own
    // initialisation.
    Badge::appearing = [this](const Ref<UIWindow>& window) { manager.CloseWindow(window); };
    EXPECT_FALSE(manager.OpenWindow<Panel>("A"));
    EXPECT_EQ(Opened(), "");

    EXPECT_FALSE(manager.OpenWindow<Fleeting>("B"));
    EXPECT_EQ(Opened(), "");

    // Another one of the same template is there first.
    Badge::appearing = [this](const Ref<UIWindow>&) { manager.OpenWindow<Panel>("A"); };
    // The inner call takes path A while the outer window is appearing. The outer call then gives
    // up its window and returns nothing, which leaves one child under the root.
    EXPECT_FALSE(manager.OpenWindow<Panel>("A"));
    EXPECT_TRUE(manager.IsOpened("A"));
    EXPECT_EQ(manager.m_uiRoot->ChildCount(), 1);
    EXPECT_TRUE(log.Lines().empty());
}

TEST_F(Windows, GroupsStepAsideAndComeBack) {
    Open("A"), Open("B"), Open("C");
    manager.GetWindow("B")->Hide();
    calls.clear();
    // B was hidden by hand and C is closed while the group is away, so popping shows A alone: one
    // "appear".
    int32_t id = manager.PushWindowGroup();
    EXPECT_EQ(id, 0);
    EXPECT_EQ(manager.GetOpenedWindowCount(), 0);
    manager.CloseWindow("C");
    calls.clear();
    // Takes the id by reference and sets it to -1; popping -1 does nothing, so a repeated pop
    // changes nothing.
    manager.PopWindowGroup(id);
    EXPECT_EQ(id, -1);
    EXPECT_THAT(Calls(), ElementsAre("appear"));
    EXPECT_TRUE(manager.GetWindow("A")->IsVisible());
    manager.PopWindowGroup(id);
    EXPECT_THAT(Calls(), IsEmpty());

    MessageBox::CreateWindow();
    id = manager.PushWindowGroup();
    // Ids are not used again: the first group was 0 and is gone.
    EXPECT_EQ(id, 1);
    manager.PopWindowGroup(id);
    EXPECT_FALSE(MessageBox::instance->Object().Active()) << "it has nothing to ask";
}

TEST_F(Windows, EveryFrameReachesHiddenOnesToo) {
    const Ref<Panel> panel = Open("A");
    manager.GetWindow("A")->Hide();
    calls.clear();
    manager.Update(0.1f);
    EXPECT_THAT(Calls(), ElementsAre("update"));

    panel->Destroy();
    manager.Update(0.1f);
    RunFor(0.1);
    EXPECT_THAT(Calls(), ElementsAre("close", "leave")) << "nobody closed it before";
    manager.Update(0.1f);
    EXPECT_THAT(Calls(), IsEmpty());

    // Not even what was never shown is forgotten.
    UIWindow::AutoInitTypes().push_back(&Class::Of<Badge>());
    Content::SetText("templates/B.yaml", "{ use: Widgets/Window, children: [{ active: false, components: [Badge] }] }");
    // Destroying the window's object closes both panel and badge and makes the manager forget B,
    // while A stays known, though without its panel.
    Open("B")->Object().Destroy();
    RunFor(0.1);
    EXPECT_THAT(Calls(), ElementsAre("close", "leave", "close", "leave"));
    EXPECT_EQ(Opened(), "A");
}

TEST_F(Windows, APanelWithARoleTakesItsPlaceInBackNavigation) {
    std::vector<PanelType> roles;
    Hooks<UIHooks>().AddComonReturn = [&](UIComponent& panel) { roles.push_back(panel.PanelType()); };
    Open("A")->SetPanelType(PanelType::PopupPanel);
    EXPECT_THAT(roles, ElementsAre(PanelType::PopupPanel));
    Hooks<UIHooks>().AddComonReturn = nullptr;
}
