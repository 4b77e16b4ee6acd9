// The search for the nearest zone, and for a relay.
#include "net/session/CheckPing.h"
#include "net/session/NetSpeedCtrl.h"
#include "net/session/Session.h"

namespace varno {
namespace {

struct ZoneCheck : Session {
    // Installs the zones, starts the search and waits for its end. The list must be set before
    // AutoPing reads it. The callback must not have run after 0.9 seconds and must have run
    // exactly once after 1.9, whether or not a zone answered.
    void Check(std::initializer_list<std::pair<std::string, std::string>> zones) {
        const auto list = MakeShared<pb::ServiceListDTO>();
        for (const auto& [name, address] : zones) {
            pb::GameZoneDTO& zone = *list->add_zones();
            zone.set_zonename(name);
            zone.set_loginapi(address);
        }
        StaticDataManager::instance().SetServiceListDTO(list);
        int32_t calls = 0;
        ping.checkPingCB = {this, [&] { ++calls; }};
        ping.AutoPing();
        RunOnline(0.9);
        EXPECT_EQ(calls, 0);
        RunOnline(1);
        EXPECT_EQ(calls, 1);
    }
    CheckPing& ping = CheckPing::instance();
};

TEST_F(ZoneCheck, ChoosesTheZoneThatAnswers) {
    // The zone with an empty address gets no probe, so three zones leave two entries in mPingCtxs.
    Check({{"US", Address("/gone/api/login")}, {"AP", ""}, {"HK", Address("/api/login")}});
    EXPECT_EQ(ping.State(), CheckPing::E_STATE::E_FINISH);
    EXPECT_EQ(ping.meFastZone, pb::HK);
    EXPECT_EQ(ping.msFastUrl, Address("/api/login"));
    // The probe goes to the ping page beside the login page: /api/login becomes /api/ping.
    EXPECT_EQ(CheckPing::GetLoginIP(), Address("/api/ping"));
    ASSERT_EQ(ping.mPingCtxs.size(), 2u);
    EXPECT_EQ(ping.mPingCtxs[0]->mfTime, CheckPing::noAnswer);
    EXPECT_LT(ping.mPingCtxs[1]->mfTime, CheckPing::noAnswer);
    // miIndex counts in the full list of zones, so the second probe has index 2 and not 1.
    EXPECT_EQ(ping.mPingCtxs[1]->miIndex, 2);
}

TEST_F(ZoneCheck, EndsAlsoWithoutAnswersOrZones) {
    Check({{"HK", "no address"}, {"US", Address("/gone/api/login")}});
    EXPECT_EQ(ping.State(), CheckPing::E_STATE::E_TIMEOUT);
    // Without a single answer there is still a login address to use, here that of the second zone.
    EXPECT_EQ(ping.msFastUrl, Address("/gone/api/login"));
    Check({});
    EXPECT_TRUE(Shows(SessionText::Maintenance));
}

using RelayLookup = Session;

TEST_F(RelayLookup, FinishesOnlyWhenTheFirstRelayAnswers) {
    using enum NetSpeedCtrl::E_STATE;
    // Doubled braces stand for single ones in fmt, so the result is JSON with one server and one
    // pair of ports.
    const auto relay = [](int32_t source, int32_t proxy) {
        return fmt::format(R"({{"server": [{{"ip": "127.0.0.1", "ports": [{{"source": {}, "proxy": {}}}]}}]}})", source,
                           proxy);
    };
    const std::tuple<int32_t, std::string, NetSpeedCtrl::E_STATE, int32_t> cases[] = {
        {200, R"({"server": []})", E_FINISH_QUERY, 0},
        {200, R"({"server": [{"ip": 5}]})", E_FAILED, 0},
        {200, "<html>", E_FAILED, 0},
        {200, relay(80, server.Port()), E_FINISH_QUERY, 0},
        {200, relay(10022, server.Port()), E_FINISH, server.Port()},
        {500, "", E_FAILED, server.Port()},
    };
    NetSpeedCtrl& speed = NetSpeedCtrl::instance();
    bool hasAnswered = false;
    speed.url = Address("/relays");
    // The rows build on each other. The fifth brings a port for 10022, and the failure in the
    // sixth must leave that port and SpeedValid as they were.
    for (const auto& [status, body, state, port] : cases) {
        server.OnPath("/relays", [&](practice::Visitor& visitor) {
            const bool isLatest = visitor.Body().ends_with(R"("server":"127.0.0.1"})");
            // The older request gets a well-formed relay with proxy port 1. If its answer counted,
            // GetPort would return 1.
            visitor.Answer(isLatest ? status : 200, isLatest ? body : relay(10022, 1));
        });
        speed.RequestSpeed("127.0.0.2");
        speed.RequestSpeed("127.0.0.1");
        RunOnline(1);
        EXPECT_EQ(speed.State(), state) << body;
        hasAnswered |= state == E_FINISH;
        EXPECT_EQ(speed.SpeedValid(), hasAnswered) << body;
        EXPECT_EQ(speed.GetPort(10022), port) << body;
    }
}

} // namespace
} // namespace varno
