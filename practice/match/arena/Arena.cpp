/*
 * Picks the row of the titan table that fits the fight mode, begins the titan scene with its fight
 * time, and lists who takes part. The constructor marks all fighters as playing before it lists
 * the teams, since Pilots goes by that mark and ListTeams by Pilots.
 */
#include "practice/match/arena/Arena.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace practice {

Row<fbs::TitanGenericConfig> Arena::ConfigOf(int32_t mode) {
    const Row all = StaticDataManager::instance().GetTitanFightConfig();
    if (mode == pb::TITAN_TEAM) return all->TitanTeamConfig();
    if (mode == pb::TITAN_SOLO) return all->TitanSoloConfig();
    if (mode == pb::TITAN_STRONGHOLD) return all->TitanStrongholdConfig();
    return {};
}

// The mode must be one of the three that ConfigOf knows, as the config is read at once to begin
// the scene.
Arena::Arena(Match& match) : config(ConfigOf(match.scene.fightMode)), scene(*match.titanFight), match(match) {
    match.titanFight.Begin({.fightCountdown = config->FightTime()});
    for (auto& [uid, fighter] : match.fighters) fighter.record->gameStatus = 1;
    match.scene.isHostPlayerSpawned = true;
    ListTeams();
}

bool Arena::IsSolo() const { return match.scene.fightMode == pb::TITAN_SOLO; }

bool Arena::HasStrongholds() const { return match.scene.fightMode == pb::TITAN_STRONGHOLD; }

std::vector<Fighter*> Arena::Pilots() const {
    std::vector<Fighter*> pilots;
    for (auto& [uid, fighter] : match.fighters) {
        if (fighter.record->gameStatus) pilots.push_back(&fighter);
    }
    return pilots;
}

void Arena::ListTeams() {
    pb::TitanTeamDataDTO list;
    for (const Fighter* pilot : Pilots()) {
        const int32_t team = pilot->record->myTeamIndex;
        // A team's index is also its place in the list, so gaps are filled: if the first pilot is
        // of team 2, teams 0 and 1 are added empty before it.
        while (list.teams_size() <= team) {
            const int32_t next = list.teams_size();
            list.add_teams()->set_teamindex(next);
        }
        list.mutable_teams(team)->add_member(pilot->Uid());
    }
    scene.teamData = list;
}

} // namespace practice
