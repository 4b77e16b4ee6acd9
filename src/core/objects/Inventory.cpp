/*
 * Describes the list of each inventory as a field, named "items" or, for game objects, "slots".
 */
#include "core/objects/Inventory.h"

#include "engine/scene/ObjectReader.h"
#include "engine/ui/Text.h"

namespace varno {

DESCRIBE(IntInventory, Component) { fields("items", &IntInventory::m_items); }
DESCRIBE(FloatInventory, Component) { fields("items", &FloatInventory::m_items); }
DESCRIBE(StringInventory, Component) { fields("items", &StringInventory::m_items); }
DESCRIBE(TextInventory, Component) { fields("items", &TextInventory::m_items); }
DESCRIBE(GameObjectInventory, Component) { fields("slots", &GameObjectInventory::m_items); }
// Stays last, since statics of one file are set up in written order.
static const ShortForm shortForm(classGameObjectInventory);

} // namespace varno
