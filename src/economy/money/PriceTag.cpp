/*
 * Writes a price into widgets that the caller hands in; it keeps nothing, so a changed balance
 * needs another call.
 */
#include "economy/money/PriceTag.h"

#include "data/UISpriteUtility.h"

namespace varno::PriceTag {

void Show(const Ref<Image>& mark, const Ref<Text>& amount, int32_t cashType, int32_t count) {
    mark->SetSprite(UISpriteUtility::GetItemSprite(cashType));
    amount->SetString(std::to_string(count));
}

void ShowPayable(const Ref<Text>& amount, int32_t count, int32_t held) {
    amount->SetString(std::to_string(count));
    // White is set outright to undo an earlier red. Holding exactly the price is enough.
    amount->SetColor(held < count ? Color{1, 0, 0, 1} : Color{1, 1, 1, 1});
}

} // namespace varno::PriceTag
