#include "practice/match/rules/bots/Bots.h"

#include "practice/match/rules/belongings/Belongings.h"
#include "practice/match/rules/bots/Marksman.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "varno_protocol_generated.h"

#include <algorithm>

namespace practice {

namespace {

constexpr int32_t secondsOfTruce = 20, secondsOfTruceUnarmed = 60;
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
        if (!match.IsPerson(fighter)) Equip(fighter);
    }
    match.ticked.Add(this, &Bots::Advance);
    match.secondPassed.Add(this, &Bots::Direct);
    match.loaded.Add(this, &Bots::TakeBack);
    match.died.Add(this, &Bots::OnDeath);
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

float Bots::DistanceOf(const Fighter& bot) const { return glm::distance(bot.Position(), match.Person().Position()); }

Fighter* Bots::Spare() const {
    Fighter* farthest = nullptr;
    for (auto& [uid, bot] : match.fighters) {
        if (!bot.stroller || bot.IsKnockedDown() || !bot.IsEnemyOf(match.Person()) || match.The<Marksman>().Is(bot))
            continue;
        if (!farthest || DistanceOf(bot) > DistanceOf(*farthest)) farthest = &bot;
    }
    return farthest;
}

void Bots::Place(Fighter& bot, Vec3 position, float yaw) {
    bot.stroller.reset();
    bot.Put(position, yaw);
    bot.record->gameStatus = 1;
    bot.record->playerState = static_cast<int32_t>(fb::PlayerState::PLAYER_ST_STAND);
    match.news.OfPlayer(bot.Uid());
}

void Bots::Send(Fighter& bot, const Ground::Spot& spot, bool isRoad) {
    if (!bot.stroller) bot.stroller.emplace(Ground::Spot{bot.Position(), bot.Yaw()}, 0);
    bot.stroller->RunTo(spot, isRoad);
}

void Bots::HandOver(Fighter& bot) {
    if (!match.Person().IsAlive()) return Recall(bot);
    Place(bot, bot.Position(), bot.Yaw());
    standing[bot.Uid()] = secondsToStand;
}

void Bots::Advance(float seconds) {
    if (!match.IsListening() || !match.Link()) return;
    for (auto& [uid, secondsLeft] : standing) {
        if ((secondsLeft -= seconds) > 0) continue;
        Fighter& bot = *match.fighters.Find(uid);
        standing.Remove(uid);
        if (!bot.IsAlive()) continue;
        bot.record->supervisor = match.Person().objID;
        match.news.OfPlayer(bot.Uid());
    }
}

void Bots::Direct() {
    const Fighter& person = match.Person();
    if (person.IsInTheAir() || !person.IsAlive()) return;
    const bool isArmed = std::ranges::any_of(firearmSlots, [&](auto slot) { return person.WeaponIn(slot); });
    const bool isTruce = ++secondsOnTheGround < (isArmed ? secondsOfTruce : secondsOfTruceUnarmed);
    if (peace) return;
    if (secondsOnTheGround == secondsOfTheMarksman) match.The<Marksman>().Retire();
    bool hasCompany = false;
    for (auto& [uid, bot] : match.fighters) {
        if (match.IsPerson(bot) || !bot.CanAct() || bot.IsSeated() || match.The<Marksman>().Is(bot)) continue;
        // His mates gather during the truce, or each would meet the enemy alone.
        if (!bot.IsInTheAir() && (!isTruce || !bot.IsEnemyOf(person))) ChooseWhoMoves(bot);
        const float distance = glm::distance(bot.stroller ? bot.stroller->Home() : bot.Position(), person.Position());
        hasCompany |= bot.IsEnemyOf(person) && distance <= rangeOfCompany;
    }
    secondsAlone = hasCompany || isTruce ? 0 : secondsAlone + 1;
    if (secondsAlone >= secondsToNextVisit) BringOthersNear();
}

void Bots::ChooseWhoMoves(Fighter& bot) {
    const bool isMate = !bot.IsEnemyOf(match.Person());
    const bool isLeftBehind = DistanceOf(bot) > nearness * 2;
    if (!bot.stroller) {
        if (isLeftBehind && match.IsMovedByClient(bot)) Recall(bot);
    } else if (isMate) {
        isLeftBehind ? Drop(bot, match.Person().Position(), 0) : HandOver(bot);
    } else if (DistanceOf(bot) <= nearness) {
        HandOver(bot);
    }
}

// A team comes together, and the more they are the longer he may rest afterwards.
void Bots::BringOthersNear() {
    const Fighter* first = Spare();
    if (!first) return;
    const Vec3 wished = match.Person().Position() + FromEuler(0, match.random.Float(0, 360), 0) * Forward * 35.0f;
    secondsAlone = secondsToNextVisit = 0;
    for (auto& [uid, bot] : match.fighters) {
        if (bot.IsEnemyOf(*first) || !bot.stroller || !bot.CanAct() || match.The<Marksman>().Is(bot)) continue;
        Drop(bot, wished, 40);
        secondsToNextVisit += secondsBetweenVisits;
    }
}

void Bots::Drop(Fighter& bot, Vec3 wished, float leastFromPerson) {
    std::vector<Ground::Spot> spots = match.ground.spawns;
    spots.insert(spots.end(), match.ground.drops.begin(), match.ground.drops.end());
    spots.insert(spots.end(), match.ground.vehicles.begin(), match.ground.vehicles.end());
    const auto unfitness = [&](const Ground::Spot& spot) {
        const bool isTooNear = glm::distance(spot.position, match.Person().Position()) < leastFromPerson;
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
void Bots::OnDeath(Fighter& dead, const Blow&) {
    if (!match.IsPerson(dead)) return;
    for (auto& [uid, bot] : match.fighters) {
        if (bot.IsAlive() && (match.IsMovedByClient(bot) || standing.Contains(uid))) Recall(bot);
    }
}

// A client that has started anew runs no bot until it is told so once more.
void Bots::TakeBack() {
    for (auto& [uid, bot] : match.fighters) {
        if (match.IsPerson(bot) || !match.IsMovedByClient(bot)) continue;
        bot.record->supervisor = 0;
        match.news.OfPlayer(uid);
        if (bot.IsAlive()) bot.CanAct() ? HandOver(bot) : Recall(bot);
    }
}

} // namespace practice
