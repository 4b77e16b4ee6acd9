#pragma once

// The whole game, with a player in the lobby who is sent into a titan match:
//
//     Enter("for strongholds");
//     CallTheTitan();

#include "battle/entity/JovAbstractActivity.h"
#include "practice/match/titan/Titans.h"

#include "support/InMatch.h"

struct InArena : InMatch {
    static void Enter(const std::string& mode = "of teams") {
        Play("let the next titan match be " + mode + "\n play tests/journeys/steps/into-the-arena.play \n wait 1");
    }
    // Until it has its weapon.
    static void CallTheTitan() {
        Play(R"(fill the titan energy
                wait 0.5
                touch TitanRoot/TitanBtn
                wait until touchable CameraBtn
                wait 1.5)");
    }

    static practice::Titan& HisTitan() {
        return Referee().The<practice::Titans>().all.At(Person().record->spawnTitan->uid);
    }
    static varno::JovAbstractPlayer& EntityOf(int32_t uid) { return *Players().GetPlayer(uid)->playerEntity(); }
};
