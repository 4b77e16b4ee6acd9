// How a screen gets at its widgets and its clicks, and how it is opened.
#include "engine/base/Faults.h"
#include "engine/platform/Content.h"
#include "engine/play/Play.h"
#include "engine/ui/Image.h"
#include "engine/ui/control/Button.h"
#include "support/Windows.h"
#include "ui/Screens.h"
#include "ui/UIHooks.h"
#include "ui/text/LocalizationText.h"
#include "ui/touch/UIEventListener.h"
#include "ui/window/MessageBox.h"

#include <gmock/gmock.h>

namespace varno {
namespace {

class WiredPanel final : public UIBase<WiredPanel> {
public:
    static constexpr std::string_view windowPath = "Wired";
    // The values are places in the template's slot list: FirstTab is 4 and LastTab 6, Swapped is
    // 7, where Title is entered again, and Beyond is 8, past the eight slots there are. Later is
    // 2, an empty slot.
    enum class EWidget { Title, OkBtn, Later, Cell, FirstTab, LastTab = 6, Swapped, Beyond };

    using UIComponent::AddWidget, UIComponent::CloseOwnWindow, UIComponent::Listen, UIComponent::OnClick,
        UIComponent::OptionalWidget, UIComponent::Widget;

    WindowKind KindOfWindow() const override { return kind; }
    void Plain() { heard += "plain "; }
    void WithEvent(UIEvent* e) { heard += e->m_widget->Name() + " "; }

    // Is static so that a test can set it before the panel exists; the camera is chosen while the
    // window opens.
    static inline WindowKind kind = WindowKind::Plain;
    std::string heard;
};
DESCRIBE(WiredPanel, UIComponent) {}

// Opened by an event, with what it is to show.
class AskedPanel final : public UIBase<AskedPanel> {
public:
    static constexpr std::string_view windowPath = "Wired";
    static constexpr Event<int32_t, std::string> openedBy{90003, "AskedOpen"};

    static inline bool isDeaf = false;
    std::string shown;

private:
    void SetUIObject() override { SetActive(false); }
    void RegisterListener() override {
        if (isDeaf) return;
        Listen(openedBy, [this](int32_t number, const std::string& text) {
            shown = text + std::to_string(number);
            SetActive(true);
        });
    }
};
DESCRIBE(AskedPanel, UIComponent) {}

// Is true when such a call of OpenScreen compiles. The assertions below hold that a screen opened
// by an event takes that event's argument types in their order, and a plain one takes none.
template<class Screen, class... Args>
concept Opens = requires(const Args&... args) { OpenScreen<Screen>(args...); };
static_assert(Opens<AskedPanel, int32_t, std::string> && Opens<WiredPanel>);
static_assert(!Opens<AskedPanel> && !Opens<AskedPanel, std::string, int32_t> && !Opens<WiredPanel, int32_t>);

class WiredCell final : public UIComponent {
public:
    enum class EWidget { Name };
    using UIComponent::Widget;

    void Initialize(const Ref<UIWindow>& window, int32_t to) {
        // Is kept before the base initialises, so that the steps run from there can already read
        // it.
        number = to;
        UIComponent::Initialize(window);
    }
    int32_t number = 0;
};
DESCRIBE(WiredCell, UIComponent) {}

// Stands in for the one of a room above.
class LoadingPanel final : public UIComponent {
public:
    static constexpr std::string_view windowPath = "Wired";
};
DESCRIBE(LoadingPanel, UIComponent) {}

class Wiring : public testing::Test, protected TestWindows {
protected:
    using enum WiredPanel::EWidget;

    Wiring() {
        // Slot 2 is empty and slot 7 repeats Title, for the tests of missing and swapped widgets.
        // OkBtn's own image is transparent, and its child Icon has one that can be seen. The
        // cell's slot list names Count where WiredCell expects Name.
        Content::SetText("templates/Wired.yaml", R"(
use: Widgets/Window
slots: [Title, OkBtn, ~, Cell, Tab1, Tab2, Tab3, Title]
children:
  - { use: Widgets/Title, name: Title, at: [0, 300] }
  - name: OkBtn
    size: [200, 100]
    components: [Image: { color: "#00000000" }]
    children: [{ name: Icon, size: [50, 50], components: [Image] }]
  - { name: Cell, slots: [Count], children: [name: Count] }
  - name: Tab1
  - name: Tab2
  - name: Tab3
)");
    }
    // Gives the message of a GameError, or "none" where nothing is thrown; another kind of
    // exception passes through and fails the test.
    static std::string FailureOf(const std::function<void()>& fetch) {
        try {
            fetch();
        } catch (const GameError& error) {
            return error.what();
        }
        return "none";
    }
};

TEST_F(Wiring, WidgetsComeByTheirSlots) {
    WiredPanel& panel = *OpenScreen<WiredPanel>();
    EXPECT_EQ(&panel.Widget<LocalizationText>(Title)->Object(), panel.Widget(Title).Get());
    EXPECT_TRUE(panel.OptionalWidget<Image>(OkBtn));
    EXPECT_FALSE(panel.OptionalWidget<Image>(Later));
    EXPECT_FALSE(panel.OptionalWidget(Beyond));
    // 4 + 1 is slot 5, which holds Tab2.
    EXPECT_EQ(panel.Widget(Slot(FirstTab, 1))->Name(), "Tab2");

    const Ref<WiredCell> cell = panel.AddWidget<WiredCell>(Cell, 7);
    EXPECT_TRUE(cell->IsInitialized());
    EXPECT_EQ(cell->number, 7);
    EXPECT_EQ(panel.AddWidget<WiredCell>(*panel.Widget(Cell), 7), cell) << "no second one";
}

TEST_F(Wiring, AWrongSlotNamesClassSlotAndTemplate) {
    WiredPanel& panel = *OpenScreen<WiredPanel>();
    EXPECT_EQ(FailureOf([&] { panel.Widget(Swapped); }), "WiredPanel: slot 7 (Swapped) of Wired holds 'Title'");
    // Optional excuses an absent widget, but not a wrong one: the name in the slot is checked here
    // too.
    EXPECT_EQ(FailureOf([&] { panel.OptionalWidget(Swapped); }), FailureOf([&] { panel.Widget(Swapped); }));
    EXPECT_EQ(FailureOf([&] { panel.Widget<Text>(OkBtn); }), "WiredPanel: slot 1 (OkBtn) of Wired has no Text");
    EXPECT_EQ(FailureOf([&] { panel.OnClick(Later, [] {}); }), "WiredPanel: slot 2 (Later) of Wired is missing");
    EXPECT_EQ(FailureOf([&] { panel.AddWidget<WiredCell>(Cell, 0)->Widget(WiredCell::EWidget::Name); }),
              "WiredCell: slot 0 (Name) of Wired > Cell holds 'Count'");
}

TEST_F(Wiring, ClicksReachHandlersOfEveryForm) {
    int32_t sounds = 0;
    Hooks<UIHooks>().PlayOkSound = [&] { ++sounds; };
    const Ref<WiredPanel> panel = OpenScreen<WiredPanel>();
    // Binds the handler and clicks once. Four clicks give four words, so a new OnClick has to
    // replace the handler before it; were they added up, the second click would already write two.
    const auto click = [&](auto handler) {
        panel->OnClick(OkBtn, handler);
        Loop::Frame(0.02);
        Play::Click("OkBtn");
    };
    click(&WiredPanel::Plain);
    click(&WiredPanel::WithEvent);
    click([&] { panel->Plain(); });
    click([&](UIEvent* e) { panel->WithEvent(e); });
    EXPECT_EQ(panel->heard, "plain OkBtn plain OkBtn ");
    EXPECT_EQ(sounds, 4);

    const Ref<Button> button = panel->Widget<Button>(OkBtn);
    EXPECT_EQ(button->face->Object().Name(), "Icon") << "what can be seen of it darkens";

    // The handler closes the window whose button is still being clicked, and the screen is no
    // longer found once the click returns.
    click([&] { panel->CloseOwnWindow(); });
    EXPECT_FALSE(FindScreen<WiredPanel>());
    Hooks<UIHooks>().PlayOkSound = nullptr;
}

TEST_F(Wiring, ClicksGoOutOnTheBusWithOrWithoutTheirEvent) {
    constexpr Event<> plain(90001, "Plain");
    constexpr Event<UIEvent*> withEvent(90002, "WithEvent");
    WiredPanel& panel = *OpenScreen<WiredPanel>();
    panel.Listen(plain, &WiredPanel::Plain);
    panel.Listen(withEvent, &WiredPanel::WithEvent);
    Loop::Frame(0.02);
    panel.OnClick(OkBtn, plain);
    Play::Click("OkBtn");
    // Replaces the plain event on the same button, so this click adds just "OkBtn" and no second
    // "plain".
    panel.OnClick(OkBtn, withEvent);
    Play::Click("OkBtn");
    EXPECT_EQ(panel.heard, "plain OkBtn ");
}

TEST_F(Wiring, ScreensOpenByClassAndByName) {
    const Ref<WiredPanel> panel = CreateScreen<WiredPanel>();
    // CreateScreen and CreateWindow return the screen as it is, here switched off; OpenScreen
    // returns the same one and switches it on.
    panel->SetActive(false);
    EXPECT_EQ(CreateScreen<WiredPanel>(), panel);
    EXPECT_EQ(WiredPanel::CreateWindow(), panel);
    EXPECT_FALSE(panel->IsActive());
    EXPECT_EQ(OpenScreen<WiredPanel>(), panel);
    EXPECT_TRUE(panel->IsActive());
    CloseScreen<WiredPanel>();
    EXPECT_FALSE(FindScreen<WiredPanel>());

    // The enumerator leads to the class of that name: LoadingPanel is the one above, and for
    // SettlementPanel there is none, which gives an empty Ref.
    const Ref<UIComponent> loading = OpenScreen(EScreen::LoadingPanel);
    ASSERT_TRUE(loading);
    EXPECT_EQ(loading.Get(), FindScreen<LoadingPanel>().Get());
    CloseScreen(EScreen::LoadingPanel);
    EXPECT_FALSE(FindScreen(EScreen::LoadingPanel));
    EXPECT_FALSE(OpenScreen(EScreen::SettlementPanel)) << "not in this program";

    const Ref<MessageBox> box = CreateScreen<MessageBox>();
    EXPECT_EQ(MessageBox::CreateWindow(), box);
}

TEST_F(Wiring, AScreenThatIsOpenedByAnEventHearsItsArguments) {
    // The arguments go out in openedBy, number first, and the listener joins them as "lucky " +
    // "7". A panel that is already there hears the next event as well.
    const Ref<AskedPanel> panel = OpenScreen<AskedPanel>(7, "lucky ");
    EXPECT_TRUE(panel->IsActive());
    EXPECT_EQ(panel->shown, "lucky 7");
    panel->SetActive(false);
    EXPECT_EQ(OpenScreen<AskedPanel>(8, "late "), panel);
    EXPECT_TRUE(panel->IsActive());
    EXPECT_EQ(panel->shown, "late 8");

    // Listeners are registered while a panel is initialised, so the old one has to go before
    // isDeaf can matter to the next.
    CloseScreen<AskedPanel>();
    AskedPanel::isDeaf = true;
    Faults::Expect("AskedPanel does not listen to AskedOpen, which opens it");
    OpenScreen<AskedPanel>(9, "");
}

TEST_F(Wiring, AScreenSaysWhichCameraDrawsItAndWhetherItLasts) {
    // Immortal has to be last: it outlives CloseAllWindow, and a further OpenScreen would find
    // that same window with its old camera. It shares its camera with OnTop and differs in
    // lasting.
    const std::pair<WindowKind, Ref<Camera>> cases[] = {{WindowKind::Plain, manager.m_uiCamera},
                                                        {WindowKind::Below, manager.m_uiBaseCamera},
                                                        {WindowKind::OnTop, manager.m_uiImmortalCamera},
                                                        {WindowKind::Immortal, manager.m_uiImmortalCamera}};
    for (const auto& [kind, camera] : cases) {
        WiredPanel::kind = kind;
        EXPECT_EQ(OpenScreen<WiredPanel>()->Object().Get<Canvas>()->Camera(), camera);
        manager.CloseAllWindow();
        EXPECT_EQ(bool(FindScreen<WiredPanel>()), kind == WindowKind::Immortal);
    }
}

} // namespace
} // namespace varno
