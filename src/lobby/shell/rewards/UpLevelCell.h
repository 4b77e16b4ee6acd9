#pragma once

#include "ui/UICell.h"
#include "ui/widget/LocalReward.h"

namespace varno {

class UIImage;

// So many of an item, with its name and icon. What is no item has neither.
Shared<LocalReward> RewardOfItem(int32_t rid, int32_t count);
// A chip has no picture, but is put together on the icon.
void ShowRewardIcon(const Ref<UIImage>& icon, const LocalRewardWithOutQuality& reward);

// A reward in a list: its icon, and under it its name and how many.
class UpLevelCell : public UICellTemp {
public:
    enum class EWidget { Image, Text };

    void SetCell(const ListItem& item) override;
};

} // namespace varno
