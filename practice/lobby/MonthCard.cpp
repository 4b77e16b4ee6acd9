/*
 * Turns a card into gold for whole days and a lent pilot. monthCardEnd is the first day that the
 * card no longer covers, and monthCardPaid the first one not yet put aside; CountMonthCardDown
 * moves the second towards the first, so that repeating it on the same day adds nothing. Purchase,
 * payout and the client's question all call it first.
 */
#include "practice/lobby/MonthCard.h"

#include "practice/Account.h"
#include "practice/Calendar.h"
#include "practice/Lessons.h"
#include "practice/lobby/Loadout.h"

#include "data/StaticDataManager.h"

#include "economy_generated.h"
#include "varno_channels_generated.h"

namespace practice {

namespace {

int32_t DaysToRenew() { return CardOnOffer()->DiscountTime() - CardOnOffer()->LengthOfTime(); }

void TakeLentPilotBack(Account& account) {
    auto& player = account.player;
    const int32_t lent = CardOnOffer()->AgentID();
    if (player->equipAgent == lent && !OwnsAgent(account, lent)) player->equipAgent = FirstAgent(account);
}

void PayDaysOfGold(Account& account) {
    CountMonthCardDown(account);
    auto& player = account.player;
    // After a second touch there is nothing left, and nothing to complain about.
    player->cash1 += std::exchange(player->mvpRewardCount, 0) * CardOnOffer()->GoldDay();
    player.Tell();
}

} // namespace

Row<fbs::Mvp> CardOnOffer() {
    for (const auto& [rid, card] : StaticDataManager::instance().getMvpMap()) {
        if (card->Discount() != 1) return card;
    }
    return {};
}

void GiveMonthCard(Account& account, Row<fbs::Mvp> card) {
    // Days of an old card that are not yet put aside are counted before its dates are overwritten;
    // otherwise they would be lost.
    CountMonthCardDown(account);
    if (account.monthCardEnd <= Today()) account.monthCardEnd = account.monthCardPaid = Today();
    account.monthCardEnd += card->LengthOfTime();
    account.player->cash1 += card->Gold();
    CountMonthCardDown(account);
}

void CountMonthCardDown(Account& account) {
    if (!account.monthCardEnd) return;
    auto& player = account.player;
    // Bought on day 100 for 30 days, a card ends at 130. Day 100 puts 1 aside, a next visit on day
    // 103 adds 104 - 101 = 3, and after day 129 this stays at 130, so the sum is 30.
    const int32_t due = std::min(Today() + 1, account.monthCardEnd);
    player->mvpRewardCount += due - std::exchange(account.monthCardPaid, due);
    player->mvpDiscountRemainTime = std::max(0, (account.monthCardEnd + DaysToRenew()) * secondsADay - SecondsNow());
    // Depends on the remaining time set just above.
    if (!PilotOfMonthCard(account)) TakeLentPilotBack(account);
}

int32_t PilotOfMonthCard(Account& account) {
    // The remaining time includes the days for renewal: if there are 7 of them, the card itself
    // runs only while more than 7 days are left.
    return account.player->mvpDiscountRemainTime > DaysToRenew() * secondsADay ? CardOnOffer()->AgentID() : 0;
}

void LearnMonthCard(GameServer& server) {
    using enum fb::VarnoChannel;
    using Payload = const std::string&;
    server.On(E_MVP_FETCH, [&server](Client& client, Payload) {
        Account& account = server.AccountOf(client);
        CountMonthCardDown(account);
        account.player.Tell(account.player->mvpDiscountRemainTime);
    });
    server.On(E_MVP_REWARD, [&server](Client& client, Payload) { PayDaysOfGold(server.AccountOf(client)); });
}

} // namespace practice
