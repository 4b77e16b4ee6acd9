/*
 * Describes four inventory components to the engine, each with its m_items as the field "items".
 */
#include "core/Inventory.h"

namespace varno {

DESCRIBE(IntInventory, Component) { fields("items", &IntInventory::m_items); }
DESCRIBE(FloatInventory, Component) { fields("items", &FloatInventory::m_items); }
DESCRIBE(StringInventory, Component) { fields("items", &StringInventory::m_items); }
DESCRIBE(GameObjectInventory, Component) { fields("items", &GameObjectInventory::m_items); }

} // namespace varno
