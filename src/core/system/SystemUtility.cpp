/*
 * Picks a picture quality for the device, turns it into a screen size and frame rate, and builds
 * addresses from the deployment settings. A quality becomes a width in MaxWidth, and
 * SetScreenResolution fits the display to that width. The quality applied last is remembered here,
 * the chosen one in the settings.
 */
#include "core/system/SystemUtility.h"

#include "core/settings/SettingManager.h"
#include "core/system/Deployment.h"
#include "engine/base/Log.h"
#include "engine/platform/Device.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Screen.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"

#include <algorithm>

namespace varno::SystemUtility {

namespace {

// What SetResolution applied last, so that asking for the same quality again does not set the
// screen anew. It starts as NONE, so SetResolution(NONE) does nothing until another quality has
// been applied.
EQuality currentQuality = EQuality::NONE;

int32_t MaxWidth(EQuality quality) {
    switch (quality) {
    case EQuality::High:
        return 1920;
    case EQuality::Low:
        return 1024;
    default:
        return 1280;
    }
}

// High needs both memory and cores: 4096 with 2 cores gives Middle, 1024 with 8 cores gives Low.
EQuality FittingQuality(const Device& device) {
    if (device.memory >= 3072 && device.cores > 3) return EQuality::High;
    return device.memory < 1536 ? EQuality::Low : EQuality::Middle;
}

} // namespace

const std::string& GetUniqueID() {
    // Whoever reads the id could log in with it.
    Log::Info("System Utility: UniqueID: ****");
    return ThisDevice().uniqueId;
}

const std::string& GetDeviceModel() {
    Log::Info("System Utility: Device Model: {}", ThisDevice().model);
    return ThisDevice().model;
}

std::string GetServerListUrl() { return Deployment::Get("fileHost") + "/service_list"; }
std::string GetNoticeUrl() { return Deployment::Get("fileHost") + "/announcement"; }
std::string officalSite() { return Deployment::Get("socialPage"); }
std::string mailAddress() { return "mailto:" + Deployment::Get("supportMail"); }
std::string privacyAddress() { return Deployment::Get("homePage") + "/Index/privacy"; }
std::string googleMarket() { return "market://details?id=" + Deployment::Get("applicationId"); }

EQuality AutoCheckQuality() {
    SettingManager& settings = SettingManager::instance();
    auto quality = settings.GetEnum<EQuality>(ESettingType::Quality);
    if (quality != EQuality::NONE) return quality;
    quality = FittingQuality(ThisDevice());
    Log::Info("Auto Set Quality: {}", EnumName(quality));
    // Stored as the choice, so that later calls return at the check above and the device is not
    // judged again.
    settings.SetEnum(ESettingType::Quality, quality, true);
    return quality;
}

void SetResolution(EQuality quality) {
    if (quality == currentQuality) return;
    SetScreenResolution(MaxWidth(quality), 30);
    currentQuality = quality;
}

void SetScreenResolution(int32_t maxWidth, int32_t frameRate) {
    Screen& screen = TheScreen();
    // Of the display, not of the picture: a higher quality must get back what a lower one took.
    Screen::Size size = screen.native;
    // Nothing is scaled up. The height keeps the display's shape and is rounded down: 2340x1080 at
    // 1280 becomes 1280x590. Multiplying comes first, since 1280 / 2340 alone would be 0 in whole
    // numbers.
    if (size.width > maxWidth) size = {maxWidth, maxWidth * size.height / size.width};
    Log::Warning("Set Resolution: {}", size.width);
    screen.size = size;
    screen.fullScreen = true;
    screen.rate = frameRate;
    Time::SetTargetFrameRate(frameRate);
}

Vec3 RandomCircle(Vec3 position, float radius) {
    Random& random = Random::Shared();
    // An even distance puts as many points into the inner half of the radius as into the outer
    // half, which has three times the area.
    const float distance = random.Float(0, radius);
    const float angle = random.Float(0, 2 * Pi);
    return position + Vec3(distance * std::cos(angle), 0, distance * std::sin(angle));
}

void ClearPlayerPref() { Preferences::DeleteAll(); }

} // namespace varno::SystemUtility
