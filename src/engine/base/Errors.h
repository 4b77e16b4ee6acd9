#pragma once

// What a programming error throws. The engine catches it at the callback it came from, logs it and runs on.
// Expected failures are return values and never come this way.

#include <stdexcept>
#include <string>
#include <typeinfo>

namespace engine {

class GameError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Readable name of a type, for error lines.
std::string TypeName(const std::type_info& type);

// Out of line, so that the checks themselves stay small.
[[noreturn]] void ThrowNullAccess(const std::type_info& type);
[[noreturn]] void ThrowDivisionByZero();
[[noreturn]] void ThrowBadIndex(size_t index, size_t count);

} // namespace engine
