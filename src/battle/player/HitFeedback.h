#pragma once

#include "protocol/Messages.h"

namespace varno {

// Shows a hit that the server reports: blood on whom it has struck, and what the player himself feels of it.
void OnReceiveHit(const pb::HitDTO& hit);

} // namespace varno
