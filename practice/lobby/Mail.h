#pragma once

#include "protocol/Messages.h"

namespace practice {

struct Account;

// Gives it a uid, and tells him.
void SendMail(Account& account, varno::pb::RewardMailDTO mail);

} // namespace practice
