// What rewards are made of.
//
//     pb::GoodsExchangePackDTO pack;
//     Give(account, pack, drop->Rid(), drop->Count());
//     account.player.Tell(&PlayerPM::signGetItemTrigger, true, pack);
#pragma once

#include "protocol/Messages.h"

#include <cstdint>

namespace practice {

struct Account;

// Money, pieces, chips, hats, skills and things that speed up a level-up. It is noted in the pack; to tell of it is for
// the caller, but what belongs to the pilot is told here.
void Give(Account& account, varno::pb::GoodsExchangePackDTO& pack, int32_t rid, int32_t count);

} // namespace practice
