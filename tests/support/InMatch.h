#pragma once

// The whole game, with a player who is sent into battle royales of the practice server. Each begins in the lobby:
//
//     BoardThePlane();
//     Land();
//     Play("hold w for 2");
//     EXPECT_EQ(Host().playerState(), varno::E_PLAYER_ST_STAND);

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "practice/match/Match.h"

#include "support/InLobby.h"

struct InMatch : InLobby {
    // Until the loading screen is there.
    static void BeginToLoad() {
        Play("touch VarNoBtn \n touch SoloBtn \n touch \"Start without\" \n wait until LoadingPanel within 15");
    }
    // Until he may jump.
    static void BoardThePlane() { Play("play tests/journeys/steps/into-the-plane.play"); }
    static void Land() { Play("play tests/journeys/steps/land.play"); }
    static void GiveUp() { Play("play tests/journeys/steps/give-up.play"); }

    static varno::JovPlayerManager& Players() { return varno::JovPlayerManager::instance(); }
    static varno::JovAbstractPlayer& Host() { return *Players().HostPlayer()->playerEntity(); }
    static practice::Match& Referee() { return *varno::Practice::Server().matches.Of(Account()); }
    // The player as the server knows him.
    static practice::Fighter& Person() { return Referee().people.front()->fighter; }
};
