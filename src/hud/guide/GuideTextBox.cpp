/*
 * Shows a text if it is meant for this box's place, and asks for the next step when it is touched
 * or its time is up. Show starts the clock only for texts that close on a touch, and GuideReset
 * hides the box and stops it.
 */
#include "hud/guide/GuideTextBox.h"

#include "core/events/EventManager.h"
#include "engine/time/Time.h"
#include "engine/ui/Image.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(GuideTextBox, UIComponent) {}

void GuideTextBox::Initialize(const Ref<UIWindow>& window, int32_t position) {
    pos = position;
    UIComponent::Initialize(window);
}

bool GuideTextBox::Init() {
    OnClick(EWidget::Root, EventID::GuideToNext);
    return true;
}

void GuideTextBox::RegisterListener() {
    Listen(EventID::GuideByTextBox, &GuideTextBox::Show);
    Listen(EventID::GuideReset, [this] {
        SetActive(false);
        isStart = false;
    });
}

void GuideTextBox::Show(int32_t textId, int32_t posId, bool touchClose) {
    if (posId != pos) return;
    SetActive(true);
    Widget<LocalizationText>(EWidget::Text)->SetId(textId);
    Widget<Image>(EWidget::Root)->SetEnabled(touchClose);
    Widget(EWidget::ClickRoot)->SetActive(touchClose);
    isStart = touchClose;
    curTime = 0;
}

void GuideTextBox::OnFrame() {
    // The time is added only while the clock runs, as the first test cuts the second short.
    if (!isStart || (curTime += Time::Delta()) <= interval) return;
    // Stopped before the broadcast, because the next step may call Show on this same box and start
    // the clock anew.
    isStart = false;
    EventManager::instance().BroadCast(EventID::GuideToNext);
}

} // namespace varno
