/*
 * Checks where a point in the air is brought down to, over a single roof and over open water.
 * Where the roof lies below, the higher of roof and water decides; a start too high for the search
 * comes back unchanged.
 */
#include "battle/item/loot/CommonUtility.h"

#include "core/values/BattleTuning.h"
#include "engine/object/GameObject.h"
#include "engine/physics/BoxCollider.h"
#include "support/SampleData.h"

#include <gtest/gtest.h>

using namespace varno;

TEST(CommonUtility, ParcelsAndTitansComeDownOnGroundOrWater) {
    SampleData sample;
    sample.content.Change("FightConfig", {{"parachutingHeight", 100}});
    sample.Use();
    GameObject& roof = GameObject::Create("roof");
    roof.Add<BoxCollider>().SetSize({10, 2, 10});
    // Two metres high and centred at 49, the box ends at 50.
    roof.SetPosition({0, 49, 0});

    EXPECT_EQ(CommonUtility::GetTerrainPosition({1, 140, 2}, 0), Vec3(1, 50, 2));
    EXPECT_EQ(CommonUtility::GetTerrainPosition({1, 180, 2}, 0), Vec3(1, 180, 2)) << "too high to find anything";
    EXPECT_EQ(CommonUtility::GetTerrainPosition({1, 180, 2}, 60), Vec3(1, 50, 2));
    EXPECT_EQ(CommonUtility::GetTitanTerrainPosition({1, 1000, 2}), Vec3(1, 50, 2));
    EXPECT_EQ(CommonUtility::GetTitanTerrainPosition({90, 3, 0}), Vec3(90, 26.6f, 0)) << "nothing sinks";
    // Now the water lies above the roof and wins.
    JovUtility::c_swim_height = 60;
    EXPECT_EQ(CommonUtility::GetTerrainPosition({1, 140, 2}, 0), Vec3(1, 60, 2));
}
