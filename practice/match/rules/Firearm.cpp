/*
 * Turns a row of the firearms table into the few numbers the rules use, and answers what fits on a
 * firearm, how much a pellet hurts and how many rounds some boxes hold. A lookup by rid gives the
 * bare firearm; a lookup by weapon starts from that and adds what its attachments change. The row
 * stays in the struct, so damage and fitting attachments are read from the table at each call.
 */
#include "practice/match/rules/Firearm.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "varno_protocol_generated.h"

#include <algorithm>

namespace practice {

namespace {

int32_t BulletOfType(int32_t type) {
    for (const auto& [rid, bullet] : StaticDataManager::instance().GetBulletMap()) {
        if (bullet->BulletType() == type) return rid;
    }
    // 0 stands for no matching bullet; whoever calls Boxes tests for it first.
    return 0;
}

} // namespace

std::optional<Firearm> Firearm::Of(int32_t rid) {
    const Row row = StaticDataManager::instance().GetFirearmsMap().Get(rid);
    if (!row) return {};
    return Firearm{.row = row,
                   .bulletRid = BulletOfType(row->BulletType()),
                   .magazine = row->AmmoPerMag(),
                   .pellets = std::max(row->BulletCount(), 1),
                   .reloadSeconds = row->Duration(),
                   .loadsOneByOne = row->ReloadMethod() == static_cast<int32_t>(fb::ReloadMethod::ONE_BY_ONE)};
}

std::optional<Firearm> Firearm::Of(const WeaponPM* weapon) {
    std::optional<Firearm> firearm = weapon ? Of(weapon->rid) : std::nullopt;
    // A null weapon ends here too, so the result of WeaponIn can be passed in unchecked.
    if (!firearm) return {};
    float larger = 0, quicker = 0;
    const auto count = [&](int32_t rid) {
        const Row attachment = StaticDataManager::instance().GetFirearmsAccessories(rid);
        larger += attachment->AmmoPerMag();
        quicker += attachment->Duration();
    };
    for (const int32_t rid : Each(firearm->row->FixedAccessories())) count(rid);
    for (const auto& [type, mounted] : weapon->slots) count(mounted->rid);
    // The shares are summed before they are applied, and a part of a round counts as a whole one:
    // 30 rounds with +0.25 make 37.5, so 38.
    firearm->magazine = ToInteger(std::ceil((1 + larger) * static_cast<float>(firearm->magazine)));
    // Shares of 0.1 and 0.15 turn 2 seconds into 1.5. The clamp keeps the time from going below
    // zero when they add up to more than 1.
    firearm->reloadSeconds *= Clamp01(1 - quicker);
    return firearm;
}

bool Firearm::Takes(int32_t attachmentRid) const {
    const auto& fitting = Each(row->Accessories());
    return std::find(fitting.begin(), fitting.end(), attachmentRid) != fitting.end();
}

float Firearm::DamageAt(float metres) const {
    const Row decay = row->DamageDecay();
    const float stretch = decay->MaxDecayDistance() - decay->MinDecayDistance();
    // With decay from 50 to 150 metres and a ratio of 0.4, 100 metres is halfway and loses 0.2, so
    // 40 damage becomes 32. Beyond 150 the loss stays at 0.4. A stretch of zero would divide by
    // zero, hence the test.
    const float lost =
        stretch > 0 ? decay->MaxDecayRatio() * Clamp01((metres - decay->MinDecayDistance()) / stretch) : 0;
    const float onPeople = row->DamageModifier() ? row->DamageModifier()->Human() : 1;
    return static_cast<float>(row->Damage()) * onPeople * (1 - lost);
}

float Firearm::DamageToVehicles() const {
    return static_cast<float>(row->Damage()) * (row->DamageModifier() ? row->DamageModifier()->Vehicle() : 1);
}

Goods Firearm::Boxes(int32_t count) const {
    return {bulletRid, count * std::max(StaticDataManager::instance().GetBullet(bulletRid)->BoxCount(), 1)};
}

} // namespace practice
