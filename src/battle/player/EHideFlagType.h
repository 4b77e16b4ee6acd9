#pragma once

#include <cstdint>

namespace varno {

// What the controls of the battle screen appear and vanish by. Each travels with Battle_Widget_HideFlag.
enum class EHideFlagType : int32_t {
    HostActor_Stand,
    HostActor_Crouch,
    HostActor_Grovel,
    HostActor_Swim,
    HostActor_Dead,
    HostActor_Dying,
    HostActor_Parachuting,
    HostActor_InPlane,
    HostActor_Watching,
    HostActor_HoldWeapon,
    HostActor_HoldHotWeapon,
    HostActor_HoldGrenade,
    HostActor_ReadyGrenade,
    HostActor_Driving,
    HostActor_HoldWeaponHasSight,
    HostActor_Aim,   // never raised
    HostActor_Scope, // never raised
    IsTeamMode,
    BigMapOpened,
    NearItem,
    NearDying,
    NearDoor,
    NearVehicleDriverEmpty,
    NearVehiclePassengerEmpty,
    HostActor_GetOn,
    BattleProgressBar_Appear, // never raised
    HostActor_CanParachute,
    HasSelectedQuickSupport,
    NeedShowAimBtn,
    HostActor_HasOtherGrenade,
    HostActor_InTitan,
    HostActor_HoldSkill,
    IsNewbeeMode,
    IsTitanNewbeeMode,
    IsTitanTeamMode,
    IsTitanSoloMode,
    IsTitanStrongholdMode,
    HostActor_WeaponNeedReload,
    Count // also stands for no flag
};

} // namespace varno
