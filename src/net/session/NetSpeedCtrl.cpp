/*
 * Asks a service for a relay to a battle server and tests it over HTTP, in coroutines that share
 * the state and the relay. RequestSpeed starts the query, whose reply ReadFirstRelay turns into a
 * relay; ValidSpeedNetIP then looks up the mapped ping port and starts the pings. The getters
 * compare the state with E_FINISH_QUERY, so the state decides when the relay may be read.
 */
#include "net/session/NetSpeedCtrl.h"

#include "core/system/Deployment.h"
#include "engine/base/Log.h"
#include "engine/net/Http.h"

#include <nlohmann/json.hpp>

namespace varno {

namespace {
// Where a battle server answers pings.
constexpr int32_t battlePingPort = 10022;
} // namespace

DESCRIBE(NetSpeedCtrl, Component) {}

void NetSpeedCtrl::Init() { url = Deployment::Get("speedService"); }

void NetSpeedCtrl::RequestSpeed(const std::string& ip) {
    if (ip.empty()) return;
    StopRoutines();
    StartRoutine(RequestSpeedInternal(ip));
}

// The address is taken by value because the coroutine can outlive the string that the caller
// passed.
Routine NetSpeedCtrl::RequestSpeedInternal(std::string ip) {
    state = E_STATE::E_QUERY;
    const std::string form = nlohmann::json{{"game_id", Deployment::Get("speedGameId")}, {"server", ip}}.dump();
    const HttpReply reply = co_await HttpFetch({.url = url,
                                                .method = HttpRequest::Method::Post,
                                                .headers = {{"Content-Type", "application/json"}},
                                                .body = {form.begin(), form.end()}});
    if (reply.end != HttpReply::End::Finished) Log::Error("Ping Server error: {}", reply.error);
    const auto first = reply.status == 200 ? ReadFirstRelay(reply.body) : std::nullopt;
    if (!first) {
        state = E_STATE::E_FAILED;
        co_return;
    }
    relay = *first;
    // Must come before the next call: GetPort gives 0 below E_FINISH_QUERY, and then no ping would
    // start.
    state = E_STATE::E_FINISH_QUERY;
    ValidSpeedNetIP(ip);
}

// An empty one when the reply names no relay; none when it is no such reply.
std::optional<NetSpeedCtrl::NetSpeedReturnCtx> NetSpeedCtrl::ReadFirstRelay(const std::vector<uint8_t>& body) {
    constexpr size_t enoughForTheLog = 1000;
    Log::Info("{}", std::string(body.begin(), body.begin() + std::min(body.size(), enoughForTheLog)));
    try {
        const auto reply = nlohmann::json::parse(body);
        if (!reply.is_object()) return {};
        NetSpeedReturnCtx first;
        if (!reply.contains("server") || reply.at("server").empty()) return first;
        const auto& server = reply.at("server").at(0);
        first.ip = server.value("ip", "");
        if (!server.contains("ports")) return first;
        for (const auto& port : server.at("ports")) {
            // Checked because the json library converts a fraction or a boolean to an integer
            // silently. One bad entry rejects the whole reply, and a missing key does so by
            // throwing.
            if (!port.at("source").is_number_integer() || !port.at("proxy").is_number_integer()) return {};
            first.ports.push_back({port.at("source"), port.at("proxy")});
        }
        return first;
    } catch (const nlohmann::json::exception&) {
        return {};
    }
}

void NetSpeedCtrl::ValidSpeedNetIP(const std::string& battleServerIP) {
    // With an entry of source 10022 and proxy 31000 this is 31000. Without one the lookup rests at
    // E_FINISH_QUERY and nothing is pinged.
    const int32_t port = GetPort(battlePingPort);
    if (port == 0) return;
    StartRoutine(PingServer(battleServerIP, battlePingPort, false));
    StartRoutine(PingServer(relay.ip, port, true));
}

Routine NetSpeedCtrl::PingServer(std::string host, int32_t port, bool bSpeedUrl) {
    const HttpReply reply = co_await HttpFetch({.url = fmt::format("http://{}:{}/api/ping", host, port)});
    if (reply.end != HttpReply::End::Finished) Log::Error("Ping Server error: {}", reply.error);
    // The direct ping ends here whatever it got; only a 200 from the relay changes the state.
    if (reply.status != 200 || !bSpeedUrl) co_return;
    state = E_STATE::E_FINISH;
    speedValid = true;
    StopRoutines();
    Log::Info("Use speed net!!");
}

// Relies on the order of E_STATE. E_FAILED comes last, so after a failed query the relay of an
// earlier one can still be read.
std::string NetSpeedCtrl::GetSpeedServerIP() const { return state >= E_STATE::E_FINISH_QUERY ? relay.ip : ""; }

int32_t NetSpeedCtrl::GetPort(int32_t source) const {
    if (state < E_STATE::E_FINISH_QUERY) return 0;
    const auto port = std::ranges::find(relay.ports, source, &NetSpeedPortCtx::source);
    return port != relay.ports.end() ? port->proxy : 0;
}

} // namespace varno
