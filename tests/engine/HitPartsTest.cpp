// The hit parts of a figure, which the physics leave behind until somebody looks, are always found where they are.
#include "engine/physics/HitParts.h"
#include "engine/loop/Loop.h"
#include "engine/object/GameObject.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/ContactReceiver.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/SphereCollider.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <map>
#include <random>
#include <set>

using namespace engine;

namespace {

// The figures differ in their layer and in having HitParts or not. Queries by layer can thus ask
// each one separately, although both stand in the same place.
constexpr int32_t plainLayer = 1, figureLayer = 2;

// A body with a trunk and an arm of two bones, on the top one of which stands the component, or does not.
struct Figure {
    explicit Figure(int32_t layer) : root(GameObject::Create("figure")) {
        // The figure is switched off while it is put together and on again as the last step, so
        // its components become active with all bones in place.
        root.SetActive(false);
        root.Add<RigidBody>().SetKinematic(true);
        GameObject* bone = &root;
        for (const char* name : {"hips", "trunk", "arm", "hand"}) {
            // Each new bone hangs on the one before, 0.4 above it: hips, trunk, arm and hand start
            // at 0.4, 0.8, 1.2 and 1.6 above the root. Turning one therefore moves all that
            // follow.
            bone = bones.emplace_back(&GameObject::Create(name, bone));
            bone->SetLayer(layer);
            bone->SetLocalPosition(Up * 0.4f);
            if (bone->Name() == "hips") continue;
            BoxCollider& part = bone->Add<BoxCollider>();
            part.SetTrigger(true);
            part.SetSize({0.2f, 0.4f, 0.2f});
            // Half the height of the box, so that it stands on the bone's own place and ends where
            // the next bone begins.
            part.SetCenter(Up * 0.2f);
        }
        // Stretched out, the hand ends 1.6 from the hips, its corners about 1.61. The reach of 1.7
        // is a little more than that, however the bones are turned.
        if (layer == figureLayer) bones[0]->Add<HitParts>().reach = 1.7f;
        root.SetActive(true);
    }
    GameObject& root;
    std::vector<GameObject*> bones;
};

// What is found on one of the two layers.
std::string Found(const std::vector<Hit>& hits) {
    // The order of the hits counts in the comparison. Distances are cut to two decimals, so that
    // small rounding differences do not.
    std::string found;
    for (const Hit& hit : hits) found += fmt::format("{} at {:.2f} ", hit.collider->Object().Name(), hit.distance);
    return found;
}
std::string Found(const std::vector<Ref<Collider>>& colliders) {
    std::string found;
    for (const Ref<Collider>& each : colliders) found += each->Object().Name() + " ";
    return found;
}

// Keeps for each layer the names of the parts that are being touched now: a begin adds one, an end
// takes it away. A missed end would leave a name behind and show up in the comparison.
class HitPartsFeeler : public Component, public ContactReceiver {
public:
    void OnTriggerBegin(Collider& other) override { touched[other.Object().Layer()].insert(other.Object().Name()); }
    void OnTriggerEnd(Collider& other) override { touched[other.Object().Layer()].erase(other.Object().Name()); }
    std::map<int32_t, std::set<std::string>> touched;
};
DESCRIBE(HitPartsFeeler, Component) {}

// Two figures do the same in the same place.
TEST(HitParts, AreFoundAndTouchedLikeAnyTrigger) {
    Figure plain(plainLayer), figure(figureLayer);
    GameObject& ball = GameObject::Create("ball");
    ball.Add<SphereCollider>().SetRadius(0.3f);
    ball.Add<RigidBody>().SetKinematic(true);
    const HitPartsFeeler& feeler = ball.Add<HitPartsFeeler>();

    // The fixed seed gives the same sequence of numbers in each run with the same library, so a
    // failing round can be repeated.
    std::mt19937 random(1);
    const auto within = [&](float most) { return std::uniform_real_distribution<float>(-most, most)(random); };
    const auto somewhere = [&](float most) { return Vec3(within(most), within(most), within(most)); };
    size_t hits = 0, touches = 0;
    for (int round = 0; round < 2000; ++round) {
        // All numbers are drawn before the loop over the figures, so both get the same movement.
        // Most rounds stay near, but in each hundredth the figures jump up to 50 away on each
        // axis.
        const Vec3 place = somewhere(round % 100 == 0 ? 50 : 2), way = somewhere(1), turn = somewhere(180);
        const auto bone = static_cast<size_t>(random() % 4);
        for (const Figure* each : {&plain, &figure}) {
            if (round % 50 == 0) each->root.SetPosition(place);
            if (round % 400 == 300) each->root.SetLocalScale(Vec3(1 + std::abs(way.x)));
            // This holds for two rounds in a row, 68 and 69 of each 70: the first switches the
            // hand off, the second on again.
            if (round % 70 > 67) each->bones[3]->SetActive(!each->bones[3]->Active());
            each->root.Move(way * 0.2f);
            each->bones[bone]->SetLocalEuler(turn);
        }
        ball.SetPosition(figure.bones[2]->Position() + somewhere(0.5f));

        const Vec3 from = figure.root.Position() + somewhere(6), aim = figure.bones[1]->Position() + way * 0.3f - from;
        // Each round asks in one of three ways, and each fourth round asks nothing, so that
        // movements also pile up without anybody looking.
        const auto ask = [&](int32_t layer) {
            const uint32_t layers = 1u << layer;
            switch (round % 4) {
            case 0:
                return Found(Physics::CastRayAll(from, aim, 20, layers));
            case 1:
                return Found(Physics::CastSphereAll(from, 0.2f, aim, 20, layers));
            case 2:
                return Found(Physics::FindInSphere(from, 5, layers));
            default:
                return std::string();
            }
        };
        // The figure with HitParts is asked straight after it was moved, with no frame in between.
        // The plain one gives the answer that is expected.
        const std::string found = ask(figureLayer);
        ASSERT_EQ(found, ask(plainLayer)) << "in round " << round;
        // Two empty answers are equal as well. The counts at the end prove that enough rounds
        // really found or touched something.
        hits += !found.empty();
        if (round % 3 != 0) continue;
        // Touches are told by the frame, so they are compared only in each third round, after the
        // movements of up to three rounds.
        Loop::Frame(0.02);
        // A copy, because looking up a layer that was never touched adds an entry, which the
        // constant feeler does not allow.
        auto touched = feeler.touched;
        ASSERT_EQ(touched[figureLayer], touched[plainLayer]) << "in round " << round;
        touches += !touched[figureLayer].empty();
    }
    EXPECT_GT(hits, 300u);
    EXPECT_GT(touches, 100u);
    for (GameObject* object : {&plain.root, &figure.root, &ball}) object->Destroy();
    Loop::Frame(0);
}

TEST(HitParts, ChangeTheirLayerAndLeaveTheirFigure) {
    Figure figure(figureLayer);
    Loop::Frame(0.02);
    figure.root.SetPosition({0, 0, 1});
    const BoxCollider& hand = *figure.bones[3]->Get<BoxCollider>();
    // No frame has run since the move, so the bounds themselves have to bring the hand up to date.
    EXPECT_NEAR(hand.WorldBounds().Center().z, 1, 0.001f);

    figure.root.SetPosition({0, 0, 2});
    // The layer changes while the move to z 2 is still outstanding. The ray starts 3 before the
    // hand's middle and the box is 0.1 deep on that side, so it must hit at 2.9 and not at the old
    // place.
    figure.bones[3]->SetLayer(5);
    const std::optional<Hit> hit =
        Physics::CastRay(hand.Object().Position() + Up * 0.2f - Forward * 3.0f, Forward, 5, 1u << 5);
    ASSERT_TRUE(hit);
    EXPECT_NEAR(hit->distance, 2.9f, 0.001f);

    GameObject& lost = *figure.bones[3];
    lost.SetParent(nullptr);
    // After leaving the figure the hand must be found where it is put, even though the figure
    // moves on by 10 each time. The second round shows that it stays free of it.
    for (const float away : {20.0f, 40.0f}) {
        lost.SetPosition({away, 0, 0});
        figure.root.Move(Forward * 10.0f);
        EXPECT_TRUE(Physics::CastRay({away, 0.2f, -3}, Forward, 5, 1u << 5)) << away;
    }
    lost.Destroy();
    figure.root.Destroy();
    Loop::Frame(0);
}

} // namespace
