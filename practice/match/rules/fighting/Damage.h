#pragma once

// Everything that costs health or gives it back goes through here. What comes after a death listens to `Match::died`.
//
//     Hurt(match, victim, {.damage = 5, .cause = pb::KILL_BY_POISON_ZONE, .shownAs = pb::HIT_TYPE_POSION_DAMAGE});

#include "practice/match/Match.h"

namespace practice {

struct Titan;

// Null when there is nobody of that uid, or when he is dead, aboard, or a team mate of the attacker. The uid of a
// titan stands for its pilot, and what hurts him hurts it instead.
Fighter* FindVictim(Match& match, const Fighter& attacker, int32_t uid);

// What a weapon has hit: such a victim, or a titan without a pilot, or neither.
struct Target {
    Fighter* fighter = nullptr;
    Titan* empty = nullptr;

    explicit operator bool() const { return fighter || empty; }
    Vec3 Position() const;
};
Target FindTarget(Match& match, const Fighter& attacker, int32_t uid);

// A bot who does people less harm than he could.
bool IsMild(const Match& match, const Fighter& attacker);

void Hurt(Match& match, Fighter& victim, const Blow& blow);
void Hurt(Match& match, Target target, const Blow& blow);
// Whom a car or a titan has met, as its driver's client says. Riders are safe, and so is who is nowhere near it.
void RunOver(Match& match, int32_t victimUid, Vec3 vehicle, float reach, const Blow& blow);
void Kill(Match& match, Fighter& victim, const Blow& blow);
// To his credit, if it was somebody else whom he has hurt.
void CreditDamage(const Fighter& victim, int32_t damage, const Blow& blow);
// Of a person, a vehicle or a titan, whose health has been told before.
void ShowHit(Match& match, int32_t targetUid, int32_t damage, const Blow& blow);
// Answers how much it was.
int32_t Heal(Match& match, Fighter& fighter, int32_t amount);

} // namespace practice
