/*
 * Looks up the sprite once, on creation, so rid has to be set before that.
 */
#include "economy/money/CashIcon.h"

#include "data/UISpriteUtility.h"
#include "engine/ui/Image.h"

#include "economy_generated.h"

namespace varno {

DESCRIBE(CashIcon, Component) { fields("rid", &CashIcon::rid); }

void CashIcon::OnCreated() { Object().Get<Image>()->SetSprite(UISpriteUtility::GetItemSprite(rid)); }

} // namespace varno
