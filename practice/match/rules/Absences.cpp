#include "practice/match/Rules.h"
#include "practice/match/titan/Titans.h"

#include "protocol/Quantisers.h"

#include "varno_protocol_generated.h"

namespace practice {

namespace {

using enum fb::PlayerState;

// Of the EEntityMotionState: walks, runs, sprints.
constexpr int32_t paces = 0b111000;
// An upload that is late is none that is missing.
constexpr float secondsOfTheWay = 0.3f;

void StandStill(Match& match, Fighter& fighter) {
    fighter.motion.Velocity = compressed_linear_velocity().VectorToI32(Vec3(0));
    if (!(fighter.record->playerMotionState & paces)) return;
    fighter.record->playerMotionState &= ~paces;
    match.news.OfPlayer(fighter.Uid());
}

// His client has no say in it any more, should it still tell where he was before.
void GlideDown(Match& match, Fighter& fighter, float seconds) {
    constexpr float speed = 8;
    const fb::PlayerState state = fighter.State();
    if (state != PLAYER_ST_PARACHUTING && state != PLAYER_ST_FALLING && state != PLAYER_ST_RISING) return;
    const Vec3 here = fighter.Position(), ground(here.x, match.ground.FootingAt(here.x, here.z), here.z);
    const bool hasLanded = here.y - ground.y <= speed * seconds;
    fighter.Put(hasLanded ? ground : here - Up * speed * seconds, fighter.Yaw(), hasLanded ? Vec3(0) : -Up * speed);
    fighter.frameOfPlacing = match.Frame();
    if (hasLanded) match.SetState(fighter, match.ground.IsAfloat(ground) ? PLAYER_ST_SWIM : PLAYER_ST_STAND);
}

} // namespace

void RuleAbsences(Match& match) {
    match.ticked.Add(&match, [&match](float seconds) {
        // Alone, he finds everything as he left it.
        if (match.people.size() < 2) return;
        for (auto& [uid, fighter] : match.fighters) {
            const Person* mover = match.MoverOf(fighter);
            if (!mover || mover->secondsUnheard < secondsOfTheWay || !fighter.record->gameStatus) continue;
            if (Titan* titan = match.The<Titans>().DrivenBy(fighter)) titan->Put(titan->Position(), titan->motion.quat);
            if (fighter.IsSeated()) continue;
            StandStill(match, fighter);
            if (!mover->link) GlideDown(match, fighter, seconds);
        }
    });
}

} // namespace practice
