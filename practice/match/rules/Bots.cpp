/*
 * Arms the bots, and decides which of them the person's client is to run and when another enemy
 * comes near. A bot with a stroller is moved here; HandOver takes the stroller away, and after a
 * short wait Advance names the person as his supervisor. Once a second Direct hands over the bots
 * that are near, and sends for a distant one if the person has been without enemies for some time.
 * When a client has loaded anew, TakeBack clears the supervisors and begins the handing over
 * again.
 */
#include "practice/match/rules/Bots.h"

#include "practice/match/rules/Belongings.h"
#include "practice/match/rules/Marksman.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "varno_protocol_generated.h"

#include <algorithm>

namespace practice {

namespace {

// Counted only while the person is alive and on the ground, so the flight at the start takes
// nothing from it.
constexpr int32_t secondsOfTruce = 20;
constexpr int32_t secondsBetweenVisits = 10;
constexpr float nearness = 180;
// A client that has just been told where he stands needs a moment to put him there.
constexpr float secondsToStand = 1;

// Each has one of each list. 0 is nothing.
constexpr int32_t firearmsOfBots[] = {13001, 13004, 13001, 13003, 13004};
constexpr int32_t armourOfBots[] = {0, 12001, 12011, 12012, 12002};
// What is listed twice is drawn twice as often: 15001 goes to about one bot in three.
constexpr int32_t sparesOfBots[] = {15001, 15001, 15002, 15003, 19001, 14003};

} // namespace

Bots::Bots(Match& match, bool peace) : peace(peace), match(match) {
    for (auto& [uid, fighter] : match.fighters) {
        if (!match.IsPerson(fighter)) Equip(fighter);
    }
    match.ticked.Add(this, &Bots::Advance);
    match.secondPassed.Add(this, &Bots::Direct);
    match.loaded.Add(this, &Bots::TakeBack);
}

void Bots::Equip(Fighter& bot) {
    // The list must not be empty, which is why the minds are checked before they are drawn from.
    const auto draw = [this](const auto& list) { return list[match.random.Int(0, std::ssize(list))]; };
    std::vector<int32_t> minds;
    for (const auto& [rid, row] : StaticDataManager::instance().aiPlayerMap) minds.push_back(rid);
    if (!minds.empty()) bot.record->aiRId = draw(minds);
    for (const int32_t rid : {draw(firearmsOfBots), draw(armourOfBots), draw(sparesOfBots)}) {
        if (rid) GiveWithAmmunition(match, bot, rid);
    }
}

float Bots::DistanceOf(const Fighter& bot) const { return glm::distance(bot.Position(), match.Person().Position()); }

// The farthest enemy who still has a stroller, or null if there is none. BringOneNear relies on
// that stroller.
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
    // Without a stroller he is no longer moved from here, and Spare no longer finds him.
    bot.stroller.reset();
    bot.Put(position, yaw);
    bot.record->gameStatus = 1;
    bot.record->playerState = static_cast<int32_t>(fb::PlayerState::PLAYER_ST_STAND);
    match.news.OfPlayer(bot.Uid());
}

void Bots::Send(Fighter& bot, const Ground::Spot& spot, bool isRoad) {
    // A bot without a stroller gets one that begins where he stands, so he does not jump.
    if (!bot.stroller) bot.stroller.emplace(Ground::Spot{bot.Position(), bot.Yaw()}, 0);
    bot.stroller->RunTo(spot, isRoad);
}

void Bots::HandOver(Fighter& bot) {
    Place(bot, bot.Position(), bot.Yaw());
    standing[bot.Uid()] = secondsToStand;
}

void Bots::Advance(float seconds) {
    // The waits stand still while the client cannot hear, or it would miss being named supervisor.
    if (!match.IsListening() || !match.Link()) return;
    for (auto& [uid, secondsLeft] : standing) {
        if ((secondsLeft -= seconds) > 0) continue;
        Fighter& bot = *match.fighters.Find(uid);
        standing.Remove(uid);
        // Who has died during the wait is dropped from the list and gets no supervisor.
        if (!bot.IsAlive()) continue;
        bot.record->supervisor = match.Person().objID;
        match.news.OfPlayer(bot.Uid());
    }
}

void Bots::Direct() {
    const Fighter& person = match.Person();
    if (person.IsInTheAir() || !person.IsAlive() || ++secondsOnTheGround < secondsOfTruce || peace) return;
    bool hasCompany = false;
    for (auto& [uid, bot] : match.fighters) {
        if (match.IsPerson(bot) || !bot.IsAlive() || match.The<Marksman>().Is(bot)) continue;
        // Only enemies have to be near. Team mates are handed over at any distance, but do not
        // count as company.
        if (bot.IsEnemyOf(person) && DistanceOf(bot) > nearness) continue;
        hasCompany |= bot.IsEnemyOf(person);
        if (bot.stroller && bot.CanAct() && !bot.IsInTheAir()) HandOver(bot);
    }
    secondsAlone = hasCompany ? 0 : secondsAlone + 1;
    // A person who is alone when the truce ends gets a visitor in second 20. The count then starts
    // from 0, so if he stays alone the next comes in second 30.
    if (secondsAlone == secondsBetweenVisits || (!hasCompany && secondsOnTheGround == secondsOfTruce)) BringOneNear();
}

void Bots::BringOneNear() {
    secondsAlone = 0;
    Fighter* bot = Spare();
    std::vector<Ground::Spot> spots = match.ground.spawns;
    spots.insert(spots.end(), match.ground.drops.begin(), match.ground.drops.end());
    if (!bot || spots.empty()) return;
    const Vec3 here = match.Person().Position();
    const Vec3 wished = here + FromEuler(0, match.random.Float(0, 360), 0) * Forward * 90.0f;
    // False sorts before true, so spots within 40 of the person come after all the others, however
    // well they lie. Among the rest the nearest to the wished place wins, which is 90 away in a
    // random direction.
    const auto unfitness = [&](const Ground::Spot& spot) {
        return std::pair(glm::distance(spot.position, here) < 40, glm::distance(spot.position, wished));
    };
    bot->stroller->DropOnto(std::ranges::min(spots, {}, unfitness), 90);
}

// A client that has started anew runs no bot until it is told so once more.
void Bots::TakeBack() {
    for (auto& [uid, bot] : match.fighters) {
        // Bots without a supervisor are passed over. The others lose theirs even if they cannot
        // act now, but only those who can are handed over again at once.
        if (std::exchange(bot.record->supervisor, 0) == 0) continue;
        match.news.OfPlayer(uid);
        if (bot.CanAct()) HandOver(bot);
    }
}

} // namespace practice
