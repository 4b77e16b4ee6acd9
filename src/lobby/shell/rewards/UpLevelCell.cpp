#include "lobby/shell/rewards/UpLevelCell.h"

#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "ui/MonoExtension.h"
#include "ui/UIHooks.h"

namespace varno {

DESCRIBE(UpLevelCell, UICellTemp) {}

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

void UpLevelCell::SetCell(const ListItem& item) {
    const Shared<LocalRewardWithOutQuality> reward = item.Record<LocalRewardWithOutQuality>();

    ShowRewardIcon(Widget<UIImage>(EWidget::Image), *reward);

    const Ref<LocalizationText> text = Widget<LocalizationText>(EWidget::Text);
    text->SetId(reward->nameId);
    if (reward->num >= 1) text->SetText(FormatText("{0}*{1}", std::string(text->LocalizationStr()), reward->num));
}

} // namespace varno
