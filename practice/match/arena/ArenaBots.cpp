/*
 * Gives the bots to the clients of people, and goes by the supervisor in a bot's record to tell
 * whose it is. Once a second HandOver looks for living bots that no client moves yet. Between
 * those seconds, the bots of a person who deserts are passed on, and those of one who has loaded
 * are freed. Spare chooses among the bots that have not been handed over.
 */
#include "practice/match/arena/ArenaBots.h"

#include "practice/match/arena/Arena.h"
#include "practice/match/arena/Outfits.h"
#include "practice/match/rules/bots/Running.h"

namespace practice {

ArenaBots::ArenaBots(Match& match, bool peace) : peace(peace), match(match) {
    for (auto& [uid, fighter] : match.fighters) {
        if (!fighter.person) OutfitBot(match, fighter);
    }
    match.secondPassed.Add(this, &ArenaBots::HandOver);
    // A client that has started anew runs no bot until it is told so once more.
    match.loaded.Add(this, [this](Person& person) { FreeBotsOf(person.fighter); });
    match.deserted.Add(this, &ArenaBots::PassOnBotsOf);
}

// At once, or they would stand about meanwhile.
void ArenaBots::PassOnBotsOf(const Fighter& leaver) {
    for (auto& [uid, bot] : match.fighters) {
        if (bot.record->supervisor != leaver.objID) continue;
        // When nobody can run it, the bot is left as it is, and HandOver looks at it again with
        // the next second.
        if (const Person* next = RunnerFor(match, bot)) LetRun(match, bot, *next);
    }
}

void ArenaBots::FreeBotsOf(const Fighter& person) {
    for (auto& [uid, bot] : match.fighters) {
        if (bot.record->supervisor != person.objID) continue;
        bot.record->supervisor = 0;
        match.news.OfPlayer(uid);
    }
}

void ArenaBots::HandOver() {
    for (Fighter* bot : match.The<Arena>().Pilots()) {
        Relieve(match, *bot);
        // In peace only the bots in woken get any further. Peace is read anew each second, so a
        // change of it takes effect with the next one.
        if (match.IsMovedByClient(*bot) || !bot->IsAlive() || (peace && !woken.contains(bot->Uid()))) continue;
        if (const Person* runner = RunnerFor(match, *bot)) LetRun(match, *bot, *runner);
    }
}

Fighter* ArenaBots::Spare() const {
    Fighter* farthest = nullptr;
    const auto distanceOf = [&](const Fighter& bot) { return match.MetresToPeople(bot.Position()); };
    for (Fighter* bot : match.The<Arena>().Pilots()) {
        if (!bot->IsAlive() || !match.IsEnemyOfAll(*bot) || match.IsMovedByClient(*bot)) continue;
        // Only a greater distance replaces the choice, so of bots at 10, 30 and 30 metres the
        // first one at 30 is kept.
        if (!farthest || distanceOf(*bot) > distanceOf(*farthest)) farthest = bot;
    }
    return farthest;
}

} // namespace practice
