// Where the button "Go" beside a task takes the player.
#pragma once

#include "protocol/Messages.h"

namespace varno {

void GoToTask(pb::DailyTaskType type);
void GoToTask(pb::ChallengeTaskType type);

// Logging in and spending gold are done nowhere in particular.
bool LeadsNowhere(pb::ChallengeTaskType type);

} // namespace varno
