/*
 * Puts the game's one JovAsyncClient on a TCP link to a practice server in the same process, so
 * that a test can push snapshots down and read the uploads that come back. The constructor
 * connects and lets half a second pass, after which Clients().at(0) is the connection both helpers
 * work on. Both helpers also run the loop, so each call moves the game's time on.
 */
#pragma once

// The battle's client in a running game, and a server that only keeps time and writes down what it hears.

#include "game/clock/JovAsyncClient.h"
#include "net/link/JovMHFactory.h"
#include "practice/GameServer.h"
#include "protocol/JovCrypt.h"
#include "protocol/Messages.h"
#include "support/Online.h"

#include "varno_channels_generated.h"

#include <gtest/gtest.h>

namespace varno {

struct BattleLink : testing::Test {
    BattleLink() {
        JovCrypt::SetSceneUUID("4711");
        // Handlers that do nothing: the payloads are taken from the connection's heard list
        // instead.
        for (const auto channel : {fb::VarnoChannel::E_CMD1, fb::VarnoChannel::E_CMD2, fb::VarnoChannel::E_CMD4}) {
            server.On(channel, [](practice::Client&, const std::string&) {});
        }
        client.CreatePeer(JovMHFactory::E_INIT_IDX_TCPCLIENT);
        client.GameInit();
        client.Connect("127.0.0.1", server.Port());
        RunOnline(0.5);
    }

    void SendSnapshot(const z_SyncSnapShot& snapshot, size_t cutOff = 0) {
        std::vector<uint8_t> bytes(snapshot.size());
        ByteWriter writer(bytes);
        snapshot.write(writer);
        // Shortened before encoding, so what the client decodes is a snapshot that ends too early.
        bytes.resize(bytes.size() - cutOff);
        JovCrypt::Encode(bytes);
        server.Clients().at(0)->Send(fb::VarnoChannel::E_CMD1_SYNC, std::string(bytes.begin(), bytes.end()));
        RunOnline(0.04, 0.02);
    }
    // Since the last time.
    std::vector<std::vector<uint8_t>> Heard(fb::VarnoChannel channel) {
        RunOnline(0.12, 0.02);
        std::vector<std::vector<uint8_t>> payloads;
        // The exchange empties the list, so messages of other channels are dropped here as well.
        for (const practice::Message& message : std::exchange(server.Clients().at(0)->heard, {})) {
            if (message.channel == ChannelId(channel))
                payloads.emplace_back(message.payload.begin(), message.payload.end());
        }
        return payloads;
    }

    practice::GameServer server;
    JovAsyncClient& client = JovAsyncClient::instance();
};

} // namespace varno
