#pragma once

// The pictures of a battle's items. What is no item has none.

#include "core/Engine.h"
#include "engine/ui/Sprite.h"

namespace varno::UISpriteUtility {

Shared<Sprite> GetItemIconSprite(int32_t rid);
Shared<Sprite> GetWeaponSprite(int32_t rid);
Shared<Sprite> GetWeaponSilhouetteSprite(int32_t rid);

} // namespace varno::UISpriteUtility
