#pragma once

#include "economy/supply/AdvSupplyContainer.h"
#include "engine/object/GameObject.h"
#include "engine/ui/Image.h"

namespace varno {

// Shows the icon of the supply or, for none, the sign that stands in its place.
inline void ShowSupplyBadge(const Shared<AdvSupply>& supply, Image& icon, GameObject& noSupply) {
    if (supply) icon.SetSprite(supply->sprite);
    icon.Object().SetActive(supply != nullptr);
    noSupply.SetActive(supply == nullptr);
}

} // namespace varno
