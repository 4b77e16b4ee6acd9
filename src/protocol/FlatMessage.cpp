/*
 * Logs bytes that fail the check, outside the templates that call it.
 */
#include "protocol/FlatMessage.h"

#include "engine/base/Log.h"

namespace varno {

void LogUnreadable(size_t length, const std::type_info& message) {
    Log::Warning("{} bytes are no {}", length, TypeName(message));
}

} // namespace varno
