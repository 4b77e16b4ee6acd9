#pragma once

// Tells the team to flee, to follow, or where an enemy is, and then rests. The alarm is a stick, and it is the mini-map
// that shows and sends its direction.

#include "protocol/ClientEnums.h"
#include "ui/UIComponent.h"

namespace engine {
class Text;
}

namespace varno {

struct JoystickContext;

class TeamSignalBtn final : public UIComponent, public IUpdatable {
public:
    enum class EWidget { Btn, TimeText, MaskImage, Joystick };

    void Initialize(const Ref<UIWindow>& window, ESignalBtnType type);
    void UpdateFloat(float deltaTime) override;

private:
    static constexpr float CoolDown = 10;

    bool Init() override;
    void RegisterListener() override;
    void Signal();
    void OnAlarmStateChanged(JoystickContext* stick);
    void Count(float secondsLeft);

    ESignalBtnType btnType = ESignalBtnType::Flee;
    Ref<GameObject> maskImage;
    Ref<Text> timeText;
    float curTime = 0;
    bool isStart = false;
};

} // namespace varno
