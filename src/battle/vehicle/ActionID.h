#pragma once

#include <cstdint>

namespace varno {

// How somebody stands to a seat.
enum class ActionID { None, Enter, Stay, Exit };

enum class ESeatChange : int32_t { Drives, Sits, HasLeft };

} // namespace varno
