/*
 * Gives tests a lobby in which they can read back what the client sent, leave a request unanswered
 * and pass on changes to the account.
 */
#pragma once

// The lobby, for tests of loadouts and level-ups.

#include "core/events/EventManager.h"
#include "core/events/Subscriptions.h"
#include "support/InLobby.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"

struct Outfitted : InLobby, engine::Trackable {
    using Channel = varno::fb::VarnoChannel;

    // Keeps the order in which the messages were heard. A payload that can't be parsed fails the
    // test but still leaves its entry, so the count stays right.
    template<class Param> static std::vector<Param> Heard(Channel channel) {
        std::vector<Param> params;
        for (const practice::Message& message : Client().heard) {
            if (message.channel != static_cast<uint16_t>(channel)) continue;
            EXPECT_TRUE(params.emplace_back().ParseFromString(message.payload));
        }
        return params;
    }
    static void Ignore(Channel channel) {
        varno::Practice::Server().On(channel, [](practice::Client&, const std::string&) {});
    }
    static void Tell() {
        // Pilot and player are told separately, then the wait gives the client time to take both
        // in.
        Account().pilot.Tell();
        Account().player.Tell();
        Play("wait 0.2");
    }
    static varno::PilotTitanPM& ActiveTitan() { return *Account().pilot->titans.Get(Account().pilot->activeTitan); }

    varno::Subscriptions subscriptions;
};
