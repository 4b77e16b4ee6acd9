#pragma once

namespace varno::JovUtility {

// Takes the tuning of plane and parachute from the static data into core/values/BattleTuning.h.
void PrepareStaticData();

} // namespace varno::JovUtility
