/*
 * Changes a running match directly, through the same rules that the game uses, with one fighter as
 * the point of reference. Ahead turns a distance into a place before him, and the methods that put
 * something down build on it. Enemies, mates and vehicles are not created but picked from those
 * the match already has; if none fits, a GameError is thrown. The rules are fetched from the
 * match, so it must be of a kind that has adopted them.
 */
#include "practice/match/Stage.h"

#include "practice/match/arena/ArenaBots.h"
#include "practice/match/rules/belongings/Backpack.h"
#include "practice/match/rules/belongings/Belongings.h"
#include "practice/match/rules/bots/Bots.h"
#include "practice/match/rules/bots/Marksman.h"
#include "practice/match/rules/fighting/Damage.h"

#include "data/StaticDataManager.h"
#include "practice/match/rules/vehicles/Vehicles.h"

#include "battle_generated.h"

#include "varno_pb.pb.h"

namespace practice {

// Goes by his yaw alone, then replaces the height: footing at the new place plus his own height
// above the land. On a floor at 13 over land at 10, a place whose land is at 8 gets 8 + 3 = 11.
// While seated he adds nothing, or things would hang in the air below a plane.
Vec3 Stage::Ahead(float metres) const {
    const Vec3 here = person.Position();
    Vec3 there = here + FromEuler(0, person.Yaw(), 0) * Forward * metres;
    const float aboveLand = person.IsSeated() ? 0 : here.y - match.ground.FootingAt(here.x, here.z);
    there.y = match.ground.FootingAt(there.x, there.z) + aboveLand;
    return there;
}

// The small random shift keeps goods laid from the same stand from lying in one point. It draws
// from the match's own generator, so each call moves the seeded sequence on.
int32_t Stage::Lay(Goods goods) {
    const Vec2 aside = match.random.InDisc() * 0.4f;
    return match.The<Loot>().Lay(goods, Ahead(1) + Vec3(aside.x, 0, aside.y));
}

int32_t Stage::LayParcel(const std::vector<Goods>& content) {
    const int32_t rid = StaticDataManager::instance().GetFightSceneConfig()->PlayerDeadDropPackageRid();
    return match.The<Loot>().LayParcel(rid, content, Ahead(1));
}

// Arms and strips the enemy before he is handed over to act, so that he does not start with his
// old things. A dummy is not handed over at all.
Fighter& Stage::Summon(Role role, float metresAhead) {
    if (match.IsInArena()) return SummonPilot(role, metresAhead);
    constexpr int32_t rifle = 13001;
    Bots& bots = match.The<Bots>();
    Marksman& marksman = match.The<Marksman>();
    Fighter* enemy = role == Role::Marksman ? marksman.him : bots.Spare();
    if (!enemy || !enemy->IsAlive()) throw GameError("this match has no such enemy left");

    bots.Place(*enemy, Ahead(metresAhead), person.Yaw() + (role == Role::Marksman ? 90 : 180));
    for (const auto& [slot, worn] : enemy->record->equipmentSlot) TakeArmour(match, *enemy, slot);
    // Who already carries the rifle keeps it as it is, without new ammunition.
    if (enemy->WeaponIn(firearmSlots[0])->rid != rifle) {
        TakeWeapon(match, *enemy, firearmSlots[0]);
        GiveWithAmmunition(match, *enemy, rifle);
    }
    if (role == Role::Bot) bots.HandOver(*enemy);
    if (role == Role::Marksman) marksman.isEager = true;
    return *enemy;
}

// In an arena the enemy keeps his own outfit, and there is no marksman to be had.
Fighter& Stage::SummonPilot(Role role, float metresAhead) {
    ArenaBots& bots = match.The<ArenaBots>();
    Fighter* enemy = bots.Spare();
    if (!enemy || role == Role::Marksman) throw GameError("this match has no such enemy left");
    enemy->Put(Ahead(metresAhead), person.Yaw() + 180);
    enemy->safeUntil = 0;
    if (role == Role::Bot) bots.Wake(*enemy);
    return *enemy;
}

// The number is lowered only for a mate, since the tests before it must pass first: for 2, the
// first mate makes it 1 and the second makes it 0 and is returned. Dead mates count too.
Fighter& Stage::Mate(int32_t number) const {
    for (auto& [uid, fighter] : match.fighters) {
        if (!fighter.IsEnemyOf(person) && &fighter != &person && --number == 0) return fighter;
    }
    throw GameError("the player has no such team mate");
}

// Needs Bots, which a battle royale adopts; a titan match has ArenaBots instead.
void Stage::Bring(Fighter& mate, float metresAhead) {
    match.The<Bots>().Place(mate, Ahead(metresAhead), person.Yaw() + 180);
}

void Stage::Strike(Fighter& attacker, Fighter& victim, bool finishing) {
    const Blow blow{.damage = 1e5,
                    .attacker = &attacker,
                    .weaponRid = attacker.WeaponInHand() ? attacker.WeaponInHand()->rid : 0,
                    .cause = pb::KILL_BY_WEAPON};
    // Hurt leaves it to the damage rules what becomes of him, while Kill ends him directly. The
    // dead are left alone.
    if (victim.IsAlive()) finishing ? Kill(match, victim, blow) : Hurt(match, victim, blow);
}

// The distance is measured from the person, not from the fighter given. Whoever is returned is an
// enemy of both.
Fighter& Stage::EnemyOf(const Fighter& fighter) const {
    const auto distanceOf = [&](const Fighter& each) { return glm::distance(each.Position(), person.Position()); };
    Fighter* farthest = nullptr;
    for (auto& [uid, each] : match.fighters) {
        if (!each.IsAlive() || !each.IsEnemyOf(fighter) || !each.IsEnemyOf(person)) continue;
        if (!farthest || distanceOf(each) > distanceOf(*farthest)) farthest = &each;
    }
    if (!farthest) throw GameError("this match has no such enemy left");
    return *farthest;
}

Vehicle& Stage::Park(int32_t rid, float metresAhead) {
    Vehicles& vehicles = match.The<Vehicles>();
    for (auto& [uid, vehicle] : vehicles.all) {
        // Vehicles within 100 metres are passed over, so a second call does not take away the one
        // just parked before him.
        const bool isNear = glm::distance(vehicle.Position(), person.Position()) < 100;
        if (vehicle.record->rid != rid || vehicle.record->driveAmount > 0 || !vehicle.Works() || isNear) continue;
        vehicles.Park(vehicle, Ahead(metresAhead), person.Yaw());
        vehicles.Tell(vehicle);
        return vehicle;
    }
    throw GameError("this match has no such vehicle left");
}

// Each worn piece, weapon and mounted attachment adds one, on top of what the backpack holds.
int32_t Stage::CountOwned(int32_t rid) const {
    int32_t count = CountInBackpack(person, rid);
    for (const auto& [slot, worn] : person.record->equipmentSlot) count += worn->rid == rid;
    for (const auto& [slot, weapon] : person.record->weaponSlot) {
        count += (weapon->rid == rid) + CountMounted(*weapon, rid);
    }
    return count;
}

int32_t Stage::CountMounted(const WeaponPM& weapon, int32_t rid) {
    int32_t count = 0;
    for (const auto& [type, mounted] : weapon.slots) count += mounted->rid == rid;
    return count;
}

} // namespace practice
