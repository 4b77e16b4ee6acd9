// Everything that the game can load by its path, whether somebody shows it already or not.
#include "engine/platform/Content.h"
#include "data/FileSystem.h"
#include "data/resource/Asset.h"
#include "data/resource/ResourceManifest_t.h"
#include "engine/base/Log.h"
#include "engine/scene/ObjectReader.h"

#include <gtest/gtest.h>

using namespace varno;

TEST(ContentTest, HasNoMistakes) {
    const LogCapture log;
    ResourceManifest_t manifest;
    ASSERT_TRUE(manifest.Load(FileSystem::PackedPath("ManifestInfo.bytes")));
    for (const auto& [name, group] : manifest.m_resourceGroupInfosAll) {
        for (const ResourceInfo_t& info : group->m_resourceInfos) {
            SCOPED_TRACE(info.m_pathName);
            if (info.m_extension == ".scene") {
                const std::string file = "scenes/" + info.m_pathName.substr(std::string("Scene/").size()) + ".yaml";
                EXPECT_NO_THROW(ReadObjects(Value::ReadYaml(Content::ReadText(file).value(), file)));
            } else if (info.m_pathName.starts_with("maps/")) {
                // No asset: its scene or the server reads it, as the tests of the maps do.
                EXPECT_TRUE(Content::ReadText(info.m_pathName + info.m_extension));
            } else {
                EXPECT_NE(ReadAsset(info.m_pathName, EContentType::Any).index(), 0u);
            }
        }
    }
    for (const Log::Line& line : log.Lines()) ADD_FAILURE() << line.text;
}
