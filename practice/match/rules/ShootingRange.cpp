/*
 * Sets up the lesson on the shooting range from the first tutorial row: the person and the dummies
 * get their places, directions and health, and the listed things are laid out. From then on a
 * check each second gives the person new rounds when his backpack has none for the firearm in his
 * hand. The match must already hold one person and as many others as the row lists, which is the
 * number that PlayersOnTheRange answers.
 */
#include "practice/match/Rules.h"
#include "practice/match/rules/belongings/Backpack.h"
#include "practice/match/rules/fighting/Firearm.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"

namespace practice {

namespace {

Vec3 VectorOfRow(Row<fbs::TResVec3> row) { return {row->X(), row->Y(), row->Z()}; }

void PutOnTheRange(Fighter& fighter, Row<fbs::TResVec3> place, Row<fbs::TResVec3> view, int32_t hp) {
    // The table gives a direction, the fighter wants degrees around the vertical: (0, 0, 1)
    // becomes 0 and (1, 0, 0) becomes 90.
    fighter.Put(VectorOfRow(place), glm::degrees(std::atan2(view->X(), view->Z())));
    fighter.record->gameStatus = 1;
    fighter.record->hp = hp;
}

// However often he misses, he can finish his lesson.
void RestockRounds(Match& match, Fighter& person) {
    const std::optional<Firearm> firearm = Firearm::Of(person.WeaponInHand() ? person.WeaponInHand()->rid : 0);
    // Rounds still in the magazine do not count here, so he gets new ones while he can still
    // shoot.
    if (firearm && firearm->bulletRid && CountInBackpack(person, firearm->bulletRid) == 0) {
        Pack(match, person, firearm->Boxes(2));
    }
}

} // namespace

int32_t PlayersOnTheRange() {
    // The 1 is the person himself.
    return 1 + static_cast<int32_t>(Each(StaticDataManager::instance().getTutorialInfo(1)->BotSpawnList()).size());
}

void RuleShootingRange(Match& match) {
    const Row range = StaticDataManager::instance().getTutorialInfo(1);
    Fighter& person = match.people.front()->fighter;
    PutOnTheRange(person, range->PlayerSpawnPoint(), range->PlayerSpawnDir(), range->PlayerInitialHP());
    // An infinite time never passes, so this protection does not run out during the lesson.
    person.safeUntil = std::numeric_limits<float>::infinity();
    match.scene.isHostPlayerSpawned = true;

    uint32_t placed = 0;
    for (auto& [uid, fighter] : match.fighters) {
        if (fighter.person) continue;
        // Each bot uses up one entry of the list, in the order of the fighters, so there must not
        // be more bots than entries.
        const Row dummy = Each(range->BotSpawnList())[placed++];
        PutOnTheRange(fighter, dummy->Pos(), dummy->Dir(), range->BotInitialHP());
    }
    for (const fbs::TResSpawnItem* item : Each(range->ItemSpawnList())) {
        match.The<Loot>().Lay({item->Id(), item->Count()}, VectorOfRow(item->Pos()));
    }
    match.secondPassed.Add(&match, [&match, &person] { RestockRounds(match, person); });
}

} // namespace practice
