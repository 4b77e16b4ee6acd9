#include "practice/match/arena/Outfits.h"

#include "practice/match/arena/Arena.h"
#include "practice/match/rules/belongings/Belongings.h"
#include "practice/match/rules/fighting/Firearm.h"
#include "practice/match/titan/Bonuses.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "economy_generated.h"
#include "titan_generated.h"
#include "varno_protocol_generated.h"

namespace practice {

namespace {

void Arm(Match& match, Fighter& pilot, int32_t slot, int32_t rid, int32_t level) {
    pilot.levels[rid] = level;
    if (Firearm::Of(rid)) Give(match, pilot, {rid}, slot);
}

void SetHealth(Fighter& pilot, int32_t level) {
    const Row row = StaticDataManager::instance().getPlayerLevelInfo(std::max(level, 1));
    if (row) pilot.record->hp = pilot.record->maxHp = row->Hp();
}

// Strangers are as experienced as those who meet them, or the arena would be the easier the higher one has risen.
int32_t LevelOfStrangers(const Match& match) {
    int32_t sum = 0;
    for (const auto& person : match.people) sum += person->account.player->level;
    return sum / std::max(static_cast<int32_t>(match.people.size()), 1);
}

// A pilot's armour stops nothing. It gives health, and perhaps speed.
void PutOnArmour(Match& match, Fighter& wearer, const PilotEquipmentPM& armour) {
    const StaticDataManager& data = StaticDataManager::instance();
    wearer.levels[armour.rid] = armour.level;
    wearer.record->equipmentSlot.Get(static_cast<int32_t>(fb::EquipmentType::BODY))->rid = armour.rid;
    Bonuses bonuses;
    for (const fbs::TFxEquipmentAttribute* level : Each(data.TryGetTFEquiped(armour.rid)->LevelAttribute())) {
        if (level->Level() == armour.level) bonuses.Add(level->Effect());
    }
    int32_t& health = wearer.record->maxHp;
    wearer.record->hp = health = bonuses.Raise(&fbs::TFxTitanConfig::PilotAttributeHpEnum, health);
    wearer.pace = bonuses.Raise(&fbs::TFxTitanConfig::PilotAttributeSpeedEnum, 1.0f);
    UpdateGait(match, wearer);
}

} // namespace

void OutfitPerson(Match& match, Person& person) {
    const PilotPM& owned = *person.account.pilot;
    Fighter& pilot = person.fighter;
    const auto& lent = Each(match.The<Arena>().config->TitanHumanBornFirearms());
    for (uint32_t index = 0; const int32_t uid : {owned.firearmSlot1, owned.firearmSlot2}) {
        if (const Shared<PilotFirearmPM> his = owned.pilotFirearms.Get(uid)) {
            Arm(match, pilot, firearmSlots[index], his->rid, his->level);
        } else if (index < lent.size()) {
            Arm(match, pilot, firearmSlots[index], lent[index], 1);
        }
        ++index;
    }
    SetHealth(pilot, person.account.player->level);
    if (const Shared<PilotEquipmentPM> armour = owned.equipments.Get(owned.bodySlot)) {
        PutOnArmour(match, pilot, *armour);
        person.account.fightPlayer->moveVelocityModify = pilot.pace;
    }
    Rearm(pilot);
    // His client asks for the first weapon, and draws it when it hears of the change.
    Hold(match, pilot, 0);
}

void OutfitBot(Match& match, Fighter& bot) {
    // A decent player is worth more than a bot. If both sides had the same ones, his would win nearly always.
    const int32_t leastLevel = match.IsEnemyOfAll(bot) ? 2 : 1;
    std::vector<Row<fbs::AiPlayer>> minds;
    for (const auto& [rid, row] : StaticDataManager::instance().aiPlayerMap) {
        if (row->MatchLevel() >= leastLevel) minds.push_back(row);
    }
    if (minds.empty()) return;
    // In turn, and the best of them is not the same in each match.
    const Row mind = minds[static_cast<size_t>(bot.objID + match.Uid()) % minds.size()];
    bot.record->aiRId = mind->Rid();
    Arm(match, bot, firearmSlots[0], mind->PilotFirearmSlot1(), 1);
    Arm(match, bot, firearmSlots[1], mind->PilotFirearmSlot2(), 1);
    SetHealth(bot, LevelOfStrangers(match));
    Rearm(bot);
}

void Rearm(Fighter& pilot) {
    for (const int32_t slot : firearmSlots) {
        WeaponPM* weapon = pilot.WeaponIn(slot);
        const std::optional<Firearm> firearm = Firearm::In(pilot, slot);
        if (!firearm) continue;
        weapon->rest_ammo = weapon->ammoPerMag = firearm->magazine;
        weapon->total_ammo = firearm->reserve;
        weapon->reloadTime = firearm->reloadSeconds;
        weapon->timeBetweenShots = firearm->secondsBetweenShots;
    }
}

} // namespace practice
