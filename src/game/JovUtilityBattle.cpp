/*
 * Copies the tuning of plane and parachute from the static data into shared variables, and answers
 * questions about the match from the fight mode in the scene's model. The mode is read anew at
 * each question, so an answer holds just as long as the model keeps its mode. The titan rules are
 * picked by these same questions. Apart from that, it switches an entity's weapon on this device.
 */
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "core/events/EventManager.h"
#include "game/JovUtility.h"

#include "data/StaticDataManager.h"
#include "engine/base/Log.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"

namespace varno::JovUtility {

// The static data has to be loaded before, since the config is used at once.
void PrepareStaticData() {
    const Row<fbs::FightConfig> config = StaticDataManager::instance().GetFightSceneConfig();
    c_plane_travel_time = static_cast<float>(config->PlaneTravelTime());
    const Row parachute = config->ParachutingArgs();
    // Without a parachute table the parachute's values stay as they were; the plane's time has
    // been taken by then.
    if (!parachute) return;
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
    c_parachute_swoop_high_zone_forward_max_vel = parachute->CParachutingSwoopHighZoneForwardMaxVel();
    c_parachute_swoop_high_zone_fall_max_vel = parachute->CParachutingSwoopHighZoneFallMaxVel();
    c_parachute_swoop_low_zone_forward_max_vel = parachute->CParachutingSwoopLowZoneForwardMaxVel();
    c_parachute_swoop_low_zone_fall_max_vel = parachute->CParachutingSwoopLowZoneFallMaxVel();
}

int32_t GetFightMode() { return Models().FightScenePM()->fightMode; }
// Modes are compared as numbers: whatever lies from SOLO to TEAM_4, both included, is battle
// royale. A mode added between them would count too.
bool IsVarnoMode() { return GetFightMode() >= pb::SOLO && GetFightMode() <= pb::TEAM_4; }
bool IsNewbieGuid() { return GetFightMode() == pb::NEWBIE_GUIDE; }
bool IsLocalTestSCene() { return GetFightMode() == pb::LOCAL_TESTSCENE; }
// FISH_TITAN_TEAM is named apart, as the range of the pure modes is not relied on to hold it.
bool IsTitanMode() { return IsPureTitanMode() || GetFightMode() == pb::FISH_TITAN_TEAM; }
bool IsPureTitanMode() { return GetFightMode() >= pb::TITAN_TEAM && GetFightMode() <= pb::TITAN_STRONGHOLD; }
bool IsTitanTeamMode() { return GetFightMode() == pb::TITAN_TEAM || GetFightMode() == pb::FISH_TITAN_TEAM; }
bool IsTitanSoloMode() { return GetFightMode() == pb::TITAN_SOLO; }
bool IsTitanStrongholdMode() { return GetFightMode() == pb::TITAN_STRONGHOLD; }

Row<fbs::TitanGenericConfig> GetCurrentTitanLevelData() {
    const Row<fbs::TitanFightConfig> config = StaticDataManager::instance().GetTitanFightConfig();
    // FISH_TITAN_TEAM counts as a team mode here, so it plays by the rules of TITAN_TEAM.
    if (IsTitanTeamMode()) return config->TitanTeamConfig();
    if (IsTitanSoloMode()) return config->TitanSoloConfig();
    if (IsTitanStrongholdMode()) return config->TitanStrongholdConfig();
    Log::Error("Titan FightConfig is not Fit");
    // The empty row tests as false; a caller that may run outside of titan matches has to check it
    // before reading.
    return {};
}

void ChangeWeaponAndDeployLocally(JovAbstractPlayer& ent, int32_t slotIndex) {
    JovAbstractWeaponSystem& weapons = ent.WeaponModule();
    // The last slot is asked for after the change, and its weapon put away only if the change was
    // accepted. A refused change goes straight on to Deploy.
    if (weapons.ChangeWeapon(slotIndex)) weapons.Holster(weapons.GetLastWeaponSlotIndex());
    weapons.Deploy();
    // Entities that are no vehicles change without this event.
    if (ent.IsVehicle()) EventManager::instance().BroadCast(EventID::Titan_Weapon_Update, ent.entityUid);
}

} // namespace varno::JovUtility
