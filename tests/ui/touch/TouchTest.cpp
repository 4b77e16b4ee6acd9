/*
 * Plays presses, drags and clicks on a window and compares the order in which listeners hear of
 * them. Every event kind of one button is wired to a handler that notes its name, and Heard hands
 * over the notes and empties them, so each expectation covers only what happened since the last
 * one. Single tests replace some of these handlers, send events over the event bus as well, or
 * hide objects in the middle of a touch. The last two look at where an area can be touched and at
 * how a pop-up learns of touches outside it.
 */
#include "core/events/EventManager.h"
#include "engine/play/Play.h"
#include "support/Windows.h"
#include "ui/touch/UIEventListener.h"
#include "ui/touch/UITouchArea.h"
#include "ui/window/ExceptTouchPanel.h"

#include <gmock/gmock.h>

using namespace varno;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

namespace {

// A button in the middle of the screen, and a note of what it hears.
class Touches : public testing::Test, protected TestWindows, public Trackable {
protected:
    // Handlers are set for all kinds below Count, so an event that should not have come shows up
    // in the notes too. The kind is captured by value because the loop variable is gone when the
    // handler runs.
    Touches() {
        for (int32_t kind = 0; kind < int32_t(UIEventType::Count); ++kind) {
            listener->SetEvent(UIEventType(kind), this, [this, kind](UIEvent* event) {
                EXPECT_EQ(event->m_widget, button);
                EXPECT_TRUE(event->m_eventData);
                Note(std::string(EnumName(UIEventType(kind))));
            });
        }
    }
    // The new name lets Play find this copy among others cloned from the same template.
    Ref<GameObject> AddButton(std::string name) {
        const Ref<GameObject> added = Templates::Clone("Widgets/BareButton", {.parent = &window->Object()});
        added->SetName(std::move(name));
        return added;
    }
    void Note(std::string what) { heard.push_back(std::move(what)); }
    std::vector<std::string> Heard() { return std::exchange(heard, {}); }

    // The order of these members matters: the button is cloned into the window, and the listener
    // is fetched from the button.
    const Ref<UIWindow> window = manager.CreateWindow("Widgets/Window", false);
    const Ref<GameObject> button = AddButton("button");
    const Ref<UIEventListener> listener = UIEventListener::Get(button);
    std::vector<std::string> heard;
};

TEST_F(Touches, AClickIsShortOfFifteenPixelsAndComesBeforeTheRelease) {
    // Moves 14 pixels, from 960 to 974, which still counts as a click. The 15 pixels of the second
    // drag do not.
    Play::Drag({960, 540}, {974, 540}, 2);
    EXPECT_THAT(Heard(), ElementsAre("PointerEnter", "PointerDown", "PointerClick", "PointerUp", "PointerExit"));
    Play::Wait(1);
    Play::Drag({960, 540}, {975, 540}, 2);
    EXPECT_THAT(Heard(), ElementsAre("PointerEnter", "PointerDown", "PointerUp", "PointerExit"));
    Play::Press("button");
    RunFor(101, 0.25);
    Play::Release();
    EXPECT_THAT(Heard(), Not(testing::Contains("PointerClick"))) << "held for too long";
}

BUS_EVENT(9001, Touched, UIEvent*);

TEST_F(Touches, GoOutOnTheEventBusFirst) {
    const Callback<UIEvent*> onBus(
        this, [this](UIEvent* event) { Note("bus " + std::to_string(event->m_extraParam.Number())); });
    EventManagerExtension::RegisterListener(EventManager::instance(), Touched, onBus);
    // The 7 travels with the event as m_extraParam, and the bus handler writes it out as "bus 7".
    listener->SetEvent(UIEventType::PointerClick, Touched, 7);
    // A reference to the listener's own record, kept to see that its event data is set only while
    // the event is being delivered.
    UIEvent& record = listener->GetEvent(UIEventType::PointerClick);
    Play::Click("button");
    EXPECT_THAT(Heard(),
                ElementsAre("PointerEnter", "PointerDown", "bus 7", "PointerClick", "PointerUp", "PointerExit"));
    EXPECT_EQ(record.m_eventData, nullptr);
    // An empty callback takes away the handler but leaves the id, so the bus still hears of the
    // click.
    listener->SetEvent(UIEventType::PointerClick, Callback<UIEvent*>());
    Play::Click("button");
    EXPECT_THAT(Heard(), ElementsAre("PointerEnter", "PointerDown", "bus 7", "PointerUp", "PointerExit"));
    // Removal is given the same callback object that was registered.
    EventManagerExtension::RemoveListener(EventManager::instance(), Touched, onBus);
    Play::Click("button");
    EXPECT_THAT(Heard(), ElementsAre("PointerEnter", "PointerDown", "PointerUp", "PointerExit"));
}

template<class Id>
concept Bindable = requires(UIEventListener& to, Id id) { to.SetEvent(UIEventType::PointerClick, id); };
// A listener can be bound to an id that carries nothing or one that carries the event. An id with
// another payload, such as int32_t, is refused at compile time.
static_assert(Bindable<Event<>> && Bindable<Event<UIEvent*>> && !Bindable<Event<int32_t>>);

TEST_F(Touches, GoOutWithoutTheirRecordUnderAnIdThatCarriesNothing) {
    EventManager::instance().RegisterListener(Touched, this, [this](UIEvent*) { Note("replaced"); });
    EventManager::instance().RegisterListener(EventID::SignPanel_Sign, this, [this] { Note("sign"); });
    listener->SetEvent(UIEventType::PointerClick, Touched);
    // A kind has one id at a time. This one takes the place of Touched, so "replaced" is never
    // noted.
    listener->SetEvent(UIEventType::PointerClick, EventID::SignPanel_Sign);
    Play::Click("button");
    EXPECT_THAT(Heard(),
                ElementsAre("PointerEnter", "PointerDown", "sign", "PointerClick", "PointerUp", "PointerExit"));
}

TEST_F(Touches, EndWhenTheObjectIsHidden) {
    Play::Press("button");
    // Hiding ends the press at once with a release and an exit, but without a click.
    button->SetActive(false);
    EXPECT_THAT(Heard(), ElementsAre("PointerEnter", "PointerDown", "PointerUp", "PointerExit"));
    // The touch has already ended for the button, so neither letting go nor hiding it again may
    // repeat the release.
    Play::Release();
    button->SetActive(true);
    button->SetActive(false);
    EXPECT_THAT(Heard(), IsEmpty());

    // By the handler of the press itself.
    button->SetActive(true);
    // This handler replaces the one that takes notes, so PointerDown is missing from the list
    // below although it was delivered.
    listener->SetEvent(UIEventType::PointerDown, this, [this](UIEvent*) { button->SetActive(false); });
    Play::Click("button");
    button->SetActive(true);
    button->SetActive(false);
    EXPECT_THAT(Heard(), ElementsAre("PointerEnter", "PointerUp", "PointerExit"));
}

TEST_F(Touches, DragsAreHeardByTheirOwnListener) {
    EXPECT_FALSE(UIEventListener::Get(nullptr));
    const Ref<GameObject> knob = AddButton("knob");
    const Ref<UIDragEventListener> drags = UIDragEventListener::Get(knob);
    // The drag listener is a UIEventListener as well, and asking for the plain kind finds it
    // rather than adding another.
    EXPECT_EQ(UIEventListener::Get(knob), drags);
    drags->SetEvent(UIEventType::Drag, this,
                    [this](UIEvent* event) { Note("by " + std::to_string(int32_t(event->m_eventData->movement.x))); });
    // The knob lies over the button, having been added later at the same place, so the button
    // hears nothing. Two pixels in two steps give a movement of 1 each time.
    Play::Drag({960, 540}, {962, 540}, 2);
    EXPECT_THAT(Heard(), ElementsAre("by 1", "by 1"));
    // A plain listener does not serve as a drag listener, so the button gets one of its own.
    EXPECT_NE(UIDragEventListener::Get(button), listener);

    // Switched off on the way, it ends where the finger has come to.
    drags->SetEvent(UIEventType::Drag, this, [&](UIEvent*) { drags->SetEnabled(false); });
    drags->SetEvent(UIEventType::PointerUp, this, [this](UIEvent* event) {
        Note("up at " + std::to_string(int32_t(event->m_eventData->position.x)));
    });
    // A single step of ten pixels: the first drag event disables the listener, and the release it
    // then gets carries the new position, 970.
    Play::Drag({960, 540}, {970, 540}, 1);
    EXPECT_THAT(Heard(), ElementsAre("up at 970"));
}

TEST_F(Touches, AnAreaIsTouchedOnItsShapesOnly) {
    // Otherwise the button in the middle could answer for the area.
    button->SetActive(false);
    GameObject& area = GameObject::Create("area", &window->Object());
    area.Add<UITouchArea>().Rect().SetSize({200, 200});
    Loop::Frame(0.02);
    const auto touches = [](Vec2 point) { return bool(Canvas::TouchedAt(point)); };
    // The area reaches 100 to each side of the middle at 960, 540, and this point is 90 away on
    // both axes.
    EXPECT_TRUE(touches({1050, 630}));
    area.Get<UITouchArea>()->Destroy();
    Loop::Frame(0.02);
    // The lower left half.
    area.Add<FlatCollider>().corners = {{-100, -100}, {-100, 100}, {100, -100}};
    area.Add<UITouchArea>();
    Loop::Frame(0.02);
    EXPECT_TRUE(touches({950, 530}));
    EXPECT_FALSE(touches({970, 560}));
}

TEST_F(Touches, APopUpHearsOnceOfATouchElsewhere) {
    const Ref<GameObject> list = AddButton("list");
    // Moved away from the middle, so that the list, the closed button and the button under test do
    // not cover each other.
    list->Get<Rectangle>()->SetAnchoredPosition({0, 200});
    const Ref<GameObject> closed = AddButton("closed");
    const auto show = [&] {
        // Touches on these rectangles do not count as elsewhere. Once the second object is
        // destroyed its reference is empty, and null is passed in its place.
        ExceptTouchPanel::Show({list->Get<Rectangle>(), closed ? closed->Get<Rectangle>() : nullptr},
                               {this, [this] { Note("elsewhere"); }});
    };
    closed->Get<Rectangle>()->SetAnchoredPosition({0, -200});
    show();
    // Destroyed while the panel still holds its rectangle, which must not disturb the touches that
    // follow.
    closed->Destroy();
    Play::Click("list");
    EXPECT_THAT(Heard(), IsEmpty());
    Play::Click("button");
    EXPECT_THAT(Heard(),
                ElementsAre("elsewhere", "PointerEnter", "PointerDown", "PointerClick", "PointerUp", "PointerExit"))
        << "the button is touched all the same";
    // The panel has reported once and is done, so the next touch outside brings no further note.
    Play::Press("button");
    EXPECT_THAT(Heard(), ElementsAre("PointerEnter", "PointerDown"));
    Play::Release();

    show();
    ExceptTouchPanel::Hide();
    ExceptTouchPanel::ShowWindow();
    // Drops the notes left by the release above, so that only the coming press is compared.
    Heard();
    Play::Press("button");
    EXPECT_THAT(Heard(), ElementsAre("PointerEnter", "PointerDown"));
}

} // namespace
