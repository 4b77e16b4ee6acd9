/*
 * Follows a packet through the plugin to the two handlers of the manager, and then tests listeners
 * and events by themselves. Receive puts bytes into a pooled packet, and its channel decides
 * whether they are read as whole models or as changes. One message may hold parts for both
 * handlers, so the tests check that each takes its own and that a failure in one does not stop the
 * other.
 */
#include "proxymodel/ProxyModelManager.h"

#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "protocol/models/GameSystemPM.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelPlugin.h"

#include "proxymodel/Pushes.h"

namespace {

using namespace varno;
using System = duskmoray::ProxyModelIndex;

constexpr ChannelId wholeModels = 2, changes = 3;

// As a link does. True when the models take it.
bool Receive(ChannelId channel, const std::string& payload) {
    Packet* packet = Packet::New(channel, std::span(reinterpret_cast<const uint8_t*>(payload.data()), payload.size()));
    const bool taken = ProxyModelPlugin().Process(*packet);
    // The packet goes back to the pool whether it was taken or not, since the answer is already
    // kept.
    PoolHandleExtension::Release(packet);
    return taken;
}

struct Listener : Trackable {
    void Count(const ProxyModelUpdateEvent&) { ++calls; }
    void Fail(const ProxyModelUpdateEvent&) { throw GameError("a screen that fails"); }
    int calls = 0;
};

TEST(ProxyModelManager, EveryHandlerTakesItsOwnAndSuffersItsOwn) {
    Faults::Expect("a screen that fails");
    auto& manager = ProxyModelManager::instance();
    auto& game = manager.varnoProxyModelHandler();
    auto& system = manager.duskmorayProxyModelHandler();
    auto message = WholeModel(20001, {"fieldIndex: 20013 value { vInt: 5 }"});
    // Merging appends to the repeated parts, so one payload now carries a model for each handler.
    message.MergeFrom(WholeModel(1001, {"fieldIndex: 1002 value { vInt: 7 }"}));
    {
        LogCapture log;
        EXPECT_TRUE(Receive(wholeModels, message.SerializeAsString()));
        EXPECT_EQ(game.PlayerPM()->level, 5);
        EXPECT_EQ(system.GameSystemPM()->status, 7);
        EXPECT_TRUE(log.Contains("GOT proxy cache data cacheId:20001"));
        EXPECT_TRUE(log.Contains("GOT proxy cache data cacheId:1001"));
    }

    Listener listener;
    // Added first, so that its exception keeps the counting listener of the level, and the change
    // that follows in the same handler, from being told.
    game.OnChange(ProxyModelIndex::PlayerPM_level).Add(&listener, &Listener::Fail);
    game.OnChange(ProxyModelIndex::PlayerPM_level).Add(&listener, &Listener::Count);
    game.OnChange(ProxyModelIndex::PlayerPM_exp).Add(&listener, &Listener::Count);
    system.OnChange(System::GameSystemPM_status).Add(&listener, &Listener::Count);
    auto change = Changes(20001, {"fieldIndex: 20013 value { vInt: 6 }", "fieldIndex: 20014"});
    change.MergeFrom(Changes(1001, {"fieldIndex: 1002 value { vInt: 8 }"}));
    LogCapture log;
    EXPECT_TRUE(Receive(changes, change.SerializeAsString()));
    EXPECT_TRUE(log.Contains("a screen that fails"));
    EXPECT_EQ(listener.calls, 1) << "only the other handler's";
    // The value is stored before the listeners are told, so one that fails does not undo it.
    EXPECT_EQ(game.PlayerPM()->level, 6);
    EXPECT_EQ(system.GameSystemPM()->status, 8);
    // Events return to the pool even when a listener throws.
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<ProxyModelUpdateEvent>(), 0);
}

TEST(ProxyModelManager, WhatIsNoMessageCostsALine) {
    for (const char* payload : {"", "\x0a\x05"}) {
        LogCapture log;
        // True means only that the channel is one of the two: a payload that cannot be read is
        // still taken and costs one line, whereas channels 1 and 4 are refused without any.
        EXPECT_TRUE(Receive(wholeModels, payload));
        EXPECT_TRUE(Receive(changes, payload));
        EXPECT_EQ(log.Lines().size(), 2u);
        EXPECT_FALSE(Receive(1, payload));
        EXPECT_FALSE(Receive(4, payload));
        EXPECT_EQ(log.Lines().size(), 2u);
    }
}

// The keys of friends and of a team are the ids of their accounts.
TEST(ProxyModelManager, TheLogNamesTheFieldThatHasAKeyTwiceAndNotTheKey) {
    const std::string member = "fieldIndex: 28004 value { data { fieldIndex: 28005 value { vInt: 7654321 } } }";
    LogCapture log;
    Receive(wholeModels, WholeModel(28001, {member, member}).SerializeAsString());
    EXPECT_TRUE(log.Contains("28004"));
    EXPECT_FALSE(log.Contains("7654321"));
}

TEST(ProxyModelUpdateListener, ClearLeavesThoseReserved) {
    Listener a, b, c, never;
    ProxyModelUpdateListener listener;
    const ProxyModelUpdateListener::ProxyModelEventHandler reserved(&b, &Listener::Count);
    listener.BubbleEventHandler.Add(&a, &Listener::Count);
    listener.BubbleEventHandler.Add(reserved);
    listener.BubbleEventHandler.Add(&a, &Listener::Count);
    listener.BubbleEventHandler.Add(&c, &Listener::Fail);
    // Handlers are matched by object and method, so one built anew stands for the one that was
    // added.
    listener.Reserve({&c, &Listener::Fail});
    listener.Reserve(reserved);
    // Reserving a handler that was not added does not add it.
    listener.Reserve({&never, &Listener::Count});
    listener.Clear();
    const ProxyModelUpdateEvent event;
    EXPECT_THROW(listener.Bubble(event), GameError);
    EXPECT_EQ(a.calls, 0);
    EXPECT_EQ(b.calls, 1) << "in the order in which they were added";
    EXPECT_EQ(never.calls, 0);
    listener.Unreserve(reserved);
    listener.Unreserve({&c, &Listener::Fail});
    // Giving up a reservation removes nothing by itself; the handlers go with the next Clear.
    listener.Clear();
    EXPECT_TRUE(listener.BubbleEventHandler.Empty());
}

// Who keeps an event finds nothing in it: it no longer holds on to what it told of.
TEST(ProxyModelUpdateEvent, LetsGoOfEverything) {
    auto held = MakeShared<DailyTaskPM>();
    ProxyModelUpdateEvent event;
    event.curs = {1};
    event.updateObj = event.attachData = event.Value = event.oldValue = held;
    event.OnRelease();
    // Only the local pointer is left; a field that still held the task would make the count
    // higher.
    EXPECT_EQ(held.use_count(), 1);
    EXPECT_TRUE(event.curs.empty());
    // Once empty, a value throws when read as a number but gives a null pointer when read as a
    // record.
    EXPECT_THROW(event.Value.Get<int32_t>(), GameError);
    EXPECT_FALSE(event.updateObj.Get<DailyTaskPM>());
}

} // namespace
