/*
 * Writes an account's type, as its number, and its id into one preference, parted by a semicolon.
 */
#include "net/session/SessionState.h"

#include "engine/platform/Preferences.h"

#include <fmt/core.h>

namespace varno {

void SessionState::SaveSDKPref(E_SDK_TYPE type, const std::string& sdkid) {
    engine::Preferences::SetString(sdkPrefKey, fmt::format("{};{}", static_cast<int32_t>(type), sdkid));
}

} // namespace varno
