// Icons with their alpha beside them, masked images and radar charts, down to their corners.
#include "core/Engine.h"
#include "support/Screens.h"
#include "ui/spare/UIMaskImage.h"
#include "ui/widget/RadarChartGraphic.h"
#include "ui/widget/UIImage.h"

#include <gmock/gmock.h>

#include <cmath>
#include <limits>

namespace varno {
namespace {

using testing::ElementsAre;

class PicturesTest : public testing::Test, protected TestCanvas {
protected:
    // The texture has a size but no pixels, which is enough for meshes and texture coordinates.
    static Shared<Sprite> MakeSprite(int32_t width, int32_t height) {
        return Sprites::Whole(MakeShared<Texture>(Texture{.width = width, .height = height}));
    }
    // Takes a pointer to the member, so that one function reads uv0, the picture, or uv1, which
    // leads to the alpha or the mask.
    static std::vector<Vec2> Uvs(Graphic& graphic, Vec2 Vertex::* which) {
        std::vector<Vec2> uvs;
        for (const Vertex& vertex : graphic.Mesh().vertices) uvs.push_back(vertex.*which);
        return uvs;
    }
};

TEST_F(PicturesTest, IconsShowOneHalfAndTakeTheirAlphaFromTheOther) {
    auto& icon = Add<UIImage>("icon", {100, 100});
    // Without a sprite there is nothing to draw.
    EXPECT_TRUE(icon.Mesh().vertices.empty());
    icon.SetSprite(MakeSprite(256, 128));

    // For each layout: the native size, the upper end of the picture's coordinates, and the step
    // from the picture to its alpha.
    struct Case {
        ImageAlphaTexLayout layout;
        Vec2 size, high, toAlpha;
    };
    using enum ImageAlphaTexLayout;
    // With the halves side by side, 256 by 128 becomes 128 by 128: the picture ends at 0.5 across
    // and the alpha lies 0.5 further on. One above the other, the same holds for the height.
    for (const Case& each :
         {Case{None, {256, 128}, {1, 1}, {0, 0}}, Case{Horizonatal, {128, 128}, {0.5f, 1}, {0.5f, 0}},
          Case{Vertical, {256, 64}, {1, 0.5f}, {0, 0.5f}}}) {
        icon.SetAlphaTexLayout(each.layout);
        icon.SetNativeSize();
        EXPECT_EQ(icon.Rect().Size(), each.size);
        // At its native size and without borders the icon is one quad however it is drawn, so all
        // three types give the same four vertices.
        for (const Image::Type type : {Image::Type::Simple, Image::Type::Tiled, Image::Type::Filled}) {
            icon.SetDrawnAs(type);
            const std::vector<Vec2> uvs = Uvs(icon, &Vertex::uv0), alphaUvs = Uvs(icon, &Vertex::uv1);
            ASSERT_EQ(uvs.size(), 4u);
            EXPECT_EQ(uvs[0], Vec2(0, 0));
            // Vertex 2 is the corner opposite vertex 0.
            EXPECT_EQ(uvs[2], each.high);
            for (size_t i = 0; i < uvs.size(); ++i) EXPECT_EQ(alphaUvs[i] - uvs[i], each.toAlpha);
        }
    }

    // Its proportions are those of the half.
    icon.SetDrawnAs(Image::Type::Simple);
    icon.SetKeepAspect(true);
    icon.SetSprite(MakeSprite(200, 100));
    icon.SetAlphaTexLayout(Horizonatal);
    // The half of 200 by 100 is square. In a space of 300 by 100 it stays 100 by 100, hence the
    // corners at 50 from the middle. The whole sprite would have been 200 wide.
    icon.Rect().SetSize({300, 100});
    EXPECT_EQ(icon.Mesh().vertices[0].position, Vec3(-50, -50, 0));
    EXPECT_EQ(icon.Mesh().vertices[2].position, Vec3(50, 50, 0));
}

TEST_F(PicturesTest, SpritesThatKnowTheirHalvesNeedNotBeTold) {
    const Shared<Sprite> sprite = MakeSprite(128, 64);
    sprite->alpha = Sprite::Alpha::Beside;
    auto& image = Add<Image>("image", {100, 100});
    auto& icon = Add<UIImage>("icon", {100, 100});
    // Says something other than the sprite does, to show that the sprite's own setting wins and
    // that the two are not applied on top of each other.
    icon.SetAlphaTexLayout(ImageAlphaTexLayout::Vertical); // of the icon that was shown before
    for (Image* each : {&image, static_cast<Image*>(&icon)}) {
        each->SetSprite(sprite);
        // The picture takes the left half, from 0 to 0.5, and the alpha the right one, from 0.5 to
        // 1. A plain Image and a UIImage have to agree.
        EXPECT_THAT(Uvs(*each, &Vertex::uv0), ElementsAre(Vec2(0), Vec2(0, 1), Vec2(0.5f, 1), Vec2(0.5f, 0)));
        EXPECT_THAT(Uvs(*each, &Vertex::uv1), ElementsAre(Vec2(0.5f, 0), Vec2(0.5f, 1), Vec2(1), Vec2(1, 0)));
    }
}

TEST_F(PicturesTest, SlicedIconsKeepTheirBordersWithinTheHalf) {
    auto& icon = Add<UIImage>("icon", {200, 100});
    const Shared<Sprite> sprite = MakeSprite(64, 32);
    // The half is 32 by 32 within a texture of 64 by 32. A border of 8 is 0.125 of the full width,
    // and the right one starts at 24, which is 0.375. Upwards, 4 and 28 of 32 give 0.125 and
    // 0.875.
    sprite->border = {8, 4, 8, 4};
    icon.SetSprite(sprite);
    icon.SetAlphaTexLayout(ImageAlphaTexLayout::Horizonatal);
    icon.SetDrawnAs(Image::Type::Sliced);
    const std::vector<Vertex>& vertices = icon.Mesh().vertices;
    // Nine quads of four vertices each. The fifth, in the middle, starts at vertex 16.
    ASSERT_EQ(vertices.size(), 36u);
    // The middle one of nine.
    EXPECT_EQ(vertices[16].uv0, Vec2(0.125f, 0.125f));
    EXPECT_EQ(vertices[18].uv0, Vec2(0.375f, 0.875f));
    EXPECT_EQ(vertices[18].uv1, Vec2(0.875f, 0.875f));
}

// What is all border leaves no tile to repeat.
TEST_F(PicturesTest, TilesWithoutSizeAreOneTile) {
    auto& icon = Add<UIImage>("icon", {200, 100});
    const Shared<Sprite> sprite = MakeSprite(40, 40);
    icon.SetSprite(sprite);
    icon.SetAlphaTexLayout(ImageAlphaTexLayout::Horizonatal);
    icon.SetDrawnAs(Image::Type::Tiled);
    // The half is 20 wide. Borders of 10 leave a middle of exactly 0, and borders of 15 leave less
    // than nothing, so dividing by the tile's width would fail.
    for (const float border : {10.0f, 15.0f}) {
        sprite->border = {border, 0, border, 0};
        // The border was changed on the sprite itself, so the image has to be told to build its
        // mesh again. A height of 100 with tiles of 40 makes the three rows counted below.
        icon.MarkAll();
        // One column of three rows with its frame: two sides for each row, two ends for the column, four corners.
        EXPECT_EQ(icon.Mesh().vertices.size(), 4u * (3 + 2 * 3 + 2 + 4));
    }
}

TEST_F(PicturesTest, MasksLieOverWhatIsDrawn) {
    auto& image = Add<UIMaskImage>("image", {100, 100});
    const Shared<Sprite> sprite = MakeSprite(80, 80);
    // The sprite fills only the upper right quarter of its texture, so uv0 runs from 0.5 to 1. The
    // mask's coordinates still run from 0 to 1 over the whole image.
    sprite->textureArea = {40, 40, 40, 40};
    sprite->width = sprite->height = 40;
    image.SetSprite(sprite);
    EXPECT_THAT(Uvs(image, &Vertex::uv0), ElementsAre(Vec2(0.5f), Vec2(0.5f, 1), Vec2(1), Vec2(1, 0.5f)));
    EXPECT_THAT(Uvs(image, &Vertex::uv1), ElementsAre(Vec2(0), Vec2(0, 1), Vec2(1), Vec2(1, 0)));

    const Shared<Sprite> mask = MakeSprite(16, 16);
    image.SetMask(mask);
    // The drawing is read from the canvas, which has to be brought up to date after each change.
    Canvas::UpdateAll();
    EXPECT_EQ(canvas.Drawing().items.at(0).cover, mask->texture);
    // A tiled image is drawn without its mask, and the mask comes back with the simple type below.
    image.SetDrawnAs(Image::Type::Tiled);
    Canvas::UpdateAll();
    EXPECT_FALSE(canvas.Drawing().items.at(0).cover);

    const Shared<Sprite> split = MakeSprite(64, 32);
    split->alpha = Sprite::Alpha::Beside;
    image.SetSprite(split);
    image.SetDrawnAs(Image::Type::Simple);
    Canvas::UpdateAll();
    EXPECT_EQ(canvas.Drawing().items.at(0).cover, mask->texture);
    EXPECT_EQ(canvas.Drawing().items.at(0).toAlpha, Vec2(0.5f, 0)) << "its own alpha counts too";
}

// Draws one chart, 200 high, so a value of 1 lies 100 from its middle.
class RadarChartTest : public PicturesTest {
protected:
    // The values are written straight into the chart, which does not notice by itself, so MarkAll
    // has to follow.
    void Show(std::vector<float> values, RadarChartGraphic::EFrameType type = RadarChartGraphic::EFrameType::Both) {
        chart.values = std::move(values);
        chart.framType = type;
        chart.MarkAll();
    }
    Vec2 Point(size_t vertex) { return chart.Mesh().vertices[vertex].position; }
    void ExpectAt(Vec2 point, Vec2 place) {
        EXPECT_NEAR(point.x, place.x, 0.01f);
        EXPECT_NEAR(point.y, place.y, 0.01f);
    }

    // The width doesn't matter.
    RadarChartGraphic& chart = Add<RadarChartGraphic>("chart", {500, 200});
};

TEST_F(RadarChartTest, HasACornerForEachValueAndAFrameAlongTheEdges) {
    using enum RadarChartGraphic::EFrameType;
    // The frame's edges lie 2 away from the chart's. At a right angle its corner is further out,
    // at 2 divided by the sine of 45 degrees, about 2.83.
    const float across = 2 * std::sqrt(2.0f);
    Show({1, 1, 0.5f, 1});
    // One vertex for the middle, then for each value its corner and two for the frame. Corners
    // start at the top and go round by way of the right: with four values they are vertices 1 to
    // 4, and the frame's pairs, outer before inner, start at 5.
    EXPECT_EQ(chart.Mesh().vertices.size(), 1u + 3 * 4);
    // One triangle per value fills the chart, and two per edge make the frame.
    EXPECT_EQ(chart.Mesh().triangles.size(), 3u * (4 + 2 * 4));
    ExpectAt(Point(1), {0, 100 + across});
    ExpectAt(Point(5), {0, 100 + across});
    ExpectAt(Point(6), {0, 100 - across});

    // The frame now lies wholly outside. The filled corner moves out with it to 102.83, and the
    // frame's inner side stays on the value at 100.
    Show({1, 1, 1, 1}, Outer);
    ExpectAt(Point(2), {100 + across, 0});
    ExpectAt(Point(8), {100, 0});
    Show({1, 1, 1, 1}, Inner);
    ExpectAt(Point(2), {100, 0});
    ExpectAt(Point(8), {100 - across, 0});

    // Without thickness the frame has no triangles, which leaves the four that fill the chart.
    chart.frameThickness = 0;
    // Zero and negative values are raised to a hundredth, so these corners lie 1 from the middle
    // and keep their direction.
    Show({1, 1, 0, -3});
    EXPECT_EQ(chart.Mesh().triangles.size(), 3u * 4);
    ExpectAt(Point(3), {0, -1});
    ExpectAt(Point(4), {-1, 0});
}

TEST_F(RadarChartTest, StrangeChartsAreDrawnWithoutStrangeCorners) {
    constexpr float none = std::numeric_limits<float>::quiet_NaN(), endless = std::numeric_limits<float>::infinity();
    // Two values enclose no area, so nothing is drawn.
    Show({1, 1});
    EXPECT_TRUE(chart.Mesh().vertices.empty());
    // 0.5 lies in a line with its neighbours; 1 between two zeros is as sharp as it gets.
    for (const std::vector<float>& values :
         {std::vector<float>{1, 0.5f, 1, 1, 1, 1}, {1, 0, 1, 0, 0}, {none, endless, 1}, {0, 0, 0}}) {
        // With six values the neighbours are 60 degrees away, and the cosine of that is 0.5, which
        // puts the second value exactly on the line between them. A height of 0 lets all corners
        // fall together, so no edge has a direction.
        for (const float height : {200.0f, 0.0f}) {
            chart.Rect().SetHeight(height);
            Show(values);
            for (const Vertex& vertex : chart.Mesh().vertices) {
                // Pointed corners may reach past the chart by less than 20. A coordinate that is
                // not a number fails here too, since comparing it is false.
                EXPECT_LT(glm::length(vertex.position), height / 2 + 20) << values[1] << ' ' << height;
            }
        }
    }
}

} // namespace
} // namespace varno
