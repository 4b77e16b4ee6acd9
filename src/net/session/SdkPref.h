#pragma once

// The outside account that the player last signed in with, kept for the next start.

#include "protocol/ClientEnums.h"

#include <string>
#include <string_view>

namespace varno::JovUtility {

constexpr std::string_view sdkPrefKey = "SDK_Login";

void SaveSDKPref(E_SDK_TYPE type, std::string_view sdkid);
// False, with E_NONE and no id, when none is kept or it makes no sense.
bool LoadSDKPref(E_SDK_TYPE& type, std::string& sdkid);

} // namespace varno::JovUtility
