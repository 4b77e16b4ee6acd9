/*
 * Registers the script's steps and facts about titans. The steps for choosing and arming a titan
 * write to every account on the practice server, while the rest act on the running match. Facts
 * and harm find a titan through the fighter's own record, so he must have had one before they are
 * used, or the script gets an error. Each sentence hands its numbers over through Words, which are
 * used up in the order they are read.
 */
#include "app/MatchSteps.h"

#include "app/Practice.h"
#include "engine/play/Script.h"
#include "game/utility/FightMode.h"
#include "practice/match/Stage.h"
#include "practice/match/rules/bots/Bots.h"
#include "practice/match/titan/TitanCalls.h"
#include "practice/match/titan/TitanDrops.h"
#include "protocol/EThrowerState.h"

#include <fmt/core.h>

namespace varno {

namespace {

using practice::Fighter, practice::Titan, practice::Titans;

// The titan that he drives or drove last.
Titan& TitanOf(const Fighter& fighter) {
    // The search goes by the uid in his record and not by who sits inside, so a titan he has left
    // is still found.
    Titan* titan = ScriptsMatch().The<Titans>().all.Find(fighter.record->spawnTitan->uid);
    if (!titan) throw GameError("he has had no titan");
    return *titan;
}

Titan& PlayersTitan() { return TitanOf(ScriptsFighter()); }

// Only x and z of the place are passed on, so its height has no effect. A match that gives no
// titan ends in an error, so callers need not check for null.
Titan& DropTitan(Vec3 place, float seconds, float yaw) {
    Titan* titan = ScriptsMatch().The<practice::TitanDrops>().Drop({place.x, place.z}, seconds, yaw);
    if (!titan) throw GameError("this match has no titan left");
    return *titan;
}

void PutIntoTitan(Fighter& fighter, Vec3 place) {
    practice::Match& match = ScriptsMatch();
    // Asked before anything is dropped or summoned, so a refusal leaves the match as it was.
    if (!Titans::CanBoard(fighter)) throw GameError("he cannot get into a titan now");
    if (!JovUtility::IsTitanMode()) {
        // Outside titan mode the titan is dropped with a fall of 0 seconds and he boards it in the
        // same call.
        return match.The<Titans>().Board(fighter, DropTitan(place, 0, fighter.Yaw()));
    }
    // In titan mode the titan comes by way of the pilot's calls: his energy is filled first, then
    // it is summoned. Board is not called here.
    auto& calls = match.The<practice::TitanCalls>();
    calls.GiveEnergy(fighter, INT32_MAX);
    calls.Summon(fighter, place, fighter.motion.quat);
}

// In the hangar, as if he had bought it.
PilotTitanPM& OwnedTitan(practice::Account& account, int32_t rid) {
    auto& titans = account.pilot->titans;
    // A titan he already owns keeps its level and weapons; only a missing one is added. The rid
    // serves as key and as uid, so rid 7 is stored under 7 with uid 7, at level 1.
    if (!titans.Get(rid)) titans.Add(rid, MakeShared<PilotTitanPM>(PilotTitanPM{.uid = rid, .rid = rid, .level = 1}));
    return *titans.Get(rid);
}

// On the active titan, and that too if he has none.
void MountOnActiveTitan(engine::Words& words) {
    // Read once before the loop, since the words are used up by reading and each account needs the
    // same two numbers. The first one goes into slot 1, the second into slot 2.
    const int32_t first = WholeNumber(words), second = WholeNumber(words);
    for (const auto& [userId, account] : Practice::Server().Accounts()) {
        // A reference, so the fallback below is also written to the account. An account without a
        // valid active titan gets the one from its kit, which OwnedTitan then adds to the hangar
        // if needed.
        int32_t& active = account->pilot->activeTitan;
        if (!account->pilot->titans.Get(active)) active = practice::TitanKit::Of(*account).titan.rid;
        PilotTitanPM& titan = OwnedTitan(*account, active);
        for (const auto& [slot, rid] : {std::pair(&titan.firearmSlot1, first), {&titan.firearmSlot2, second}}) {
            *slot = rid;
            // The slot holds only the number, so the firearm itself is entered among the account's
            // titan firearms under that same number.
            account->pilot->titanFirearms.Add(rid, MakeShared<PilotTitanFirearmPM>(rid, rid, 1));
        }
    }
}

} // namespace

void AddTitanSteps() {
    using engine::Script, engine::Words;
    Script::AddStep("let the player's titan be", [](Words& words) {
        const int32_t rid = WholeNumber(words);
        for (const auto& [userId, account] : Practice::Server().Accounts()) {
            // The titan is put into the hangar first, so the active number refers to one that the
            // account owns.
            account->pilot->activeTitan = OwnedTitan(*account, rid).uid;
        }
    });
    Script::AddStep("let the player's titan carry", MountOnActiveTitan);
    Script::AddStep("put the player into a titan",
                    [](Words&) { PutIntoTitan(ScriptsFighter(), ScriptsFighter().Position()); });
    Script::AddStep("put the enemy into a titan", [](Words& words) {
        // The number is optional: with one, the place is that far ahead on the stage; without it,
        // the enemy boards where he stands.
        const bool isPlaced = words.AtNumber();
        PutIntoTitan(ScriptsEnemy(), isPlaced ? ScriptsStage().Ahead(words.SignedNumber()) : ScriptsEnemy().Position());
        // The result is ignored, so the sentence may leave the word out.
        words.Take("ahead");
    });
    Script::AddStep("fill the titan energy",
                    [](Words&) { ScriptsMatch().The<practice::TitanCalls>().GiveEnergy(ScriptsFighter(), INT32_MAX); });
    Script::AddStep("let a titan fall", [](Words& words) {
        const Fighter& person = ScriptsFighter();
        // Only his yaw counts, so looking up or down doesn't shorten the distance. A negative
        // number lands the titan behind him.
        const Vec3 place = person.Position() + FromEuler(0, person.Yaw(), 0) * Forward * words.SignedNumber();
        words.Take("ahead");
        // The fall takes 12 seconds unless the sentence says otherwise with "over".
        DropTitan(place, static_cast<float>(words.Option("over", 12)), person.Yaw());
    });
    Script::AddStep("hurt the titan by", [](Words& words) {
        // Cleared before the harm, or a protection still running could swallow the damage.
        PlayersTitan().safeUntil = 0;
        ScriptsMatch().The<Titans>().Harm(PlayersTitan(), {.damage = static_cast<float>(words.Number())});
    });

    Script::AddFact("the player drives a titan", [](Words&) {
        const bool drives = ScriptsMatch().The<Titans>().DrivenBy(ScriptsFighter());
        return Script::Finding(drives, drives ? "he does" : "he does not");
    });
    // Hull and shield are added: 3000 and 500 compare as 3500, so these facts can't tell which of
    // the two was hit.
    const auto strengthOf = [](const Titan& titan) { return titan.record->hp + titan.record->shield; };
    Script::AddFact("the titan's strength is",
                    [=](Words& words) { return Compare(strengthOf(PlayersTitan()), words); });
    Script::AddFact("the enemy titan's strength is",
                    [=](Words& words) { return Compare(strengthOf(TitanOf(ScriptsEnemy())), words); });
    Script::AddFact("the titan's magazine holds", [](Words& words) {
        // This is the weapon in use according to the titan's record, so switching weapons changes
        // what the fact compares.
        return Compare(PlayersTitan().weapons.at(PlayersTitan().record->activeWeapon).record->curAmmo, words);
    });
    Script::AddFact("the thrower is too hot", [](Words&) {
        // The finding depends on the state alone; the points left are only told along with it.
        const FightVehicleWeaponPM& weapon = *PlayersTitan().weapons.at(PlayersTitan().record->activeWeapon).record;
        return Script::Finding(weapon.throwerState == E_THROWER_ST_OVERLOADED,
                               fmt::format("it has {} points left", weapon.overloadPoint));
    });
}

} // namespace varno
