/*
 * Puts together a titan and its weapons from one of three sources: the hangar of an account, a row
 * of AiPlayer, or a weighted draw among the air drop packages. The other two fall back on OfBot(0)
 * when they find no titan of their own.
 */
#include "practice/match/titan/TitanKit.h"

#include "practice/Account.h"
#include "practice/DrawByWeight.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "titan_generated.h"

namespace practice {

TitanKit TitanKit::Of(Account& account) {
    const auto titan = account.pilot->titans.Get(account.pilot->activeTitan);
    if (!titan) return OfBot(0);
    const Row row = StaticDataManager::instance().GetTFTitan(titan->rid);
    TitanKit kit{.titan = {titan->rid, titan->level}, .hasSkill = titan->level >= row->SkillUnlock()};
    for (const int32_t uid : {titan->firearmSlot1, titan->firearmSlot2}) {
        if (const auto weapon = account.pilot->titanFirearms.Get(uid))
            kit.weapons.push_back({weapon->rid, weapon->level});
    }
    // Only the weapons are borrowed here; his own titan, its level and its skill stay.
    if (kit.weapons.empty()) kit.weapons = OfBot(0).weapons;
    return kit;
}

TitanKit TitanKit::OfBot(int32_t aiRid) {
    const auto& minds = StaticDataManager::instance().aiPlayerMap;
    Row<fbs::AiPlayer> mind = minds.Get(aiRid);
    // When no row has that rid, the first one met in the map stands in.
    for (const auto& [rid, row] : minds) {
        if (!mind) mind = row;
    }
    return {.titan = {mind->TitanRId()}, .weapons = {{mind->TitanFirearmSlot1()}, {mind->TitanFirearmSlot2()}}};
}

TitanKit TitanKit::OfAirDrop(Random& random) {
    const Row package = DrawByWeight(Each(StaticDataManager::instance().GetFightSceneConfig()->AirDropVehiclePackage()),
                                     &fbs::AirDropVehiclePackage::Probability, random);
    if (!package) return OfBot(0);
    TitanKit kit{.titan = {package->VehicleRId()}};
    // Pieces from a package name no level, so they keep the default of 1, and hasSkill stays true.
    for (const int32_t rid : Each(package->WeaponSlots())) kit.weapons.push_back({rid});
    return kit;
}

} // namespace practice
