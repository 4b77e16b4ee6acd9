#include "ui/widget/ItemIcon.h"

#include "data/UISpriteUtility.h"
#include "ui/UIHooks.h"

namespace varno {

namespace {
// None for an item whose icon is of the other kind.
const ItemResInfo* ShowIcon(Image& image, int32_t rid, bool isSolid) {
    const UISpriteUtility::SpriteHodler* holder = UISpriteUtility::GetItemSpriteHodler(rid);
    const bool suits = holder && holder->resInfo->isIconSolid == isSolid;
    image.SetEnabled(suits);
    if (!suits) return nullptr;
    image.SetSprite(holder->sprite);
    image.SetKeepAspect(true);
    return holder->resInfo;
}
} // namespace

void SetSpriteByItemRid(const Ref<Image>& image, int32_t rid) {
    if (image) ShowIcon(*image, rid, true);
}

void SetSpriteByItemRid(const Ref<UIImage>& image, int32_t rid) {
    if (!image) return;
    const ItemResInfo* info = ShowIcon(*image, rid, false);
    if (info) image->SetAlphaTexLayout(info->iconLayout);
    if (!info || info->type != EItemResType::TitanChip) return Hooks<UIHooks>().HideChipIcon(image->Object());
    image->SetEnabled(false);
    Hooks<UIHooks>().ShowChipIcon(image->Object(), rid);
}

} // namespace varno
