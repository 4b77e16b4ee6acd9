#include "practice/match/Rules.h"
#include "practice/match/rules/belongings/Belongings.h"
#include "practice/match/rules/fighting/Damage.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"

namespace practice {

void RuleLastOneStanding(Match& match) {
    // Whoever leaves the others to it gives up his life, unless they have won with him.
    match.deserted.Add(&match, [&match](Fighter& leaver) {
        if (leaver.IsAlive() && !match.isDecided) Kill(match, leaver, {});
    });
    match.died.Add(&match, [&match](Fighter& dead, const Blow&) {
        --match.scene.remainPlayer;
        match.news.OfScene(match.scene.remainPlayer);

        const std::vector<Goods> things = TakeEverything(match, dead);
        const int32_t parcel = StaticDataManager::instance().GetFightSceneConfig()->PlayerDeadDropPackageRid();
        if (!things.empty()) match.The<Loot>().LayParcel(parcel, things, dead.Position());
    });
}

} // namespace practice
