// What the battle link costs in each frame of 30 ms. "budget" is how much of the time it may take it does take, and is
// to stay below 1; "allocations" is to be 0.
#include "bench/Measure.h"

#include "protocol/FlatMessage.h"
#include "protocol/JovCrypt.h"
#include "protocol/Messages.h"
#include "protocol/Quantisers.h"
#include "protocol/Snapshot.h"
#include "protocol/Upload.h"

#include <benchmark/benchmark.h>

#include "varno_protocol_generated.h"

using namespace varno;

namespace {

// Times both directions of the battle link in memory, with no network. For receiving, a snapshot
// of 150 objects is written and encoded once, then copied, decoded, read and turned into a Body
// for each object in every round. For sending, 31 records are filled with quantised values and
// nested commands, written one after another and encoded together. Both go through Run(), and both
// set the scene's UUID before they encode anything.
struct Body {
    Vec3 position;
    Quat rotation;
    Vec3 velocity;
    Vec2 view; // yaw and pitch in degrees
};

// Best() gives seconds, so 5 µs of work against 10 allowed makes a budget of 0.5. The allocation
// count starts after the warm-up and after Best(), and covers the library's own loop alone.
template<class Work> void Run(benchmark::State& state, double microseconds, const Work& work) {
    for (int i = 0; i < 1000; ++i) work(); // until every buffer has grown
    state.counters["budget"] = bench::Best(50, 100, work) * 1e6 / microseconds;
    size_t before = bench::Allocations();
    for (auto _ : state) work();
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
}

void SnapshotOf100PlayersAnd50VehiclesIntoFloats(benchmark::State& state) {
    JovCrypt::SetSceneUUID("123456789");
    // The length is set by hand and has to match the 150 records that the loop adds.
    z_SyncSnapShot sent{.SnapshotsLength = 150};
    for (int32_t i = 1; i <= 150; ++i) {
        float part = static_cast<float>(i);
        sent.Snapshots.push_back({.Uid = i,
                                  .Velocity = compressed_linear_velocity().VectorToI32({part, 1, -part}),
                                  .quat = compressed_quaternion().QuaternionToI32(FromEuler(part, 2 * part, 0)),
                                  .viewDir = JovBitUtility::PackShort2Int(static_cast<int16_t>(i * 40), 100),
                                  .Pos = compressed_64bit_postion().VectorToI64({10 * part, part, 20 * part}, 1)});
    }
    std::vector<uint8_t> packet(sent.size()), received(sent.size());
    ByteWriter to(packet);
    sent.write(to);
    JovCrypt::Encode(packet);

    z_SyncSnapShot snapshot;
    std::vector<Body> bodies(150);
    Run(state, 10, [&] {
        // Decoding changes the bytes in place, so each round needs a fresh copy of the encoded
        // packet. The copy counts towards the budget.
        std::copy(packet.begin(), packet.end(), received.begin());
        JovCrypt::Decode(received);
        ByteReader from(received);
        snapshot.read(from);
        for (size_t i = 0; i < snapshot.Snapshots.size(); ++i) {
            const z_ServerSnapShot& record = snapshot.Snapshots[i];
            // The angles travel as thousandths of a radian: 6000, from the last object, is 6
            // radians or about 344 degrees.
            auto [yaw, pitch] = JovBitUtility::UnpackInt2Short(record.viewDir);
            bodies[i] = {compressed_64bit_postion().FromI64ToVector(record.Pos),
                         compressed_quaternion().FromI32ToQuaternion(record.quat),
                         compressed_linear_velocity().FromI32ToVector(record.Velocity),
                         Vec2(yaw, pitch) / 1000.f * RadiansToDegrees};
        }
        benchmark::DoNotOptimize(bodies.data());
        // Makes the compiler treat memory as read, so that it cannot drop the writes to bodies.
        benchmark::ClobberMemory();
    });
}
BENCHMARK(SnapshotOf100PlayersAnd50VehiclesIntoFloats)->Unit(benchmark::kMicrosecond);

// The player and 30 bots, each moving and firing a shot that hits, and 5 vehicles.
void UploadWith30Bots(benchmark::State& state) {
    JovCrypt::SetSceneUUID("123456789");
    // Room for about 330 bytes for each of the 31 records.
    std::vector<uint8_t> buffer(10240);
    z_ClientSyncSnapshot record;
    record.vehicleData.resize(5);
    bool whole = true;
    Run(state, 100, [&] {
        ByteWriter to(buffer);
        UploadWriter upload(to, 1, 2, 3);
        for (int i = 0; i <= 30; ++i) {
            float part = static_cast<float>(i);
            auto list = FlatBufferBuilderPool::instance().Fetch();
            // The shot is written before the command that refers to it, because FlatBuffers wants
            // a table's children finished before the table is begun.
            auto shot = NestedMessage(*list, [&](auto& builder) {
                int32_t offset = compressed_32bit_delta_postion().VectorToI32({0.1f, 1.5f, 0.1f}, 0);
                auto target = fb::CreateSHOOT_HIT_TARGET_Data(builder, i, offset, 3);
                return fb::CreateCMD_SHOOT_Data_1(builder, builder.CreateVector(&target, 1), 7);
            });
            flatbuffers::Offset<fb::CMDData> commands[] = {fb::CreateCMDData(*list, fb::CMDType::STAND),
                                                           fb::CreateCMDData(*list, fb::CMDType::SHOOT, shot)};
            list->Finish(fb::CreateCMDDataList(*list, list->CreateVector(commands, 2)));

            record.objID = static_cast<uint8_t>(i);
            record.pos = compressed_64bit_postion().VectorToI64({10 * part, part, 20 * part}, 1);
            // Already of length 1, as 0.36 + 0.64 = 1.
            record.quat = compressed_quaternion().QuaternionToI32(Quat(0.6f, 0, 0.8f, 0));
            record.view = JovBitUtility::PackShort2Int(1000, 100);
            record.velocity = compressed_linear_velocity().VectorToI32({part, 0, 1});
            // Copies the bytes out, since the list is held only for this pass of the loop. The
            // record keeps its memory from pass to pass.
            record.cmdListData.assign(list->GetBufferPointer(), list->GetBufferPointer() + list->GetSize());
            // One record that does not fit leaves this false for good, and it is reported after
            // the measurement.
            whole &= upload.Add(record);
        }
        // Encodes only what was written, not the unused rest of the buffer.
        JovCrypt::Encode(std::span(buffer).first(to.Position()));
        benchmark::ClobberMemory();
    });
    if (!whole) state.SkipWithError("the upload does not fit");
}
BENCHMARK(UploadWith30Bots)->Unit(benchmark::kMicrosecond);

} // namespace
