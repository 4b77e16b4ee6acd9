/*
 * Exchanges one pilot for a new bot in the middle of a match. There are two ways to Replace:
 * deserters are queued and tried every second, while the enemy with the lowest score is replaced
 * once, some time after he dies. Replace first takes the leaver out, then enlists, arms and places
 * the comer, and last tells the clients who stands for whom. Apart from that, the clock of a lone
 * person may be shortened at the start, as if he had come late.
 */
#include "practice/match/arena/Substitutes.h"

#include "practice/lobby/Teams.h"
#include "practice/match/Roster.h"
#include "practice/match/arena/Arena.h"
#include "practice/match/arena/Outfits.h"
#include "practice/match/arena/Rebirths.h"
#include "practice/match/titan/TitanCalls.h"

#include "battle_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

#include <algorithm>

namespace practice {

// In peace isDone is true from the beginning, so no enemy gives up, but deserters are still
// replaced.
Substitutes::Substitutes(Match& match, bool peace) : match(match), isDone(peace) {
    match.died.Add(this, &Substitutes::OnDeath);
    match.ticked.Add(this, [this](float seconds) { leaving.Advance(seconds); });
    match.deserted.Add(this, [this](Fighter& leaver) { deserters.push_back(&leaver); });
    match.secondPassed.Add(this, &Substitutes::ReplaceDeserters);
    constexpr float shareOfLateMatches = 0.15f;
    // A team begins together.
    if (peace || match.people.size() > 1 || !Teams::IsAlone(match.people.front()->account)) return;
    if (match.RandomOfItsOwn("late").Float() < shareOfLateMatches) LetPersonComeLate();
}

void Substitutes::LetPersonComeLate() {
    Arena& arena = match.The<Arena>();
    // The exchange sees to it that the clock is shortened once, however often this is called.
    if (!std::exchange(personCameLate, true)) arena.scene.fightCountdown -= arena.config->SupplementStartTime();
}

void Substitutes::OnDeath(Fighter& dead, const Blow&) {
    const Arena& arena = match.The<Arena>();
    const int32_t now = ToInteger(match.SecondsRun());
    if (isDone || now < arena.config->SupplementStartTime() || now >= arena.config->SupplementEndTime()) return;
    // Equals are not worse: if the enemies have 20, 20 and 35 points, either of the first two may
    // go when he dies.
    const auto doesWorse = [&](const Fighter* other) {
        return match.IsEnemyOfAll(*other) && other->record->score < dead.record->score;
    };
    if (!match.IsEnemyOfAll(dead) || std::ranges::any_of(arena.Pilots(), doesWorse)) return;
    isDone = true;
    // Half the time of a rebirth, so that he is exchanged while he still lies dead. Rebirths finds
    // his gameStatus at 0 later and does not raise him.
    leaving.Start(arena.config->RebornTime() / 2, [this, &dead] { Replace(dead); });
}

// As soon as everybody would hear of it.
void Substitutes::ReplaceDeserters() {
    // Replace may return without having done anything. The gameStatus tells: whoever still has one
    // stays in the list and is tried again in the next second.
    std::erase_if(deserters, [this](Fighter* leaver) {
        Replace(*leaver);
        return !leaver->record->gameStatus;
    });
}

void Substitutes::Replace(Fighter& leaver) {
    // A client that is away would never hear of it.
    const auto hears = [](const auto& person) { return person->link && person->isListening; };
    if (match.isDecided || !std::ranges::all_of(match.people, hears)) return;
    // The leaver's team and score can still be read after this, because his record is kept.
    Dismiss(leaver);
    Fighter& comer = match.Enlist(EnrolSubstitute(match.scene, leaver.record->myTeamIndex));
    comer.record->gameStatus = 1;
    comer.record->score = leaver.record->score;
    match.news.OfPlayer(comer.Uid());
    OutfitBot(match, comer);
    match.The<Rebirths>().Place(comer);
    match.The<Titans>().Tell(match.The<TitanCalls>().Equip(comer));
    match.news.OfPlayer(comer.Uid());
    match.news.OfScene(match.scene.objIDMap);

    pb::FightSubstituteDTO trigger;
    pb::SubstituteData& change = *trigger.add_substitutes();
    change.set_playertoreplace(leaver.Uid());
    change.set_playertoadd(comer.Uid());
    change.set_playerobjidtoadd(comer.objID);
    Arena& arena = match.The<Arena>();
    arena.ListTeams();
    arena.Tell();
    arena.scene.substituteTrigger = trigger;
    arena.Tell(&arena.scene.substituteTrigger);

    // The list is changed in a copy and put back whole, the comer in the leaver's place. If the
    // leaver is not in it, it stays as it was.
    std::vector<int32_t> near = *match.scene.aoi;
    std::ranges::replace(near, leaver.Uid(), comer.Uid());
    match.scene.aoi = near;
    match.news.OfScene(match.scene.aoi);
}

// His record stays, since the client finds his titan by it.
void Substitutes::Dismiss(Fighter& leaver) {
    Titans& titans = match.The<Titans>();
    // The leaver must have been given a titan, or there is none to find here.
    Titan& titan = titans.all.At(leaver.record->spawnTitan->uid);
    titans.Unseat(titan);
    titans.Show(titan, false);
    match.SetState(leaver, fb::PlayerState::PLAYER_ST_DEAD);
    leaver.record->gameStatus = 0;
    match.news.OfPlayer(leaver.Uid());
}

} // namespace practice
