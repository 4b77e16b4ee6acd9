/*
 * Connects to a practice server over a real socket and speaks its protocol without running a game
 * of its own. Outgoing payloads are wrapped in numbered envelopes, and incoming ones are sorted by
 * channel into the public fields that tests read. The accessors skip the socket and reach into the
 * server's own objects, so a test can compare what the server knows with what this client was
 * told. Nothing travels until frames are run with RunOnline.
 */
#pragma once

// A client that says only what a test has it say, and remembers what it was told:
//
//     Guest robin(server, 1), wren(server, 2);
//     wren.Send(fb::VarnoChannel::E_LOADING_END);
//     RunOnline(0.3);
//     EXPECT_EQ(robin.TimesTold(ProxyModelIndex::FightScenePM_mark), 1);

#include "practice/Account.h"
#include "practice/match/Match.h"
#include "protocol/Envelope.h"
#include "protocol/JovCrypt.h"
#include "protocol/ParseMessage.h"
#include "protocol/ProxyModelIndex.h"
#include "protocol/Quantisers.h"
#include "support/Online.h"

#include "common_protocol_generated.h"
#include "proxy_model.pb.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

struct Guest : varno::Trackable {
    Guest(practice::GameServer& server, int32_t uid) : server(server), uid(uid) {
        socket = std::make_unique<varno::WebSocket>(
            varno::WebSocket::Opening{.url = "ws://127.0.0.1:" + std::to_string(server.Port()),
                                      .cookies = {{"TOKEN", ""}, {"PLATFORM_ID", std::to_string(uid)}}});
        // Attached before the first frames run, so that even the earliest message is heard.
        socket->received.Add(this, &Guest::Hear);
        RunOnline(0.3);
    }

    // Each of these four builds on the one before and dereferences without a check: the server
    // must know the player, and from Match on he must be in a match.
    practice::Account& Account() { return *server.FindPlayer(uid); }
    practice::Match& Match() { return *server.matches.Of(Account()); }
    practice::Person& Person() { return *Match().Find(Account()); }
    practice::Fighter& Fighter() { return Person().fighter; }

    void Send(varno::ChannelId channel, std::string_view payload = {}) {
        flatbuffers::FlatBufferBuilder builder;
        const auto* bytes = reinterpret_cast<const uint8_t*>(payload.data());
        // The number grows with each envelope, beginning at 1, whatever the channel. An empty
        // payload is allowed.
        socket->Send(varno::WriteEnvelope(builder, channel, uid, ++sent, {bytes, payload.size()}));
    }
    // All that a client says until it can play, once it knows where its match is.
    void Load() {
        // The scene's uid is read straight from the server, so the player has to be in a match
        // before this is called.
        varno::pb::FetchFightSceneParam which;
        which.set_sceneuid(Match().Uid());
        Send(varno::fb::VarnoChannel::E_FETCH_FIGHT_SCENE, which.SerializeAsString());
        Send(varno::fb::VarnoChannel::E_LOADING_END);
    }
    // Where he or one of his bots is now.
    static varno::z_ClientSyncSnapshot Record(const practice::Fighter& fighter, varno::Vec3 position,
                                              varno::Vec3 velocity = {}) {
        varno::z_ClientSyncSnapshot record{.objID = fighter.objID};
        // Position and velocity are packed into integers as the protocol has them, so the server
        // gets them rounded. Fields not set here keep their defaults.
        record.pos = varno::compressed_64bit_postion().VectorToI64(position, 1);
        record.velocity = varno::compressed_linear_velocity().VectorToI32(velocity);
        return record;
    }
    // As it goes out once a frame.
    std::string WriteUpload(std::vector<varno::z_ClientSyncSnapshot> records) {
        const varno::k_ClientSyncSnapshotPack upload{.lastServerFrameNo = INT32_MAX, .snapshots = std::move(records)};
        constexpr size_t header = 20;
        // The buffer is made large enough beforehand: the header and what each record says it
        // needs. Two records of 30 bytes would give 20 + 60 = 80.
        size_t room = header;
        for (const auto& record : upload.snapshots) room += record.size();
        std::string bytes(room, '\0');
        // A view of the string's own memory, so writing and encoding through it change the bytes
        // that are returned.
        const std::span<uint8_t> frame(reinterpret_cast<uint8_t*>(bytes.data()), bytes.size());
        varno::ByteWriter writer(frame);
        if (!upload.write(writer)) throw varno::GameError("an upload did not fit");
        // Comes after the writing, since it works in place on the whole buffer. The factors belong
        // to the scene of the current match, so an upload is written for that match alone.
        varno::JovCrypt::Encode(frame, *varno::JovCrypt::FactorsOfScene(Match().scene.sceneUUId));
        return bytes;
    }
    void Upload(const practice::Fighter& fighter, varno::Vec3 position) {
        Send(varno::fb::VarnoChannel::E_CMD1, WriteUpload({Record(fighter, position)}));
    }

    // A field that was changed three times is in the list three times and counts as 3.
    int32_t TimesTold(int32_t field) const { return static_cast<int32_t>(std::ranges::count(told, field)); }

    practice::GameServer& server;
    const int32_t uid;
    std::unique_ptr<varno::WebSocket> socket;
    // The fields that have changed, by their ProxyModelIndex.
    std::vector<int32_t> told;
    // The last whole scene.
    practice::common_pb::PMPackDTO scene;
    int32_t snapshots = 0, acknowledged = 0;

private:
    void Hear(std::span<const uint8_t> frame) {
        std::vector<uint8_t> buffer;
        const auto message = varno::ReadEnvelope(frame, buffer);
        // A frame that cannot be read as an envelope is passed over and changes none of the
        // fields.
        if (!message) return;
        const std::string bytes(message->data.begin(), message->data.end());
        practice::common_pb::PMUpdatesDTO changes;
        practice::common_pb::PMsDTO models;
        const varno::ChannelId channel(message->channel);
        // The channel is compared first, so a payload is parsed only as the type that belongs to
        // its channel.
        if (channel == varno::ChannelId(practice::common_fb::Channel::E_PM_UPDATE) && changes.ParseFromString(bytes)) {
            for (const auto& pack : changes.updates()) {
                for (const auto& update : pack.updates()) told.push_back(update.fieldindex());
            }
        }
        if (channel == varno::ChannelId(practice::common_fb::Channel::E_PM_DATA) && models.ParseFromString(bytes)) {
            for (const auto& model : models.pms()) {
                // Replaces the earlier scene entirely. Single updates are only noted in told and
                // are not worked into this one.
                if (model.cacheid() == varno::FightScenePM::cacheId) scene = model;
            }
        }
        // The comparison adds 1 or 0, so each counter grows only with messages of its own channel.
        snapshots += channel == varno::ChannelId(varno::fb::VarnoChannel::E_CMD1_SYNC);
        acknowledged += channel == varno::ChannelId(varno::fb::VarnoChannel::E_SNAPSHOT_ACK);
    }

    int32_t sent = 0;
};
