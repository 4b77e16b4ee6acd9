/*
 * Sets up a pretended device and screen and checks what is derived from them: the quality level,
 * the resolution and the frame rate. The level travels through the Quality setting; GameSettings,
 * once created, follows that setting and adjusts the screen. The last tests cover the device id in
 * the log and the addresses shown to players.
 */
#include "core/system/SystemUtility.h"
#include "core/settings/GameSettings.h"
#include "core/settings/SettingManager.h"
#include "engine/base/Log.h"
#include "engine/platform/Device.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Screen.h"
#include "engine/time/Time.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

TEST(SystemUtility, ChoosesAQualityThatTheDeviceCanDrawAndKeepsIt) {
    // The cases lie on both sides of the limits: High needs 3072 MB and 4 cores, Middle 1536 MB.
    // With 3 cores even 4096 MB give only Middle.
    const struct {
        int32_t memory, cores;
        EQuality quality;
    } devices[] = {{4096, 4, EQuality::High},   {3072, 4, EQuality::High},   {3071, 8, EQuality::Middle},
                   {4096, 3, EQuality::Middle}, {1536, 8, EQuality::Middle}, {1535, 8, EQuality::Low}};
    for (const auto& [memory, cores, quality] : devices) {
        ThisDevice().memory = memory;
        ThisDevice().cores = cores;
        // NONE makes the check choose anew; otherwise it would keep the level of the case before.
        SettingManager::instance().SetEnum(ESettingType::Quality, EQuality::NONE, true);
        EXPECT_EQ(SystemUtility::AutoCheckQuality(), quality) << memory << " MB, " << cores << " cores";
    }
    // This much memory would give High, but the Low of the last case was saved and survives the
    // new manager.
    ThisDevice().memory = 8192;
    Preferences::Reload();
    SettingManager::DestroyInstance();
    EXPECT_EQ(SystemUtility::AutoCheckQuality(), EQuality::Low);
}

TEST(SystemUtility, TheResolutionFollowsTheQualityDownAndUpAgain) {
    TheScreen().native = {2400, 1080};
    // Without the instance nobody would react to the setting, and the screen would keep its size.
    GameSettings::CreateInstance();
    const auto sizeAt = [](EQuality quality) {
        SettingManager::instance().SetEnum(ESettingType::Quality, quality, false);
        return TheScreen().size;
    };
    // The longer side is cut to 1024 and the other follows, rounded down: 1080 * 1024 / 2400 =
    // 460.8 becomes 460. High comes after Low on purpose: the size must be worked out from the
    // native one, or it could not grow again.
    EXPECT_EQ(sizeAt(EQuality::Low), (Screen::Size{1024, 460}));
    EXPECT_EQ(sizeAt(EQuality::High), (Screen::Size{1920, 864}));
    EXPECT_EQ(sizeAt(EQuality::Middle), (Screen::Size{1280, 576}));
    EXPECT_EQ(Time::TargetFrameRate(), 30);
    // A screen smaller than the limit is not enlarged.
    TheScreen().native = {960, 540};
    EXPECT_EQ(sizeAt(EQuality::Low), (Screen::Size{960, 540}));
}

TEST(SystemUtility, APlayerWhoLeavesTheQualityToTheDeviceHasALevelAtOnce) {
    ThisDevice().memory = 1024;
    GameSettings::CreateInstance();
    SettingManager& settings = SettingManager::instance();
    settings.SetEnum(ESettingType::Quality, EQuality::High, true);
    // NONE hands the choice to the device, and 1024 MB mean Low. The level is there right after
    // the call, without another check.
    settings.SetEnum(ESettingType::Quality, EQuality::NONE, true);
    EXPECT_EQ(GameSettings::instance().Quality(), EQuality::Low);
    Preferences::Reload();
    // A manager of its own reads the store afresh, which shows that the chosen level was saved
    // too.
    EXPECT_EQ(SettingManager().GetEnum<EQuality>(ESettingType::Quality), EQuality::Low);
}

TEST(SystemUtility, NeverLogsTheIdThatAGuestLogsInWith) {
    LogCapture log;
    ThisDevice().uniqueId = "5ec7e7";
    EXPECT_EQ(SystemUtility::GetUniqueID(), "5ec7e7");
    EXPECT_TRUE(log.Contains("UniqueID"));
    // Not even the first four characters may show up; the log only notes that the id was asked
    // for.
    EXPECT_FALSE(log.Contains("5ec7"));
}

TEST(SystemUtility, KnowsWhereThePlayerFindsHelp) {
    LogCapture log;
    EXPECT_TRUE(SystemUtility::GetServerListUrl().ends_with("/service_list"));
    EXPECT_TRUE(SystemUtility::googleMarket().starts_with("market://details?id="));
    for (auto address : {SystemUtility::GetNoticeUrl, SystemUtility::officalSite, SystemUtility::mailAddress,
                         SystemUtility::privacyAddress}) {
        EXPECT_FALSE(address().empty());
    }
    EXPECT_TRUE(log.Lines().empty());
}

} // namespace
} // namespace varno
