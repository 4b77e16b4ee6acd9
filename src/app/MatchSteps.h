#pragma once

#include "engine/play/Script.h"

namespace practice {
class Match;
class Stage;
struct Fighter;
} // namespace practice

namespace varno {

// What a script can have the practice server do in a match, and ask it of the player.
void AddMatchSteps();
void AddZoneSteps();
void AddTitanSteps();
void AddArenaSteps();
void AddDecentPlayer();

// The one that the player is in. Throws when there is none.
practice::Match& ScriptsMatch();
practice::Fighter& ScriptsFighter();
practice::Stage ScriptsStage();
// Who was last made to stand.
practice::Fighter& ScriptsEnemy();
// How he must look to have that in the middle of the picture.
engine::Vec3 EulerTowards(engine::Vec3 target);

int32_t WholeNumber(engine::Words& words);
// With "30", "less than 30" or "more than 30".
engine::Script::Finding Compare(int32_t number, engine::Words& words);

} // namespace varno
