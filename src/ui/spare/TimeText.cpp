/*
 * StartCount sets the two ends of a count, UpdateFloat moves curTime between them, and Show writes
 * the text when the whole second changes. OnTimeUp comes only from a count that runs out, not from
 * StopCount or SetText.
 */
#include "ui/spare/TimeText.h"

#include "core/text/NumericStringManager.h"

#include <algorithm>
#include <cmath>
#include <tuple>

namespace varno {

DESCRIBE(TimeText, UIComponent) {}

bool TimeText::Init() {
    timeText = Object().Get<engine::Text>();
    return UIComponent::Init();
}

void TimeText::StartCount(float time, ECountType type) {
    isStart = true;
    // No count shows -1, so the first update writes its text even if the second is the same as
    // before.
    preTime = -1;
    countType = type;
    curTime = type == ECountType::Up ? 0 : time;
    tarTime = type == ECountType::Up ? time : 0;
}

void TimeText::StartCount(float time, ECountType type, EShowElement from, EShowElement to) {
    SetElement(from, to);
    StartCount(time, type);
}

void TimeText::SetElement(EShowElement from, EShowElement to) {
    std::tie(startElement, endElement) = std::minmax(from, to);
}

void TimeText::StopCount() {
    isStart = false;
    curTime = tarTime;
}

void TimeText::SetText(std::string_view string) {
    timeText->SetString(string);
    StopCount();
}

void TimeText::UpdateFloat(float deltaTime) {
    if (!isStart) return;
    const bool up = countType == ECountType::Up;
    curTime += up ? deltaTime : -deltaTime;
    const bool isOver = up ? curTime > tarTime : curTime < tarTime;
    // Sets curTime to the target before it is rounded: a count up to 10 that has reached 10.02
    // would otherwise show 11.
    if (isOver) StopCount();
    const int32_t seconds = ToInteger(std::ceil(curTime));
    if (std::exchange(preTime, seconds) != seconds) Show(seconds);
    // Last, since it may write something else there or begin to count anew.
    if (isOver) OnTimeUp();
}

void TimeText::Show(int32_t seconds) {
    constexpr int32_t units = 60;
    std::string string;
    int32_t rest = seconds;
    // From the smallest unit up: 3725 leaves 5 seconds and 62 minutes, then 2 minutes and 1 hour.
    // Units below startElement are divided off but not written.
    for (auto element = EShowElement::Sec; element <= endElement; element = EShowElement(int(element) + 1)) {
        const int32_t number = element < endElement ? rest % units : rest;
        rest /= units;
        if (element < startElement) continue;
        if (!string.empty()) string.insert(0, ":");
        string.insert(0, element == EShowElement::Hour ? NumericStringManager::GetNumber(number)
                                                       : NumericStringManager::GetTensNumber(number));
    }
    timeText->SetString(string);
}

} // namespace varno
