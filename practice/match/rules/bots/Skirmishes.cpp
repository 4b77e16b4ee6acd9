#include "practice/match/rules/bots/Skirmishes.h"

#include "practice/match/rules/bots/Bots.h"
#include "practice/match/rules/fighting/Damage.h"

#include "varno_pb.pb.h"

#include <algorithm>

namespace practice {

namespace {

constexpr float firstSkirmishAt = 60, lastSkirmishAt = 360;
constexpr float finalists = 4;
constexpr int32_t secondsBetweenSkirmishes = 4;
constexpr float outOfSight = 250;

} // namespace

Skirmishes::Skirmishes(Match& match) : match(match) { match.secondPassed.Add(this, &Skirmishes::Advance); }

void Skirmishes::Advance() {
    if (match.The<Bots>().peace || match.isDecided || ++secondsSinceLast < secondsBetweenSkirmishes) return;
    if (!IsAnyoneAlive() || AreTooManyLeft()) Fight();
}

bool Skirmishes::IsAnyoneAlive() const {
    return std::ranges::any_of(match.people, [](const auto& person) { return person->fighter.IsAlive(); });
}

bool Skirmishes::AreTooManyLeft() const {
    float all = 0, living = 0;
    for (const auto& [uid, fighter] : match.fighters) {
        if (!match.IsEnemyOfAll(fighter)) continue;
        ++all;
        living += fighter.IsAlive();
    }
    const float progress = Clamp01((match.SecondsRun() - firstSkirmishAt) / (lastSkirmishAt - firstSkirmishAt));
    return living - 1 >= Lerp(all, finalists, progress);
}

std::vector<Fighter*> Skirmishes::Unseen() const {
    const auto isOutOfSight = [](const Person& person, const Fighter& bot) {
        const bool isFar = glm::distance(bot.Position(), person.fighter.Position()) > outOfSight;
        return !person.fighter.IsAlive() || (isFar && bot.IsEnemyOf(person.fighter));
    };
    std::vector<Fighter*> unseen;
    for (auto& [uid, bot] : match.fighters) {
        const auto missesHim = [&](const auto& person) { return isOutOfSight(*person, bot); };
        if (!bot.person && bot.CanAct() && std::ranges::all_of(match.people, missesHim)) unseen.push_back(&bot);
    }
    return unseen;
}

void Skirmishes::Fight() {
    const auto draw = [this](const std::vector<Fighter*>& from) {
        return from[static_cast<size_t>(match.random.Int(0, static_cast<int32_t>(from.size())))];
    };
    std::vector<Fighter*> fighters = Unseen();
    if (fighters.empty()) return;
    Fighter* victim = draw(fighters);
    std::erase_if(fighters, [&](const Fighter* each) { return !each->IsEnemyOf(*victim); });
    if (fighters.empty()) return;

    secondsSinceLast = 0;
    Fighter* killer = draw(fighters);
    const WeaponPM* weapon = killer->WeaponIn(firearmSlots[0]);
    Kill(match, *victim, {.attacker = killer, .weaponRid = weapon ? weapon->rid : 0, .cause = pb::KILL_BY_WEAPON});
}

} // namespace practice
