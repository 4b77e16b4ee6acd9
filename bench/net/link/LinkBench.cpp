// What a received message costs. "ratio" compares it with unpacking and checking its envelope, which cannot be saved,
// and is to stay below 2; "allocations" is to be 0.
#include "bench/Measure.h"

#include "engine/net/Network.h"
#include "net/link/JovTcpClientConnector.h"
#include "practice/Frames.h"
#include "practice/HttpServer.h"
#include "protocol/Envelope.h"
#include "support/Online.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <random>

using namespace varno;

namespace {

// Times a client connector fed with ready-made frames, then the same connector sending, then two
// WebSockets that talk through this machine's own network. A Hearer counts what arrives, and the
// receiving loops use that count to know when a burst is through. Every benchmark runs its work
// once before it reads the allocation counter, so buffers that grow in the first round are not
// charged to the messages.
constexpr int32_t count = 1000;

// 1 KB each, half of it words and half of it numbers.
std::vector<std::vector<uint8_t>> Frames() {
    // The fixed seed gives the same bytes in each run, so results can be compared.
    std::mt19937 random(1);
    std::vector<std::vector<uint8_t>> frames;
    for (int32_t i = 0; i < count; ++i) {
        // 74 times "player " makes 518 bytes, and 506 random ones fill up to 1024.
        std::string payload;
        while (payload.size() < 512) payload += "player ";
        while (payload.size() < 1024) payload += static_cast<char>(random());
        frames.push_back(practice::WriteFrame(8022, i, payload));
    }
    return frames;
}

struct Hearer : Trackable {
    void OnPacket(Packet& packet) {
        ++heard;
        benchmark::DoNotOptimize(packet.sizedData().data());
    }
    int32_t heard = 0;
};

// Makes two members of the base callable from the benchmarks and drops what is sent while
// reporting success, so that sending is measured without a socket.
struct Connector : JovTcpClientConnector {
    using JovTcpClientConnector::OnMessageReceived;
    using JovTcpClientConnector::SetState;
    bool Send(std::span<const uint8_t> data, const TransportOptions&) override {
        benchmark::DoNotOptimize(data.data());
        return true;
    }
};

void ReceiveMessages(benchmark::State& state) {
    const auto frames = Frames();
    Hearer hearer;
    Connector connector;
    // Must be the number that Frames() writes, as receive() waits until the hearer has counted.
    connector.RegisterDispatcher(8022, {&hearer, &Hearer::OnPacket});
    const auto receive = [&] {
        hearer.heard = 0;
        // A burst at a time, as servers send them.
        for (int32_t i = 0; i < count; ++i) {
            connector.OnMessageReceived(frames[i]);
            // After i = 9 ten messages are in, and Update() is repeated until heard is 10.
            if (i % 10 == 9) {
                while (hearer.heard <= i) connector.Update();
            }
        }
    };
    std::vector<uint8_t> unpacked;
    const auto readOnly = [&] {
        for (const auto& frame : frames) benchmark::DoNotOptimize(ReadEnvelope(frame, unpacked));
    };
    receive();
    state.counters["ratio"] = bench::Best(20, 5, receive) / bench::Best(20, 5, readOnly);
    const size_t before = bench::Allocations();
    for (auto _ : state) receive();
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
}
BENCHMARK(ReceiveMessages)->Unit(benchmark::kMicrosecond);

void SendMessages(benchmark::State& state) {
    const std::vector<uint8_t> payload(1024);
    Connector connector;
    // Set by hand, since this benchmark opens no connection.
    connector.SetState(EConnectorState::E_CON_ST_CONNECTED);
    const auto send = [&] {
        for (int32_t i = 0; i < count; ++i) {
            connector.SendMsg(Packet::New(8021, payload), false);
            if (i % 10 == 9) connector.Flush();
        }
    };
    send();
    const size_t before = bench::Allocations();
    for (auto _ : state) send();
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
}
BENCHMARK(SendMessages)->Unit(benchmark::kMicrosecond);

// The same bytes over a real connection, from and to this program.
void SendAndReceiveOverASocket(benchmark::State& state) {
    const auto frames = Frames();
    std::unique_ptr<WebSocket> host;
    // Port 0 lets the system pick a free one, which the client then asks for. The host is declared
    // before the server and so outlives its callback.
    practice::HttpServer server(0, [&](std::unique_ptr<practice::Visitor> visitor) { host = visitor->Accept(); });
    WebSocket client({.url = fmt::format("ws://127.0.0.1:{}", server.Port())});
    Hearer hearer;
    client.received.Add(&hearer, [&](std::span<const uint8_t>) { ++hearer.heard; });
    // Gives the server time to accept the client, because exchange() sends through host.
    RunOnline(1);
    const auto exchange = [&] {
        hearer.heard = 0;
        for (int32_t i = 0; i < count; ++i) {
            host->Send(frames[i]);
            if (i % 10 == 9) {
                Network::Settle();
                Network::Deliver();
            }
        }
        // Nothing waits for stragglers here, so a missing message ends in an error and not in an
        // endless loop.
        if (hearer.heard != count) state.SkipWithError("messages were lost");
    };
    exchange();
    const size_t before = bench::Allocations();
    for (auto _ : state) exchange();
    state.counters["allocations a message"] =
        static_cast<double>(bench::Allocations() - before) / static_cast<double>(state.iterations() * count);
}
BENCHMARK(SendAndReceiveOverASocket)->Unit(benchmark::kMicrosecond);

} // namespace
