/*
 * Counts from 5 down to 1, one real second each, and then reports the video as watched, while
 * skipping reports false. Both ways meet in End, which closes the window before it calls onEnded.
 */
#include "services/outside/VideoCard.h"

#include "engine/time/Routine.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(VideoCard, UIComponent) {}

void VideoCard::SetUIObject() {
    countText = Widget<LocalizationText>(EWidget::CountText);
    OnClick(EWidget::SkipBtn, [this] { End(false); });
    StartRoutine(CountDown());
}

Routine VideoCard::CountDown() {
    for (int32_t left = 5; left > 0; --left) {
        countText->SetText(std::to_string(left));
        co_await RealSeconds(1);
    }
    End(true);
}

void VideoCard::End(bool watched) {
    CloseOwnWindow();
    std::exchange(onEnded, {})(watched);
}

} // namespace varno
