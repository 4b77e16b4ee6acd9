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
    bus.RemoveListener(EventID::Battle_Start, &b, &Listener::OnNothing);
    bus.BroadCast(EventID::Battle_Start);
    EXPECT_EQ(Heard(), "b");

    bus.CheckUnRegis();
    EXPECT_TRUE(log.Contains("6, 1"));

    bus.RegisterListener(EventID::None, &a, &Listener::OnNothing);
    bus.BroadCast(EventID::None);
    EventManager::DestroyInstance();
    EventManager::instance().BroadCast(EventID::Battle_Start);
    EXPECT_EQ(Heard(), "");
}

TEST_F(EventManagerTest, AnIdHasOneListOfArguments) {
    bus.RegisterListener(EventID::Actor_Dead, &a, &Listener::OnNumber);
    bus.RegisterListener(EventID::Actor_Dead, &b, &Listener::OnNothing);
    EXPECT_EQ(log.Lines().size(), 0u);
    bus.BroadCast(EventID::Actor_Dead, 7);
    EXPECT_EQ(Heard(), "a7");

    bus.BroadCast(EventID::Actor_Dead);
    bus.BroadCast(EventID::Actor_Dead, 1.5f, true);
    ASSERT_EQ(log.Count(Log::Level::Warning), 2u);
    EXPECT_EQ(log.Lines()[0].text, "EventId: Actor_Dead, engine::Callback<int> void");
    EXPECT_EQ(log.Lines()[1].text, "EventId: Actor_Dead, engine::Callback<int> float bool");
    EXPECT_EQ(Heard(), "");

    // Once nobody listens any more, the id may carry something else.
    bus.RemoveListener(EventID::Actor_Dead, &a, &Listener::OnNumber);
    bus.BroadCast(EventID::Actor_Dead, 7);
    bus.RegisterListener(EventID::Actor_Dead, &b, &Listener::OnText);
    bus.BroadCast(EventID::Actor_Dead, std::string("x"));
    EXPECT_EQ(Heard(), "bx");

    EXPECT_EQ(TakeMixedEvents(), std::vector<std::string>{"Actor_Dead: engine::Callback<int> and engine::Callback<>"});
}

// The sender passes a field of its own, and the first listener makes it change that.
TEST_F(EventManagerTest, AllListenersHearWhatWasSent) {
    int32_t index = 7;
    Shared<std::string> mail = std::make_shared<std::string>("mail");
    bus.RegisterListener(EventID::MailCellSelected, &a, [&](int32_t, const Shared<std::string>&) {
        index = -1;
        mail = nullptr;
    });
    bus.RegisterListener(EventID::MailCellSelected, &b, [&](int32_t number, const Shared<std::string>& text) {
        b.OnNumber(number);
        b.OnText(text ? *text : "none");
    });
    bus.BroadCast(EventID::MailCellSelected, index, mail);
    EXPECT_EQ(Heard(), "b7bmail");
}

TEST_F(EventManagerTest, AListenerThatFailsEndsTheBroadcast) {
    bus.RegisterListener(EventID::Battle_Start, &a, &Listener::OnNothing);
    bus.RegisterListener(EventID::Battle_Start, &a, [] { throw GameError("failed"); });
    bus.RegisterListener(EventID::Battle_Start, &b, &Listener::OnNothing);
    EXPECT_THROW(bus.BroadCast(EventID::Battle_Start), GameError);
    EXPECT_EQ(Heard(), "a");
}

// Also when nobody listens at that moment.
TEST_F(EventManagerTest, ASecondListOfArgumentsIsRemembered) {
    bus.BroadCast(EventID::Enter_Lobby, 1);
    EXPECT_TRUE(TakeMixedEvents().empty());
    bus.BroadCast(EventID::Enter_Lobby);
    EXPECT_EQ(TakeMixedEvents().size(), 1u);
}

TEST(EventID, HasItsNumberAndName) {
    EXPECT_EQ(static_cast<int>(EventID::TF_RECOMMENDED_UPGRADE_CLICK), 432);
    EXPECT_EQ(static_cast<int>(EventID::GameStage_Changed), 407);
    EXPECT_EQ(static_cast<int>(EventID::TFX_CLICK_RECOMMAND_LEVELUP), 10128);
    EXPECT_EQ(EventName(EventID::TF_RECOMMENDED_UPGRADE_CLICK), "TF_RECOMMENDED_UPGRADE_CLICK");
    EXPECT_EQ(EventName(EventID::TFX_CLICK_RECOMMAND_LEVELUP), "TFX_CLICK_RECOMMAND_LEVELUP");
    EXPECT_EQ(EventName(EventID(5000)), "5000");
}

} // namespace
