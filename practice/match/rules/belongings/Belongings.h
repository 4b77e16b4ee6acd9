#pragma once

// What a fighter has in his hands and wears, and what that does to him.

#include "practice/match/rules/belongings/Loot.h"

namespace practice {

// To where it belongs. What it replaces, and what finds no room, falls to the ground. A firearm goes into the slot
// that is wished, else into an empty one, else into his hands. One grenade is in its slot, all others in the backpack.
void Give(Match& match, Fighter& fighter, Goods goods, int32_t wishedSlot = 0);
void GiveWithAmmunition(Match& match, Fighter& fighter, int32_t rid, int32_t count = 1);
// Whether it is a firearm or armour, of which there is one at a time.
bool IsCarriedOutside(int32_t rid);

// The attachments of a firearm go into the backpack, its rounds stay in it.
std::optional<Goods> TakeWeapon(Match& match, Fighter& fighter, int32_t slot);
std::optional<Goods> TakeArmour(Match& match, Fighter& fighter, int32_t slot);
// All of it, and what is in his backpack.
std::vector<Goods> TakeEverything(Match& match, Fighter& fighter);

// Answers the attachment that was there, or 0. With rid 0 it only takes that off.
int32_t Mount(Match& match, Fighter& fighter, WeaponPM& weapon, int32_t type, int32_t rid);

// With one of that kind, in place of whatever was there.
void FillGrenadeSlot(Match& match, Fighter& fighter, int32_t rid);
// The next of its kind takes its place.
void SpendGrenade(Match& match, Fighter& fighter);

void Hold(Match& match, Fighter& fighter, int32_t slot);
void EmptySlot(Match& match, Fighter& fighter, int32_t slot);

// His speed and the noise of his steps, after a change of armour, energy or buffs.
void UpdateGait(Match& match, Fighter& fighter);

} // namespace practice
