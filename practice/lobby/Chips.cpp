/*
 * Handles the chips of titans: laying them out on pages, feeding some to another, and rolling for
 * new ones. The chips themselves are in titanChips, while the pages hold only their uids, so a
 * chip that is used up has to go from both. Feeding and rolling first check all that could make
 * them fail, then take chips or payment, and only then give something for it. The client is told
 * after the model has changed.
 */
#include "practice/Calendar.h"
#include "practice/DrawByWeight.h"
#include "practice/Lessons.h"
#include "practice/OnRequest.h"
#include "practice/Refuse.h"
#include "practice/lobby/Goods.h"
#include "practice/lobby/Money.h"

#include "data/StaticDataManager.h"
#include "practice/lobby/Tasks.h"

#include "economy_generated.h"
#include "titan_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

#include <algorithm>
#include <cmath>
#include <set>

namespace practice {

namespace {

constexpr int32_t drawsOfMassRoll = 10;

// ---- Pages

Shared<PilotTitanChipMainboardPM> PageOf(Account& account, const auto& param) {
    const Shared<PilotTitanPM> titan = account.pilot->titans.Get(param.titanuid());
    // Null when the titan or the page is unknown. The three callers have different messages, but
    // each names both uids alike.
    return titan ? titan->mainboards.Get(param.mainboarduid()) : nullptr;
}

void InstallChips(Account& account, const pb::InstallTitanChipParam& param) {
    const Shared<PilotTitanChipMainboardPM> page = PageOf(account, param);
    if (!page) return;
    // Uids that the account does not own are dropped without a refusal, and the others keep their
    // order: 12, 99, 15 becomes 12, 15 when there is no chip 99.
    const auto owned = [&](const auto& uids) {
        std::vector<int32_t> kept(uids.begin(), uids.end());
        std::erase_if(kept, [&](int32_t uid) { return !account.pilot->titanChips.Contains(uid); });
        return kept;
    };
    // The three lists are replaced, not added to, so an empty list in the request clears that part
    // of the page.
    page->attackChips = owned(param.attackchipuids());
    page->defenceChips = owned(param.defencechipuids());
    page->taskChips = owned(param.taskchipuids());
    account.pilot.Tell();
}

void RenamePage(Account& account, const pb::RenameTitanChipMainboardParam& param) {
    // An unknown page changes nothing, but the model is told all the same, so the client gets the
    // state as it stands.
    if (const Shared<PilotTitanChipMainboardPM> page = PageOf(account, param)) page->name = param.name();
    account.pilot.Tell();
}

void ActivatePage(Account& account, const pb::ActiveTitanChipMainboardParam& param) {
    // That the page was found also proves that the titan exists, so the second lookup of him can
    // be used unchecked.
    if (PageOf(account, param)) account.pilot->titans.Get(param.titanuid())->activeMainboard = param.mainboarduid();
    account.pilot.Tell();
}

// ---- Feeding

Row<fbs::TFxTitanChip> KindOf(const PilotTitanChipPM& chip) {
    return StaticDataManager::instance().TryGetTitanChip(chip.rid);
}

// A chip is full at the highest threshold of either list of levels: with 0, 100, 300 in one and 0,
// 250 in the other, that is 300. A kind without any levels gives 0, so FeedChip takes such a chip
// for full.
int32_t MaxExpOf(const PilotTitanChipPM& chip) {
    int32_t most = 0;
    for (const auto* level : Each(KindOf(chip)->LevelAttributePlus())) most = std::max(most, level->MinExp());
    for (const auto* level : Each(KindOf(chip)->LevelTaskPlus())) most = std::max(most, level->MinExp());
    return most;
}

void TakeChipAway(Account& account, int32_t uid) {
    account.pilot->titanChips.Remove(uid);
    // Goes through the pages of all titans, since the same chip may be listed on several.
    for (const auto& [titanUid, titan] : account.pilot->titans) {
        for (const auto& [pageUid, page] : titan->mainboards) {
            for (IntList* list : {&page->attackChips, &page->defenceChips, &page->taskChips}) {
                // The list is copied, and assigned only if the uid was in it, so the others are
                // left untouched.
                if (std::vector<int32_t> left = **list; std::erase(left, uid) > 0) *list = left;
            }
        }
    }
}

void FeedChip(Account& account, const pb::LevelUpTitanChipParam& param) {
    const Elements<PilotTitanChipPM>& chips = account.pilot->titanChips;
    const Shared<PilotTitanChipPM> target = chips.Get(param.targetchipuid());
    // A set, so that a chip named twice is eaten and counted once: 5, 5, 8 feeds 5 and 8.
    const std::set<int32_t> dead(param.deadchipuids().begin(), param.deadchipuids().end());
    // The target must not be among its own food, or it would be removed while it is being raised.
    const auto isFood = [&](int32_t uid) { return chips.Contains(uid) && uid != param.targetchipuid(); };
    // Tested for the whole set before the first chip is taken, so one wrong uid refuses the
    // request and costs nothing.
    if (!target || !std::ranges::all_of(dead, isFood)) return Refuse(account, &fbs::ErrorMapping::NoChipGoToAccess);
    if (target->exp >= MaxExpOf(*target)) return Refuse(account, &fbs::ErrorMapping::ChipLevelMax);

    float gain = 0;
    for (const int32_t uid : dead) {
        // This pointer keeps the chip alive after TakeChipAway has removed it from the account.
        const Shared<PilotTitanChipPM> food = chips.Get(uid);
        const Row kind = KindOf(*food);
        // A chip is worth its own fixed amount and a share of what it was fed: 100 and 250 at a
        // factor of 0.8 make 300.
        gain += static_cast<float>(kind->SelfExp()) + static_cast<float>(food->exp) * kind->ExpTransformFactor();
        TakeChipAway(account, uid);
    }
    // Rounded up once, after adding: two gains of 10.4 make 21, not 22. What goes beyond the
    // maximum is lost, so 950 and a gain of 120 stop at 1000.
    target->exp = std::min(MaxExpOf(*target), target->exp + ToInteger(std::ceil(gain)));
    account.pilot.Tell(target->exp);
    Count(account, pb::CHALLENGE_TASK_TITAN_CHIP_LEVELUP, 1);
    account.player.Tell();
}

// ---- Rolling

// By their weights. None when there is nothing in the pool.
Row<fbs::ChipDrop> DrawDrop(int32_t poolId) {
    return DrawByWeight(Each(StaticDataManager::instance().TryGetChipDropLib(poolId)->Drops()));
}

// Tells the player itself why it refuses, so the caller has only to stop. When both limits apply,
// the used-up count decides which error he sees.
bool PayWithVideo(Account& account) {
    const Row config = StaticDataManager::instance().getTFxTitanConfig();
    // With a limit of 3, the counts 0, 1 and 2 still pass.
    const bool areUsedUp = account.pilot->advRollChipCount >= config->RollTitanChipAdvCount();
    if (areUsedUp || SecondsNow() < account.pilot->advRollChipNextTime) {
        Refuse(account, areUsedUp ? &fbs::ErrorMapping::AdvertisementTimesFull : &fbs::ErrorMapping::AdvertisementCD);
        return false;
    }
    ++account.pilot->advRollChipCount;
    CountVideo(account);
    account.pilot->advRollChipNextTime = SecondsNow() + config->RollTitanChipAdvCooldown();
    return true;
}

// True only once the price is paid. A type it does not know gives false, so nothing is rolled for
// it.
bool PayForRoll(Account& account, int32_t rollType) {
    const Row config = StaticDataManager::instance().getTFxTitanConfig();
    const Row game = StaticDataManager::instance().GetGameConfig();
    switch (rollType) {
    case pb::ROLLCHIP_CASH2SINGLE:
        return Charge(account, game->Cash2RId(), config->RollTitanChipCash2SinglePrice());
    case pb::ROLLCHIP_CASH2MASS:
        return Charge(account, game->Cash2RId(), config->RollTitanChipCash2MassPrice());
    case pb::ROLLCHIP_CASH1SINGLE:
        return Charge(account, game->Cash1RId(), config->RollTitanChipCash1SinglePrice());
    case pb::ROLLCHIP_CASH1MASS:
        return Charge(account, game->Cash1RId(), config->RollTitanChipCash1MassPrice());
    case pb::ROLLCHIP_CASH2ADV:
        return PayWithVideo(account);
    default:
        return false;
    }
}

void RollChips(Account& account, const pb::RollTitanChipParam& param) {
    const int32_t type = param.rolltype();
    const Row config = StaticDataManager::instance().getTFxTitanConfig();
    const bool isGold = type == pb::ROLLCHIP_CASH1SINGLE || type == pb::ROLLCHIP_CASH1MASS;
    const bool isMass = type == pb::ROLLCHIP_CASH1MASS || type == pb::ROLLCHIP_CASH2MASS;
    // Every type that is not gold, the video among them, draws from the Cash2 pool.
    const int32_t poolId = isGold ? config->RollTitanChipCash1Lib() : config->RollTitanChipCash2Lib();
    // A trial draw whose result is thrown away. It finds an empty pool before the player has paid
    // for it.
    if (!DrawDrop(poolId)) return Refuse(account, &fbs::ErrorMapping::NotYetOpen);
    if (!PayForRoll(account, type)) return;

    pb::GoodsExchangePackDTO pack;
    // One payment covers all ten draws of a mass roll. Each is made afresh from the full pool, so
    // the same item can come up again.
    for (int32_t i = 0; i < (isMass ? drawsOfMassRoll : 1); ++i) {
        const Row drop = DrawDrop(poolId);
        Give(account, pack, drop->ItemRId(), drop->Count());
    }
    // Counted by the request, not by the draw: a mass roll adds 1 here, just like a single one.
    Count(account, pb::DAILYTASK_BUY_TITAN_CHIP_CHEST, 1);
    Count(account, pb::CHALLENGE_TASK_BUY_TITAN_CHIP_CHEST, 1);
    account.player.Tell();
    account.pilot.Tell(&PilotPM::rollChipsRewardsTrigger, true, pack);
}

} // namespace

void LearnChips(GameServer& server) {
    using enum fb::VarnoChannel;
    OnRequest<pb::InstallTitanChipParam>(server, TF_INSTALL_TITAN_CHIP, InstallChips);
    OnRequest<pb::RenameTitanChipMainboardParam>(server, TF_RENAME_TITAN_CHIP_MAINBOARD, RenamePage);
    OnRequest<pb::ActiveTitanChipMainboardParam>(server, TF_ACTIVE_TITAN_CHIP_MAINBOARD, ActivatePage);
    OnRequest<pb::LevelUpTitanChipParam>(server, TF_LEVELUP_TITAN_CHIP, FeedChip);
    OnRequest<pb::RollTitanChipParam>(server, TF_ROLL_TITAN_CHIP, RollChips);
}

} // namespace practice
