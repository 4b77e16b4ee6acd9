/*
 * Works out what a match is worth and pays it into an account. A reward starts as the bare sum for
 * rank, kills and hat. Only paying it adds the month card's share and cuts it to what the week
 * still allows, so the bare sum can be kept and a later one set against it.
 */
#include "practice/match/rules/ending/Rewards.h"

#include "practice/Account.h"
#include "practice/lobby/Levels.h"
#include "practice/lobby/Money.h"
#include "practice/lobby/MonthCard.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "economy_generated.h"
#include "varno_pb.pb.h"

#include <algorithm>

namespace practice {

using namespace varno;

namespace {

int32_t WithShare(int32_t amount, float share) { return amount + ToInteger(static_cast<float>(amount) * share); }

} // namespace

UpHatInfo HatOf(Account& account) {
    return BonusOfHat(account.player->hatLevel, account.player->bestHat).value_or(UpHatInfo());
}

Reward Reward::For(Account& account, int32_t fightMode, int32_t rank, int32_t kills) {
    const StaticDataManager& data = StaticDataManager::instance();
    const Row config = data.GetFightSceneConfig();
    Row<fbs::RankReward> his;
    // Takes the row with the highest rank that is not beyond his own: with rows for 1, 2, 5 and
    // 10, rank 7 is paid by the row for 5.
    for (const fbs::RankReward* row : Each(fightMode == pb::TEAM_4   ? config->SquadRankReward()
                                           : fightMode == pb::TEAM_2 ? config->DuoRankReward()
                                                                     : config->SoloRankReward())) {
        if (row->Rank() <= rank && row->Rank() > his->Rank()) his = row;
    }
    const int32_t forKills = kills * config->GameKillReward();
    const UpHatInfo hat = HatOf(account);
    Reward reward{.silver = forKills + hat.coinReward, .exp = his->Exp() + forKills + hat.expReward};
    for (const fbs::CashData* cash : Each(his->Cash())) {
        if (cash->CashType() == data.GetGameConfig()->Cash2RId()) reward.silver += cash->Count();
    }
    return reward;
}

Reward Reward::ShareOfMonthCard() const {
    const Row card = CardOnOffer();
    return {WithShare(silver, card->EverySilver()) - silver, WithShare(exp, card->EveryExp()) - exp};
}

Reward Reward::PayTo(Account& account) const {
    const StaticDataManager& data = StaticDataManager::instance();
    // An empty row adds nothing.
    const Row card = account.player->mvpDiscountRemainTime > 0 ? CardOnOffer() : Row<fbs::Mvp>();
    const UpHatInfo hat = HatOf(account);
    const Row config = data.GetFightSceneConfig();
    // The card raises the limit by a share, and the hat's extra comes on top unmultiplied: 1000
    // with a share of 0.5 and a hat of 100 allows 1600.
    const int32_t limit = WithShare(config->WeekSilverLimit(), card->MaxSilverPlus()) + hat.coinLimitPlus;
    const int32_t room = std::max(0, limit - account.player->weeklyEarnCash2);
    const int32_t roomForExp = std::max(0, config->WeekEXPLimit() + hat.expLimitPlus - account.weeklyEarnExp);
    // A negative sum pays nothing rather than taking money back.
    const int32_t due = WithShare(std::max(silver, 0), card->EverySilver());
    // With 950 of 1000 already earned, 80 due pays 50 and counts as limited. So does a sum that
    // just fills the room.
    const Reward paid{std::min(due, room), std::min(WithShare(std::max(exp, 0), card->EveryExp()), roomForExp),
                      due >= room};

    Credit(account, data.GetGameConfig()->Cash2RId(), paid.silver);
    account.player->weeklyEarnCash2 += paid.silver;
    account.weeklyEarnExp += paid.exp;
    GainExperience(account, paid.exp);
    return paid;
}

} // namespace practice
