/*
 * Brings the different tables of firearms into one form, so that callers need not know where a gun
 * comes from. A rid is looked for among the common firearms first, then among the pilots' and last
 * among the titans', and only those two go by level. For a weapon that somebody carries, the
 * attachments are reckoned in on top. An unknown rid or an empty slot gives nothing.
 */
#include "practice/match/rules/fighting/Firearm.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "titan_generated.h"
#include "varno_protocol_generated.h"

#include <algorithm>

namespace practice {

namespace {

int32_t BulletOfType(int32_t type) {
    // If several bullets share the type, the first in the map's order is taken.
    for (const auto& [rid, bullet] : StaticDataManager::instance().GetBulletMap()) {
        if (bullet->BulletType() == type) return rid;
    }
    return 0;
}

// The tables of firearms have this much in common.
template<class Table> Firearm CommonPartOf(Row<Table> row) {
    const Row decay = row->DamageDecay();
    return {.pellets = std::max(row->BulletCount(), 1),
            .loadsOneByOne = row->ReloadMethod() == static_cast<int32_t>(fb::ReloadMethod::ONE_BY_ONE),
            .range = static_cast<float>(row->Range()),
            .decayFrom = decay->MinDecayDistance(),
            .decayTo = decay->MaxDecayDistance(),
            .decayRatio = decay->MaxDecayRatio()};
}

// What a pilot owns.
template<class Table> std::optional<Firearm> AtLevel(Row<Table> row, int32_t level) {
    const auto& levels = Each(row->LevelAttribute());
    if (levels.size() == 0) return {};
    // Levels count from 1, and one outside the table takes the nearest: with five levels, 0 gives
    // the first and 9 the fifth.
    const Row his = levels.Get(std::clamp<int32_t>(level, 1, static_cast<int32_t>(levels.size())) - 1);
    Firearm firearm = CommonPartOf(row);
    firearm.magazine = his->AmmoPerMag();
    firearm.reloadSeconds = his->ReloadTime();
    firearm.secondsBetweenShots = his->TimeBetweenShots();
    firearm.reserve = his->TotalAmmo();
    firearm.damage = static_cast<float>(his->Damage());
    return firearm;
}

std::optional<Firearm> PilotsFirearm(int32_t rid, int32_t level) {
    const StaticDataManager& data = StaticDataManager::instance();
    const Row row = data.TryGetTFPilotFirearm(rid);
    std::optional<Firearm> firearm = row ? AtLevel(row, level) : AtLevel(data.TryGetTFTitanFirearm(rid), level);
    if (!firearm) return {};
    firearm->modifier = row->DamageModifier();
    // The titans' table was asked only because the pilots' had no such row.
    firearm->isTitanGun = !row;
    return firearm;
}

} // namespace

std::optional<Firearm> Firearm::Of(int32_t rid, int32_t level) {
    const Row row = StaticDataManager::instance().GetFirearmsMap().Get(rid);
    if (!row) return PilotsFirearm(rid, level);
    Firearm firearm = CommonPartOf(row);
    firearm.row = row;
    firearm.modifier = row->DamageModifier();
    firearm.bulletRid = BulletOfType(row->BulletType());
    firearm.magazine = row->AmmoPerMag();
    firearm.reloadSeconds = row->Duration();
    firearm.secondsBetweenShots = row->TimeBetweenShots();
    firearm.damage = static_cast<float>(row->Damage());
    return firearm;
}

std::optional<Firearm> Firearm::In(const Fighter& owner, int32_t slot) {
    const WeaponPM* weapon = owner.WeaponIn(slot);
    return Of(weapon, weapon ? owner.LevelOf(weapon->rid) : 1);
}

std::optional<Firearm> Firearm::Of(const WeaponPM* weapon, int32_t level) {
    std::optional<Firearm> firearm = weapon ? Of(weapon->rid, level) : std::nullopt;
    if (!firearm) return {};
    float larger = 0, quicker = 0;
    const auto count = [&](int32_t rid) {
        const Row attachment = StaticDataManager::instance().GetFirearmsAccessories(rid);
        larger += attachment->AmmoPerMag();
        quicker += attachment->Duration();
    };
    for (const int32_t rid : Each(firearm->row->FixedAccessories())) count(rid);
    for (const auto& [type, mounted] : weapon->slots) count(mounted->rid);
    // The shares are summed before they are applied, not multiplied one by one, and a part of a
    // round counts as a whole one: two of 0.1 on a magazine of 32 make 38.4, so 39.
    firearm->magazine = ToInteger(std::ceil((1 + larger) * static_cast<float>(firearm->magazine)));
    // Shares that sum to more than 1 bring the time to 0, not below.
    firearm->reloadSeconds *= Clamp01(1 - quicker);
    return firearm;
}

bool Firearm::Takes(int32_t attachmentRid) const {
    const auto& fitting = Each(row->Accessories());
    return std::find(fitting.begin(), fitting.end(), attachmentRid) != fitting.end();
}

float Firearm::DamageAt(float metres) const {
    const float stretch = decayTo - decayFrom;
    // From 50 to 150 metres with a ratio of 0.4, a shot at 100 loses 0.2 of its damage, and beyond
    // 150 the loss stays at 0.4. Without a stretch nothing is lost, which also avoids a division
    // by zero.
    const float lost = stretch > 0 ? decayRatio * Clamp01((metres - decayFrom) / stretch) : 0;
    return damage * (modifier ? modifier->Human() : 1) * (1 - lost);
}

// Distance takes nothing off here, unlike in `DamageAt`.
float Firearm::DamageToVehicles() const { return damage * (modifier ? modifier->Vehicle() : 1); }

Goods Firearm::Boxes(int32_t count) const {
    // Two boxes of 30 are 60 bullets. A bullet without a box size counts singly.
    return {bulletRid, count * std::max(StaticDataManager::instance().GetBullet(bulletRid)->BoxCount(), 1)};
}

} // namespace practice
