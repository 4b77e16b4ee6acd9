#pragma once

#include "core/values/GlobalDefine.h"
#include "data/ItemResInfo.h"
#include "engine/ui/Sprite.h"
#include "ui/list/TemplateForCell.h"

namespace varno {

class UIImage;

// Something to be won, as lists of rewards show it. Its id is the item's rid, or -1 for a whole chest.
struct LocalRewardWithOutQuality : TemplateForCell {
    Shared<Sprite> sprite;
    int32_t nameId = 0;
    int32_t num = 0;
    ImageAlphaTexLayout layout = ImageAlphaTexLayout::None;
    float weight = 0; // its chance in percent
    EItemResType type = EItemResType::ParachuteBase;
};

struct LocalReward : LocalRewardWithOutQuality {
    int32_t quality = 0;
    Color GetQualityColor() const;
};

// So many of an item, with its name and icon. What is no item has neither.
Shared<LocalReward> RewardOfItem(int32_t rid, int32_t count);
// A chip has no picture, but is put together on the icon.
void ShowRewardIcon(const Ref<UIImage>& icon, const LocalRewardWithOutQuality& reward);

} // namespace varno
