#pragma once

// The fights that nobody sees. Only the bots near people really fight, so far from all of them they kill each other by
// lot, just so many that the last few are left after six minutes. Once all people are dead, the lot decides the rest.

#include "practice/match/Match.h"

namespace practice {

class Skirmishes final : public Trackable {
public:
    explicit Skirmishes(Match& match);

private:
    void Advance();
    bool IsAnyoneAlive() const;
    bool AreTooManyLeft() const;
    std::vector<Fighter*> Unseen() const;
    void Fight();

    Match& match;
    int32_t secondsSinceLast = 0;
};

} // namespace practice
