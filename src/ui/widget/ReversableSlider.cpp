/*
 * Maps a value between two bounds onto a slider that runs from 0 to 1. SetValue only moves the
 * slider; OnSliderValueChanged turns a position back into a value for the listeners.
 */
#include "ui/widget/ReversableSlider.h"

#include <algorithm>

namespace varno {

DESCRIBE(ReversableSlider, UIComponent) {}

bool ReversableSlider::Init() {
    slider = Object().Get<Slider>();
    slider->SetMinimum(0);
    slider->SetMaximum(1);
    slider->changed.Add(this, &ReversableSlider::OnSliderValueChanged);
    return UIComponent::Init();
}

void ReversableSlider::Close() {
    OnValueChanged.Clear();
    OnPercentageChanged.Clear();
    if (slider) slider->changed.Remove(this, &ReversableSlider::OnSliderValueChanged);
    UIComponent::Close();
}

void ReversableSlider::SetRange(float min, float max) {
    minValue = min;
    maxValue = max;
}

void ReversableSlider::SetValue(float to) {
    const float range = maxValue - minValue;
    // std::clamp needs the lower bound first, and minValue may be the higher one.
    to = std::clamp(to, std::min(minValue, maxValue), std::max(minValue, maxValue));
    // With bounds 10 and 0, a value of 8 gives -2 / -10 = 0.2.
    slider->SetValue(range == 0 ? 0 : (to - minValue) / range);
}

void ReversableSlider::OnSliderValueChanged(float position) {
    OnValueChanged(ValueAt(position));
    OnPercentageChanged(position);
}

} // namespace varno
