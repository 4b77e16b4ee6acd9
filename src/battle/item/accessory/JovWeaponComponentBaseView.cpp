/*
 * Registers the view of accessories, with no fields beyond those of ItemView.
 */
#include "battle/item/accessory/JovWeaponComponentBaseView.h"

namespace varno {

DESCRIBE(JovWeaponComponentBaseView, ItemView) {}

} // namespace varno
