#pragma once

#include <cstdint>

namespace varno {

class TFItemSuper;

// A notice of the lobby, whose text has a place for the item's name.
void NotifyOfItem(int32_t textId, const TFItemSuper& item);

} // namespace varno
