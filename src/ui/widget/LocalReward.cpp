#include "ui/widget/LocalReward.h"

#include "core/values/CommonExtension.h"
#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "ui/UIHooks.h"
#include "ui/widget/ItemIcon.h"

namespace varno {

Color LocalReward::GetQualityColor() const {
    const Color* color = TryGetValue(GlobalDefine::qualityColors, quality);
    return color ? *color : GlobalDefine::qualityColors.front();
}

Shared<LocalReward> RewardOfItem(int32_t rid, int32_t count) {
    const auto reward = MakeShared<LocalReward>();
    reward->SetUniqueID(rid);
    reward->num = count;
    if (const ItemResInfo* item = StaticDataManager::instance().TryGetItemResInfo(rid)) {
        reward->sprite = UISpriteUtility::GetItemSprite(rid);
        reward->nameId = item->nameId;
        reward->layout = item->iconLayout;
        reward->type = item->type;
    }
    return reward;
}

void ShowRewardIcon(const Ref<UIImage>& icon, const LocalRewardWithOutQuality& reward) {
    if (reward.type == EItemResType::TitanChip) {
        SetSpriteByItemRid(icon, reward.GetUniqueID());
    } else {
        Hooks<UIHooks>().HideChipIcon(icon->Object());
        icon->SetEnabled(true);
        icon->SetSprite(reward.sprite);
        icon->SetAlphaTexLayout(reward.layout);
    }
}

} // namespace varno
