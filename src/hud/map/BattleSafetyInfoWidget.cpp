/*
 * Counts down to the next shrinking and places the cursor on the bar from the distances it is
 * told. StopShrinking begins a countdown; UpdateLogic runs it and calls StartShrinking itself once
 * the time falls below zero. isStartWait says which of the two phases holds, and keeps the bar
 * empty during the wait.
 */
#include "hud/map/BattleSafetyInfoWidget.h"

#include "battle/EBattleSceneMsgType.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "engine/base/Numbers.h"
#include "engine/ui/Image.h"
#include "engine/ui/Rectangle.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(BattleSafetyInfoWidget, UIComponent) {}

bool BattleSafetyInfoWidget::Init() {
    poiBar = Widget<Image>(EWidget::PoiBarImage);
    cursorImage = Widget<Image>(EWidget::Cursor);
    timeText = Widget<LocalizationText>(EWidget::TimeText);
    return true;
}

void BattleSafetyInfoWidget::SetDist(float safeDist, float poiDist, float startDist, float poiRate) {
    constexpr Color safe{1, 1, 1, 0.5f}, running{1, 1, 1}, poisoned{1, 0, 0};
    const float fill = isStartWait ? 0 : poiRate;
    if (std::abs(poiBar->FillAmount() - fill) > 0.001f) poiBar->SetFillAmount(fill);

    if (safeDist < 0) return PlaceCursor(1, safe);
    // Ahead of the poison the cursor takes its share of the unfilled part: at a rate of 0.4, with
    // 30 metres to the poison and 90 to safety, 0.4 + 0.6 * 30 / 120 = 0.55.
    if (poiDist > 0) return PlaceCursor(poiRate + (1 - poiRate) * poiDist / (safeDist + poiDist), running);
    // Behind the poison it falls back into the filled part: at 0.4, with startDist 20 and poiDist
    // -60, 0.4 * 20 / 80 = 0.1.
    PlaceCursor(startDist <= 0 ? 0 : poiRate * startDist / (startDist - poiDist), poisoned);
}

void BattleSafetyInfoWidget::PlaceCursor(float partOfBar, Color color) {
    Rectangle& cursor = cursorImage->Rect();
    cursor.SetAnchoredPosition({partOfBar * poiBar->Rect().Width(), cursor.AnchoredPosition().y});
    cursorImage->SetColor(color);
}

void BattleSafetyInfoWidget::StopShrinking(float seconds) {
    curTime = seconds;
    isStartWait = true;
    poiBar->SetFillAmount(0);
}

void BattleSafetyInfoWidget::StartShrinking() {
    constexpr int32_t shrinkingId = 16049;
    poiBar->SetFillAmount(0);
    isStartWait = false;
    // No countdown shows -1, so the next one is sure to write its first time over the text set
    // here.
    preLeftTime = -1;
    timeText->SetId(shrinkingId);
}

void BattleSafetyInfoWidget::UpdateLogic(float deltaTime) {
    struct Warning {
        float secondsLeft;
        EBattleSceneMsgType notice;
    };
    if (!isStartWait) return;
    const float before = std::exchange(curTime, curTime - deltaTime);
    for (const auto [secondsLeft, notice] :
         {Warning{60, EBattleSceneMsgType::Poi60s}, Warning{10, EBattleSceneMsgType::Poi10s}}) {
        // True in the one frame that crosses the mark. A countdown that begins at exactly 60 gives
        // no notice for 60.
        if (before > secondsLeft && curTime <= secondsLeft) {
            EventManager::instance().BroadCast(EventID::BattleSceneNotify, notice);
        }
    }
    curTime < 0 ? StartShrinking() : SetTime(engine::ToInteger(curTime));
}

void BattleSafetyInfoWidget::SetTime(int32_t seconds) {
    if (std::exchange(preLeftTime, seconds) != seconds) timeText->SetText(NumericStringManager::GetTime(seconds));
}

} // namespace varno
