/*
 * Checks things that move by themselves or by a finger: a sliding animation, a background fitted
 * to the screen, a model turned by dragging, and the models and camera of a character display.
 * Time passes just where a test plays frames, so the expected angles and places can be worked out.
 * The helper of ModelRotateTest plays the loop first, which takes in the finger, and then updates
 * the model by hand. The display tests look up prefabs by id in sample tables and follow which
 * camera the shared switch acts on.
 */
#include "engine/base/Faults.h"
#include "engine/object/Objects.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/platform/Content.h"
#include "engine/platform/Input.h"
#include "support/SampleData.h"
#include "support/Windows.h"
#include "ui/motion/ModelRotate.h"
#include "ui/motion/MoveAnimation.h"
#include "ui/motion/ShowCharacter.h"

#include <gtest/gtest.h>

using namespace varno;
using namespace nlohmann::literals;

namespace {

TEST(MoveAnimation, SlidesThereAndStays) {
    GameObject& object = GameObject::Create("tab");
    auto& place = object.Add<Rectangle>();
    place.SetAnchoredPosition({5, 5});
    auto& move = object.Add<MoveAnimation>();
    move.Init();
    const auto at = [&] { return place.AnchoredPosition(); };
    move.MoveRight(10, 0);
    // A slide of no duration is over at once, without a frame.
    EXPECT_TRUE(move.isEnd);
    move.MoveUp(10, 1);
    EXPECT_FALSE(move.isEnd);
    RunFor(0.5);
    // Halfway through one second: 5 + 10 * 0.5 = 10.
    EXPECT_NEAR(at().y, 10, 0.01f);
    EXPECT_FALSE(move.isEnd);
    RunFor(0.7);
    // 1.2 seconds have passed, yet the place stops at the full 10 and doesn't overshoot.
    EXPECT_EQ(at(), Vec2(5, 15));
    EXPECT_TRUE(move.isEnd);

    move.ToggleAnima(true);
    // Asking twice for the same side moves it once: 5 + 30 = 35, not 65.
    move.ToggleAnima(true);
    RunFor(0.4);
    EXPECT_EQ(at(), Vec2(35, 15));
    move.ToggleAnima(false);
    RunFor(0.4);
    EXPECT_EQ(at(), Vec2(5, 15));
}

TEST(AutoCameraAspect, StretchesToTheScreen) {
    TheScreen().size = {2400, 1080};
    Content::SetText("templates/Wide.yaml",
                     "{ components: [Camera, AutoCameraAspect: { mTrm: Sky }], children: [{ name: Sky }] }");
    const Ref<GameObject> wide = Templates::Clone("Wide");
    // This clone loses its Sky before the frame below, which the component has to bear.
    wide->Clone(nullptr).Child("Sky")->Destroy();
    Loop::Frame(0);
    // At 1080 high, 16:9 would be 1920 wide, and 2400 / 1920 = 1.25.
    EXPECT_NEAR(wide->Child("Sky")->LocalScale().x, 1.25f, 1e-6f);
}

// A box in front of a camera, and a finger.
class ModelRotateTest : public testing::Test {
protected:
    ModelRotateTest() {
        TheScreen().size = {1000, 1000};
        model.SetPosition({0, 0, 5});
        model.Add<BoxCollider>();
        rotate.SetColliderType(Class::Of<BoxCollider>(), &camera);
    }
    // A frame in which the finger moves on.
    void Frame(float seconds = 0.01f) {
        Loop::Frame(seconds);
        rotate.UpdateModel();
    }
    float Turned() const { return model.Euler().y; }

    // These are made in this order before the constructor's body runs; rotate needs the camera to
    // exist.
    GameObject& model = GameObject::Create("model");
    Camera& camera = GameObject::Create("camera").Add<Camera>();
    ModelRotate& rotate = camera.Object().Add<ModelRotate>();
};

TEST_F(ModelRotateTest, TurnsWithTheFingerAndRunsOut) {
    Input::ReportPress(1, {500, 500});
    Frame();
    Input::ReportMove(1, {510, 500});
    Frame();
    // 10 pixels to the right in 0.01 seconds turn it by -2 degrees, which reads as 358.
    EXPECT_NEAR(Turned(), 358, 0.05f) << "200 degrees a second";
    Input::ReportRelease(1);
    Frame();
    // The turn goes on without the finger but a little slower, 1.97 instead of 2 degrees.
    EXPECT_NEAR(Turned(), 358 - 1.97f, 0.05f);
    for (int32_t i = 0; i < 100; ++i) Frame();
    const float stopped = Turned();
    EXPECT_LT(stopped, 300);
    Frame();
    // Compared exactly, for it has to come to rest and not creep on.
    EXPECT_EQ(Turned(), stopped);
}

TEST_F(ModelRotateTest, OnlyWhatTheFingerBeganOnTurns) {
    // The press misses the model, so moving onto it later doesn't take hold of it.
    Input::ReportPress(1, {10, 10});
    Frame();
    Input::ReportMove(1, {500, 500});
    Frame();
    EXPECT_EQ(Turned(), 0);
    Input::ReportRelease(1);
    Frame();

    // The model has a box but no sphere, so a press in its middle finds nothing.
    rotate.SetColliderType(Class::Of<SphereCollider>(), &camera);
    Input::ReportPress(1, {500, 500});
    Frame();
    Input::ReportMove(1, {520, 500});
    Frame();
    EXPECT_EQ(Turned(), 0);
}

TEST_F(ModelRotateTest, LetsGoWhenThePlayerLooksElsewhere) {
    Input::ReportPress(1, {500, 500});
    Frame();
    Input::ReportMove(1, {510, 500});
    Frame();
    const float before = Turned();
    Loop::Focus(false);
    Loop::Frame(0.01);
    EXPECT_EQ(Turned(), before);
}

TEST(ShowCharacter, FindsTheModelsOfPilotsAndTitans) {
    SampleData data;
    data.content.Change("Agent", R"([{"rid": 41001, "art": {"showPrefab": "Widgets/Box"}}])"_json);
    data.content.Change("TFxTitan", R"([{"rid": 71001, "res": {"showPrefab": "Widgets/Title"}}])"_json);
    // A second change to the same table adds to it, as 71001 is still found below.
    data.content.Change("TFxTitan", R"([{"rid": 71002, "res": null}])"_json);
    data.Use();
    LogCapture log;
    ShowCharacter show;
    EXPECT_EQ(show.CreateObject(41001)->Name(), "Box");
    EXPECT_EQ(show.CreateObject(71001)->Name(), "Title");
    EXPECT_FALSE(show.CreateObject(71002));
    // This id is in neither table; the result is null, as for the row without res.
    EXPECT_FALSE(show.CreateObject(5));
}

TEST(ShowCharacter, HasOneCameraAtATime) {
    // Announced ahead, because the missing template is asked for further down.
    Faults::Expect("template 'NoSuchRig'");
    ShowCharacter show;
    Ref<Camera> camera, second;
    const Ref<GameObject> rig = show.CreateCamera(camera);
    ASSERT_TRUE(rig && camera);
    EXPECT_TRUE(camera->Object().IsBelow(*rig));
    ShowCharacter::EnableUIShowCamera(false);
    EXPECT_FALSE(camera->Enabled());
    show.Show(true);
    EXPECT_TRUE(camera->Enabled());

    show.CreateCamera(second);
    ShowCharacter::EnableUIShowCamera(false);
    EXPECT_FALSE(second->Enabled()) << "though the first one is there until the end of the frame";
    ShowCharacter::EnableUIShowCamera(true);
    EXPECT_TRUE(second->Enabled());
    // The replaced camera goes at the end of this frame and its reference turns null, while the
    // rig lives on.
    Loop::Frame(0);
    EXPECT_FALSE(camera);
    EXPECT_TRUE(rig && second);

    show.msCharacterShowCameraRoot = "NoSuchRig";
    EXPECT_FALSE(show.CreateCamera(second));
    // A failed creation also clears the reference handed in.
    EXPECT_FALSE(second);
    show.Show(true);
    show.Destroy();
}

} // namespace
