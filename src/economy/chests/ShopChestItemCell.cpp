/*
 * Draws the picture of an item from a chest together with its count.
 */
#include "economy/chests/ShopChestItemCell.h"

#include "economy/chests/ShopChest.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace varno {

DESCRIBE(ShopChestItemCell, UICellTemp) {}

void ShopChestItemCell::SetCell(const ListItem& item) {
    const Shared<ShopChestItem> shown = item.Record<ShopChestItem>();
    Widget<Image>(EWidget::ItemImg)->SetSprite(shown->ItemSprite);
    // Previews have a num of 0. The text is switched both ways, so that a cell given another
    // record gets its count back.
    Widget(EWidget::NumText)->SetActive(shown->num != 0);
    Widget<Text>(EWidget::NumText)->SetString(std::to_string(shown->num));
}

} // namespace varno
