#pragma once

// While a team mate of his stands, a beaten fighter is only knocked down: he crawls and bleeds, the faster the more
// often it has happened, until first aid helps him up. People give it by a command. Bots know nothing of it, so
// theirs is pretended as soon as one stands near.

#include "practice/match/Match.h"

namespace practice {

class KnockDowns final : public Trackable {
public:
    explicit KnockDowns(Match& match);

    // Both are for people.
    void BeginAid(Fighter& helper, int32_t uid);
    void CancelAid(Fighter& helper);

private:
    struct Case {
        // Who bleeds to death was killed by this.
        Blow blow;
        Fighter* helper = nullptr;
        float secondsOfAidLeft = 0;
        bool isHelperSeen = true;
    };

    void Catch(Fighter& victim, const Blow& blow);
    void OnDeath(Fighter& dead, const Blow&);
    // Null when nobody of his team can help him.
    Fighter* NearestMateOf(const Fighter& patient, bool onlyBots = false) const;
    bool IsHelping(const Fighter& helper) const;
    void EndHopelessCases();

    void Bleed();
    void CallForHelp(Fighter& patient, Case& his);
    void Advance(float seconds);
    void EndAid(Fighter& patient, Case& his, bool hasHelped);
    void HelpUp(Fighter& patient);

    Match& match;
    // Both by uid.
    OrderedMap<int32_t, Case> cases;
    OrderedMap<int32_t, int32_t> timesDown;
};

} // namespace practice
