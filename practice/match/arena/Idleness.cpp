/*
 * Counts for each person the seconds in which he was busy and those in which he was idle, and
 * judges from both whether he merely stood by. One must move, do damage or guard a stronghold to
 * be busy.
 */
#include "practice/match/arena/Idleness.h"

#include "practice/match/arena/Arena.h"

#include <algorithm>

namespace practice {

Idleness::Idleness(Match& match) : match(match) {
    for (const auto& person : match.people) {
        // Starts from where he stands, or the first second would take the way from the origin for
        // a movement.
        diligence[person->fighter.Uid()] = {.place = person->fighter.Position()};
    }
    match.secondPassed.Add(this, &Idleness::PassSecond);
}

void Idleness::PassSecond() {
    for (auto& [uid, his] : diligence) {
        const Fighter& person = match.fighters.At(uid);
        const Vec3 place = person.Position();
        const bool hasMoved = glm::distance(std::exchange(his.place, place), place) > 0.5f;
        const bool hasHurt = std::exchange(his.damageDealt, person.damageDealt) < person.damageDealt;
        const bool guards = match.The<Arena>().HasStrongholds() &&
                            std::ranges::any_of(match.ground.strongholds, [&](const Ground::Mark& mark) {
                                return glm::distance(mark.position, place) < mark.radius;
                            });
        // Place and damage are kept up to date for the dead too, but their seconds count for
        // neither side.
        if (person.IsAlive()) ++(hasMoved || hasHurt || guards ? his.busySeconds : his.idleSeconds);
    }
}

bool Idleness::HasStoodBy(const Fighter& person) const {
    constexpr int32_t forgivenSeconds = 120, idleForEachBusy = 4;
    const Diligence& his = diligence.At(person.Uid());
    // With 20 busy seconds the limit is 120, as 4 times 20 is less; with 50 it is 200. So 150 idle
    // seconds are too many for the first and forgiven for the second.
    return his.idleSeconds > std::max(forgivenSeconds, idleForEachBusy * his.busySeconds);
}

} // namespace practice
