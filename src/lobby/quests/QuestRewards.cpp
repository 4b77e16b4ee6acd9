/*
 * Builds, anew on each call, a reward that takes its picture and name from the game config.
 */
#include "lobby/quests/QuestRewards.h"

#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"

#include "economy_generated.h"

namespace varno {

Shared<LocalRewardWithOutQuality> TaskChestReward() {
    const Row config = StaticDataManager::instance().GetGameConfig();
    const auto chest = MakeShared<LocalRewardWithOutQuality>();
    chest->SetUniqueID(-1);
    // The icon is resolved to a sprite here, while the name stays an id.
    chest->sprite = UISpriteUtility::GetSprite(TextOf(config->TaskChestIcon()));
    chest->nameId = config->TaskChestName();
    chest->num = 1;
    chest->weight = 100;
    chest->layout = ImageAlphaTexLayout::Vertical;
    return chest;
}

} // namespace varno
