/*
 * Finds the page of chips that is active on a person's chosen titan, and adds up the bonuses of
 * its attack and defence chips. Task chips are left to ChipTasks, which uses the same page.
 */
#include "practice/match/arena/Chips.h"

#include "data/StaticDataManager.h"

#include "common_generated.h"
#include "titan_generated.h"

namespace practice {

using namespace varno;

Shared<PilotTitanChipMainboardPM> ActiveChipPage(const PilotPM& owned) {
    const Shared<PilotTitanPM> chosen = owned.titans.Get(owned.activeTitan);
    return chosen ? chosen->mainboards.Get(chosen->activeMainboard) : nullptr;
}

Bonuses BonusesOfChips(const PilotPM& owned) {
    Bonuses bonuses;
    const Shared<PilotTitanChipMainboardPM> page = ActiveChipPage(owned);
    if (!page) return bonuses;
    for (const IntList* uids : {&page->attackChips, &page->defenceChips}) {
        for (const int32_t uid : **uids) {
            const Shared<PilotTitanChipPM> chip = owned.titanChips.Get(uid);
            // A page holds uids only, so one whose chip he does not own is passed over.
            if (!chip) continue;
            Row<fbs::TFxTitanChipAttribute> reached;
            for (const auto* level :
                 Each(StaticDataManager::instance().TryGetTitanChip(chip->rid)->LevelAttributePlus())) {
                // Later rows replace earlier ones, so they must rise by experience. With rows from
                // 0, 50 and 200, a chip with 120 counts by the second alone, not by the sum of
                // both.
                if (level->MinExp() <= chip->exp) reached = level->AttributePlus();
            }
            bonuses.Add(reached->Effect());
        }
    }
    return bonuses;
}

} // namespace practice
