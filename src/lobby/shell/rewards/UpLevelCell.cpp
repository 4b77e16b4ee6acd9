#include "lobby/shell/rewards/UpLevelCell.h"

#include "ui/text/LocalizationText.h"
#include "ui/widget/UIImage.h"

namespace varno {

DESCRIBE(UpLevelCell, UICellTemp) {}

void UpLevelCell::SetCell(const ListItem& item) {
    const Shared<LocalRewardWithOutQuality> reward = item.Record<LocalRewardWithOutQuality>();

    ShowRewardIcon(Widget<UIImage>(EWidget::Image), *reward);

    const Ref<LocalizationText> text = Widget<LocalizationText>(EWidget::Text);
    text->SetId(reward->nameId);
    if (reward->num >= 1) text->SetText(FormatText("{0}*{1}", std::string(text->LocalizationStr()), reward->num));
}

} // namespace varno
