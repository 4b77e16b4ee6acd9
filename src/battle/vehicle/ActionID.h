#pragma once

namespace varno {

// How somebody stands to a seat.
enum class ActionID { None, Enter, Stay, Exit };

// The last argument of Actor_VehicleState_Update.
enum class ESeatChange { Drives, Sits, HasLeft };

} // namespace varno
