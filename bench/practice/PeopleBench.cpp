// What the practice server does in a frame of a match with ten people among 100: ten uploads, the rules, and ten links
// to tell. Their clients run some of the bots, and all whom a client moves fire without a pause. Is to be under 3 ms.
#include "bench/Measure.h"

#include "data/Install.h"
#include "practice/lobby/Queue.h"
#include "practice/match/rules/belongings/Belongings.h"
#include "practice/samples/Samples.h"
#include "support/Guest.h"

#include "varno_protocol_generated.h"

#include <benchmark/benchmark.h>

#include <deque>

using namespace varno;

namespace {

// Brings ten guests from the queue into one match of 100 and plays it frame by frame. In a frame
// the guests first write their uploads, which hold the fighters they move and a shot for each;
// then the match takes the uploads and advances. Only that second half is timed, and the network
// and the loop get their turn after the clock has stopped.
constexpr int32_t rifle = 13001;

// Builds the shot in a buffer of its own, whose finished bytes become the data of a command in the
// outer list. The result is a copy, as both builders end with the call.
std::vector<uint8_t> ShotAt(int32_t uid) {
    flatbuffers::FlatBufferBuilder shot, list;
    const std::vector hits{fb::CreateSHOOT_HIT_TARGET_Data(shot, uid)};
    shot.Finish(fb::CreateCMD_SHOOT_Data_1(shot, shot.CreateVector(hits)));
    const std::vector<int8_t> data(shot.GetBufferPointer(), shot.GetBufferPointer() + shot.GetSize());
    const std::vector commands{fb::CreateCMDData(list, fb::CMDType::SHOOT, list.CreateVector(data))};
    list.Finish(fb::CreateCMDDataList(list, list.CreateVector(commands)));
    return {list.GetBufferPointer(), list.GetBufferPointer() + list.GetSize()};
}

void TenPeopleAmong100(benchmark::State& state) {
    constexpr int32_t people = 10;
    InstallData();
    practice::GameServer server;
    server.matches.terms.players = 100;
    server.matches.terms.peace = false;
    // A deque leaves its elements in place as it grows, so references to earlier guests stay
    // valid.
    std::deque<Guest> guests;
    for (int32_t uid = 1; uid <= people; ++uid) {
        practice::AddPlayer(server.AddAccount(uid), uid);
        practice::AddLobby(*server.FindPlayer(uid));
        practice::Enqueue(server, guests.emplace_back(server, uid).Account(), pb::SOLO);
    }
    RunOnline(5);
    for (Guest& guest : guests) guest.Load();
    RunOnline(1);
    practice::Match& match = guests.front().Match();
    if (match.people.size() != people) return state.SkipWithError("they are not in one match");
    // The whole division pairs neighbours: 2 / 2 and 3 / 2 are both 1, so these two share spot 12.
    for (const auto& person : match.people) {
        // Two and two.
        const practice::Ground::Spot& road = match.ground.vehicles.at(12 * (person->fighter.Uid() / 2));
        person->fighter.record->gameStatus = 1;
        person->fighter.Put(road.position, road.yaw);
        Give(match, person->fighter, {.rid = rifle});
    }

    const auto uploadOf = [&](Guest& guest) {
        std::vector<z_ClientSyncSnapshot> records;
        for (auto& [uid, fighter] : match.fighters) {
            if (match.MoverOf(fighter) != &guest.Person() || !fighter.IsAlive()) continue;
            // A step of 0.1 in a frame of 0.03 s roughly fits the velocity of 3.
            records.push_back(Guest::Record(fighter, fighter.Position() + Forward * 0.1f, Forward * 3.0f));
            // Flipping the lowest bit names the partner from the same spot: 2 becomes 3, and 3
            // becomes 2.
            records.back().cmdListData = ShotAt(guest.uid ^ 1);
            // Nobody runs out of rounds or of health.
            if (WeaponPM* weapon = fighter.WeaponInHand()) weapon->rest_ammo = weapon->ammoPerMag;
            // Health is restored for people only, so bots can die and "alive" can fall.
            if (fighter.person) fighter.record->hp = fighter.record->maxHp;
        }
        return guest.WriteUpload(std::move(records));
    };
    const auto playFrame = [&] {
        std::vector<std::string> uploads;
        for (Guest& guest : guests) uploads.push_back(uploadOf(guest));
        const double before = bench::ThreadMilliseconds();
        for (size_t i = 0; i < guests.size(); ++i) match.TakeUpload(guests[i].Person(), std::move(uploads[i]));
        match.Advance(0.03f);
        const double taken = bench::ThreadMilliseconds() - before;
        engine::Network::Settle();
        engine::Loop::Frame(0);
        return taken;
    };
    // Beyond the truce.
    for (int32_t frame = 0; frame < 2200; ++frame) playFrame();
    // Counted once, after 2200 frames of 0.03 s, which are 66 s of the match.
    int32_t handedOver = 0;
    for (const auto& [uid, fighter] : match.fighters) handedOver += !fighter.person && match.IsMovedByClient(fighter);
    double longest = 0;
    for (auto _ : state) {
        const double taken = playFrame();
        longest = std::max(longest, taken);
        // The library wants seconds, and playFrame() returns milliseconds.
        state.SetIterationTime(taken / 1000);
    }
    state.counters["longest, ms"] = longest;
    state.counters["bots at clients"] = handedOver;
    state.counters["alive"] = match.scene.remainPlayer;
}
// Manual time leaves the writing of uploads out of the result. The fixed 1000 iterations always
// play the same further 30 s.
BENCHMARK(TenPeopleAmong100)->Unit(benchmark::kMillisecond)->Iterations(1000)->UseManualTime();

} // namespace
