/*
 * Checks the event bus: who is called, in what order, and with which arguments. `Listener` objects
 * write into one shared text, which `Heard` hands over and empties. A block of static checks fixes
 * at compile time which argument types an event accepts. The later tests cover a sender whose own
 * fields change during the broadcast and a listener that throws.
 */
#include "core/events/EventManager.h"
#include "engine/base/Log.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

struct Listener : Trackable {
    explicit Listener(std::string name) : name(std::move(name)) {}
    void OnNothing() { heard += name; }
    void OnNumber(int32_t number) { heard += name + std::to_string(number); }
    void OnText(const std::string& text) { heard += name + text; }
    // Removes itself while the broadcast that called it is still going on. The listeners after it
    // must still get their turn.
    void OnceOnly() {
        OnNothing();
        EventManager::instance().RemoveListener(EventID::Battle_Start, this, &Listener::OnceOnly);
    }
    std::string name;
    static inline std::string heard;
};

struct EventManagerTest : testing::Test {
    std::string Heard() { return std::exchange(Listener::heard, ""); }
    EventManager& bus = EventManager::instance();
    Listener a{"a"}, b{"b"};
    LogCapture log;
};

TEST_F(EventManagerTest, CallsInOrderOfRegistration) {
    bus.RegisterListener(EventID::Battle_Start, &a, &Listener::OnceOnly);
    bus.RegisterListener(EventID::Battle_Start, &b, &Listener::OnNothing);
    bus.RegisterListener(EventID::Battle_Start, &b, &Listener::OnNothing);
    bus.BroadCast(EventID::Battle_Start);
    EXPECT_EQ(Heard(), "abb");
    // b was registered twice and heard twice. One removal takes away one registration, so the next
    // broadcast gives a single "b".
    bus.RemoveListener(EventID::Battle_Start, &b, &Listener::OnNothing);
    bus.BroadCast(EventID::Battle_Start);
    EXPECT_EQ(Heard(), "b");

    bus.CheckUnRegis();
    EXPECT_TRUE(log.Contains("6, 1"));

    const Event<> none = EventID::None;
    bus.RegisterListener(none, &a, &Listener::OnNothing);
    bus.BroadCast(none);
    EventManager::DestroyInstance();
    // Asked for anew, as `bus` refers to the instance that was just destroyed. The registration of
    // b that was left went with it.
    EventManager::instance().BroadCast(EventID::Battle_Start);
    EXPECT_EQ(Heard(), "");
}

struct Cell : Trackable {};
struct MailCell : Cell {};
// Needs no values: a scoped enum has int beneath it, and still neither may pass for the other.
enum class Page;

// True if the call would compile, so that refused arguments can be tested without breaking the
// build.
template<class Id, class... Given>
concept Sends = requires(EventManager& bus, Id id, Given... given) { bus.BroadCast(id, given...); };
static_assert(Sends<Event<int32_t, bool>, int32_t, bool> && !Sends<Event<int32_t, bool>, bool, int32_t>);
static_assert(!Sends<Event<int32_t>> && !Sends<Event<>, int32_t> && !Sends<Event<int32_t>, int32_t, int32_t>);
// Conversions that C++ makes silently but that can change the value: 16777217 as an int32_t has no
// exact float.
static_assert(!Sends<Event<int32_t>, float> && !Sends<Event<int32_t>, size_t> && !Sends<Event<float>, int32_t>);
// A pointer would turn into a bool by itself, which is why the bus has to refuse it.
static_assert(!Sends<Event<Vec2>, Vec3> && !Sends<Event<bool>, Cell*> && !Sends<Event<std::string>, std::nullptr_t>);
static_assert(Sends<Event<Page>, Page> && !Sends<Event<Page>, int32_t> && !Sends<Event<int32_t>, Page>);
// Neither from base to derived nor from const to non-const; the next line shows that derived to
// base and a null are fine for `Shared`.
static_assert(!Sends<Event<Ref<MailCell>>, Ref<Cell>> && !Sends<Event<Cell*>, const Cell*>);
static_assert(Sends<Event<Shared<Cell>>, Shared<MailCell>> && Sends<Event<Shared<Cell>>, std::nullptr_t>);

TEST_F(EventManagerTest, ArgumentsAreConvertedWhereNothingIsLost) {
    const Event<std::string, int32_t, Ref<Cell>> Picked(9000, "Picked");
    MailCell cell;
    bus.RegisterListener(Picked, &a, [&](const std::string& text, int32_t page, const Ref<Cell>& picked) {
        a.OnText(text);
        a.OnNumber(page);
        EXPECT_EQ(picked.Get(), &cell);
    });
    // A literal, a narrower integer and a handle to the derived class are all converted to the
    // event's own types; the next call passes a plain pointer for the handle.
    bus.BroadCast(Picked, "x", int16_t{1}, Ref<MailCell>(&cell));
    bus.BroadCast(Picked, std::string("y"), 2, &cell);
    EXPECT_EQ(Heard(), "axa1aya2");
}

// The sender passes a field of its own, and the first listener makes it change that.
TEST_F(EventManagerTest, AllListenersHearWhatWasSent) {
    const Event<int32_t, Shared<std::string>> Opened(9000, "Opened");
    int32_t index = 7;
    Shared<std::string> mail = std::make_shared<std::string>("mail");
    bus.RegisterListener(Opened, &a, [&](int32_t, const Shared<std::string>&) {
        index = -1;
        mail = nullptr;
    });
    bus.RegisterListener(Opened, &b, [&](int32_t number, const Shared<std::string>& text) {
        b.OnNumber(number);
        b.OnText(text ? *text : "none");
    });
    // The bus has to hold the arguments for the whole broadcast. Passed on as references to these
    // two variables, they would reach b as "b-1bnone".
    bus.BroadCast(Opened, index, mail);
    EXPECT_EQ(Heard(), "b7bmail");
}

TEST_F(EventManagerTest, AListenerThatFailsEndsTheBroadcast) {
    bus.RegisterListener(EventID::Battle_Start, &a, &Listener::OnNothing);
    bus.RegisterListener(EventID::Battle_Start, &a, [] { throw GameError("failed"); });
    bus.RegisterListener(EventID::Battle_Start, &b, &Listener::OnNothing);
    // The exception comes out of `BroadCast` itself, and b, registered after the failing listener,
    // is not called.
    EXPECT_THROW(bus.BroadCast(EventID::Battle_Start), GameError);
    EXPECT_EQ(Heard(), "a");
}

TEST(EventID, HasItsNumberAndName) {
    // `AnyEvent` drops the argument types, so events of different signatures can be compared.
    const AnyEvent id = EventID::GameStage_Changed;
    EXPECT_EQ(id.number, 407);
    EXPECT_STREQ(id.name, "GameStage_Changed");
    EXPECT_TRUE(id == EventID::GameStage_Changed && id != EventID::None);
}

} // namespace
