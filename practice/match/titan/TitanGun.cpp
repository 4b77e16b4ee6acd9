/*
 * Settles what the flying shots of a titan's firearm do. NoteShot counts a shot and keeps its time
 * and place; Strike then takes a report of hits, drops what is too late, unpaid or out of reach,
 * and passes the rest on as blows to vehicles or other targets. The last shot's time and place
 * stand for all that are in the air.
 */
#include "practice/match/titan/TitanGun.h"

#include "practice/match/rules/fighting/Blast.h"
#include "practice/match/rules/fighting/Damage.h"
#include "practice/match/rules/fighting/Grace.h"
#include "practice/match/rules/vehicles/Vehicles.h"

#include "data/StaticDataManager.h"
#include "protocol/Quantisers.h"

#include "titan_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

namespace practice {

TitanGun TitanGun::Of(int32_t rid) {
    const StaticDataManager& data = StaticDataManager::instance();
    TitanGun gun;
    gun.row = data.TryGetTFTitanFirearm(rid);
    gun.bullet = data.getFirearmBulletBeh(gun.row->BulletBeh());
    return gun;
}

Row<fbs::BulletThrower> TitanGun::Thrower() const { return bullet->ThrowerModule(); }

bool TitanGun::MayStillHit(float now) const {
    constexpr float reportedWithin = 2;
    // With a life of 3 seconds, a report counts up to 5 seconds after the last shot, and never
    // before the first.
    return firedAt && now <= *firedAt + bullet->LifeTime() + reportedWithin;
}

void TitanGun::NoteShot(float now, Vec3 from) {
    shotsInTheAir = MayStillHit(now) ? shotsInTheAir + 1 : 1;
    firedAt = now;
    firedFrom = from;
}

// A report may be of several shots, and each of them hits anybody once at most.
std::vector<const fb::SHOOT_HIT_TARGET_Data*> TitanGun::HitsPaidFor(const fb::CMD_BULLET_HIT_Data& report) {
    std::vector<const fb::SHOOT_HIT_TARGET_Data*> paid;
    // With two shots in the air, a report of A, A, A and B pays for A twice and B once, and spends
    // both.
    OrderedMap<int32_t, int32_t> timesHit;
    int32_t shots = 0;
    for (const fb::SHOOT_HIT_TARGET_Data* hit : Each(report.TargetList())) {
        int32_t& times = timesHit[hit->Target()];
        if (times == shotsInTheAir) continue;
        shots = std::max(shots, ++times);
        paid.push_back(hit);
    }
    shotsInTheAir -= shots;
    return paid;
}

void TitanGun::Strike(Match& match, Blow blow, const fb::CMD_BULLET_HIT_Data& report) {
    if (!MayStillHit(match.SecondsRun())) return;
    const Row charge = row->WeaponCharge();
    // Level 2 of 4 gives 0.5. Without a charge it is 0, which adds nothing to damage or range.
    const float power = charge ? InverseLerp(0, static_cast<float>(charge->MaxPowerLevel()), report.PowerLevel()) : 0;
    const Row explosion = bullet->ExplodeModule();
    const Blast blast{compressed_64bit_postion().FromI64ToVector(report.ExplodePos()),
                      blow.damage * (1 + power * static_cast<float>(charge->PowerLevelModifier())),
                      explosion->ExplodeInnerRadius(), explosion->ExplodeRadius(), explosion->Decay()};
    const float range = static_cast<float>(row->Range()) * (1 + power) + blast.radius;
    const auto reaches = [&](Vec3 place) { return blast.Reaches(place) && IsInReach(range, firedFrom, place); };

    blow.weaponRid = row->Rid();
    blow.response = report.BulltHitAction();
    Vehicles& vehicles = match.The<Vehicles>();
    for (const fb::SHOOT_HIT_TARGET_Data* hit : HitsPaidFor(report)) {
        // An explosion leaves the body part as the caller gave it.
        if (!explosion) blow.bodyPart = hit->HitPart();
        blow.offset = hit->HitOffset();
        if (Vehicle* vehicle = vehicles.all.Find(hit->Target()); vehicle && reaches(vehicle->Position())) {
            // Reckoned from the blast for each target, so that one's loss over distance does not
            // carry over to the next.
            blow.damage = blast.DamageAt(vehicle->Position(), hit->DirectlyHit());
            vehicles.Harm(*vehicle, blow);
        } else if (const Target target = FindTarget(match, *blow.attacker, hit->Target());
                   target && target.fighter != blow.attacker && reaches(target.Position())) {
            blow.damage = blast.DamageAt(target.Position(), hit->DirectlyHit());
            Hurt(match, target, blow);
        }
    }
}

} // namespace practice
