// Reads the files of the static data and puts their rows where StaticDataManager finds them.
#include "core/text/TextUnits.h"
#include "data/FileSystem.h"
#include "data/PackedFile.h"
#include "data/PhraseUtility.h"
#include "data/StaticDataManager.h"
#include "data/StaticDataManifest.h"
#include "data/UISpriteUtility.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"

#include "battle_generated.h"
#include "economy_generated.h"
#include "titan_generated.h"

#include <charconv>
#include <chrono>
#include <ranges>
#include <set>
#include <unordered_map>

namespace varno {

namespace {

// Files that are made for other programs.
const std::set<std::string_view> c_excluded_files = {"FirearmBulletList_FBS.flat",  "FuelItemList_FBS.flat",
                                                     "ItemSpawnPointList_FBS.flat", "LanguageList_FBS.flat",
                                                     "ShopFirearmList_FBS.flat",    "ShopTitanFirearmList_FBS.flat",
                                                     "TransportQueueList_FBS.flat"};

// ---- The entry of a row in the list of items

using enum EItemResType;
using enum ImageAlphaTexLayout;

// These overloads fill ItemResInfo by position: id, nameId, iconPath, isIconSolid, type,
// iconLayout and, for buffs, GetSpriteByRid. A row without Art goes through Row and reads as an
// empty table, so its icon path comes out empty instead of following a null pointer. The paths are
// views into the bytes of the file, which therefore have to stay in memory as long as the items
// are used.
ItemResInfo Item(const fbs::ParachuteBaseInfo& row) {
    return {row.Rid(), row.Title(), TextOf(Row(row.Art())->Icon()), true, ParachuteBase, None};
}
ItemResInfo Item(const fbs::ParachuteInfo& row) {
    return {row.Rid(), row.Title(), TextOf(Row(row.Art())->Icon()), true, Parachute, None};
}
ItemResInfo Item(const fbs::HatInfo& row) {
    return {row.Rid(), row.Title(), TextOf(Row(row.Art())->Icon()), false, Hat, Vertical};
}
ItemResInfo Item(const fbs::BackpackInfo& row) {
    return {row.Rid(), row.Title(), TextOf(Row(row.Art())->Icon()), false, Backpack, Vertical};
}
ItemResInfo Item(const fbs::CashItem& row) {
    return {row.Rid(), row.Name(), TextOf(row.Icon()), false, Cash, Vertical};
}
ItemResInfo Item(const fbs::ItemChip& row) {
    return {row.Rid(), row.Title(), TextOf(row.Icon()), false, PilotChip, Vertical};
}
// Name and icon both stand in Res here, so a chip without it still becomes an item, with a default
// title and no icon path.
ItemResInfo Item(const fbs::TFxTitanChip& row) {
    Row res = row.Res();
    return {row.Rid(), res->Title(), TextOf(res->Icon()), false, TitanChip, Vertical};
}
ItemResInfo Item(const fbs::Agent& row) {
    Row art = row.Art();
    return {row.Rid(), art->Title(), TextOf(art->Icon()), false, Agent, Horizonatal};
}
ItemResInfo Item(const fbs::Skill& row) { return {row.Rid(), row.Title(), TextOf(row.Icon()), false, Skill, Vertical}; }
ItemResInfo Item(const fbs::Componentpieces& row) {
    return {row.Rid(), row.Name(), TextOf(row.Icon()), false, Componentpieces, Vertical};
}
ItemResInfo Item(const fbs::TFxAccelerateItem& row) {
    return {row.Rid(), row.Title(), TextOf(row.Icon()), false, AccelerateItem, Vertical};
}
ItemResInfo Item(const fbs::TFxPilotEquipment& row) {
    return {row.Rid(), row.Title(), TextOf(Row(row.Art())->Icon()), false, TFEquipment, Horizonatal};
}
ItemResInfo Item(const fbs::TFxPilotFirearm& row) {
    return {row.Rid(), row.Title(), TextOf(Row(row.Art())->Weaponicon()), false, TFPilotWeapon, Vertical};
}
ItemResInfo Item(const fbs::TFxTitanFirearm& row) {
    Row res = row.Res();
    return {row.Rid(), res->Title(), TextOf(res->Weaponicon()), false, TFTitanWeapon, Vertical};
}
ItemResInfo Item(const fbs::TFxTitan& row) {
    Row res = row.Res();
    return {row.Rid(), res->Title(), TextOf(res->Icon()), false, TFTitan, Horizonatal};
}
ItemResInfo Item(const fbs::BuffWrapInfo& row) {
    // The art is looked up by its id in the manager, which is still loading at this point. The
    // file with the buff art therefore has to come before the one with the buffs in the list of
    // files.
    auto art = StaticDataManager::instance().GetBuffArtInfo(row.Art());
    return {row.Rid(), 0, TextOf(art->IconGray()), false, Buff, Vertical, &UISpriteUtility::GetBuffSprite};
}
ItemResInfo Item(const fbs::AdvertisementSupply& row) {
    // Name 0 stands for no name; the text lookup does not note it as missing.
    return {row.Rid(), 0, TextOf(row.BuffIcon()), false, AdvBuff, Vertical};
}

// ---- Rows that other code relies on

// Names what a row lacks.
template<class T> bool IsWhole(std::string_view kind, const T& row,
                               std::initializer_list<std::pair<std::string_view, const void*>> parts) {
    // Goes through all parts instead of stopping at the first gap, so a row that lacks both Art
    // and Sway gets two reports. Whether such a row is still used is up to the caller.
    bool whole = true;
    for (const auto& [name, part] : parts) {
        if (part) continue;
        Faults::Report("{} {} has no {}", kind, row.Rid(), name);
        whole = false;
    }
    return whole;
}

template<class T> void AddUnique(RowMap<T>& map, int32_t key, const T& row) {
    // Add answers false when the key is taken.
    if (!map.Add(key, &row)) Faults::Report("{} is in the list of {} twice", key, TypeName(typeid(T)));
}

std::vector<int32_t> NumbersOf(std::string_view list) {
    std::vector<int32_t> numbers;
    // An empty list has no parts and gives no numbers. A comma at the end does leave an empty
    // part, which is reported like any other text that is no number.
    for (auto part : std::views::split(list, ',')) {
        std::string text = TrimText({part.begin(), part.end()});
        int32_t number = 0;
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        // from_chars stops at the first character that does not fit and calls that a success, so
        // the end has to be compared too: "15x" would otherwise pass as 15. A number too large for
        // 32 bits comes back as an error and is reported as well.
        if (error == std::errc() && end == text.data() + text.size()) {
            numbers.push_back(number);
        } else {
            Faults::Report("'{}' is no number", text);
        }
    }
    return numbers;
}

} // namespace

// Opens a file, which is checked here once and for all, and hands out what is in it.
struct StaticDataManager::Files {
    using Data = StaticDataManager;
    // Answers the number of rows, -1 for a broken file.
    using Open = int32_t (*)(Data& data, std::span<const uint8_t> bytes);

    // LoadStruct looks up the name of a file without its extension, so a file has to be named
    // after its root type.
    static const std::unordered_map<std::string_view, Open>& ByRoot();

private:
    // FlatBuffers follows the offsets in the bytes without checking them, so the whole buffer is
    // checked before anything reads it. The nullptr means that no file identifier is asked for.
    // The answer points into `bytes` and is null when the check fails.
    template<class Root> static const Root* Verified(std::span<const uint8_t> bytes) {
        // The verifier turns down a buffer that nests deeper or has more tables than this. Its own
        // limit of one million tables would be too low for a larger list, and a table that several
        // rows share counts again each time it is reached.
        constexpr uint32_t nesting = 64, tables = 10'000'000;
        flatbuffers::Verifier verifier(bytes.data(), bytes.size(), nesting, tables);
        return verifier.VerifyBuffer<Root>(nullptr) ? flatbuffers::GetRoot<Root>(bytes.data()) : nullptr;
    }

    // A file that is one record.
    template<class Root, auto take> static int32_t One(Data& data, std::span<const uint8_t> bytes) {
        const Root* root = Verified<Root>(bytes);
        // Nothing is taken from a broken file. LoadStruct lets the bytes of such a file go, and
        // any row stored before that would point into freed memory.
        if (root) take(data, *root);
        return root ? 1 : -1;
    }
    // Stores just the address of the root in the member that `kept` names, so the record lives in
    // the buffer of its file.
    template<class Root, auto kept> static constexpr Open Keep =
        One<Root, [](Data& data, const Root& root) { data.*kept = &root; }>;

    // A list of rows, taken in the order of the file.
    template<class List, auto take> static int32_t Rows(Data& data, std::span<const uint8_t> bytes) {
        const List* list = Verified<List>(bytes);
        if (!list) return -1;
        // A list without DataList is not broken: Each walks it as an empty one, and the answer is
        // 0 rows.
        for (const auto* row : Each(list->DataList())) take(data, *row);
        // Counts what the file holds, including rows that `take` has turned down.
        return static_cast<int32_t>(Each(list->DataList()).size());
    }
    // Works out the type of a row from what DataList holds, without running any of this. Keyed
    // needs it to name Rid as its default key.
    template<class List> using RowOf = std::remove_cvref_t<decltype(*std::declval<List>().DataList()->Get(0))>;

    // The usual list: rows by a number of theirs.
    template<class List, auto map, auto key = &RowOf<List>::Rid> static constexpr Open Keyed =
        Rows<List, [](Data& data, const auto& row) { (data.*map).Add((row.*key)(), &row); }>;

    // The same, where a number that comes twice is a mistake in the data.
    template<class List, auto map> static constexpr Open Unique =
        Rows<List, [](Data& data, const auto& row) { AddUnique(data.*map, row.Rid(), row); }>;

    // Rows that are items also go to the list of all items.
    template<class List, auto map> static constexpr Open Items = Rows<List, [](Data& data, const auto& row) {
        // A rid that comes twice within the file goes no further than its own map, without a
        // report from here. A rid that two kinds of item share gets past this test and is reported
        // by AddItemInfo.
        if ((data.*map).Add(row.Rid(), &row)) data.AddItemInfo(Item(row));
    }>;

    // Items that characters wear.
    template<class List, auto map> static constexpr Open Wear = Rows<List, [](Data& data, const auto& row) {
        if (!(data.*map).Add(row.Rid(), &row)) return;
        data.AddItemInfo(Item(row));
        // A piece without Art remains an item with an empty icon path. Only the hook is skipped,
        // because it is given the Art itself and not a pointer that could be null.
        if (IsWhole("Hat or backpack", row, {{"Art", row.Art()}})) {
            Hooks<StaticDataHooks>().AddToRidMap(row.Rid(), *row.Art());
        }
    }>;

    // Offers of the shop, which are also found by what they sell.
    template<class List, auto map, auto ids, auto sold> static constexpr Open Offers =
        Rows<List, [](Data& data, const auto& row) {
            // For example, offer 501 that sells item 36001 is stored under 501 in `map`, while
            // `ids` leads from 36001 to 501. An offer that its map turns down must not get into
            // `ids` either.
            if ((data.*map).Add(row.Rid(), &row)) (data.*ids).Add((row.*sold)(), row.Rid());
        }>;

    // One row is stored under two numbers, its own rid and the id of the supply, so that it can be
    // found from either side.
    static void TakeSupplyOffer(Data& data, const fbs::AdvertisementSupply& row) {
        data._advertisementMap.Add(row.Rid(), &row);
        data._supplyMap.Add(row.SupplyID(), &row);
        // Both types have to match. A row of type 12 with another supply type can still be found
        // as an offer, but not in the list of items.
        if (row.Type() == 12 && row.SupplyType() == 15) data.AddItemInfo(Item(row));
    }
    static void TakeAttribute(Data&, const fbs::AttributeText& row) { Hooks<StaticDataHooks>().AddWaferAttrInfo(row); }
    static void TakeBullet(Data& data, const fbs::Bullet& row) {
        // Leaves out a bullet without Art, so whoever finds a row in _bulletSlots may rely on its
        // Art.
        if (IsWhole("Bullet", row, {{"Art", row.Art()}})) data._bulletSlots.Add(row.Rid(), &row);
    }
    static void TakeChip(Data& data, const fbs::TFxTitanChip& row) {
        // The answer of Add is not asked for, so a rid that comes twice in this list reaches
        // AddItemInfo and is reported there, where Items would pass over it.
        data._titanChipMap.Add(row.Rid(), &row);
        Hooks<StaticDataHooks>().AddWaferStaticInfo(row);
        data.AddItemInfo(Item(row));
    }
    static void TakeFightConfig(Data& data, const fbs::FightConfig& root) {
        // The record is kept whatever it lacks; the reports below only name the gaps.
        data._fightSceneConfig = &root;
        if (!root.ParachutingArgs()) Faults::Report("FightConfig has no ParachutingArgs");
        if (!root.PlayerInitData()) Faults::Report("FightConfig has no PlayerInitData");
    }
    // A template because the two kinds of firearm are separate types that merely have accessors of
    // the same names. It only reports and answers; the two callers draw different conclusions from
    // that.
    template<class T> static bool IsWholeFirearm(std::string_view kind, const T& row) {
        return IsWhole(kind, row,
                       {{"Spread", row.Spread()},
                        {"Recoil", row.Recoil()},
                        {"Sway", row.Sway()},
                        {"Camera", row.Camera()},
                        {"Art", row.Art()},
                        {"Crosshair", row.Crosshair()},
                        {"WeaponAction", row.WeaponAction()}});
    }
    static void TakeFirearm(Data& data, const fbs::Firearms& row) {
        // A firearm with a gap is left out altogether, so the rows in _firearmsSlots have all the
        // parts that are checked above.
        if (IsWholeFirearm("Firearm", row)) data._firearmsSlots.Add(row.Rid(), &row);
    }
    // Players own these, so the loadout shows them with whatever they have.
    static void TakePilotFirearm(Data& data, const fbs::TFxPilotFirearm& row) {
        if (!data._tf_pilotFirearmsMap.Add(row.Rid(), &row)) return;
        data.AddItemInfo(Item(row));
        // Called for its reports alone: the row is already stored, and the answer changes nothing.
        // Code that reads these rows has to allow for missing parts.
        IsWholeFirearm("Pilot firearm", row);
    }
    static void TakeGameConfig(Data& data, const fbs::GameConfig& root) {
        data._gameConfig = &root;
        if (!root.VersionInfo()) Faults::Report("GameConfig has no VersionInfo");
        if (!root.ErrorMapping()) Faults::Report("GameConfig has no ErrorMapping");
        // The ids of the mails come as one text: "12, 15" becomes the numbers 12 and 15.
        data.initMails = NumbersOf(TextOf(root.InitMails()));
        // These rows lie inside GameConfig and not in a list of their own, yet they are stored by
        // address like the others and live in the same buffer.
        for (const auto* row : Each(root.RankParachute())) AddUnique(data.RankParachuteMap, row->Rank(), *row);
    }
    static void TakePrivacy(Data& data, const fbs::Privacy& row) {
        // The first row of the list is kept and the rest are ignored.
        if (!data._privacy) data._privacy = &row;
    }
    static void TakeShopConfig(Data& data, const fbs::TFxShopConfig& root) {
        // The five lists share one map, so an ItemRid has to be unique across all of them and not
        // just within its own list. A list that is not there is a null pointer, which Each walks
        // as empty.
        for (const auto* items : {root.PilotAgentShopItem(), root.PilotFirearmShopItem(), root.TitanFirearmShopItem(),
                                  root.TitanShopItem(), root.PilotArmorShopItem()}) {
            for (const auto* item : Each(items)) data._tfxShopItemMap.Add(item->ItemRid(), item);
        }
        // Tags get one map per list, so the same TagType may stand in several lists. Writing out
        // std::pair in the first entry gives the braces after it their type.
        for (auto [tags, map] : {std::pair(root.PilotTag(), &data._tfxTagPilotMap),
                                 {root.PilotFirearmsTag(), &data._tfxTagPilotWeaponeMap},
                                 {root.TitanFirearmsTag(), &data._tfxTagTitanWeaponeMap},
                                 {root.PilotArmorTag(), &data._tfxTagPilotArmorMap}}) {
            for (const auto* tag : Each(tags)) map->Add(tag->TagType(), tag);
        }
    }
    // Keeps the order of the file. There is no key, so a spot that comes twice is in the list
    // twice.
    static void TakeSpot(Data& data, const fbs::RecommendSpot& row) { data._recommendSpotList.push_back(&row); }
    static void TakeSupply(Data& data, const fbs::Supply& row) {
        // As with bullets, a row without Art is left out, so the supplies that can be found have
        // one.
        if (IsWhole("Supply", row, {{"Art", row.Art()}})) data._supplySlots.Add(row.Rid(), &row);
    }
    static void TakeTip(Data& data, const fbs::TipText& row) {
        // Tests the lowest bit alone: types 1 and 3 are taken, type 2 is not. What is kept is the
        // id and not the row, and all of them go under key 0.
        if (row.Type() & 1) data._tipTextMap[0].push_back(row.Id());
    }
    static void TakeTitanFirearm(Data& data, const fbs::TFxTitanFirearm& row) {
        if (!data._tf_titanFirearmsMap.Add(row.Rid(), &row)) return;
        data.AddItemInfo(Item(row));
        // Comes after the row is stored and serves only to report gaps; the firearm stays
        // available with whatever it has.
        IsWhole("Titan firearm", row,
                {{"Res", row.Res()},
                 {"Spread", row.Spread()},
                 {"Recoil", row.Recoil()},
                 {"Crosshair", row.Crosshair()},
                 {"WeaponAction", row.WeaponAction()}});
        // A firearm may do without an AimModule, which is why that is not among the parts above.
        // If there is one, either time at zero or below gives the warning, and the row stays as it
        // is.
        if (const auto* aim = row.AimModule(); aim && (aim->AimLockTime() <= 0 || aim->AimCancelLockTime() <= 0)) {
            Log::Warning("Titan firearm {} locks its aim in no time", row.Rid());
        }
    }
    static void TakeWords(Data&, const fbs::ContrabandWords& row) {
        // AddLang copies the letters into its own tree, so the words do not depend on the buffer.
        // Rows of the same language add up, and one without a language is ignored. The order of
        // the rows counts, since FilterWordSlow tries the languages in the order in which they
        // came.
        PhraseUtility::AddLang(TextOf(row.Language()), TextOf(row.Words()));
    }
};

// What becomes of each file, by the name of its root.
const std::unordered_map<std::string_view, StaticDataManager::Files::Open>& StaticDataManager::Files::ByRoot() {
    using namespace fbs;
    // Each entry is a plain function, made from a template for that one list and its map. Lists
    // whose rows are not numbered by Rid name another key, such as Level for hats or Day for sign
    // rewards. A new file needs a line here or a place in filesWithoutTable, otherwise LoadStruct
    // reports it and drops its rows.
    static const std::unordered_map<std::string_view, Open> files = {
        {"ActivityChestInfoList_FBS", Keyed<ActivityChestInfoList_FBS, &Data::activityChestInfoMap>},
        {"ActivityInfoList_FBS", Keyed<ActivityInfoList_FBS, &Data::activityInfoMap>},
        {"AdvertisementSupplyList_FBS", Rows<AdvertisementSupplyList_FBS, TakeSupplyOffer>},
        {"AgentList_FBS", Items<AgentList_FBS, &Data::_agentMap>},
        {"AiPlayerList_FBS", Keyed<AiPlayerList_FBS, &Data::aiPlayerMap>},
        {"AiPlayerNameDic", Keep<AiPlayerNameDic, &Data::_aiNameDict>},
        {"AttributeTextList_FBS", Rows<AttributeTextList_FBS, TakeAttribute>},
        {"BackpackInfoList_FBS", Wear<BackpackInfoList_FBS, &Data::_backPackInfoMap>},
        {"BackpackLevelInfoList_FBS",
         Keyed<BackpackLevelInfoList_FBS, &Data::_backPackLevelInfoMap, &BackpackLevelInfo::Level>},
        {"BuffArtInfoList_FBS", Keyed<BuffArtInfoList_FBS, &Data::buffArtInfoMap>},
        {"BuffWrapInfoList_FBS", Items<BuffWrapInfoList_FBS, &Data::_buffWrapInfoMap>},
        {"BulletList_FBS", Rows<BulletList_FBS, TakeBullet>},
        {"CashItemList_FBS", Items<CashItemList_FBS, &Data::_cashItemMap>},
        {"ChallengeTaskConfig", Keep<ChallengeTaskConfig, &Data::_challengeTaskConfig>},
        {"ChestInfoList_FBS", Keyed<ChestInfoList_FBS, &Data::_chestInfoMap>},
        {"ChestShopInfoList_FBS", Keyed<ChestShopInfoList_FBS, &Data::_chestShopInfoMap>},
        {"ComponentpiecesList_FBS", Items<ComponentpiecesList_FBS, &Data::_componentpiecesMap>},
        {"ContrabandWordsList_FBS", Rows<ContrabandWordsList_FBS, TakeWords>},
        {"CountryList_FBS", Keyed<CountryList_FBS, &Data::_countryMap>},
        {"DailyTaskList_FBS", Keyed<DailyTaskList_FBS, &Data::dailyTaskMap>},
        {"DailyTaskRewardList_FBS", Keyed<DailyTaskRewardList_FBS, &Data::dailyTaskRewardMap>},
        {"EquipmentList_FBS", Keyed<EquipmentList_FBS, &Data::_equipmentSlots>},
        {"ErrorInfoList_FBS", Keyed<ErrorInfoList_FBS, &Data::errorInfoMap>},
        {"FightConfig", One<FightConfig, TakeFightConfig>},
        {"FirearmsAccessoriesList_FBS", Keyed<FirearmsAccessoriesList_FBS, &Data::_firearmsAccessoriesesSlots>},
        {"FirearmsList_FBS", Rows<FirearmsList_FBS, TakeFirearm>},
        {"GameConfig", One<GameConfig, TakeGameConfig>},
        {"GrenadeList_FBS", Keyed<GrenadeList_FBS, &Data::_grenadeSlots>},
        {"HatInfoList_FBS", Wear<HatInfoList_FBS, &Data::_hatInfoMap>},
        {"HatLevelInfoList_FBS", Keyed<HatLevelInfoList_FBS, &Data::_hatLevelInfoMap, &HatLevelInfo::Level>},
        {"ItemChipList_FBS", Items<ItemChipList_FBS, &Data::_itemChipMap>},
        {"MailTemplateList_FBS", Keyed<MailTemplateList_FBS, &Data::_mailTemplateMap>},
        {"MapInfoList_FBS", Keyed<MapInfoList_FBS, &Data::mapInfoMap>},
        {"MvpList_FBS", Keyed<MvpList_FBS, &Data::_mvpMap>},
        {"NewSignRewardList_FBS", Keyed<NewSignRewardList_FBS, &Data::newSignMap, &NewSignReward::Day>},
        {"NoticeInfoList_FBS", Keyed<NoticeInfoList_FBS, &Data::noticeInfoMap>},
        {"PackageList_FBS", Keyed<PackageList_FBS, &Data::_packageSlots>},
        {"ParachuteBaseInfoList_FBS", Items<ParachuteBaseInfoList_FBS, &Data::parachuteBaseInfoMap>},
        {"ParachuteInfoList_FBS", Items<ParachuteInfoList_FBS, &Data::parachuteInfoMap>},
        {"PlayerLevelInfoList_FBS",
         Keyed<PlayerLevelInfoList_FBS, &Data::_playerLevelInfoMap, &PlayerLevelInfo::Level>},
        {"PrivacyList_FBS", Rows<PrivacyList_FBS, TakePrivacy>},
        {"QuickChatInfoList_FBS", Keyed<QuickChatInfoList_FBS, &Data::_quickChatInfoMap>},
        {"RechargeItemList_FBS", Keyed<RechargeItemList_FBS, &Data::_rechargeItemMap>},
        {"RecommendSpotList_FBS", Rows<RecommendSpotList_FBS, TakeSpot>},
        {"ShopAgentList_FBS",
         Offers<ShopAgentList_FBS, &Data::_shopAgentMap, &Data::shopAgentIdMap, &ShopAgent::AgentID>},
        {"ShopItemList_FBS", Offers<ShopItemList_FBS, &Data::_shopItemMap, &Data::shopItemIdMap, &ShopItem::ItemID>},
        {"ShopSkillList_FBS",
         Offers<ShopSkillList_FBS, &Data::_shopSkillMap, &Data::shopSkillIdMap, &ShopSkill::SkillID>},
        {"ShopTitanList_FBS",
         Offers<ShopTitanList_FBS, &Data::_shopTitanMap, &Data::shopTitanIdMap, &ShopTitan::TitanID>},
        {"SignRewardList_FBS", Keyed<SignRewardList_FBS, &Data::signMap, &SignReward::Day>},
        {"SkillList_FBS", Items<SkillList_FBS, &Data::_skillMap>},
        {"SoundList_FBS", Keyed<SoundList_FBS, &Data::_soundMap, &Sound::Id>},
        {"SupplyList_FBS", Rows<SupplyList_FBS, TakeSupply>},
        {"TFxAccelerateItemList_FBS", Items<TFxAccelerateItemList_FBS, &Data::_tf_accItemMap>},
        {"TFxChipDropLibList_FBS", Unique<TFxChipDropLibList_FBS, &Data::_chipDropLibMap>},
        {"TFxFirearmBulletBehaviorList_FBS", Keyed<TFxFirearmBulletBehaviorList_FBS, &Data::bulletBehMap>},
        {"TFxPilotConfig", Keep<TFxPilotConfig, &Data::_tfxPilotConfig>},
        {"TFxPilotEquipmentList_FBS", Items<TFxPilotEquipmentList_FBS, &Data::_tf_pilotEquipedMap>},
        {"TFxPilotFirearmList_FBS", Rows<TFxPilotFirearmList_FBS, TakePilotFirearm>},
        {"TFxShopConfig", One<TFxShopConfig, TakeShopConfig>},
        {"TFxTitanChipList_FBS", Rows<TFxTitanChipList_FBS, TakeChip>},
        {"TFxTitanConfig", Keep<TFxTitanConfig, &Data::_tfxtitanConfig>},
        {"TFxTitanFirearmList_FBS", Rows<TFxTitanFirearmList_FBS, TakeTitanFirearm>},
        {"TFxTitanList_FBS", Items<TFxTitanList_FBS, &Data::_tf_titansMap>},
        {"TipTextList_FBS", Rows<TipTextList_FBS, TakeTip>},
        {"TitanFightConfig", Keep<TitanFightConfig, &Data::_titanFightConfig>},
        {"TutorialInfoList_FBS", Keyed<TutorialInfoList_FBS, &Data::_tutorialInfoMap>},
        {"VehicleInfoList_FBS", Keyed<VehicleInfoList_FBS, &Data::_vehicleInfoMap>},
        {"ZevavDataInjectorList_FBS", Keyed<ZevavDataInjectorList_FBS, &Data::zevavDataInjectorMap>},
        {"ZevavFlowList_FBS", Keyed<ZevavFlowList_FBS, &Data::_zevavFlowTable>},
        {"ZevavNodeList_FBS", Unique<ZevavNodeList_FBS, &Data::_zevavNodeTable>},
    };
    return files;
}

// The first access to the manager loads everything. What the load calls may ask the manager for what is there already.
void StaticDataManager::Init() {
    // The state changes before the load begins, so an Init that comes while the load is running
    // ends here instead of starting a second one.
    if (_state != EState::E_STATE_UNINITIALIZED) return;
    _state = EState::E_STATE_INITIALIZING;
    LoadLocalData();
    _state = EState::E_STATE_READY;
}

void StaticDataManager::LoadLocalData() {
    auto start = std::chrono::steady_clock::now();
    // The order of this list matters, because some rows look up others while they are taken, as
    // buffs do with their art. A file that fails is reported and the rest are still loaded.
    for (std::string_view name : StaticDataManifest::fileList) {
        // The excluded names are compared with their extension.
        if (c_excluded_files.contains(name)) continue;
        std::string path = FileSystem::PackedPath(FileSystem::CombinePath("staticdata", name));
        if (std::optional<std::vector<uint8_t>> data = FileSystem::ReadFile(path)) {
            LoadStruct(name, *std::move(data));
        } else {
            // ReadFile answers none for a missing file and for an empty one and logs neither, so
            // this report is the only sign of it here.
            Faults::Report("====Error: cannot read {}", path);
        }
    }
    // Covers reading, unpacking and checking together.
    summary.milliseconds = std::chrono::duration<float, std::milli>(std::chrono::steady_clock::now() - start).count();
}

void StaticDataManager::LoadStruct(std::string_view filename, std::vector<uint8_t> data) {
    std::optional<std::vector<uint8_t>> tables = UnpackFile(std::move(data));
    auto open = Files::ByRoot().find(FileSystem::EraseExtension(filename));
    // A file that could not be unpacked skips this branch whatever its name is, and is reported as
    // broken below.
    if (tables && open == Files::ByRoot().end()) {
        // Files that are known to have no table are passed over without a report and do not count
        // in the summary.
        if (std::ranges::count(StaticDataManifest::filesWithoutTable, filename) > 0) return;
        return Faults::Report("nobody reads {}: its table needs a line in Files::ByRoot", filename);
    }
    // `open` is a valid entry whenever there are tables, because the branch above has returned
    // otherwise. Without tables it may be the end of the map, so it must not be touched then.
    int32_t rows = tables ? open->second(*this, *tables) : -1;
    if (rows < 0) {
        Faults::Report("====Error: {} is broken", filename);
        return;
    }
    // The maps already hold addresses inside these bytes. Moving a vector hands over its memory,
    // so the addresses stay good; a copy would leave them pointing into memory that is freed on
    // return. For the same reason nothing may be taken out of `buffers` while rows are in use.
    buffers.push_back(*std::move(tables));
    ++summary.files;
    summary.rows += rows;
}

void StaticDataManager::AddItemInfo(const ItemResInfo& info) {
    // An id has to be unique across all kinds of item, since they share this one map. When it is
    // taken, At finds the item that holds it, so that the report can name both.
    if (itemInfoMap.Add(info.id, info)) return;
    Faults::Report("{} and {} Has Same Id!!!", GetLocalizationText(info.nameId),
                   GetLocalizationText(itemInfoMap.At(info.id).nameId));
}

} // namespace varno
