#include "practice/match/rules/bots/Running.h"

#include "practice/match/rules/fighting/Grenades.h"
#include "practice/match/titan/Titans.h"

namespace practice {

namespace {

// In an arena the dead come back soon.
bool CanRunBots(const Match& match, const Person& person) {
    return person.link && person.isListening && (match.IsInArena() || person.fighter.IsAlive());
}

// His link may have died without a word.
bool IsSilent(const Person& person) {
    constexpr float patience = 1.5f;
    return person.secondsUnheard > patience;
}

float MetresTo(const Person& person, const Fighter& bot) {
    return glm::distance(person.fighter.Position(), bot.Position());
}

} // namespace

Person* RunnerFor(const Match& match, const Fighter& bot) {
    const auto unfitness = [&](const Person& person) {
        return std::tuple(IsSilent(person), !match.IsInArena() && person.fighter.IsEnemyOf(bot), MetresTo(person, bot));
    };
    Person* fittest = nullptr;
    for (const auto& person : match.people) {
        if (!CanRunBots(match, *person)) continue;
        if (!fittest || unfitness(*person) < unfitness(*fittest)) fittest = person.get();
    }
    return fittest;
}

void LetRun(Match& match, Fighter& bot, const Person& runner) {
    const bool hadAnother = match.IsMovedByClient(bot);
    bot.record->supervisor = runner.fighter.objID;
    match.news.OfPlayer(bot.Uid());
    // One who is just getting in would stand still for good at the old client.
    Titan* titan = hadAnother ? match.The<Titans>().DrivenBy(bot) : nullptr;
    if (titan) match.The<Titans>().Tell(*titan, &titan->record->recentOwnerUId);
}

void Relieve(Match& match, Fighter& bot) {
    constexpr float clearlyNearer = 0.6f;
    const Person* runner = match.MoverOf(bot);
    const Person* next = RunnerFor(match, bot);
    if (bot.person || !runner || !next || next == runner) return;
    const bool isNearer = MetresTo(*next, bot) < clearlyNearer * MetresTo(*runner, bot);
    const bool isHisMate = runner->fighter.IsEnemyOf(bot) && !next->fighter.IsEnemyOf(bot) && !match.IsInArena();
    // The next client would not know of a grenade that flies, and it would hurt nobody.
    const bool canGoOn = CanRunBots(match, *runner) && IsSilent(*runner) <= IsSilent(*next);
    if (canGoOn && (!(isNearer || isHisMate) || match.The<Grenades>().HasThrown(bot))) return;
    LetRun(match, bot, *next);
}

} // namespace practice
