#pragma once

// The arena is small, so the clients of its people run all of its bots, from the first moment to the last.

#include "practice/match/Match.h"

#include <set>

namespace practice {

class ArenaBots final : public Trackable {
public:
    ArenaBots(Match& match, bool peace);

    // With the next second, even in times of peace.
    void Wake(const Fighter& bot) { woken.insert(bot.Uid()); }
    // An enemy of all people who is alive and still stands where he was put. Null when there is none.
    Fighter* Spare() const;

    // They stand where they are.
    bool peace;

private:
    void HandOver();
    void FreeBotsOf(const Fighter& person);
    void PassOnBotsOf(const Fighter& leaver);

    Match& match;
    std::set<int32_t> woken;
};

} // namespace practice
