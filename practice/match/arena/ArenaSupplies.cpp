/*
 * Keeps the supplies of the arena: lays them out, gives them to pilots who can use them, and
 * brings them back after a wait. Take handles a client's wish to pick one up, and calls Use, which
 * applies the effect and announces it. Crates go through Use as well, so it knows nothing of marks
 * or timers. A supply is in spawnItems while it lies there, and has a running timer in returning
 * while it is away.
 */
#include "practice/match/arena/ArenaSupplies.h"

#include "practice/match/Commands.h"
#include "practice/match/arena/Scores.h"
#include "practice/match/titan/TitanCalls.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"

#include <algorithm>

namespace practice {

namespace {

// Every client knows these by heart.
int32_t RidOfArenaSupply(int32_t uid) { return uid - 90001 + 15007; }

} // namespace

ArenaSupplies::ArenaSupplies(Match& match) : match(match) {
    // A client that loads the arena lays out all three, whatever it is told.
    match.showing.Add(this, [this](Person&) {
        // This lays the supplies for the whole match and not just for the one who loads, so one
        // that was away is back for everybody.
        for (const Ground::Mark& mark : this->match.ground.supplies) {
            Lay(mark.uid);
            this->match.news.OfItem(mark.uid);
        }
    });
    match.ticked.Add(this, [this](float seconds) {
        // A timer that runs out calls Lay, which looks up its own entry in this same map. The
        // entry is there already, so the map does not grow during the loop.
        for (auto& [uid, timer] : returning) timer.Advance(seconds);
    });
    // They are all that lies about: what a pilot dropped, he could never take back.
    OnCommand(match, fb::CMDType::DROP_ITEM, [](Match&, Fighter&) {});
    OnCommand<fb::CMD_PICK_ITEM_Data>(match, fb::CMDType::PICK_ITEM,
                                      [](Match& match, Fighter& sender, const fb::CMD_PICK_ITEM_Data& command) {
                                          match.The<ArenaSupplies>().Take(sender, command.SceneItemUId());
                                      });
}

void ArenaSupplies::Lay(int32_t uid) {
    // Ends a wait that is still running, or the timer would lay the same uid a second time. When
    // the timer itself has called, it has let go of its function already and this does nothing.
    returning[uid].Stop();
    match.scene.spawnItems.Add(uid, MakeShared<SpawnItemPM>(uid, RidOfArenaSupply(uid), 1));
}

void ArenaSupplies::Take(Fighter& pilot, int32_t uid) {
    // A titan has long arms, and its last upload is some frames old.
    constexpr float reach = 12;
    const auto mark = std::ranges::find(match.ground.supplies, uid, &Ground::Mark::uid);
    // The uid comes from the client, so it must belong to a mark of this ground, and the item must
    // still lie there. Of two pilots who ask for the same one, the second gets nothing.
    if (mark == match.ground.supplies.end() || !match.scene.spawnItems.Contains(uid)) return;
    if (!pilot.CanAct() || glm::distance(pilot.Position(), mark->position) > reach) return;
    // The kind follows from the uid: 90002 gives the row 15008.
    const Row supply = StaticDataManager::instance().GetSupply(RidOfArenaSupply(uid));
    // A supply that is of no use to him stays where it is, and no wait begins.
    if (!Use(pilot, supply->Rid(), mark->position)) return;

    match.scene.spawnItems.Remove(uid);
    match.news.OfItem(uid);
    returning[uid].Start(SecondsWithout(*supply), [this, uid] {
        Lay(uid);
        match.news.OfItem(uid);
    });
}

// The place is where the supply or crate lay, and not where the pilot stands. Nothing is announced
// when Apply finds no use for it.
bool ArenaSupplies::Use(Fighter& pilot, int32_t rid, Vec3 place) {
    if (!Apply(pilot, *StaticDataManager::instance().GetSupply(rid))) return false;
    pb::SceneItemAutoPickDTO pick;
    pick.set_playeruid(pilot.Uid());
    pick.set_itemrid(rid);
    pick.set_itemposx(place.x);
    pick.set_itemposy(place.y);
    pick.set_itemposz(place.z);
    Arena& arena = match.The<Arena>();
    arena.scene.sceneItemAutoPickTrigger = pick;
    arena.Tell(&arena.scene.sceneItemAutoPickTrigger);
    return true;
}

// The first value above 0 decides what the supply does, in the order repair, energy, score. Repair
// needs a titan that he drives and must really restore something. Score is always of use.
bool ArenaSupplies::Apply(Fighter& pilot, const fbs::Supply& supply) {
    if (supply.TitanHpPlus() > 0) {
        Titan* titan = match.The<Titans>().DrivenBy(pilot);
        return titan && match.The<Titans>().Repair(*titan, supply.TitanHpPlus()) > 0;
    }
    if (supply.TitanEnergyPlus() > 0) {
        const int32_t before = pilot.record->titanEnergy;
        match.The<TitanCalls>().GiveEnergy(pilot, supply.TitanEnergyPlus());
        // Compares the energy itself, so a pilot who gained none leaves the supply for others.
        return pilot.record->titanEnergy > before;
    }
    match.The<Scores>().Add(pilot, supply.TitanScorePlus());
    return true;
}

// Asks in the same order as Apply, so that the wait belongs to the effect that was given.
float ArenaSupplies::SecondsWithout(const fbs::Supply& supply) const {
    const Row config = match.The<Arena>().config;
    return static_cast<float>(supply.TitanHpPlus() > 0       ? config->TitanHpDuration()
                              : supply.TitanEnergyPlus() > 0 ? config->TitanEnergyDuration()
                                                             : config->TitanScoreDuration());
}

} // namespace practice
