#pragma once

#include <cstdint>
#include <string>

namespace varno {

class TFItemSuper;

// A notice of the lobby, whose text has a place for the item's name.
void NotifyOfItem(int32_t textId, const TFItemSuper& item);
// A level that has not been reached yet, marked up for a text.
std::string MissingLevel(int32_t level);

} // namespace varno
