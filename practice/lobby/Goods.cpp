/*
 * Books a reward on an account and notes it in the pack that the caller passes in. The type of the
 * item decides where it lands, and types without a case of their own go to Credit.
 */
#include "practice/lobby/Goods.h"

#include "data/StaticDataManager.h"
#include "practice/Account.h"
#include "practice/lobby/Money.h"

#include "economy_generated.h"
#include "varno_pb.pb.h"

namespace practice {

namespace {

auto BonusesOfHat(int32_t rid) {
    const Row hat = StaticDataManager::instance().getHatInfo(rid);
    return std::pair(hat->CashRewardAdd(), hat->CashLimitAdd());
}

} // namespace

void Give(Account& account, pb::GoodsExchangePackDTO& pack, int32_t rid, int32_t count) {
    const ItemResInfo* item = StaticDataManager::instance().TryGetItemResInfo(rid);
    // An unknown rid leaves both the pack and the account untouched.
    if (!item) return;
    pb::GoodsExchangeDTO& goods = *pack.add_goods();
    goods.set_rid(rid);
    goods.set_count(count);

    switch (item->type) {
    case EItemResType::AccelerateItem:
        account.pilot->accItems[rid] += count;
        break;
    case EItemResType::PilotChip:
        account.pilot->chips[rid] += count;
        break;
    case EItemResType::TitanChip:
        // Titan chips are records with a uid of their own, so a count of 3 adds three of them.
        for (int32_t i = 0; i < count; ++i) {
            const int32_t uid = account.NewUid();
            account.pilot->titanChips[uid] = MakeShared<PilotTitanChipPM>(PilotTitanChipPM{uid, rid});
        }
        break;
    case EItemResType::Hat:
        account.player->ownedHat[rid] = 1;
        // Pairs compare the cash reward first and the limit on a tie, so (10, 0) beats (5, 500).
        // An equal hat does not replace the best one.
        if (BonusesOfHat(rid) > BonusesOfHat(account.player->bestHat)) account.player->bestHat = rid;
        break;
    case EItemResType::Skill:
        if (std::vector<int32_t> skills = *account.player->skills; !std::ranges::count(skills, rid)) {
            skills.push_back(rid);
            account.player->skills = skills;
        }
        break;
    default:
        Credit(account, rid, count);
    }
    account.pilot.Tell();
}

} // namespace practice
