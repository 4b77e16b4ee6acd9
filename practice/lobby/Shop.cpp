/*
 * Fills an account's shop from the static tables, lets the player choose among the skills he has,
 * and repeats the digest of the shop to clients outside a match. StockShop writes the list and its
 * digest together; RepeatShopDigests only reads the digest, so the shop has to be stocked before.
 * SwitchToSkill asks HasSkill first and then writes one of two slots.
 */
#include "practice/lobby/Shop.h"

#include "practice/Account.h"
#include "practice/Lessons.h"
#include "practice/OnRequest.h"
#include "practice/Refuse.h"
#include "practice/lobby/Loadout.h"
#include "practice/lobby/Queue.h"

#include "core/time/Scheduler.h"
#include "data/StaticDataManager.h"

#include "economy_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"
#include "varno_requests.pb.h"

#include <algorithm>

namespace practice {

namespace {

void AddOffers(pb::ShopItemsDTO& list, const auto& rows) {
    for (const auto& [rid, row] : rows) {
        pb::ShopItemDTO& offer = *list.add_items();
        offer.set_rid(rid);
        for (const fbs::CashData* price : Each(row->Cash())) {
            pb::CashDTO& cash = *offer.add_cash();
            cash.set_cashtype(price->CashType());
            cash.set_count(price->Count());
        }
        if (offer.cash_size() > 0) continue;
        // What no money buys is shown with the way to it, for which it needs a price of 0; without one, to owners only.
        offer.set_status(row->GetType() != 0 ? pb::NOT_SALE : pb::SALE_OFF);
        offer.add_cash()->set_cashtype(StaticDataManager::instance().GetGameConfig()->Cash1RId());
    }
}

void SwitchToSkill(Account& account, int32_t rid) {
    const StaticDataManager& data = StaticDataManager::instance();
    auto& player = account.player;
    if (!HasSkill(account, rid)) return Refuse(account, &fbs::ErrorMapping::NotYetOpen);

    constexpr int32_t passiveKind = 16;
    const int32_t* offer = data.shopSkillIdMap.Find(rid);
    // A skill that no offer lists goes to the active slot, since its kind cannot be looked up.
    const bool isPassive = offer && data.getShopSkill(*offer)->ShopSkillType() == passiveKind;
    // A reference, so that the assignment changes the player himself.
    int32_t& slot = isPassive ? player->equipPassiveSkill : player->equipSkill;
    slot = rid;
    player.Tell(slot);
}

} // namespace

bool HasSkill(Account& account, int32_t rid) {
    const StaticDataManager& data = StaticDataManager::instance();
    bool isHis = rid == data.GetGameConfig()->DefaultSkill() || std::ranges::count(*account.player->skills, rid) > 0;
    for (const auto& [agentRid, agent] : data.getAgentMap()) {
        // A pilot's skill counts whether or not he plays her now. MayBeAgent is asked only about
        // pilots who have this skill.
        isHis |= std::ranges::count(Each(agent->Skill()), rid) > 0 && MayBeAgent(account, agentRid);
    }
    return isHis;
}

void StockShop(Account& account) {
    const StaticDataManager& data = StaticDataManager::instance();
    pb::ShopItemsDTO list;
    AddOffers(list, data.ShopItemMap());
    AddOffers(list, data.getShopSkillMap());
    AddOffers(list, data.getShopAgentMap());
    AddOffers(list, data.getShopTitanMap());
    pb::ShopItems_MD5_DTO digest;
    // Not an MD5 sum but std::hash over the serialized list, written in decimal digits. The same
    // bytes give the same text within one run of the program; the standard promises no more than
    // that.
    digest.set_md5(std::to_string(std::hash<std::string>()(list.SerializeAsString())));
    account.shop->shopDataMD5 = digest;
    account.shop->shopData = list;
}

void LearnShop(GameServer& server) {
    OnRequest<pb::SwitchSkillParam>(
        server, fb::VarnoChannel::E_AGENT_SWITCHSKILL,
        [](Account& account, const auto& param) { SwitchToSkill(account, param.skillrid()); });
}

void RepeatShopDigests(GameServer& server) {
    constexpr float interval = 1; // seconds
    for (const auto& client : server.Clients()) {
        Account& account = server.AccountOf(*client);
        const bool looksForMatch = Is(account, fb::PlayerGameStatus::MATCH);
        if (IsInLobby(account) || looksForMatch) account.shop.Tell(account.shop->shopDataMD5);
    }
    // Sets the next round itself, so one call from outside is enough, and a second would start a
    // second series.
    Scheduler::Schedule(interval, {&server, [&server] { RepeatShopDigests(server); }});
}

} // namespace practice
