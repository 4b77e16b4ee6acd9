/*
 * Declares the widget that owns the battle's joysticks and passes their events on to the camera
 * and the auto run.
 */
#pragma once

// The sticks that move, turn and fire.

#include "ui/UIComponent.h"

namespace varno {

class AutoRunWidget;
class Joystick;
struct JoystickContext;

class BattleJoystickWidget final : public UIComponent {
public:
    enum class EWidget {
        MoveTouchArea,
        MoveJoystick,
        CameraTouchArea,
        CameraJoystick,
        ShootJoystick,
        AutoRunWidget,
        TitanShootJoystick
    };

private:
    bool Init() override;
    void RegisterListener() override;
    void OnMoveDragUpdate(JoystickContext* context);
    void CancelAllIfHost(int32_t uid);

    // titanShootJoystick and autoRunWidget stay null where the layout lacks them, so check them
    // before use.
    Ref<Joystick> moveJoystick, cameraJoystick, shootJoystick, titanShootJoystick;
    Ref<AutoRunWidget> autoRunWidget;
};

} // namespace varno
