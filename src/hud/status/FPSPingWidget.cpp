/*
 * Writes the ping every frame and the average frame rate about every half second, which is also
 * stored in UserStatData.
 */
#include "hud/status/FPSPingWidget.h"

#include "core/text/NumericStringManager.h"
#include "engine/time/Time.h"
#include "engine/ui/Text.h"
#include "game/clock/JovAsyncClient.h"
#include "game/telemetry/UserStatData.h"

namespace varno {

DESCRIBE(FPSPingWidget, UIComponent) {}

bool FPSPingWidget::Init() {
    pingText = Widget<Text>(EWidget::PingValue);
    fpsText = Widget<Text>(EWidget::FPSValue);
    return true;
}

void FPSPingWidget::OnFrame() {
    MeasureFrameRate();
    const JovAsyncClient& link = JovAsyncClient::instance();
    pingText->SetString(link.isPingKnown() ? NumericStringManager::GetNumber(link.ping()) : "--");
}

void FPSPingWidget::MeasureFrameRate() {
    constexpr float updateInterval = 0.5f;
    const float frameTime = Time::SmoothDelta();
    if (frameTime <= 0) return;
    curTime += frameTime;
    // At normal time scale, a frame of 0.02 seconds adds a rate of 50.
    accum += Time::Scale() / frameTime;
    ++frames;
    if (curTime <= updateInterval) return;

    // Whole-number division drops the rest: a sum of 1790 over 30 frames gives 59.
    UserStatData::sfFPS = ToInteger(accum) / frames;
    fpsText->SetString(NumericStringManager::GetNumber(UserStatData::sfFPS));
    // Subtracting instead of zeroing carries the overshoot into the next interval.
    curTime -= updateInterval;
    accum = 0;
    frames = 0;
}

} // namespace varno
