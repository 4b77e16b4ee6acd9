/*
 * Places the pilots when it is made, and brings each back some time after his death. A death
 * starts the timer of that pilot, the ticks advance it, and when it runs out Raise places, heals
 * and rearms him. The report about the killer goes out at once, and a copy is kept by uid, since
 * the scene has one field for it, which is filled anew for each person the match is shown to.
 */
#include "practice/match/arena/Rebirths.h"

#include "practice/match/arena/Arena.h"
#include "practice/match/arena/Outfits.h"
#include "practice/match/titan/Titans.h"

#include "battle_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

#include <algorithm>

namespace practice {

Rebirths::Rebirths(Match& match) : match(match) {
    for (auto& [uid, fighter] : match.fighters) Place(fighter);
    match.died.Add(this, &Rebirths::OnDeath);
    match.ticked.Add(this, &Rebirths::Advance);
    match.showing.Add(this, [this](Person& person) {
        this->match.The<Arena>().scene.killDetailReport = reports[person.fighter.Uid()];
    });
}

void Rebirths::Place(Fighter& pilot) {
    const Arena& arena = match.The<Arena>();
    const std::vector<Ground::Spot>& spots =
        arena.IsSolo() ? match.ground.spawns : match.ground.teams.at(static_cast<size_t>(pilot.record->myTeamIndex));
    // How far the nearest pilot who matters is from the spot, and 60 at most. With an enemy at 25
    // and a team mate at 10 it is 25, but a mate at 3 makes it 3.
    const auto room = [&](const Ground::Spot& spot) {
        // A team mate only takes the place that he stands on.
        constexpr float elbowRoom = 4, outOfReach = 60;
        float least = outOfReach;
        for (const Fighter* other : arena.Pilots()) {
            const float distance = glm::distance(other->Position(), spot.position);
            if (other == &pilot || !other->IsAlive() || (!other->IsEnemyOf(pilot) && distance > elbowRoom)) continue;
            least = std::min(least, distance);
        }
        return least;
    };
    // Among equals the first in the list wins, so with nobody within 60 of several spots the
    // earliest of them is taken. The list must not be empty.
    const Ground::Spot spot = std::ranges::max(spots, {}, room);
    pilot.Put(spot.position, spot.yaw);
    pilot.frameOfPlacing = match.Frame();
    pilot.record->pos = spot.position;
    pilot.record->quat = pilot.motion.quat;
}

void Rebirths::OnDeath(Fighter& dead, const Blow& blow) {
    if (dead.person) ReportKiller(*dead.person, blow);
    // The timer holds a reference to the fighter, who must therefore outlive it.
    waiting[dead.Uid()].Start(match.The<Arena>().config->RebornTime(), [this, &dead] { Raise(dead); });
}

void Rebirths::ReportKiller(Person& victim, const Blow& blow) {
    // Who dies without an attacker is reported as his own killer.
    const Fighter& killer = blow.attacker ? *blow.attacker : victim.fighter;
    pb::TitanKillDetailReportDTO report;
    report.set_killeruid(killer.Uid());
    report.set_killertype(blow.cause);
    report.set_firearmrid(blow.weaponRid);
    report.set_firearmlevel(killer.LevelOf(blow.weaponRid));
    if (const Titan* titan = match.The<Titans>().DrivenBy(killer)) {
        report.set_titanrid(titan->record->rid);
        report.set_titanlevel(titan->level->Level());
        report.set_titanskillrid(titan->record->carriedSkillRId);
    }
    Arena& arena = match.The<Arena>();
    reports[victim.fighter.Uid()] = arena.scene.killDetailReport = report;
    arena.TellTo(victim, arena.scene.killDetailReport);
}

void Rebirths::Raise(Fighter& pilot) {
    // A pilot who was dismissed while he waited has a gameStatus of 0 and stays down.
    if (match.isDecided || !pilot.record->gameStatus) return;
    Place(pilot);
    pilot.record->hp = pilot.record->maxHp;
    Rearm(pilot);
    pilot.safeUntil = match.SecondsRun() + match.The<Arena>().config->RebornGodTime();
    // The client takes the place from the record when it hears of the state.
    match.news.OfPlayer(pilot.Uid());
    match.SetState(pilot, fb::PlayerState::PLAYER_ST_REBORN);
    // The others are on their feet with their next upload.
    if (match.IsMovedByClient(pilot)) return;
    // The timer that has just run out serves again, for the half second until he stands.
    waiting[pilot.Uid()].Start(0.5f, [this, &pilot] { match.SetState(pilot, fb::PlayerState::PLAYER_ST_STAND); });
}

void Rebirths::Advance(float seconds) {
    for (auto& [uid, timer] : waiting) timer.Advance(seconds);
}

} // namespace practice
