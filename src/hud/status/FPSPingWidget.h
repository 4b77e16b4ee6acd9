#pragma once

// How well phone and link keep up.

#include "ui/UIComponent.h"

namespace engine {
class Text;
}

namespace varno {

class FPSPingWidget final : public UIComponent {
public:
    enum class EWidget { PingValue, FPSValue };

    void OnFrame() override;

private:
    bool Init() override;
    void MeasureFrameRate();

    Ref<Text> pingText, fpsText;
    // Since the rate was last shown: the sum of the frames' rates, their number, and the seconds.
    float accum = 0;
    int32_t frames = 0;
    float curTime = 0;
};

} // namespace varno
