/*
 * Picks a random straight line for the plane from the configured parachuting area, at a fixed
 * height. Heading and sideways offset are drawn in this order from the given generator, so the
 * same generator state gives the same flight.
 */
#include "practice/match/Flight.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"

namespace practice {

Flight Flight::Across(engine::Random& random) {
    using engine::Vec3;
    const varno::Row<varno::fbs::FightConfig> config = varno::StaticDataManager::instance().GetFightSceneConfig();
    const varno::Row area = config->ParachutingArgs();
    const auto width = static_cast<float>(area->CParachutingAreaWidth());
    const auto height = static_cast<float>(area->CParachutingAreaHeight());
    const Vec3 middle(area->CParachutingAreaLeft() + width / 2, config->ParachutingHeight(),
                      area->CParachutingAreaTop() + height / 2);
    // It stays over the map, since no position beyond it can be sent.
    const float size = std::min(width, height);
    const engine::Quat heading = engine::FromEuler(0, random.Float(0, 360), 0);
    const Vec3 through = middle + heading * engine::Right * (size * random.Float(-0.12f, 0.12f));
    const Vec3 ahead = heading * engine::Forward;
    const float half = size * 0.42f;
    // With a size of 1000 the ends lie 420 from `through`, which is at most 120 off the middle, so
    // they stay within 437 of it, inside the 500 to the nearest edge. The last chance is never
    // before `through`, and at least one second keeps At from dividing by zero.
    return {.from = through - ahead * half,
            .to = through + ahead * half,
            .lastChance = through + ahead * std::max(0.0f, half * 0.75f - area->CForceParachuteDist()),
            .seconds = static_cast<float>(std::max(1, config->PlaneTravelTime()))};
}

} // namespace practice
