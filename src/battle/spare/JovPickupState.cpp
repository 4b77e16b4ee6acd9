/*
 * Logs at error level when started, then stops itself at once.
 */
#include "battle/spare/JovPickupState.h"

#include "engine/base/Log.h"

namespace varno {

DESCRIBE(JovPickupState, JovEntityState) {}

void JovPickupState::OnStartState() {
    Log::Error("PickUp");
    StopState();
}

} // namespace varno
