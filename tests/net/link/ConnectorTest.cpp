#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/time/Time.h"
#include "net/link/LinkHooks.h"
#include "net/link/Wire.h"
#include "protocol/FlatMessage.h"
#include "protocol/Messages.h"

#include "common_protocol_generated.h"
#include "varno_pb.pb.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

using Bytes = std::vector<uint8_t>;
using Channels = Wire::Channels;

int32_t InUse() {
    return SmartReferencePool::UsedObjectAmount<Packet>() + SmartReferencePool::UsedObjectAmount<DataWrapper>() +
           SmartReferencePool::UsedObjectAmount<SharedBuffer>();
}

struct Connector : testing::Test, Trackable {
    Connector() {
        wire.Connect(MakeShared<HostInfo>());
        for (int32_t channel = 1; channel <= 9; ++channel)
            wire.RegisterDispatcher(channel, {this, &Connector::OnPacket});
        wire.evt_OnPostNotifyPacket.Add(this, [this](Packet& packet) { after.push_back(packet.msgID); });
    }
    void TearDown() override { EXPECT_EQ(InUse(), 0) << "everything lent was given back"; }
    void OnPacket(Packet& packet) { heard.push_back(packet.msgID); }

    Wire wire;
    Channels heard, after;
};

TEST_F(Connector, HandsOnThreePacketsAStep) {
    wire.Receive({1, 2, 3, 4});
    EXPECT_EQ(heard, Channels());
    wire.Update();
    EXPECT_EQ(heard, (Channels{1, 2, 3}));
    wire.Update();
    EXPECT_EQ(heard, (Channels{1, 2, 3, 4}));
    EXPECT_EQ(after, heard);

    wire.SetPacketsProcessPerTick(0);
    wire.Receive({5, 6});
    wire.Update();
    EXPECT_EQ(heard.back(), 5);
    wire.Update();
}

// Whoever stood still for a minute is not to live through it again.
TEST_F(Connector, CatchesUpWithWhatHasPiledUp) {
    constexpr int32_t stepsInASecond = 50;
    Channels all;
    for (int32_t i = 0; i < 2000; ++i) all.push_back(1 + i % 9);
    for (const int32_t channel : all) wire.Receive({channel});
    for (int32_t i = 0; i < stepsInASecond; ++i) wire.Update();
    EXPECT_GT(heard.size(), 1970u);
    for (int32_t i = 0; i < stepsInASecond / 4; ++i) wire.Update();
    EXPECT_EQ(heard, all) << "in their order";
}

TEST_F(Connector, HoldsPacketsBackButForThoseThatMayNotWait) {
    wire.AddNonblockMessage(7);
    wire.dispatchMode = EDispatchMode::E_MODE_BLOCK_AND_PENDING;
    wire.Receive({1, 7, 2});
    wire.Update();
    EXPECT_EQ(heard, Channels{7});
    EXPECT_EQ(after, Channels());

    wire.dispatchMode = EDispatchMode::E_MODE_AT_ONCE;
    wire.RemoveNonblockMessage(7);
    wire.Receive({7});
    wire.Update();
    EXPECT_EQ(heard, (Channels{7, 1, 2, 7}));
    EXPECT_EQ(after, (Channels{1, 2, 7}));
}

TEST_F(Connector, GoesOnWhenACallbackFails) {
    Faults::Expect("the first one failed");
    Faults::Expect("afterwards too");
    wire.RegisterDispatcher(1, {this, [](Packet&) { throw GameError("the first one failed"); }});
    wire.evt_OnPostNotifyPacket.Add(this, [](Packet&) { throw GameError("afterwards too"); });
    wire.Receive({1, 2});
    LogCapture log;
    wire.Update();
    EXPECT_EQ(heard, (Channels{1, 2}));
    EXPECT_TRUE(log.Contains("the first one failed"));
    EXPECT_TRUE(log.Contains("afterwards too"));
}

TEST_F(Connector, CallbacksComeAndGo) {
    Channels others;
    const PacketReceivedCallback other(this, [&](Packet& packet) { others.push_back(-packet.msgID); });
    wire.RegisterDispatcher(1, other);
    wire.DeregisterDispatcher(1, {this, &Connector::OnPacket});
    wire.DeregisterAllDispatchers(2);
    wire.RegisterDispatcher(2, other);
    wire.Receive({1, 2, 99});
    wire.Update();
    EXPECT_EQ(heard, Channels());
    EXPECT_EQ(others, (Channels{-1, -2}));

    Wire second;
    second.RegisterDispatcher(5, {this, &Connector::OnPacket});
    wire.CopyDispatcher(second);
    wire.DeregisterAllDispatchers();
    second.Receive({1, 3, 5});
    second.Update();
    EXPECT_EQ(heard, (Channels{3, 5}));
    EXPECT_EQ(others, (Channels{-1, -2, -1}));
}

struct Greedy : MessagePluginBase {
    bool Process(Packet& packet) override { return packet.msgID == 1; }
    std::optional<size_t> ProcessBeforeSent(const Packet& packet, std::span<uint8_t> data) override {
        if (packet.msgID == 3) throw GameError("no");
        if (packet.msgID != 2) return {};
        data[0] = 200;
        return 1;
    }
};

TEST_F(Connector, PluginsComeFirst) {
    Faults::Expect("ProcessBeforeSent failed");
    wire.AddPlugin<Greedy>();
    const Greedy* plugin = wire.FindPlugin<Greedy>();
    wire.AddPlugin<Greedy>();
    EXPECT_EQ(wire.FindPlugin<Greedy>(), plugin);
    wire.Receive({1, 2});
    wire.Update();
    EXPECT_EQ(heard, Channels{2});
    EXPECT_EQ(after, (Channels{1, 2}));

    LogCapture log;
    for (int32_t channel : {1, 2, 3}) wire.SendMsg(Packet::Empty(channel), false);
    wire.Flush();
    EXPECT_EQ(wire.sent, (Channels{1, 200, 3}));
    EXPECT_TRUE(log.Contains("BaseConnector::Serialize: Plugin::ProcessBeforeSent failed - no"));

    wire.RemovePlugin<Greedy>();
    EXPECT_EQ(wire.FindPlugin<Greedy>(), nullptr);
}

TEST_F(Connector, ASendRingHolds32) {
    for (int32_t i = 0; i < 33; ++i) wire.SendMsg(Packet::Empty(i), false);
    EXPECT_EQ(wire.sent, Channels());
    wire.Flush();
    Channels expected{32};
    for (int32_t i = 1; i < 32; ++i) expected.push_back(i);
    EXPECT_EQ(wire.sent, expected);
    EXPECT_EQ(wire.counted, 32);
    wire.Flush();
    EXPECT_EQ(wire.sent.size(), 32u);
}

TEST_F(Connector, ABrokenLinkIsToldOnceAndTheRestWaits) {
    int32_t closed = 0;
    wire.evt_OnClosed.Add(this, [&] { ++closed; });
    for (int32_t i = 1; i <= 4; ++i) wire.SendMsg(Packet::Empty(i), false);
    wire.broken = true;
    wire.Flush();
    wire.Flush();
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(wire.counted, 0);

    // Without a link a packet stays where it is.
    Packet* mine = Packet::Empty(9);
    wire.SendMsg(mine, false);
    PoolHandleExtension::Release(mine);

    wire.broken = false;
    wire.Connect(wire.hostInfo());
    wire.Flush();
    EXPECT_EQ(wire.sent, (Channels{2, 3, 4}));
}

TEST_F(Connector, SendsEachMessageAsItWasAskedTo) {
    wire.expired = 3;
    for (int32_t i = 1; i <= 3; ++i) {
        wire.SendMsg(Packet::Empty(i), false, {.packet_reliability = PacketReliability::UNRELIABLE});
    }
    wire.Flush();
    for (int32_t i = 4; i <= 6; ++i) wire.SendMsg(Packet::Empty(i), false);
    wire.Flush();
    EXPECT_EQ(wire.sent, (Channels{1, 2, 4, 5, 6}));
    EXPECT_EQ(wire.unreliable, (Channels{1, 2}));
}

// Deals with channels 1 and 2, and makes a packet of it that nobody takes.
struct Hooker : ICustomDataHooker {
    bool HookReceivedData(const DataWrapper& raw, Lent<Packet>& packet) override {
        packet.reset(Packet::New(9, raw.data()));
        if (raw.data()[0] == 2) throw GameError("not this one");
        return raw.data()[0] == 1;
    }
};

TEST_F(Connector, AHookSeesMessagesBeforeTheyAreRead) {
    Faults::Expect("not this one");
    Channels unread;
    wire.evt_OnDataReceived.Add(this, [&](const DataWrapper& raw) { unread.push_back(raw.data()[0]); });
    wire.customDataHooker = std::make_shared<Hooker>();
    LogCapture log;
    wire.Receive({1, 2, 3});
    wire.Update();
    EXPECT_EQ(unread, Channels{1});
    EXPECT_EQ(heard, Channels{3});
    EXPECT_TRUE(log.Contains("not this one"));
}

TEST_F(Connector, AMessageThatCannotBeWrittenIsGivenBack) {
    wire.writes = false;
    wire.SendMsg(Packet::Empty(1), false);
    wire.Flush();
    EXPECT_EQ(wire.sent, Channels());
}

TEST_F(Connector, ReconnectsAfterAWhileWhenTheTransportAsks) {
    Time::SetStep(0.5f);
    wire.SetReconnectWaitTime(0.2f);
    EXPECT_EQ(wire.reconnectWaitTime(), 1);
    wire.SetReconnectAttemptTimes(1);
    wire.ReconnectLater();
    wire.Close();
    for (int32_t i = 0; i < 10; ++i) wire.Update();
    EXPECT_EQ(wire.reconnections, 0) << "not unless it is wanted";

    wire.SetAutoReconnect(true);
    wire.ReconnectLater();
    wire.Update();
    wire.Update();
    EXPECT_EQ(wire.reconnections, 0) << "the wait is not over at its very end";
    wire.Update();
    EXPECT_EQ(wire.reconnections, 1);

    wire.ReconnectLater();
    for (int32_t i = 0; i < 10; ++i) wire.Update();
    EXPECT_EQ(wire.reconnections, 1) << "there are no more attempts";
}

TEST_F(Connector, KeepsTheRecordThatItConnectsWith) {
    auto info = MakeShared<HostInfo>(HostInfo{.ip = "first", .speedIp = "relay"});
    wire.Connect(info);
    EXPECT_EQ(wire.hostInfo(), info);
    wire.SetHostInfo({.ip = "second"});
    EXPECT_EQ(info->ip, "second");
    EXPECT_EQ(info->speedIp, "");

    info->speedIp = "relay";
    wire.Connect("third", 5, "", "", 6, "token");
    EXPECT_EQ(wire.hostInfo()->uid, 6);
    EXPECT_EQ(wire.hostInfo()->speedIp, "");

    Wire fresh;
    fresh.SetHostInfo(*info);
    EXPECT_NE(fresh.hostInfo(), info);
}

TEST(PacketTest, CarriesAMessage) {
    Hooks<LinkHooks>().sessionUid = [] { return 42; };
    pb::TimeSyncDTO clock;
    clock.set_ticks(77);
    Packet* packet = Packet::New(32, clock);
    Packet* clone = packet->Clone();
    PoolHandleExtension::Release(packet);
    EXPECT_EQ(clone->msgID, 32);
    EXPECT_EQ(clone->sessionUid, 42);
    EXPECT_EQ(clone->sizedData().size(), clock.ByteSizeLong());
    EXPECT_EQ(clone->GetPbObject<pb::TimeSyncDTO>()->ticks(), 77);

    LogCapture log;
    clone->sizedData()[0] = 0xFF;
    EXPECT_FALSE(clone->GetPbObject<pb::TimeSyncDTO>());
    EXPECT_EQ(log.Count(Log::Level::Warning), 1u);
    PoolHandleExtension::Release(clone);

    // All at its default is nothing at all.
    packet = Packet::New(32, pb::TimeSyncDTO());
    EXPECT_TRUE(packet->sizedData().empty());
    EXPECT_FALSE(packet->GetPbObject<pb::TimeSyncDTO>());
    PoolHandleExtension::Release(packet);

    packet = Packet::CreateE_SYNC_TIME_SyncTimeDTO(77);
    EXPECT_EQ(packet->Get<common_fb::SyncTimeDTO>()->Time(), 77);
    packet->sizedData()[0] = 0xFF;
    EXPECT_FALSE(packet->Get<common_fb::SyncTimeDTO>());
    PoolHandleExtension::Release(packet);

    // Larger than the buffers in the pool.
    const Bytes large(5000, 7);
    packet = Packet::New(1, std::span(large).subspan(1));
    EXPECT_TRUE(std::ranges::equal(packet->sizedData(), std::span(large).subspan(1)));
    PoolHandleExtension::Release(packet);
    EXPECT_EQ(InUse(), 0);
}

} // namespace
