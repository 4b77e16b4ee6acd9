#pragma once

#include "protocol/ModelFields.h"

namespace varno {

// A point that the teams fight for.
struct StrongHoldPM {
    int32_t uid = 0;
    int32_t status = 0; // the team that holds it, or -1
    float currentTeamAProgress = 0;
    float currentTeamBProgress = 0;
};

// What a match between teams with titans has.
struct TitanScenePM {
    static constexpr int32_t cacheId = 35001;

    int32_t fightCountdown = 0; // seconds left
    Whole<pb::TitanFightResultDTO> titanResult;
    Whole<pb::SceneItemAutoPickDTO> sceneItemAutoPickTrigger;
    int32_t winTeam = 0;
    Whole<pb::FightSubstituteDTO> substituteTrigger; // players who take the places of others
    Whole<pb::TitanTeamDataDTO> teamData;
    Elements<StrongHoldPM> strongHolds;
    int32_t teamAOccupyScore = 0;
    int32_t teamBOccupyScore = 0;
    Whole<pb::TitanKillDetailReportDTO> killDetailReport; // who killed the player at this device, and how
};

} // namespace varno
