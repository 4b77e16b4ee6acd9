// Draws real pictures, on the processor where there is no graphics card, and looks at single pixels of them.
#include "engine/picture/Picture.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/physics/BoxCollider.h"
#include "engine/picture/Bloom.h"
#include "engine/picture/Display.h"
#include "engine/picture/Thinned.h"
#include "engine/platform/Content.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/GroupAlpha.h"
#include "engine/ui/Mask.h"

#include <fmt/core.h>
#include <gtest/gtest.h>

#include <set>

using namespace engine;

namespace {

// Fills its rectangle with a colour, or with the left half of a texture. A cover lies over it with its right half.
class Plate : public Graphic {
public:
    // Both may be empty: without a texture the plate is plain colour. One texture may also serve
    // as both.
    Shared<Texture> texture;
    Shared<Texture> cover;

protected:
    void BuildMesh(engine::Mesh& to) override {
        const Area area = Rect().Local();
        const auto color = ToBytes(Color());
        // Corners go round from the lower left by way of the upper left. Each has two places in
        // textures: the first runs from 0 to 0.5 across, for the texture, the second from 0.5 to
        // 1, for the cover.
        to.AddQuad({Vertex{{area.x, area.y, 0}, color, {0, 0}, {0.5f, 0}},
                    Vertex{{area.x, area.Top(), 0}, color, {0, 1}, {0.5f, 1}},
                    Vertex{{area.Right(), area.Top(), 0}, color, {0.5f, 1}, {1, 1}},
                    Vertex{{area.Right(), area.y, 0}, color, {0.5f, 0}, {1, 0}}});
    }
    Shared<Texture> ShownTexture() const override { return texture; }
    Shared<Texture> ShownCover() const override { return cover; }
};
DESCRIBE(Plate, Graphic) {}

// Two by two pixels, the lower row first.
Shared<Texture> MakeTexture(std::vector<uint8_t> pixels) {
    // Not smooth, so that pixels keep their exact colours up to their borders and can be compared
    // as text.
    return MakeShared<Texture>(
        Texture{.name = "test", .width = 2, .height = 2, .pixels = std::move(pixels), .smooth = false});
}

constexpr Color red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1}, white{1, 1, 1, 1};

class PictureTest : public testing::Test {
protected:
    void SetUp() override {
        // Skipping leaves SetUp at once, so no Picture is made without a display, and GoogleTest
        // doesn't run the body of the test then.
        if (!display) GTEST_SKIP() << "nothing can be drawn here";
        // With 100 by 100 pixels, the measures of plates on a canvas are pixels too. Set for each
        // test anew, as one of them changes it.
        TheScreen().size = {100, 100};
        picture.emplace();
    }

    static Plate& AddPlate(GameObject& parent, Area place, Color color) {
        GameObject& object = GameObject::Create("plate", &parent);
        Plate& plate = object.Add<Plate>();
        // With anchors and pivot in the lower left corner, the place counts from the lower left
        // corner of the parent, which for a nested plate isn't that of the screen.
        plate.Rect().SetAnchors({0, 0}, {0, 0});
        plate.Rect().SetPivot({0, 0});
        plate.Rect().SetAnchoredPosition({place.x, place.y});
        plate.Rect().SetSize(place.Size());
        plate.SetColor(color);
        return plate;
    }
    void Draw(Picture::Use use = Picture::Use::Passing) {
        // The frame lets changes to objects take effect before they are drawn, without any time
        // passing. Reading comes last, so At looks at the picture just drawn.
        Loop::Frame(0);
        picture->Draw(use);
        drawn = picture->Read();
    }
    std::string At(int32_t x, int32_t y) const {
        // Four bytes to a pixel, rows from the bottom up: At(20, 50) in a picture 100 wide begins
        // at byte (50 * 100 + 20) * 4 = 20080. Alpha is left out of the text.
        const uint8_t* pixel = &drawn.pixels.at(static_cast<size_t>((y * drawn.width + x) * 4));
        return fmt::format("{:02X}{:02X}{:02X}", pixel[0], pixel[1], pixel[2]);
    }

    // Stands before the picture because members are destroyed in reverse order: the picture goes
    // while its display still exists.
    std::unique_ptr<Display> display = Display::OpenHidden();
    std::optional<Picture> picture;
    Texture drawn;
};

TEST_F(PictureTest, CanvasesShowTexturesAlphaAndMasks) {
    GameObject& canvas = GameObject::Create("canvas");
    canvas.Add<Canvas>();
    AddPlate(canvas, {0, 0, 100, 100}, blue);

    // Red below, green above; by the right half, only the upper row is solid.
    const auto texture = MakeTexture({255, 0, 0, 255, 0, 0, 0, 255, 0, 255, 0, 255, 255, 0, 0, 255});
    AddPlate(canvas, {0, 0, 20, 20}, white).texture = texture;
    Plate& apart = AddPlate(canvas, {20, 0, 20, 20}, white);
    apart.texture = texture;
    // The right half of the texture is black below and red above, both with an alpha of 255. So it
    // is the colour of a cover, not its alpha, that decides what shows.
    apart.cover = texture;

    Plate& faded = AddPlate(canvas, {40, 0, 20, 20}, red);
    // Half of red over blue leaves 127.5 of each, which comes out as 80 and 7F.
    faded.Object().Add<GroupAlpha>().SetAlpha(0.5f);

    // A mask of 40 by 40, one of its upper half in it, and content larger than both.
    Plate& outer = AddPlate(canvas, {0, 50, 40, 40}, {1, 1, 1, 0});
    outer.Object().Add<Mask>();
    // Reaches from 70 to 90 in height and is wider than the outer mask, so the pixel at (50, 80)
    // is within this one and still has to be cut off by the outer one.
    Plate& inner = AddPlate(outer.Object(), {0, 20, 100, 20}, {1, 1, 1, 0});
    inner.Object().Add<Mask>();
    AddPlate(inner.Object(), {-50, -50, 200, 200}, green);
    // Comes after the inner mask and beside it, so only the outer one may cut it. That leaves x
    // from 30 to 40, clear of the pixels checked for green and blue.
    AddPlate(outer.Object(), {30, -50, 200, 200}, red);
    AddPlate(canvas, {90, 90, 10, 10}, white);
    for (const Picture::Use use : {Picture::Use::Passing, Picture::Use::Kept}) {
        Draw(use);
        for (const auto& [what, x, y, color] : std::initializer_list<std::tuple<const char*, int, int, const char*>>{
                 {"lower row", 10, 5, "FF0000"},
                 {"upper row", 10, 15, "00FF00"},
                 {"transparent by the second part", 30, 5, "0000FF"},
                 {"solid by the second part", 30, 15, "00FF00"},
                 {"half transparent", 50, 10, "80007F"},
                 {"inside both masks", 10, 80, "00FF00"},
                 {"outside the inner mask", 10, 60, "0000FF"},
                 {"outside the outer mask", 50, 80, "0000FF"},
                 {"inside the outer mask again", 35, 60, "FF0000"},
                 {"after all masks", 95, 95, "FFFFFF"},
             }) {
            EXPECT_EQ(At(x, y), color) << what;
        }
    }
}

TEST_F(PictureTest, EachCameraDrawsItsPartAndItsCanvases) {
    const auto addCamera = [](float depth, Area viewport, Color background) -> Camera& {
        Camera& camera = GameObject::Create("camera").Add<Camera>();
        camera.depth = depth;
        camera.viewport = viewport;
        camera.background = background;
        camera.orthographic = true; // sees no sky
        return camera;
    };
    // Made before the camera of depth 1 but drawn after it; otherwise the red, which fills the
    // whole screen, would cover its half.
    Camera& front = addCamera(2, {0.5f, 0, 0.5f, 1}, green);
    addCamera(1, {0, 0, 1, 1}, red);
    // Drawn last over everything. As it doesn't clear, its white background must not appear.
    addCamera(3, {0, 0, 1, 1}, white).clears = false;

    GameObject& canvas = GameObject::Create("canvas");
    canvas.Add<Canvas>().SetCamera(&front);
    // Measured within the part of its camera, which begins at pixel 50, so the plate covers x from
    // 50 to 75.
    AddPlate(canvas, {0, 0, 25, 50}, blue);
    GameObject& unseen = GameObject::Create("canvas of a layer that the camera doesn't see");
    unseen.Add<Canvas>().SetCamera(&front);
    // If this canvas were drawn, (60, 75) would be white instead of the green background.
    unseen.SetLayer(7);
    front.layerMask = ~(1u << 7);
    AddPlate(unseen, {0, 50, 25, 50}, white);
    Draw();

    EXPECT_EQ(At(25, 50), "FF0000");
    EXPECT_EQ(At(90, 50), "00FF00");
    EXPECT_EQ(At(60, 25), "0000FF");
    EXPECT_EQ(At(60, 75), "00FF00");
}

TEST_F(PictureTest, SolidCollidersShowByDepth) {
    Camera& camera = GameObject::Create("camera").Add<Camera>();
    camera.showsColliders = true;
    camera.layerMask = ~(1u << 7);
    Draw();
    // Taken while there are no colliders, to compare with later: one pixel in the middle and one
    // to the left that the small boxes don't reach.
    const std::string sky = At(50, 50), left = At(20, 50);

    const auto addBox = [](const char* name, Vec3 position, float size) -> BoxCollider& {
        GameObject& object = GameObject::Create(name);
        object.SetPosition(position);
        BoxCollider& box = object.Add<BoxCollider>();
        box.SetSize(Vec3(size));
        return box;
    };
    addBox("near", {0, 0, 5}, 1);
    addBox("trigger", {0, 0, 3}, 1).SetTrigger(true);
    addBox("on an unseen layer", {0, 0, 2}, 1).Object().SetLayer(7);
    addBox("behind", {0, 0, -5}, 1);
    Draw();
    const std::string near = At(50, 50);
    EXPECT_NE(near, sky);
    EXPECT_EQ(At(20, 50), left);

    // Its front is 11 metres away and reaches 9 to each side, enough to cover the left pixel. It
    // is made last and yet must stay behind the near box in the middle, so depth decides and not
    // order.
    BoxCollider& far = addBox("far", {0, 0, 20}, 18);
    Draw();
    EXPECT_EQ(At(50, 50), near);
    EXPECT_NE(At(20, 50), left);
    // Shrunk to one metre it leaves the left pixel free again, so a change of size must reach what
    // is drawn.
    far.SetSize(Vec3(1));
    Draw();
    EXPECT_EQ(At(20, 50), left);
}

TEST_F(PictureTest, ModelsShowByDepthBeforeTheSkyAndUnderTheCanvases) {
    Content::SetText("templates/World.yaml", R"(
children:
  - components: [Camera, Sky: { zenith: "#00FFFF", horizon: "#00FFFF", clouds: 0, fog: false }]
  - components:
      - Model:
          tint: "#00FF00"
          solids:
            - { box: [2, 2, 2], at: [0, 0, 10], tinted: true, glow: true, bone: Bone }
            - { box: [9, 3, 1], at: [0, 0, 20], color: "#FF0000", glow: true }
            - { box: [0.5, 9, 0.1], at: [0, 0, 5], color: "#00000080", glow: true }
    children: [{ name: Bone }])");
    Templates::Clone("World");
    GameObject& canvas = GameObject::Create("canvas");
    canvas.Add<Canvas>();
    AddPlate(canvas, {0, 0, 20, 20}, blue);
    Draw();
    EXPECT_EQ(At(43, 50), "00FF00");
    // The red box is wider and farther away, so it shows only beside the green one.
    EXPECT_EQ(At(35, 50), "FF0000");
    // The strip in front is black with an alpha of 128 out of 255, which leaves 127, or 7F, of the
    // green behind it.
    EXPECT_EQ(At(50, 50), "007F00");
    EXPECT_EQ(At(90, 50), "00FFFF");
    EXPECT_EQ(At(10, 10), "0000FF");
}

TEST_F(PictureTest, WhatIsThinnedShowsWhatIsBehindItToo) {
    Content::SetText("templates/World.yaml", R"(
children:
  - components: [Camera]
  - { name: Wall, components: [Model: { solids: [{ box: [90, 90, 1], at: [0, 0, 20], color: "#FF0000", glow: true }] }] }
  - name: Car
    children: [{ components: [Model: { solids: [{ box: [90, 90, 1], at: [0, 0, 9], color: "#00FF00", glow: true }] }] }])");
    const Ref<GameObject> world = Templates::Clone("World");
    const auto greenPixels = [&] {
        Draw();
        int32_t count = 0;
        // A comparison counts as 0 or 1. The numbers fit the 100 by 100 pixels of the screen.
        for (int32_t pixel = 0; pixel < 10'000; ++pixel) count += At(pixel % 100, pixel / 100) == "00FF00";
        return count;
    };
    EXPECT_EQ(greenPixels(), 10'000);
    // The entry names the car, while the model sits on its child, so thinning has to reach what is
    // below an object.
    Thinned::things = {{world->Child("Car"), 0.25f}};
    EXPECT_NEAR(greenPixels(), 2500, 100);
    // Four neighbours show both colours and no mixture: each pixel belongs wholly to the car or to
    // the wall, in a pattern finer than four pixels.
    EXPECT_EQ(std::set({At(50, 50), At(51, 50), At(52, 50), At(53, 50)}), std::set<std::string>({"00FF00", "FF0000"}));
    // The list is shared by the whole program and would thin things in later tests. The checks
    // above are EXPECT, which go on after a failure, so this line is reached.
    Thinned::things.clear();
}

TEST_F(PictureTest, BloomSpreadsTheLightOfWhatGlowsAndNothingElse) {
    Content::SetText("templates/Lamps.yaml", R"(
children:
  - { name: Eye, components: [Camera: { background: "#000000" }, Bloom: {}] }
  - components:
      - Model:
          solids:
            - { box: [1, 1, 1], at: [-3, 0, 10], color: "#00FF00", glow: true }
            - { box: [9, 1, 1], at: [-3, 0, 12], color: "#000000" }
  - components: [Model: { material: { _Glow: 1 }, solids: [{ box: [1, 1, 1], at: [3, 0, 10], color: "#FF0000" }] }])");
    const Ref<Bloom> bloom = Templates::Clone("Lamps")->Child("Eye")->Get<Bloom>();
    // The two lamps stand mirrored about the middle, and so do the pixels checked: 222 and 418,
    // like 252 and 388, add up to 640.
    TheScreen().size = {640, 360};
    for (const Picture::Use use : {Picture::Use::Passing, Picture::Use::Kept}) {
        // The round before ended with bloom switched off.
        bloom->SetEnabled(true);
        Draw(use);
        // The black box behind the lamp reaches across this pixel, so any light here has spread
        // from the lamp. The check without bloom below confirms that it is black by itself.
        EXPECT_NE(At(252, 180), "000000") << "beside the lamp";
        EXPECT_EQ(At(222, 180), "00FF00");
        EXPECT_EQ(At(418, 180), "FF0000");
        EXPECT_EQ(At(388, 180), "000000") << "beside what only needs no light";
        bloom->SetEnabled(false);
        Draw(use);
        EXPECT_EQ(At(252, 180), "000000");
    }
}

TEST_F(PictureTest, HandsOverOnlyWhatHasChanged) {
    GameObject& canvas = GameObject::Create("canvas");
    canvas.Add<Canvas>();
    Plate& plate = AddPlate(canvas, {0, 0, 50, 50}, red);
    Plate& other = AddPlate(canvas, {50, 0, 50, 50}, white);
    other.texture = MakeTexture(std::vector<uint8_t>(16, 255));
    GameObject::Create("camera").Add<Camera>().showsColliders = true;
    GameObject& box = GameObject::Create("box");
    box.Add<BoxCollider>();
    Draw();
    EXPECT_EQ(At(75, 25), "FFFFFF");

    // Counted after a first picture, which has already handed over the meshes and the texture.
    const int32_t before = picture->Uploads();
    // Moving a plate or a box changes only where it is drawn, so nothing needs handing over again.
    plate.Rect().SetAnchoredPosition({0, 10});
    box.SetPosition({0, 0, 5});
    Draw();
    EXPECT_EQ(picture->Uploads(), before);

    plate.SetColor(green);
    other.texture->pixels = {128, 128, 128, 255, 128, 128, 128, 255, 128, 128, 128, 255, 128, 128, 128, 255};
    // The pixels were replaced within the same texture, and the raised version is what marks them
    // as new.
    ++other.texture->version;
    Draw();
    // One for the plate, whose colour is part of its vertices, and one for the texture.
    EXPECT_EQ(picture->Uploads(), before + 2);
    EXPECT_EQ(At(25, 25), "00FF00");
    EXPECT_EQ(At(75, 25), "808080");
}

TEST_F(PictureTest, AnExpectedTextureIsTakenInBeforeItShowsAndIsSmoothWhenItIsSmall) {
    GameObject& canvas = GameObject::Create("canvas");
    canvas.Add<Canvas>();
    Draw();
    const int32_t before = picture->Uploads();
    // A red and black chequerboard.
    const auto board = MakeShared<Texture>(Texture{.width = 12, .height = 10});
    // i / 12 is the row. Without adding it, the even width would start each row with the same
    // colour and give stripes: pixel 12, below which pixel 0 is black, is red only because of it.
    for (int32_t i = 0; i < 120; ++i) {
        board->pixels.insert(board->pixels.end(), {uint8_t((i + i / 12) % 2 * 255), 0, 0, 255});
    }
    // Nothing shows the texture yet, but the next picture already takes it in, so the plate that
    // uses it later costs only its own upload.
    GraphicsMemory::Expect(board);
    Draw();
    EXPECT_EQ(picture->Uploads(), before + 1);
    AddPlate(canvas, {50, 50, 2, 3}, white).texture = board;
    Draw();
    EXPECT_EQ(picture->Uploads(), before + 2) << "only the plate";
    // The plate squeezes 6 by 10 pixels of the board into 2 by 3, so each pixel stands for
    // several. Mixed evenly, red and black give 80; picking a single one would give FF or 00.
    EXPECT_EQ(At(50, 51), "800000");
}

} // namespace
