// What a frame costs, all but the drawing, in which 100 players run about the capital after the server's snapshots.
// Is to be under 3.3 ms, and to ask for no memory.
#include "app/Install.h"
#include "battle/player/JovPlayerManager.h"
#include "bench/Measure.h"
#include "data/StaticDataManager.h"
#include "engine/loop/Loop.h"
#include "engine/physics/TerrainCollider.h"
#include "engine/scene/Scenes.h"
#include "game/clock/JovFrameSync.h"
#include "protocol/Quantisers.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

#include <benchmark/benchmark.h>

using namespace varno;

namespace {

constexpr int32_t crowd = 100;
constexpr float runningSpeed = 5, tickSeconds = 0.03f;

// Five columns 2 apart, and a row for each uid: 7 gives x = 1429 + 2 * 2 = 1433 and z = 1425. The
// height is left at 0, and MoveCrowd takes it from the terrain.
Vec3 MiddleOfRound(int32_t uid) { return Vec3(1429 + uid % 5 * 2, 0, 1418 + uid); }

void SpawnCrowd() {
    const int32_t agent = StaticDataManager::instance().getAgentMap().begin()->key;
    // The uids run from 1 to 100, as MoveCrowd numbers its records, so each record moves a player
    // who was spawned. As objID they must also fit into eight bits.
    for (int32_t uid = 1; uid <= crowd; ++uid) {
        Models().FightScenePM()->remotePlayers.Add(uid, MakeShared<RemoteFightPlayerPM>(uid, agent, 0, 1));
        JovPlayerManager::instance().SpawnPlayer({.objID = static_cast<uint8_t>(uid),
                                                  .rid = agent,
                                                  .resPath = "Exporter/Common/Character/remoteplayer",
                                                  .uid = uid,
                                                  .spawnPosition = MiddleOfRound(uid),
                                                  .entityType = e_ActorType::e_remote_player,
                                                  .entityState = E_PLAYER_ST_STAND,
                                                  .gameState = E_PLAYER_GS_IN_GAME});
    }
}

// Each runs in a circle of his own.
void MoveCrowd(z_SyncSnapShot& snapshot) {
    constexpr float radius = 3;
    // The way run since the start: each snapshot adds 0.03 * 5 = 0.15.
    const float way = static_cast<float>(++snapshot.ServerFrameNo) * tickSeconds * runningSpeed;
    int32_t uid = 0;
    for (z_ServerSnapShot& record : snapshot.Snapshots) {
        record.Uid = ++uid;
        // Way over radius is the angle in radians, so a snapshot turns him by 0.15 / 3 = 0.05,
        // about 2.9 degrees. The 37 degrees for each uid keep neighbours from running in step.
        const Quat heading = FromEuler(0, way / radius * RadiansToDegrees + static_cast<float>(uid * 37), 0);
        // The centre lies 3 to his right, at a right angle to his heading, so that the velocity
        // below points along the circle.
        Vec3 place = MiddleOfRound(uid) - heading * Right * radius;
        place.y = TerrainCollider::Active()->HeightAt(place.x, place.z);
        record.Pos = compressed_64bit_postion().VectorToI64(place, E_PLAYER_ST_STAND);
        record.quat = compressed_quaternion().QuaternionToI32(heading);
        record.Velocity = compressed_linear_velocity().VectorToI32(heading * Forward * runningSpeed);
    }
}

void FrameWith100MovingPlayers(benchmark::State& state) {
    InstallRooms();
    Scenes::Load("varno_town");
    Loop::Frame(0);
    SpawnCrowd();
    JovFrameSync::instance().StartService();
    // One snapshot serves all frames and is overwritten in place, so its list is not allocated
    // anew within the count.
    z_SyncSnapShot snapshot{0, 0, crowd, std::vector<z_ServerSnapShot>(crowd)};
    const auto frame = [&] {
        MoveCrowd(snapshot);
        JovFrameSync::instance().ProcessServerSnapshot(snapshot);
        Loop::Frame(1.0 / 30);
    };
    // These frames are in neither the time nor the count. Each player runs 300 * 0.15 = 45 in
    // them, more than two rounds of his circle.
    for (int32_t i = 0; i < 300; ++i) frame();

    const size_t before = bench::Allocations();
    for (auto _ : state) frame();
    const auto allocations = static_cast<double>(bench::Allocations() - before);
    // The counter is divided by the iterations: 1200 allocations in 600 frames would show as 2.
    state.counters["allocations"] = {allocations, benchmark::Counter::kAvgIterations};
}
BENCHMARK(FrameWith100MovingPlayers)->Unit(benchmark::kMillisecond)->Iterations(600);

} // namespace
