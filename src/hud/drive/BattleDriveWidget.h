#pragma once

// The controls of somebody in a car or on a motorcycle: four buttons for the driver, and for all the speed, fuel and
// health of the vehicle and the ways out of their seat.

#include "ui/UIComponent.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace varno {

class VehicleController;
struct FightVehiclePM;

class BattleDriveWidget final : public UIComponent {
public:
    enum class EWidget {
        UpBtn,
        DownBtn,
        LeftBtn,
        RightBtn,
        GetOffBtn,
        BreakBtn,
        ChangeBtn,
        DriveBarRoot,
        OilBar,
        HpBar,
        CtrlRoot,
        SpeedText,
        OilBg,
        OilIcon
    };

    // Out of a titan too.
    static void GetOff();

    void OnFrame() override;
    void OnHidden() override;

private:
    static constexpr float ChangeBtnCd = 0.3f;
    // The share of the tank below which its bar is red.
    static constexpr float WarnValue = 0.3f;

    // Two buttons, and the pedal or wheel that follows them.
    struct Axis {
        void Hold(float side, bool isDown);

        bool more = false, less = false;
        float target = 0, value = 0;
    };

    struct Hands {
        Axis throttle, steer;
        float brake = 0;
    };

    bool Init() override;
    void RegisterListener() override;
    void HoldWith(EWidget button, Axis& axis, float side);

    void Drive(VehicleController& vehicle, bool hasFuel);
    // True when there is some, or none is needed.
    bool UpdateGasImage(const FightVehiclePM& record);
    void ChangeSeat();

    Hands hands;
    Ref<VehicleController> driven;
    float nextChange = 0; // of seats, by the game's clock

    Ref<GameObject> changeBtn;
    Ref<Image> oilBar, hpBar, oilBg, oilIcon;
    Ref<Text> speedText;
};

} // namespace varno
