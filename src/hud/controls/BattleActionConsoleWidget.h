#pragma once

// The buttons of somebody on his feet. Which of them are shown is their template's affair (HidableWidget.h).

#include "ui/UIComponent.h"

namespace varno {

class MultiToggle;

class BattleActionConsoleWidget final : public UIComponent {
public:
    enum class EWidget {
        ScopeBtn,
        GrenadeBtn,
        JumpBtn,
        ReloadBtn,
        CrouchBtn,
        GrovelBtn,
        StandBtn,
        StandBtn2,
        ShootBtn,
        CancelBtn,
        WeaponsRoot,
        RunToggle,
        EyeBtn,
        EyeJoystick,
        AlarmBtn,
        FleeBtn,
        FollowBtn,
        SupplyWidget,
        DoorBtn,
        PickRoot,
        PackBtn,
        AidBtn,
        DriveBtn,
        GetOnBtn,
        SkillBtn,
        AimBtn
    };

    void OnFrame() override;

private:
    static constexpr float jumpInterval = 1;

    bool Init() override;
    void RegisterListener() override;
    void Jump();
    void HandleDoor();
    void SetAutoRun(bool runs);
    void OnRunToggleChanged(int32_t before, int32_t now);

    Ref<MultiToggle> runToggle;
    float jumpTime = 0;
    bool isJumpCanClick = false;
    float mfPrevDoorBtnTime = 0; // real time from which the next door may be worked
};

} // namespace varno
