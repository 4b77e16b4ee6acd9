#pragma once

#include "practice/match/Match.h"

namespace practice {

// For whatever takes both his hands. The supply stays his.
void StopUsingSupply(Match& match, Fighter& user);

} // namespace practice
