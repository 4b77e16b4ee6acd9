/*
 * Feeds version records to CVersion and checks the fields read from them, the comparison of two
 * versions and the number made of one. The app version joins code and resource version with a dot.
 */
#include "core/system/CVersion.h"
#include "core/Engine.h"
#include "engine/platform/Content.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

void SetRecord(std::string text) { Content::SetText("Config/Version.txt", std::move(text)); }

TEST(CVersion, ReadsTheBuildsRecord) {
    // Names match in any case, spaces around names and values are dropped, and the later of two
    // Build entries wins. An entry with two equals signs is not taken, so Publish stays empty.
    SetRecord("[CodeVersion = 1.4.2]\n[resourceversion=37]\n\n[Build=100][Build=118]\n[Publish=a=b]\n[Other=1]\n"
              "[AndroidVersionCode= 12 ]");
    Content::SetText("Revision.txt", "abc");
    // The used version is empty until GetAppVersion fills it in.
    EXPECT_EQ(CVersion::GetUsedResourceVersion(), "");
    EXPECT_EQ(CVersion::GetAppVersion(), "1.4.2.37");
    EXPECT_EQ(CVersion::GetUsedResourceVersion(), "1.4.2.37");
    EXPECT_EQ(CVersion::GetResourceVersion(), "37");
    EXPECT_EQ(CVersion::GetBuildNumber(), "118");
    EXPECT_EQ(CVersion::GetiOSBundleVersion(), "1.4.2");
    EXPECT_EQ(CVersion::GetAndroidVersionCode(), 12);
    EXPECT_EQ(CVersion::GetPublish(), "");
    EXPECT_EQ(CVersion::GetRevisonNumber(), "abc");

    EXPECT_TRUE(CVersion::IsSynchronizedVersion("1.4.2.37", "1.4.2.37"));
    // A different resource number, 9 against 37, does not matter; a different code version does.
    EXPECT_TRUE(CVersion::IsSynchronizedVersion("1.4.2.9", "1.4.2.37"));
    EXPECT_FALSE(CVersion::IsSynchronizedVersion("1.4.3.37", "1.4.2.37"));
    EXPECT_FALSE(CVersion::IsSynchronizedVersion("1.4.2.37", "38"));
}

TEST(CVersion, KeepsTheResourceVersionThatTheManifestBrought) {
    SetRecord("[CodeVersion=1.0][ResourceVersion=1]");
    CVersion::SetUsedResourceVersion("1.0.5");
    // The used version was set before, so this call must not overwrite it with 1.0.1.
    EXPECT_EQ(CVersion::GetAppVersion(), "1.0.1");
    EXPECT_EQ(CVersion::GetUsedResourceVersion(), "1.0.5");
}

TEST(CVersion, WithoutARecordEverythingIsEmpty) {
    SetRecord("");
    // Two empty parts leave just the dot, while an empty version code is no number and throws.
    EXPECT_EQ(CVersion::GetAppVersion(), ".");
    EXPECT_THROW(CVersion::GetAndroidVersionCode(), GameError);
}

TEST(CVersion, MakesOneNumberOfAVersion) {
    // Two decimal digits are kept for each later part: 1 * 10000 + 2 * 100 + 3 = 10203.
    EXPECT_EQ(CVersion::GetVersionNumber("1.2.3"), 10203u);
    EXPECT_EQ(CVersion::GetVersionNumber(" 7 "), 7u);
    for (const char* text : {"", "1..2", "1.x", "-1", "99999999999"}) {
        EXPECT_THROW(CVersion::GetVersionNumber(text), GameError) << text;
    }
}

} // namespace
