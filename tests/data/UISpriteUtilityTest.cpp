/*
 * Checks which sprite an id leads to: nation flags, item icons, titan and armour art, buff icons
 * and pictures for causes of death. Two tests go through the sample data; the others fill tables
 * with a few rows, add pictures that carry their path as name, and call sample.Use() before the
 * first lookup. Nation and battle sprites are there only after their Prepare call, and the battle
 * ones go with their Clean call. Item icons are made when asked for and kept in pooled holders
 * until the lobby is left.
 */
#include "data/UISpriteUtility.h"

#include "data/StaticDataManager.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/platform/Content.h"
#include "support/SampleData.h"

#include <gtest/gtest.h>

using namespace varno;
using namespace varno::UISpriteUtility;
using nlohmann::json;

namespace {

// Pictures that are told apart by their names.
class Pictures : public testing::Test {
protected:
    // The picture is the same circle for each path, so only the name that the template gives the
    // sprite tells them apart.
    void Add(const std::string& path) {
        Content::SetText("templates/" + path + ".yaml", "components: [SpriteRenderer: { sprite: " + path + " }]");
        Content::SetText("sprites/" + path + ".png", Content::ReadText("sprites/Circle.png").value());
    }
    // A missing sprite reads as "none", so that a missing one and a wrong one both show up as a
    // plain text difference.
    static std::string NameOf(const Shared<Sprite>& sprite) { return sprite ? sprite->name : "none"; }

    SampleData sample;
    // Refers into sample, so sample has to stay declared above it.
    pack::Content& content = sample.content;
    LogCapture log;
};

} // namespace

// On the data that the game runs on.
TEST(SampleData, EveryNationHasItsFlag) {
    LogCapture log;
    PrepareOnGameInitialize();
    for (const auto& [rid, country] : StaticDataManager::instance().GetCountryMap()) {
        // A country whose template is missing gets no sprite, not the fallback flag, so this finds
        // gaps in the data.
        EXPECT_TRUE(GetNationSprite(rid)) << rid;
    }
    EXPECT_EQ(log.Count(Log::Level::Error), 0u);
}

TEST(SampleData, EveryItemHasItsIconAsScreensExpectIt) {
    LogCapture log;
    PrepareOnBattleEnter();
    int items = 0;
    // Ids that belong to no item give null and are skipped; an id of 100000 or more would not be
    // seen here.
    for (int32_t rid = 0; rid < 100000; ++rid) {
        const ItemResInfo* info = StaticDataManager::instance().TryGetItemResInfo(rid);
        if (!info) continue;
        SCOPED_TRACE(fmt::format("{}: {}", rid, info->iconPath));
        const Shared<Sprite> icon = GetItemSprite(rid);
        ASSERT_TRUE(icon);
        // Both are compared as numbers, so the values of the two types have to stay in step.
        EXPECT_EQ(static_cast<int>(icon->alpha), static_cast<int>(info->iconLayout));
        ++items;
    }
    // Without an item the loop would check nothing and still pass.
    EXPECT_GT(items, 0);
    EXPECT_EQ(log.Count(Log::Level::Error), 0u);
}

TEST_F(Pictures, NationsWithoutAFlagShowTheFirstOne) {
    Faults::Expect("template 'T/None'");
    // 35001 stands here twice and its first row wins. The unknown 35999 gets the flag of 35050,
    // which is in the third row, not the first.
    content.Replace("Country", json::parse(R"([{"rid": 35001, "icon": "T/One"}, {"rid": 35002, "icon": "T/None"},
                                               {"rid": 35050, "icon": "T/First"}, {"rid": 35001, "icon": "T/Two"}])"));
    for (const char* path : {"T/One", "T/Two", "T/First"}) Add(path);
    sample.Use();
    // Before the flags are prepared even the fallback nation has none.
    EXPECT_FALSE(GetNationSprite(35050));
    PrepareOnGameInitialize();
    EXPECT_EQ(NameOf(GetNationSprite(35001)), "T/One");
    EXPECT_EQ(NameOf(GetNationSprite(35999)), "T/First");
    EXPECT_EQ(NameOf(GetNationSprite(35002)), "none") << "a flag that is missing is no missing nation";
}

TEST_F(Pictures, ItemsKeepTheirIconsUntilTheLobbyIsLeft) {
    Faults::Expect("template 'T/None'");
    content.Change("CashItem", json::parse(R"([{"rid": 36001, "icon": "T/Gold"}, {"rid": 36002, "icon": "T/None"}])"));
    Add("T/Gold");
    sample.Use();
    EXPECT_EQ(GetItemSpriteHodler(99), nullptr);
    EXPECT_FALSE(GetItemSprite(99));
    // Two lookups of an unknown id leave no holder behind.
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<SpriteHodler>(), 0);

    const SpriteHodler* holder = GetItemSpriteHodler(36001);
    ASSERT_TRUE(holder);
    EXPECT_EQ(NameOf(holder->sprite), "T/Gold");
    EXPECT_EQ(holder->resInfo->id, 36001);
    // The second lookup returns the holder of the first one.
    EXPECT_EQ(GetItemSpriteHodler(36001), holder);
    EXPECT_FALSE(GetItemSprite(36002));
    EXPECT_TRUE(GetItemSpriteHodler(36002)) << "known not to have one";
    // One for 36001 and one for 36002, whose holder has no sprite.
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<SpriteHodler>(), 2);

    CleanOnLobbyExit();
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<SpriteHodler>(), 0);
    // Icons come back on demand after the cleaning, with no Prepare call.
    EXPECT_EQ(NameOf(GetItemSprite(36001)), "T/Gold");
}

TEST_F(Pictures, TitansAndArmourShowTheirArt) {
    // 71900 has a row without art and 71999 has no row; both end without a sprite.
    content.Change("TFxTitan", json::parse(R"([{"rid": 71001, "res": {"icon": "T/Titan"}}, {"rid": 71900}])"));
    content.Change("TFxPilotEquipment", json::parse(R"([{"rid": 12900, "art": {"icon": "T/Vest"}}])"));
    for (const char* path : {"T/Titan", "T/Vest"}) Add(path);
    sample.Use();
    EXPECT_EQ(NameOf(GetTitanSprtie(71001)), "T/Titan");
    EXPECT_EQ(NameOf(GetTitanSprtie(71900)), "none");
    EXPECT_EQ(NameOf(GetTitanSprtie(71999)), "none");
    EXPECT_TRUE(log.Contains("71999 is Not In TFTitan"));
    EXPECT_EQ(NameOf(GetAmmorSprtie(12900)), "T/Vest");
    EXPECT_EQ(NameOf(GetAmmorSprtie(12901)), "none");
}

TEST_F(Pictures, BattlesHaveTheirOwn) {
    content.Replace("BuffArtInfo", json::parse(R"([{"rid": 1, "iconNormal": "T/Fire", "iconGray": "T/Ashes"}])"));
    // 61001 leads through art 1 to T/Fire, while art 7 of 61002 has no row, so that buff stays
    // without a sprite even in battle.
    content.Replace("BuffWrapInfo", json::parse(R"([{"rid": 61001, "art": 1}, {"rid": 61002, "art": 7}])"));
    for (const char* path : {"T/Fire", "T/Ashes", "Exporter/UI/Bag/Icon/Message/Titan_Kill"}) Add(path);
    sample.Use();
    // The same info is asked before, during and after the battle: its sprite is looked up at each
    // call, not kept in it.
    const ItemResInfo* fire = StaticDataManager::instance().TryGetItemResInfo(61001);
    ASSERT_TRUE(fire);
    EXPECT_FALSE(fire->GetSprite());
    EXPECT_FALSE(GetDeadCauseSprite(EDeadCause::TitanSkill));

    PrepareOnBattleEnter();
    EXPECT_EQ(NameOf(fire->GetSprite()), "T/Fire") << "in colour, as long as it works";
    EXPECT_FALSE(GetBuffSprite(61002));
    EXPECT_EQ(NameOf(GetDeadCauseSprite(EDeadCause::TitanSkill)), "Exporter/UI/Bag/Icon/Message/Titan_Kill");

    CleanOnBattleExit();
    EXPECT_FALSE(fire->GetSprite());
    EXPECT_FALSE(GetDeadCauseSprite(EDeadCause::TitanSkill));
}
