#pragma once

// What a match is played by, one file of rules/ for each subject. A rule that remembers something, or that others call,
// has a header there.

#include <cstdint>

namespace practice {

class Match;

// What a script or a test may want otherwise.
struct Terms {
    // All counted.
    int32_t players = 24;
    // On the ground at the start, or a few more.
    int32_t items = 1500;
    // Players who are only a number: the client makes up their names and their deaths.
    int32_t invented = 0;
    // The bots only stroll, and zone, bombs and air drops wait for a word, so that nobody is hurt by luck.
    bool peace = true;
    // The same number gives the same flight, loot and bots, whatever the client draws. With 0 each match is another.
    // How the bots of an arena fight goes by the number of the match instead.
    int32_t seed = 264'374'321;
    // The FightMode of the next titan match. A client asks only for the first of the three, and gets them in turn.
    int32_t titanMode = 7;
    // The seconds that every message takes each way, on all links, and up to so many more by chance.
    float delay = 0, unevenness = 0;
    // Every search is long, and in vain.
    bool findsNobody = false;
};

// Taking things from the ground and from parcels, and dropping them.
void RulePicking(Match& match);

// Mounting attachments and taking them off.
void RuleAttachments(Match& match);

// Changing, firing and reloading firearms.
void RuleFirearms(Match& match);

// Using supplies, and the energy that some of them give.
void RuleSupplies(Match& match);

// The damage of a fall.
void RuleFalls(Match& match);

void RuleDoors(Match& match);

// What others see of somebody whose client is silent.
void RuleAbsences(Match& match);

// The dead of a battle royale stay dead, and leave their things in a parcel.
void RuleLastOneStanding(Match& match);

// The tutorial's row says where the person begins, and where weapons lie and dummies stand. Nothing hurts him.
void RuleShootingRange(Match& match);
int32_t PlayersOnTheRange();

void RuleTutorial(Match& match, const Terms& terms);
void RuleBattleRoyale(Match& match, const Terms& terms);
void RuleTitanMatch(Match& match, const Terms& terms);

} // namespace practice
