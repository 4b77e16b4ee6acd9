/*
 * Loads small tables of chips and titans and checks what the game derives from them: levels,
 * summed effects, their display and the level at which a slot opens. Each test changes the sample
 * content before Load(), because the static data is built from it there.
 */
#include "app/Install.h"
#include "data/StaticDataManager.h"
#include "economy/chips/gacha/WaferGacyaContext.h"
#include "economy/chips/model/WaferUtility.h"
#include "engine/base/Log.h"
#include "support/SampleData.h"

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

namespace {

using namespace varno;
using nlohmann::json;
using testing::ElementsAre;

struct ChipTables : testing::Test {
    void Load() {
        sample.Use();
        InstallRooms();
        StaticDataManager::CreateInstance();
    }
    SampleData sample;
};

TEST_F(ChipTables, LevelsAreSortedAndSumTheirVisibleEffects) {
    sample.content.Change("TFxTitanChip", json::parse(R"([
        {"rid": 73001, "levelAttributePlus": [
            {"level": 2, "minExp": 100},
            {"level": 1, "minExp": 10, "attributePlus": {"effect": [
                {"attributeEnum": 1, "value": {"value": 10}},
                {"attributeEnum": 13, "value": {"valueMode": 1, "value": -7.25}},
                {"attributeEnum": 1, "value": {"value": 10}},
                {"attributeEnum": 1, "value": {"valueMode": 1, "value": 5}},
                {"attributeEnum": 2, "isHide": 1, "value": {"value": 99}}]}}]},
        {"rid": 73002, "chipType": 7}])"));
    // The capture has to exist before Load(), since the unknown chip type is reported while the
    // tables are read.
    const LogCapture log;
    Load();
    EXPECT_EQ(WaferUtility::TryGetWaferStaticInfo(73002), nullptr);
    EXPECT_TRUE(log.Contains("7 is Not a WaferType!!!"));

    const WaferStaticInfo& kind = *WaferUtility::TryGetWaferStaticInfo(73001);
    EXPECT_EQ(kind.MaxExp(), 100);
    // Level 1 needs 10 experience, so 9 reaches no level at all. The level 2 listed first in the
    // data takes over at exactly 100 and, being the last, is shown as "Max".
    EXPECT_EQ(kind.GetLevelInfoByExp(9), nullptr);
    EXPECT_EQ(kind.GetLevelInfoByExp(99)->LevelDisplay(), "1");
    EXPECT_EQ(kind.GetLevelInfoByExp(100)->LevelDisplay(), "Max");

    const std::vector<WaferAttrInfo>& attrs = kind.GetLevelInfoByLevel(1)->attrInfoList;
    ASSERT_EQ(attrs.size(), 2u);
    // The hidden effect is left out and equal attributes are merged: 10 + 10 is the fixed part and
    // 5 percent of 1000 is 50, so 1000 + 20 + 50 = 1070.
    EXPECT_FLOAT_EQ(attrs[0].Calculate(1000), 1070);
    EXPECT_EQ(attrs[0].GetDisplayValue(EValueType::Fixed), "+20");
    EXPECT_EQ(attrs[1].GetDisplayValue(EValueType::Rate), "+7.3%") << "less time between shots is a gain";
    EXPECT_EQ(attrs[1].GetDisplayValue(EValueType::Fixed), "0");
}

TEST_F(ChipTables, ASlotOpensAtTheFirstLevelWhoseTotalCoversIt) {
    sample.content.Change("TFxTitan", json::parse(R"([{"rid": 71001, "levelAttribute": [
        {"level": 7, "attackSlotCount": 4}, {"level": 1, "attackSlotCount": 2},
        {"level": 3, "attackSlotCount": 3}, {"level": 5, "attackSlotCount": 3}]}])"));
    Load();
    std::vector<int32_t> levels;
    for (const auto& slot : WaferUtility::TryGetTitanStaticInfo(71001)->Slots(EWaferType::Attack)) {
        levels.push_back(slot.unlockLevel);
    }
    // Level 1 opens two slots at once, level 3 the third and level 7 the fourth. Level 5 still has
    // three and opens none, and the order of the rows doesn't matter.
    EXPECT_THAT(levels, ElementsAre(1, 1, 3, 7));
    EXPECT_EQ(WaferUtility::TryGetTitanStaticInfo(71999), nullptr);
}

} // namespace
