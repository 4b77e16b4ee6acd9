/*
 * Checks the meshes that an image makes for its ways of being drawn, and where its sprites come
 * from. Each test sets a sprite, a size and a way of drawing, then reads the vertices back as
 * areas and texture parts and compares them with numbers worked out by hand. The quads count from
 * the rectangle's lower left corner, so its place on the canvas does not matter. Strange sizes and
 * missing pictures have to end in a usable mesh too.
 */
#include "engine/ui/Image.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/platform/Content.h"
#include "support/Screens.h"

#include <gmock/gmock.h>

#include <cmath>

using namespace engine;

namespace {

class ImageTest : public testing::Test, protected TestCanvas {
protected:
    // 40 x 40 pixels of a texture of 80 x 80, with a border of 10 all around.
    static Shared<Sprite> MakeSprite() {
        auto sprite = Sprites::Whole(MakeShared<Texture>(Texture{.width = 80, .height = 80}));
        sprite->width = sprite->height = 40;
        // The area is a quarter of the texture, starting at its middle. Its coordinates thus run
        // from 0.5 to 1, and mixing up the sprite with the whole texture would show.
        sprite->textureArea = {40, 40, 40, 40};
        sprite->border = Vec4(10);
        return sprite;
    }
    void Show(Image::Type type, Vec2 size) {
        image.Rect().SetSize(size);
        image.SetDrawnAs(type);
    }
    // Where each quad lies, from the rectangle's lower left corner.
    std::vector<Area> Quads() {
        std::vector<Area> quads;
        const Area own = image.Rect().Local();
        const std::vector<Vertex>& vertices = image.Mesh().vertices;
        // Each quad has four vertices of its own, the first at the lower left and the third at the
        // upper right. This does not hold for the radial fills, which are measured by their
        // triangles.
        for (size_t i = 0; i < vertices.size(); i += 4) {
            const Vec2 low = vertices[i].position, high = vertices[i + 2].position;
            quads.push_back({low.x - own.x, low.y - own.y, high.x - low.x, high.y - low.y});
        }
        return quads;
    }
    // The part of the quad's texture, left, bottom, right, top.
    Vec4 Uv(size_t quad) {
        const std::vector<Vertex>& vertices = image.Mesh().vertices;
        return {vertices[quad * 4].uv0, vertices[quad * 4 + 2].uv0};
    }

    Image& image = Add<Image>("image", {100, 100});
};

TEST_F(ImageTest, ShowsItsSpriteItsOverrideOrPlainColour) {
    image.SetColor({2, 0.5f, -1, 1});
    EXPECT_EQ(Quads(), (std::vector<Area>{{0, 0, 100, 100}}));
    // Colours are cut to the range of 0 to 1 before they become bytes: 2 gives 255, -1 gives 0,
    // and 0.5 is 127.5, rounded up to 128.
    EXPECT_EQ(image.Mesh().vertices[0].color, (std::array<uint8_t, 4>{255, 128, 0, 255}));

    const Shared<Sprite> own = MakeSprite(), other = Sprites::Whole(MakeShared<Texture>());
    image.SetSprite(own);
    EXPECT_EQ(Uv(0), Vec4(0.5f, 0.5f, 1, 1));
    image.SetOverrideSprite(other);
    EXPECT_EQ(image.ShownSprite(), other);
    image.SetOverrideSprite(nullptr);
    EXPECT_EQ(image.ShownSprite(), own);
}

TEST_F(ImageTest, KeepsItsAspectAroundThePivotWithoutTheEdgesThatWereCutOff) {
    Shared<Sprite> sprite = MakeSprite();
    sprite->trim = {4, 0, 0, 8};
    image.SetSprite(sprite);
    image.SetKeepAspect(true);
    Show(Image::Type::Simple, {100, 40});
    // The sprite of 40 x 40 fits the height and leaves 60 of the width, half of it on each side
    // with the pivot in the middle. The trim then takes 4 from the left and 8 from the top, so the
    // quad starts at 34 and is 36 x 32.
    EXPECT_EQ(Quads(), (std::vector<Area>{{30 + 4, 0, 36, 32}}));
    image.Rect().SetPivot({1, 0.5f});
    // With the pivot at the right edge all of the spare 60 goes to the left.
    EXPECT_EQ(Quads(), (std::vector<Area>{{60 + 4, 0, 36, 32}}));
}

TEST_F(ImageTest, SlicedBordersKeepTheirSizeAndShareWhatLittleRoomThereIs) {
    image.SetSprite(MakeSprite());
    Show(Image::Type::Sliced, {100, 60});
    EXPECT_EQ(Quads().size(), 9u);
    // The quad in the middle is what the borders of 10 leave: 100 - 20 by 60 - 20. In the texture
    // a border is 10 of 80, so the middle starts at 0.5 + 0.125.
    EXPECT_EQ(Quads()[4], (Area{10, 10, 80, 40}));
    EXPECT_EQ(Uv(4), Vec4(0.625f, 0.625f, 0.875f, 0.875f));
    image.SetFillCenter(false);
    EXPECT_EQ(Quads().size(), 8u);
    Show(Image::Type::Sliced, {10, 60});
    // Two borders of 10 do not fit a width of 10, so each gets 5. The height has room enough and
    // keeps its 10.
    EXPECT_EQ(Quads()[0], (Area{0, 0, 5, 10}));
}

TEST_F(ImageTest, TilesAreCutAtTheEdge) {
    Shared<Sprite> sprite = MakeSprite();
    sprite->border = {};
    image.SetSprite(sprite);
    Show(Image::Type::Tiled, {100, 40});
    // Two tiles of 40 fit into 100 and the third is cut to 20. Its texture is cut as well, from
    // 0.5 to 0.75, instead of being squeezed.
    EXPECT_EQ(Quads(), (std::vector<Area>{{0, 0, 40, 40}, {40, 0, 40, 40}, {80, 0, 20, 40}}));
    EXPECT_EQ(Uv(2), Vec4(0.5f, 0.5f, 0.75f, 1));

    // The frame around the tiles: a left and a right piece for each row, a lower and an upper one for each column.
    sprite = MakeSprite();
    image.SetSprite(sprite);
    Show(Image::Type::Tiled, {60, 40});
    // Inside the borders 40 x 20 are left for tiles of 20 x 20, which makes two columns and one
    // row: 2 tiles, 2 pieces at the sides, 4 below and above, and 4 corners.
    EXPECT_EQ(Quads().size(), 2u + 2 * 1 + 2 * 2 + 4);
}

TEST_F(ImageTest, IsFilledFromOneSideOrAroundACorner) {
    using enum Image::FillMethod;
    image.SetSprite(MakeSprite());
    Show(Image::Type::Filled, {100, 100});

    image.SetFilledBy(Horizontal);
    image.SetFillAmount(0.25f);
    EXPECT_EQ(Quads(), (std::vector<Area>{{0, 0, 25, 100}}));
    image.SetFillOrigin(1);
    EXPECT_EQ(Quads(), (std::vector<Area>{{75, 0, 25, 100}}));
    // The right quarter is shown, so the texture starts at three quarters of its part: 0.5 + 0.75
    // * 0.5 = 0.875.
    EXPECT_EQ(Uv(0), Vec4(0.875f, 0.5f, 1, 1));

    // A turning hand: so much of the square lies behind it.
    const auto covered = [&] {
        float area = 0;
        const Mesh& mesh = image.Mesh();
        for (size_t i = 0; i < mesh.triangles.size(); i += 3) {
            const auto at = [&](size_t corner) { return Vec2(mesh.vertices[mesh.triangles[i + corner]].position); };
            const Vec2 a = at(1) - at(0), b = at(2) - at(0);
            // Half the cross product of two sides is the triangle's area, and the absolute value
            // makes the winding not matter. Divided by 100 x 100 it becomes the share of the
            // square.
            area += std::abs(a.x * b.y - a.y * b.x) / 2;
        }
        return area / 10000;
    };
    for (const Image::FillMethod method : {Radial90, Radial180, Radial360}) {
        image.SetFilledBy(method);
        for (int32_t origin = 0; origin < 4; ++origin) {
            for (const bool clockwise : {false, true}) {
                image.SetFillOrigin(origin);
                image.SetFillClockwise(clockwise);
                for (const float amount : {0.0f, 0.25f, 0.5f, 0.75f, 1.0f}) {
                    image.SetFillAmount(amount);
                    // A hand that turns around a corner crosses the square's middle at half the amount only.
                    if (method == Radial360 || amount == 0.5f || amount == 0 || amount == 1) {
                        EXPECT_NEAR(covered(), amount, 1e-4f) << int(method) << ' ' << origin << ' ' << clockwise;
                    }
                }
            }
        }
    }
}

TEST_F(ImageTest, FillAmountIsClamped) {
    for (const auto& [written, kept] : {std::pair{-1.0f, 0.0f}, {3.0f, 1.0f}, {NAN, 0.0f}}) {
        // Starts from a value that is none of the expected ones, so a write that was simply
        // ignored would be noticed.
        image.SetFillAmount(0.5f);
        image.SetFillAmount(written);
        EXPECT_EQ(image.FillAmount(), kept);
    }
}

TEST_F(ImageTest, StrangeSizesNeitherHangNorCrash) {
    // Each size of the image meets each size of the sprite. A huge image with tiny tiles would ask
    // for an endless number of quads, and comparisons with NAN are false, which can upset the
    // limits of a loop.
    const float sizes[] = {0, -50, 1e-20f, 1e20f, NAN};
    using enum Image::Type;
    for (const Image::Type type : {Simple, Sliced, Tiled, Filled}) {
        for (const float size : sizes) {
            for (const float spriteSize : sizes) {
                Shared<Sprite> sprite = MakeSprite();
                sprite->width = spriteSize;
                sprite->pixelsPerUnit = spriteSize;
                sprite->border.x = size;
                image.SetSprite(sprite);
                image.SetFillAmount(0.7f);
                Show(type, {size, 100});
                // Asking for the mesh is what builds it here. The bound on the vertices shows that
                // the number of tiles is limited.
                EXPECT_LT(image.Mesh().vertices.size(), 1'000'000u);
            }
        }
    }
}

TEST_F(ImageTest, SpritesComeFromFilesAndAreOneObjectEach) {
    Content::SetText("sprites/Panel.yaml", "border: [1, 2, 3, 4]");
    const Shared<Sprite> panel = Sprites::Find("Panel");
    // A second search gives the same object, not an equal one.
    EXPECT_EQ(panel, Sprites::Find("Panel"));
    EXPECT_GT(panel->width, 0);
    EXPECT_EQ(panel->border, Vec4(1, 2, 3, 4));
    // Four bytes for each pixel.
    EXPECT_EQ(panel->texture->pixels.size(), static_cast<size_t>(panel->width * panel->height * 4));
}

TEST_F(ImageTest, MissingSpritesAreAMarkedBoxAndOneLine) {
    Faults::Expect("the sprite 'Missing' is missing");
    // This file exists but holds no picture, so it fails later than the missing one and with a
    // message of its own.
    Faults::Expect("the sprite 'Broken' is no PNG");
    Content::SetText("sprites/Broken.png", "no picture");
    LogCapture log;
    for (const char* name : {"Missing", "Broken"}) {
        // Each name is searched three times but may be logged once, so six searches leave two
        // lines. The replacement has to be remembered like a real sprite.
        for (int i = 0; i < 3; ++i) image.SetSprite(Sprites::Find(name));
        EXPECT_TRUE(log.Contains(name));
        EXPECT_EQ(Quads().size(), 1u);
        ASSERT_TRUE(image.ShownSprite()->texture);
    }
    EXPECT_EQ(log.Lines().size(), 2u);
}

} // namespace
