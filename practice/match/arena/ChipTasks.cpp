/*
 * Counts what one pilot does and suffers, and turns it into bonuses for his titan. The constructor
 * installs the chips and listens for losses and seconds. OnLoss and PassSecond translate these
 * into conditions for Count, which moves the progress of the matching tasks and calls Grant
 * whenever a mark is reached. The records are shared with the titan's own record, so its progress
 * changes with them.
 */
#include "practice/match/arena/ChipTasks.h"

#include "practice/match/arena/Chips.h"
#include "practice/match/titan/Titans.h"

#include "data/StaticDataManager.h"

#include "common_generated.h"
#include "titan_generated.h"

namespace practice {

// His titan must have been spawned already, since it is looked up by the uid in his record.
// Without an active page nothing is listened to.
ChipTasks::ChipTasks(Match& match, Person* person)
    : match(match), pilot(person->fighter), titan(match.The<Titans>().all.At(pilot.record->spawnTitan->uid)) {
    const PilotPM& owned = *person->account.pilot;
    const Shared<PilotTitanChipMainboardPM> page = ActiveChipPage(owned);
    if (!page) return;
    for (const int32_t uid : *page->taskChips) {
        if (const Shared<PilotTitanChipPM> chip = owned.titanChips.Get(uid)) Install(*chip);
    }
    match.died.Add(this, [this](Fighter& dead, const Blow& blow) { OnLoss(dead, blow, false); });
    match.The<Titans>().destroyed.Add(this,
                                      [this](Titan&, Fighter& pilot, const Blow& blow) { OnLoss(pilot, blow, true); });
    match.secondPassed.Add(this, &ChipTasks::PassSecond);
}

void ChipTasks::Install(const PilotTitanChipPM& owned) {
    Task task{.chip = StaticDataManager::instance().TryGetTitanChip(owned.rid)};
    for (const fbs::TFxTitanChipTaskPlus* level : Each(task.chip->LevelTaskPlus())) {
        // The last level reached wins, so the rows must rise by experience: with levels from 0,
        // 100 and 300, a chip with 150 gets the second.
        if (level->MinExp() <= owned.exp) task.level = level;
    }
    // A mark below 1 would never use up any progress in Count, so such a chip is not installed.
    if (!task.level || task.chip->TaskChipConditionValue() < 1) return;
    task.record = MakeShared<TaskChipInvokePM>(
        TaskChipInvokePM{.rid = owned.rid, .overlayMax = task.level->MaxOverlayCount(), .level = task.level->Level()});
    // If the titan does not accept the record, the chip gives no first bonus and counts nothing.
    if (!titan.record->taskChipInvoke.Add(owned.rid, task.record)) return;
    Grant(task.level->InitPlus());
    tasks.push_back(task);
}

void ChipTasks::OnLoss(const Fighter& loser, const Blow& blow, bool ofTitan) {
    // His own loss comes first, so if he is also the attacker it does not count as a kill.
    if (&loser == &pilot) {
        Count(ofTitan ? TitanDead : PlayerDead, 1);
        Count(SelfDead, 1);
    } else if (blow.attacker == &pilot) {
        Count(ofTitan ? KillTitan : KillPlayer, 1);
        Count(KillEnemy, 1);
    }
}

void ChipTasks::PassSecond() {
    // The damage total only grows in the record of the fighter, so the step since the last second
    // is counted: from 300 to 450 it is 150.
    Count(DoDamage, pilot.damageDealt - std::exchange(damageDealt, pilot.damageDealt));
    const int32_t strengthNow = titan.pilot ? titan.record->hp + titan.record->shield : 0;
    const Vec3 before = std::exchange(place, pilot.Position());
    // Here strength is still that of a second ago, so he must have been in the titan then and now,
    // and the way to it on foot does not count. This must stay before the exchange below.
    if (strength > 0 && titan.pilot) Count(Movement, ToInteger(std::round(glm::distance(before, place))));
    // From 1000 to 700 this counts 300. A gain gives a negative amount, which Count passes over.
    Count(GotDamage, std::exchange(strength, strengthNow) - strengthNow);
}

void ChipTasks::Count(Condition condition, int32_t amount) {
    for (const Task& task : tasks) {
        TaskChipInvokePM& record = *task.record;
        if (amount <= 0 || task.chip->TaskChipConditionType() != condition) continue;
        const int32_t mark = task.chip->TaskChipConditionValue();
        // What is left over carries on: with a mark of 100, a progress of 80 and 150 more, two
        // bonuses are granted and 30 remain.
        for (record.taskProgress += amount; record.taskProgress >= mark && record.overlay < record.overlayMax;) {
            record.taskProgress -= mark;
            ++record.overlay;
            Grant(task.level->InvokePlus());
        }
        // The ring stays full.
        if (record.overlay >= record.overlayMax) record.taskProgress = mark;
        match.The<Titans>().Tell(titan);
    }
}

void ChipTasks::Grant(Row<fbs::TFxTitanChipTask> plus) {
    titan.bonuses.Add(plus->Effect());
    titan.Tune();
}

} // namespace practice
