#pragma once

// The player's settings by name, and the choices that some of them offer.

#include <cstdint>

namespace varno {

// The names are also the keys under which the settings are stored: changing one forgets what players have set.
enum class ESettingType : int32_t {
    ServerId,
    Ip,
    GuideProgress,
    SurviveGuideComplete,
    TitanGuideComplete,
    LoadingSurvivalGuide,
    LoadingSoloTitanGuide,
    LoadingTeamTitanGuide,
    LoadingStrongholdTitanGuide,
    AutoSearch,
    ClickInterval,
    DoubleClickInterval,
    ClickDragTheshold,
    NormalCameraSpeed,
    AimCameraSpeed,
    Scope2CameraSpeed,
    Scope4CameraSpeed,
    Scope8CameraSpeed,
    EyeCameraSpeed,
    LockTargetMode,
    CheckPingDate,
    LoginIP,
    Language,
    Quality,
    CheckPingHour,
    YouMeVolume,
    SelectedTitan,
    SelectedPage,
    IsAutoShoot,
    IsLockMode,
    IsShowShootMode,
    // From here on the layout of the battle screens, see LayoutSetting.
    BattleUISet_Start
};

enum class EGuideProgressType { FirstSceneGuide, Solo, Finish };
enum class ELockMode { None, Lazy, Forecast, Accurate };
// NONE until the player or the first start has chosen.
enum class EQuality { High, Middle, Low, NONE };

// The battle screens, and the controls on them that players can move and scale.
enum class EBattleType { Survival, Titan, Count };
enum class EBattleUISetWidgetType {
    LensBtn,
    GrenadeBtn,
    JumpBtn,
    ReloadBtn,
    SkillBtn,
    ShootJoy,
    SquatBtn,
    GrovelBtn,
    ShootBtn,
    WeaponRoot,
    CancelBtn,
    RunToggle,
    AidBtn,
    PackBtn,
    PickRoot,
    DoorBtn,
    SupplyRoot,
    DriveBtn,
    GetOnBtn,
    HpWidget,
    KillInfoRoot,
    EyeBtn,
    EquipList,
    TitanBtn1,
    TitanWeaponRoot,
    TitanHp,
    BattleInfo,
    Count
};

constexpr ESettingType LayoutSetting(EBattleType screen, EBattleUISetWidgetType control) {
    return static_cast<ESettingType>(static_cast<int32_t>(ESettingType::BattleUISet_Start) +
                                     static_cast<int32_t>(EBattleUISetWidgetType::Count) *
                                         static_cast<int32_t>(screen) +
                                     static_cast<int32_t>(control));
}

} // namespace varno
