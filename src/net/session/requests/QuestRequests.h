// The tasks of the day and of the challenge, and the boxes that they fill.
#pragma once

#include <cstdint>

namespace varno {

// The day is over, as far as the client can tell.
void DailyReset();

void GainDailyTaskActivity(int32_t taskRid);
// A daily or a weekly box.
void GainDailyTaskReward(int32_t rewardRid);

void GainChallengeTaskReward(int32_t taskRid);
void GainChallengeChestReward(int32_t chestRid);

} // namespace varno
