/*
 * Moves amounts in and out of a player's balances and reports some of the movements to the
 * challenge tasks. Charge and Credit both reach the balance through Purse. Exchange joins the two,
 * paying with one kind and receiving the other at the rate stored with the player.
 */
#include "practice/lobby/Money.h"

#include "practice/Lessons.h"
#include "practice/Refuse.h"

#include "data/StaticDataManager.h"
#include "practice/lobby/Tasks.h"
#include "protocol/ParseMessage.h"

#include "economy_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

namespace practice {

namespace {

// Gives a reference into the account, so that the caller changes the balance itself. Two kinds
// have fields of their own; the rest share chipMap under their rid.
int32_t& Purse(Account& account, int32_t cashType) {
    const Row config = StaticDataManager::instance().GetGameConfig();
    if (cashType == config->Cash1RId()) return account.player->cash1;
    if (cashType == config->Cash2RId()) return account.player->cash2;
    return account.player->chipMap[cashType];
}

void Exchange(Account& account, int32_t gold) {
    pb::ExchangeRateDTO rates;
    // A gold of 0 or less must stop here, since Charge only compares it with what is held.
    if (!ParseMessage(*account.player->exchangeRate, rates) || rates.cash1exchangetocash2rate() <= 0 || gold <= 0) {
        return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
    }
    const Row config = StaticDataManager::instance().GetGameConfig();
    // When Charge fails, it has already told him why. At a rate of 10, 30 gold become 300 of the
    // other kind.
    if (!Charge(account, config->Cash1RId(), gold)) return;
    Credit(account, config->Cash2RId(), gold * rates.cash1exchangetocash2rate());
    account.player.Tell();
}

} // namespace

bool Charge(Account& account, int32_t cashType, int32_t count) {
    const Row config = StaticDataManager::instance().GetGameConfig();
    // Exactly enough is enough: 50 held against a price of 50 leaves 0. When he is short, nothing
    // is taken.
    if (int32_t& held = Purse(account, cashType); held >= count) {
        held -= count;
        if (cashType == config->Cash1RId()) Count(account, pb::CHALLENGE_TASK_CONSUME_CASH1, count);
        if (cashType == config->Cash2RId()) Count(account, pb::CHALLENGE_TASK_CONSUME_CASH2, count);
        return true;
    }
    Refuse(account, cashType == config->Cash1RId()   ? &fbs::ErrorMapping::LackGoldRecharge
                    : cashType == config->Cash2RId() ? &fbs::ErrorMapping::LackSilver
                                                     : &fbs::ErrorMapping::NoCurrency);
    return false;
}

void Credit(Account& account, int32_t cashType, int32_t count) {
    Purse(account, cashType) += count;
    if (cashType == StaticDataManager::instance().GetGameConfig()->Cash2RId())
        Count(account, pb::CHALLENGE_TASK_GAIN_CASH2, count);
}

void LearnExchange(GameServer& server) {
    server.On(fb::VarnoChannel::TF_CASH1_EXCHANGE_CASH2, [&server](Client& client, const std::string& payload) {
        pb::Cash1ExchangeCash2Param param;
        if (ParseMessage(payload, param)) Exchange(server.AccountOf(client), param.cash1toexchange());
    });
}

} // namespace practice
