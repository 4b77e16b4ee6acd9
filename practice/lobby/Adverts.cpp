/*
 * Answers four requests about adverts: a supply for either kind of fight, money for a video, and
 * the second half of a doubled fight reward. The checks come first and end in a refusal, then the
 * account is changed, and the client is told last. Only a supply can be had for cash instead of a
 * video, and CountVideo runs where no cash was paid.
 */
#include "practice/Calendar.h"
#include "practice/DrawByWeight.h"
#include "practice/Lessons.h"
#include "practice/Refuse.h"
#include "practice/lobby/Money.h"

#include "data/StaticDataManager.h"
#include "practice/lobby/Tasks.h"
#include "protocol/ParseMessage.h"

#include "economy_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

namespace practice {

namespace {

// The types of AdvertisementSupply.
enum class SupplyFor { BattleRoyale = 11, Titans };

// By their weights. 0 when there is none.
int32_t DrawSupply(SupplyFor family) {
    std::vector<Row<fbs::AdvertisementSupply>> supplies;
    for (const auto& [rid, row] : StaticDataManager::instance().getAdvertisementMap()) {
        if (SupplyFor(row->Type()) == family) supplies.push_back(row);
    }
    return DrawByWeight(supplies)->Rid();
}

void GiveSupply(Account& account, SupplyFor family, bool useCash) {
    const int32_t drawn = DrawSupply(family);
    if (!drawn) return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
    if (!useCash && !account.adverts->advData->supplytoggle()) {
        return Refuse(account, &fbs::ErrorMapping::AdvertisementClosed);
    }
    const Row config = StaticDataManager::instance().GetGameConfig();
    // A charge that fails ends the request here, before the supply he already holds is replaced.
    if (useCash && !Charge(account, config->Cash1RId(), config->BattleSupplyGoldCost())) return;
    if (!useCash) CountVideo(account);

    // A reference, since the draw must be written into the model itself and Tell is given that
    // same field. A supply still held is overwritten.
    int32_t& held = family == SupplyFor::Titans ? account.player->advSupplyBuffRId : account.player->advSupplyRId;
    held = drawn;
    account.player.Tell(held);
}

void PayForVideo(Account& account) {
    auto& adverts = account.adverts;
    const pb::AdvDataDTO& terms = *adverts->advData;
    // Read once, so that the check and the next waiting time start from the same moment. With an
    // interval of 60, a video paid at 1000 allows the next at 1060, while 1059 is still refused.
    const auto now = SecondsNow();
    if (!terms.toggle()) return Refuse(account, &fbs::ErrorMapping::AdvertisementClosed);
    if (adverts->advDailyCount >= terms.dailylimit())
        return Refuse(account, &fbs::ErrorMapping::AdvertisementTimesFull);
    if (now < adverts->advNextTime) return Refuse(account, &fbs::ErrorMapping::AdvertisementCD);

    Credit(account, terms.cashtype(), terms.count());
    CountVideo(account);
    account.player.Tell();

    // The pack only reports what Credit has already added. Filling it gives nothing more.
    pb::GoodsExchangePackDTO pack;
    pb::GoodsExchangeDTO& goods = *pack.add_goods();
    goods.set_rid(terms.cashtype());
    goods.set_count(terms.count());
    ++adverts->advDailyCount;
    adverts->advNextTime = now + terms.interval();
    adverts->advResultTrigger = pack;
    adverts.Tell(adverts->advResultTrigger);
}

void DoubleFightReward(Account& account) {
    auto& player = account.player;
    if (player->advFightRewardCash2 <= 0) return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
    const int32_t silverRid = StaticDataManager::instance().GetGameConfig()->Cash2RId();
    // The amount is taken and replaced by -1 in one step, so a second request fails the check
    // above. With 250 waiting, he is credited 250 once.
    Credit(account, silverRid, std::exchange(player->advFightRewardCash2, -1));
    CountVideo(account);
    player.Tell();
}

} // namespace

void LearnAdverts(GameServer& server) {
    using enum fb::VarnoChannel;
    using Payload = const std::string&;
    server.On(E_GAIN_ADV_VARNO_FIGHT_SUPPLY, [&](Client& client, Payload payload) {
        pb::GainAdvVarnoFightSupplyParam param;
        if (ParseMessage(payload, param))
            GiveSupply(server.AccountOf(client), SupplyFor::BattleRoyale, param.usecash());
    });
    server.On(E_GAIN_ADV_TITAN_FIGHT_SUPPLY, [&](Client& client, Payload payload) {
        pb::GainAdvTitanFightSupplyParam param;
        if (ParseMessage(payload, param)) GiveSupply(server.AccountOf(client), SupplyFor::Titans, param.usecash());
    });
    // These two requests are told apart by their channel alone, so their payload is not read.
    server.On(E_GAIN_ADV_REWARD, [&](Client& client, Payload) { PayForVideo(server.AccountOf(client)); });
    server.On(E_GAIN_ADV_DOUBLE_FIGHT_REWARD,
              [&](Client& client, Payload) { DoubleFightReward(server.AccountOf(client)); });
}

} // namespace practice
