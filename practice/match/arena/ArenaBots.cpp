#include "practice/match/arena/ArenaBots.h"

#include "practice/match/arena/Arena.h"
#include "practice/match/arena/Outfits.h"

namespace practice {

ArenaBots::ArenaBots(Match& match, bool peace) : peace(peace), match(match) {
    for (auto& [uid, fighter] : match.fighters) {
        if (!match.IsPerson(fighter)) OutfitBot(match, fighter);
    }
    match.secondPassed.Add(this, &ArenaBots::HandOver);
    // A client that has started anew runs no bot until it is told so once more.
    match.loaded.Add(this, [this] {
        for (auto& [uid, bot] : this->match.fighters) {
            if (std::exchange(bot.record->supervisor, 0) != 0) this->match.news.OfPlayer(uid);
        }
    });
}

void ArenaBots::HandOver() {
    if (!match.IsListening() || !match.Link()) return;
    for (Fighter* bot : match.The<Arena>().Pilots()) {
        if (match.IsMovedByClient(*bot) || !bot->IsAlive() || (peace && !woken.contains(bot->Uid()))) continue;
        bot->record->supervisor = match.Person().objID;
        match.news.OfPlayer(bot->Uid());
    }
}

Fighter* ArenaBots::Spare() const {
    Fighter* farthest = nullptr;
    const auto distanceOf = [&](const Fighter& bot) {
        return glm::distance(bot.Position(), match.Person().Position());
    };
    for (Fighter* bot : match.The<Arena>().Pilots()) {
        if (!bot->IsAlive() || !bot->IsEnemyOf(match.Person()) || match.IsMovedByClient(*bot)) continue;
        if (!farthest || distanceOf(*bot) > distanceOf(*farthest)) farthest = bot;
    }
    return farthest;
}

} // namespace practice
