#include "app/Practice.h"
#include "engine/time/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/control/Button.h"
#include "net/link/JovPeerPool.h"
#include "net/session/JovLobbyClient.h"
#include "practice/Account.h"

#include <fmt/core.h>

namespace varno {
namespace {

// For whoever works on the game: keeps a link to the lobby, shows how it is, and can take its server away.
class LinkPanel : public Component {
public:
    void OnFirstFrame() override {
        lobby().AddDelegateOnConnected({this, &LinkPanel::OnConnected});
        lobby().AddDelegateOnClosed({this, &LinkPanel::OnClosed});
        toggle->clicked.Add(this, &LinkPanel::ToggleServer);
        OpenServer();
        CallEvery(2, 2, [] { GivePocketMoney(); });
        lobby().Connect(MakeShared<HostInfo>(Practice::Address()));
        CallEvery(1, 1, [] {
            if (!lobby().IsConnected() && !lobby().IsConnecting()) lobby().Reconnect();
        });
        if (serverRuns > 0) CallLater(serverRuns, [this] { RestServer(); });
    }

    void OnFrame() override {
        const bool connected = lobby().IsConnected();
        lamp->SetColor(connected ? Color(0.3f, 0.83f, 0.65f, 1) : Color(1, 0.42f, 0.42f, 1));
        const char* state = connected ? "Connected" : lobby().IsConnecting() ? "Connecting" : "No server";
        status->SetString(fmt::format("{} for {:.0f} s", state, Time::Now() - since));
        const NetworkStatistic& stat = JovPeerPool::getPeer(lobby().peerHandle())->stat();
        details->SetString(fmt::format("Ping {} ms\n{} packets out, {} in\nLost so far: {}", lobby().ping(),
                                       stat.totalSentPacketNum, stat.totalReceivedPacketNum, losses));
        toggleText->SetString(Practice::Runs() ? "Stop the server" : "Start the server");
    }

    Ref<Image> lamp;
    Ref<Text> status;
    Ref<Text> details;
    Ref<Button> toggle;
    Ref<Text> toggleText;
    // Seconds until the server is taken away by itself, once, and until it comes back.
    float serverRuns = 0;
    float serverRests = 3;

private:
    static JovLobbyClient& lobby() { return JovLobbyClient::instance(); }

    // Nobody logs in here.
    static void OpenServer() {
        if (Practice::Runs()) Practice::Server().gate.admitsStrangers = true;
    }
    // So that there is something to watch.
    static void GivePocketMoney() {
        if (!Practice::Runs()) return;
        for (const auto& client : Practice::Server().Clients()) {
            auto& player = Practice::Server().AccountOf(*client).player;
            player->cash2 += 25;
            player.Tell();
        }
    }

    void ToggleServer() {
        if (Practice::Runs()) {
            Practice::Stop();
        } else {
            Practice::Start();
            OpenServer();
        }
    }
    // Only its own: a game that plays on somebody else's server must not take that one's place.
    void RestServer() {
        if (!Practice::Runs()) return;
        Practice::Stop();
        CallLater(serverRests, [] {
            if (!Practice::Runs()) Practice::Start();
            OpenServer();
        });
    }
    void OnConnected() {
        wasConnected = true;
        since = Time::Now();
    }
    void OnClosed() {
        if (!std::exchange(wasConnected, false)) return;
        since = Time::Now();
        ++losses;
    }

    float since = 0;
    bool wasConnected = false;
    int32_t losses = 0;
};
DESCRIBE(LinkPanel, Component) {
    fields("lamp", &LinkPanel::lamp);
    fields("status", &LinkPanel::status);
    fields("details", &LinkPanel::details);
    fields("toggle", &LinkPanel::toggle);
    fields("toggleText", &LinkPanel::toggleText);
    fields("serverRuns", &LinkPanel::serverRuns);
    fields("serverRests", &LinkPanel::serverRests);
}

} // namespace
} // namespace varno
