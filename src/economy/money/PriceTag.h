#pragma once

// A price, as all counters show it: the mark of its money, and how much of it.

#include "core/Engine.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace varno::PriceTag {

// A kind of money is the rid of its CashItem.
void Show(const Ref<Image>& mark, const Ref<Text>& amount, int32_t cashType, int32_t count);
// Red while the player holds less.
void ShowPayable(const Ref<Text>& amount, int32_t count, int32_t held);

} // namespace varno::PriceTag
