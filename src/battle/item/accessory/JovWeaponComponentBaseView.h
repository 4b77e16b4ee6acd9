#pragma once

#include "battle/item/ItemView.h"

namespace varno {

// On the model of a firearm's accessory.
class JovWeaponComponentBaseView final : public ItemView {};

} // namespace varno
