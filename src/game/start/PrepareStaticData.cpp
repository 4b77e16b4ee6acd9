/*
 * Overwrites the tuning values of plane and parachute with those from the fight configuration. It
 * runs while the managers are being created, after the tables are read and before the login opens,
 * so a battle finds the values in place.
 */
#include "game/start/PrepareStaticData.h"

#include "core/values/BattleTuning.h"
#include "data/StaticDataManager.h"

#include "battle_generated.h"

namespace varno::JovUtility {

void PrepareStaticData() {
    const Row<fbs::FightConfig> config = StaticDataManager::instance().GetFightSceneConfig();
    // Set ahead of the check below, so the plane gets its travel time even when the configuration
    // has no parachute part.
    c_plane_travel_time = static_cast<float>(config->PlaneTravelTime());
    const Row parachute = config->ParachutingArgs();
    // Without that part, the parachute values all keep what they held before.
    if (!parachute) return;
    // The numbers are taken over without scaling or clamping, so a change in the table reaches the
    // game as it stands.
    c_parachute_high_zone_height = parachute->CParachutingHighZoneHeight();
    c_parachute_high_zone_forwardMaxVel = parachute->CParachutingHighZoneForwardMaxVel();
    c_parachute_high_zone_forwardMinVel = parachute->CParachutingHighZoneForwardMinVel();
    c_parachute_high_zone_fallMaxVel = parachute->CParachutingHighZoneFallMaxVel();
    c_parachute_high_zone_fallMinVel = parachute->CParachutingHighZoneFallMinVel();
    c_parachute_low_zone_forwardMaxVel = parachute->CParachutingLowZoneForwardMaxVel();
    c_parachute_low_zone_forwardMinVel = parachute->CParachutingLowZoneForwardMinVel();
    c_parachute_low_zone_fallMaxVel = parachute->CParachutingLowZoneFallMaxVel();
    c_parachute_low_zone_fallMinVel = parachute->CParachutingLowZoneFallMinVel();
    c_parachute_forward_vel_add_upshift = parachute->CParachutingForwardVelAddUpshift();
    c_parachute_forward_vel_add_downshift = parachute->CParachutingForwardVelAddDownshift();
    c_parachute_fall_vel_add_upshift = parachute->CParachutingFallVelAddUpshift();
    c_parachute_fall_vel_add_downshift = parachute->CParachutingFallVelAddDownshift();
    c_parachute_angular_vel = parachute->CParachutingAngularVel();
    c_parachute_swoop_forward_vel_add = parachute->CParachutingSwoopForwardVelAdd();
    c_parachute_swoop_fall_vel_add = parachute->CParachutingSwoopFallVelAdd();
    // Swooping has its own upper limits for each zone, but no lower ones among the values copied
    // here.
    c_parachute_swoop_high_zone_forward_max_vel = parachute->CParachutingSwoopHighZoneForwardMaxVel();
    c_parachute_swoop_high_zone_fall_max_vel = parachute->CParachutingSwoopHighZoneFallMaxVel();
    c_parachute_swoop_low_zone_forward_max_vel = parachute->CParachutingSwoopLowZoneForwardMaxVel();
    c_parachute_swoop_low_zone_fall_max_vel = parachute->CParachutingSwoopLowZoneFallMaxVel();
}

} // namespace varno::JovUtility
