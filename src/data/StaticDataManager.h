/*
 * Keeps the game's static tables in memory and answers lookups by id. Rows are views into the file
 * bytes held in buffers and are indexed in RowMaps, so a Row is good only as long as the manager
 * keeps those bytes. Getters look up one id, return a whole map or hand back a single settings
 * record; the ones without a body here log a miss or do further work. Apart from the tables stands
 * serviceList, the zone list, which can be replaced after the load. StaticDataHooks passes rows on
 * to other code during the load.
 */
#pragma once

#include "core/Hooks.h"
#include "core/Singleton.h"
#include "core/text/I18NType.h"
#include "data/ItemResInfo.h"
#include "data/Row.h"
#include "data/Tables.h"
#include "varno_pb.fwd.h"

#include <optional>
#include <string>
#include <vector>

namespace varno {

using ServiceList = Shared<io::quillharbor::varno_protocol::pb::ServiceListDTO>;

// The rows of a list by their id, in the order of their file. The first row of an id counts.
template<class T> class RowMap : public OrderedMap<int32_t, Row<T>> {
public:
    // An unknown key adds nothing to the map. The Row comes back by value, so callers test the Row
    // itself and hold no pointer into the map.
    Row<T> Get(int32_t key) const {
        const Row<T>* row = this->Find(key);
        return row ? *row : Row<T>();
    }
};

// Where the load hands rows to rooms above. Set them before anybody asks for the static data.
struct StaticDataHooks {
    // The hooks receive references to records, not copies. A receiver that keeps one relies on the
    // manager's buffers staying in place.
    Hook<void(const fbs::AttributeText&)> AddWaferAttrInfo{"AddWaferAttrInfo"};
    Hook<void(const fbs::TFxTitanChip&)> AddWaferStaticInfo{"AddWaferStaticInfo"};
    Hook<void(int32_t rid, const fbs::BackpackArt&)> AddToRidMap{"AddToRidMap"};
};

// All rules, items, prices and messages of the game. Loads them when it is first asked for; from then on they never
// change. An id without a row gives an empty Row.
class StaticDataManager final : public Singleton<StaticDataManager> {
public:
    // A state of its own for the running load lets callers tell "not begun" from "not finished".
    enum class EState { E_STATE_UNINITIALIZED, E_STATE_INITIALIZING, E_STATE_READY };

    // How much there is and how long it took, for the log of the start.
    struct Summary {
        int32_t files = 0;
        int32_t rows = 0;
        float milliseconds = 0;
    };

    void Init() override;
    // Before the load begins, this and IsDownloading() are both false. A false here therefore does
    // not mean that a load is under way.
    bool IsInitialized() const { return _state == EState::E_STATE_READY; }
    bool IsDownloading() const { return _state == EState::E_STATE_INITIALIZING; }
    // Returns the figures, not a yes or no: before the load fills them in they are all 0. To learn
    // whether the data is ready, ask IsInitialized().
    const Summary& Loaded() const { return summary; }

    // Settings of which there is one record
    Row<fbs::FightConfig> GetFightSceneConfig() const { return _fightSceneConfig; }
    // The login node functions read this same record. Like the other single records it is an empty
    // Row until the load sets it.
    Row<fbs::GameConfig> GetGameConfig() const { return _gameConfig; }
    Row<fbs::TitanFightConfig> GetTitanFightConfig() const { return _titanFightConfig; }
    Row<fbs::TFxTitanConfig> getTFxTitanConfig() const { return _tfxtitanConfig; }
    Row<fbs::TFxPilotConfig> getTFxPilotConfig() const { return _tfxPilotConfig; }
    Row<fbs::ChallengeTaskConfig> getChallengeTaskConfig() const { return _challengeTaskConfig; }
    Row<fbs::AiPlayerNameDic> GetAIPlayerName() const { return _aiNameDict; }
    Row<fbs::Privacy> GetPrivacy() const { return _privacy; }

    // Battle
    Row<fbs::Equipment> GetEquipment(int32_t rid) const { return _equipmentSlots.Get(rid); }
    Row<fbs::Supply> GetSupply(int32_t rid) const { return _supplySlots.Get(rid); }
    Row<fbs::Package> GetPackage(int32_t rid) const { return _packageSlots.Get(rid); }
    Row<fbs::FirearmsAccessories> GetFirearmsAccessories(int32_t rid) const {
        return _firearmsAccessoriesesSlots.Get(rid);
    }
    Row<fbs::Bullet> GetBullet(int32_t rid) const { return _bulletSlots.Get(rid); }
    Row<fbs::Grenade> GetGrenade(int32_t rid) const { return _grenadeSlots.Get(rid); }
    // Reads a map that is also public below, so a caller who needs the whole list can go through
    // bulletBehMap directly. The same holds for getAIPlayer, TryGetMapInfo,
    // TryGetZevavDataInjector and GetRankParachute.
    Row<fbs::TFxFirearmBulletBehavior> getFirearmBulletBeh(int32_t rid) const { return bulletBehMap.Get(rid); }
    Row<fbs::TutorialInfo> getTutorialInfo(int32_t rid) const { return _tutorialInfoMap.Get(rid); }
    Row<fbs::AiPlayer> getAIPlayer(int32_t rid) const { return aiPlayerMap.Get(rid); }
    Row<fbs::BuffWrapInfo> GetBuffWrapInfo(int32_t id) const { return _buffWrapInfoMap.Get(id); }
    // Does the same as GetBuffWrapInfo: neither logs a miss. The prefix makes a difference only
    // where the plain getter is declared without a body, as with GetTFTitan and TryGetTFTitan.
    Row<fbs::BuffWrapInfo> TryGetBuffWrapInfo(int32_t id) const { return _buffWrapInfoMap.Get(id); }
    Row<fbs::BuffArtInfo> GetBuffArtInfo(int32_t rid) const { return buffArtInfoMap.Get(rid); }
    Row<fbs::MapInfo> TryGetMapInfo(int32_t rid) const { return mapInfoMap.Get(rid); }
    Row<fbs::VehicleInfo> getVehicleInfo(int32_t rid) const { return _vehicleInfoMap.Get(rid); }
    Row<fbs::Sound> getSound(int32_t rid) const { return _soundMap.Get(rid); }
    Row<fbs::ZevavNode> getZevavNode(int32_t rid) const { return _zevavNodeTable.Get(rid); }
    Row<fbs::ZevavFlow> getZevavFlow(int32_t rid) const { return _zevavFlowTable.Get(rid); }
    Row<fbs::ZevavDataInjector> TryGetZevavDataInjector(int32_t rid) const { return zevavDataInjectorMap.Get(rid); }

    // Titans and pilots
    Row<fbs::TFxTitan> TryGetTFTitan(int32_t rid) const { return _tf_titansMap.Get(rid); }
    // Silent partner of GetTFTitanFirearm, for ids that may well belong to another table. Both
    // read the same map, so they differ only in the log entry for a miss.
    Row<fbs::TFxTitanFirearm> TryGetTFTitanFirearm(int32_t rid) const { return _tf_titanFirearmsMap.Get(rid); }
    Row<fbs::TFxPilotFirearm> TryGetTFPilotFirearm(int32_t rid) const { return _tf_pilotFirearmsMap.Get(rid); }
    Row<fbs::TFxPilotEquipment> TryGetTFEquiped(int32_t rid) const { return _tf_pilotEquipedMap.Get(rid); }
    Row<fbs::TFxTitanChip> TryGetTitanChip(int32_t rid) const { return _titanChipMap.Get(rid); }
    Row<fbs::TFxChipDropLib> TryGetChipDropLib(int32_t id) const { return _chipDropLibMap.Get(id); }
    Row<fbs::TFxShopItem> getTFxShopItem(int32_t itemRid) const { return _tfxShopItemMap.Get(itemRid); }
    Row<fbs::ItemChip> getItemChip(int32_t rid) const { return _itemChipMap.Get(rid); }

    // For ids that must have a row: a missing one is an error in the log.
    Row<fbs::Firearms> GetFirearms(int32_t rid) const;
    Row<fbs::TFxTitan> GetTFTitan(int32_t rid) const;
    Row<fbs::TFxTitan> getTitanInfo(int32_t rid) const;
    Row<fbs::TFxTitanFirearm> GetTFTitanFirearm(int32_t rid) const;
    Row<fbs::TFxPilotFirearm> GetTFPilotFirearm(int32_t rid) const;
    Row<fbs::TFxAccelerateItem> GetTFAccItem(int32_t rid) const;

    // Lobby and shops
    Row<fbs::Country> GetCountry(int32_t rid) const { return _countryMap.Get(rid); }
    Row<fbs::ShopItem> GetShopItem(int32_t rid) const { return _shopItemMap.Get(rid); }
    // Same lookup as GetShopItem, and just as silent about a miss.
    Row<fbs::ShopItem> TryGetShopItem(int32_t rid) const { return _shopItemMap.Get(rid); }
    // With an id this gives one template; the overload without arguments further down gives the
    // whole map. GetRewardMail and GetRechargeItem come in the same two forms.
    Row<fbs::MailTemplate> GetMailTemplate(int32_t rid) const { return _mailTemplateMap.Get(rid); }
    Row<fbs::RewardMailHistory> GetRewardMail(int32_t rid) const { return _RewardMailMap.Get(rid); }
    Row<fbs::RechargeItem> GetRechargeItem(int32_t rid) const { return _rechargeItemMap.Get(rid); }
    Row<fbs::ChestShopInfo> getChestShopInfo(int32_t rid) const { return _chestShopInfoMap.Get(rid); }
    Row<fbs::CashItem> getCashItem(int32_t rid) const { return _cashItemMap.Get(rid); }
    Row<fbs::ChestInfo> getChestInfo(int32_t rid) const { return _chestInfoMap.Get(rid); }
    // The key is a level, not a rid. The same goes for getHatLevelInfo and getPlayerLevelInfo, and
    // a rid passed here by mistake still compiles, since both are int32_t.
    Row<fbs::BackpackLevelInfo> getBackPackLevelInfo(int32_t level) const { return _backPackLevelInfoMap.Get(level); }
    Row<fbs::BackpackInfo> getBackPackInfo(int32_t rid) const { return _backPackInfoMap.Get(rid); }
    Row<fbs::HatLevelInfo> getHatLevelInfo(int32_t level) const { return _hatLevelInfoMap.Get(level); }
    Row<fbs::HatInfo> getHatInfo(int32_t rid) const { return _hatInfoMap.Get(rid); }
    Row<fbs::PlayerLevelInfo> getPlayerLevelInfo(int32_t level) const { return _playerLevelInfoMap.Get(level); }
    Row<fbs::QuickChatInfo> getQuickChatInfo(int32_t rid) const { return _quickChatInfoMap.Get(rid); }
    Row<fbs::Agent> getAgent(int32_t rid) const { return _agentMap.Get(rid); }
    Row<fbs::Skill> getSkill(int32_t rid) const { return _skillMap.Get(rid); }
    Row<fbs::ShopSkill> getShopSkill(int32_t rid) const { return _shopSkillMap.Get(rid); }
    Row<fbs::ShopAgent> getShopAgent(int32_t rid) const { return _shopAgentMap.Get(rid); }
    Row<fbs::ShopTitan> getShopTitan(int32_t rid) const { return _shopTitanMap.Get(rid); }
    Row<fbs::Mvp> getMvp(int32_t rid) const { return _mvpMap.Get(rid); }
    Row<fbs::AdvertisementSupply> getAdvertisement(int32_t rid) const { return _advertisementMap.Get(rid); }
    // Searches the same type of row as getAdvertisement, but in a second map whose key is the
    // supply id. The two kinds of id must not be mixed: the wrong one finds nothing or another
    // advertisement. Where several rows share a supply id, only the first can be found this way.
    Row<fbs::AdvertisementSupply> TryGetSupplyBySupplyId(int32_t supplyId) const { return _supplyMap.Get(supplyId); }
    Row<fbs::Componentpieces> getComponentPieces(int32_t rid) const { return _componentpiecesMap.Get(rid); }
    // Keyed by rank, while parachuteInfoMap and parachuteBaseInfoMap are separate lists with rows
    // of their own types.
    Row<fbs::RankParachute> GetRankParachute(int32_t rank) const { return RankParachuteMap.Get(rank); }

    // Every kind of item that a battle knows
    const RowMap<fbs::TFxPilotFirearm>& GetTFPilotFirearmMap() const { return _tf_pilotFirearmsMap; }
    // One of the two maps that TryGetFirearmInfo searches; the other is GetTFTitanFirearmMap().
    // Pilot firearms are in neither, so that function does not look for them.
    const RowMap<fbs::Firearms>& GetFirearmsMap() const { return _firearmsSlots; }
    const RowMap<fbs::FirearmsAccessories>& GetFirearmsAccessoriesMap() const { return _firearmsAccessoriesesSlots; }
    const RowMap<fbs::Bullet>& GetBulletMap() const { return _bulletSlots; }
    const RowMap<fbs::Supply>& GetSupplyMap() const { return _supplySlots; }
    const RowMap<fbs::Equipment>& GetEquipmentMap() const { return _equipmentSlots; }
    const RowMap<fbs::Package>& GetPackageMap() const { return _packageSlots; }
    const RowMap<fbs::TFxTitanFirearm>& GetTFTitanFirearmMap() const { return _tf_titanFirearmsMap; }
    const RowMap<fbs::TFxPilotEquipment>& GetTFEquipedMap() const { return _tf_pilotEquipedMap; }
    const RowMap<fbs::Grenade>& GetGrenadeMap() const { return _grenadeSlots; }

    // Whole lists, for screens that show them
    const RowMap<fbs::ItemChip>& getItemChipMap() const { return _itemChipMap; }
    // This and the next three getters return maps of one and the same type. The compiler cannot
    // notice when one is taken for another, so check the name when you change a caller.
    const RowMap<fbs::TFxTagType>& getTfxPilotMap() const { return _tfxTagPilotMap; }
    const RowMap<fbs::TFxTagType>& getTfxPilotWeaponeMap() const { return _tfxTagPilotWeaponeMap; }
    const RowMap<fbs::TFxTagType>& getTfxTitanWeaponeMap() const { return _tfxTagTitanWeaponeMap; }
    const RowMap<fbs::TFxTagType>& getTfxPilotArmorMap() const { return _tfxTagPilotArmorMap; }
    const RowMap<fbs::TFxShopItem>& getTFxShopItemMap() const { return _tfxShopItemMap; }
    const RowMap<fbs::BuffWrapInfo>& GetBuffWrapInfoMap() const { return _buffWrapInfoMap; }
    const RowMap<fbs::Country>& GetCountryMap() const { return _countryMap; }
    const RowMap<fbs::ShopItem>& ShopItemMap() const { return _shopItemMap; }
    const RowMap<fbs::MailTemplate>& GetMailTemplate() const { return _mailTemplateMap; }
    const RowMap<fbs::RewardMailHistory>& GetRewardMail() const { return _RewardMailMap; }
    const RowMap<fbs::RechargeItem>& GetRechargeItem() const { return _rechargeItemMap; }
    const RowMap<fbs::ChestShopInfo>& GetChestShopInfoMap() const { return _chestShopInfoMap; }
    const RowMap<fbs::CashItem>& GetCashItemMap() const { return _cashItemMap; }
    const RowMap<fbs::ChestInfo>& GetChestInfoMap() const { return _chestInfoMap; }
    const RowMap<fbs::BackpackLevelInfo>& GetBackPackLevelInfoMap() const { return _backPackLevelInfoMap; }
    const RowMap<fbs::BackpackInfo>& GetBackPackInfoMap() const { return _backPackInfoMap; }
    const RowMap<fbs::HatLevelInfo>& GetHatLevelInfoMap() const { return _hatLevelInfoMap; }
    const RowMap<fbs::HatInfo>& GetHatInfoMap() const { return _hatInfoMap; }
    const RowMap<fbs::PlayerLevelInfo>& GetPlayerLevelInfoMap() const { return _playerLevelInfoMap; }
    const RowMap<fbs::VehicleInfo>& GetVehicleInfoMap() const { return _vehicleInfoMap; }
    const RowMap<fbs::QuickChatInfo>& GetQuickChatInfoMap() const { return _quickChatInfoMap; }
    const RowMap<fbs::Agent>& getAgentMap() const { return _agentMap; }
    const RowMap<fbs::Skill>& getSkillMap() const { return _skillMap; }
    const RowMap<fbs::ShopSkill>& getShopSkillMap() const { return _shopSkillMap; }
    const RowMap<fbs::ShopAgent>& getShopAgentMap() const { return _shopAgentMap; }
    const RowMap<fbs::Mvp>& getMvpMap() const { return _mvpMap; }
    const RowMap<fbs::AdvertisementSupply>& getAdvertisementMap() const { return _advertisementMap; }
    const RowMap<fbs::ShopTitan>& getShopTitanMap() const { return _shopTitanMap; }
    const RowMap<fbs::Componentpieces>& getComponentPiecesMap() const { return _componentpiecesMap; }
    // A plain list without an index: rows are reached by position or by going through them all,
    // and there is no lookup by id.
    const std::vector<Row<fbs::RecommendSpot>>& RecommendSpotList() const { return _recommendSpotList; }
    // Text ids of the loading screen's tips, under the key 0.
    const OrderedMap<int32_t, std::vector<int32_t>>& TipTextMap() const { return _tipTextMap; }
    // The mail templates that every player sees.
    const std::vector<int32_t>& InitMails() const { return initMails; }

    // Name and icon of whatever players own, whichever table it is in. Null for an id that is no such thing.
    const ItemResInfo* TryGetItemResInfo(int32_t rid) const { return itemInfoMap.Find(rid); }

    // Name and icon of a firearm found in battle or carried by a titan.
    struct FirearmInfo {
        // Holds a number for the name, not the name itself. The icon below is a view that owns no
        // characters, so copying this struct is cheap but does not keep the text alive.
        int32_t nameId = 0;
        std::string_view icon;
    };
    // An empty optional means that neither table has the id. That is different from a firearm that
    // was found but whose icon text is empty.
    std::optional<FirearmInfo> TryGetFirearmInfo(int32_t rid) const;

    // Empty when there is no such text. Without a language: in the player's.
    std::string_view GetLocalizationText(int32_t uid) const;
    // Passes the language on as given. The overload without one asks GameSettings anew at each
    // call, so a changed setting shows at the next call, while a text fetched earlier stays in the
    // old language.
    std::string_view GetLocalizationText(int32_t uid, I18NType language) const;

    // The zones that a player can log in to: those built into the game until the downloaded list takes their place.
    int32_t GetLoginNodeLength() const;
    // Accepts 0 to GetLoginNodeLength() - 1. Both functions read the nodes in the game config and
    // not serviceList, so a downloaded list changes neither the count nor the texts they return.
    std::string_view GetLoginNodeUrl(int32_t i) const;
    // Rebuilds the list from the built-in nodes, which also undoes an earlier SetServiceListDTO.
    void ResetServerlistDTO();
    // The reference is to the member itself, so after a reset or a new list it shows the new one.
    // Copy the ServiceList to hold on to the one you have.
    const ServiceList& ServiceListDTO() const { return serviceList; }
    // Takes the handle by value and moves it in, so the zones themselves are not copied. A caller
    // who keeps its own handle shares the list with the manager, and later changes through it show
    // here too.
    void SetServiceListDTO(ServiceList list) { serviceList = std::move(list); }

    // Lists that are read as they are. Only the load writes them.
    RowMap<fbs::ActivityChestInfo> activityChestInfoMap;
    // These maps are public and not const, so the compiler does not stop outside code from
    // changing them. Readers count on their staying as loaded.
    RowMap<fbs::ActivityInfo> activityInfoMap;
    RowMap<fbs::AiPlayer> aiPlayerMap;
    RowMap<fbs::DailyTask> dailyTaskMap;
    RowMap<fbs::DailyTaskReward> dailyTaskRewardMap;
    RowMap<fbs::ErrorInfo> errorInfoMap;
    RowMap<fbs::MapInfo> mapInfoMap;
    RowMap<fbs::NewSignReward> newSignMap;
    RowMap<fbs::NoticeInfo> noticeInfoMap;
    RowMap<fbs::ParachuteBaseInfo> parachuteBaseInfoMap;
    RowMap<fbs::ParachuteInfo> parachuteInfoMap;
    RowMap<fbs::RankParachute> RankParachuteMap;
    RowMap<fbs::SignReward> signMap;
    RowMap<fbs::TFxFirearmBulletBehavior> bulletBehMap;
    RowMap<fbs::ZevavDataInjector> zevavDataInjectorMap;
    // From an item to the offer that sells it
    OrderedMap<int32_t, int32_t> shopAgentIdMap;
    // A lookup from an item takes two steps: find the offer's id here, then fetch the offer. If
    // 501 maps to 7, GetShopItem(7) gives the row. Find returns a pointer that is null for an item
    // without an offer, so test it before reading the id.
    OrderedMap<int32_t, int32_t> shopItemIdMap;
    OrderedMap<int32_t, int32_t> shopSkillIdMap;
    OrderedMap<int32_t, int32_t> shopTitanIdMap;

private:
    // Only declared here, so its definition can change without touching this header. As a nested
    // type it may reach the private maps below.
    struct Files; // what becomes of each file

    void LoadLocalData();
    // Takes the bytes by value, so a caller can move a file in and need not copy it. Rows read
    // from it need those bytes to end up in buffers.
    void LoadStruct(std::string_view filename, std::vector<uint8_t> data);
    void AddItemInfo(const ItemResInfo& info);

    // Read through IsInitialized() and IsDownloading(); no getter gives the state itself.
    EState _state = EState::E_STATE_UNINITIALIZED;
    // Adding a file may move the inner vectors, but their bytes stay where they are, so existing
    // rows remain valid. Resizing, changing or removing an inner vector would leave the rows and
    // texts that point into it dangling.
    std::vector<std::vector<uint8_t>> buffers; // every row is a view into one of them
    Summary summary;

    Row<fbs::AiPlayerNameDic> _aiNameDict;
    Row<fbs::ChallengeTaskConfig> _challengeTaskConfig;
    Row<fbs::FightConfig> _fightSceneConfig;
    // GetLoginNodeLength, GetLoginNodeUrl and ResetServerlistDTO all go through this record, so it
    // must be set before the first of them runs.
    Row<fbs::GameConfig> _gameConfig;
    Row<fbs::Privacy> _privacy;
    Row<fbs::TFxPilotConfig> _tfxPilotConfig;
    Row<fbs::TFxTitanConfig> _tfxtitanConfig;
    Row<fbs::TitanFightConfig> _titanFightConfig;

    // Two indexes over one type of row: the first by the advertisement's rid, the second by supply
    // id. Code that fills one has to keep the other in step, or the two getters disagree.
    RowMap<fbs::AdvertisementSupply> _advertisementMap, _supplyMap;
    RowMap<fbs::Agent> _agentMap;
    RowMap<fbs::BackpackInfo> _backPackInfoMap;
    RowMap<fbs::BackpackLevelInfo> _backPackLevelInfoMap;
    RowMap<fbs::BuffArtInfo> buffArtInfoMap;
    RowMap<fbs::BuffWrapInfo> _buffWrapInfoMap;
    RowMap<fbs::Bullet> _bulletSlots;
    RowMap<fbs::CashItem> _cashItemMap;
    RowMap<fbs::ChestInfo> _chestInfoMap;
    RowMap<fbs::ChestShopInfo> _chestShopInfoMap;
    RowMap<fbs::Componentpieces> _componentpiecesMap;
    RowMap<fbs::Country> _countryMap;
    RowMap<fbs::Equipment> _equipmentSlots;
    // TryGetFirearmInfo looks here before it tries _tf_titanFirearmsMap, so an id added to this
    // table hides the same id there.
    RowMap<fbs::Firearms> _firearmsSlots;
    RowMap<fbs::FirearmsAccessories> _firearmsAccessoriesesSlots;
    RowMap<fbs::Grenade> _grenadeSlots;
    RowMap<fbs::HatInfo> _hatInfoMap;
    RowMap<fbs::HatLevelInfo> _hatLevelInfoMap;
    RowMap<fbs::ItemChip> _itemChipMap;
    RowMap<fbs::MailTemplate> _mailTemplateMap;
    RowMap<fbs::Mvp> _mvpMap;
    RowMap<fbs::Package> _packageSlots;
    RowMap<fbs::PlayerLevelInfo> _playerLevelInfoMap;
    RowMap<fbs::QuickChatInfo> _quickChatInfoMap;
    RowMap<fbs::RechargeItem> _rechargeItemMap;
    RowMap<fbs::RewardMailHistory> _RewardMailMap; // no file holds any
    RowMap<fbs::ShopAgent> _shopAgentMap;
    RowMap<fbs::ShopItem> _shopItemMap;
    RowMap<fbs::ShopSkill> _shopSkillMap;
    RowMap<fbs::ShopTitan> _shopTitanMap;
    RowMap<fbs::Skill> _skillMap;
    RowMap<fbs::Sound> _soundMap;
    RowMap<fbs::Supply> _supplySlots;
    RowMap<fbs::TFxAccelerateItem> _tf_accItemMap;
    RowMap<fbs::TFxTitanChip> _titanChipMap;
    RowMap<fbs::TFxChipDropLib> _chipDropLibMap;
    RowMap<fbs::TFxPilotEquipment> _tf_pilotEquipedMap;
    RowMap<fbs::TFxPilotFirearm> _tf_pilotFirearmsMap;
    RowMap<fbs::TFxShopItem> _tfxShopItemMap;
    // Four maps of one type, told apart by name alone. A row put into the wrong one compiles and
    // then shows up in the wrong list.
    RowMap<fbs::TFxTagType> _tfxTagPilotMap, _tfxTagPilotWeaponeMap, _tfxTagTitanWeaponeMap, _tfxTagPilotArmorMap;
    RowMap<fbs::TFxTitan> _tf_titansMap;
    RowMap<fbs::TFxTitanFirearm> _tf_titanFirearmsMap;
    RowMap<fbs::TutorialInfo> _tutorialInfoMap;
    RowMap<fbs::VehicleInfo> _vehicleInfoMap;
    RowMap<fbs::ZevavFlow> _zevavFlowTable;
    RowMap<fbs::ZevavNode> _zevavNodeTable;

    std::vector<Row<fbs::RecommendSpot>> _recommendSpotList;
    // Each key holds a whole list of text ids, so this is an OrderedMap of vectors and not a
    // RowMap.
    OrderedMap<int32_t, std::vector<int32_t>> _tipTextMap;
    std::vector<int32_t> initMails;
    // Holds ItemResInfo by value, because its entries come from tables of different row types.
    // TryGetItemResInfo returns pointers into this map, so entries must not be removed while
    // somebody may hold one.
    OrderedMap<int32_t, ItemResInfo> itemInfoMap;
    // Unlike the tables, this is meant to change after the load, through ResetServerlistDTO and
    // SetServiceListDTO. Both swap the handle and leave the old list as it was for anyone who
    // still shares it.
    ServiceList serviceList;
};

} // namespace varno
