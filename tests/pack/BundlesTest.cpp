/*
 * Packs small sets of content files into bundles in a sample folder, and checks which bundles are
 * written again, what the game then loads from them, and how mistakes are worded. Pack returns the
 * names of the bundles it wrote, in the order of bundles.yaml, and throws on the first mistake.
 * Use makes the packed content available to the game's own loading code, so some tests follow a
 * file all the way to a prefab or a sprite. File times matter to packing, which is why some tests
 * set them by hand.
 */
#include "data/UISpriteUtility.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Faults.h"
#include "engine/platform/Assets.h"
#include "engine/platform/Content.h"
#include "engine/ui/Sprites.h"
#include "support/SampleAssets.h"

#include <fmt/core.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <chrono>

using namespace varno;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

class Bundles : public testing::Test {
protected:
    Bundles() {
        // A file in templates/Units/ fits both entries but goes into `units` alone: a new one
        // there makes only `units` be written again.
        assets.Write("bundles.yaml", "- { name: units, holds: [templates/Units/] }\n"
                                     "- { name: rest, holds: [templates/], flags: [E_EncryptBundle] }");
        assets.Write("templates/Units/Crate.yaml", "name: Crate");
        assets.Write("templates/Door.yaml", "name: Door");
    }
    // Returns the message of the error that stopped the packing, or an empty text if it went
    // through.
    std::string Mistake() {
        try {
            assets.Pack();
        } catch (const std::runtime_error& error) {
            return error.what();
        }
        return "";
    }

    SampleAssets assets;
};

} // namespace

TEST_F(Bundles, OnlyThoseThatChangedAreWrittenAgain) {
    // The prefab asked for in the last line is gone by then. That reports a fault, which has to be
    // announced beforehand.
    Faults::Expect("template 'Units/Barrel'");
    EXPECT_THAT(assets.Pack(), ElementsAre("units", "rest"));
    // Nothing is as new as the bundles.
    const auto past = std::filesystem::file_time_type::clock::now() - std::chrono::hours(1);
    // Moves all content an hour back, so that a later change stands out by its time and not by
    // chance.
    for (const auto& entry : std::filesystem::recursive_directory_iterator(assets.content)) {
        std::filesystem::last_write_time(entry, past);
    }
    EXPECT_THAT(assets.Pack(), IsEmpty());
    assets.Write("templates/Door.yaml", "name: Gate");
    EXPECT_THAT(assets.Pack(), ElementsAre("rest"));
    // An older time alone is no change. It also keeps this file from counting as new in the steps
    // that follow.
    std::filesystem::last_write_time(assets.content / "templates/Door.yaml", past);
    EXPECT_THAT(assets.Pack(), IsEmpty());
    assets.Write("templates/Units/Barrel.yaml", "name: Barrel");
    std::filesystem::last_write_time(assets.content / "templates/Units/Barrel.yaml", past);
    EXPECT_THAT(assets.Pack(), ElementsAre("units")) << "a new file, however old";
    // No remaining file is newer than the bundles after this, so the change shows only in the list
    // of files.
    std::filesystem::remove(assets.content / "templates/Units/Barrel.yaml");
    EXPECT_THAT(assets.Pack(), ElementsAre("units"));
    Content::SetText("deployment.yaml", *Content::ReadText("deployment.yaml") + "region: north\n");
    EXPECT_THAT(assets.Pack(), ElementsAre("units", "rest")) << "another deployment may have another key";
    EXPECT_EQ(assets.Use().GetPrefab("Door")->Name(), "Gate");
    EXPECT_FALSE(assets.Use().GetPrefab("Units/Barrel"));
}

TEST_F(Bundles, PicturesMayLeaveTheirAlphaToASecondOne) {
    std::ifstream circle("content/sprites/Circle.png", std::ios::binary);
    const std::string png(std::istreambuf_iterator<char>(circle), {});
    assets.Write("templates/Units/Disc.png", png);
    for (const auto& [alpha, width, height] : {std::tuple{Sprite::Alpha::Within, 64, 64},
                                               {Sprite::Alpha::Beside, 128, 64},
                                               {Sprite::Alpha::Above, 64, 128}}) {
        const std::string_view name = EnumName(alpha);
        SCOPED_TRACE(name);
        assets.Write("bundles.yaml", fmt::format("- {{ name: a, holds: [templates/], alpha: {} }}", name));
        assets.Use();
        // The last round's sprite is no longer held, so this lets it go and the same name is
        // loaded from the new bundle.
        Assets::FreeUnused();
        const Shared<Sprite> disc = UISpriteUtility::GetSprite("Units/Disc");
        ASSERT_TRUE(disc);
        EXPECT_EQ(disc->alpha, alpha);
        const Texture& texture = *disc->texture;
        ASSERT_EQ(std::pair(texture.width, texture.height), std::pair(width, height));
        // With the alpha inside the picture there is no second half to compare.
        if (alpha == Sprite::Alpha::Within) continue;
        // The first row crosses the circle's edge, the middle one the circle.
        const auto at = [&](int32_t x, int32_t y) { return texture.pixels[static_cast<size_t>(y * width + x) * 4]; };
        // `at` reads the first of a pixel's four channels. The corner lies outside the circle and
        // gives 0, the middle gives 255.
        EXPECT_EQ(at(0, 0), 0);
        EXPECT_EQ(at(32, 32), 255);
        // The same two points in the second half. For a width of 128 they are (64, 0) and (96,
        // 32), for a height of 128 they are (0, 64) and (32, 96).
        EXPECT_EQ(at(width - 64, height - 64), 0);
        EXPECT_EQ(at(width - 32, height - 32), 255);
    }
}

TEST_F(Bundles, MistakesNameTheirFile) {
    assets.Write("templates/Units/Crate.yaml", "name: [Crate");
    EXPECT_THAT(Mistake(), HasSubstr("templates/Units/Crate.yaml"));
    // Mended before going on, because packing stops at the first mistake and would not get to the
    // next ones.
    assets.Write("templates/Units/Crate.yaml", "name: Crate");

    assets.Write("sounds/Door.wav", "");
    assets.Write("bundles.yaml", "[{ name: a, holds: [templates/] }, { name: b, holds: [sounds/] }]");
    // Files go by their name in small letters, without the top folder or the ending, so a template
    // and a sound can clash.
    EXPECT_EQ(Mistake(), "door is in two bundles, a and b");
    assets.Write("bundles.yaml", "- { name: a, holds: [templates/], needs: [c] }");
    EXPECT_EQ(Mistake(), "bundles.yaml: there is no bundle 'c'");
    // Within a single bundle two files of one name clash as well, whatever their endings.
    assets.Write("templates/Door.png", "");
    EXPECT_THAT(Mistake(), HasSubstr("are both templates/Door.yaml"));
}

TEST_F(Bundles, EverySurfaceOfAMapHasASound) {
    // The terrain's textures are the demand; the SurfaceManager in the template below must give
    // each of them a surface.
    assets.Write("scenes/Coast.yaml", "- components: [TerrainCollider: { textures: [grass, sand] }]");
    const auto write = [this](std::string_view textures, std::string_view built) {
        assets.Write("templates/Ground.yaml",
                     fmt::format("components:\n"
                                 "  - SurfaceManager:\n"
                                 "      definedSurfaces: [{{ name: soft, footsteps: [Step] }}]\n"
                                 "      registeredTextures: [{}]\n"
                                 "      builtSurface: {}\n",
                                 textures, built));
    };
    constexpr std::string_view grass = "{ textureName: grass, surface: soft }";
    const std::string both = fmt::format("{}, {{ textureName: sand, surface: soft }}", grass);
    write(grass, "soft");
    // The 2 is the line of the template on which the SurfaceManager stands. The mistake is
    // reported there, though the texture comes from the scene.
    EXPECT_EQ(Mistake(), "templates/Ground.yaml:2: the texture 'sand' of scenes/Coast.yaml has no surface");
    write(both, "hard");
    EXPECT_EQ(Mistake(), "templates/Ground.yaml:2: there is no surface 'hard'");
    write(both, "soft");
    EXPECT_EQ(Mistake(), "");
}

TEST_F(Bundles, AChangedFileIsCheckedAgainAmongThoseThatAreNot) {
    assets.Write("templates/Gate.yaml", "name: Gate");
    assets.Pack();
    assets.Write("templates/Gate.yaml", "name: [Gate");
    // The failed packing must not mark the file as checked, or the second try would pass over it.
    EXPECT_THAT(Mistake(), HasSubstr("templates/Gate.yaml"));
    EXPECT_THAT(Mistake(), HasSubstr("templates/Gate.yaml")) << "until it is mended";
}

TEST_F(Bundles, MoreContentSeesTheGamesWithoutPackingItAgain) {
    const auto packMore = [&] {
        // Packs a second folder on top of the game's bundles, which are read as they were packed
        // and are not written again.
        return pack::Bundles(assets.folder / "more", assets.packed).Write(assets.folder / "packedMore");
    };
    assets.Write("../more/bundles.yaml", "- { name: more, holds: [templates/], needs: [rest] }");
    assets.Write("../more/templates/Hatch.yaml", "children: [use: Door]");
    assets.Pack();
    EXPECT_THAT(packMore(), ElementsAre("more"));

    assets.Write("templates/Door.yaml", "name: Gate");
    assets.Write("templates/Units/Barrel.yaml", "name: Barrel");
    assets.Pack();
    // Whether `more` is written again after the game has changed is left open; only the game's own
    // bundles must not turn up here.
    EXPECT_THAT(packMore(), testing::IsSubsetOf({"more"}));
    // The manager reads its manifest once from this path, so it is thrown away and made anew after
    // the path is set.
    FileSystem::s_ifsExtractPath = assets.folder / "packedMore";
    ResourceManager::DestroyInstance();
    ResourceManager::instance().LoadAssetManifest();
    EXPECT_TRUE(ResourceManager::instance().GetPrefab("Units/Barrel"));
    // Hatch was packed when Door still had its old name. The new name shows that the child is
    // looked up in the game's bundle and was not copied into `more`.
    EXPECT_THAT(ResourceManager::instance().GetPrefab("Hatch")->Children(),
                ElementsAre(testing::Property(&GameObject::Name, "Gate")));

    assets.Write("../more/templates/Door.yaml", "name: Another");
    // A name may not be used twice even across the two sets of bundles.
    EXPECT_THAT(packMore, testing::ThrowsMessage<std::runtime_error>(HasSubstr("door is in two bundles")));
}
