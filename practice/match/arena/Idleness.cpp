#include "practice/match/arena/Idleness.h"

#include "practice/match/arena/Arena.h"

#include <algorithm>

namespace practice {

Idleness::Idleness(Match& match) : match(match), place(match.Person().Position()) {
    match.secondPassed.Add(this, &Idleness::PassSecond);
}

void Idleness::PassSecond() {
    const Fighter& person = match.Person();
    const bool hasMoved = glm::distance(std::exchange(place, person.Position()), person.Position()) > 0.5f;
    const bool hasHurt = std::exchange(damageDealt, person.damageDealt) < person.damageDealt;
    const bool guards = match.The<Arena>().HasStrongholds() &&
                        std::ranges::any_of(match.ground.strongholds, [this](const Ground::Mark& mark) {
                            return glm::distance(mark.position, place) < mark.radius;
                        });
    if (person.IsAlive()) ++(hasMoved || hasHurt || guards ? busySeconds : idleSeconds);
}

bool Idleness::HasStoodBy() const {
    constexpr int32_t forgivenSeconds = 120, idleForEachBusy = 4;
    return idleSeconds > std::max(forgivenSeconds, idleForEachBusy * busySeconds);
}

} // namespace practice
