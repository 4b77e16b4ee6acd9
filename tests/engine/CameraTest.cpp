// What a camera sees where: its matrices and its points must agree with each other.
#include "engine/picture/Camera.h"
#include "engine/platform/Screen.h"
#include "engine/scene/ObjectReader.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

void ExpectNear(Vec3 value, Vec3 expected, float tolerance = 1e-3f) {
    for (int i = 0; i < 3; ++i) EXPECT_NEAR(value[i], expected[i], tolerance) << "in part " << i;
}

struct Cameras : testing::Test {
    // The expected points of the first test rest on this size, twice as wide as high.
    Cameras() { TheScreen().size = {800, 400}; }
    static Camera& Make(const std::string& name, float depth = 0) {
        Camera& camera = GameObject::Create(name).Add<Camera>();
        camera.depth = depth;
        return camera;
    }
};

TEST_F(Cameras, SeeWorldPointsAtScreenPoints) {
    Camera& camera = Make("Camera");
    // Half the view is then as high as it is far: at a distance of 10 it reaches 10 up and, on
    // this screen, 20 to the right.
    camera.fieldOfView = 90;
    struct Case {
        const char* what;
        bool orthographic;
        Area viewport;
        Vec3 seen; // from the camera
        // Pixels from the lower left corner, with the distance ahead of the camera as z.
        Vec3 screen;
    };
    // Left, bottom, width and height in shares of the screen. {0.75, 0.5, 1, 1} is cut to pixels
    // 600 to 800 by 200 to 400, with its middle at (700, 300). The flat view reaches 5 up, so a
    // unit is 40 pixels: 400 + 5 * 40 = 600.
    const Area whole{0, 0, 1, 1};
    for (const Case& c : std::initializer_list<Case>{
             {"ahead", false, whole, {0, 0, 10}, {400, 200, 10}},
             {"at the upper edge", false, whole, {0, 10, 10}, {400, 400, 10}},
             {"at the right edge", false, whole, {20, 0, 10}, {800, 200, 10}},
             {"behind, mirrored", false, whole, {10, 0, -10}, {200, 200, -10}},
             {"in the right half", false, {0.5f, 0, 0.5f, 1}, {10, 0, 10}, {800, 200, 10}},
             {"beyond the screen, cut off", false, {0.75f, 0.5f, 1, 1}, {0, 0, 10}, {700, 300, 10}},
             {"flat", true, whole, {5, 5, 100}, {600, 400, 100}},
         }) {
        SCOPED_TRACE(c.what);
        camera.orthographic = c.orthographic;
        camera.viewport = c.viewport;
        // Serves both as place and as angles: once at the origin, once moved and turned.
        for (Vec3 turned : {Vec3(0), Vec3(20, 130, 0)}) {
            camera.Object().SetPosition(turned);
            camera.Object().SetEuler(turned);
            const Vec3 point = camera.Object().PointToWorld(c.seen);
            ExpectNear(camera.WorldToScreen(point), c.screen, 0.01f);
            ExpectNear(camera.ScreenToWorld(c.screen), point);

            const Line ray = camera.ScreenToRay(Vec2(c.screen));
            // A ray runs forward, so a point behind the camera lies against its direction.
            ExpectNear(Normalize(point - ray.origin) * (c.seen.z > 0 ? 1.0f : -1.0f), ray.direction);

            const Vec4 clip = camera.Projection() * camera.View() * Vec4(point, 1);
            const Area pixels = camera.Pixels();
            // The same way by hand: dividing by w gives -1 to 1 across the viewport, which is
            // scaled by half its size and moved to its middle.
            const Vec2 drawn = pixels.Center() + Vec2(clip) / clip.w * pixels.Size() / 2.0f;
            ExpectNear(Vec3(drawn, 0), Vec3(Vec2(c.screen), 0), 0.01f);
        }
    }
}

TEST_F(Cameras, HaveDepthInTheRangeOfTheDepthBuffer) {
    Camera& camera = Make("Camera");
    for (bool orthographic : {false, true}) {
        camera.orthographic = orthographic;
        // Depth runs from -1 at the nearest to 1 at the farthest plane, in both kinds of view.
        for (const auto& [distance, depth] : {std::pair(camera.nearest, -1.0f), {camera.farthest, 1.0f}}) {
            const Vec4 clip = camera.Projection() * camera.View() * Vec4(0, 0, distance, 1);
            EXPECT_NEAR(clip.z / clip.w, depth, 1e-3f);
        }
    }
}

TEST_F(Cameras, DrawByDepthWhileEnabled) {
    Camera& second = Make("Second", 2);
    Camera& first = Make("First", 1);
    Camera& alike = Make("Alike", 2);
    auto all = [] { return std::vector(Camera::All().begin(), Camera::All().end()); };
    EXPECT_EQ(all(), (std::vector{&first, &second, &alike}));
    EXPECT_EQ(Camera::Main(), &first);

    // The tag wins over the order; without a shown camera that has it, the first to draw is the
    // main one.
    alike.Object().SetTag("MainCamera");
    EXPECT_EQ(Camera::Main(), &alike);
    alike.Object().SetActive(false);
    // Just the field is set, so the new order has to show when All is asked next.
    first.depth = 3;
    EXPECT_EQ(all(), (std::vector{&second, &first}));
    EXPECT_EQ(Camera::Main(), &second);
}

TEST_F(Cameras, AreWrittenInContent) {
    const LooseObject object = ReadObject(
        Value::ReadYaml("components: [Camera: { depth: 9, viewport: [0.5, 0, 0.25, 1], fieldOfView: 40 }]", "file"),
        "Show");
    const Ref<Camera> camera = object->Get<Camera>();
    EXPECT_EQ(camera->viewport, (Area{0.5f, 0, 0.25f, 1}));
    EXPECT_EQ(camera->fieldOfView, 40);
}

} // namespace
