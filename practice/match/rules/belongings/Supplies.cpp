#include "practice/match/rules/belongings/Supplies.h"

#include "practice/Refuse.h"
#include "practice/match/Commands.h"
#include "practice/match/Rules.h"
#include "practice/match/rules/belongings/Backpack.h"
#include "practice/match/rules/belongings/Belongings.h"
#include "practice/match/rules/fighting/Damage.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "economy_generated.h"

namespace practice {

namespace {

// Whatever it says, it ends the client's progress bar.
void AcknowledgeUse(Person& person, bool wasUsed) {
    person.account.fightPlayer->useItem_ACK = wasUsed;
    News::OfOwn(person, person.account.fightPlayer->useItem_ACK);
}

void SetEnergy(Match& match, Person& person, int32_t energy) {
    const Row pilot = StaticDataManager::instance().GetFightSceneConfig()->PlayerInitData();
    person.fighter.energy = std::max(0, std::min(energy, pilot->CMaxEnergy()));
    person.account.fightPlayer->energy = person.fighter.energy;
    News::OfOwn(person);
    UpdateGait(match, person.fighter);
}

void FinishUse(Match& match, Person& person, Row<fbs::Supply> supply) {
    Fighter& user = person.fighter;
    ShowAction(match, user, fb::ClientAction::CLIENT_ACTION_FINISH_USE);
    if (!user.CanAct() || Unpack(match, user, supply->Rid(), 1) == 0) return AcknowledgeUse(person, false);
    const auto ofFull = [&](float share) { return RoundToInt(share * static_cast<float>(user.record->maxHp)); };
    // No further than the client's health bar has promised.
    const int32_t room = ofFull(supply->UseHpLimit()) - user.record->hp;
    if (const int32_t healed = Heal(match, user, std::min(supply->HpPlus() + ofFull(supply->HpPlusTo()), room))) {
        person.account.fightPlayer->hpRecoveryAmount = healed;
        News::OfOwn(person, person.account.fightPlayer->hpRecoveryAmount);
    }
    SetEnergy(match, person, user.energy + supply->EnergyPlus());
    AcknowledgeUse(person, true);
}

void UseSupply(Match& match, Fighter& user, const fb::CMD_USE_ITEM_Data& command) {
    Person* person = user.person;
    if (!person || user.usingSupply.Runs()) return;
    const Row supply = StaticDataManager::instance().GetSupply(command.Rid());
    const auto refuse = [&](auto error) {
        Refuse(person->account, error);
        AcknowledgeUse(*person, false);
    };
    if (!user.CanAct()) return refuse(&fbs::ErrorMapping::UnableToAct);
    if (!supply || !CountInBackpack(user, command.Rid())) return refuse(&fbs::ErrorMapping::ItemNotExist);
    const float health = static_cast<float>(user.record->hp) / static_cast<float>(std::max(user.record->maxHp, 1));
    if (health >= supply->UseHpLimit()) return refuse(&fbs::ErrorMapping::LifeIsTooHigh);

    ShowAction(match, user, fb::ClientAction::CLIENT_ACTION_USE);
    user.usingSupply.Start(supply->UseTime(), [&match, &user, supply] {
        if (user.person) FinishUse(match, *user.person, supply);
    });
}

void CancelUse(Match& match, Fighter& user) {
    if (user.usingSupply.Runs()) ShowAction(match, user, fb::ClientAction::CLIENT_ACTION_FINISH_USE);
    user.usingSupply.Stop();
    if (user.person) AcknowledgeUse(*user.person, false);
}

void SpendEnergy(Match& match, Person& person) {
    Fighter& user = person.fighter;
    if (user.energy == 0 || !user.CanAct()) return;
    Heal(match, user, user.EnergySection()->HpPerSecond());
    const Row config = StaticDataManager::instance().GetFightSceneConfig()->EnergyConfig();
    SetEnergy(match, person, user.energy - config->EnergyDecrementPerSecond());
}

} // namespace

void StopUsingSupply(Match& match, Fighter& user) {
    if (user.usingSupply.Runs()) CancelUse(match, user);
}

void RuleSupplies(Match& match) {
    OnCommand(match, fb::CMDType::USE_ITEM, UseSupply);
    OnCommand(match, fb::CMDType::USE_ITEM_CANCEL, CancelUse);
    match.ticked.Add(&match, [&match](float seconds) {
        for (const auto& person : match.people) person->fighter.usingSupply.Advance(seconds);
    });
    match.secondPassed.Add(&match, [&match] {
        for (const auto& person : match.people) SpendEnergy(match, *person);
    });
}

} // namespace practice
