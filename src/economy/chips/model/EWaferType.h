#pragma once

#include <array>
#include <cstdint>

namespace varno {

// What a chip is for, and so which slots it fits. Exp chips fit none: they are only there to be fed to others.
enum class EWaferType : int32_t { Attack, Defence, Exp, Task, Count };

// In the order of a page's groups.
inline constexpr std::array waferTypes{EWaferType::Attack, EWaferType::Defence, EWaferType::Exp, EWaferType::Task};

} // namespace varno
