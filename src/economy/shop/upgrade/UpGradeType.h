#pragma once

#include <cstdint>

namespace varno {

// The tabs of the UpGradePanel, in their order.
enum class UpGradeType : int32_t { bag, hat, agents };

namespace UpGradeTexts {
constexpr int32_t topLevel = 19237;
// In place of what a next level would bring.
constexpr const char* nothing = "-----";
} // namespace UpGradeTexts

} // namespace varno
