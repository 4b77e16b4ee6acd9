/*
 * Builds the GameErrors that failed checks throw, with the type, or the index and count, in the
 * text.
 */
#include "engine/base/Errors.h"

#include <cxxabi.h>
#include <fmt/core.h>

#include <cstdlib>
#include <memory>

namespace engine {

std::string TypeName(const std::type_info& type) {
    // The demangled name comes from malloc, hence std::free; on failure it is null and the raw
    // name is returned.
    std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
    return name ? name.get() : type.name();
}

void ThrowNullAccess(const std::type_info& type) {
    throw GameError(fmt::format("a {} was used that is not there (any more)", TypeName(type)));
}

void ThrowDivisionByZero() { throw GameError("division by zero"); }

void ThrowBadIndex(size_t index, size_t count) {
    throw GameError(fmt::format("index {} in a list of {}", index, count));
}

} // namespace engine
