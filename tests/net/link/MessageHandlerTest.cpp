#include "net/link/JovPeerPool.h"

#include "engine/time/Time.h"
#include "net/link/JovMHFactory.h"
#include "net/link/JovTcpClientConnector.h"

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
        handler->conn()->NotifyPacket(*packet);
        handler->conn()->evt_OnPostNotifyPacket(*packet);
        PoolHandleExtension::Release(packet);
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

} // namespace
