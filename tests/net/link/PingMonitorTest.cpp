#include "engine/base/Log.h"
#include "engine/object/Class.h"
#include "net/link/JovBaseNetworkClient.h"
#include "net/link/Wire.h"
#include "support/Frames.h"
#include "varno_pb.pb.h"

#include <gtest/gtest.h>

using namespace varno;
namespace pb = io::quillharbor::varno_protocol::pb;

namespace {

struct Wires : IMHInitializer {
    Shared<AbstractConnector> CreateConnector() override { return std::make_shared<Wire>(); }
};

class WireClient final : public MonoSingleton<WireClient, JovBaseNetworkClient> {
public:
    WireClient() : MonoSingleton({.start = 1, .sync = 2, .end = 3}) {}
    void Init() override {
        m_peer = std::make_shared<JovMessageHandler>(std::make_shared<Wires>());
        m_peer->evt_OnConnected.Add(this, &WireClient::OnPeerConnected);
        m_peer->evt_OnClosed.Add(this, &WireClient::OnPeerDisconnected);
        for (int32_t channel : {2, 3}) m_peer->AddNonblockMessage(channel);
        Connect("", 0);
    }
    Wire& wire() { return static_cast<Wire&>(*m_peer->conn()); }
    PingMonitor* monitor() { return m_pingMon.get(); }
};
DESCRIBE(WireClient, JovBaseNetworkClient) {}

struct Ping : testing::Test {
    // Until the next question, which the server answers so.
    void Round(const std::string& clock, const std::string& result) {
        RunFor(1);
        wire.Receive(2, clock);
        wire.Receive(3, result);
    }
    static std::string Clock(int64_t ticks) {
        pb::TimeSyncDTO message;
        message.set_ticks(ticks);
        return message.SerializeAsString();
    }
    static std::string Result(int32_t ping) {
        pb::TimeSyncAckDTO message;
        message.set_ping(ping);
        return message.SerializeAsString();
    }

    WireClient& client = WireClient::instance();
    Wire& wire = client.wire();
    PingMonitor& monitor = *client.monitor();
};

TEST_F(Ping, IsWhatTheServerSays) {
    EXPECT_EQ(client.ping(), 1000);
    EXPECT_FALSE(client.isPingKnown());
    EXPECT_EQ(monitor.pingAvg(), 0);
    EXPECT_EQ(monitor.pingLossRatio(), 0);

    Round(Clock(5), Result(40));
    EXPECT_EQ(wire.sent, (Wire::Channels{1, 2}));
    EXPECT_EQ(client.ping(), 40);

    Round(Clock(5), Result(1500));
    EXPECT_EQ(client.ping(), 1000) << "the most that is told";
    EXPECT_TRUE(client.isPingKnown());
    EXPECT_EQ(monitor.pingAvg(), 770);

    // Nothing to send back, and a ping of 0, which is none.
    wire.sent.clear();
    Round("", "");
    EXPECT_EQ(wire.sent, Wire::Channels{1});
    EXPECT_EQ(client.ping(), 1000);
    EXPECT_FLOAT_EQ(monitor.pingAvg(), 2540.0f / 3);
    EXPECT_EQ(monitor.pingLossRatio(), 0);

    monitor.Reset();
    EXPECT_EQ(monitor.pingAvg(), 0);
}

TEST_F(Ping, CountsWhatIsLost) {
    Round(Clock(5), Result(40));
    RunFor(2);
    EXPECT_EQ(client.ping(), 40) << "the last one that is known";
    EXPECT_FLOAT_EQ(monitor.pingLossRatio(), 1.0f / 3);

    // Too early, broken, and twice.
    wire.Receive(3, Result(50));
    LogCapture log;
    wire.Receive(2, "\xFF");
    wire.Receive(3, Result(50));
    EXPECT_EQ(client.ping(), 40);
    wire.Receive(2, Clock(5));
    wire.Receive(3, "\xFF");
    wire.Receive(3, Result(60));
    wire.Receive(3, Result(70));
    EXPECT_EQ(client.ping(), 60);
}

TEST_F(Ping, AStallIsNotCaughtUpWith) {
    RunFor(5, 5);
    EXPECT_EQ(wire.sent, Wire::Channels());
    RunFor(0.8);
    EXPECT_EQ(wire.sent, Wire::Channels());
    RunFor(0.1);
    EXPECT_EQ(wire.sent, Wire::Channels{1});

    monitor.SetIntervalTime(0);
    RunFor(5);
    EXPECT_EQ(wire.sent, Wire::Channels{1});
}

TEST_F(Ping, MayBreakTheLinkWithItsAnswer) {
    RunFor(1);
    wire.broken = true;
    wire.Receive(2, Clock(5));
    EXPECT_EQ(client.monitor(), nullptr);
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<Packet>(), 0);
}

TEST_F(Ping, MayBreakTheLink) {
    wire.broken = true;
    RunFor(1);
    EXPECT_EQ(client.monitor(), nullptr);
    EXPECT_FALSE(client.IsConnected());
    EXPECT_EQ(client.ping(), 0);
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<Packet>(), 0);
}

} // namespace
