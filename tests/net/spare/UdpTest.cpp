#include "net/spare/JovUdpClientConnector.h"

#include "core/bytes/Compression.h"
#include "engine/base/Log.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "libraries/StandIns.h"
#include "net/link/JovMHFactory.h"
#include "net/spare/IRakNetWrapper.h"
#include "net/spare/TcpBattleDataHooker.h"
#include "practice/Frames.h"
#include "protocol/FlatMessage.h"
#include "protocol/Messages.h"

#include "common_protocol_generated.h"

#include <gmock/gmock.h>

namespace varno {
namespace {

using Bytes = std::vector<uint8_t>;
using enum EConnectorState;
using practice::Gzip;
using testing::ElementsAre;

constexpr uint16_t request = 37, grant = 38, news = 500;

Bytes WithoutZeros(std::span<const uint8_t> bytes) {
    // Packing can make data longer, so the buffer starts at the upper bound and is then cut to the
    // length really used.
    Bytes packed(Utility::SparseArray_CompressBound(bytes.size()));
    packed.resize(Utility::SparseArray_Compress(bytes, packed));
    return packed;
}

Bytes ServersEnvelope(uint16_t channel, const std::string& data) {
    flatbuffers::FlatBufferBuilder builder;
    // The payload has to be finished before the envelope's table is begun, as FlatBuffers doesn't
    // allow one to be built inside the other.
    const auto payload = builder.CreateVector(reinterpret_cast<const int8_t*>(data.data()), data.size());
    common_fb::NetMessageOBuilder envelope(builder);
    envelope.add_Channel(static_cast<int16_t>(channel));
    envelope.add_Data(payload);
    builder.Finish(envelope.Finish());
    return WithoutZeros({builder.GetBufferPointer(), builder.GetSize()});
}

// What the server hears.
struct Heard {
    uint16_t channel = 0;
    std::string token, payload;
    bool operator==(const Heard&) const = default;
};

struct Udp : testing::Test, Trackable {
    Udp() {
        // The connector needs this helper to reach the library, so it is set before the link is
        // created.
        RakNetNativeHelper::gNativeHelper = &RakNetNativeWrapImpl::instance();
        link = kind->CreateConnector();
        link->evt_OnConnected.Add(this, [this] { told.push_back("connected"); });
        link->evt_OnClosed.Add(this, [this] { told.push_back("closed"); });
        link->RegisterDispatcher(news, {this, [this](Packet& packet) {
                                            told.emplace_back(packet.sizedData().begin(), packet.sizedData().end());
                                        }});
    }
    void TearDown() override {
        // The link goes first because it holds a peer and may hold packets; only then can the
        // counts be zero. This makes each test of the fixture a check for leaks too.
        link = nullptr;
        EXPECT_EQ(native.peers, 0);
        EXPECT_EQ(native.listsOut, 0);
        EXPECT_EQ(SmartReferencePool::UsedObjectAmount<Packet>() + SmartReferencePool::UsedObjectAmount<DataWrapper>(),
                  0);
    }

    // Puts the control code in front of the body, as it stands in a datagram, and updates the link
    // twice, so that callers can look at the results at once.
    void Arrive(uint8_t control, Bytes body = {}) {
        body.insert(body.begin(), control);
        native.waiting.push_back(std::move(body));
        link->Update();
        link->Update();
    }
    void Answer(uint16_t channel, const std::string& data = "") {
        Arrive(kCustomUncompressedPacketControlCodeAck, ServersEnvelope(channel, data));
    }
    void Accept(const std::string& token) {
        ASSERT_TRUE(link->Connect(MakeShared<HostInfo>(HostInfo{.ip = "battle", .port = 9, .token = token})));
        native.connected = true;
        Arrive(RakNetPeer::ID_CONNECTION_REQUEST_ACCEPTED);
    }
    void Wait(float seconds) {
        // Counts time in steps of Time::Step with one update each, so a minute of waiting takes no
        // real minute.
        for (float passed = 0; passed < seconds; passed += Time::Step()) link->Update();
    }
    std::vector<Heard> TakeSent() {
        std::vector<Heard> all;
        // Taking the list empties it, so the next call returns only what was sent since. Each
        // datagram is undone in the reverse order of sending: the control code is taken off, the
        // zeros are put back, and the envelope is verified before its fields are read.
        for (const auto& [bytes, how] : std::exchange(native.sent, {})) {
            EXPECT_EQ(bytes.at(0), kCustomUncompressedPacketControlCodeReq);
            Bytes envelope(Utility::SparseArray_DecompressedLength(std::span(bytes).subspan(1)));
            Utility::SparseArray_Decompress(std::span(bytes).subspan(1), envelope);
            const auto* message = VerifiedRoot<common_fb::NetMessageI>(envelope);
            // A field left out of a FlatBuffers table is read as null, which counts as an empty
            // text here.
            const auto text = [](const auto* list) { return list ? std::string(list->begin(), list->end()) : ""; };
            all.push_back({static_cast<uint16_t>(message->Channel()), text(message->Identify()->Token()),
                           text(message->Param())});
        }
        return all;
    }

    UdpStandIn& native = TheUdpStandIn();
    const std::shared_ptr<IMHInitializer> kind = JovMHFactory::GetInitializer(JovMHFactory::E_INIT_IDX_RAKNET);
    Shared<AbstractConnector> link;
    std::vector<std::string> told;
};

// Stands before the fixture's tests, because none of them takes the native helper away again once
// it is set.
TEST(UdpWithoutLibrary, DoesNothing) {
    JovUdpClientConnector link;
    EXPECT_FALSE(link.Connect(MakeShared<HostInfo>()));
    link.Update();
    link.Close();
    link.Shutdown();
    EXPECT_EQ(link.state(), E_CON_INVALID_PARAMETER);
    EXPECT_EQ(TheUdpStandIn().initialisations, 0);
}

TEST_F(Udp, ShowsItsTokenUntilItIsGrantedAndThenCarriesPackets) {
    Accept("secret");
    EXPECT_THAT(native.dialled, ElementsAre("battle:9"));
    EXPECT_THAT(TakeSent(), ElementsAre(Heard{request, "secret", ""}));
    // News that comes before the grant is dropped and not kept for later: it is missing from the
    // full list below too.
    Answer(news, "too early");
    EXPECT_THAT(told, testing::IsEmpty());

    Answer(grant);
    Answer(news, "plain");
    const std::string zeros(100'000, '\0');
    // These zeros are packed twice, by leaving zeros out and by gzip, and must come back in full
    // length.
    Arrive(kCustomGzipPacketControlCodeAck, Gzip(ServersEnvelope(news, zeros)));
    EXPECT_TRUE(told == (std::vector<std::string>{"connected", "plain", zeros}));
    EXPECT_EQ(link->pingTime(), 1000) << "at worst";

    // Without a zero to leave out, it grows by packing.
    const Bytes dense(4096, 'x');
    link->SendMsg(Packet::New(news, dense), false, {.packet_reliability = PacketReliability::UNRELIABLE});
    link->Flush();
    EXPECT_EQ(native.sent.at(0).how.packet_reliability, PacketReliability::UNRELIABLE);
    // The token is empty here, since it goes out with the request alone.
    EXPECT_THAT(TakeSent(), ElementsAre(Heard{news, "", std::string(4096, 'x')}));
}

TEST_F(Udp, DoesNotShowOneServersTokenToTheNext) {
    Accept("secret");
    // It still waits in the queue when the link ends.
    link->SendMsg(Packet::Empty(news), false);
    // A link that can still be used is closed and handed back, not replaced. After Shutdown,
    // further down, the same call must give another one.
    EXPECT_EQ(kind->RenewConnector(link), link);
    link->Update();
    EXPECT_THAT(told, ElementsAre("closed"));
    // Throws away what the first connection sent, so that the next list holds only the second
    // one's datagrams.
    TakeSent();
    Accept("");
    link->Flush();
    // Neither the old token nor the news left in the queue may reach the new server.
    EXPECT_THAT(TakeSent(), ElementsAre(Heard{request, "", ""}));

    link->Shutdown();
    EXPECT_NE(kind->RenewConnector(link), link);
    // The second connector shares the library with the first and doesn't start it again.
    EXPECT_EQ(native.initialisations, 1);
}

TEST_F(Udp, AsksElevenTimesAndGivesUp) {
    Accept("secret");
    // The link gives up between 54 and 56 seconds, which fits eleven requests with five seconds
    // after each: 11 × 5 = 55. Until then its state is connected, though the token was not granted
    // and no event was told.
    Wait(54);
    EXPECT_EQ(link->state(), E_CON_ST_CONNECTED);
    Wait(2);
    EXPECT_EQ(TakeSent().size(), 11u);
    EXPECT_THAT(told, ElementsAre("closed"));
    EXPECT_EQ(link->state(), E_CON_ST_CLOSED);
}

TEST_F(Udp, DialsAgainAsOftenAsItMay) {
    link->SetAutoReconnect(true);
    // Two further attempts come on top of the first dial, which makes three. "closed" is told only
    // after the last has failed; the six seconds after each failure leave time to dial again.
    link->SetReconnectAttemptTimes(2);
    link->Connect(MakeShared<HostInfo>());
    for (int32_t attempt = 0; attempt < 3; ++attempt) {
        EXPECT_THAT(told, testing::IsEmpty());
        Arrive(RakNetPeer::ID_CONNECTION_ATTEMPT_FAILED);
        Wait(6);
    }
    EXPECT_EQ(native.dialled.size(), 3u);
    EXPECT_THAT(told, ElementsAre("closed"));
}

TEST_F(Udp, MayBeShutDownByWhoHearsOfIt) {
    // The link is shut down from within its own event, while its update is still running, and
    // Arrive may then update it once more. Both must leave it in one piece.
    link->evt_OnConnected.Add(this, [this] { link->Shutdown(); });
    Accept("secret");
    Answer(grant);
    EXPECT_EQ(link->state(), E_CON_INVALID_PARAMETER);
}

TEST_F(Udp, APeerThatCannotStartIsGivenBack) {
    native.refusesToStart = true;
    EXPECT_FALSE(JovUdpClientConnector().peer());
    // The one peer left is that of the fixture's own link; the peer that refused to start has been
    // released.
    EXPECT_EQ(native.peers, 1);
}

TEST_F(Udp, SurvivesHostileBytes) {
    Accept("secret");
    Answer(grant);
    const LogCapture quiet;
    // Two kilobytes that would unpack to sixteen megabytes.
    Arrive(kCustomGzipPacketControlCodeAck, Gzip(WithoutZeros(Bytes(16 << 20))));
    // The oversized packet costs one line in the log and is not unpacked into a message.
    ASSERT_EQ(quiet.Lines().size(), 1u);

    Random random(7);
    const Bytes sound = ServersEnvelope(news, "a message of some length");
    // The fixed seed makes each run the same. A sound envelope is cut short or gets up to three
    // zeros more, and one byte is overwritten. In even rounds it is gzipped after that, so the
    // damage gets past the unpacking and reaches the envelope's own checks. The last message shows
    // that the link still works.
    for (int32_t round = 0; round < 3000; ++round) {
        Bytes body = sound;
        body.resize(random.Int(1, static_cast<int32_t>(sound.size()) + 4));
        body[random.Int(0, static_cast<int32_t>(body.size()))] = static_cast<uint8_t>(random.Int(0, 256));
        Arrive(static_cast<uint8_t>(random.Int(160, 164)), round % 2 ? body : Gzip(body));
    }
    Answer(news, "still there");
    EXPECT_EQ(told.back(), "still there");
}

TEST(TcpBattleDataHooker, ReadsDatagramsAndLeavesAllElse) {
    TcpBattleDataHooker hooker;
    const Lent<DataWrapper> raw(DataWrapper::New(ServersEnvelope(news, "abc")));
    Lent<Packet> packet;
    EXPECT_FALSE(hooker.HookReceivedData(*raw, packet));
    // The hook goes by the command: without it the same bytes were left alone and no packet was
    // made.
    raw->command = kCustomUncompressedPacketControlCodeAck;
    ASSERT_TRUE(hooker.HookReceivedData(*raw, packet));
    EXPECT_EQ(packet->msgID, news);
    EXPECT_THAT(packet->sizedData(), ElementsAre('a', 'b', 'c'));
}

} // namespace
} // namespace varno
