/*
 * Describes the lists of the chest shop as components; their behaviour comes from UIGridContainer.
 */
#include "economy/chests/ChestGrids.h"

namespace varno {

DESCRIBE(ChestFrameContainerPanel, UIComponent) {}
DESCRIBE(ShopChestItemContainerPanel, UIComponent) {}
DESCRIBE(ShopChestItemPopPanel, UIComponent) {}
DESCRIBE(ChestItemGetPopPanel, UIComponent) {}
DESCRIBE(ChestListContainerPanel, UIComponent) {}

} // namespace varno
