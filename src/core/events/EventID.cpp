/*
 * Finds an id's name by searching two separate ranges of enumerators, and falls back to its
 * decimal number.
 */
#include "core/events/EventID.h"

#include "core/Engine.h"
#include "engine/base/EnumNames.h"

namespace varno {

std::string EventName(EventID id) {
    std::string_view name = EnumName<0, 433>(id);
    if (name.empty()) name = EnumName<10000, 10129>(id);
    return name.empty() ? std::to_string(static_cast<int32_t>(id)) : std::string(name);
}

} // namespace varno
