#pragma once

// Somebody who plays a match at a device of his own. All others in it are bots.

#include "practice/Account.h"
#include "practice/match/Trails.h"

namespace practice {

struct Fighter;

struct Person {
    Account& account;
    // As the others see him.
    Fighter& fighter;
    // Null while it is away.
    Ref<Client> link{};
    float secondsWithoutLink = 0;
    // Since his last upload.
    float secondsUnheard = 0;
    bool hasLoaded = false;
    // The others did not wait for him. Only who comes back to a match is shown what has changed meanwhile.
    bool isLate = false;
    Lag lag{};
    // His client has spoken since it loaded. What it is told before that, it keeps but does not act on.
    bool isListening = false;
    // He has been shown the models anew. What they do not keep, he is told once he listens.
    bool isBack = false;
    // What he has yet to hear; see News.h.
    std::shared_ptr<common_pb::PMUpdatesDTO> unheard{};
};

// In the order in which they came.
using People = std::vector<std::unique_ptr<Person>>;

} // namespace practice
