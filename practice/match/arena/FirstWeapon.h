#pragma once

namespace practice {

struct Account;

// At the end of his first titan match a player's titan gets a weapon that he does not have yet. His client then offers
// no rematch, but shows it to him in the lobby, and leads into the second match from there.
void GiveWeaponForSecondMatch(Account& account);

} // namespace practice
