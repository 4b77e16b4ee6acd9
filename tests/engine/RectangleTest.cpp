#include "engine/platform/Content.h"
#include "engine/scene/Templates.h"
#include "support/Screens.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace engine;

namespace {

class RectangleTest : public testing::Test, protected TestCanvas {
protected:
    // Where it lies in its parent, from the parent's lower left corner.
    static Area InParent(const Rectangle& rectangle) {
        const Area own = rectangle.Local(), outer = rectangle.Parent()->Local();
        const Vec2 at = rectangle.Object().LocalPosition();
        return {at.x + own.x - outer.x, at.y + own.y - outer.y, own.width, own.height};
    }

    Rectangle& panel = Add("panel", {400, 300});
};

TEST_F(RectangleTest, FollowsItsParentByItsAnchors) {
    Rectangle& fixed = Add("corner", {100, 50}, &panel.Object());
    fixed.SetAnchors({1, 1}, {1, 1});
    fixed.SetAnchoredPosition({-60, -35});
    Rectangle& stretched = Add("stretched", {0, 0}, &panel.Object());
    stretched.SetAnchors({0, 0}, {1, 1});
    stretched.SetSizeDelta({-20, -40});
    stretched.SetAnchoredPosition({0, 0});
    Rectangle& below = Add("below", {0, 0}, &stretched.Object());
    below.SetAnchors({0, 0}, {0.5f, 1});
    below.SetSizeDelta({0, 0});
    below.SetAnchoredPosition({0, 0});
    EXPECT_EQ(InParent(fixed), (Area{290, 240, 100, 50}));
    EXPECT_EQ(InParent(stretched), (Area{10, 20, 380, 260}));
    EXPECT_EQ(InParent(below), (Area{0, 0, 190, 260}));

    // At once, for hidden ones too, and whatever the pivot is.
    panel.Object().SetActive(false);
    panel.SetSize({200, 100});
    panel.SetPivot({0, 1});
    EXPECT_EQ(InParent(fixed), (Area{90, 40, 100, 50}));
    EXPECT_EQ(InParent(stretched), (Area{10, 20, 180, 60}));
    EXPECT_EQ(InParent(below), (Area{0, 0, 90, 60}));
    EXPECT_EQ(fixed.AnchoredPosition(), Vec2(-60, -35));
}

TEST_F(RectangleTest, PositionsDontDriftHoweverOftenTheParentChanges) {
    Rectangle& child = Add("child", {10, 10}, &panel.Object());
    child.SetAnchors({0.3f, 0.7f}, {0.3f, 0.7f});
    child.SetAnchoredPosition({0.1f, 0.2f});
    for (int i = 0; i < 1000; ++i) panel.SetSize({100 + static_cast<float>(i) / 7, 1000 - static_cast<float>(i) / 3});
    EXPECT_EQ(child.AnchoredPosition(), Vec2(0.1f, 0.2f));
    // Whoever moves the object itself moves it among its anchors.
    child.Object().SetLocalPosition(child.Object().LocalPosition() + Vec3(8, 0, 0));
    EXPECT_NEAR(child.AnchoredPosition().x, 8.1f, 1e-4f);
}

TEST_F(RectangleTest, IsAsLargeAsItWasToldWhateverItWasBefore) {
    for (const float width : {0.1f, 1e12f, 40.0f}) {
        panel.SetWidth(width);
        EXPECT_EQ(panel.Size(), Vec2(width, 300));
    }
}

TEST_F(RectangleTest, KeepsItsPlaceInTheWorldOrAmongItsAnchorsUnderAnotherParent) {
    Rectangle& other = Add("other", {100, 100});
    other.SetAnchoredPosition({200, 0});
    Rectangle& child = Add("child", {10, 10}, &panel.Object());
    child.SetAnchors({0, 0}, {1, 0});
    child.SetAnchoredPosition({5, 6});
    const Vec3 place = child.Object().Position();

    child.Object().SetParent(&other.Object());
    EXPECT_EQ(child.Object().Position(), place);
    EXPECT_EQ(child.Width(), 10 + 100);
    child.Object().SetParent(&panel.Object(), false);
    child.SetAnchoredPosition({5, 6});
    child.Object().SetParent(&other.Object(), false);
    EXPECT_EQ(child.AnchoredPosition(), Vec2(5, 6));
    EXPECT_EQ(Vec2(child.Object().LocalPosition()), Vec2(5, -50 + 6));
}

TEST_F(RectangleTest, TemplatesStretchWhereTheyAreClonedTo) {
    Content::SetText("templates/Bar.yaml", R"(
components:
  - Rectangle: { anchorMin: [0, 0], anchorMax: [1, 0], size: [-20, 30], at: [0, 15] }
children:
  - name: End
    components:
      - Rectangle: { anchorMin: [1, 0.5], anchorMax: [1, 0.5], size: [10, 10], at: [-5, 0] }
)");
    for (const bool hidden : {false, true}) {
        Ref<GameObject> bar = Templates::Clone("Bar", {.parent = &panel.Object(), .hidden = hidden});
        const Rectangle& end = *bar->Child("End")->Get<Rectangle>();
        EXPECT_EQ(InParent(*bar->Get<Rectangle>()), (Area{10, 0, 380, 30}));
        EXPECT_EQ(InParent(end), (Area{370, 10, 10, 10}));
        EXPECT_EQ(InParent(*bar->Clone(&panel.Object()).Get<Rectangle>()), (Area{10, 0, 380, 30}));
    }
}

TEST_F(RectangleTest, IsSetInFromAnEdge) {
    Rectangle& child = Add("child", {10, 10}, &panel.Object());
    child.SetPivot({0, 1});
    child.SetInset(Edge::Left, 30, 100);
    child.SetInset(Edge::Top, 20, 50);
    EXPECT_EQ(InParent(child), (Area{30, 230, 100, 50}));
    EXPECT_EQ(child.AnchoredPosition(), Vec2(30, -20));
    child.SetInset(Edge::Right, 30, 100);
    child.SetInset(Edge::Bottom, 20, 50);
    EXPECT_EQ(InParent(child), (Area{270, 20, 100, 50}));
}

TEST_F(RectangleTest, IsLaidAlongADirection) {
    Rectangle& child = Add("child", {10, 10}, &panel.Object());
    for (const Vec2& direction : {Vec2(3, 4), Vec2(-5, 0)}) {
        child.TurnAlong(direction);
        EXPECT_LT(glm::length(child.Object().Right() - Vec3(direction / 5.0f, 0)), 1e-5f);
    }
}

TEST_F(RectangleTest, FindsWhereAScreenPointMeetsIt) {
    panel.SetAnchoredPosition({100, 0});
    for (const bool withCamera : {false, true}) {
        if (withCamera) {
            GameObject& eye = GameObject::Create("eye");
            eye.SetPosition({3, 4, 5});
            eye.SetEuler({20, 30, 0});
            canvas.SetCamera(&eye.Add<Camera>());
        }
        const Ref<Camera>& camera = canvas.Camera();
        // The canvas covers the screen, so the panel's middle is 500 pixels from the left.
        const std::optional<Vec2> local = panel.ScreenToLocal({500 + 7, 300 - 9}, camera);
        ASSERT_TRUE(local);
        EXPECT_LT(glm::length(*local - Vec2(7, -9)), 0.01f);
        EXPECT_LT(glm::length(Rectangle::WorldToScreen(panel.Object().Position(), camera) - Vec2(500, 300)), 0.01f);
        EXPECT_TRUE(panel.ContainsScreenPoint({301, 300}, camera));
        EXPECT_FALSE(panel.ContainsScreenPoint({299, 300}, camera));
    }
    // Seen from its edge it can't be met.
    panel.Object().SetLocalEuler({0, 90, 0});
    EXPECT_FALSE(panel.ScreenToLocal({400, 300}, canvas.Camera()));
}

TEST_F(RectangleTest, WhatIsNoNumberCountsAsNothing) {
    Rectangle& child = Add("child", {10, 10}, &panel.Object());
    child.SetAnchors({0, 0}, {1, 1});
    panel.SetSize({NAN, INFINITY});
    panel.SetAnchoredPosition({NAN, 3});
    EXPECT_TRUE(std::isfinite(child.Width()) && std::isfinite(child.Height()));
    EXPECT_EQ(panel.AnchoredPosition(), Vec2(0, 3));
}

} // namespace
