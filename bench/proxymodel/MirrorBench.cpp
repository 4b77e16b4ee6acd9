// What it costs to mirror the servers' models. "times parsing" compares with what the protobuf library needs to parse
// the same message, and is to stay below 3 for a whole player and below 5 for a change; "allocations" is to be 0.
#include "bench/Measure.h"

#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include <benchmark/benchmark.h>

#include "engine/base/Log.h"
#include "proxy_model.pb.h"
#include "varno_pb.pb.h"

using namespace varno;

namespace {

// Sets the cost of ProxyModelManager's HandleMessage() against that of the protobuf library for
// the same bytes. The messages are built and serialised once, a whole player for channel 2 and a
// single change for channel 3, and the same packet is then handled over and over. This function
// supplies the divisor: it parses into a new Message each time, so the library's cost of building
// one is included. The models belong to one shared manager and stay there from one benchmark to
// the next.
template<class Message> double Parsing(const std::string& bytes) {
    return bench::Best(50, 200, [&] {
        Message message;
        benchmark::DoNotOptimize(message.ParseFromString(bytes));
    });
}

const Packet& Received(ChannelId channel, const std::string& bytes) {
    return *Packet::New(channel, std::span(reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()));
}

// Every field of a player, with three tasks, hats and chips of each kind.
std::string WholePlayer() {
    common_pb::PMsDTO message;
    common_pb::PMPackDTO& pack = *message.add_pms();
    pack.set_cacheid(ProxyModelIndex::PlayerPM);
    // Each call appends another entry, even for an id that was used before. That is how a field
    // gets several keys.
    auto add = [&](int32_t id) -> common_pb::PMValueDTO& {
        auto& field = *pack.add_data();
        field.set_fieldindex(id);
        return *field.mutable_value();
    };
    pb::VarnoStatDTO stat;
    stat.set_fightcount(120);
    stat.set_killcount(360);
    // Walks the ids as consecutive numbers. One without a case of its own is sent as an integer
    // equal to its id.
    for (int32_t id = ProxyModelIndex::PlayerPM_uid; id <= ProxyModelIndex::PlayerPM_dialog1Toggle; ++id) {
        switch (id) {
        case ProxyModelIndex::PlayerPM_nickname:
            add(id).set_vstring("Somebody of the town");
            break;
        case ProxyModelIndex::PlayerPM_ownedHat:
        case ProxyModelIndex::PlayerPM_ownedBackpack:
        case ProxyModelIndex::PlayerPM_chipMap:
            // Sends three entries for the same field, with the integers 0 1, 1 1 and 2 1: a key
            // and its value.
            for (int32_t key = 0; key < 3; ++key) {
                auto& value = add(id);
                value.add_vints(key);
                value.add_vints(1);
            }
            break;
        case ProxyModelIndex::PlayerPM_agents:
        case ProxyModelIndex::PlayerPM_skills:
            // The entry is added once, in the head of the loop, and then filled until it holds
            // five integers.
            for (auto& value = add(id); value.vints_size() < 5;) value.add_vints(7);
            break;
        case ProxyModelIndex::PlayerPM_dailyTasks:
        case ProxyModelIndex::PlayerPM_challengeTasks:
            for (int32_t key = 0; key < 3; ++key) {
                auto& value = add(id);
                for (int32_t part = 0; part < 3; ++part) {
                    auto& field = *value.add_data();
                    // The parts of a task have the three ids right after the task's own.
                    field.set_fieldindex(id + 1 + part);
                    field.mutable_value()->set_vint(key + 1);
                }
            }
            // Skips the ids of those parts, which would otherwise be sent again as fields of the
            // player. With a task field at n, the loop goes on at n + 4.
            id += 3;
            break;
        case ProxyModelIndex::PlayerPM_soloStat:
        case ProxyModelIndex::PlayerPM_team2Stat:
        case ProxyModelIndex::PlayerPM_team4Stat:
        case ProxyModelIndex::PlayerPM_oldStat:
            // The statistics travel as a serialised message inside a bytes field, the same one for
            // the four cases.
            add(id).set_vbytes(stat.SerializeAsString());
            break;
        default:
            add(id).set_vint(id);
            break;
        }
    }
    return message.SerializeAsString();
}

void AWholePlayer(benchmark::State& state) {
    const engine::LogCapture quiet;
    const std::string bytes = WholePlayer();
    auto& models = ProxyModelManager::instance();
    const Packet& packet = Received(2, bytes);
    auto mirror = [&] { models.HandleMessage(packet); };
    state.counters["times parsing"] = bench::Best(50, 200, mirror) / Parsing<common_pb::PMsDTO>(bytes);
    for (auto _ : state) mirror();
}
BENCHMARK(AWholePlayer)->Unit(benchmark::kMicrosecond);

// Adds up the values it is told, so that reading them from the event is part of the measured work.
struct Listener : Trackable {
    void OnChange(const ProxyModelUpdateEvent& event) { sum += event.Value.Get<int32_t>(); }
    int32_t sum = 0;
};

// Of a number, to which these keys lead.
void MeasureAChange(benchmark::State& state, int32_t cacheId, int32_t field, const std::vector<int32_t>& keys) {
    common_pb::PMUpdatesDTO message;
    auto& pack = *message.add_updates();
    pack.set_cacheid(cacheId);
    auto& update = *pack.add_updates();
    update.set_fieldindex(field);
    // The keys pick the object on the way to the field, outermost first. An empty list means that
    // the field lies in the model itself.
    update.mutable_curs()->Assign(keys.begin(), keys.end());
    update.mutable_value()->set_vint(12);
    const std::string bytes = message.SerializeAsString();

    Listener listener;
    auto& models = ProxyModelManager::instance();
    // Registered before the first measurement, so the time includes telling a listener.
    models.varnoProxyModelHandler().OnChange(field).Add(&listener, &Listener::OnChange);
    const Packet& packet = Received(3, bytes);
    auto mirror = [&] { models.HandleMessage(packet); };
    state.counters["times parsing"] = bench::Best(50, 1000, mirror) / Parsing<common_pb::PMUpdatesDTO>(bytes);
    // Read after the rounds of Best(), so what the first changes allocate is left out.
    const size_t before = bench::Allocations();
    for (auto _ : state) mirror();
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
    // Uses the sum, so the compiler cannot discard the listener's work.
    benchmark::DoNotOptimize(listener.sum);
}

void AChangeWithAListener(benchmark::State& state) {
    MeasureAChange(state, ProxyModelIndex::PlayerPM, ProxyModelIndex::PlayerPM_level, {});
}
BENCHMARK(AChangeWithAListener);

// One of a hundred players has fired.
void AChangeDeepInAMatch(benchmark::State& state) {
    // Puts the players straight into the mirrored scene, without a message. The library may call
    // this function several times, and then the same hundred keys are assigned anew and the map
    // does not grow.
    auto& players = ProxyModelManager::instance().varnoProxyModelHandler().FightScenePM()->remotePlayers;
    for (int32_t uid = 1; uid <= 100; ++uid) {
        players[uid] = MakeShared<RemoteFightPlayerPM>(uid);
        players[uid]->weaponSlot[1] = MakeShared<WeaponPM>(1);
    }
    // Leads to remotePlayers[42], its weaponSlot[1] and there rest_ammo, which becomes 12.
    MeasureAChange(state, ProxyModelIndex::FightScenePM,
                   ProxyModelIndex::FightScenePM_remotePlayers_weaponSlot_rest_ammo, {42, 1});
}
BENCHMARK(AChangeDeepInAMatch);

} // namespace
