#pragma once

// A skill gives its buffs and then has to cool down; a passive one gives them for the whole match. One whose flow fires
// projectiles hurts by their rows.

#include "practice/match/Match.h"

namespace practice {

class Skills final : public Trackable {
public:
    explicit Skills(Match& match);

    void Cast(Fighter& caster);

private:
    void Show(Person&);

    Match& match;
    // By uid, in seconds of the match.
    OrderedMap<int32_t, float> readyAt;
};

} // namespace practice
