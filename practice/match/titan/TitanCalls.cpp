/*
 * Equips the fighters of the match with a titan when it is made, then gathers energy for them from
 * the passing seconds, deaths and destroyed titans. A command of the client ends in Summon, which
 * spends the energy, renews the fighter's titan and boards him. The titan is found by the uid in
 * his record's spawnTitan, and the same one comes again at each call.
 */
#include "practice/match/titan/TitanCalls.h"

#include "practice/match/Commands.h"
#include "practice/match/arena/Chips.h"

#include "data/StaticDataManager.h"
#include "protocol/Quantisers.h"

#include "battle_generated.h"
#include "economy_generated.h"
#include "titan_generated.h"

namespace practice {

namespace {

void AnswerSummons(Match& match, Fighter& sender, const fb::CMD_SUMMON_TITAN_Data& command) {
    // His last upload is some frames old.
    constexpr float reach = 10;
    const Vec3 wished = compressed_64bit_postion().FromI64ToVector(command.Position());
    // A wish 6 away is granted; one 12 away brings the titan down where the server has him.
    const Vec3 place = glm::distance(wished, sender.Position()) < reach ? wished : sender.Position();
    match.The<TitanCalls>().Summon(sender, place, command.Quat());
}

// With his chips, and what a video or gold has bought him for this match: another second weapon, or a bonus.
Titan& AddPersonsTitan(Match& match, Account& account) {
    const StaticDataManager& data = StaticDataManager::instance();
    // Taken out of the account as it is read, so that it is spent on one titan only.
    const Row supply = data.getAdvertisement(std::exchange(account.player->advSupplyBuffRId, 0));
    if (supply) account.player.Tell();
    // So that he sees it among his buffs.
    account.fightPlayer->advSupplyBuffRId = supply->SupplyID();
    TitanKit kit = TitanKit::Of(account);
    if (data.TryGetTFTitanFirearm(supply->SupplyID())) {
        // The first weapon stays: the last makes room if there are several, and a kit of one just
        // gains a second.
        if (kit.weapons.size() > 1) kit.weapons.pop_back();
        kit.weapons.push_back({supply->SupplyID()});
    }
    kit.bonuses = BonusesOfChips(*account.pilot);
    if (supply->Effect()) kit.bonuses.Add(*supply->Effect());
    return match.The<Titans>().Add(kit);
}

} // namespace

TitanCalls::TitanCalls(Match& match, Row<fbs::TitanGenericConfig> config)
    : match(match), titans(match.The<Titans>()), config(config) {
    for (auto& [uid, fighter] : match.fighters) Equip(fighter);
    OnCommand(match, fb::CMDType::SUMMON_TITAN, AnswerSummons);
    match.secondPassed.Add(this, [this] {
        // The parameters hide the fields of the same names and are not captured, hence this->.
        for (auto& [uid, fighter] : this->match.fighters) GiveEnergy(fighter, this->config->TitanEnergyTime());
    });
    match.died.Add(this, [this](Fighter& dead, const Blow& blow) {
        if (blow.attacker && blow.attacker != &dead) GiveEnergy(*blow.attacker, this->config->TitanEnergyMan());
    });
    titans.destroyed.Add(this, [this](Titan&, Fighter& pilot, const Blow& blow) {
        if (blow.attacker && blow.attacker != &pilot) GiveEnergy(*blow.attacker, this->config->TitanEnergyTitan());
    });
}

Titan& TitanCalls::Equip(Fighter& fighter) {
    Titan& titan = fighter.person ? AddPersonsTitan(match, fighter.person->account)
                                  : titans.Add(TitanKit::OfBot(fighter.record->aiRId));
    titans.Assign(titan, fighter);
    return titan;
}

void TitanCalls::GiveEnergy(Fighter& fighter, int32_t amount) {
    int32_t& energy = fighter.record->titanEnergy;
    if (titans.DrivenBy(fighter) || energy >= config->TitanEnergy()) return;
    if (const Titan* his = titans.all.Find(fighter.record->spawnTitan->uid)) {
        amount = his->bonuses.Raise(&fbs::TFxTitanConfig::PilotAttributeSummonTitanEnergyRecoverEnum, amount);
    }
    // Stops at the price of a titan: at 95 of 100, a gain of 10 adds 5.
    energy += std::min(amount, config->TitanEnergy() - energy);
    match.news.OfPlayer(fighter.Uid());
}

void TitanCalls::Summon(Fighter& fighter, Vec3 position, int32_t packedRotation) {
    Titan* titan = titans.all.Find(fighter.record->spawnTitan->uid);
    if (!titan || fighter.record->titanEnergy < config->TitanEnergy() || !Titans::CanBoard(fighter)) return;
    // Spent only once nothing checked here stands in the way, so a call turned away costs nothing.
    fighter.record->titanEnergy = 0;
    titan->Renew();
    titan->Put(position, packedRotation);
    titans.Board(fighter, *titan);
}

} // namespace practice
