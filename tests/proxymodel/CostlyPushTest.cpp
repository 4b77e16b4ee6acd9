// Pushes that are made to cost as much as they can.

#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "protocol/MessageBudget.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "support/PeakMemory.h"

#include <google/protobuf/unknown_field_set.h>
#include <gtest/gtest.h>

namespace varno {
namespace {

// The wire format by hand: as objects, these messages would cost the test what they must not cost the game.
std::string Field(int number, const std::string& content) {
    // Writes a length-delimited field under a bare number, without any message type that would
    // have to know it.
    google::protobuf::UnknownFieldSet fields;
    fields.AddLengthDelimited(number, content);
    std::string bytes;
    fields.SerializeToString(&bytes);
    return bytes;
}
std::string Number(int number, uint32_t value) {
    // The tag is a single byte, so this works for field numbers up to 15 only.
    std::string bytes(1, static_cast<char>(number << 3));
    // Seven bits at a time, the lowest first, with the upper bit set while more follow: 22002
    // becomes F2 AB 01.
    for (; value > 127; value >>= 7) bytes += static_cast<char>(value | 128);
    return bytes + static_cast<char>(value);
}
// Doubles the text until it is long enough and then cuts it, which is quick even for millions of
// pieces. Five pieces grow as 1, 2, 4, 8 and are cut to 5; as whole pieces are doubled, the cut
// never falls inside one. An empty piece gives an empty text.
std::string Times(size_t count, const std::string& piece) {
    std::string bytes = piece;
    while (bytes.size() < count * piece.size()) bytes += bytes;
    bytes.resize(count * piece.size());
    return bytes;
}

std::string Entry(int32_t id, const std::string& value) { return Number(1, id) + Field(2, value); }
// An entry pairs an id in field 1 with a value in field 2. Here it becomes a field of a model,
// below a field of a record, and the two can be nested in each other.
std::string OfModel(int32_t id, const std::string& value) { return Field(2, Entry(id, value)); }
std::string OfRecord(int32_t id, const std::string& value) { return Field(15, Entry(id, value)); }
std::string Match(const std::string& fields) { return Field(1, Number(1, FightScenePM::cacheId) + fields); }

// Records whose first fields all hold their key.
std::string Records(int32_t id, uint32_t count, int32_t fields, size_t repeated = 1) {
    std::string records;
    for (uint32_t key = 1; key <= count; ++key) {
        std::string record;
        // The fields of a record have the ids that follow the id of its list. Repeating the record
        // sends the same fields again within one update, so there are more values to read but no
        // more records.
        for (int32_t i = 1; i <= fields; ++i) record += OfRecord(id + i, Number(1, key));
        records += OfModel(id, Times(repeated, record));
    }
    return records;
}

// In megabytes.
ptrdiff_t CostOfPush(const std::string& bytes, ChannelId channel = 2) {
    ProxyModelManager& models = ProxyModelManager::instance();
    Packet* packet = Packet::New(channel, std::span(reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()));
    // Created after the packet, so that making the packet does not count towards the cost of
    // handling it.
    const PeakMemory memory;
    models.HandleMessage(*packet);
    PoolHandleExtension::Release(packet);
    return memory.Megabytes();
}

TEST(CostlyPush, NoneTakesMoreThanItsBudget) {
    constexpr size_t longest = 8 << 20;
    const auto asValue = [](const std::string& value) { return Match(OfModel(22002, value)); };
    std::string deep = Field(21, std::string(longest, 'a')) + Field(3, "\xff");
    // These 58 levels and the three around them make 61, which stays below the 64 that
    // ParseMessage allows, so the broken text at the bottom is really reached.
    for (int level = 0; level < 58; ++level) deep = Field(16, deep);
    // Each is within the budget, and all of them are kept.
    std::string shots;
    for (uint32_t uid = 1; uid <= 12; ++uid) {
        shots += OfModel(ProxyModelIndex::FightScenePM_remotePlayers,
                         OfRecord(ProxyModelIndex::FightScenePM_remotePlayers + 1, Number(1, uid)) +
                             OfRecord(ProxyModelIndex::FightScenePM_remotePlayers_shootNotify,
                                      Field(21, Times(100'000, Field(15, "")))));
    }
    // The divisors are the sizes of the pieces in bytes, so most of these messages fill the full 8
    // MiB: two nested empty fields take 4, an empty field 16 takes 3 because of its longer tag,
    // and an empty field 13 takes 2. In the packed list each byte is a number of its own.
    const struct {
        const char* what;
        std::string bytes;
        const char* line;
        ChannelId channel = 2;
    } cases[] = {
        {"empty fields", Match(Times(longest / 4, Field(2, Field(2, "")))), "too much memory"},
        {"empty elements", asValue(Times(longest / 3, Field(16, ""))), "too much memory"},
        {"empty texts", asValue(Times(longest / 2, Field(13, ""))), "too much memory"},
        {"packed numbers", asValue(Field(11, std::string(longest, 1))), "too much memory"},
        {"unknown numbers", Times(longest / 2, Number(9, 0)), "too much memory"},
        {"a group", "\x0b" + Times(longest / 2, Number(1, 0)) + "\x0c", "too much memory"},
        {"a broken text deep inside", asValue(deep), "vString"},
        {"a broken text at the end", asValue(Times(200'000, Field(16, "")) + Field(3, "\xff")), "vString"},
        {"records", Match(Records(ProxyModelIndex::FightScenePM_remotePlayers, 70'000, 1)), "too much memory"},
        {"messages in the fields", Match(shots), "too much memory"},
        {"an attachment",
         Field(1, Number(1, 1001) + Field(2, Number(1, 1002) + Field(5, Times(longest / 2, Field(1, ""))))),
         "too much memory", 3},
    };
    for (const auto& [what, bytes, line, channel] : cases) {
        LogCapture log;
        const ptrdiff_t cost = CostOfPush(bytes, channel);
        EXPECT_LE(cost, ptrdiff_t(MessageBudget::limit >> 20)) << what;
        // Staying cheap is not enough: the log has to name the expected reason, so a message
        // refused for some other cause fails here.
        EXPECT_TRUE(log.Contains(line)) << what;
    }
}

TEST(CostlyPush, AFullMatchPassesAgainAndAgain) {
    // Some 200 values for each player with all that they carry, 5 for each thing on the ground.
    const std::string match = Match(Records(ProxyModelIndex::FightScenePM_remotePlayers, 100, 4, 50) +
                                    Records(ProxyModelIndex::FightScenePM_spawnItems, 10'000, 1, 5));
    LogCapture log;
    // The models outlive a push, so the second and third one meet the records of the first.
    for (int i = 0; i < 3; ++i) CostOfPush(match);
    EXPECT_EQ(log.Count(Log::Level::Info), 3u);
    // Together with the line above: each push writes one line of information and nothing else, so
    // no warning or error either.
    EXPECT_EQ(log.Lines().size(), 3u);
    const auto& scene = *ProxyModelManager::instance().varnoProxyModelHandler().FightScenePM();
    // Still 100 after three pushes, as a known key updates its record and does not add another.
    EXPECT_EQ(scene.remotePlayers.Count(), 100);
    EXPECT_EQ(scene.spawnItems.Count(), 10'000);
}

TEST(CostlyPush, WhatIsRepeatedDoesNotFloodTheLog) {
    const std::string brokenPlace = OfModel(ProxyModelIndex::FightScenePM_playerSpawnPoint, Field(21, "?"));
    LogCapture log;
    // Joined messages are read as one with 2000 updates, so all the lines belong to a single push.
    CostOfPush(Times(2000, Match(brokenPlace)));
    EXPECT_LE(log.Lines().size(), 101u);
    // With the 100 lines that are let through this makes 4000, two for each of the 2000 repeats.
    EXPECT_TRUE(log.Contains("3900 more lines are left out"));
    log.Clear();
    // An empty update for the same model, to show that the limit on lines starts afresh with each
    // push.
    CostOfPush(Match(""));
    EXPECT_EQ(log.Lines().size(), 1u) << "the next message is heard again";
}

} // namespace
} // namespace varno
