/*
 * Once a second works out who is taking each stronghold, moves the claims of the two teams and
 * gives points to the owners. After all of them have been counted, Scores is asked whether a side
 * has won. A claim is a progress from 0 to 1 for each team, kept apart from the status, which
 * names the owner.
 */
#include "practice/match/arena/Strongholds.h"

#include "practice/match/arena/Scores.h"
#include "practice/match/titan/TitanCalls.h"

#include "battle_generated.h"
#include "titan_generated.h"

namespace practice {

namespace {

constexpr int32_t heldByNobody = -1;

} // namespace

Strongholds::Strongholds(Match& match) : match(match), arena(match.The<Arena>()) {
    for (const Ground::Mark& mark : match.ground.strongholds) {
        arena.scene.strongHolds.Add(mark.uid, MakeShared<StrongHoldPM>(mark.uid, heldByNobody));
    }
    match.secondPassed.Add(this, &Strongholds::PassSecond);
}

void Strongholds::PassSecond() {
    if (match.isDecided) return;
    for (const Ground::Mark& mark : match.ground.strongholds) {
        StrongHoldPM& stronghold = *arena.scene.strongHolds.Get(mark.uid);
        // Claims move before points are given, so a new owner earns in the very second he takes
        // it.
        if (const std::vector<Fighter*> takers = TakersOf(mark); !takers.empty()) Press(stronghold, takers);
        if (stronghold.status == heldByNobody) continue;
        int32_t& score = stronghold.status == 0 ? arena.scene.teamAOccupyScore : arena.scene.teamBOccupyScore;
        score += arena.config->PointIntegral();
    }
    arena.Tell();
    match.The<Scores>().EndIfWon();
}

std::vector<Fighter*> Strongholds::TakersOf(const Ground::Mark& mark) const {
    std::vector<Fighter*> inside;
    for (Fighter* pilot : arena.Pilots()) {
        // Height does not count: who is above or below the mark is inside as well.
        const float distance = glm::length(ProjectOnPlane(pilot->Position() - mark.position, Up));
        if (!pilot->IsAlive() || distance >= mark.radius) continue;
        // Those inside so far are all of one side, so comparing with the first is enough. One
        // enemy empties the list, and the claims then rest as they are.
        if (!inside.empty() && pilot->IsEnemyOf(*inside.front())) return {};
        inside.push_back(pilot);
    }
    return inside;
}

// With an OccupyTime of 10 a step is about 0.1. An enemy claim of 0.5 loses 0.2 a second and is
// gone after three, and from the next second the own claim takes ten to fill.
void Strongholds::Press(StrongHoldPM& stronghold, const std::vector<Fighter*>& takers) {
    const int32_t team = takers.front()->record->myTeamIndex;
    float& ours = team == 0 ? stronghold.currentTeamAProgress : stronghold.currentTeamBProgress;
    float& theirs = team == 0 ? stronghold.currentTeamBProgress : stronghold.currentTeamAProgress;
    // A little more, or the sum of the steps might fall short by a rounding error.
    const float step = 1 / std::max(arena.config->OccupyTime(), 1.0f) + 1e-5f;

    if (theirs > 0) {
        theirs = std::max(0.0f, theirs - 2 * step);
        arena.Tell();
        // The old owner keeps the place, and earns by it, until his claim is wholly gone.
        if (theirs == 0) stronghold.status = heldByNobody;
        return;
    }
    ours = std::min(1.0f, ours + step);
    // The client shows a new owner when its ring has caught up, so the progress goes first.
    arena.Tell();
    // A full claim is rewarded only when the owner changes. A team that refills its claim on a
    // place it still holds gets nothing for it.
    if (ours < 1 || std::exchange(stronghold.status, team) == team) return;
    for (Fighter* taker : takers) {
        match.The<Scores>().Add(*taker, arena.config->StrongholdIntegral());
        match.The<TitanCalls>().GiveEnergy(*taker, arena.config->TitanEnergyStronghold());
    }
}

} // namespace practice
