/*
 * Sells titans, weapons, equipment and agents, and puts what a player owns into his slots.
 * StockTitanShops has to fill the account's lists first, because BuyItem takes its prices from
 * them. A purchase finds the price, checks level and ownership, charges, and lets HandOver create
 * the record. Things are owned as records under a uid of their own, with the rid naming the kind,
 * whereas agents are a plain list of rids. Equipping goes through PutInto, which refuses a uid
 * that he does not own; agents have their own path in SwitchToAgent.
 */
#include "practice/lobby/Loadout.h"

#include "practice/Account.h"
#include "practice/Calendar.h"
#include "practice/Lessons.h"
#include "practice/OnRequest.h"
#include "practice/Refuse.h"
#include "practice/lobby/Money.h"
#include "practice/lobby/MonthCard.h"

#include "data/StaticDataManager.h"

#include "economy_generated.h"
#include "titan_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

#include <algorithm>

namespace practice {

namespace {

// Ties a shop to its two fields in TFxShopPM and to the channel that orders arrive on. The place
// in titanShops is the value of the enum, so the rows must keep its order.
struct TitanShop {
    Whole<pb::TFxShopItems_MD5_DTO> TFxShopPM::* digest;
    Whole<pb::TFxShopItemsDTO> TFxShopPM::* list;
    fb::VarnoChannel buy;
};

// By TFxShopENUM.
constexpr TitanShop titanShops[] = {
    {&TFxShopPM::titanShopDataMD5, &TFxShopPM::titanShopData, fb::VarnoChannel::TF_BUY_TITAN},
    {&TFxShopPM::titanFirearmShopDataMD5, &TFxShopPM::titanFirearmShopData, fb::VarnoChannel::TF_BUY_TITAN_FIREARM},
    {&TFxShopPM::pilotFirearmShopDataMD5, &TFxShopPM::pilotFirearmShopData, fb::VarnoChannel::TF_BUY_PILOT_FIREARM},
    {&TFxShopPM::pilotAgentShopDataMD5, &TFxShopPM::pilotAgentShopData, fb::VarnoChannel::E_AGENT_BUY},
    {&TFxShopPM::pilotArmorShopDataMD5, &TFxShopPM::pilotArmorShopData, fb::VarnoChannel::TF_BUY_PILOT_EQUIPMENT},
};

// A rid that is no titan, agent or equipment is taken for a weapon. Both kinds of weapon are read
// from one table here, and the type of carrier tells their shops apart.
pb::TFxShopENUM ShopThatSells(int32_t rid) {
    const StaticDataManager& data = StaticDataManager::instance();
    if (data.TryGetTFTitan(rid)) return pb::TITAN_SHOP;
    if (data.getAgent(rid)) return pb::PILOT_AGENT_SHOP;
    if (data.TryGetTFEquiped(rid)) return pb::PILOT_EQUIPMENT_SHOP;
    const int32_t carrier = data.TryGetTFTitanFirearm(rid)->EquipTargetType();
    return carrier == data.getTFxTitanConfig()->TitanFirearmEquipTargetTypeTitan() ? pb::TITAN_FIREARM_SHOP
                                                                                   : pb::PILOT_FIREARM_SHOP;
}

pb::TFxShopItemDTO OfferOf(const fbs::TFxShopItem& row) {
    const auto copy = [](const auto* prices, auto* to) {
        for (const fbs::TFxCashData* price : Each(prices)) {
            pb::CashDTO& cash = *to->Add();
            cash.set_cashtype(price->CashType());
            cash.set_count(price->Count());
        }
    };
    pb::TFxShopItemDTO offer;
    offer.set_rid(row.ItemRid());
    offer.set_canbuy(row.CanBuy());
    copy(row.Cash(), offer.mutable_cash());
    copy(row.DiscountCash(), offer.mutable_discountcash());
    offer.set_discount(offer.discountcash_size() > 0);
    // The discount is open from the moment of stocking and ends a week later. PriceOf then falls
    // back to the full price until the shops are stocked again.
    offer.set_discountstarttime(SecondsNow() - 1);
    offer.set_discountendtime(SecondsNow() + 7 * 24 * 3600);
    return offer;
}

// None when it is not for sale for that money.
std::optional<int32_t> PriceOf(const pb::TFxShopItemsDTO& shop, int32_t rid, int32_t cashType) {
    const auto offer = std::ranges::find(shop.items(), rid, &pb::TFxShopItemDTO::rid);
    if (offer == shop.items().end() || !offer->canbuy()) return {};
    const bool isCheaper =
        offer->discount() && SecondsNow() >= offer->discountstarttime() && SecondsNow() < offer->discountendtime();
    for (int32_t i = 0; i < offer->cash_size(); ++i) {
        if (offer->cash(i).cashtype() != cashType) continue;
        // Discounts match prices by position, not by the type of money. With prices of 100 gold
        // and 5000 silver and a single discount of 80, gold pays 80 and silver still pays 5000.
        return isCheaper && i < offer->discountcash_size() ? offer->discountcash(i).count() : offer->cash(i).count();
    }
    return {};
}

// The list of agents shows the prices of their own rows, and orders on the channel of the pilots' shop.
std::optional<int32_t> ListedPriceOfAgent(int32_t rid, int32_t cashType) {
    const Row agent = StaticDataManager::instance().getAgent(rid);
    const Row config = StaticDataManager::instance().GetGameConfig();
    if (agent->Equal() != 0) return {};
    // A price of 0 means that the agent is not sold for that money.
    if (cashType == config->Cash1RId() && agent->Cash1() > 0) return agent->Cash1();
    if (cashType == config->Cash2RId() && agent->Cash2() > 0) return agent->Cash2();
    return {};
}

// The maps are keyed by uid, so finding a kind means walking through the records.
bool OwnsItem(Account& account, int32_t rid) {
    const auto holds = [rid](const auto& records) {
        for (const auto& [uid, record] : records) {
            if (record->rid == rid) return true;
        }
        return false;
    };
    auto& pilot = account.pilot;
    return holds(pilot->titans) || holds(pilot->titanFirearms) || holds(pilot->pilotFirearms) ||
           holds(pilot->equipments) || OwnsAgent(account, rid);
}

// The reference leads to the record that the map now shares, so the caller can go on filling it
// in, as AddTitan does.
template<class Record> Record& AddOwned(Account& account, Elements<Record>& records, int32_t rid) {
    const int32_t uid = account.NewUid();
    return *(records[uid] = MakeShared<Record>(Record{.uid = uid, .rid = rid, .level = 1}));
}

// The client sees only the chip pages that a titan arrives with.
void AddTitan(Account& account, int32_t rid) {
    PilotTitanPM& titan = AddOwned(account, account.pilot->titans, rid);
    // A titan gets at least one page even when its row says 0, so activeMainboard is set for each
    // new one.
    const int32_t pages = std::max(1, StaticDataManager::instance().TryGetTFTitan(rid)->InitChipMainboardCount());
    for (int32_t i = 0; i < pages; ++i) {
        const int32_t uid = account.NewUid();
        titan.mainboards[uid] = MakeShared<PilotTitanChipMainboardPM>(PilotTitanChipMainboardPM{.uid = uid});
        if (i == 0) titan.activeMainboard = uid;
    }
}

void HandOver(Account& account, int32_t rid) {
    const pb::TFxShopENUM shop = ShopThatSells(rid);
    if (shop == pb::TITAN_SHOP) AddTitan(account, rid);
    if (shop == pb::TITAN_FIREARM_SHOP) AddOwned(account, account.pilot->titanFirearms, rid);
    if (shop == pb::PILOT_FIREARM_SHOP) AddOwned(account, account.pilot->pilotFirearms, rid);
    if (shop == pb::PILOT_EQUIPMENT_SHOP) AddOwned(account, account.pilot->equipments, rid);
    if (shop == pb::PILOT_AGENT_SHOP) {
        std::vector<int32_t> agents = *account.player->agents;
        agents.push_back(rid);
        account.player->agents = agents;
    }
}

void BuyItem(Account& account, const TitanShop& shop, const pb::BuyTFxShopItemParam& param) {
    const int32_t rid = param.shopitemrid();
    // The price comes from the list of the shop whose channel was used, so a rid that belongs to
    // another shop finds none here. Agents have the prices of their own rows to fall back on.
    std::optional<int32_t> price = PriceOf(*((*account.titanShops).*shop.list), rid, param.cashrid());
    if (!price && shop.buy == fb::VarnoChannel::E_AGENT_BUY) price = ListedPriceOfAgent(rid, param.cashrid());
    const bool isLocked = account.player->level < StaticDataManager::instance().getTFxShopItem(rid)->RequireLevel();
    if (!price || isLocked || OwnsItem(account, rid)) return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
    // Everything that can refuse the order stands before this line, since nothing below gives the
    // money back.
    if (!Charge(account, param.cashrid(), *price)) return;
    HandOver(account, rid);
    account.player.Tell();
    account.pilot.Tell();
}

// An agent that is only lent by the month card may be worn too. Team members hold their own copies
// of the member records, so the change is written into each copy and sent to its holder.
void SwitchToAgent(GameServer& server, Account& account, int32_t rid) {
    if (!MayBeAgent(account, rid)) return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
    account.player->equipAgent = rid;
    account.player.Tell(account.player->equipAgent);
    for (Account* mate : server.teams.Members(account)) {
        if (const Shared<TeamMemberPM> member = mate->team->member.Get(account.player->uid)) member->equipAgent = rid;
        mate->team.Tell();
    }
}

// The slot must be the model's own field and not a copy, because it is written here and then
// handed to Tell to say what changed.
template<class Record> void PutInto(Account& account, int32_t& slot, const Elements<Record>& owned, int32_t uid) {
    if (!owned.Contains(uid)) return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
    slot = uid;
    account.pilot.Tell(slot);
}

// Titans may share a weapon, but nobody carries the same one twice.
void Arm(Account& account, auto& carrier, const auto& owned, int32_t uid, bool isMain) {
    // The weapon is compared with the opposite slot by uid. With 7 in the first slot and 9 in the
    // second, putting 9 into the first is refused, while putting 7 there again passes and changes
    // nothing.
    int32_t& slot = isMain ? carrier.firearmSlot1 : carrier.firearmSlot2;
    int32_t& other = isMain ? carrier.firearmSlot2 : carrier.firearmSlot1;
    if (other == uid) return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
    PutInto(account, slot, owned, uid);
}

} // namespace

// An agent counts as owned when he is in the list or when enough of his pieces are held: with an
// upper bound of 50, the fiftieth piece is enough without a purchase.
bool OwnsAgent(Account& account, int32_t rid) {
    const StaticDataManager& data = StaticDataManager::instance();
    const Row piece = data.getItemChip(data.getAgent(rid)->ItemChipRid());
    const int32_t* pieces = account.pilot->chips.Find(piece->Rid());
    return std::ranges::count(*account.player->agents, rid) > 0 || (piece && pieces && *pieces >= piece->UpperBound());
}

// Wider than OwnsAgent by the pilot that the month card lends. BuyItem asks OwnsAgent instead, so
// a lent agent can still be bought. A rid of 0 never counts as lent.
bool MayBeAgent(Account& account, int32_t rid) {
    return OwnsAgent(account, rid) || (rid && rid == PilotOfMonthCard(account));
}

int32_t FirstAgent(Account& account) {
    const Row config = StaticDataManager::instance().GetGameConfig();
    return account.player->gender == pb::GIRL ? config->DefaultFemal() : config->DefaultMale();
}

// Sorts the rows that are on the shelf into one list per shop and replaces the account's shops in
// one go. Despite its field name the digest is a std::hash of the serialized list, written as a
// decimal number. The offers contain the times of their discounts, so stocking at another second
// changes the digest of a list even when its prices are the same.
void StockTitanShops(Account& account) {
    pb::TFxShopItemsDTO lists[std::size(titanShops)];
    for (const auto& [rid, row] : StaticDataManager::instance().getTFxShopItemMap()) {
        if (row->OnShelf()) *lists[ShopThatSells(rid)].add_items() = OfferOf(*row);
    }
    TFxShopPM shops;
    for (size_t i = 0; i < std::size(titanShops); ++i) {
        pb::TFxShopItems_MD5_DTO digest;
        digest.set_md5(std::to_string(std::hash<std::string>()(lists[i].SerializeAsString())));
        shops.*titanShops[i].digest = digest;
        shops.*titanShops[i].list = lists[i];
    }
    account.titanShops = shops;
}

void LearnLoadout(GameServer& server) {
    using enum fb::VarnoChannel;
    for (const TitanShop& shop : titanShops) {
        // Keeping a reference to the row is fine because titanShops lives as long as the program.
        OnRequest<pb::BuyTFxShopItemParam>(
            server, shop.buy, [&shop](Account& account, const auto& param) { BuyItem(account, shop, param); });
    }
    OnRequest<pb::FetchTFxShopDataParam>(server, TF_FETCH_SHOP_DATA, [](Account& account, const auto& param) {
        // The test of the type also guards the index below, so titanShops needs a row for each
        // value of TFxShopENUM.
        if (!param.needdata() || !pb::TFxShopENUM_IsValid(param.shoptype())) return;
        account.titanShops.Tell((*account.titanShops).*titanShops[param.shoptype()].list);
    });
    OnRequest<pb::SwitchAgentParam>(server, E_AGENT_SWITCH, [&server](Account& account, const auto& param) {
        SwitchToAgent(server, account, param.agentrid());
    });
    OnRequest<pb::ChangeActiveTitanParam>(server, TF_CHANGE_ACTIVE_TITAN, [](Account& account, const auto& param) {
        PutInto(account, account.pilot->activeTitan, account.pilot->titans, param.titanuid());
    });
    OnRequest<pb::EquipPilotParam>(server, TF_EQUIP_PILOT, [](Account& account, const auto& param) {
        PutInto(account, account.pilot->bodySlot, account.pilot->equipments, param.equipmentuid());
    });
    OnRequest<pb::EquipPilotFirearmParam>(server, TF_EQUIP_PILOT_FIREARM, [](Account& account, const auto& param) {
        Arm(account, *account.pilot, account.pilot->pilotFirearms, param.firearmuid(),
            param.slottype() == pb::PILOT_FIREARM_SLOT1);
    });
    OnRequest<pb::EquipTitanFirearmParam>(server, TF_EQUIP_TITAN_FIREARM, [](Account& account, const auto& param) {
        const Shared<PilotTitanPM> titan = account.pilot->titans.Get(param.titanuid());
        // The slots belong to the titan and not to the pilot, so the titan has to be found before
        // Arm can pick one.
        if (!titan) return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
        Arm(account, *titan, account.pilot->titanFirearms, param.firearmuid(),
            param.slottype() == pb::TITAN_FIREARM_SLOT1);
    });
}

} // namespace practice
