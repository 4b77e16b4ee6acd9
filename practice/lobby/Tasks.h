// Whatever a task can ask for is counted here, by whoever sees it happen. None of these tells the player: that is for
// the lesson, with all else that it has changed.
//
//     Count(account, pb::DAILYTASK_WATCH_ADV, 1);
#pragma once

#include "protocol/Messages.h"

#include <cstdint>

namespace practice {

struct Account;

void Count(Account& account, varno::pb::DailyTaskType type, int32_t amount);
void Count(Account& account, varno::pb::ChallengeTaskType type, int32_t amount);

// Whatever it has earned him.
void CountVideo(Account& account);

// For those that ask for so much in one match: the best counts.
void Reach(Account& account, varno::pb::DailyTaskType type, int32_t value);
void Reach(Account& account, varno::pb::ChallengeTaskType type, int32_t value);

// For the tasks that ask for a level: his own, and the best of each kind of thing that he has.
void ReachLevels(Account& account);

// For a new character, from now on.
void BeginChallenge(Account& account);

// Days end at midnight UTC, weeks on Sunday. Begins a new one if it is time, and works out the seconds to the next.
void TurnDay(Account& account);

} // namespace practice
