#pragma once

// What is on a fighter for a while, by a row of BuffWrapInfo. The server heals by it and takes it away in time; the
// other rules ask here how much it changes. The client only shows it.

#include "practice/match/Match.h"

namespace practice {

struct Titan;

class Buffs final : public Trackable {
public:
    // The tags that mean something to the server.
    enum Kind { Healing = 1, Recovery = 2, Damage = 5, Armour = 7, Noise = 10, Speed = 11 };

    explicit Buffs(Match& match);

    // For good is over his deaths too.
    void Add(Fighter& fighter, int32_t rid, bool forGood = false);

    float SumOf(const Fighter& fighter, Kind kind) const;
    float FactorOf(const Fighter& fighter, Kind kind) const;

private:
    struct Running {
        Fighter* bearer = nullptr;
        Shared<BuffEffectPM> record;
        float value = 0;
        bool isForGood = false;
        float secondsLeft = 0;
        // Of one that acts again and again.
        int32_t timesLeft = 0;
        float interval = 0;
        float secondsToNext = 0;
        // The titan that shows it in his place.
        Titan* titan = nullptr;
    };

    void Advance(float seconds);
    void Show(Person&);

    Match& match;
    OrderedMap<int32_t, Running> running;
};

} // namespace practice
