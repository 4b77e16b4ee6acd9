/*
 * Checks how assets are found by path, cached, swept and loaded again, and how the bundles they
 * come from are counted, released and refused when damaged. The Resources fixture writes a bundle
 * list and small files; a test calls assets.Use() to get the manager and then compares the
 * miRefCnt of the groups with what it expects. Work that is spread over time runs as routines on
 * the Scheduler, and Loop::Frame moves it on. The AssetBundles tests go without the fixture and
 * build their bundle bytes themselves.
 */
#include "data/resource/ResourceManager.h"

#include "core/time/Scheduler.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/platform/Assets.h"
#include "engine/platform/Content.h"
#include "engine/platform/Screen.h"
#include "engine/scene/Scenes.h"
#include "support/SampleAssets.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace varno;
using testing::ElementsAre;

namespace {

// A file belongs to the bundle whose prefix its path starts with. lamps, doors and right share one
// bundle, left and right need each other, and two of the residents differ only in their tag.
// templates/Rope.yaml and Lamps/Lamp.txt match no prefix, so they stay built in.
constexpr const char* bundles = R"(
- { name: lamps, holds: [templates/Lamps/], needs: [shared], tag: E_EFFECT }
- { name: doors, holds: [templates/Doors/], needs: [shared], flags: [E_EncryptBundle] }
- { name: shared, holds: [templates/Shared/, sprites/] }
- { name: stays, holds: [templates/Stays/], flags: [E_Resident] }
- { name: stays too, holds: [templates/StaysToo/], flags: [E_Resident], tag: E_EFFECT }
- { name: left, holds: [templates/Left/], needs: [right] }
- { name: right, holds: [templates/Right/], needs: [left, shared] }
- { name: scenes, holds: [scenes/], tag: E_SCENE }
- { name: media, holds: [textures/, sounds/] }
- { name: shaderlist, holds: [shaders/], flags: [E_Resident] }
)";

// 16-bit samples for one ear, 8000 a second.
std::string Wav(std::string_view samples) {
    // The length is given because the header is full of zero bytes, which would end a plain C
    // string. 0x1f40 is 8000 samples a second, and 0x3e80 is 16000 bytes a second at two bytes a
    // sample.
    std::string file("RIFF\0\0\0\0WAVEfmt \x10\0\0\0\x01\0\x01\0\x40\x1f\0\0\x80\x3e\0\0\x02\0\x10\0data", 40);
    // Only the lowest byte of the size is filled in, so the samples may take 255 bytes at most.
    file += {static_cast<char>(samples.size()), 0, 0, 0};
    return file.append(samples);
}

// The constructor only writes files. Tests that need another list or other files write them before
// they call assets.Use().
class Resources : public testing::Test {
protected:
    Resources() {
        assets.Write("bundles.yaml", bundles);
        for (const char* name : {"Lamps/Lamp", "Lamps/Torch", "Doors/Gate", "Shared/Nail", "Stays/Rock",
                                 "StaysToo/Hill", "Left/Shoe", "Right/Shoe"}) {
            assets.Write("templates/" + std::string(name) + ".yaml", "components: []");
        }
        // Has the path of a template but lies outside templates/, so the two must not be mixed up.
        assets.Write("Lamps/Lamp.txt", "light");
        assets.Write("templates/Rope.yaml", "active: false");
        assets.Write("scenes/Hall.yaml", "- name: Wall");
        assets.Write("sounds/Steps/Wood.wav", Wav({"\x01\0\xff\xff", 4}));
        // The file is there, but its bytes are no image, so it is found and then fails to be read.
        assets.Write("textures/Cloth.png", "no picture");
        for (const char* name : {"Smoke", "Glass"}) {
            assets.Write("shaders/" + std::string(name) + ".yaml", "name: Shaders");
        }
    }

    ResourceGroupInfo_t& Group(const std::string& name) {
        // The result is dereferenced unchecked, so the name has to be one from the bundle list.
        return *ResourceManager::instance().GetResourceGroupInfo("AssetBundle/" + name + ".bundle");
    }
    // How many need each of them.
    std::vector<int32_t> Counts(std::initializer_list<const char*> names) {
        std::vector<int32_t> counts;
        for (const char* name : names) counts.push_back(Group(name).miRefCnt);
        return counts;
    }

    SampleAssets assets;
    LogCapture log;
};

} // namespace

TEST_F(Resources, AreFoundByPathWhateverItsCapitalsAndExtension) {
    Faults::Expect("template 'Lamps/None'");
    Faults::Expect("textures/Cloth.png can't be read");
    Faults::Expect("Content is not Texture2D");
    Faults::Expect("Content is not AudioClip");
    ResourceManager& manager = assets.Use();
    const Shared<const GameObject> lamp = manager.GetPrefab("Lamps/Lamp");
    ASSERT_TRUE(lamp);
    EXPECT_EQ(lamp->Name(), "Lamp");
    // Capitals and extension are left out of the comparison, so this is the very same object and
    // not a second copy.
    EXPECT_EQ(manager.GetPrefab("lamps/LAMP.prefab"), lamp);
    EXPECT_TRUE(manager.GetPrefab("Doors/Gate")) << "out of an encrypted bundle";
    EXPECT_TRUE(manager.GetPrefab("Rope")) << "in no bundle, so it is built in";
    EXPECT_FALSE(manager.GetResourceInGroup("Rope"));
    EXPECT_EQ(Content::ReadText("Lamps/Lamp.txt"), "light") << "built in, though a template is called the same";

    const Shared<AudioClip> steps = manager.GetAudioClip("Steps/Wood");
    ASSERT_TRUE(steps);
    // Samples are little-endian and signed: 01 00 is 1 and ff ff is -1.
    EXPECT_THAT(steps->samples, ElementsAre(1, -1));
    // Four bytes are two samples, which last 0.00025 seconds.
    EXPECT_FLOAT_EQ(steps->Length(), 2 / 8000.0f);
    const Shared<Resource_t> glass =
        manager.GetAsset("Shaders/glass", EContentType::Shaders, eResourceType::E_Prefab, false);
    EXPECT_TRUE(std::get<Shared<ShaderCollection>>(glass->m_content));
    // Counted before the lookups below, two of which log errors on purpose.
    EXPECT_EQ(log.Count(Log::Level::Error), 0u);

    EXPECT_FALSE(manager.GetPrefab("Lamps/None"));
    EXPECT_FALSE(manager.GetPrefab(""));
    EXPECT_EQ(log.Count(Log::Level::Error), 0u) << "a template that is missing is no error";
    EXPECT_FALSE(manager.GetTexture("Cloth"));
    // The path names a template, so asking for a sound gives nothing and logs an error instead of
    // returning the wrong type.
    EXPECT_FALSE(manager.GetAudioClip("Lamps/Lamp"));
    EXPECT_TRUE(log.Contains("Content is not Texture2D!!!: Cloth"));
    EXPECT_TRUE(log.Contains("Content is not AudioClip!!!: Lamps/Lamp"));
}

TEST_F(Resources, CachedOnesStayUntilTheyAreRemoved) {
    ResourceManager& manager = assets.Use();
    const auto get = [&](eResourceType type) {
        return manager.GetAsset("Stays/Rock", EContentType::Prefab, type, true);
    };
    const Shared<Resource_t> rock = get(eResourceType::E_Prefab);
    EXPECT_TRUE(manager.CheckCachedAsset("stays/rock.prefab"));
    // Asking again returns the same resource but changes its type, and removal goes by that type.
    EXPECT_EQ(get(eResourceType::E_UIForm), rock);
    EXPECT_EQ(rock->m_resourceType, eResourceType::E_UIForm) << "whoever asked last says what it is";
    // Leaves the rock in the cache, since it counts as a form by now.
    manager.RemoveCachedAssets(eResourceType::E_Prefab, false);
    EXPECT_TRUE(manager.CheckCachedAsset("Stays/Rock"));
    manager.RemoveCachedAssets({eResourceType::E_Sound, eResourceType::E_UIForm});
    EXPECT_FALSE(manager.CheckCachedAsset("Stays/Rock"));
    // The test still holds the resource, yet removal has unloaded it: holding the handle does not
    // keep its content.
    EXPECT_EQ(rock->m_state, eResourceState::E_Unload);

    // This one is not cached, so nothing keeps its bundle when the unused ones go. The gate below
    // is cached and keeps doors at 1.
    manager.GetPrefab("Lamps/Lamp");
    manager.GetPrefab("Doors/Gate", true);
    manager.UnloadUnusedAssetBundles();
    // stays is at 1 although its rock has left the cache, because it is a resident.
    EXPECT_THAT(Counts({"lamps", "doors", "stays"}), ElementsAre(0, 1, 1)) << "one stays for what is cached";
    // The names are joined with nothing between them. The shared bundle is not among them, though
    // doors needs it.
    EXPECT_EQ(manager.GetAssetBundleInfoString(), "doors.bundlestays.bundle");

    // A whole group at once; its bundle is needed no more.
    manager.LoadAllAssetInGroup("AssetBundle/lamps.bundle", eResourceType::E_Prefab);
    // The torch was never asked for by name; it came with its group.
    EXPECT_TRUE(manager.CheckCachedAsset("Lamps/Lamp") && manager.CheckCachedAsset("Lamps/Torch"));
    EXPECT_FALSE(Group("lamps").IsAssetBundleLoaded());
    manager.RemoveAllCachedAssets();
    EXPECT_FALSE(manager.CheckCachedAsset("Doors/Gate"));
}

TEST_F(Resources, LiveForAsLongAsTheyAreHeldOrUntilTheNextSweep) {
    ResourceManager& manager = assets.Use();
    const Shared<Resource_t> held =
        manager.GetAsset("Lamps/Lamp", EContentType::Prefab, eResourceType::E_Prefab, false, true);
    // The last argument lets the bundle go once the lamp is loaded; the lamp does not need it any
    // longer.
    EXPECT_FALSE(Group("lamps").IsAssetBundleLoaded());
    // A weak pointer, because a shared one would keep the torch alive and hide the sweep. Until
    // then the manager itself holds it.
    const std::weak_ptr<const GameObject> torch = manager.GetPrefab("Lamps/Torch");
    EXPECT_FALSE(torch.expired());

    // This only asks for a sweep; the next CustomUpdate carries it out.
    manager.UnloadUnusedAssets();
    EXPECT_FALSE(torch.expired());
    manager.CustomUpdate();
    EXPECT_TRUE(torch.expired());
    // The lamp came through the same sweep because the test holds its resource.
    EXPECT_EQ(std::get<Shared<const GameObject>>(held->m_content)->Name(), "Lamp");

    const std::weak_ptr<const GameObject> again = manager.GetPrefab("Lamps/Torch");
    // Nobody has asked since the last sweep, so this update frees nothing.
    manager.CustomUpdate();
    EXPECT_FALSE(again.expired()) << "one sweep for each time that it is asked for";
}

TEST_F(Resources, AreLoadedAgainOverTime) {
    ResourceManager& manager = assets.Use();
    Shared<Resource_t> lamp = manager.GetAsset("Lamps/Lamp", EContentType::Prefab, eResourceType::E_Prefab, true);
    // Keeps the object itself alive, apart from the resource that is emptied next.
    const auto before = std::get<Shared<const GameObject>>(lamp->m_content);
    manager.RemoveCachedAsset("Lamps/Lamp");
    // Index 0 is the variant's first alternative, the state without content.
    EXPECT_EQ(lamp->m_content.index(), 0u);
    EXPECT_EQ(before->Name(), "Lamp") << "for who holds it";

    int loaded = 0;
    // Adds the length of the key, so one call for "Lamps/Lamp" gives 10; a second call would show
    // as 20, and a key with its extension as more than 10.
    const Callback<Resource_t> count(&manager, [&](const Resource_t& resource) { loaded += resource.m_key.size(); });
    Routines::Start(Scheduler::instance(), lamp->LoadAsync(count));
    // Starting the routine does not load anything yet; the frames below do.
    EXPECT_EQ(lamp->m_state, eResourceState::E_Unload);
    Loop::Frame(0.1);
    Loop::Frame(0.1);
    // The object was still held above, so loading again finds it instead of making a new one.
    EXPECT_EQ(std::get<Shared<const GameObject>>(lamp->m_content), before);
    EXPECT_EQ(loaded, 10);

    Routines::Start(Scheduler::instance(), lamp->LoadAsync(count));
    // Drops the test's handle while the routine is under way. It has to cope with that, and the
    // callback is not called.
    lamp = nullptr;
    Loop::Frame(0.1);
    Loop::Frame(0.1);
    EXPECT_EQ(loaded, 10) << "nobody waits for it any more";
}

TEST_F(Resources, BundlesCountWhoNeedsThem) {
    ResourceManager& manager = assets.Use();
    const auto counts = [this] { return Counts({"lamps", "doors", "shared"}); };
    // Loading a bundle also loads what it needs, so shared goes to 1 with it.
    Group("lamps").LoadAssetBundle();
    EXPECT_THAT(counts(), ElementsAre(1, 0, 1));
    Group("doors").LoadAssetBundle();
    EXPECT_THAT(counts(), ElementsAre(1, 1, 1)) << "the shared one was there already";
    // Releases shared as well, down to 0, although doors is still loaded and needs it. A need is
    // counted when it gets loaded, not once for each bundle that has it.
    Group("lamps").UnloadAssetBundle(false, false);
    EXPECT_THAT(counts(), ElementsAre(0, 1, 0));
    Group("doors").LoadAssetBundle();
    EXPECT_THAT(counts(), ElementsAre(0, 2, 1)) << "what it needs is loaded again";
    // Takes doors from 2 to 1, so it stays loaded; only at 0 does a bundle go.
    Group("doors").UnloadAssetBundle(false, false);
    EXPECT_TRUE(Group("doors").IsAssetBundleLoaded());
    manager.LoadAssetBundle("AssetBundle/shared.bundle");
    // lamps is at 0 already and stays there instead of falling to -1, but shared is still
    // released.
    Group("lamps").UnloadAssetBundle(false, false);
    EXPECT_THAT(counts(), ElementsAre(0, 1, 0)) << "even one that is not loaded releases what it needs";

    // Residents go only by force.
    Group("stays").LoadAssetBundle();
    Group("stays").UnloadAssetBundle(false, false);
    EXPECT_TRUE(Group("stays").IsAssetBundleLoaded());
    // The second argument is the force that a resident needs to go.
    Group("stays").UnloadAssetBundle(false, true);
    EXPECT_FALSE(Group("stays").IsAssetBundleLoaded());

    Group("lamps").LoadAssetBundle();
    Group("stays too").LoadAssetBundle();
    manager.UnloadAssetBundlesByTag(ResourceGroupInfo_t::E_EFFECT);
    // lamps has the tag and goes. doors is still at 1 from above and has no such tag, and stays
    // too has it but is a resident.
    EXPECT_THAT(Counts({"lamps", "doors", "stays too"}), ElementsAre(0, 1, 1));

    // Who wants the objects gone too gets new ones the next time.
    const Shared<const GameObject> gate = manager.GetPrefab("Doors/Gate");
    manager.UnloadBelongedAssetbundle("Doors/Gate", true);
    // Whoever holds the old gate can go on using it.
    EXPECT_EQ(gate->Name(), "Gate");
    // Differs from a plain reload, which finds an object that is still held: with true the manager
    // forgets it.
    EXPECT_NE(manager.GetPrefab("Doors/Gate"), gate);
}

TEST_F(Resources, BundlesThatNeedEachOtherAreReleasedOnce) {
    assets.Use();
    Group("left").LoadAssetBundle();
    // Loading left brings in right but not what right needs in turn. Had shared been loaded
    // already, this call would raise it to 2, as a second load does for doors.
    Group("shared").LoadAssetBundle();
    EXPECT_THAT(Counts({"left", "right", "shared"}), ElementsAre(1, 1, 1));
    // Releasing does go further than one step: left releases right, and right releases shared. It
    // must also stop at left, which right needs again.
    Group("left").UnloadAssetBundle(false, false);
    EXPECT_THAT(Counts({"left", "right", "shared"}), ElementsAre(0, 0, 0));
}

// There are more ways through them than could ever be walked.
TEST_F(Resources, ThirtyBundlesThatAllNeedEachOtherAreReleasedOnce) {
    std::string knot, all = "knot0";
    for (int i = 1; i < 30; ++i) all += fmt::format(", knot{}", i);
    for (int i = 0; i < 30; ++i) {
        assets.Write(fmt::format("templates/Knot{}/Rope.yaml", i), "components: []");
        // Each of the thirty needs all of them, itself included.
        knot += fmt::format("- {{ name: knot{0}, holds: [templates/Knot{0}/], needs: [{1}] }}\n", i, all);
    }
    // Takes the place of the list from the constructor, so it has to be written before Use.
    assets.Write("bundles.yaml", bundles + knot);
    assets.Use();
    Group("knot0").LoadAssetBundle();
    // knot29 is now at 2, once through knot0 and once for itself. It shows whether the release
    // below happens once: a second one would bring it to 0 too, while the others could not fall
    // any lower.
    Group("knot29").LoadAssetBundle();
    Group("knot0").UnloadAssetBundle(false, false);
    EXPECT_THAT(Counts({"knot0", "knot15", "knot29"}), ElementsAre(0, 0, 1));
}

TEST_F(Resources, ABundleThatCannotBeLoadedIsTriedThreeTimes) {
    Faults::Expect("Load AssetBundle");
    Faults::Expect("AES Error");
    Faults::Expect("there is no usable template");
    ResourceManager& manager = assets.Use();
    std::vector<std::string> failures;
    FileSystem::s_delegateOnOperateFileFail = [&](const std::string& path, FileSystem::eFileOperation operation) {
        EXPECT_EQ(operation, FileSystem::eFileOperation::E_ReadFile);
        failures.push_back(path);
    };
    const std::string lamps = assets.packed / "AssetBundle/lamps.bundle";
    const std::string doors = assets.packed / "AssetBundle/doors.bundle";
    // Removed after Use, so the list still names a bundle whose file is gone.
    std::filesystem::remove(lamps);
    // The two fail in different ways: lamps cannot be read at all, while doors is read but cannot
    // be decrypted, since these are the plain bytes of another bundle.
    std::filesystem::copy_file(assets.packed / "AssetBundle/shared.bundle", doors,
                               std::filesystem::copy_options::overwrite_existing); // not encrypted

    log.Clear();
    // Makes the manager note each bundle that it loads during a battle.
    ResourceManager::isBattleState = true;
    EXPECT_FALSE(manager.GetPrefab("Lamps/Lamp"));
    EXPECT_FALSE(manager.GetPrefab("Doors/Gate"));
    // One report for each bundle, not one for each try.
    EXPECT_THAT(failures, ElementsAre(lamps, doors));
    EXPECT_TRUE(log.Contains("Load AssetBundle in Battle: " + lamps));
    for (int count : {1, 2, 3}) {
        EXPECT_TRUE(log.Contains(fmt::format("Create AssetBundle {} Error! Try Count = {}", lamps, count)));
    }
    EXPECT_TRUE(log.Contains("Load AssetBundle " + lamps + " Error!!! App version = "));
    EXPECT_TRUE(log.Contains("File md5 = " + FileSystem::GetFileMd5(doors)));
    EXPECT_TRUE(log.Contains("AES Error: " + doors));
    // Three tries for each of the two bundles.
    EXPECT_EQ(log.Count(Log::Level::Warning), 6u);
    // Two for the bundles that are given up, and three for doors, which fails to decrypt at each
    // try.
    EXPECT_EQ(log.Count(Log::Level::Error), 2u + 3u);
    // A failed load leaves no count behind, so nobody has to release it.
    EXPECT_THAT(Counts({"lamps", "doors"}), ElementsAre(0, 0));
}

TEST(AssetBundles, EncryptedOnesStayClosedWithoutAKey) {
    Faults::Expect("has no 'bundleKey'");
    Faults::Expect("AES Error");
    Faults::Expect("Load AssetBundle");
    // Gives the vector but no key, so decryption has nothing to work with.
    Content::SetText("deployment.yaml", "bundleVector: a sample vector!");
    SampleAssets assets;
    std::filesystem::create_directories(assets.packed);
    // Use is not called here, so the folder and the path that the group is read from are set by
    // hand.
    FileSystem::s_ifsExtractPath = assets.packed;
    ResourceGroupInfo_t group;
    group.m_isAssetBundle = true;
    group.m_pathInIFS = "secret";
    // Without this flag the file would be taken for a plain bundle and no key would be asked for.
    group.SetFlag(E_EncryptBundle);
    const std::vector<uint8_t> bundle = AssetBundle::Pack({{"templates/Lamp.yaml", "name: Lamp"}});
    // Encrypted properly and with the vector from above, so that the missing key is all that can
    // stop it.
    FileSystem::WriteFile(assets.packed / "secret",
                          FileSystem::AESEncrypt(bundle, "a sample bundle!", "a sample vector!").value());
    LogCapture log;
    group.LoadAssetBundle();
    EXPECT_FALSE(group.IsAssetBundleLoaded());
    EXPECT_TRUE(log.Contains("AES Error: "));
    // The lack of a key is not noticed ahead: all three tries are made.
    EXPECT_EQ(log.Count(Log::Level::Warning), 3u);
}

// Bytes may come from anywhere: whatever is wrong with them, there is no bundle, or one without that file.
TEST(AssetBundles, DamagedOnesAreRefused) {
    const std::vector<uint8_t> whole = AssetBundle::Pack({{"a", "first"}, {"B/c.yaml", "second"}});
    const std::unique_ptr<AssetBundle> bundle = AssetBundle::LoadFromMemory(whole);
    ASSERT_TRUE(bundle);
    EXPECT_EQ(bundle->ReadText("b/C.yaml"), "second");
    // A folder is not a file, even though a path starts with it.
    EXPECT_FALSE(bundle->ReadText("b"));
    // Names keep their capitals in the list, though lookups ignore them.
    EXPECT_THAT(bundle->AllFiles(), ElementsAre("a", "B/c.yaml"));
    for (size_t size = 0; size < whole.size(); ++size) {
        // Covers each shorter length, from no bytes at all to all but the last one.
        EXPECT_FALSE(AssetBundle::LoadFromMemory({whole.begin(), whole.begin() + std::ptrdiff_t(size)})) << size;
    }
    for (size_t i = 0; i < whole.size(); ++i) {
        for (uint8_t value : {0x00, 0x7f, 0xff}) {
            std::vector<uint8_t> bytes = whole;
            // Where the byte had this value already, the bundle stays whole and has to load as
            // before.
            bytes[i] = value;
            if (const auto damaged = AssetBundle::LoadFromMemory(bytes)) {
                // Some changes, such as another letter in a text, leave a bundle that loads. Then
                // whatever it lists must also be readable.
                for (const std::string& file : damaged->AllFiles()) EXPECT_TRUE(damaged->ReadText(file)) << i;
            }
        }
    }
}

TEST_F(Resources, ResidentBundlesAndShadersComeOneAFrame) {
    ResourceManager& manager = assets.Use();
    log.Clear();
    const auto progress = [&] {
        // Five numbers: the counts of the three residents, then 1 or 0 for each shader whose
        // warm-up is in the log.
        std::vector<int32_t> steps = Counts({"stays", "stays too", "shaderlist"});
        for (const char* name : {"Glass", "Smoke"}) {
            steps.push_back(log.Contains("Warm Up Shader Variants: " + std::string(name)));
        }
        return steps;
    };
    Routines::Start(Scheduler::instance(), manager.LoadResidentAssetBundles());
    // The first row holds before any frame has run, since the routine does its first step when it
    // is started. Glass is warmed before Smoke although it was written after it. The last row
    // stands twice to show that a further frame changes nothing.
    const std::vector<int32_t> expected[] = {
        {1, 0, 0, 0, 0}, {1, 1, 0, 0, 0}, {1, 1, 1, 0, 0}, {1, 1, 1, 1, 0}, {1, 1, 1, 1, 1}, {1, 1, 1, 1, 1},
    };
    for (const std::vector<int32_t>& counts : expected) {
        EXPECT_EQ(progress(), counts);
        Loop::Frame(0.1);
    }
    EXPECT_THAT(Counts({"lamps", "doors", "media"}), ElementsAre(0, 0, 0));
    // Cleared so that only a second warm-up could be found below; shaders are warmed once, even if
    // the routine runs again.
    log.Clear();
    Routines::Start(Scheduler::instance(), manager.LoadResidentAssetBundles());
    for (int i = 0; i < 5; ++i) Loop::Frame(0.1);
    EXPECT_FALSE(log.Contains("Warm Up"));
}

TEST_F(Resources, ScenesLoadOutOfTheirBundle) {
    Faults::Expect("path is Empty");
    ResourceManager& manager = assets.Use();
    // An empty path is refused with an error before any bundle is touched.
    EXPECT_FALSE(manager.GetScene(""));
    EXPECT_TRUE(log.Contains("path is Empty!!"));
    // Finds scenes/Hall.yaml and loads its bundle, which the scene is then read from by its bare
    // name.
    ASSERT_TRUE(manager.GetScene("Scene/Hall"));
    EXPECT_THAT(Counts({"scenes"}), ElementsAre(1));
    Scenes::Load("Hall");
    // The objects of the scene are looked for only after a frame, which completes the loading.
    Loop::Frame(0.1);
    EXPECT_TRUE(Objects::Find("Wall"));
}
