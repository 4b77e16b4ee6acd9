#pragma once

// The client lets a grenade fly and says whom it has reached. Which kind it was, the server remembers from the throw.

#include "practice/match/Match.h"

namespace practice {

class Grenades {
public:
    explicit Grenades(Match& match);

    void Throw(Fighter& thrower, const fb::CMD_GENERIC_Shoot& command);
    void Explode(Fighter& thrower, const fb::CMD_BULLET_HIT_Data& command);
    // One that may still explode.
    bool HasThrown(const Fighter& thrower) const;

private:
    struct Thrown {
        int32_t thrower = 0;
        uint8_t actionId = 0;
        int32_t rid = 0;
        float due = 0; // in seconds of the match
    };

    // 0 when he has thrown none under that id.
    int32_t TakeThrown(const Fighter& thrower, uint8_t actionId);
    void Blind(const Fighter& thrower, const Fighter& victim, float seconds, int64_t flash);

    Match& match;
    std::vector<Thrown> flying;
};

// Others see it fly: a grenade, or the shot of a titan's gun.
void ShowLaunch(Match& match, Fighter& shooter, const fb::CMD_GENERIC_Shoot& command);

} // namespace practice
