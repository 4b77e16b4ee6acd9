#pragma once

#include "engine/ui/Image.h"
#include "ui/widget/UIImage.h"

namespace varno {

// Shows the icon of an item. Some icons are solid pictures and some have their alpha beside them, so a screen has an
// image of either kind in the same place; the one that does not suit the item is switched off.
void SetSpriteByItemRid(const Ref<Image>& image, int32_t rid);
void SetSpriteByItemRid(const Ref<UIImage>& image, int32_t rid);

} // namespace varno
