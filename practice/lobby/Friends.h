#pragma once

#include "protocol/Messages.h"

namespace practice {

struct Account;

// What others see of a player.
varno::pb::PlayerPortraitDTO PortraitOf(Account& account);

} // namespace practice
