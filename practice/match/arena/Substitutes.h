#pragma once

// Some leave, and others take their places: a bot that of a person who goes before the end, and once in a match the
// enemy who does worst gives up, so that a client meets that too. Who comes inherits the score, which stays the team's.
// And now and then it is a lone person who comes into a match whose clock runs already.

#include "practice/match/Match.h"

namespace practice {

class Substitutes final : public Trackable {
public:
    Substitutes(Match& match, bool peace);

    void Replace(Fighter& leaver);
    void LetPersonComeLate();
    bool PersonCameLate() const { return personCameLate; }

private:
    void OnDeath(Fighter& dead, const Blow& blow);
    void ReplaceDeserters();
    void Dismiss(Fighter& leaver);

    Match& match;
    bool isDone;
    bool personCameLate = false;
    Timer leaving;
    std::vector<Fighter*> deserters;
};

} // namespace practice
