/*
 * Collects in one string what handlers hear from four kinds of source: bus events, settings,
 * listened values and delegates. A Subscriptions object ties them to the fixture and takes them
 * back by source, all at once with Clear, or when it is destroyed. The tests send through the
 * sources and compare the string, which shows the order of calls too.
 */
#include "core/events/Subscriptions.h"

#include "core/events/EventManager.h"
#include "core/events/ListenedValue.h"
#include "core/settings/SettingManager.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

struct Subscribing : testing::Test, Trackable {
    void OnDead(int32_t uid) { heard += "dead" + std::to_string(uid) + " "; }
    void OnAnything() { heard += "any "; }
    // Empties the record, so that the next check sees only what came after this one.
    std::string Heard() { return std::exchange(heard, ""); }

    EventManager& bus = EventManager::instance();
    Subscriptions subscriptions;
    std::string heard;
};

TEST_F(Subscribing, EverySourceIsHeardUntilItIsTakenBack) {
    ListenedValue<int32_t> score(0);
    Delegate<std::string> said;
    SettingElement& language = SettingManager::instance().GetElement(ESettingType::Language);
    subscriptions.Listen(EventID::Actor_Dead, this, &Subscribing::OnDead);
    // The event carries a uid, but a handler may leave the argument out.
    subscriptions.Listen(EventID::Actor_Dead, this, &Subscribing::OnAnything);
    subscriptions.Listen(ESettingType::Language, this, [this] { heard += "language "; });
    subscriptions.Listen(score, this, [this](int32_t before, int32_t now) { heard += std::to_string(now - before); });
    subscriptions.Listen(said, this, [this](const std::string& text) { heard += text; });
    const auto tellAll = [&] {
        bus.BroadCast(EventID::Actor_Dead, 7);
        language.BroadCast();
        score.SetValue(score.Value() + 2);
        said(std::string("!"));
        return Heard();
    };
    EXPECT_EQ(tellAll(), "dead7 any language 2!");
    // Naming the source is enough: both handlers of Actor_Dead go with one call.
    subscriptions.StopListening(EventID::Actor_Dead);
    subscriptions.StopListening(score);
    EXPECT_EQ(tellAll(), "language !");
    subscriptions.Clear();
    EXPECT_EQ(tellAll(), "");
    EXPECT_TRUE(said.Empty() && ListenersOf(EventID::Actor_Dead).Empty());
}

TEST_F(Subscribing, EitherEndMayGoFirst) {
    auto score = std::make_unique<ListenedValue<int32_t>>();
    auto own = std::make_unique<Subscriptions>();
    own->Listen(*score, this, &Subscribing::OnAnything);
    own->Listen(EventID::Battle_Start, this, &Subscribing::OnAnything);
    // The value dies before the subscription to it, then the subscriptions die before the bus.
    // Neither end may reach for the other once it is gone.
    score.reset();
    own.reset();
    bus.BroadCast(EventID::Battle_Start);
    EXPECT_EQ(Heard(), "");
}

TEST_F(Subscribing, AHandlerMayTakeAllBackWhileItRuns) {
    // Forty characters are more than a std::string commonly holds in place, so the text lies on
    // the heap. Reading it after Clear shows that the running handler and its captures live until
    // it returns.
    subscriptions.Listen(EventID::Actor_Dead, this, [this, last = std::string(40, 'x')](int32_t) {
        subscriptions.Clear();
        heard += last.back();
    });
    subscriptions.Listen(EventID::Actor_Dead, this, &Subscribing::OnDead);
    bus.BroadCast(EventID::Actor_Dead, 7);
    // The second handler was taken back during the broadcast and is no longer called, so there is
    // no "dead7".
    EXPECT_EQ(Heard(), "x");
}

} // namespace
