/*
 * Works out what a person gets for a titan match, pays it, and writes the lines that his client
 * shows. The sum is made of the outcome, the hat, the rank and a part for matches with a late
 * person. It is paid in one go through Reward, and the difference between what was earned and what
 * was paid then serves to correct the month card's share. Who has stood idle gets a result without
 * any pay.
 */
#include "practice/match/arena/ArenaPay.h"

#include "practice/match/arena/Arena.h"
#include "practice/match/arena/Idleness.h"
#include "practice/match/arena/Substitutes.h"
#include "practice/match/rules/ending/Rewards.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "economy_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"

namespace practice {

namespace {

using RewardLines = google::protobuf::RepeatedPtrField<pb::TitanFightRewardDetailDTO>;

constexpr int32_t silverRid = 36002, experienceRid = 36005;

// Adds up all silver entries of a prize and passes over other kinds of cash. A prize without
// silver gives 0.
template<class Prize> int32_t SilverOf(Row<Prize> prize) {
    int32_t silver = 0;
    for (const fbs::CashData* cash : Each(prize->Cash())) silver += cash->CashType() == silverRid ? cash->Count() : 0;
    return silver;
}

// Solo matches have one table for all ranks, while team matches have one for the winners and one
// for the losers. A rank that the table does not list earns 0.
int32_t SilverForRank(const Arena& arena, bool hasWon, int32_t rank) {
    const Row config = arena.config;
    for (const fbs::TitanRankReward* prize : Each(arena.IsSolo() ? config->TitanSoloRankReward()
                                                  : hasWon       ? config->TitanWinRankReward()
                                                                 : config->TitanDefeatRankReward())) {
        if (prize->Rank() == rank) return SilverOf(Row(prize));
    }
    return 0;
}

// Adds two lines for each reason, silver first and then experience, even when a count is 0.
void AddRewardLines(RewardLines& lines, pb::TFX_FightRewardType reason, const Reward& reward) {
    for (const auto& [rid, count] : {std::pair(silverRid, reward.silver), std::pair(experienceRid, reward.exp)}) {
        pb::TitanFightRewardDetailDTO& line = *lines.Add();
        line.set_rid(rid);
        line.set_count(count);
        line.set_detailtype(reason);
    }
}

} // namespace

pb::TitanFightResultDTO PayForTitanMatch(Match& match, Person& person, bool hasWon, int32_t rank) {
    pb::TitanFightResultDTO result;
    result.set_iswin(hasWon);
    result.set_endrank(rank);
    // The scene's id must be a decimal number that fits into 64 bits, or stoll throws.
    result.set_sceneuuid(std::stoll(match.scene.sceneUUId));
    result.set_isshitman(match.The<Idleness>().HasStoodBy(person.fighter));
    // Cleared before the way out for idlers, so that no offer from an earlier match stays with
    // them.
    person.account.player->advFightRewardCash2 = 0;
    if (result.isshitman()) return result;

    const Arena& arena = match.The<Arena>();
    // Every match pays that much experience as well. What the hat adds has no line of its own.
    const UpHatInfo hat = HatOf(person.account);
    const int32_t forOutcome =
        SilverOf(Row(hasWon ? arena.config->TitanWinReward() : arena.config->TitanDefeatReward()));
    // The hat may add different amounts to silver and experience, and this is the only place where
    // the two part. With 100 for the outcome, a hat of 10 and 20, and 30 for the rank, 140 silver
    // and 150 experience are earned.
    const Reward withHat{forOutcome + hat.coinReward, forOutcome + hat.expReward};
    const int32_t forRank = SilverForRank(arena, hasWon, rank);
    // The tables have no prize for it, so he gets that for taking part once more.
    const int32_t forHelping =
        match.The<Substitutes>().PersonCameLate() ? SilverOf(Row(arena.config->TitanDefeatReward())) : 0;
    const Reward earned{withHat.silver + forRank + forHelping, withHat.exp + forRank + forHelping};
    const Reward paid = earned.PayTo(person.account);
    const float forAVideo = StaticDataManager::instance().GetGameConfig()->ApocalypseMechSilverPlus();
    // The part for helping is left out of this offer. With 110 from outcome and hat, 30 for the
    // rank and a factor of 0.5 it is 70. Once the silver is limited there is no offer at all.
    person.account.player->advFightRewardCash2 =
        paid.isLimited ? 0 : ToInteger(static_cast<float>(withHat.silver + forRank) * forAVideo);

    result.set_endcash2(paid.silver);
    result.set_endexp(paid.exp);
    result.set_iscash2weeklymax(paid.isLimited);
    AddRewardLines(*result.mutable_rewarddetail(), pb::TFX_FightRewardType_VICTORY, withHat);
    AddRewardLines(*result.mutable_rewarddetail(), pb::TFX_FightRewardType_RANK, {forRank, forRank});
    if (forHelping > 0) {
        AddRewardLines(*result.mutable_rewarddetail(), pb::TFX_FightRewardType_SUBSTITUTE, {forHelping, forHelping});
    }
    Reward ofTheCard = earned.ShareOfMonthCard();
    // At the limit the card's share is what was paid beyond the earned sum: 140 earned and 150
    // paid leave 10, while 90 paid would give a negative number and so becomes 0.
    if (paid.isLimited) ofTheCard.silver = std::max(0, paid.silver - earned.silver);
    // The week may be full of experience, too.
    if (paid.exp != earned.exp) ofTheCard.exp = std::max(0, paid.exp - earned.exp);
    AddRewardLines(*result.mutable_mvpdetail(), pb::TFX_FightRewardType_NONE, ofTheCard);
    return result;
}

} // namespace practice
