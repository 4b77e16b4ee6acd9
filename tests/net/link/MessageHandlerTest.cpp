#include "net/link/JovPeerPool.h"

#include "engine/time/Time.h"
#include "net/link/JovMHFactory.h"
#include "net/link/JovTcpClientConnector.h"
#include "net/link/Wire.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

TEST(PeerPool, SlotsAreTakenInTurn) {
    const auto create = [](int32_t kind = 0) {
        int32_t handle = 99;
        const auto peer = JovPeerPool::createPeer(kind, handle);
        EXPECT_EQ(peer, JovPeerPool::getPeer(handle));
        return handle;
    };
    EXPECT_EQ(create(), 0);
    EXPECT_EQ(create(), 1);
    JovPeerPool::releasePeer(1);
    EXPECT_EQ(create(), 2);
    EXPECT_EQ(create(), 3);
    JovPeerPool::releasePeer(2);
    EXPECT_EQ(create(), -1) << "the next slot is in use, though others are free";
    JovPeerPool::releasePeer(0);
    EXPECT_EQ(create(7), 0);

    const auto peer = JovPeerPool::getPeer(0);
    EXPECT_FALSE(peer->IsValid()) << "there is no such kind";
    EXPECT_FALSE(peer->Connect(MakeShared<HostInfo>()));
    EXPECT_EQ(peer->pingTime(), 1000);
    peer->Update();
    peer->Flush();
    peer->Send(Packet::Empty(1), true);
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<Packet>(), 0);

    for (int32_t handle : {-1, 4}) {
        EXPECT_EQ(JovPeerPool::getPeer(handle), nullptr);
        JovPeerPool::releasePeer(handle);
    }
}

struct Handler : testing::Test, Trackable {
    Handler() {
        handler = std::make_shared<JovMessageHandler>(JovMHFactory::GetInitializer(0));
        handler->evt_OnPostNotifyPacket.Add(this, [this](Packet&) { ++after; });
        handler->RegisterDispatcher(5, {this, [this](Packet&) { ++heard; }});
    }
    void Notify() {
        Packet* packet = Packet::Empty(5);
        handler->conn()->evt_OnPostNotifyPacket(*packet);
        handler->NotifyPacket(packet);
        EXPECT_EQ(SmartReferencePool::UsedObjectAmount<Packet>(), 0);
    }
    Shared<JovMessageHandler> handler;
    int32_t heard = 0, after = 0;
};

TEST_F(Handler, ANewConnectorTakesOverCallbacksAndPlace) {
    const auto first = handler->conn();
    first->SetHostInfo({.ip = "somewhere"});
    handler->RenewConnection(false);
    EXPECT_EQ(handler->conn(), first);
    handler->Update();
    EXPECT_NE(handler->conn(), first);
    EXPECT_EQ(handler->conn()->hostInfo()->ip, "somewhere");
    Notify();
    EXPECT_EQ(heard, 1);
    EXPECT_EQ(after, 0);

    const auto second = handler->conn();
    handler->Update();
    EXPECT_EQ(handler->conn(), second) << "once is enough";

    handler->RenewRawConnection(true);
    EXPECT_FALSE(handler->conn()->hostInfo());
    Notify();
    EXPECT_EQ(heard, 1);
    EXPECT_EQ(after, 1);
}

struct Watch : BaseMonitor {
    void SetObserver(JovMessageHandler& ob) override { observed = &ob; }
    void OnInterval() override { ++intervals; }
    void OnUpdate(float) override { ++updates; }
    void Dispose() override { disposed = true; }

    JovMessageHandler* observed = nullptr;
    int32_t intervals = 0, updates = 0;
    bool disposed = false;
};

// Goes on with the same connector when it is renewed.
struct WatchedWires : IMHInitializer {
    Shared<AbstractConnector> CreateConnector() override { return std::make_shared<Wire>(); }
    std::vector<std::unique_ptr<IMonitor>> CreateMonitors() override {
        std::vector<std::unique_ptr<IMonitor>> monitors;
        monitors.push_back(std::make_unique<Watch>());
        return monitors;
    }
    Shared<AbstractConnector> RenewConnector(const Shared<AbstractConnector>& currentConn) override {
        currentConn->Close();
        return currentConn;
    }
};

struct Watched : Handler {
    Watched() {
        handler = std::make_shared<JovMessageHandler>(std::make_shared<WatchedWires>());
        handler->evt_OnPostNotifyPacket.Add(this, [this](Packet&) { ++after; });
        handler->RegisterDispatcher(5, {this, [this](Packet&) { ++heard; }});
        watch = static_cast<Watch*>(handler->GetMonitor(0));
    }
    Watch* watch;
};

TEST_F(Watched, AMonitorWorksWhileTheLinkIsConnected) {
    EXPECT_EQ(handler->GetMonitor(1), nullptr);
    EXPECT_EQ(handler->GetMonitor(-1), nullptr);
    EXPECT_EQ(watch->observed, handler.get());
    handler->Update();
    EXPECT_EQ(watch->updates, 0);

    bool active = false;
    handler->evt_OnConnected.Add(this, [&] { active = watch->Activate(); });
    handler->Connect("", 0, "", "", 0, "");
    EXPECT_TRUE(active) << "already when others hear of the connection";
    handler->Update();
    EXPECT_EQ(watch->updates, 1);
    handler->Close(false);
    handler->Update();
    EXPECT_EQ(watch->updates, 1);
    handler->Dispose();
    EXPECT_TRUE(watch->disposed);
}

TEST_F(Watched, ARenewedLinkMayKeepItsConnector) {
    const auto conn = handler->conn();
    conn->Connect(MakeShared<HostInfo>(HostInfo{.ip = "somewhere"}));
    int32_t closed = 0;
    handler->evt_OnClosed.Add(this, [&] { ++closed; });
    handler->RenewConnection(true);
    EXPECT_EQ(handler->conn(), conn);
    EXPECT_EQ(conn->hostInfo()->ip, "somewhere");
    EXPECT_EQ(closed, 0) << "the old link ends in silence";
    EXPECT_TRUE(watch->Activate());
    Notify();
    EXPECT_EQ(heard, 1);
    EXPECT_EQ(after, 1);
    conn->evt_OnClosed();
    EXPECT_EQ(closed, 1);

    handler->RenewRawConnection(true);
    EXPECT_FALSE(watch->Activate());
    Notify();
    EXPECT_EQ(after, 2);
}

TEST(Monitor, PulsesWhileItIsActive) {
    Watch watch;
    watch.SetPulse(0.5f);
    watch.Update(1);
    watch.ForceTick();
    EXPECT_EQ(watch.updates, 0);

    watch.SetActivate(true);
    std::vector<int32_t> intervals;
    for (int32_t i = 0; i < 4; ++i) {
        watch.Update(0.25f);
        intervals.push_back(watch.intervals);
    }
    EXPECT_EQ(intervals, (std::vector<int32_t>{0, 1, 1, 2}));
    watch.ForceTick();
    EXPECT_EQ(watch.intervals, 3);

    watch.SetPulse(0);
    watch.Update(5);
    EXPECT_EQ(watch.intervals, 3);
    EXPECT_EQ(watch.updates, 6);
}

TEST(Monitor, TellsThoseWhoAsked) {
    struct : Trackable {
        void Hear(const std::any& what) { heard.push_back(std::any_cast<std::string>(what)); }
        std::vector<std::string> heard;
    } listener;
    using Listener = decltype(listener);
    Watch watch;
    watch.AddListener("lag", {&listener, &Listener::Hear});
    watch.AddListener("", {&listener, &Listener::Hear});
    watch.SetData("worst", std::string("a second"));
    watch.Notify("lag", watch.GetData("worst"));
    watch.Notify("", watch.GetData("worst"));
    EXPECT_EQ(listener.heard, std::vector<std::string>{"a second"});
    EXPECT_FALSE(watch.GetData("best").has_value());

    watch.RemoveListener("lag", {&listener, &Listener::Hear});
    watch.Notify("lag", watch.GetData("worst"));
    EXPECT_EQ(listener.heard.size(), 1u);
}

} // namespace
