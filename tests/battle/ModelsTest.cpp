/*
 * Checks the game's own data against its models: prefab paths are read from the content tables,
 * cloned and looked at for the parts that the game relies on. The fixture loads the asset manifest
 * in its constructor, before a test clones anything. The first test reads tables without knowing
 * how they nest; the second takes the pilots one after another at the same spot and shoots rays at
 * them.
 */
#include "battle/item/JovWeaponBaseView.h"
#include "core/objects/Inventory.h"
#include "data/resource/ResourceManager.h"
#include "engine/animation/Animator.h"
#include "engine/model/Model.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Templates.h"
#include "support/Frames.h"
#include "tools/pack/Content.h"

#include <gtest/gtest.h>

#include <set>

using namespace varno;

namespace {

class ModelsTest : public testing::Test {
protected:
    ModelsTest() { ResourceManager::instance().LoadAssetManifest(); }
    static Ref<GameObject> Make(const nlohmann::json& path) {
        return engine::Templates::Clone(path.get<std::string>());
    }

    const pack::Content content;
};

TEST_F(ModelsTest, EveryRowOfAThingLeadsToItsModel) {
    const std::set<std::string> fields = {"showPrefab", "gamePrefab",  "pickup",      "prefab",  "prefeb", "prefebA",
                                          "prefebB",    "modelPrefab", "artResource", "artBody", "model",  "path"};
    for (const char* table :
         {"Agent", "TFxTitan", "Firearms", "TFxPilotFirearm", "TFxTitanFirearm", "TFxFirearmBulletBehavior", "Grenade",
          "FirearmsAccessories", "Bullet", "Supply", "FuelItem", "Equipment", "TFxPilotEquipment", "HatInfo",
          "BackpackInfo", "Package", "VehicleInfo"}) {
        // Flattening turns nested rows into pairs such as "/0/art/prefab" and the path, so a model
        // is found however deep it lies.
        const nlohmann::json flat = content.Rows(table).flatten();
        int32_t models = 0;
        for (const auto& [where, path] : flat.items()) {
            // What follows the last slash is the field's own name: "/0/art/prefab" gives "prefab".
            if (!fields.contains(where.substr(where.rfind('/') + 1))) continue;
            const Ref<GameObject> thing = Make(path);
            ASSERT_TRUE(thing && thing->GetBelow<engine::Model>()) << table << where;
            // The muzzle is asked for under "pickup" alone; for another field the first half is
            // already true and no view is added.
            EXPECT_TRUE(!where.ends_with("pickup") || thing->GetOrAdd<JovWeaponBaseView>()->mMuzzlePoint) << path;
            ++models;
        }
        // Without this a table that is empty, or whose fields were renamed, would pass unnoticed.
        EXPECT_GT(models, 0) << table;
    }
    // A controller that is damaged or misses a bone would say so by now.
    RunFor(0.2);
}

TEST_F(ModelsTest, APilotsRowNamesHisHandsAndHisHeadIsHitWhereItIsSeen) {
    for (const nlohmann::json& agent : content.Rows("Agent")) {
        const Ref<GameObject> pilot = Make(agent["art"]["gamePrefab"]);
        const int32_t rightHand = agent["art"]["attachPoint"]["rHand"];
        EXPECT_EQ(pilot->Get<GameObjectInventory>()->Get(rightHand)->Parent()->Name(), "HandR");

        const auto hitAt = [](float height) {
            // The ray starts 5 in front of the pilot and runs back through the origin, where the
            // clone stands, so height alone decides which part it meets.
            const std::optional<engine::Hit> hit = engine::Physics::CastRay({0, height, 5}, -engine::Forward);
            return hit ? hit->collider->Object().Tag() : "nothing";
        };
        RunFor(0.5);
        EXPECT_EQ(hitAt(1.65f), "bodypart_Head");
        EXPECT_EQ(hitAt(1.15f), "bodypart_Body");
        // The posture lowers the head: a ray at 1.65 now passes over it, and one at 1.15 meets the
        // head where the body was.
        pilot->Get<engine::Animator>()->SetInt(engine::AnimatorHash("PostureState"), 1);
        RunFor(0.5);
        EXPECT_EQ(hitAt(1.65f), "nothing");
        EXPECT_EQ(hitAt(1.15f), "bodypart_Head");
        // Otherwise this pilot's colliders would still catch the rays meant for the next row.
        pilot->SetActive(false);
    }
}

} // namespace
