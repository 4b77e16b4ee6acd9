// Where objects stand, and what moves with what.
#include "engine/object/Objects.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

testing::AssertionResult Near(Vec3 a, Vec3 b) {
    // The tolerance grows with the expected value, as the error of floats does: 0.0001 near the
    // origin, about 0.0013 at a distance of 12.
    if (glm::distance(a, b) <= 1e-4f * (1 + glm::length(b))) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "(" << a.x << ", " << a.y << ", " << a.z << ") is not (" << b.x << ", " << b.y
                                       << ", " << b.z << ")";
}

GameObject& Make(std::string name, GameObject* parent = nullptr, Vec3 position = {}, Vec3 euler = {},
                 Vec3 scale = Vec3(1)) {
    // The parent is set first, so position, angles and scale are all local to it.
    GameObject& object = GameObject::Create(std::move(name), parent);
    object.SetLocalPosition(position);
    object.SetLocalEuler(euler);
    object.SetLocalScale(scale);
    return object;
}

// With names of one letter the result spells the order of the children, as in "cab".
std::string Names(const Transform& parent) {
    std::string names;
    for (GameObject* child : parent.Children()) names += child->Name();
    return names;
}

TEST(Transform, ChildrenStandWhereTheirParentsPutThem) {
    GameObject& car = Make("car", nullptr, {10, 0, 0}, {0, 90, 0}, {2, 2, 2});
    GameObject& wheel = Make("wheel", &car, {0, 0, 1}, {0, 0, 45});
    // Scale, then rotation, then position: (0, 0, 1) doubles to (0, 0, 2), a yaw of 90 turns it to
    // (2, 0, 0), and the car's place adds 10.
    EXPECT_TRUE(Near(wheel.Position(), {12, 0, 0}));
    EXPECT_TRUE(Near(wheel.Scale(), {2, 2, 2}));
    EXPECT_TRUE(Near(wheel.Euler(), {0, 90, 45}));
    EXPECT_TRUE(Near(wheel.Forward(), Right));
    EXPECT_TRUE(Near(car.PointToWorld({0, 1, 1}), {12, 2, 0}));
    EXPECT_TRUE(Near(car.PointToLocal({12, 2, 0}), {0, 1, 1}));
    EXPECT_TRUE(Near(car.DirectionToWorld({0, 0, 1}), {1, 0, 0})) << "directions keep their length";
    EXPECT_TRUE(Near(car.DirectionToLocal({1, 0, 0}), {0, 0, 1}));

    car.SetPosition({0, 5, 0});
    EXPECT_TRUE(Near(wheel.Position(), {2, 5, 0}));
    wheel.SetPosition({0, 5, 0});
    EXPECT_TRUE(Near(wheel.LocalPosition(), {0, 0, 0}));
    wheel.SetRotation(Quat(0, 0, 0, 0));
    EXPECT_TRUE(Near(wheel.Euler(), {0, 0, 0})) << "no rotation at all is none";
    // The wheel faces along the world's axes while its parent is turned by 90, so its local yaw
    // must be -90, given as 270.
    EXPECT_TRUE(Near(wheel.LocalEuler(), {0, 270, 0}));
}

TEST(Transform, CopiesStandInTheirParents) {
    GameObject& tree = Make("tree", nullptr, {1, 2, 3}, {0, 90, 0});
    Make("leaf", &Make("branch", &tree), {0, 0, 1});
    // The rotation is written with w first, so this one is no rotation, and it replaces the tree's
    // 90 degrees.
    const CloneAs there{.position = Vec3(10, 0, 0), .rotation = Quat(1, 0, 0, 0)};
    EXPECT_TRUE(Near(tree.Clone().Child("branch")->Position(), {1, 2, 3}));
    EXPECT_TRUE(Near(tree.Clone().Child("branch/leaf")->Position(), {2, 2, 3}));
    EXPECT_TRUE(Near(tree.Clone(there).Child("branch/leaf")->Position(), {10, 0, 1}));
    // Under a new parent a copy keeps its local place: (1, 2, 3) turned by 90 is (3, 2, -1), and
    // the tree's own (1, 2, 3) on top gives (4, 4, 2).
    EXPECT_TRUE(Near(tree.Clone(&tree).Child("branch")->Position(), {4, 4, 2}));
}

TEST(Transform, TurnsAndMoves) {
    GameObject& object = Make("object", nullptr, {1, 0, 0}, {0, 90, 0});
    // Along its own axes by default: forward is the world's x after the yaw of 90. With false, as
    // below, the world's axes count.
    object.Move({0, 0, 2});
    EXPECT_TRUE(Near(object.Position(), {3, 0, 0}));
    object.Move({0, 0, 2}, false);
    EXPECT_TRUE(Near(object.Position(), {3, 0, 2}));
    object.Turn({90, 0, 0});
    EXPECT_TRUE(Near(object.Forward(), -Up));
    // Pitched down, its up points along the world's x; a yaw about the world's y turns that to -z.
    // About its own y the result would be another.
    object.Turn({0, 90, 0}, false);
    EXPECT_TRUE(Near(object.Up(), -Forward));
    object.LookAt({3, 0, -3});
    EXPECT_TRUE(Near(object.Euler(), {0, 180, 0}));
    // There is no direction to look in, and normalizing a zero vector would spoil the rotation
    // with NaN.
    object.LookAt(object.Position());
    EXPECT_TRUE(Near(object.Euler(), {0, 0, 0})) << "at itself";
}

TEST(Transform, ReparentsWithTheWorldPlaceOrTheLocalOne) {
    GameObject& hand = Make("hand", nullptr, {0, 1, 0}, {0, 90, 0}, {2, 2, 2});
    GameObject& gun = Make("gun", nullptr, {3, 0, 0}, {10, 20, 30}, {1, 2, 3});
    // By default the world place stays and the local values are worked out anew: the scale (1, 2,
    // 3) under a parent of 2 becomes (0.5, 1, 1.5).
    gun.SetParent(&hand);
    EXPECT_TRUE(Near(gun.Position(), {3, 0, 0}));
    EXPECT_TRUE(Near(gun.Euler(), {10, 20, 30}));
    EXPECT_TRUE(Near(gun.Scale(), {1, 2, 3}));
    EXPECT_TRUE(Near(gun.LocalScale(), {0.5f, 1, 1.5f}));
    gun.SetParent(nullptr);
    EXPECT_TRUE(Near(gun.LocalPosition(), {3, 0, 0}));
    EXPECT_TRUE(Near(gun.LocalEuler(), {10, 20, 30}));
    EXPECT_TRUE(Near(gun.LocalScale(), {1, 2, 3}));

    gun.SetParent(&hand, false);
    EXPECT_TRUE(Near(gun.LocalPosition(), {3, 0, 0}));
    // Here the local place stays and the world one changes: (3, 0, 0) doubles to 6, the yaw turns
    // x to -z, and the hand stands at height 1.
    EXPECT_TRUE(Near(gun.Position(), {0, 1, -6}));
    EXPECT_EQ(gun.Parent(), &hand);
    EXPECT_EQ(&gun.Root(), &hand);

    // An object below itself would make a ring without a root, and walks up or down the tree would
    // not end. A destroyed parent is refused at once, not only when it is removed.
    EXPECT_THROW(hand.SetParent(&gun), GameError);
    EXPECT_THROW(hand.SetParent(&hand), GameError);
    GameObject& gone = Make("gone");
    gone.Destroy();
    EXPECT_THROW(hand.SetParent(&gone), GameError);
}

TEST(Transform, KeepsItsPlaceUnderUnevenScales) {
    GameObject& flat = Make("flat", nullptr, {1, 0, 0}, {}, {4, 1, 1});
    GameObject& sign = Make("sign", nullptr, {9, 2, 0}, {0, 0, 90});
    sign.SetParent(&flat);
    // (9 - 1) / 4 = 2 along the stretched axis; the other axes are not scaled.
    EXPECT_TRUE(Near(sign.LocalPosition(), {2, 2, 0}));
    EXPECT_TRUE(Near(sign.Scale(), {1, 1, 1})) << "its y lies along the parent's x";
    EXPECT_TRUE(Near(sign.PointToLocal(sign.PointToWorld({1, 2, 3})), {1, 2, 3}));
    // A turned child under an uneven scale is skewed, which position, rotation and scale alone
    // can't express. The way back must undo the parents' whole transform.
    GameObject& skewed = Make("skewed", &flat, {}, {0, 30, 45});
    EXPECT_TRUE(Near(skewed.PointToLocal(skewed.PointToWorld({1, 2, 3})), {1, 2, 3}));
}

TEST(Transform, SurvivesScalesOfZero) {
    GameObject& panel = Make("panel", nullptr, {5, 0, 0}, {}, {1, 1, 0});
    GameObject& button = Make("button", &panel);
    // No local z can reach 9 under a z scale of 0. The other two axes must still be solved,
    // without a division by zero that spreads to them.
    button.SetPosition({7, 3, 9});
    EXPECT_TRUE(Near(button.Position(), {7, 3, 0})) << "what is flat still has a width and a height";
    // Panels open by growing from nothing; what joined them meanwhile must grow along.
    panel.SetLocalScale({0, 0, 0});
    GameObject& icon = Make("icon", nullptr, {7, 3, 9}, {0, 0, 90}, {1, 2, 1});
    // Nothing can be divided by a scale of zero, yet the icon must get usable local values: once
    // the panel has scale 1, its place is (2, 3, 9) from the panel and its size is as before.
    icon.SetParent(&panel);
    panel.SetLocalScale({1, 1, 1});
    EXPECT_TRUE(Near(icon.Scale(), {1, 2, 1}));
    EXPECT_TRUE(Near(icon.Euler(), {0, 0, 90}));
    EXPECT_TRUE(Near(icon.Position(), {7, 3, 9}));
}

TEST(Transform, TellsOnceThatItChanged) {
    GameObject& parent = Make("parent");
    GameObject& child = Make("child", &parent);
    // Clears whatever its creation has marked, so that only later changes count.
    child.TakeChanged();
    EXPECT_FALSE(child.TakeChanged());
    child.SetLocalPosition(child.LocalPosition());
    EXPECT_FALSE(child.TakeChanged()) << "the same place is no move";
    parent.SetEuler({0, 10, 0});
    parent.SetPosition({1, 0, 0});
    // The child never moved by itself; changes of a parent reach it, and two of them are told as
    // one.
    EXPECT_TRUE(child.TakeChanged());
    EXPECT_FALSE(child.TakeChanged());
    child.SetParent(nullptr);
    // Leaving the parent counts as a change even though the world place stays the same. After that
    // the old parent's moves no longer concern it.
    EXPECT_TRUE(child.TakeChanged());
    parent.SetPosition({2, 0, 0});
    EXPECT_FALSE(child.TakeChanged());
}

TEST(Transform, NotesWatchedObjectsThatMoved) {
    GameObject& parent = Make("parent");
    GameObject& child = Make("child", &parent);
    GameObject& gone = Make("gone", &parent);
    child.SetWatched(true);
    gone.SetWatched(true);
    std::vector<GameObject*> moved;
    const auto take = [&] {
        Transform::TakeMoved(moved);
        for (GameObject* object : moved) object->ToWorld();
        return moved;
    };
    EXPECT_TRUE(take().empty());
    parent.SetPosition({1, 0, 0});
    parent.SetPosition({2, 0, 0});
    // Destroyed after its move was noted and before the list is taken: the list must not hand out
    // an object that is gone.
    gone.Destroy();
    Objects::DestroyDoomed();
    EXPECT_EQ(take(), std::vector{&child});
    EXPECT_TRUE(take().empty());
    child.SetLocalScale({2, 2, 2});
    EXPECT_EQ(take(), std::vector{&child}) << "and again after it was taken";
    child.SetWatched(false);
    parent.SetPosition({3, 0, 0});
    EXPECT_TRUE(take().empty());
}

TEST(Transform, KeepsItsChildrenInOrder) {
    GameObject& list = Make("list");
    GameObject &a = Make("a", &list), &b = Make("b", &list), &c = Make("c", &list);
    c.MoveFirst();
    EXPECT_EQ(Names(list), "cab");
    c.MoveLast();
    EXPECT_EQ(Names(list), "abc");
    a.SetSiblingIndex(1);
    EXPECT_EQ(Names(list), "bac");
    // An index beyond either end is taken as that end, while ChildAt below throws for one.
    b.SetSiblingIndex(99);
    a.SetSiblingIndex(-5);
    EXPECT_EQ(Names(list), "acb");
    EXPECT_EQ(b.SiblingIndex(), 2);
    EXPECT_EQ(&list.ChildAt(1), &c);
    EXPECT_THROW(list.ChildAt(3), GameError);
    EXPECT_THROW(list.ChildAt(-1), GameError);
    c.Destroy();
    EXPECT_EQ(Names(list), "ab") << "from now on nobody finds it";
    GameObject& top = Make("top");
    list.MoveLast();
    // Objects without a parent are siblings too and share one order.
    EXPECT_EQ(list.SiblingIndex(), top.SiblingIndex() + 1);
}

TEST(Transform, FindsChildrenByPath) {
    GameObject& root = Make("root");
    GameObject& head = Make("Head", &root);
    GameObject& text = Make("Text", &Make("Nameframe", &head));
    head.SetActive(false);
    EXPECT_EQ(root.Child("Head/Nameframe/Text"), &text) << "hidden ones too";
    EXPECT_EQ(root.Child("Head"), &head);
    // A path starts at a direct child, names every level and minds upper and lower case. An empty
    // name, as before a leading slash or after a trailing one, finds nothing.
    for (const char* path : {"Text", "", "/", "Head/", "Head/Text", "/Head", "head"}) {
        EXPECT_FALSE(root.Child(path)) << path;
    }
    EXPECT_TRUE(text.IsBelow(root));
    EXPECT_FALSE(root.IsBelow(text));
}

} // namespace
