/*
 * Answers the client's question for the goods on sale, and delivers what is bought over an HTTP
 * path. TakeReceipt identifies the player, and DeliverProduct looks for the product first among
 * his gold packs and then among the month cards, stopping at the first that fits. A player who is
 * admitted is told at the end, whether or not something was delivered.
 */
#include "practice/Account.h"
#include "practice/Lessons.h"
#include "practice/OnRequest.h"
#include "practice/lobby/Goods.h"
#include "practice/lobby/MonthCard.h"
#include "practice/lobby/Tasks.h"

#include "core/text/Base64.h"
#include "core/text/TextParts.h"
#include "data/StaticDataManager.h"

#include "economy_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

namespace practice {

namespace {

void GiveGoldPack(Account& account, const pb::RechargeItemDTO& item) {
    const Row config = StaticDataManager::instance().GetGameConfig();
    std::vector<int32_t> record = *account.player->rechargeRecord;
    // An empty record means that he has not bought a pack before, so the gifts come once only.
    // This has to be looked at before the pack is entered below.
    if (record.empty()) {
        pb::GoodsExchangePackDTO gifts;
        for (const auto* gift : Each(config->FirstRechargeReward()))
            Give(account, gifts, gift->DropID(), gift->Count());
        // The client announces what comes with any of these.
        account.player.Tell(&PlayerPM::dailyTaskGetItemTrigger, true, gifts);
    }
    int32_t gold = item.gamemoney().count();
    // The first purchase of each pack is multiplied: 60 gold at a rate of 2 give 120, and the next
    // time 60.
    if (!std::ranges::count(record, item.rid())) {
        gold *= config->FirstRechargeRate();
        record.push_back(item.rid());
        account.player->rechargeRecord = record;
    }
    account.player->cash1 += gold;
    Count(account, pb::CHALLENGE_TASK_RECHARGE, 1);
    Count(account, pb::CHALLENGE_TASK_RECHARGE_GAIN_CASH1, gold);
}

// False for what is not on sale to him.
bool DeliverProduct(Account& account, std::string_view productId) {
    const StaticDataManager& data = StaticDataManager::instance();
    for (const pb::RechargeItemDTO& item : account.shop->rechargeData->items()) {
        const Row row = data.GetRechargeItem(item.rid());
        if (!row || TextOf(row->GoogleID()) != productId || item.status() == pb::SALE_OFF) continue;
        GiveGoldPack(account, item);
        return true;
    }
    // Brings mvpDiscountRemainTime up to date, on which the offer of a renewal below depends.
    CountMonthCardDown(account);
    for (const auto& [rid, card] : data.getMvpMap()) {
        // A card with Discount 1 is sold only while time remains, which includes the days for
        // renewal after the old card has ended.
        const bool renewsNothing = card->Discount() == 1 && account.player->mvpDiscountRemainTime <= 0;
        if (TextOf(card->GoogleID()) != productId || renewsNothing) continue;
        GiveMonthCard(account, card);
        return true;
    }
    return false;
}

// A real server would ask the store for the receipt. Here it is enough to be the player.
void TakeReceipt(GameServer& server, Visitor& visitor) {
    const int32_t userId = ReadInteger<int32_t>(visitor.Header("PLATFORM_ID")).value_or(0);
    Account* account = server.FindPlayer(userId);
    if (!account || !server.gate.Admits(userId, FromBase64(visitor.Header("TOKEN")).value_or("")))
        return visitor.Answer(401);
    visitor.Answer(DeliverProduct(*account, visitor.Body()) ? 200 : 404);
    // Neither the gold of a pack nor that of a card is told on the way, so this has to follow the
    // delivery.
    account->player.Tell();
}

} // namespace

void LearnRecharge(GameServer& server) {
    OnRequest<pb::FetchRechargeDataParam>(
        server, fb::VarnoChannel::E_FETCH_RECHARGE_DATA, [](Account& account, const auto& param) {
            auto& shop = account.shop;
            param.needdata() ? shop.Tell(shop->rechargeData) : shop.Tell(shop->rechargeDataMD5);
        });
    server.OnPath("/api/purchase", [&server](Visitor& visitor) { TakeReceipt(server, visitor); });
}

} // namespace practice
