/*
 * Fills a quick bar's cell from its record and hands touches on it to the subclass's OnClicked.
 */
#include "hud/backpack/quick/QuickItemCell.h"

#include "battle/item/ItemSprites.h"

namespace varno {

DESCRIBE(QuickItemCell, UICell) {}

bool QuickItemCell::Init() {
    bgImage = Widget<Image>(Object());
    iconImage = Widget<Image>(EWidget::IconImage);
    countText = Widget<Text>(EWidget::CountText);
    OnClick(Object(), &QuickItemCell::OnClicked);
    return true;
}

void QuickItemCell::SetCell(const ListItem& item) {
    const Shared<QuickItemInfo> info = item.Record<QuickItemInfo>();
    // An empty cell falls back to 0, and its icon is then looked up with 0 too.
    rid = info ? info->rid : 0;
    iconImage->SetSprite(UISpriteUtility::GetItemIconSprite(rid));
    countText->SetString(info ? std::to_string(info->count) : "");
}

} // namespace varno
