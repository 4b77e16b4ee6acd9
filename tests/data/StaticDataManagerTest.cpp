/*
 * Checks how the game's tables are loaded, indexed and looked up. Some tests read the data packed
 * by the build and check its balance; the others alter a sample, write it out and then load it.
 * The order matters: contents, hooks and settings have to be in place before the first call of
 * instance(), which does the loading. Afterwards the tests compare the rows found with the
 * complaints logged, since a bad row may be dropped, kept with a complaint, or read as zeros.
 */
#include "data/StaticDataManager.h"

#include "core/settings/SettingManager.h"
#include "data/JovLocalizationMgr.h"
#include "data/PhraseUtility.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "support/SampleData.h"

#include "battle_generated.h"
#include "economy_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <functional>

using namespace varno;
using nlohmann::json;
using testing::ElementsAre;

namespace {

class StaticData : public testing::Test {
protected:
    // Use has to come first, because instance() reads the files as soon as it is called. Changes
    // to the content after this point would not reach the loaded tables.
    StaticDataManager& Load() {
        sample.Use();
        return StaticDataManager::instance();
    }

    SampleData sample;
    pack::Content& content = sample.content;
    LogCapture log;
};

// Collects the keys in the order in which the map is walked, so that tests can check that rows
// keep the order of their file.
template<class T> std::vector<int32_t> Keys(const RowMap<T>& rows) {
    std::vector<int32_t> keys;
    for (const auto& [key, row] : rows) keys.push_back(key);
    return keys;
}

} // namespace

// On the data that the game runs on, packed by the build.
TEST(SampleData, LoadsWithoutAComplaint) {
    LogCapture log;
    StaticDataManager& data = StaticDataManager::instance();
    EXPECT_TRUE(data.IsInitialized());
    EXPECT_EQ(data.Loaded().files, 70);
    EXPECT_GT(data.Loaded().rows, 300);
    EXPECT_GT(JovLocalizationMgr::instance().Count(), 300);
    // The message is built only if the check fails, and then there is at least one line, so
    // front() has something to return.
    EXPECT_EQ(log.Lines().size(), 0u) << log.Lines().front().text;

    // Ids that the game itself knows.
    for (int32_t rid : {36001, 36002, 36003, 36004, 37002, 38032}) EXPECT_TRUE(data.TryGetItemResInfo(rid)) << rid;
    for (int32_t rid : {15007, 15008, 15009}) EXPECT_TRUE(data.GetSupply(rid)) << rid;
    EXPECT_TRUE(data.TryGetMapInfo(100000));
    EXPECT_TRUE(data.getMvp(53001) && data.getMvp(53002));
}

// With the trigger held, all at level 1, and before it is too hot.
TEST(SampleData, EveryMainWeaponOfATitanDestroysAKestrelInSixToNineSeconds) {
    const StaticDataManager& data = StaticDataManager::instance();
    const Row kestrel(data.GetTFTitan(71002)->LevelAttribute()->Get(0));
    // The shield takes only the part of the damage that is not reduced, so it lasts longer than
    // its figure says. With a reduction of 0.5, for example, 1000 points of shield would cost 2000
    // points of damage.
    const auto shield = static_cast<float>(kestrel->Shield()) / (1 - kestrel->ShieldDamageReduce());
    for (const int32_t rid : {72100, 72001, 72003, 72007}) {
        const Row weapon = data.GetTFTitanFirearm(rid);
        const Row first(weapon->LevelAttribute()->Get(0));
        const Row thrower(data.getFirearmBulletBeh(weapon->BulletBeh())->ThrowerModule());
        const float shots = (shield + static_cast<float>(kestrel->Hp())) / static_cast<float>(first->Damage());
        // Shots are not rounded up, so this is the pure rate of fire, without reloading.
        const float seconds = shots * first->TimeBetweenShots();
        EXPECT_GT(seconds, 6) << rid;
        EXPECT_LT(seconds, 9) << rid;
        // The weapon has to finish before it overheats: the heat gathered per second, over the
        // whole fight, must stay below the limit. A weapon without a thrower module has no such
        // limit, and its empty row tests as false.
        if (thrower) EXPECT_LT(seconds * static_cast<float>(thrower->OverloadInc()), thrower->MaxOverload()) << rid;
    }
}

// Each is a share of what the best of them has, so that a longer bar is always more.
TEST(SampleData, TheScoresOfTitansFollowFromTheirFigures) {
    const StaticDataManager& data = StaticDataManager::instance();
    std::vector<Row<fbs::TFxTitan>> titans;
    for (const auto& [rid, offer] : data.getShopTitanMap()) titans.push_back(data.GetTFTitan(offer->TitanID()));
    const auto body = [](const fbs::TFxTitan& titan) { return Row(titan.LevelAttribute()->Get(0)); };
    // No row links a titan to its gun directly, so the gun is found by comparing titles. It is
    // represented by its first level, like the titan's body.
    const auto gun = [&](const fbs::TFxTitan& titan) {
        Row<fbs::TFxTitanFirearmAttribute> first;
        for (const auto& [rid, row] : data.GetTFTitanFirearmMap()) {
            if (row->Res()->Title() == titan.Res()->WeaponTitle()) first = row->LevelAttribute()->Get(0);
        }
        return first;
    };

    using Titan = const fbs::TFxTitan&;
    using Score = fbs::TitanInfoRes;
    // Each entry pairs the getter of a stored score with the figure it should follow from. The
    // times between shots and for reloading are inverted, because a shorter time has to give a
    // higher score.
    const std::pair<int32_t (Score::*)() const, std::function<float(Titan)>> scores[] = {
        {&Score::TitanDamageScore, [&](Titan titan) { return body(titan)->HitDamage(); }},
        {&Score::TitanHpScore, [&](Titan titan) { return body(titan)->Hp(); }},
        {&Score::TitanShieldScore, [&](Titan titan) { return body(titan)->Shield(); }},
        {&Score::TitanMobilityScore, [&](Titan titan) { return body(titan)->Speed(); }},
        {&Score::WeaponDamageScore, [&](Titan titan) { return gun(titan)->Damage(); }},
        {&Score::WeaponShootSpeedScore, [&](Titan titan) { return 1 / gun(titan)->TimeBetweenShots(); }},
        {&Score::WeaponLoadingScore, [&](Titan titan) { return 1 / gun(titan)->ReloadTime(); }},
    };
    for (const auto& [score, figure] : scores) {
        float best = 0;
        for (const auto& titan : titans) best = std::max(best, figure(*titan));
        for (const auto& titan : titans) {
            // The best titan gets 100, and one with half its figure 50. Changing the figure of the
            // best one therefore shifts the scores of all the others, which have to be updated in
            // the data too.
            EXPECT_EQ((*titan->Res().*score)(), std::lround(100 * figure(*titan) / best)) << titan->Rid();
        }
    }
}

TEST_F(StaticData, FirstRowOfAnIdCountsAndListsKeepTheirOrder) {
    // The id 9 comes twice. The first row stays, with cd 1, and the order is that of first
    // appearance: 9, then 3, not sorted.
    content.Replace("Skill", json::parse(R"([{"rid": 9, "cd": 1}, {"rid": 3, "cd": 2}, {"rid": 9, "cd": 3}])"));
    content.Replace("ShopItem",
                    json::parse(R"([{"rid": 1, "itemID": 7}, {"rid": 2, "itemID": 7}, {"rid": 1, "itemID": 8}])"));
    content.Replace("AdvertisementSupply", json::parse(R"([{"rid": 1, "supplyID": 5}, {"rid": 2, "supplyID": 5}])"));
    content.Replace("TipText", json::parse(R"([{"type": 1, "id": 11}, {"type": 2, "id": 12}, {"type": 3, "id": 13}])"));
    content.Replace("Privacy", json::parse(R"([{"title": "a"}, {"title": "b"}])"));
    content.Change("TFxShopConfig", json::parse(R"({"pilotAgentShopItem": [{"itemRid": 1, "sort": 1}],
        "titanShopItem": [{"itemRid": 1, "sort": 2}], "pilotTag": [{"tagType": 4}, {"tagType": 2}]})"));
    StaticDataManager& data = Load();

    EXPECT_THAT(Keys(data.getSkillMap()), ElementsAre(9, 3));
    EXPECT_EQ(data.getSkill(9)->Cd(), 1);
    EXPECT_FALSE(data.getSkill(4));
    // The arrow on a missing row does not crash but reaches default values. Test the row itself to
    // tell a missing one from one full of zeros.
    EXPECT_EQ(data.getSkill(4)->Cd(), 0) << "a missing row reads as an empty one";
    EXPECT_THAT(Keys(data.ShopItemMap()), ElementsAre(1, 2));
    EXPECT_EQ(data.shopItemIdMap.At(7), 1);
    // Item 8 appears only in the second row with rid 1. That row is dropped as a duplicate, so it
    // must not leave an entry in the index by item either.
    EXPECT_FALSE(data.shopItemIdMap.Contains(8));
    EXPECT_TRUE(data.getAdvertisement(2));
    EXPECT_EQ(data.TryGetSupplyBySupplyId(5)->Rid(), 1);
    // Types 1 and 3 share list 0 and keep their order; the tip of type 2 is not in it.
    EXPECT_THAT(data.TipTextMap().At(0), ElementsAre(11, 13));
    EXPECT_EQ(TextOf(data.GetPrivacy()->Title()), "a");
    // Pilot and titan items go into one map with the pilots first, so the sort value 1 wins over 2
    // for the same item.
    EXPECT_EQ(data.getTFxShopItem(1)->Sort(), 1);
    EXPECT_THAT(Keys(data.getTfxPilotMap()), ElementsAre(4, 2));
    EXPECT_EQ(log.Count(Log::Level::Error), 0u);
}

TEST_F(StaticData, ItemsGoToOneRegistry) {
    Faults::Expect("Hat or backpack 6 has no Art");
    Faults::Expect("Has Same Id");
    content.Replace("HatInfo", json::parse(R"([{"rid": 5, "title": 1, "art": {"icon": "hat"}}, {"rid": 6},
        {"rid": 40001, "title": 2, "art": {}}])"));
    content.Change("BackpackInfo", json::parse(R"([{"rid": 40001, "title": 3}])"));
    content.Change("TFxTitan", json::parse(R"([{"rid": 71001, "res": {"title": 4, "icon": "titan"}}])"));
    content.SetText(2, "Cap");
    content.SetText(3, "Satchel");
    std::vector<int32_t> worn;
    // The hooks are called during loading and have to be set before it.
    Hooks<StaticDataHooks>().AddToRidMap = [&](int32_t rid, const fbs::BackpackArt&) { worn.push_back(rid); };
    int attributes = 0;
    Hooks<StaticDataHooks>().AddWaferAttrInfo = [&](const fbs::AttributeText&) { ++attributes; };
    StaticDataManager& data = Load();

    const ItemResInfo* hat = data.TryGetItemResInfo(5);
    // An ASSERT, because the lines below use the pointer and would crash on null.
    ASSERT_TRUE(hat);
    EXPECT_EQ(hat->nameId, 1);
    EXPECT_EQ(hat->iconPath, "hat");
    EXPECT_EQ(hat->type, EItemResType::Hat);
    EXPECT_EQ(hat->iconLayout, ImageAlphaTexLayout::Vertical);
    EXPECT_EQ(data.TryGetItemResInfo(71001)->iconPath, "titan");
    EXPECT_FALSE(data.TryGetItemResInfo(4711));

    // The id 40001 is both a hat and a backpack. The registry keeps the backpack, while the hat's
    // own table still finds its row, so a clash costs only the shared entry.
    EXPECT_EQ(data.TryGetItemResInfo(40001)->type, EItemResType::Backpack) << "the earlier file counts";
    EXPECT_TRUE(data.getHatInfo(40001));
    EXPECT_TRUE(log.Contains("Cap and Satchel Has Same Id!!!"));
    EXPECT_TRUE(data.TryGetItemResInfo(6)) << "an item without art is an item";
    // The item without art is registered but not passed to the hook, which takes the art by
    // reference and needs one to exist.
    EXPECT_EQ(std::ranges::count(worn, 6), 0) << "but nothing to wear";
    EXPECT_EQ(std::ranges::count(worn, 5), 1);
    EXPECT_GT(attributes, 0);
}

TEST_F(StaticData, RowsThatWouldBreakOthersAreLeftOutWithAnError) {
    Faults::Expect(" has no ");
    Faults::Expect("'x' is no number");
    Faults::Expect("ZevavNode twice");
    content.Replace("Bullet", json::parse(R"([{"rid": 1, "art": {}}, {"rid": 2}])"));
    // Change leaves the other rows of the table alone, as firearm 13002 shows below; Replace puts
    // a new list in place of the old one.
    content.Change("Firearms", json::parse(R"([{"rid": 13001, "sway": null}])"));
    content.Change("TFxPilotFirearm", json::parse(R"([{"rid": 76001, "spread": null}])"));
    content.Change("TFxTitanFirearm", json::parse(R"([{"rid": 72001, "recoil": null}])"));
    content.Replace("ZevavNode", json::parse(R"([{"rid": 1, "nodeType": 1}, {"rid": 1, "nodeType": 2}])"));
    content.Change("GameConfig", json::parse(R"({"initMails": "32001, x,32002"})"));
    StaticDataManager& data = Load();
    EXPECT_TRUE(data.GetBullet(1));
    EXPECT_FALSE(data.GetBullet(2));
    EXPECT_FALSE(data.GetFirearms(13001));
    EXPECT_TRUE(data.GetFirearms(13002));
    // Unlike the plain firearm 13001, which is left out, these two are kept although a part is
    // missing. The error is logged all the same.
    EXPECT_TRUE(data.GetTFPilotFirearm(76001) && data.GetTFTitanFirearm(72001)) << "players may own them";
    EXPECT_EQ(data.getZevavNode(1)->NodeType(), 1);
    // The list is split at commas and spaces around a number do no harm. The part that is no
    // number is reported and skipped, and the ids on both sides of it survive.
    EXPECT_THAT(data.InitMails(), ElementsAre(32001, 32002));
    for (const char* line :
         {"Bullet 2 has no Art", "Firearm 13001 has no Sway", "Pilot firearm 76001 has no Spread",
          "Titan firearm 72001 has no Recoil", "ZevavNode twice", "'x' is no number", "13001 is Not In Firearms"}) {
        EXPECT_TRUE(log.Contains(line)) << line;
    }
}

TEST_F(StaticData, GapsThatReadAsZeroAreReportedOnce) {
    Faults::Expect(" has no ");
    Faults::Expect(" twice");
    content.Change("FightConfig", json::parse(R"({"parachutingArgs": null, "playerInitData": null})"));
    content.Change("GameConfig", json::parse(R"({"rankParachute": [{"rank": 1, "baseRid": 5}, {"rank": 1}]})"));
    content.Change("TFxTitanFirearm", json::parse(R"([{"rid": 72001, "aimModule": {"aimLockTime": 0}}])"));
    content.Replace("TFxChipDropLib", json::parse(R"([{"rid": 4, "drops": [{}]}, {"rid": 4}])"));
    content.Replace("Supply", json::parse(R"([{"rid": 2}])"));
    StaticDataManager& data = Load();
    // The missing table inside the config reads as zero when it is wrapped in a Row.
    EXPECT_EQ(Row(data.GetFightSceneConfig()->PlayerInitData())->CMaxEnergy(), 0);
    EXPECT_EQ(data.GetRankParachute(1)->BaseRid(), 5);
    // A lock time of zero is reported, but the weapon stays available. Supply 2 without art is
    // dropped.
    EXPECT_TRUE(data.TryGetTFTitanFirearm(72001));
    EXPECT_EQ(Each(data.TryGetChipDropLib(4)->Drops()).size(), 1u);
    EXPECT_FALSE(data.GetSupply(2));
    for (const char* line : {"no ParachutingArgs", "no PlayerInitData", "RankParachute twice",
                             "72001 locks its aim in no time", "TFxChipDropLib twice", "Supply 2 has no Art"}) {
        EXPECT_TRUE(log.Contains(line)) << line;
    }
    // Six gaps give exactly six lines. The lookups above come before this count, so it also proves
    // that reading such rows does not log them again.
    EXPECT_EQ(log.Lines().size(), 6u);
}

TEST_F(StaticData, WhatTheLoadCallsFindsTheEarlierFilesAndStartsNoSecondLoad) {
    Faults::Expect("Has Same Id");
    content.Replace("Skill", json::parse(R"([{"rid": 9}])"));
    content.Replace("TFxTitanChip", json::parse(R"([{"rid": 1}, {"rid": 1}])"));
    int chips = 0;
    Hooks<StaticDataHooks>().AddWaferStaticInfo = [&](const fbs::TFxTitanChip&) {
        ++chips;
        // Init is called here in the middle of a load. It has to return without starting over, or
        // the hook would be called again and again.
        StaticDataManager::instance().Init();
        // Skills are loaded before chips, and a hook may rely on what was loaded before it.
        EXPECT_TRUE(StaticDataManager::instance().getSkill(9));
    };
    Load().Init();
    // Two rows, two calls: the hook sees the duplicate as well, and the extra Init after loading
    // has not run the rows again.
    EXPECT_EQ(chips, 2);
    EXPECT_EQ(log.Count(Log::Level::Error), 1u) << "the second chip has the id of the first";
}

TEST_F(StaticData, BannedWordsReachTheFilter) {
    // The French entry has no words and must not keep the English one after it from being read.
    content.Replace("ContrabandWords", json::parse(R"([{"language": "fr"}, {"language": "en", "words": "rust"}])"));
    Load();
    std::string text = "rust bucket";
    EXPECT_TRUE(PhraseUtility::FilterWordSlow(text, '*'));
    EXPECT_EQ(text, "**** bucket");
}

TEST_F(StaticData, MissingAndBrokenFilesCostOneLineEach) {
    Faults::Expect("====Error: ");
    Faults::Expect("there is no text");
    // The files are written first and damaged afterwards, but still before instance() reads them.
    sample.Use();
    auto path = [&](std::string name) { return sample.folder + "/staticdata/" + name; };
    FileSystem::DeleteFile(path("GameConfig.flat"));
    FileSystem::WriteFile(path("SkillList_FBS.flat"), std::vector<uint8_t>(100, 7));
    // This file is intact but holds the table of another type, so it has to be told apart by more
    // than its being readable.
    FileSystem::CopyFile(path("SoundList_FBS.flat"), path("MvpList_FBS.flat"));
    FileSystem::WriteFile(path("PackageList_FBS.flat"), {});
    FileSystem::WriteFile(path("TitanInfoList_FBS.flat"), std::vector<uint8_t>(100, 7)); // it has no table
    FileSystem::DeleteFile(path("FuelItemList_FBS.flat"));                               // never asked for
    FileSystem::DeleteFile(path("TextResConfig.bin"));
    // The loader must also cope with a folder path written with backslashes.
    std::ranges::replace(FileSystem::s_ifsExtractPath, '/', '\\');

    StaticDataManager& data = StaticDataManager::instance();
    EXPECT_TRUE(data.IsInitialized());
    // The whole sample gives 70, so four files fewer count as loaded. One bad file does not stop
    // the others: the agents are there.
    EXPECT_EQ(data.Loaded().files, 66);
    EXPECT_EQ(log.Count(Log::Level::Error), 5u);
    for (const Log::Line& line : log.Lines()) EXPECT_THAT(line.text, testing::StartsWith("====Error: "));
    // A missing config is an empty row, and the calls that read through it answer with zero or an
    // empty list.
    EXPECT_FALSE(data.GetGameConfig());
    EXPECT_EQ(data.GetLoginNodeLength(), 0);
    EXPECT_EQ(data.getSkillMap().Count(), 0u);
    EXPECT_TRUE(data.getAgent(41001));

    EXPECT_EQ(data.GetLocalizationText(710010), "");
    // Asked twice on purpose: the same missing text adds a single line, taking the errors from 5
    // to 6.
    EXPECT_EQ(data.GetLocalizationText(710010), "");
    EXPECT_EQ(log.Count(Log::Level::Error), 6u);
}

TEST_F(StaticData, BuiltInZonesAreReadFromTheSettings) {
    // A zone is a name and an address with one @ between them. The entries with none or with two
    // are skipped, which leaves one zone of three.
    content.Change("GameConfig", json::parse(R"({"loginNodeUrl": ["US@http://a/api/login", "none", "a@b@c"]})"));
    StaticDataManager& data = Load();
    EXPECT_FALSE(data.ServiceListDTO());
    data.ResetServerlistDTO();
    ASSERT_EQ(data.ServiceListDTO()->zones_size(), 1);
    EXPECT_EQ(data.ServiceListDTO()->zones(0).zonename(), "US");
    EXPECT_EQ(data.ServiceListDTO()->zones(0).loginapi(), "http://a/api/login");
    // These two read the raw entries from the config, so the ones that made no zone still count
    // and can be fetched. An index past the end throws.
    EXPECT_EQ(data.GetLoginNodeLength(), 3);
    EXPECT_EQ(data.GetLoginNodeUrl(1), "none");
    EXPECT_THROW(data.GetLoginNodeUrl(3), GameError);
}

TEST_F(StaticData, TextsAreInThePlayersLanguage) {
    Faults::Expect("there is no text -1");
    content.Change("ErrorInfo", json::parse(R"([{"rid": 2001, "type": 2, "textId": 1}])"));
    content.SetText(1, json::parse(R"({"English": "Closed", "German": "Geschlossen"})"));
    StaticDataManager& data = Load();
    std::ranges::replace(FileSystem::s_ifsExtractPath, '/', '\\'); // the texts are read when the first is asked for
    SettingManager::instance().SetEnum(ESettingType::Language, I18NType::English, false);
    Row<fbs::ErrorInfo> error = data.errorInfoMap.Get(2001);
    EXPECT_EQ(data.GetLocalizationText(error->TextId()), "Closed");
    // The language is looked up with each request, so switching it takes effect without loading
    // again.
    SettingManager::instance().SetEnum(ESettingType::Language, I18NType::German, false);
    EXPECT_EQ(data.GetLocalizationText(error->TextId()), "Geschlossen");
    // A language without its own text falls back to English, not to the language now set, which is
    // German.
    EXPECT_EQ(data.GetLocalizationText(error->TextId(), I18NType::Thai), "Closed") << "not translated yet";
    EXPECT_EQ(data.GetLocalizationText(-1), "");
}

TEST_F(StaticData, FirearmsAreFoundInBothTables) {
    content.Change("Firearms", json::parse(R"([{"rid": 13001, "title": 5, "art": {"icon": "rifle"}}])"));
    content.Change("TFxTitanFirearm", json::parse(R"([{"rid": 72001, "res": {"title": 6, "icon": "cannon"}}])"));
    StaticDataManager& data = Load();
    EXPECT_EQ(data.TryGetFirearmInfo(13001)->nameId, 5);
    EXPECT_EQ(data.TryGetFirearmInfo(72001)->icon, "cannon");
    // A titan's id is not a firearm's, so neither table answers.
    EXPECT_FALSE(data.TryGetFirearmInfo(71001));
    EXPECT_FALSE(data.getTitanInfo(71999));
    EXPECT_TRUE(log.Contains("Cannot Find TFxTitan with RID: 71999"));
    // The type is the id divided by 1000. Division drops the fraction toward zero, so -1500 gives
    // -1, and the result is kept in a signed byte, where 128 wraps to -128.
    EXPECT_EQ(int(ItemUtility::GetTypeByRid(36001)), 36);
    EXPECT_EQ(int(ItemUtility::GetTypeByRid(-1500)), -1);
    EXPECT_EQ(int(ItemUtility::GetTypeByRid(128000)), -128);
}
