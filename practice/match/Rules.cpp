/*
 * Puts together the rules of a match. Each of the three public functions first runs RuleFighting
 * for the common part, then adds what its kind of match needs. The order of the calls matters: a
 * rule has to be adopted before others fetch it with The, and before anything is scattered or
 * handed out through it. The terms reach the rules here, above all `peace`, which goes to those
 * that could hurt somebody by chance.
 */
#include "practice/match/Rules.h"

#include "practice/match/Match.h"
#include "practice/match/arena/ArenaBots.h"
#include "practice/match/arena/ArenaDrops.h"
#include "practice/match/arena/ArenaSupplies.h"
#include "practice/match/arena/ChipTasks.h"
#include "practice/match/arena/Idleness.h"
#include "practice/match/arena/Outfits.h"
#include "practice/match/arena/Rebirths.h"
#include "practice/match/arena/Scores.h"
#include "practice/match/arena/Strongholds.h"
#include "practice/match/arena/Substitutes.h"
#include "practice/match/rules/Signals.h"
#include "practice/match/rules/belongings/Belongings.h"
#include "practice/match/rules/belongings/Loot.h"
#include "practice/match/rules/bots/Bots.h"
#include "practice/match/rules/bots/Marksman.h"
#include "practice/match/rules/bots/Skirmishes.h"
#include "practice/match/rules/ending/Standings.h"
#include "practice/match/rules/fighting/Buffs.h"
#include "practice/match/rules/fighting/Grenades.h"
#include "practice/match/rules/fighting/KnockDowns.h"
#include "practice/match/rules/fighting/Skills.h"
#include "practice/match/rules/island/AirDrops.h"
#include "practice/match/rules/island/Bombs.h"
#include "practice/match/rules/island/Plane.h"
#include "practice/match/rules/island/Zone.h"
#include "practice/match/rules/vehicles/Seats.h"
#include "practice/match/rules/vehicles/Vehicles.h"
#include "practice/match/titan/TitanCalls.h"
#include "practice/match/titan/TitanDrops.h"

#include "data/StaticDataManager.h"

#include "economy_generated.h"

namespace practice {

namespace {

// What every kind of match has.
void RuleFighting(Match& match, const Terms& terms) {
    // Has to come before all rules, since whatever they draw from match.random while being set up
    // must follow the seed. Seed 0 is replaced by a random one of at least 1.
    match.random = Random(terms.seed ? terms.seed : Random::Shared().Int(1, INT32_MAX));
    match.Adopt<Loot>();
    RulePicking(match);
    RuleAttachments(match);
    RuleFirearms(match);
    match.Adopt<Grenades>();
    RuleSupplies(match);
    RuleFalls(match);
    RuleDoors(match);
    match.Adopt<Signals>();
    RuleAbsences(match);
    match.Adopt<Buffs>();
    match.Adopt<Skills>();
    match.Adopt<Vehicles>();
    match.Adopt<Seats>();
    match.Adopt<Titans>();
    // Last, since it takes commands away from the others.
    RuleTitanWeapons(match);
}

// What a video or gold has bought him for this match.
void HandOutAdvertSupply(Match& match, Person& person) {
    auto& player = person.account.player;
    // The exchange clears the account's entry while reading it, so the supply is given for one
    // match only. A rid without a row gives nothing.
    const Row supply = StaticDataManager::instance().getAdvertisement(std::exchange(player->advSupplyRId, 0));
    if (!supply) return;
    GiveWithAmmunition(match, person.fighter, supply->SupplyID(), supply->Count());
    player.Tell();
}

} // namespace

void RuleTutorial(Match& match, const Terms& terms) {
    RuleFighting(match, terms);
    RuleShootingRange(match);
    RuleLastOneStanding(match);
}

void RuleBattleRoyale(Match& match, const Terms& terms) {
    RuleFighting(match, terms);
    // Before the plane, which shows their common model.
    match.Adopt<Zone>(terms.peace);
    match.Adopt<Plane>();
    match.Adopt<Bombs>(terms.peace);
    match.Adopt<AirDrops>(terms.peace);
    // Only a number for the client: these players are not enrolled and have no fighter.
    match.scene.fakePlayerCount = terms.invented;
    match.Adopt<Bots>(terms.peace);
    match.Adopt<Marksman>();
    RuleLastOneStanding(match);
    match.Adopt<KnockDowns>();
    match.Adopt<Skirmishes>();
    match.Adopt<Standings>();
    // Loot and Vehicles were adopted in RuleFighting, so they can be fetched here.
    match.The<Loot>().Scatter(terms.items);
    match.The<Vehicles>().Scatter();
    for (const auto& person : match.people) HandOutAdvertSupply(match, *person);
    match.Adopt<TitanDrops>(terms.peace);
}

void RuleTitanMatch(Match& match, const Terms& terms) {
    RuleFighting(match, terms);
    // Comes first because its config is handed to TitanCalls, and because it decides at the end
    // whether there are strongholds.
    const Arena& arena = match.Adopt<Arena>();
    for (const auto& person : match.people) OutfitPerson(match, *person);
    // Before their titans, which go by their minds.
    match.Adopt<ArenaBots>(terms.peace);
    match.Adopt<TitanCalls>(arena.config);
    match.Adopt<Rebirths>();
    // One rule for each person, not one for the match. The raw pointer stays good while
    // match.people owns the person, even if that vector grows.
    for (const auto& person : match.people) match.Adopt<ChipTasks>(person.get());
    match.Adopt<Scores>();
    match.Adopt<ArenaSupplies>();
    match.Adopt<ArenaDrops>(terms.peace);
    match.Adopt<Idleness>();
    match.Adopt<Substitutes>(terms.peace);
    if (arena.HasStrongholds()) match.Adopt<Strongholds>();
}

} // namespace practice
