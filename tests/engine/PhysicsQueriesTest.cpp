// What rays, swept shapes and overlaps find in the world of colliders.
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/SphereCollider.h"
#include "engine/physics/TerrainCollider.h"
#include "engine/platform/Content.h"
#include "engine/scene/Templates.h"

#include <gmock/gmock.h>

#include <limits>
#include <random>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The place and layer are set before the component is added, so the collider starts out where the
// test wants it. The caller gets the component and reaches its object through Object().
template<class T> T& Make(std::string name, Vec3 position, int32_t layer = 0) {
    GameObject& object = GameObject::Create(std::move(name));
    object.SetPosition(position);
    object.SetLayer(layer);
    return object.Add<T>();
}

// A miss turns into the text "(nothing)", so tests can compare a hit and a miss alike, and a
// failed comparison prints the name of what was found instead.
std::string NameOf(const Ref<Collider>& collider) { return collider ? collider->Object().Name() : "(nothing)"; }
std::string NameOf(const Hit& hit) { return NameOf(hit.collider); }
std::string NameOf(const std::optional<Hit>& hit) { return hit ? NameOf(*hit) : "(nothing)"; }
// Keeps the order of what was found, so ElementsAre on the result checks the order of the answers
// as well as their contents.
template<class T> std::vector<std::string> Names(const std::vector<T>& found) {
    std::vector<std::string> names;
    for (const T& each : found) names.push_back(NameOf(each));
    return names;
}

// Compares the length of the difference, not each axis. A NaN in the value fails too, since no
// comparison with NaN is true.
void ExpectNear(Vec3 value, Vec3 expected, float tolerance = 0.002f) {
    EXPECT_LT(glm::distance(value, expected), tolerance) << value.x << " " << value.y << " " << value.z << ", not "
                                                         << expected.x << " " << expected.y << " " << expected.z;
}

// A closed box of triangles, two metres wide.
MeshCollider& MakeMesh(std::string name, Vec3 position) {
    GameObject& object = GameObject::Create(std::move(name));
    object.SetPosition(position);
    // Inactive while points and triangles are filled in, so that the collider comes to life with
    // its whole mesh and not with an empty one.
    object.SetActive(false);
    MeshCollider& mesh = object.Add<MeshCollider>();
    // The three bits of i choose the signs of x, y and z: 5 is binary 101 and gives (1, -1, 1).
    // The triangles below count on this numbering; 0, 2, 1 and 1, 2, 3, for example, make up the
    // side at z = -1.
    for (int i = 0; i < 8; ++i) mesh.points.push_back({i & 1 ? 1 : -1, i & 2 ? 1 : -1, i & 4 ? 1 : -1});
    mesh.triangles = {0, 2, 1, 1, 2, 3, 5, 7, 4, 4, 7, 6, 4, 6, 0, 0, 6, 2,
                      1, 3, 5, 5, 3, 7, 2, 6, 3, 3, 6, 7, 4, 0, 5, 5, 0, 1};
    object.SetActive(true);
    return mesh;
}

// Hills of up to 5 metres, 60 by 60 metres large.
TerrainCollider& MakeTerrain(Vec3 position) {
    GameObject& object = GameObject::Create("terrain");
    object.SetPosition(position);
    object.SetActive(false);
    TerrainCollider& terrain = object.Add<TerrainCollider>();
    terrain.extent = {60, 60};
    // 41 points in a row leave 40 gaps, so over 60 metres the heights stand 1.5 metres apart.
    terrain.columns = terrain.rows = 41;
    terrain.heights.clear();
    // Heights go row by row: i = 45 is column 4 of row 1. The division has to stay one of integers
    // to give the row. Sine times cosine lies within -1 and 1, which keeps the heights between 0
    // and 5.
    for (int i = 0; i < 41 * 41; ++i) {
        terrain.heights.push_back(2.5f + 2.5f * std::sin(float(i % 41) * 0.4f) * std::cos(float(i / 41) * 0.3f));
    }
    object.SetActive(true);
    return terrain;
}

TEST(PhysicsQueries, RayTellsWhatItHitsAndWhere) {
    // Layer 31 is the highest bit of a 32-bit mask, where a mistake with signs would show.
    BoxCollider& box = Make<BoxCollider>("box", {0, 0, 10}, 31);
    box.SetSize({2, 2, 2});
    Make<SphereCollider>("sphere", {10, 0, 0});
    Make<CapsuleCollider>("capsule", {0, 0, -10});
    MakeMesh("mesh", {0, 10, 0});

    // The direction is three long, yet the distance must come out in metres: the near side of the
    // box is at 10 - 1 = 9, not at 3.
    std::optional<Hit> hit = Physics::CastRay({}, Forward * 3.0f);
    ASSERT_EQ(NameOf(hit), "box");
    EXPECT_EQ(hit->collider, &box);
    EXPECT_NEAR(hit->distance, 9, 0.001f);
    ExpectNear(hit->point, {0, 0, 9});
    ExpectNear(hit->normal, -Forward);

    // At a height of 0.3 a sphere of radius 0.5 is sqrt(0.25 - 0.09) = 0.4 wide to each side, so
    // the ray ends at 10 - 0.4 = 9.6. The normal is (-0.4, 0.3) / 0.5.
    hit = Physics::CastRay({0, 0.3f, 0}, Right);
    ASSERT_EQ(NameOf(hit), "sphere");
    ExpectNear(hit->point, {9.6f, 0.3f, 0});
    ExpectNear(hit->normal, {-0.8f, 0.6f, 0}, 0.05f);

    // This ray meets the round top rather than the straight part: 0.4 above the centre of a cap of
    // radius 0.5, the surface is sqrt(0.25 - 0.16) = 0.3 from the axis.
    hit = Physics::CastRay({0, 0.9f, 0}, -Forward);
    ASSERT_EQ(NameOf(hit), "capsule");
    ExpectNear(hit->point, {0, 0.9f, -9.7f});

    // Starts off the middle, so that the ray goes through the inside of one triangle and not along
    // the diagonal x = z that the two triangles of the underside share.
    hit = Physics::CastRay({0.2f, 0, 0.1f}, Up);
    ASSERT_EQ(NameOf(hit), "mesh");
    ExpectNear(hit->point, {0.2f, 9, 0.1f});
    ExpectNear(hit->normal, -Up);

    // The side is 9 metres away, so a length of 8.9 falls short of it and 9.1 reaches it.
    EXPECT_EQ(NameOf(Physics::CastRay({}, Forward, 8.9f)), "(nothing)");
    EXPECT_EQ(NameOf(Physics::CastRay({}, Forward, 9.1f)), "box");
    EXPECT_EQ(NameOf(Physics::CastRay({}, Forward, 100, 1u << 31)), "box");
    EXPECT_EQ(NameOf(Physics::CastRay({}, Forward, 100, ~(1u << 31))), "(nothing)");
    EXPECT_EQ(NameOf(Physics::CastRay({}, {})), "(nothing)") << "no direction";
}

TEST(PhysicsQueries, SweptShapesStopWhereTheyTouch) {
    Make<BoxCollider>("box", {0, 0, 10});
    MakeMesh("mesh", {0, 10, 0});
    // The box ends at a height of 0.5. The centre passes 0.2 above that, which is less than the
    // radius, so the sphere catches on the edge; at a height of 1 its lowest point is at 0.6 and
    // it passes.
    std::optional<Hit> hit = Physics::CastSphere({0, 0.7f, 0}, 0.4f, Forward);
    ASSERT_EQ(NameOf(hit), "box") << "its edge, which a ray would miss";
    ExpectNear(hit->point, {0, 0.5f, 9.5f}, 0.02f);
    EXPECT_EQ(NameOf(Physics::CastSphere({0, 1, 0}, 0.4f, Forward)), "(nothing)");

    // The distance is that of the sphere's centre: the underside of the mesh is at 9, less the
    // radius of 0.4.
    hit = Physics::CastSphere({0.5f, 0, 0}, 0.4f, Up);
    ASSERT_EQ(NameOf(hit), "mesh");
    EXPECT_NEAR(hit->distance, 8.6f, 0.002f);
    ExpectNear(hit->normal, -Up);

    // Both ends pass far beside the box, which is one metre wide, so only the part between them
    // can hit it, at 9.5 - 0.25.
    hit = Physics::CastCapsule({-3, 0, 0}, {3, 0, 0}, 0.25f, Forward);
    ASSERT_EQ(NameOf(hit), "box");
    EXPECT_NEAR(hit->distance, 9.25f, 0.002f);
    // The upper end reaches up to 9.25 and so into the mesh, which begins at 9. What a shape
    // touches at its start isn't found, and the box lies below its path.
    EXPECT_EQ(NameOf(Physics::CastCapsule({0, 3, 0}, {0, 9, 0}, 0.25f, Forward)), "(nothing)");
    EXPECT_EQ(NameOf(Physics::CastCapsule({}, {}, 0.25f, Forward)), "box") << "one without length is a sphere";
}

TEST(PhysicsQueries, SweptSpheresAreExactOnLargeBoxesAndAroundTheirEdges) {
    const Vec3 half(300, 0.5f, 2);
    BoxCollider& road = Make<BoxCollider>("road", {});
    road.SetSize(half * 2.0f);
    // A fixed seed gives the same sequence in each run, so a failure can be repeated.
    std::mt19937 random(1);
    std::uniform_real_distribution<float> part(-1, 1);
    for (int i = 0; i < 500; ++i) {
        // From outside at a place where the sphere just touches a side, an edge or a corner.
        const float radius = i % 2 ? 0.03f : 0.2f;
        const Vec3 outside = Vec3(part(random), part(random), part(random)) * half * 2.0f;
        // Clamping gives the point of the box nearest to the one outside. If one axis was clamped
        // it lies on a side, with two on an edge, with three on a corner; the way back out is the
        // normal there.
        const Vec3 point = glm::clamp(outside, -half, half), normal = Normalize(outside - point);
        // A point within the box is its own nearest point and has no normal. That happens to about
        // one in eight, as each axis falls within the box half of the time.
        if (point == outside) continue;
        // The random part is at most 0.5 * sqrt(3) = 0.87 long, shorter than the normal, so the
        // direction always leads towards the surface. As the box is convex, the sphere can't touch
        // it earlier, and starting 5 metres back must give a distance of 5.
        const Vec3 direction = Normalize(Vec3(part(random), part(random), part(random)) * 0.5f - normal);
        const std::optional<Hit> hit =
            Physics::CastSphere(point + normal * radius - direction * 5.0f, radius, direction);
        ASSERT_TRUE(hit);
        EXPECT_NEAR(hit->distance, 5, 0.002f);
        ExpectNear(hit->point, point);
        ExpectNear(hit->normal, normal, 0.01f);
    }
}

TEST(PhysicsQueries, AllHitsComeNearestFirst) {
    // Made out of order, so that the order of creation can't pass for the order of distance.
    for (float z : {30.0f, 10.0f, 20.0f}) Make<SphereCollider>(std::to_string(int(z)), {0, 0, z});
    MakeMesh("mesh", {0, 0, 15});
    EXPECT_THAT(Names(Physics::CastRayAll({}, Forward)), ElementsAre("10", "mesh", "20", "30"));
    // A length of 25 takes in the sphere at 20, touched after 19.3 metres, but not the one at 30,
    // which would need 29.3.
    EXPECT_THAT(Names(Physics::CastSphereAll({}, 0.2f, Forward, 25)), ElementsAre("10", "mesh", "20"));
    // Backwards from 50, the sphere at 20 is touched after 29.3 metres, while the mesh, whose far
    // side is at 16, would need 33.8.
    EXPECT_THAT(Names(Physics::CastSphereAll({0, 0, 50}, 0.2f, -Forward, 32)), ElementsAre("30", "20"));
}

TEST(PhysicsQueries, LengthMayBeEndless) {
    Make<SphereCollider>("far", {0, 0, 5000});
    // The largest float overflows to infinity as soon as it is squared or doubled, so a cast can't
    // simply reckon with the end of its path.
    constexpr float largest = std::numeric_limits<float>::max();
    for (const std::optional<Hit>& hit :
         {Physics::CastRay({}, Forward, largest), Physics::CastSphere({}, 0.2f, Forward, largest),
          Physics::CastRay({}, Forward, std::numeric_limits<float>::infinity())}) {
        ASSERT_EQ(NameOf(hit), "far");
        EXPECT_NEAR(hit->point.z, 4999.5f, 0.01f);
    }
}

TEST(PhysicsQueries, NobodyFindsWhatTheyStartInsideOf) {
    Make<BoxCollider>("box", {0, 0, 0});
    Make<SphereCollider>("sphere", {10, 0, 0});
    Make<CapsuleCollider>("capsule", {20, 0, 0});
    MakeMesh("mesh", {30, 0, 0});
    MakeTerrain({40, 0, -5});
    Make<BoxCollider>("roof", {0, 20, 0}).SetSize({200, 1, 200});
    // Four starts are at the centres of colliders, and 45 lies beneath the hills of the terrain.
    // The radius of 1.5 is larger than the small colliders, so there the overlap at the start
    // reaches beyond them.
    for (float x : {0.0f, 10.0f, 20.0f, 30.0f, 45.0f}) {
        EXPECT_EQ(NameOf(Physics::CastRay({x, 0, 0}, {0.1f, 1, 0.2f})), "roof") << x;
        EXPECT_EQ(NameOf(Physics::CastSphere({x, 0, 0}, 0.1f, {0.1f, 1, 0.2f})), "roof") << x;
        EXPECT_EQ(NameOf(Physics::CastSphere({x, 0, 0}, 1.5f, {0.1f, 1, 0.2f})), "roof") << x;
    }
    // A ball that lies on a surface rolls along without stumbling over its triangles.
    EXPECT_EQ(NameOf(Physics::CastSphere({29.1f, 1.29f, 0}, 0.3f, Right, 1.8f)), "(nothing)");
}

TEST(PhysicsQueries, AnswersFollowTheGameWithinTheFrame) {
    GameObject& parent = GameObject::Create("parent");
    GameObject& object = GameObject::Create("object", &parent);
    SphereCollider& sphere = object.Add<SphereCollider>();
    sphere.SetTrigger(true);
    const auto seen = [&](float x, uint32_t layers = Layers::All) {
        return Physics::CastRay({x, 0, -50}, Forward, 100, layers).has_value();
    };
    // The only frame before the changes. Everything from here to the next Frame call must show in
    // the queries at once.
    Loop::Frame(0.02);
    EXPECT_TRUE(seen(0));

    parent.SetPosition({5, 0, 0});
    EXPECT_TRUE(seen(5) && !seen(0));
    object.SetPosition({6, 0, 0});
    EXPECT_TRUE(seen(6) && !seen(5));
    // The scale of one axis alone widens the sphere to all sides: 0.5 * 4 = 2, so around x = 6 it
    // now reaches 8.
    parent.SetLocalScale({1, 4, 1});
    EXPECT_TRUE(seen(7.9f));
    parent.SetLocalScale({1, 1, 1});
    sphere.SetRadius(1);
    // The centre is local to the object: 6 + 1 = 7, with a radius of 1 from 6 to 8.
    sphere.SetCenter({1, 0, 0});
    EXPECT_TRUE(seen(7.9f) && !seen(5.9f));
    object.SetLayer(13);
    EXPECT_TRUE(seen(7, 1u << 13) && !seen(7, 1));
    EXPECT_FALSE(Physics::CastRay({7, 0, -50}, Forward, 100, Layers::All, false)) << "triggers are left out on demand";
    ExpectNear(sphere.WorldBounds().Center(), {7, 0, 0});
    ExpectNear(sphere.WorldBounds().Size(), {2, 2, 2});

    sphere.SetEnabled(false);
    EXPECT_FALSE(seen(7));
    sphere.SetEnabled(true);
    EXPECT_TRUE(seen(7));
    parent.SetActive(false);
    EXPECT_FALSE(seen(7));
    parent.SetActive(true);
    EXPECT_TRUE(seen(7));
    parent.Destroy();
    EXPECT_FALSE(seen(7)) << "given up, though it stays until the end of the frame";
    Loop::Frame(0.02);
    EXPECT_FALSE(seen(7));
}

TEST(PhysicsQueries, FindsAllInASphereInStableOrder) {
    SphereCollider& first = Make<SphereCollider>("first", {1, 0, 0});
    first.SetTrigger(true);
    BoxCollider& around = Make<BoxCollider>("around", {0, 0, 0}, 29);
    around.SetSize({50, 50, 50});
    Make<SphereCollider>("near", {0, 1.4f, 0});
    // The nearest corner is at (0.95, 0.95), about 1.34 from the middle. A box drawn around the
    // sphere would overlap it, the sphere itself doesn't.
    Make<BoxCollider>("corner", {1.45f, 1.45f, 0});
    // Moved after the others were made, to see that moving doesn't change its place in the order,
    // which is that of creation.
    first.Object().SetPosition({-1, 0, 0});
    EXPECT_THAT(Names(Physics::FindInSphere({}, 1)), ElementsAre("first", "around", "near"));
    EXPECT_THAT(Names(Physics::FindInSphere({}, 1, Layers::All, false)), ElementsAre("around", "near"));
    EXPECT_THAT(Names(Physics::FindInSphere({}, 1, 1u << 29)), ElementsAre("around"));
    // With a radius of 0 this asks what contains a point.
    EXPECT_THAT(Names(Physics::FindInSphere({-1, 0, 0}, 0)), ElementsAre("first", "around"));
    EXPECT_THAT(Names(Physics::FindInSphere({100, 0, 0}, 1)), IsEmpty());
}

TEST(PhysicsQueries, CollidersOfOneObjectAreTold) {
    GameObject& object = GameObject::Create("object");
    SphereCollider& left = object.Add<SphereCollider>();
    SphereCollider& right = object.Add<SphereCollider>();
    left.SetCenter({-2, 0, 0});
    right.SetCenter({2, 0, 0});
    GameObject& copy = object.Clone();
    copy.SetPosition({0, 10, 0});
    EXPECT_EQ(Physics::CastRay({-2, 0, -5}, Forward)->collider, &left);
    EXPECT_EQ(Physics::CastRay({2, 0, -5}, Forward)->collider, &right);
    // The clone carries both centres along, and GetAll keeps the order of adding, so the right one
    // is at index 1.
    EXPECT_EQ(Physics::CastRay({2, 10, -5}, Forward)->collider, copy.GetAll<SphereCollider>()[1]);
    EXPECT_EQ(&Physics::CastRay({2, 0, -5}, Forward)->collider->GetClass(), &Class::Of<SphereCollider>());
}

TEST(PhysicsQueries, CollidersComeFromContent) {
    // Has to come before the template is cloned, as the second mesh has one point but names
    // corners 1 and 2.
    Faults::Expect("the mesh of 'Buoy'");
    LogCapture log;
    Content::SetText("templates/Buoy.yaml", R"(
layer: Vehicle
components:
  - CapsuleCollider: { center: [0, 1, 0], radius: 0.25, height: 3, trigger: true, bounciness: 0.5 }
  - MeshCollider: { points: [[-9, 0, -9], [-9, 0, 9], [9, 0, -9]], triangles: [0, 1, 2] }
  - MeshCollider: { points: [[0, 0, 0]], triangles: [0, 1, 2] }
  - RigidBody: { mass: 5, kinematic: true }
)");
    Ref<GameObject> buoy = Templates::Clone("Buoy", {.position = Vec3(0, 10, 0)});
    ASSERT_TRUE(buoy);
    EXPECT_TRUE(buoy->Get<RigidBody>()->Kinematic());
    // The capsule stands first among the components, so asking for any Collider gives it and not a
    // mesh.
    EXPECT_EQ(buoy->Get<Collider>()->bounciness, 0.5f);
    std::optional<Hit> hit = Physics::CastRay({0, 100, 0}, -Up, 1000, Layers::Mask({"Vehicle"}));
    ASSERT_TRUE(hit);
    // The height includes the round ends: 10 for the object, 1 for the centre and half of 3 make
    // 12.5.
    ExpectNear(hit->point, {0, 12.5f, 0});
    // Without triggers the ray passes through the capsule and ends on the sound mesh, which lies
    // flat at 10.
    hit = Physics::CastRay({0, 100, 0}, -Up, 1000, Layers::All, false);
    ASSERT_TRUE(hit);
    ExpectNear(hit->point, {0, 10, 0});
    EXPECT_TRUE(log.Contains("the mesh of 'Buoy' names corners that it doesn't have"));
}

TEST(PhysicsQueries, TerrainIsWhereItSaysItIs) {
    EXPECT_FALSE(TerrainCollider::Active());
    // The position is the corner with the lowest x and z, so the ground covers x from 100 to 160
    // and z from -20 to 40.
    TerrainCollider& terrain = MakeTerrain({100, 7, -20});
    EXPECT_EQ(TerrainCollider::Active(), &terrain);
    EXPECT_EQ(terrain.HeightAt(0, -1000), 7 + terrain.heights[0]) << "outside it goes on as it ends";

    std::mt19937 random(1);
    std::uniform_real_distribution<float> along(1, 59), sideways(-1, 1);
    for (int i = 0; i < 300; ++i) {
        const Vec3 place{100 + along(random), 0, -20 + along(random)};
        const float ground = terrain.HeightAt(place.x, place.z);
        const std::optional<Hit> down = Physics::CastRay({place.x, 100, place.z}, -Up, 1000);
        ASSERT_TRUE(down) << i;
        EXPECT_NEAR(down->point.y, ground, 0.002f);

        // Slanting ones end on the ground too, and nowhere before it.
        const Vec3 from{place.x, ground + 12, place.z};
        const Vec3 direction = Normalize(Vec3(sideways(random), -0.2f, sideways(random)));
        const std::optional<Hit> ray = Physics::CastRay(from, direction);
        float distance = 0;
        // Walks on in steps of a centimetre until it is below the ground, which it must reach
        // since the direction leads down and heights go on outside. The distance ends one step
        // past the last point looked at, up to 2 centimetres too far, which the tolerance allows
        // for.
        for (Vec3 at = from; at.y > terrain.HeightAt(at.x, at.z); distance += 0.01f) at = from + direction * distance;
        const Vec3 end = from + direction * distance;
        // Beyond the rim HeightAt still answers, but that says nothing about a collider there.
        if (end.x < 100 || end.x > 160 || end.z < -20 || end.z > 40) continue;
        ASSERT_TRUE(ray) << i;
        EXPECT_NEAR(ray->distance, distance, 0.05f) << i;
        const std::optional<Hit> sphere = Physics::CastSphere(from, 0.01f, direction);
        ASSERT_TRUE(sphere) << i;
        // Along a flat slope even a sphere of one centimetre touches much earlier than the ray,
        // hence the wider tolerance.
        EXPECT_NEAR(sphere->distance, distance, 0.3f) << i;
    }

    terrain.textures = {"grass", "rock"};
    terrain.textureColumns = 2;
    terrain.textureRows = 1;
    terrain.textureWeights = {1, 0, 0.25f, 0.75f};
    // Weights lie cell by cell, one for each texture: column 1 begins at index 1 * 2. Column 2 is
    // outside and gives an empty list.
    EXPECT_THAT(terrain.TextureWeights(1, 0), ElementsAre(0.25f, 0.75f));
    EXPECT_THAT(terrain.TextureWeights(2, 0), IsEmpty());
}

} // namespace
