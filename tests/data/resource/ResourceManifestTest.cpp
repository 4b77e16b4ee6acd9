/*
 * Writes a manifest of resource groups to disk, reads it back and checks how the game looks up
 * resources when the stored bytes are whole or damaged. The fixture points FileSystem at a sample
 * folder and turns the file's bytes from encoded to plain and back, so a test can look at or spoil
 * the real layout. One test goes through Save and Load on the manifest itself, one asks for a
 * resource that two groups hold, and the last sends spoiled copies through ResourceManager. The
 * extract path is static, so the fixture has to set it before a manifest is loaded through the
 * manager.
 */
#include "data/resource/ResourceManifest_t.h"

#include "core/system/CVersion.h"
#include "data/FileSystem.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/platform/Content.h"
#include "support/SampleAssets.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace varno;

namespace {

std::unique_ptr<ResourceGroupInfo_t> Group(std::string path, std::vector<ResourceInfo_t> resources = {}) {
    auto group = std::make_unique<ResourceGroupInfo_t>();
    group->m_isAssetBundle = true;
    group->m_pathInIFS = std::move(path);
    group->m_resourceInfos = std::move(resources);
    return group;
}

class AssetManifest : public testing::Test {
protected:
    // The members are initialised before this body runs, and file is built from assets.packed, so
    // assets has to stay declared above file.
    AssetManifest() {
        std::filesystem::create_directories(assets.packed);
        FileSystem::s_ifsExtractPath = assets.packed;
    }
    std::vector<uint8_t> Plain() const {
        std::vector<uint8_t> bytes = FileSystem::ReadFile(file).value();
        for (uint8_t& byte : bytes) byte = FileSystem::Decode(byte);
        return bytes;
    }
    // The counterpart of Plain(): it takes the bytes by value, because encoding changes them in
    // place and the caller keeps its plain copy for the next case.
    void WritePlain(std::vector<uint8_t> bytes) const {
        for (uint8_t& byte : bytes) byte = FileSystem::Encode(byte);
        FileSystem::WriteFile(file, bytes);
    }

    SampleAssets assets;
    const std::string file = assets.packed / "ManifestInfo.bytes";
    LogCapture log;
};

} // namespace

TEST_F(AssetManifest, IsReadAsItWasWritten) {
    ResourceManifest_t manifest;
    manifest.m_version = "1.2.3";
    manifest.m_publish = "Grüße";
    manifest.m_pakPath = "pak";
    manifest.m_timeStamp = 638'000'000'000'000'000;
    // The group "b" goes in before "a" on purpose, so that a container that sorts by name would be
    // caught when the names are read back. The second resource leaves out its last value, which
    // has to survive the trip as the default.
    manifest.AddResourceGroupInfo(Group("b", {{"Effects/Spark", ".prefab", 7}, {"Effects/Smoke", ".prefab"}}));
    manifest.AddResourceGroupInfo(Group("a"));
    // This refers to the group that the manifest owns, so the changes below are part of what Save
    // writes.
    ResourceGroupInfo_t& loose = *manifest.GetResourceGroupInfo("a");
    loose.m_isAssetBundle = false;
    loose.m_tag = ResourceGroupInfo_t::E_EFFECT;
    loose.SetFlag(E_EncryptBundle);
    loose.SetFlag(E_PermanentAfterLoad);
    // "none" is not a group of this manifest. Dependencies are kept as plain names, so one that
    // leads nowhere still has to come back unchanged.
    loose.m_dependencies = {"b", "none"};
    ASSERT_TRUE(manifest.Save(file));

    const std::vector<uint8_t> bytes = Plain();
    const std::string begin(bytes.begin(), bytes.begin() + 6);
    // The explicit length of 6 is needed because the second byte is zero, and a string built from
    // the bare literal would end there after one character.
    EXPECT_EQ(begin, std::string("\x04\0!!PQ", 6));

    ResourceManifest_t read;
    // Load has to replace what the manifest held: if "old" stayed, the list of names below would
    // have three entries instead of "b", "a".
    read.AddResourceGroupInfo(Group("old"));
    ASSERT_TRUE(read.Load(file));
    EXPECT_EQ(read.m_version, "1.2.3");
    EXPECT_EQ(read.m_publish, "Grüße");
    EXPECT_EQ(read.m_pakPath, "pak");
    EXPECT_EQ(read.m_timeStamp, 638'000'000'000'000'000);
    std::vector<std::string> names;
    for (const auto& [name, group] : read.m_resourceGroupInfosAll) names.push_back(name);
    EXPECT_THAT(names, testing::ElementsAre("b", "a"));
    EXPECT_EQ(read.GetResourceGroupInfo("b")->m_resourceInfos, manifest.GetResourceGroupInfo("b")->m_resourceInfos);
    // The path is looked up with its extension joined on, as "Effects/Smoke" plus ".prefab", and
    // it has to be found straight after Load with no further call.
    EXPECT_TRUE(read.GetResourceGroupInfo("b")->AlreadyContainResourcePath("Effects/Smoke.prefab"));
    const ResourceGroupInfo_t& same = *read.GetResourceGroupInfo("a");
    EXPECT_FALSE(same.m_isAssetBundle);
    EXPECT_EQ(same.m_tag, ResourceGroupInfo_t::E_EFFECT);
    // Both flags have to come back together, 8 + 64 = 72, so setting the second one must not wipe
    // out the first.
    EXPECT_EQ(same.m_flags, 8 + 64);
    EXPECT_EQ(same.m_dependencies, loose.m_dependencies);
    EXPECT_FALSE(same.IsPermanentAfterLoad()) << "only a group that needs no other stays";
    // Group names are matched by case: "a" exists and "A" does not. Resource names behave
    // differently, as the next test finds "Lamp" under "lamp".
    EXPECT_FALSE(read.GetResourceGroupInfo("A"));
}

// With neither group loaded the one added first serves, with one loaded that one serves, and with
// both loaded the first serves again. The states change after CreateResourceMap, so the choice has
// to be made at each lookup and not when the map is built.
TEST_F(AssetManifest, OfTwoGroupsTheLoadedOneServes) {
    ResourceManifest_t manifest;
    for (const char* name : {"first", "second"}) manifest.AddResourceGroupInfo(Group(name, {{"Lamp", ".prefab"}}));
    manifest.CreateResourceMap();
    EXPECT_EQ(manifest.GetResourceInGroup("lamp")->m_pathInIFS, "first");
    manifest.GetResourceGroupInfo("second")->m_assetBundleState = eResourceState::E_Loaded;
    EXPECT_EQ(manifest.GetResourceInGroup("lamp")->m_pathInIFS, "second");
    manifest.GetResourceGroupInfo("first")->m_assetBundleState = eResourceState::E_Loaded;
    EXPECT_EQ(manifest.GetResourceInGroup("lamp")->m_pathInIFS, "first");
    EXPECT_FALSE(manifest.GetResourceInGroup("none"));
}

// Whatever happened to it, the game starts: with the groups that stand before the damage, and with what is built in.
TEST_F(AssetManifest, DamageIsToldAndTheRestIsUsed) {
    Faults::Expect("Error Manifest Head");
    Faults::Expect("is missing or damaged");
    Faults::Expect("there is no usable template");
    assets.Write("bundles.yaml", "- { name: a, holds: [templates/A] }\n- { name: b, holds: [templates/B] }");
    assets.Write("templates/A.yaml", "name: A");
    assets.Write("templates/B.yaml", "name: B");
    assets.Write("Config/Version.txt", "[CodeVersion = 9.9]");
    assets.Use();
    // Use() has to come first, as it puts the manifest in place that is read here. This plain copy
    // is the starting point of every case and is written back whole at the end.
    const std::vector<uint8_t> whole = Plain();

    struct Case {
        const char* damage;
        std::function<void(std::vector<uint8_t>&)> apply;
        // How many groups stand before the damage. With 1 only "a" is usable, so prefab A loads
        // and B does not; with 0 neither does.
        int groups;
        bool wrongHead;
    };
    // Index 3 lies inside the six bytes of the head, so the first case fails there, as does the
    // empty file. The other three keep the head and break later: three bytes off the end hit group
    // "b" after "a" was read in full, while the cut at 20 and the negative length come before the
    // first group.
    const Case cases[] = {
        {"wrong head", [](auto& bytes) { bytes[3] = 'X'; }, 0, true},
        {"no head", [](auto& bytes) { bytes.clear(); }, 0, true},
        {"cut in the second group", [](auto& bytes) { bytes.resize(bytes.size() - 3); }, 1, false},
        {"cut in the version", [](auto& bytes) { bytes.resize(20); }, 0, false},
        {"a length below zero", [](auto& bytes) { bytes[15] = 0xff; }, 0, false},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.damage);
        std::vector<uint8_t> bytes = whole;
        test.apply(bytes);
        WritePlain(bytes);
        // Without this the messages of the case before would still be found, and the check for the
        // head error would see those of the first two cases in the later ones.
        log.Clear();
        ResourceManager& manager = ResourceManager::instance();
        manager.LoadAssetManifest();
        EXPECT_FALSE(log.Contains("Successs"));
        EXPECT_TRUE(log.Contains("is missing or damaged"));
        EXPECT_EQ(log.Contains("Error Manifest Head!!!"), test.wrongHead);
        EXPECT_EQ(bool(manager.GetPrefab("A")), test.groups > 0);
        EXPECT_FALSE(manager.GetPrefab("B"));
        EXPECT_EQ(Content::ReadText("Config/Version.txt"), "[CodeVersion = 9.9]");
        // The third case loads prefab A and the two after it expect none, so unused assets are
        // dropped before the next manifest is read.
        ResourceManager::instance().ExecuteUnloadUnusedAssets();
    }

    WritePlain(whole);
    log.Clear();
    ResourceManager::instance().LoadAssetManifest();
    // The odd spelling has to match the logged text exactly. It also gives the check in the loop
    // its meaning, since looking for the absence of a text that is never logged would pass every
    // time.
    EXPECT_TRUE(log.Contains(" Successs to Load AssetGroupInfoSet " + file));
    EXPECT_EQ(CVersion::GetUsedResourceVersion(), ResourceManager::instance().version());
    EXPECT_TRUE(ResourceManager::instance().GetPrefab("B"));
}
