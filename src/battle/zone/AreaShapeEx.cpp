/*
 * Joins the server's record of a safe zone stage with the configured row for that stage. Of checks
 * and builds the shape, Current applies it to the latest record, and SyncedTime gives the server's
 * correction only while it speaks of the same stage. The step time and progress follow from the
 * two radii and the speed.
 */
#include "battle/zone/AreaShapeEx.h"

#include "data/StaticDataManager.h"
#include "engine/base/Log.h"
#include "protocol/models/VarnoScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"

namespace varno {

std::optional<AreaShapeEx> AreaShapeEx::Of(const pb::SafeZoneStepDTO& record) {
    const auto& rows = Each(StaticDataManager::instance().GetFightSceneConfig()->SafeZone());
    const int32_t stage = record.safezonestep();
    if (stage < 1 || std::cmp_greater(stage, rows.size())) return {};
    const Vec2 from(record.poisonzonecenterx(), record.poisonzonecentery());
    const Vec2 to(record.safezonecenterx(), record.safezonecentery());
    // One sum tests all the numbers, since a single infinity or NaN among them leaves it not
    // finite.
    if (!std::isfinite(glm::length(from) + glm::length(to) + record.ticktime() + record.waitelapsedtime())) {
        Log::Error("a stage of the zone has no place or time");
        return {};
    }
    // Stages count from 1 and rows from 0. Of the row's waiting time only the rest is kept: 60
    // seconds with 45 elapsed leaves 15.
    const fbs::SafeZone& row = *rows[static_cast<uint32_t>(stage - 1)];
    return AreaShapeEx{.stage = stage,
                       .poison = {from, static_cast<float>(row.PoisonRadius())},
                       .safe = {to, static_cast<float>(row.Radius())},
                       .speed = row.PoisonSpeed(),
                       .intervalTime = static_cast<float>(row.IntervalTime()) - record.waitelapsedtime(),
                       .serverElapsedTime = record.ticktime()};
}

std::optional<AreaShapeEx> AreaShapeEx::Current() { return Of(*Models().VarnoScenePM()->safeZoneStep); }

std::optional<float> AreaShapeEx::SyncedTime() {
    const pb::SafeZoneSyncDTO& sync = *Models().VarnoScenePM()->safeZoneSync;
    const std::optional<AreaShapeEx> current = Current();
    if (!current || current->stage != sync.safezonestep() || !std::isfinite(sync.elapsedtime())) return {};
    return sync.elapsedtime();
}

// From radius 500 to 300 at speed 4 takes 50 seconds, so ProgressAfter(25) is 0.5. No speed, or a
// safe circle that is not smaller, gives 0, which ProgressAfter takes as finished instead of
// dividing by it.
float AreaShapeEx::stepTime() const { return speed > 0 ? std::max(0.0f, poison.radius - safe.radius) / speed : 0; }

float AreaShapeEx::ProgressAfter(float seconds) const { return stepTime() > 0 ? Clamp01(seconds / stepTime()) : 1; }

} // namespace varno
