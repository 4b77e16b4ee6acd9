/*
 * Drives the JovLobbyClient singleton against a GameServer on the same machine. The fixture
 * registers a closing counter and a dispatcher for channel 8019, and the tests compare these with
 * what the server's Client has heard. RunOnline lets time pass, so a test first acts on one side,
 * then runs, then looks at the other. Each test gets a fresh server and host, while the lobby
 * client is one shared instance. Where packets could get stuck, the SmartReferencePool counts must
 * come back to zero.
 */
#include "net/session/JovLobbyClient.h"

#include "engine/base/Log.h"
#include "practice/GameServer.h"
#include "support/Online.h"

#include "common_protocol_generated.h"
#include "varno_pb.pb.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

using namespace varno;
using practice::Client;
using practice::GameServer;

namespace {

struct LobbyLink : testing::Test, Trackable {
    LobbyLink() {
        lobby.AddDelegateOnClosed({this, [this] { ++closed; }});
        // The payload is copied into a string of its own, so the tests can compare it long after
        // the packet has been handled.
        lobby.RegisterDispatcher(8019, {this, [this](Packet& packet) {
                                            heard.emplace_back(packet.sizedData().begin(), packet.sizedData().end());
                                        }});
    }
    // ASSERT_TRUE leaves just this helper when it fails, and the calling test goes on. A following
    // Guest() then throws from at(0) if the server has no client.
    void Connect() {
        lobby.Connect(host);
        RunOnline(0.5);
        ASSERT_TRUE(lobby.IsConnected());
    }
    Client& Guest() { return *server->Clients().at(0); }

    // Declared before host, because members are initialised in this order and host asks the server
    // for its port.
    std::unique_ptr<GameServer> server = std::make_unique<GameServer>();
    // The token holds a zero byte, so its length of 4 is given explicitly. Built from the bare
    // literal, the string would end after two bytes.
    Shared<HostInfo> host = MakeShared<HostInfo>(
        HostInfo{.ip = "127.0.0.1", .port = server->Port(), .uid = 7, .token = std::string("\xFB\xFF\0a", 4)});
    JovLobbyClient& lobby = JovLobbyClient::instance();
    std::vector<std::string> heard;
    int32_t closed = 0;
};

TEST_F(LobbyLink, LogsInWithItsCookies) {
    LogCapture log;
    Connect();
    EXPECT_EQ(Guest().userId, 7);
    EXPECT_EQ(Guest().token, host->token);
    // The test itself sends nothing, so this one message on channel 22 comes from the client as
    // soon as the link is open.
    ASSERT_EQ(Guest().heard.size(), 1u);
    EXPECT_EQ(Guest().heard[0].channel, 22);
    EXPECT_EQ(Guest().heard[0].payload, "");
    // %2B is a plus sign in percent-encoding. No captured line may contain it, which keeps an
    // encoded token with a plus sign out of the log.
    for (const auto& line : log.Lines()) EXPECT_EQ(line.text.find("%2B"), std::string::npos) << line.text;
}

TEST_F(LobbyLink, MeasuresThePing) {
    // The ping has three stages: 0 without a link, 1000 while a new link has no measurement yet,
    // and the measured value after that.
    EXPECT_EQ(lobby.ping(), 0);
    Connect();
    EXPECT_EQ(lobby.ping(), 1000) << "nothing is known yet";
    // Also while everything else has to wait.
    lobby.SetBlockIncomingMessage(true);
    RunOnline(1.5);
    EXPECT_EQ(lobby.ping(), 200) << "two frames there and back";
}

TEST_F(LobbyLink, MessagesAreReadThreeAStepInTheirOrder) {
    Connect();
    std::vector<std::string> sent;
    // The payloads are 20 runs of 10,000 equal letters, from a to t, so a swapped, cut or mixed
    // message shows up in the comparison.
    for (int32_t i = 0; i < 20; ++i) {
        sent.push_back(std::string(10'000, static_cast<char>('a' + i)));
        Guest().Send(8019, sent.back());
    }
    // The empty message is the twenty-first sent but must not reach the dispatcher, so heard ends
    // up equal to the 20 entries of sent.
    Guest().Send(8019, "");
    RunOnline(0.02, 0.02);
    // After one short run 3 of the 20 have been handed on. The other 17 have to wait for the
    // following run and still arrive in order.
    EXPECT_EQ(heard.size(), 3u);
    RunOnline(1);
    EXPECT_EQ(heard, sent) << "and one without a payload is none";
}

TEST_F(LobbyLink, NoticesThatTheServerIsGoneAndFindsItAgain) {
    Connect();
    // The port is read before the server is destroyed, because Reconnect dials the same host again
    // and the second server must listen there.
    const uint16_t port = server->Port();
    server.reset();
    RunOnline(0.2);
    EXPECT_FALSE(lobby.IsConnected());
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(lobby.ping(), 0);
    lobby.Send(Packet::Empty(8021));
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<Packet>(), 0) << "lost, but not leaked";

    lobby.Reconnect();
    RunOnline(0.2);
    // An attempt that finds no server reports a closing too, so the count goes from 1 to 2 without
    // a link having been open.
    EXPECT_EQ(closed, 2) << "there is nobody";

    server = std::make_unique<GameServer>(port);
    lobby.Reconnect();
    RunOnline(0.5);
    EXPECT_TRUE(lobby.IsConnected());
    EXPECT_EQ(Guest().heard[0].channel, 22);
    RunOnline(1.5);
    EXPECT_EQ(lobby.ping(), 200);
}

TEST_F(LobbyLink, HangsUpWhenTheServerHasFallenSilent) {
    Connect();
    // Slow, but alive.
    const auto answer = server->On(common_fb::Channel::E_START_SYNC_TIME, [](Client&, const std::string&) {});
    // Four rounds of 12 seconds make 48 without a ping answer, but a message ends each round. Data
    // of another kind therefore counts as a sign of life.
    for (int32_t i = 0; i < 4; ++i) {
        RunOnline(12);
        EXPECT_EQ(lobby.ping(), 1000);
        Guest().Send(8019, "wait");
    }
    EXPECT_EQ(closed, 0);
    server->On(common_fb::Channel::E_START_SYNC_TIME, answer);
    RunOnline(2);
    EXPECT_EQ(lobby.ping(), 200);

    server->FallSilent();
    // The limit lies between the two checks: after 14 silent seconds the link still stands, after
    // 16 it is closed.
    RunOnline(14);
    EXPECT_TRUE(lobby.IsConnected());
    RunOnline(2);
    EXPECT_FALSE(lobby.IsConnected());
    EXPECT_EQ(closed, 1);

    // Somebody picks up, and says nothing.
    std::vector<std::unique_ptr<practice::Visitor>> waiting;
    practice::HttpServer mute(0, [&](auto visitor) { waiting.push_back(std::move(visitor)); });
    lobby.Connect("127.0.0.1", mute.Port());
    RunOnline(14);
    EXPECT_TRUE(lobby.IsConnecting());
    RunOnline(2);
    EXPECT_FALSE(lobby.IsConnecting());
    EXPECT_EQ(closed, 2);
}

TEST_F(LobbyLink, AClosedLinkDoesNotOpenLater) {
    lobby.Connect(host);
    EXPECT_TRUE(lobby.IsConnecting());
    lobby.Close();
    lobby.Close();
    // An attempt that is still pending is closed at once, before any time passes, and the second
    // Close adds nothing to the count.
    EXPECT_EQ(closed, 1);
    RunOnline(1);
    EXPECT_FALSE(lobby.IsConnected());
    EXPECT_TRUE(server->Clients().empty());
    EXPECT_EQ(closed, 1);

    // One that is open says good-bye.
    Connect();
    lobby.Close();
    // An open link closes later: the count is still 1 right after Close and becomes 2 during the
    // run.
    EXPECT_EQ(closed, 1);
    RunOnline(0.5);
    EXPECT_EQ(closed, 2);
    EXPECT_TRUE(server->Clients().empty());
}

TEST_F(LobbyLink, ANewLinkReplacesTheOldOneInSilence) {
    Connect();
    GameServer other;
    lobby.Connect("127.0.0.1", other.Port());
    RunOnline(1);
    EXPECT_TRUE(lobby.IsConnected());
    // The host is built anew here, so the comparison must go by its contents and not by the
    // pointer.
    EXPECT_TRUE(lobby.HasConnectedHost(MakeShared<HostInfo>(HostInfo{.ip = "127.0.0.1", .port = other.Port()})));
    EXPECT_FALSE(lobby.HasConnectedHost(host));
    EXPECT_EQ(closed, 0);
    EXPECT_TRUE(server->Clients().empty());
    ASSERT_EQ(other.Clients().size(), 1u);
    // Connecting by address and port brings no user id, so the new server sees 0 and not the 7 of
    // the fixture's host.
    EXPECT_EQ(other.Clients()[0]->userId, 0);
}

TEST_F(LobbyLink, ShutsDownAndGoesOnWithANewConnector) {
    Connect();
    lobby.Shutdown(JovLobbyClient::EShutdownMode::E_SHUTDOWN_AND_RENEW, false);
    // Sending straight after the shutdown must do no harm, although the link is gone.
    lobby.Send(Packet::Empty(8021));
    RunOnline(1);
    EXPECT_FALSE(lobby.IsConnected());
    lobby.Reconnect();
    RunOnline(0.5);
    ASSERT_TRUE(lobby.IsConnected());
    Guest().Send(8019, "still there");
    RunOnline(0.5);
    // The dispatcher was registered once, before the shutdown, and must still be heard on the new
    // connector.
    EXPECT_EQ(heard, std::vector<std::string>{"still there"});
}

TEST_F(LobbyLink, AConnectorMayBeReplacedInsideItsOwnCallbacks) {
    const auto renew = [this] { lobby.Shutdown(JovLobbyClient::EShutdownMode::E_SHUTDOWN_AND_RENEW, true); };
    lobby.RegisterDispatcher(8020, {this, [=](Packet&) { renew(); }});
    Connect();
    Guest().Send(8020, "go away");
    // These nine are already on their way when the first message makes its handler shut the
    // connector down. They must be dropped and their buffers given back.
    for (int32_t i = 0; i < 9; ++i) Guest().Send(8021, "never read");
    RunOnline(0.5);
    EXPECT_FALSE(lobby.IsConnected());
    EXPECT_TRUE(server->Clients().empty());

    lobby.AddDelegateOnClosed({this, renew});
    Connect();
    Guest().Close();
    RunOnline(0.5);
    // The count covers the whole test: neither the shutdown inside the dispatcher nor the one
    // inside the closing callback may report a closing of its own.
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<Packet>(), 0);
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<SharedBuffer>(), 0);
}

TEST_F(LobbyLink, NumbersItsMessages) {
    Connect();
    lobby.Send(Packet::Empty(8021));
    lobby.Send(Packet::Empty(8021), true);
    // Of the two packets one is still in use. The one sent with true has already left, the other
    // waits for the next run.
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<Packet>(), 1);
    RunOnline(0.2);
    const auto& messages = Guest().heard;
    ASSERT_EQ(messages.size(), 3u);
    // Numbers are given at Send, not on leaving. If the login has n, the waiting packet gets n+1
    // and the urgent one n+2, but the urgent one overtakes it, so the server hears n, n+2, n+1.
    for (int32_t i = 0; i < 3; ++i) EXPECT_EQ(messages[i].number, messages[0].number + (i == 0 ? 0 : 3 - i));
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<Packet>(), 0);
}

} // namespace
