/*
 * Keeps an account type and its id as one preference text, the number of the type, a semicolon and
 * the id, and reads it back.
 */
#include "net/session/SdkPref.h"

#include "core/text/TextParts.h"
#include "engine/platform/Preferences.h"

namespace varno::JovUtility {

void SaveSDKPref(E_SDK_TYPE type, std::string_view sdkid) {
    engine::Preferences::SetString(sdkPrefKey, std::to_string(static_cast<int32_t>(type)) + ";" + std::string(sdkid));
}

bool LoadSDKPref(E_SDK_TYPE& type, std::string& sdkid) {
    type = E_SDK_TYPE::E_NONE;
    sdkid.clear();
    const std::string kept = engine::Preferences::GetString(sdkPrefKey);
    const std::vector<std::string_view> parts = SplitText(kept, ";");
    // An id that itself holds a semicolon makes three parts and is refused, as is an empty
    // preference.
    if (parts.size() != 2) return false;
    const auto read = static_cast<E_SDK_TYPE>(ReadInteger<int32_t>(parts[0]).value_or(0));
    if (read != E_SDK_TYPE::E_FACEBOOK && read != E_SDK_TYPE::E_GOOGLE) return false;
    type = read;
    sdkid = parts[1];
    return true;
}

} // namespace varno::JovUtility
