#pragma once

// The controls from the plane to the ground: the button to jump, that to dive, and how high and fast he is.

#include "ui/UIComponent.h"

namespace engine {
class Rectangle;
class Text;
} // namespace engine

namespace varno {

class BattleAirConsoleWidget final : public UIComponent {
public:
    enum class EWidget { ParrachuteBtn, ParaRushBtn, ParachuteSpeedBar };

private:
    bool Init() override;
    void RegisterListener() override;
    void Rush(bool flag);

    bool isAutoParaEnable = false;
};

// Pulses, so that nobody misses the jump.
class ParachuteBtn final : public UIComponent {
public:
    enum class EWidget { iconObj, Btn };

    float increaseTime = 1, decreaseTime = 1;
    float increaseInterval = 0, decreaseInterval = 0; // the pause before each
    Vec3 increaseScale{1, 1, 1}, decreaseScale{0.75f, 0.75f, 1};
    bool isConst = true; // otherwise it eases out

    void OnFrame() override;

private:
    enum class EState { WaitDecrease, Decreasing, WaitIncrease, Increasing, Count };

    bool Init() override;
    void RegisterListener() override;

    Ref<GameObject> icon;
    EState curState = EState::WaitDecrease;
    float curTime = 0; // left of this state
    bool isAutoParaEnable = false;
};

class ParachuteSpeedBar final : public UIComponent {
public:
    enum class EWidget { Cursor, SpeedText, Bar };

    void OnFrame() override;

private:
    bool Init() override;

    Ref<Rectangle> cursor;
    Ref<Text> speedText;
    float parachutingHeight = 0;
    float barLength = 0;
};

} // namespace varno
