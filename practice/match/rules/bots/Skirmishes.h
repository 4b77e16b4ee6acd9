#pragma once

// The fights that nobody sees. Only the bots near the person really fight, so far from him they kill each other by lot,
// just so many that the last few are left for him after six minutes. Once he is dead, the lot decides all the rest.

#include "practice/match/Match.h"

namespace practice {

class Skirmishes final : public Trackable {
public:
    explicit Skirmishes(Match& match);

private:
    void Advance();
    bool AreTooManyLeft() const;
    std::vector<Fighter*> Unseen() const;
    void Fight();

    Match& match;
    int32_t secondsSinceLast = 0;
};

} // namespace practice
