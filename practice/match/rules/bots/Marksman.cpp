#include "practice/match/rules/bots/Marksman.h"

#include "practice/match/Commands.h"
#include "practice/match/rules/belongings/Belongings.h"
#include "practice/match/rules/bots/Bots.h"

#include "protocol/Quantisers.h"

#include "varno_pb.pb.h"

namespace practice {

namespace {

constexpr int32_t smokeGrenadeRid = 19003;

} // namespace

Marksman::Marksman(Match& match) : match(match) {
    std::vector<Fighter*> enemies;
    for (auto& [uid, fighter] : match.fighters) {
        if (match.IsEnemyOfAll(fighter)) enemies.push_back(&fighter);
    }
    if (enemies.size() < 2) return;
    him = enemies.front();
    TakeWeapon(match, *him, grenadeSlot);
    Give(match, *him, {smokeGrenadeRid, 2});
    match.ticked.Add(this, &Marksman::Advance);
}

void Marksman::Retire() {
    Fighter* bot = std::exchange(him, nullptr);
    WeaponPM* weapon = bot ? bot->WeaponIn(firearmSlots[0]) : nullptr;
    if (!weapon) return;
    weapon->rest_ammo = weapon->ammoPerMag;
    Hold(match, *bot, firearmSlots[0]);
    match.news.OfPlayer(bot->Uid());
}

void Marksman::Advance(float seconds) {
    if (!him || !him->CanAct() || him->IsInTheAir() || (match.The<Bots>().peace && !isEager)) return;
    if ((secondsToNext -= seconds) <= 0) secondsToNext = Act();
}

// A magazine in bursts, then a grenade while he has one.
float Marksman::Act() {
    WeaponPM* weapon = him->WeaponIn(firearmSlots[0]);
    if (!weapon) return 1;
    if (him->record->activeWeaponSlot == grenadeSlot && weapon->rest_ammo == 0) return Throw();
    if (him->WeaponInHand() != weapon) {
        Hold(match, *him, firearmSlots[0]);
        return 1;
    }
    return weapon->rest_ammo > 0 ? Fire(*weapon) : Reload(*weapon);
}

float Marksman::Fire(WeaponPM& weapon) {
    constexpr int32_t burst = 5;
    --weapon.rest_ammo;
    ShowAction(match, *him, fb::ClientAction::CLIENT_ACTION_SHOOT);
    if (weapon.rest_ammo == 0 && him->WeaponIn(grenadeSlot)) Hold(match, *him, grenadeSlot);
    return weapon.rest_ammo % burst == 0 ? 2 : weapon.timeBetweenShots;
}

float Marksman::Reload(WeaponPM& weapon) {
    weapon.rest_ammo = weapon.ammoPerMag;
    ShowAction(match, *him, fb::ClientAction::CLIENT_ACTION_RELOAD);
    return weapon.reloadTime + 1;
}

float Marksman::Throw() {
    pb::ShootNotifyDTO notice;
    notice.set_shootdir(compressed_quaternion().QuaternionToI32(FromEuler(-20, him->Yaw(), 0)));
    him->record->shootNotify = notice;
    match.news.OfPlayer(him->Uid());
    SpendGrenade(match, *him);
    Hold(match, *him, firearmSlots[0]);
    return 1.5f;
}

} // namespace practice
