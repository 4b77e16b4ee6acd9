/*
 * Builds small trees of graphics on a test canvas and checks the draw list that Canvas::UpdateAll
 * leaves and the graphic that a touch finds. ItemOf and Drawn update the canvases first and then
 * look items up by the instance id of their objects. Tests change the tree, a colour or a size and
 * ask again, to see that the canvas notices it, keeps what did not change and lets go of what has
 * left or was destroyed.
 */
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/ui/GroupAlpha.h"
#include "engine/ui/Image.h"
#include "engine/ui/Mask.h"
#include "support/Screens.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class CanvasTest : public testing::Test, protected TestCanvas {
protected:
    // The result points into the canvas's list, which a later update may change; copy the item to
    // compare it with a newer one. Throws if the graphic isn't in the list.
    const DrawItem& ItemOf(const Graphic& graphic) {
        Canvas::UpdateAll();
        for (const DrawItem& item : canvas.Drawing().items) {
            if (item.objectId == graphic.Object().InstanceId()) return item;
        }
        throw GameError("it is not drawn");
    }
    std::string Drawn() {
        Canvas::UpdateAll();
        std::string names;
        for (const DrawItem& item : canvas.Drawing().items) {
            // Graphics that are no Image, or lie outside root, get no name here.
            for (const auto& image : root.GetAllBelow<Image>()) {
                if (image->Object().InstanceId() == item.objectId) names += image->Object().Name() + " ";
            }
        }
        return names;
    }
    static std::string TouchedAt(Vec2 point) {
        const Ref<Graphic> graphic = Canvas::TouchedAt(point);
        return graphic ? graphic->Object().Name() : "";
    }
};

TEST_F(CanvasTest, ListsItsShownGraphicsInTheOrderOfTheTree) {
    Image& back = Add<Image>("back", {10, 10});
    Image& front = Add<Image>("front", {10, 10});
    Image& inside = Add<Image>("inside", {10, 10}, &back.Object());
    // A parent comes before its children, and those before the parent's next sibling.
    EXPECT_EQ(Drawn(), "back inside front ");

    front.Object().MoveFirst();
    EXPECT_EQ(Drawn(), "front back inside ");
    inside.Object().SetParent(&front.Object());
    EXPECT_EQ(Drawn(), "front inside back ");
    inside.SetEnabled(false);
    EXPECT_EQ(Drawn(), "front back ");
    front.Object().Destroy();
    EXPECT_EQ(Drawn(), "back ");
    back.Object().SetActive(false);
    EXPECT_EQ(Drawn(), "");

    root.Destroy();
    // The canvas is gone with its root, and a frame without it must log nothing.
    LogCapture log;
    Loop::Frame(0);
    EXPECT_TRUE(log.Lines().empty());
}

TEST_F(CanvasTest, FillsTheScreenAtItsScale) {
    canvas.referenceSize = {400, 200};
    Canvas::UpdateAll();
    // The screen is 800 by 600, so the ratios are 2 and 3, and the smaller one is taken. Below
    // they are 1000 / 400 = 2.5 and 1200 / 600 = 2.
    EXPECT_EQ(canvas.Scale(), 2);
    EXPECT_EQ(canvas.Rect().Size(), Vec2(400, 300));
    canvas.referenceSize = {400, 600};
    TheScreen().size = {1000, 1200};
    Canvas::UpdateAll();
    EXPECT_EQ(canvas.Rect().Size(), Vec2(500, 600));
    EXPECT_EQ(Vec2(canvas.Rect().WorldCorners()[2]), Vec2(1000, 1200));
}

TEST_F(CanvasTest, StandInTheOrderOfCamerasAndDepth) {
    const auto addCanvas = [](int32_t depth, Camera* camera) {
        Canvas& added = GameObject::Create("window").Add<Canvas>();
        added.depth = depth;
        added.SetCamera(camera);
        return &added;
    };
    Camera& near = GameObject::Create("near").Add<Camera>();
    near.depth = 2;
    Camera& far = GameObject::Create("far").Add<Camera>();
    Canvas* onScreen = addCanvas(-1, nullptr);
    Canvas* nearHigh = addCanvas(3, &near);
    Canvas* nearLow = addCanvas(1, &near);
    Canvas* farHigh = addCanvas(9, &far);
    Canvas* nearToo = addCanvas(1, &near);
    const auto all = [] { return std::vector(Canvas::All().begin(), Canvas::All().end()); };
    // Sorted by the camera's depth, then the canvas's own, then the place in the tree. Canvases
    // without a camera come last, so depth 9 seen by far still lies under depth -1 on the screen.
    EXPECT_EQ(all(), (std::vector{farHigh, nearLow, nearToo, nearHigh, onScreen, &canvas}));
    nearToo->Object().MoveFirst();
    nearHigh->Object().SetActive(false);
    EXPECT_EQ(all(), (std::vector{farHigh, nearToo, nearLow, onScreen, &canvas}));
    // Of two cameras of one depth the younger draws later.
    far.depth = near.depth;
    farHigh->depth = -9;
    // A depth of -9 doesn't bring farHigh forward, as the cameras are compared before the
    // canvases.
    EXPECT_EQ(all(), (std::vector{nearToo, nearLow, farHigh, onScreen, &canvas}));
}

TEST_F(CanvasTest, KeepsWhatDidNotChange) {
    Image& still = Add<Image>("still", {10, 10});
    Image& painted = Add<Image>("painted", {10, 10});
    // Copies, since the list behind them may change with the next update.
    const DrawItem before = ItemOf(still), old = ItemOf(painted);
    painted.SetColor({1, 0, 0, 1});
    painted.Object().SetLocalPosition({30, 0, 0});
    EXPECT_EQ(ItemOf(still).version, before.version);
    EXPECT_GT(ItemOf(painted).version, old.version);
    EXPECT_EQ(ItemOf(painted).mesh->vertices[0].color[1], 0);
    // The middle of the screen, 400, plus 30.
    EXPECT_EQ(ItemOf(painted).toWorld[3].x, 430);
}

TEST_F(CanvasTest, ACrossFadeLiesOverTheColourAndGivesWayToTheNext) {
    Image& image = Add<Image>("image", {10, 10});
    image.SetColor({1, 0, 0, 1});
    const auto redAfter = [&](double seconds) {
        Loop::Frame(seconds);
        return ItemOf(image).mesh->vertices[0].color[0];
    };
    image.CrossFade({0.2f, 0.2f, 0.2f, 1}, 0.2f);
    // Half-way from 1 to 0.2 the tint is 0.6, and 0.6 * 255 = 153.
    EXPECT_EQ(redAfter(0.1), 153);
    image.CrossFade({1, 1, 1, 1}, 0);
    EXPECT_EQ(redAfter(0), 255);
    // The first fade had 0.1 s left; it must not go on after the second has replaced it.
    EXPECT_EQ(redAfter(0.2), 255);
    EXPECT_EQ(image.Color(), Color(1, 0, 0, 1));
}

TEST_F(CanvasTest, WhatWasResizedWhileHiddenComesBackInItsNewSize) {
    Image& bar = Add<Image>("bar", {10, 10});
    Canvas::UpdateAll();
    bar.Object().SetActive(false);
    bar.Rect().SetWidth(300);
    // Vertex 2 is the upper right corner, half the width from the middle. This mesh of width 300
    // is made while hidden and must not come back later.
    EXPECT_EQ(bar.Mesh().vertices[2].position.x, 150);
    bar.Rect().SetWidth(200);
    bar.Object().SetActive(true);
    EXPECT_EQ(ItemOf(bar).mesh->vertices[2].position.x, 100);
}

TEST_F(CanvasTest, KeepsItsPlacesWhenAFingerLooksBetweenAChangeAndThePicture) {
    Image& image = Add<Image>("image", {10, 10});
    auto& group = root.Add<GroupAlpha>();
    Loop::Frame(0);
    Loop::Frame(0);
    group.SetAlpha(0.5f);
    // Looks before the picture is updated for the new alpha; the image must still be in the middle
    // afterwards.
    EXPECT_EQ(TouchedAt({400, 300}), "image");
    EXPECT_EQ(Vec2(ItemOf(image).toWorld[3]), Vec2(400, 300));
}

TEST_F(CanvasTest, OneInsideAnotherIsSeenThroughTheSameCamera) {
    canvas.SetCamera(&GameObject::Create("camera").Add<Camera>());
    Canvas& inner = Add<Canvas>("inner", {100, 100});
    Add<Image>("image", {10, 10}, &inner.Object());
    Canvas::UpdateAll();
    // inner has no camera set and takes that of the canvas around it.
    EXPECT_EQ(inner.Camera(), canvas.Camera());
    EXPECT_EQ(TouchedAt({400, 300}), "image");
}

TEST_F(CanvasTest, MasksAndGroupsCoverWhatIsBelowThem) {
    Image& outer = Add<Image>("outer", {400, 400});
    outer.Object().Add<Mask>();
    Image& inner = Add<Image>("inner", {100, 100}, &outer.Object());
    auto& innerMask = inner.Object().Add<Mask>();
    Image& content = Add<Image>("content", {300, 300}, &inner.Object());
    Image& beside = Add<Image>("beside", {10, 10});
    // A reference, so it shows the list as ItemOf last updated it. A mask of -1 means none: outer
    // isn't covered by its own mask.
    const DrawList& list = canvas.Drawing();
    EXPECT_EQ(ItemOf(outer).mask, -1);
    EXPECT_EQ(ItemOf(beside).mask, -1);
    ASSERT_GE(ItemOf(content).mask, 0);
    const DrawMask& mask = list.masks[static_cast<size_t>(ItemOf(content).mask)];
    EXPECT_EQ(mask.shape.objectId, inner.Object().InstanceId());
    // Masks form a chain: content is cut by inner's, which is cut by outer's.
    ASSERT_GE(mask.above, 0);
    EXPECT_EQ(list.masks[static_cast<size_t>(mask.above)].shape.objectId, outer.Object().InstanceId());

    innerMask.SetShowsGraphic(false);
    EXPECT_EQ(ItemOf(inner).alpha, 0);
    // inner reaches from 350 to 450. Beyond it content, though 300 wide, is cut off and the touch
    // falls through to outer.
    EXPECT_EQ(TouchedAt({440, 300}), "content");
    EXPECT_EQ(TouchedAt({460, 300}), "outer");

    outer.Object().Add<GroupAlpha>().SetAlpha(0.5f);
    auto& group = content.Object().Add<GroupAlpha>();
    group.SetAlpha(0.5f);
    // Alphas of nested groups multiply: 0.5 * 0.5.
    EXPECT_EQ(ItemOf(content).alpha, 0.25f);
    EXPECT_EQ(ItemOf(beside).alpha, 1);
    group.touchable = false;
    // inner is drawn with an alpha of 0 but can still be touched.
    EXPECT_EQ(TouchedAt({440, 300}), "inner");
}

// Closes its window from inside a hit test, as areas do that notice touches beside them.
class Watcher : public Image {
public:
    bool IsHit(Vec2, const Ref<Camera>&) const override {
        Object().Parent()->SetActive(false);
        return false;
    }
};
DESCRIBE(Watcher, Image) {}

TEST_F(CanvasTest, HitTestsMayHideWhatIsBeingSearched) {
    Image& ground = Add<Image>("ground", {100, 100});
    Rectangle& window = Add("inner window", {100, 100});
    window.Object().Add<Canvas>();
    Add<Image>("behind", {100, 100}, &window.Object());
    Add<Watcher>("watcher", {100, 100}, &window.Object());
    // The watcher lies on top and is asked first. It hides the window during the search, so
    // "behind" must not be found, though it is under the point.
    EXPECT_EQ(TouchedAt({400, 300}), "ground");
    ground.touchable = false;
    EXPECT_EQ(TouchedAt({400, 300}), "");
}

TEST_F(CanvasTest, LetsGoOfWhatIsMovedElsewhere) {
    Image& first = Add<Image>("first", {10, 10});
    Image& moved = Add<Image>("moved", {10, 10});
    Add<Image>("last", {10, 10});
    EXPECT_EQ(Drawn(), "first moved last ");
    moved.Object().SetParent(nullptr);
    EXPECT_EQ(Drawn(), "first last ");
    // Enabling must not bring it back into the canvas it has left.
    moved.SetEnabled(false);
    moved.SetEnabled(true);
    EXPECT_EQ(Drawn(), "first last ");

    Canvas& other = GameObject::Create("other").Add<Canvas>();
    other.depth = 1;
    first.Object().SetParent(&other.Object());
    EXPECT_EQ(TouchedAt({400, 300}), "first");
    canvas.Destroy();
    Loop::Frame(0);
    // Both were once on the destroyed canvas; the new colour must reach the other canvas for first
    // and none for moved.
    first.SetColor({1, 0, 0, 1});
    moved.SetColor({1, 0, 0, 1});
    Loop::Frame(0);
    EXPECT_EQ(other.Drawing().items.size(), 1u);
    EXPECT_EQ(other.Drawing().items[0].mesh->vertices[0].color[1], 0);
}

// What holds others need not have a size of its own.
TEST_F(CanvasTest, NoticesWhatMovesBelowPlainObjects) {
    GameObject& plain = GameObject::Create("plain", &root);
    Image& first = Add<Image>("first", {10, 10}, &plain);
    Add<Image>("second", {10, 10}, &plain);
    EXPECT_EQ(Drawn(), "first second ");
    first.Object().MoveLast();
    EXPECT_EQ(Drawn(), "second first ");
    first.Object().SetParent(nullptr);
    EXPECT_EQ(Drawn(), "second ");
    // Given back to its parent, it goes to the end.
    first.Object().SetParent(&plain);
    EXPECT_EQ(Drawn(), "second first ");
}

TEST_F(CanvasTest, TakesNoTouchWhereItsCameraShowsNothing) {
    Camera& camera = GameObject::Create("camera").Add<Camera>();
    // Shows pixels 400 to 800, so the touch at 300 misses although the image reaches there.
    camera.viewport = {0.5f, 0, 0.5f, 1};
    canvas.SetCamera(&camera);
    Add<Image>("wide", {2000, 10});
    Canvas::UpdateAll();
    EXPECT_EQ(TouchedAt({600, 300}), "wide");
    EXPECT_EQ(TouchedAt({300, 300}), "");
    camera.SetEnabled(false);
    EXPECT_EQ(TouchedAt({600, 300}), "");
    camera.SetEnabled(true);
    // 2 has just bit 1 set, which leaves out the image's layer.
    camera.layerMask = 2;
    EXPECT_EQ(TouchedAt({600, 300}), "");
}

class Failing : public Graphic {
    void BuildMesh(engine::Mesh&) override { throw GameError("no mesh"); }
};
DESCRIBE(Failing, Graphic) {}

TEST_F(CanvasTest, AGraphicThatFailsIsLoggedOnceAndTheOthersAreDrawn) {
    Faults::Expect("Failing::BuildMesh of 'failing': no mesh");
    LogCapture log;
    Add<Failing>("failing", {10, 10});
    Image& other = Add<Image>("other", {10, 10});
    Loop::Frame(0);
    Loop::Frame(0);
    EXPECT_EQ(ItemOf(other).mesh->vertices.size(), 4u);
    // Two frames and ItemOf's own update ran, yet the failure is logged once.
    EXPECT_EQ(log.Count(Log::Level::Error), 1u);
}

TEST_F(CanvasTest, WhatIsDestroyedWhileItWaitsIsForgotten) {
    for (int i = 0; i < 3; ++i) {
        Image& image = Add<Image>("image", {10, 10});
        Loop::Frame(0);
        // The new colour makes the image wait for an update, and it is destroyed before that
        // comes.
        image.SetColor({0, 0, 0, 1});
        image.Object().Destroy();
        Loop::Frame(0);
    }
    // Moved away before the canvas ends.
    Image& kept = Add<Image>("kept", {10, 10});
    Loop::Frame(0);
    kept.Object().SetParent(&GameObject::Create("elsewhere"));
    Image& last = Add<Image>("last", {10, 10});
    Loop::Frame(0);
    last.Destroy();
    canvas.Destroy();
    Loop::Frame(0);
    Loop::Frame(0);
    EXPECT_TRUE(Canvas::All().empty());
    // Its old canvas is gone by now, and the change must not reach for it.
    kept.SetColor({0, 0, 0, 1});
}

} // namespace
