#pragma once

// With other people, some leave and others take their places. Here the enemy who does worst gives up once in a match,
// so that a client meets that too. Who comes inherits his score, which stays his team's. And now and then it is a
// lone person who comes into a match whose clock runs already.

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
    void Dismiss(Fighter& leaver);

    Match& match;
    bool isDone;
    bool personCameLate = false;
    Timer leaving;
};

} // namespace practice
