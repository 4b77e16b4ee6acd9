// Models and the land as a camera's list has them, their colliders, and what damaged files do.
#include "engine/model/Model.h"
#include "engine/base/Faults.h"
#include "engine/land/Scatter.h"
#include "engine/land/Terrain.h"
#include "engine/loop/Loop.h"
#include "engine/model/Facets.h"
#include "engine/physics/Physics.h"
#include "engine/picture/SceneList.h"
#include "engine/picture/VisibilityGroup.h"
#include "engine/platform/Content.h"
#include "engine/scene/Templates.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace engine;

namespace {

class ModelTest : public testing::Test {
protected:
    // Dereferences the clone, so it suits only templates that give an object. The name stays
    // registered, and a test can clone it again.
    static GameObject& Put(const std::string& name, const std::string& yaml) {
        Content::SetText("templates/" + name + ".yaml", yaml);
        return *Templates::Clone(name);
    }
    // Appends the bytes of each value without gaps, so the type of an argument decides its size in
    // the file: 33 takes four bytes and uint8_t(51) takes one.
    template<class... T> static std::string Packed(T... values) {
        std::string file;
        (file.append(reinterpret_cast<const char*>(&values), sizeof values), ...);
        return file;
    }
    // 64 m square, rising along x by half a metre a metre, with a road, and a post at 40, 40.
    static void WriteMap() {
        std::string heights = Packed(33, 33, 0.5f);
        // Each row repeats the same heights. Column 5 holds 10, which times 0.5 is 5 m, and with
        // 32 steps over 64 m it lies at x = 10.
        for (int32_t i = 0; i < 33 * 33; ++i) heights += Packed(static_cast<uint16_t>(i % 33 * 2));
        Content::SetText("heights.bin", heights);
        Content::SetText("textures.bin", Packed(1, 1, uint8_t(51), uint8_t(204)));
        Content::SetText("patches.bin",
                         Packed(1, 0x04202020, 0.0f, 11.0f, 5.0f, 11.0f, 50.0f, 16.0f, 50.0f, 16.0f, 5.0f));
        Content::SetText("woods.bin",
                         Packed(1, 40.0f, 20.0f, 40.0f, uint8_t(0), uint8_t(0), uint8_t(128), uint8_t(128)));
        Content::SetText("templates/Post.yaml",
                         "components: [Model: { solids: [{ box: [1, 4, 1], at: [0, 2, 0], solid: true }] }]");
    }
    // Needs WriteMap first, since the template names the files written there. A test can replace
    // one of them in between.
    static GameObject& PutMap() {
        return Put("Map", R"(
components:
  - TerrainCollider: { extent: [64, 64], heightFile: heights.bin, textures: [a, b], textureFile: textures.bin }
  - Terrain: { colors: ["#FF0000", "#00FF00"], patchFile: patches.bin }
children:
  - { components: [Scatter: { file: woods.bin, kinds: [Post] }] }
  - { rotation: [45, 0, 0], components: [Light] })");
    }
    std::vector<SceneList::Piece> Seen(Vec3 from, Vec3 at, SceneList::Pass pass = SceneList::Pass::Opaque,
                                       bool complete = true) {
        camera.Object().SetPosition(from);
        camera.Object().LookAt(at);
        list.Fill(camera, complete);
        // Filters a copy, so list keeps the pieces of the other passes and the places for a test
        // to look at afterwards.
        std::vector<SceneList::Piece> pieces = list.pieces;
        std::erase_if(pieces, [&](const SceneList::Piece& piece) { return piece.pass != pass; });
        return pieces;
    }
    // Gives each corner of each triangle a vertex of its own, so the number of vertices is three
    // times that of the triangles and measures how fine the meshes are. An index out of range
    // throws.
    static Mesh Joined(const std::vector<SceneList::Piece>& pieces) {
        Mesh all;
        for (const SceneList::Piece& piece : pieces) {
            for (const uint32_t index : piece.mesh->triangles) {
                all.triangles.push_back(static_cast<uint32_t>(all.vertices.size()));
                all.vertices.push_back(piece.mesh->vertices.at(index));
            }
        }
        return all;
    }
    static float AreaFromAbove(const Mesh& mesh) {
        float area = 0;
        for (size_t i = 0; i < mesh.triangles.size(); i += 3) {
            const auto corner = [&](size_t which) { return mesh.vertices[mesh.triangles[i + which]].position; };
            // Half the upward part of the cross product is the triangle's area seen from above,
            // negative if it faces down. Slopes count by their ground plan, upright sides count
            // nothing, and the top and bottom of a closed solid such as the post cancel out.
            area += glm::cross(corner(1) - corner(0), corner(2) - corner(0)).y / 2;
        }
        return area;
    }

    Camera& camera = GameObject::Create("camera").Add<Camera>();
    SceneList list;
};

TEST_F(ModelTest, EveryFormIsClosedAndFacesOutwards) {
    for (const char* written : {"{ box: [1, 2, 3], turn: [10, 20, 30] }", "{ taper: [1, 2, 3], top: [0, 1] }",
                                "{ taper: [1, 2, 3], top: [0, 0] }", "{ wedge: [1, 2, 3] }",
                                "{ cylinder: [1, 2, 3], sides: 5, top: [0, 0] }", "{ ball: [1, 2, 3] }"}) {
        // Mirroring alone would turn the faces inside out, so the order of their corners has to be
        // turned round with it.
        const Solid solid = Solid::Read(Value::ReadYaml(written, "test")).Mirrored();
        Vec3 allAround{0};
        for (const Solid::Face& face : solid.Faces()) {
            // Adds up each face's normal times twice its area. Over a closed surface these cancel
            // to zero; a missing or flipped face would leave a remainder.
            for (size_t i = 2; i < face.size(); ++i) allAround += glm::cross(face[i - 1] - face[0], face[i] - face[0]);
            for (const Vec3& corner : solid.Corners()) {
                // No corner may lie in front of any face, which holds when the solid is convex and
                // its faces look outwards.
                EXPECT_LT(glm::dot(facets::NormalOf(face), corner - face[0]), 1e-4f) << written;
            }
        }
        EXPECT_LT(glm::length(allAround), 1e-4f) << written;
    }
}

TEST_F(ModelTest, OnlyFacesThatCanNeverBeSeenAreLeftOut) {
    // Two boxes have 12 faces. Touching fully hides one on each, leaving 10; a half-high neighbour
    // covers only part of the first box's face, leaving 11. A gap leaves all 12, and so does a
    // bone, which can move its box away. The last box surrounds the first but is see-through, so
    // the 6 inside stay and its own are not in the opaque mesh.
    for (const auto& [second, faces] : {std::pair{"{ box: [1, 1, 1], at: [1, 0, 0] }", 10u},
                                        {"{ box: [1, 0.5, 1], at: [1, 0, 0] }", 11u},
                                        {"{ box: [1, 1, 1], at: [1.01, 0, 0] }", 12u},
                                        {"{ box: [1, 1, 1], at: [1, 0, 0], bone: Lid }", 12u},
                                        {"{ box: [2, 2, 2], color: '#FFFFFF80' }", 6u}}) {
        const Shape shape({Solid(), Solid::Read(Value::ReadYaml(second, "test"))});
        // A square face is two triangles, so six indices.
        EXPECT_EQ(shape.opaque->triangles.size() / 6, faces) << second;
    }
}

TEST_F(ModelTest, SolidsStopRaysAndBallsOnceInEveryCopy) {
    GameObject& ramp = Put("Ramp", R"(
components:
  - Model:
      solids:
        - { wedge: [2, 2, 4], at: [3, 1, 0], solid: true, mirror: true }
        - { box: [1, 1, 1], solid: true, unseen: true }
        - { box: [1, 1, 1], at: [0, 5, 0] })");
    for (const float x : {3.0f, -3.0f}) {
        const std::optional<Hit> hit = Physics::CastRay({x, 9, 1}, -Up);
        ASSERT_TRUE(hit);
        // The wedge rises from 0 at z = -2 to 2 at z = 2, so at z = 1 it is 3/4 * 2 = 1.5 high, on
        // the mirrored side too.
        EXPECT_NEAR(hit->point.y, 1.5f, 1e-3f);
        EXPECT_NEAR(Angle(hit->normal, {0, 2, -1}), 0, 0.1f);
    }
    // The ball starts at z = 9 and its front touches the upright face at z = 2: 9 - 2 - 0.5 = 6.5.
    EXPECT_NEAR(Physics::CastSphere({3, 1, 9}, 0.5f, -Forward).value().distance, 6.5f, 0.02f);
    EXPECT_FALSE(Physics::CastRay({9, 1.1f, 0}, -Right)) << "just over both slopes";
    EXPECT_FALSE(Physics::CastRay({3, 0.2f, 1}, Up)) << "from inside";
    // The ray passes the box at height 5, which is drawn but not solid, and stops at the unseen
    // one, which is solid.
    EXPECT_NEAR(Physics::CastRay({0, 9, 0}, -Up).value().point.y, 0.5f, 1e-3f);
    // Two wedges and a box. A clone must not end up with both copied colliders and new ones made
    // from its solids.
    EXPECT_EQ(ramp.Clone().GetAll<Collider>().size(), 3u);
}

TEST_F(ModelTest, ShowsWhatIsInViewAsFinelyAsItSeems) {
    GameObject& figure = Put("Figure", R"(
components:
  - Model:
      solids: [{ ball: [1, 1, 1], bone: ArmL, mirror: true }]
      far: [{ box: [1, 1, 1] }]
      farFrom: 30
      seenTo: 100
children: [{ name: ArmL, position: [-4, 0, 0] }, { name: ArmR, position: [4, 0, 0] }])");
    const Model& model = *figure.Get<Model>();
    EXPECT_EQ(Seen({0, 0, -10}, {}).at(0).mesh, model.solids->opaque);
    // The solid names only ArmL; its mirrored copy follows ArmR. Column 3 of a place is its
    // position.
    EXPECT_EQ(Vec3(list.places.at(2)[3]), Vec3(4, 0, 0));
    EXPECT_EQ(Seen({4, 0, -1}, {4, 0, 0}).size(), 1u) << "only an arm is in view";
    EXPECT_EQ(Seen({0, 0, -50}, {}).at(0).mesh, model.far->opaque);
    EXPECT_TRUE(Seen({0, 0, -50}, {0, 0, -99}).empty());
    EXPECT_TRUE(Seen({0, 0, -150}, {}).empty());
    camera.fieldOfView = 8;
    // A narrow view magnifies, so what is 150 away counts as less than farFrom here and gets the
    // fine mesh again.
    EXPECT_EQ(Seen({0, 0, -150}, {}).at(0).mesh, model.solids->opaque) << "through a sight";
    figure.SetLayer(7);
    camera.layerMask = ~(1u << 7);
    EXPECT_TRUE(Seen({0, 0, -10}, {}).empty());
}

TEST_F(ModelTest, CopiesShareTheMeshAndNotWhatIsWrittenToTheirOwnMaterial) {
    Model& one = *Put("Cube", "components: [Model: { solids: [{ box: [1, 1, 1] }], material: { _RimValue: 0.5 } }]")
                      .Get<Model>();
    Model& other = *Templates::Clone("Cube")->Get<Model>();
    // Writes to a material of this model's own, so the other copy keeps the shared look. An alpha
    // of 0.5 also moves this one to the see-through pass.
    one.OwnMaterial()->SetColor(Material::color, {1, 0, 0, 0.5f});
    EXPECT_EQ(one.solids, other.solids);
    EXPECT_EQ(Seen({0, 0, -5}, {}).at(0).look, (Look{.rim = Vec3(0.5f)}));
    EXPECT_EQ(Seen({0, 0, -5}, {}, SceneList::Pass::SeeThrough).at(0).look, (Look{{1, 0, 0, 0.5f}, Vec3(0.5f), 0}));
    // Back on the shared material both are opaque again, so the pass has two pieces.
    one.SetMaterial(other.SharedMaterial());
    EXPECT_EQ(Seen({0, 0, -5}, {}).size(), 2u);
}

TEST_F(ModelTest, TheShadowSpotLiesOnTheGroundUnderItsOwnColliders) {
    Put("Floor", "components: [BoxCollider: { center: [0, -1, 0], size: [9, 2, 9] }]");
    Put("Jumper",
        "{ position: [0, 2, 0], components: [Model: { shadow: 1, solids: [{ box: [1, 0.5, 1], solid: true }] }] }");
    const auto spots = Seen({0, 3, -5}, {}, SceneList::Pass::SeeThrough);
    // The floor's top is at 0 and the jumper's own solid is near 2. A search downwards that did
    // not leave out its own collider would put the spot up there.
    for (const Vertex& corner : spots.at(0).mesh->vertices) EXPECT_NEAR(corner.position.y, 0, 0.1f);
}

TEST_F(ModelTest, AMistakeInAModelNamesItsFile) {
    int32_t number = 0;
    // A solid without a form, one without height, a ball given sides, and a colour that does not
    // exist.
    for (const char* solid : {"{ at: [0, 0, 0] }", "{ box: [1, 0, 1] }", "{ ball: [1, 1, 1], sides: 1 }",
                              "{ box: [1, 1, 1], color: octarine }"}) {
        // A name of its own for each mistake, so that the expected fault has to come from the
        // right file.
        const std::string name = "Wrong" + std::to_string(++number);
        Content::SetText("templates/" + name + ".yaml",
                         std::string("components: [Model: { solids: [") + solid + "] }]");
        Faults::Expect(name + ".yaml");
        EXPECT_FALSE(Templates::Clone(name));
    }
    Faults::Expect("'Boneless' has no bone 'Tail'");
    // A missing bone is reported, but the object is still made, as Put relies on.
    Put("Boneless", "components: [Model: { solids: [{ box: [1, 1, 1], bone: Tail }] }]");
}

TEST_F(ModelTest, TheLandIsWhatItsFilesSay) {
    WriteMap();
    const TerrainCollider& ground = *PutMap().Get<TerrainCollider>();
    EXPECT_NEAR(Physics::CastRay({21, 99, 9}, -Up).value().point.y, 10.5f, 1e-3f);
    // The two bytes of textures.bin are 51 and 204, and 204 / 255 = 0.8.
    EXPECT_FLOAT_EQ(ground.TextureWeights(0, 0)[1], 0.8f);
    // The ground at x = 40 is 20 high, and the post of 4 stands there at double size: 20 + 8 = 28.
    EXPECT_NEAR(Physics::CastRay({40, 99, 40}, -Up).value().point.y, 28, 1e-3f) << "the post, twice its size";

    size_t corners = SIZE_MAX;
    for (const float distance : {60.0f, 300.0f, 700.0f}) {
        const Vec3 from(32, 50, -distance), middle(32, 16, 32);
        const Mesh land = Joined(Seen(from, middle));
        EXPECT_NEAR(AreaFromAbove(land), 64 * 64, 1);
        // Exchange hands back the count from the nearer distance and stores this one, so the land
        // must get coarser at each step. The first count is compared with SIZE_MAX and passes.
        EXPECT_LT(land.vertices.size(), std::exchange(corners, land.vertices.size()));
        const Mesh road = Joined(Seen(from, middle, SceneList::Pass::Paint));
        // The corners in patches.bin run from 11 to 16 one way and from 5 to 50 the other.
        EXPECT_NEAR(AreaFromAbove(road), 5 * 45, 0.1f);
        for (const Vertex& corner : road.vertices) EXPECT_NEAR(corner.position.y, corner.position.x / 2, 1e-3f);
    }
    const Mesh shadow = Joined(Seen({32, 50, 0}, {32, 16, 32}, SceneList::Pass::Shade));
    ASSERT_FALSE(shadow.vertices.empty());
    // The light falls at 45 degrees along z, so a post 8 high throws its shadow 8 far. Its back
    // edge is at 41, and 41 + 8 = 49.
    EXPECT_NEAR(std::ranges::max(shadow.vertices, {}, [](const Vertex& each) { return each.position.z; }).position.z,
                49, 0.6f);
}

// Leaves nothing of a picture's time to others.
class TakesItsTime : public Renderer {
    void Show(SceneList& list) override {
        // The work handed over is empty; asking goes on until MakeInTime returns false.
        while (list.MakeInTime([] {}, false)) {
        }
    }
};
DESCRIBE(TakesItsTime, Renderer) {}

TEST_F(ModelTest, LandThatComesNearWaitsForItsDetailsAndNeverHasAHole) {
    WriteMap();
    GameObject::Create("busy").Add<TakesItsTime>();
    PutMap();
    const auto corners = [&](float distance, bool complete) {
        const Mesh land = Joined(Seen({32, 50, -distance}, {32, 16, 32}, SceneList::Pass::Opaque, complete));
        EXPECT_NEAR(AreaFromAbove(land), 64 * 64, 1);
        return land.vertices.size();
    };
    // Even the first picture, with no time left for details, must cover the whole land; the check
    // of the area in corners sees to that on each call.
    const size_t far = corners(700, false);
    // Near by but not complete, the land keeps the coarse form it had from afar. Only a complete
    // list makes the details at once.
    EXPECT_EQ(corners(60, false), far);
    EXPECT_GT(corners(60, true), far);
}

TEST_F(ModelTest, LeavesBeforeWhatTheCameraFollowsAreLeftOutAndTheirTrunkIsNot) {
    WriteMap();
    Content::SetText("templates/Post.yaml", R"(
components: [Model: { solids: [{ box: [1, 4, 1], at: [0, 2, 0], solid: true }, { ball: [4, 4, 4], at: [0, 6, 0] }] }])");
    PutMap();
    const auto topOfTheTree = [&] {
        float top = 0;
        for (const Vertex& corner : Joined(Seen({40, 32, 20}, {40, 32, 60})).vertices) {
            // Keeps to 5 m around the tree, where the land reaches at most 22.5, so the highest
            // point is the trunk or the leaves.
            if (glm::distance(Vec2(corner.position.x, corner.position.z), Vec2(40)) < 5)
                top = std::max(top, corner.position.y);
        }
        return top;
    };
    // The leaves end at 8 in the template, doubled 16, so 20 + 16 = 36. The trunk alone ends at
    // 28.
    EXPECT_NEAR(topOfTheTree(), 36, 0.5);
    // The camera stands at z = 20 and the tree at 40, so a target at 50 is behind the leaves and
    // one at 30 is in front of them.
    Scatter::followed = Vec3(40, 32, 50);
    EXPECT_NEAR(topOfTheTree(), 28, 0.5);
    Scatter::followed = Vec3(40, 32, 30);
    EXPECT_NEAR(topOfTheTree(), 36, 0.5);
}

TEST_F(ModelTest, ADamagedMapFileIsNamedAndTheRestIsShown) {
    for (const std::string file : {"heights.bin", "textures.bin", "patches.bin", "woods.bin"}) {
        // Writes all the files anew, so that one at a time is damaged.
        WriteMap();
        const std::string whole = *Content::ReadText(file);
        // Empty, a byte short, and of the right length but with all bytes 0xFF, so that the counts
        // read from it make no sense.
        for (const std::string& damaged :
             {std::string(), whole.substr(0, whole.size() - 1), std::string(whole.size(), '\xFF')}) {
            Content::SetText(file, damaged);
            GameObject& map = PutMap();
            EXPECT_FALSE(Seen({32, 50, 0}, {32, 16, 32}).empty());
            // Exactly one fault: the damaged file is named, and the parts that do not depend on it
            // add no complaints.
            EXPECT_EQ(Faults::Take(), std::vector{"the file " + file + " is damaged"});
            map.Destroy();
            Loop::Frame(0);
        }
    }
}

TEST_F(ModelTest, AVisibilityGroupTellsEachChangeWithoutAPicture) {
    auto group = std::make_unique<VisibilityGroup>();
    std::vector<bool> told;
    group->camera = &camera;
    group->changed.Add(&camera, [&](bool seen) { told.push_back(seen); });
    group->SetEnabled(true);
    // The camera looks along z from the origin. 10 is seen; 20 still is, so nothing is told; -10
    // is not; -1 is, since a radius of 3 reaches 2 in front of the camera; 5000 is too far. That
    // makes the four changes expected below.
    for (const float z : {10.0f, 20.0f, -10.0f, -1.0f, 5000.0f}) {
        group->SetSphere({0, 0, z}, 3);
        Loop::Frame(0);
        EXPECT_EQ(group->Visible(), told.back());
    }
    group->SetEnabled(false);
    // Back in view, but a disabled group tells nothing, so told stays at four.
    group->SetSphere({0, 0, 10}, 3);
    Loop::Frame(0);
    EXPECT_EQ(told, (std::vector{true, false, true, false}));
    group->SetEnabled(true);
    // Destroyed while enabled; the next frame must no longer reach for it.
    group = nullptr;
    Loop::Frame(0);
}

} // namespace
