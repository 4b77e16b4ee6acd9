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
void AcknowledgeUse(Match& match, bool wasUsed) {
    match.account.fightPlayer->useItem_ACK = wasUsed;
    match.news.OfOwn(match.account.fightPlayer->useItem_ACK);
}

void SetEnergy(Match& match, Fighter& person, int32_t energy) {
    const Row pilot = StaticDataManager::instance().GetFightSceneConfig()->PlayerInitData();
    match.account.fightPlayer->energy = person.energy = std::max(0, std::min(energy, pilot->CMaxEnergy()));
    match.news.OfOwn();
    UpdateGait(match, person);
}

void FinishUse(Match& match, Fighter& user, Row<fbs::Supply> supply) {
    if (!user.CanAct() || Unpack(match, user, supply->Rid(), 1) == 0) return AcknowledgeUse(match, false);
    const auto ofFull = [&](float share) { return RoundToInt(share * static_cast<float>(user.record->maxHp)); };
    // No further than the client's health bar has promised.
    const int32_t room = ofFull(supply->UseHpLimit()) - user.record->hp;
    if (const int32_t healed = Heal(match, user, std::min(supply->HpPlus() + ofFull(supply->HpPlusTo()), room))) {
        match.account.fightPlayer->hpRecoveryAmount = healed;
        match.news.OfOwn(match.account.fightPlayer->hpRecoveryAmount);
    }
    SetEnergy(match, user, user.energy + supply->EnergyPlus());
    ShowAction(match, user, fb::ClientAction::CLIENT_ACTION_FINISH_USE);
    AcknowledgeUse(match, true);
}

void UseSupply(Match& match, Fighter& user, const fb::CMD_USE_ITEM_Data& command) {
    if (!match.IsPerson(user) || user.usingSupply.Runs()) return;
    const Row supply = StaticDataManager::instance().GetSupply(command.Rid());
    const auto refuse = [&](auto error) {
        Refuse(match.account, error);
        AcknowledgeUse(match, false);
    };
    if (!user.CanAct()) return refuse(&fbs::ErrorMapping::UnableToAct);
    if (!supply || !CountInBackpack(user, command.Rid())) return refuse(&fbs::ErrorMapping::ItemNotExist);
    const float health = static_cast<float>(user.record->hp) / static_cast<float>(std::max(user.record->maxHp, 1));
    if (health >= supply->UseHpLimit()) return refuse(&fbs::ErrorMapping::LifeIsTooHigh);

    ShowAction(match, user, fb::ClientAction::CLIENT_ACTION_USE);
    user.usingSupply.Start(supply->UseTime(), [&match, &user, supply] { FinishUse(match, user, supply); });
}

void CancelUse(Match& match, Fighter& user) {
    user.usingSupply.Stop();
    if (match.IsPerson(user)) AcknowledgeUse(match, false);
}

void SpendEnergy(Match& match, Fighter& person) {
    if (person.energy == 0 || !person.CanAct()) return;
    Heal(match, person, person.EnergySection()->HpPerSecond());
    const Row config = StaticDataManager::instance().GetFightSceneConfig()->EnergyConfig();
    SetEnergy(match, person, person.energy - config->EnergyDecrementPerSecond());
}

} // namespace

void StopUsingSupply(Match& match, Fighter& user) {
    if (user.usingSupply.Runs()) CancelUse(match, user);
}

void RuleSupplies(Match& match) {
    OnCommand(match, fb::CMDType::USE_ITEM, UseSupply);
    OnCommand(match, fb::CMDType::USE_ITEM_CANCEL, CancelUse);
    match.ticked.Add(&match, [&match](float seconds) { match.Person().usingSupply.Advance(seconds); });
    match.secondPassed.Add(&match, [&match] { SpendEnergy(match, match.Person()); });
}

} // namespace practice
