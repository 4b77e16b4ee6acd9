#pragma once

// Which build this is: the text Config/Version.txt of the game's content, lines like "[CodeVersion = 1.4.2]", read when
// first asked for. Empty where it says nothing.

#include <cstdint>
#include <string>
#include <string_view>

namespace varno {

class CVersion {
public:
    static const std::string& GetPublish();
    static const std::string& GetCodeVersion();
    static const std::string& GetResourceVersion();
    static const std::string& GetBuildNumber();
    static const std::string& GetiOSBundleVersion();
    static int32_t GetAndroidVersionCode();
    // Of the source.
    static const std::string& GetRevisonNumber();
    // Code and resource version.
    static const std::string& GetAppVersion();

    // Of the resources that are really in use: the application's, unless the asset manifest has brought others.
    // Empty before either is known.
    static std::string GetUsedResourceVersion();
    static void SetUsedResourceVersion(std::string version);

    // 1.2.3 is 10203.
    static uint32_t GetVersionNumber(std::string_view version);
    // Whether both are what is running here.
    static bool IsSynchronizedVersion(std::string_view appVersion, std::string_view resourceVersion);
};

} // namespace varno
