#pragma once

// What the player is given: for coming back, by mail, and for watching a video.

#include "protocol/Messages.h"

#include <cstdint>

namespace varno {

void GainSignReward();
void FetchRewardMailData();
void GainRewardMail(int32_t mailUid);

void FetchAdvData();
void GainAdvReward();
// A supply for the next match, paid with gold or else by a video.
void GainAdvVarnoFightSupply(bool useCash);
void GainAdvTitanFightSupply(bool useCash);
// The extra silver after a match: ADV_VARNO_FIGHT_END_REWARD or ADV_TITAN_FIGHT_END_REWARD.
void GainAdvDoubleFightReward(pb::AdvRewardType type);
// He has watched a video, and what it brings has not come yet.
bool IsAdvRewardUnderWay();

} // namespace varno
