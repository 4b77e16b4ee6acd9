// What the lists of tasks, boxes and chests show.
#pragma once

#include "ui/widget/LocalReward.h"

namespace varno {

using QuestRewards = std::vector<Shared<LocalRewardWithOutQuality>>;

// Stands for one thing that is drawn by lot.
Shared<LocalRewardWithOutQuality> TaskChestReward();

} // namespace varno
