#include "practice/match/rules/bots/Bots.h"

#include "practice/match/rules/belongings/Belongings.h"
#include "practice/match/rules/bots/Marksman.h"
#include "practice/match/rules/bots/Running.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "varno_protocol_generated.h"

#include <algorithm>

namespace practice {

namespace {

constexpr int32_t secondsOfTruce = 45;
constexpr int32_t secondsBetweenVisits = 10;
constexpr int32_t secondsOfTheMarksman = 90;
constexpr float nearness = 180;
// An enemy who is farther off may have other things on his mind.
constexpr float rangeOfCompany = 110;
// A client that has just been told where he stands needs a moment to put him there.
constexpr float secondsToStand = 1;

// Each has one of each list. 0 is nothing.
constexpr int32_t firearmsOfBots[] = {13001, 13004, 13001, 13003, 13004};
constexpr int32_t armourOfBots[] = {0, 12001, 12011, 12012, 12002};
constexpr int32_t sparesOfBots[] = {15001, 15001, 15002, 15003, 19001, 14003};

} // namespace

Bots::Bots(Match& match, bool peace) : peace(peace), match(match) {
    for (auto& [uid, fighter] : match.fighters) {
        if (!fighter.person) Equip(fighter);
    }
    match.ticked.Add(this, &Bots::Advance);
    match.secondPassed.Add(this, &Bots::Direct);
    match.secondPassed.Add(this, [this] {
        for (auto& [uid, bot] : this->match.fighters) Relieve(this->match, bot);
    });
    match.loaded.Add(this, &Bots::TakeBack);
    match.died.Add(this, [this](Fighter& dead, const Blow&) {
        if (dead.person) FreeBotsOf(dead);
    });
    match.deserted.Add(this, [this](Fighter& leaver) { FreeBotsOf(leaver); });
}

void Bots::Equip(Fighter& bot) {
    const auto draw = [this](const auto& list) { return list[match.random.Int(0, std::ssize(list))]; };
    std::vector<int32_t> minds;
    for (const auto& [rid, row] : StaticDataManager::instance().aiPlayerMap) minds.push_back(rid);
    if (!minds.empty()) bot.record->aiRId = draw(minds);
    for (const int32_t rid : {draw(firearmsOfBots), draw(armourOfBots), draw(sparesOfBots)}) {
        if (rid) GiveWithAmmunition(match, bot, rid);
    }
}

Fighter* Bots::Spare() const {
    Fighter* farthest = nullptr;
    for (auto& [uid, bot] : match.fighters) {
        if (!bot.stroller || bot.IsKnockedDown() || !match.IsEnemyOfAll(bot) || match.The<Marksman>().Is(bot)) continue;
        if (!farthest || match.MetresToPeople(bot.Position()) > match.MetresToPeople(farthest->Position())) {
            farthest = &bot;
        }
    }
    return farthest;
}

void Bots::Place(Fighter& bot, Vec3 position, float yaw) {
    bot.stroller.reset();
    bot.Put(position, yaw);
    bot.record->gameStatus = 1;
    const bool swims = match.ground.IsAfloat(position);
    bot.record->playerState =
        static_cast<int32_t>(swims ? fb::PlayerState::PLAYER_ST_SWIM : fb::PlayerState::PLAYER_ST_STAND);
    match.news.OfPlayer(bot.Uid());
}

void Bots::Send(Fighter& bot, const Ground::Spot& spot, bool isRoad) {
    if (!bot.stroller) bot.stroller.emplace(Ground::Spot{bot.Position(), bot.Yaw()}, 0);
    bot.stroller->RunTo(spot, isRoad);
}

void Bots::HandOver(Fighter& bot) {
    if (std::ranges::none_of(match.people, [](const auto& person) { return person->fighter.IsAlive(); })) {
        return Recall(bot);
    }
    Place(bot, bot.Position(), bot.Yaw());
    standing[bot.Uid()] = secondsToStand;
}

void Bots::Advance(float seconds) {
    for (auto& [uid, secondsLeft] : standing) {
        Fighter& bot = *match.fighters.Find(uid);
        const Person* runner = RunnerFor(match, bot);
        if (!runner || (secondsLeft -= seconds) > 0) continue;
        standing.Remove(uid);
        if (bot.IsAlive()) LetRun(match, bot, *runner);
    }
}

std::vector<const Fighter*> Bots::FindPlayers() {
    std::vector<const Fighter*> players;
    for (const auto& each : match.people) {
        const Fighter& person = each->fighter;
        if (person.IsInTheAir() || !person.IsAlive()) continue;
        Company& company = companies[person.Uid()];
        company.isTruce = ++company.secondsOnTheGround < secondsOfTruce;
        company.isThere = false;
        if (company.secondsOnTheGround == secondsOfTheMarksman && !peace) match.The<Marksman>().Retire();
        players.push_back(&person);
    }
    return players;
}

void Bots::Direct() {
    const std::vector<const Fighter*> players = FindPlayers();
    if (peace || players.empty()) return;
    for (auto& [uid, bot] : match.fighters) {
        if (bot.person || !bot.CanAct() || bot.IsSeated() || match.The<Marksman>().Is(bot)) continue;
        // Bots stay with their own people.
        const Fighter& nearest = **std::ranges::min_element(players, {}, [&](const Fighter* person) {
            return std::pair(person->IsEnemyOf(bot), glm::distance(person->Position(), bot.Position()));
        });
        // His mates gather during the truce, or each would meet the enemy alone.
        const bool mayMeetHim = !companies[nearest.Uid()].isTruce || !bot.IsEnemyOf(nearest);
        if (!bot.IsInTheAir() && mayMeetHim) ChooseWhoMoves(bot, nearest);
        const Vec3 home = bot.stroller ? bot.stroller->Home() : bot.Position();
        for (const Fighter* person : players) {
            const bool isNear = glm::distance(home, person->Position()) <= rangeOfCompany;
            companies[person->Uid()].isThere |= bot.IsEnemyOf(*person) && isNear;
        }
    }
    for (const Fighter* person : players) {
        Company& company = companies[person->Uid()];
        company.secondsAlone = company.isThere || company.isTruce ? 0 : company.secondsAlone + 1;
        if (company.secondsAlone >= company.secondsToNextVisit) BringOthersNear(*person);
    }
}

void Bots::ChooseWhoMoves(Fighter& bot, const Fighter& person) {
    const bool isMate = !bot.IsEnemyOf(person);
    const float distance = glm::distance(bot.Position(), person.Position());
    const bool isLeftBehind = distance > nearness * 2;
    if (!bot.stroller) {
        if (isLeftBehind && match.IsMovedByClient(bot)) Recall(bot);
    } else if (isMate) {
        isLeftBehind ? Drop(bot, person.Position(), 0) : HandOver(bot);
    } else if (distance <= nearness) {
        HandOver(bot);
    }
}

// A team comes together, and the more they are the longer he may rest afterwards.
void Bots::BringOthersNear(const Fighter& person) {
    const Fighter* first = Spare();
    if (!first) return;
    const Vec3 wished = person.Position() + FromEuler(0, match.random.Float(0, 360), 0) * Forward * 35.0f;
    Company& company = companies[person.Uid()];
    company.secondsAlone = company.secondsToNextVisit = 0;
    for (auto& [uid, bot] : match.fighters) {
        if (bot.IsEnemyOf(*first) || !bot.stroller || !bot.CanAct() || match.The<Marksman>().Is(bot)) continue;
        Drop(bot, wished, 40);
        company.secondsToNextVisit += secondsBetweenVisits;
    }
}

void Bots::Drop(Fighter& bot, Vec3 wished, float leastFromPeople) {
    std::vector<Ground::Spot> spots = match.ground.spawns;
    spots.insert(spots.end(), match.ground.drops.begin(), match.ground.drops.end());
    spots.insert(spots.end(), match.ground.vehicles.begin(), match.ground.vehicles.end());
    const auto unfitness = [&](const Ground::Spot& spot) {
        const bool isTooNear = match.MetresToPeople(spot.position) < leastFromPeople;
        return std::pair(isTooNear, glm::distance(spot.position, wished));
    };
    Ground::Spot spot = std::ranges::min(spots, {}, unfitness);
    spot.position += FromEuler(0, match.random.Float(0, 360), 0) * Forward * 1.5f;
    bot.stroller->DropOnto(spot, 90);
}

// A client lets go of a bot only when it hears of another who has him, so he is named himself.
void Bots::Recall(Fighter& bot) {
    standing.Remove(bot.Uid());
    bot.record->supervisor = bot.objID;
    match.news.OfPlayer(bot.Uid());
    const auto distance = [&](const Ground::Spot& road) { return glm::distance(road.position, bot.Position()); };
    Send(bot, std::ranges::min(match.ground.vehicles, {}, distance), true);
}

// His client runs no bots from then on, and he may want to watch his team.
void Bots::FreeBotsOf(const Fighter& person) {
    for (auto& [uid, bot] : match.fighters) {
        const bool isHis = bot.record->supervisor == person.objID || standing.Contains(uid);
        if (!isHis || bot.person || !bot.IsAlive()) continue;
        const Person* next = RunnerFor(match, bot);
        const bool isNear = next && glm::distance(next->fighter.Position(), bot.Position()) <= nearness * 2;
        if (!isNear) {
            Recall(bot);
        } else if (!standing.Contains(uid)) {
            LetRun(match, bot, *next);
        }
    }
}

// A client that has started anew runs no bot until it is told so once more.
void Bots::TakeBack(const Person& person) {
    for (auto& [uid, bot] : match.fighters) {
        if (bot.person || match.MoverOf(bot) != &person) continue;
        bot.record->supervisor = 0;
        match.news.OfPlayer(uid);
        if (bot.IsAlive()) bot.CanAct() ? HandOver(bot) : Recall(bot);
    }
}

} // namespace practice
