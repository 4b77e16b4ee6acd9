// How the player stands in a titan match.
#include "support/InArena.h"

namespace varno {
namespace {

using Scores = InArena;

TEST_F(Scores, ThoseOfOthersLeaveHisOwnAsItIs) {
    Enter("solo");
    practice::Match& match = Referee();
    for (auto& [uid, fighter] : match.fighters) {
        if (fighter.person) continue;
        fighter.record->score = 5;
        match.news.OfPlayer(uid);
    }
    Play("wait 0.5 \n expect \"0\" in ScoreRoot/ScoreText");
    // The one who comes has the score of the one who goes.
    Play("let an enemy be replaced \n wait 0.5 \n expect \"0\" in ScoreRoot/ScoreText");
    Play("let the player score 1 \n wait until \"1\" in ScoreRoot/ScoreText");
}

} // namespace
} // namespace varno
