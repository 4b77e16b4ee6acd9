/*
 * Names and deaths are all drawn beforehand from one seeded generator, then played back by a call
 * once a second. InitFake must precede StartFake, which takes the server's clock and counts the
 * deaths already past without a notice. miRemain is both the number of the living and the place in
 * the schedule.
 */
#include "battle/player/FakePlayerManager.h"

#include "battle/BattleEvents.h"
#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"

#include <algorithm>
#include <numeric>

namespace varno {

DESCRIBE(FakePlayerManager, Component) {}

void FakePlayerManager::InitFake() {
    constexpr int32_t mostPlayers = 1000;
    const FightScenePM& scene = *Models().FightScenePM();
    miRemain = std::clamp(scene.fakePlayerCount, 0, mostPlayers);
    // Not the shared one: whoever knew the scene's uid would know the spread of every shot.
    Random random(scene.sceneUId);
    // Both draw from the same generator, so a draw added, dropped or moved changes everything
    // after it.
    InventPlayers(random);
    PlanDeaths(random);
    EventManager::instance().BroadCast(EventID::Battle_FakeRemainUpdate);
}

void FakePlayerManager::InventPlayers(Random& random) {
    const Row table = StaticDataManager::instance().GetAIPlayerName();
    const auto& names = Each(table->Nickname());
    const auto& nations = Each(table->Nation());
    // A run of neighbouring rows gives nobody another's row: with 500 names and 90 players it
    // starts below about 405.
    const int32_t firstName = random.Int(0, static_cast<int32_t>(names.size()) - miRemain - 5);
    mFakePlayerList.clear();
    for (int32_t id = 0; id < miRemain; ++id) {
        FakePlayer& player = mFakePlayerList.emplace_back(id);
        if (nations.size() > 0) player.miNation = nations[random.Int(0, static_cast<int32_t>(nations.size()))];
        if (names.size() > 0) player.msName = TextOf(names[static_cast<uint32_t>(firstName + id) % names.size()]);
    }
}

void FakePlayerManager::PlanDeaths(Random& random) {
    std::vector<int32_t> living(mFakePlayerList.size());
    std::iota(living.begin(), living.end(), 0);
    const auto anyLiving = [&]() -> int32_t& { return living[random.Int(0, static_cast<int32_t>(living.size()))]; };
    mBroadCastList.clear();
    for (float time = 60; !living.empty();) {
        time += random.Float(5, 30);
        // The last one fills the victim's place: drawing index 1 of {0,1,2,3} leaves {0,3,2}.
        const int32_t victim = std::exchange(anyLiving(), int32_t{living.back()});
        living.pop_back();
        // The killer is drawn after the victim is removed, so he is another and still alive.
        mBroadCastList.push_back(living.empty() ? BroadCastCtx{time, -1, victim, pb::KILL_BY_FALLING}
                                                : BroadCastCtx{time, anyLiving(), victim, pb::KILL_BY_WEAPON});
    }
}

void FakePlayerManager::StartFake() {
    mfTick = static_cast<float>(Models().FightScenePM()->currentServerTime) / 1000;
    // One who comes back is not told of those who died meanwhile.
    while (DueDeath()) CountDeath();
    // Ends an earlier run, or two calls would advance the clock.
    StopFake();
    CallEvery(0, 1, [this] { UpdateBroadCast(); });
}

FakePlayer* FakePlayerManager::GetPlayer(int32_t id) {
    return id >= 0 && id < std::ssize(mFakePlayerList) ? &mFakePlayerList[static_cast<size_t>(id)] : nullptr;
}

BroadCastCtx* FakePlayerManager::DueDeath() {
    if (miRemain == 0) return nullptr;
    // With 10 deaths planned and 7 remaining, this is index 3.
    BroadCastCtx& next = mBroadCastList.at(mBroadCastList.size() - static_cast<size_t>(miRemain));
    return next.mfTime < mfTick ? &next : nullptr;
}

void FakePlayerManager::CountDeath() {
    --miRemain;
    EventManager::instance().BroadCast(EventID::Battle_FakeRemainUpdate);
}

void FakePlayerManager::UpdateBroadCast() {
    mfTick += 1;
    BroadCastCtx* death = DueDeath();
    // One death a call is enough, as they lie at least five seconds apart.
    if (!death) return;
    EventManager::instance().BroadCast(EventID::Battle_FakeKillNotify, death, GetPlayer(death->miAttackId),
                                       GetPlayer(death->miTargetId));
    CountDeath();
}

} // namespace varno
