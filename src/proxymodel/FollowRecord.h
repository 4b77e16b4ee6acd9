#pragma once

// Follow for one record of many: it counts when the field changes in the record to which `key` leads, and when the
// server sends the whole model. `key` is asked each time.
//
//     FollowRecord(subscriptions, ProxyModelIndex::FightScenePM_remotePlayers_hp, &JovUtility::GetHostPlayerId,
//                  this, &Bar::Show);

#include "core/events/Subscriptions.h"
#include "proxymodel/ProxyModelManager.h"

#include <concepts>

namespace varno {

template<std::invocable Key, class Receiver, class Function> void
FollowRecord(Subscriptions& subscriptions, ProxyModelIndex::Id field, Key key, Receiver* receiver, Function function) {
    const Callback<> show(receiver, std::move(function));
    subscriptions.Listen(field, receiver, [key = std::move(key), show](const ProxyModelUpdateEvent& change) {
        if (change.IsOf(key())) show();
    });
    subscriptions.Listen(ModelOf(field), receiver, [show] { show(); });
}

} // namespace varno
