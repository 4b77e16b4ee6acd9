// What a whole frame costs, all but the drawing, in which this client runs ten titans that fight, with 200 shells,
// flames and missiles in the air. Is to be under 3.3 ms, and the client is to ask for no memory. The practice server
// works in the same frames and is counted too, but is deaf to the shots, for what it tells of them is a message like
// any other.
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovEntityManager.h"
#include "battle/projectile/BulletKinds.h"
#include "battle/projectile/JovBulletPrototype.h"
#include "battle/projectile/JovBulletSystem.h"
#include "bench/battle/Askers.h"
#include "bench/battle/WholeGame.h"
#include "data/StaticDataManager.h"
#include "practice/match/Stage.h"
#include "practice/match/titan/Titans.h"

#include "battle_generated.h"
#include "varno_protocol_generated.h"

namespace {

using namespace varno;

constexpr size_t titanCount = 10, inTheAir = 200;

practice::Match* RunningMatch() {
    practice::GameServer& server = Practice::Server();
    for (const auto& [userId, account] : server.Accounts()) {
        if (practice::Match* match = server.matches.Of(*account)) return match;
    }
    return nullptr;
}

// A client makes the bodies of titans while it loads.
void AddTitansBeforeTheLoading() {
    engine::Play::Frame() = [] {
        bench::WholeGame::Frame();
        practice::Match* match = RunningMatch();
        if (!match) return;
        auto& titans = match->The<practice::Titans>();
        while (titans.all.Count() < titanCount) titans.Add(practice::TitanKit::OfBot(0));
    };
}

// The person and nine bots, in a ring.
std::vector<int32_t> ManTitans(practice::Match& match) {
    auto& titans = match.The<practice::Titans>();
    const Vec3 middle = match.people.front()->fighter.Position() + Forward * 30.0f;
    std::vector<int32_t> uids;
    for (auto& [uid, titan] : titans.all) {
        practice::Fighter& pilot = uids.empty() ? match.people.front()->fighter
                                                : practice::Stage(match).Summon(practice::Stage::Role::Bot, 10);
        const float turn = 360.0f * static_cast<float>(uids.size()) / titanCount;
        Vec3 place = middle - FromEuler(0, turn, 0) * Forward * 30.0f;
        place.y = match.ground.HeightAt(place.x, place.z);
        pilot.Put(place, turn);
        titan.Put(place, pilot.motion.quat);
        titans.Board(pilot, titan);
        uids.push_back(uid);
    }
    return uids;
}

// No ten titans fire so fast by themselves. These shots are theirs too, each at the next but two in the ring.
class Barrage {
public:
    explicit Barrage(std::vector<int32_t> titans) : titans(std::move(titans)) {
        for (const int32_t rid : {1, 2, 3}) {
            const Row row = StaticDataManager::instance().getFirearmBulletBeh(rid);
            kinds.emplace_back(JovUtility::CreateBulletBehClass(row->BehClass()))->Initialize(*row);
        }
    }

    void FillTheAir() {
        for (Shared<JovBulletPrototype>& shot : air) {
            if (shot.use_count() > 1) continue;
            ++shots;
            const Ref<GameObject> target = Body(shots + 3);
            const Vec3 from = Body(shots)->Position() + Up * 5.0f;
            const Vec3 aim = Normalize(target->Position() + Up * 4.0f - from);
            shot = kinds[shots % kinds.size()]->Spawn(from, aim, 100, 0, target);
            shot->ownerUId = titans[shots % titans.size()];
            JovBulletSystem::AddBullet(0, 0, shot, E_LOCAL_BULLET_TASK);
        }
    }

    size_t shots = 0;

private:
    Ref<GameObject> Body(size_t number) const {
        return JovEntityManager::instance().GetEntity(titans[number % titans.size()])->cachedTrans();
    }

    std::vector<int32_t> titans;
    std::vector<Shared<JovBulletPrototype>> kinds;
    std::array<Shared<JovBulletPrototype>, inTheAir> air;
};

void FrameWith10TitansAnd200Projectiles(benchmark::State& state) {
    const bench::WholeGame game;
    AddTitansBeforeTheLoading();
    if (!game.Land(state, "let matches have 16 players \n let matches have 0 items")) return;
    practice::Match& match = *RunningMatch();
    Barrage barrage(ManTitans(match));
    double reports = 0;
    for (const fb::CMDType type : {fb::CMDType::SHOOT, fb::CMDType::GENERIC_SHOOT, fb::CMDType::VEHICLE_HIT}) {
        match.answers[static_cast<int32_t>(type)] = [](auto&, auto) {};
    }
    match.answers[static_cast<int32_t>(fb::CMDType::BULLET_HIT)] = [&](auto&, auto) { ++reports; };
    if (!game.Play(state, "wait 8 \n hold mouse-left")) return;

    const auto frame = [&] {
        barrage.FillTheAir();
        game.Frame();
    };
    for (int32_t i = 0; i < 1800; ++i) frame();
    reports = 0;
    barrage.shots = 0;
    for (auto _ : state) frame();
    state.counters["shots"] = {static_cast<double>(barrage.shots), benchmark::Counter::kAvgIterations};
    state.counters["reports of hits"] = {reports, benchmark::Counter::kAvgIterations};
    state.counters["ms at best"] = bench::Best(60, 15, frame) * 1000;
    bench::CountAskers(state, frame);
}
BENCHMARK(FrameWith10TitansAnd200Projectiles)->Unit(benchmark::kMillisecond)->Iterations(600);

} // namespace
