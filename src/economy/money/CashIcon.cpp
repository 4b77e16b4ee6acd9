#include "economy/money/CashIcon.h"

#include "data/StaticDataManager.h"
#include "data/UISpriteUtility.h"
#include "engine/ui/Image.h"

#include "economy_generated.h"

namespace varno {

DESCRIBE(CashIcon, Component) { fields("rid", &CashIcon::rid); }

Shared<Sprite> CashIcon::SpriteOf(int32_t rid) {
    return UISpriteUtility::GetSprite(TextOf(StaticDataManager::instance().getCashItem(rid)->Icon()));
}

void CashIcon::OnCreated() { Object().Get<Image>()->SetSprite(SpriteOf(rid)); }

} // namespace varno
