#include "ui/spare/SlidableToggle.h"

#include "core/objects/MonoExtension.h"

#include <algorithm>
#include <cmath>

namespace varno {

DESCRIBE(SlidableToggle, ReversableSlider) {}

bool SlidableToggle::Init() {
    inventory = Object().Get<GameObjectInventory>();
    return ReversableSlider::Init();
}

void SlidableToggle::Close() {
    OnToggleChanged = {};
    ReversableSlider::Close();
}

void SlidableToggle::SetValue(float to) {
    ReversableSlider::SetValue(to);
    // The slider says nothing when it stood there already.
    ShowMark(slider->Value());
}

void SlidableToggle::OnSliderValueChanged(float position) {
    ShowMark(position);
    ReversableSlider::OnSliderValueChanged(position);
    OnToggleChanged(ValueAt(position));
}

void SlidableToggle::ShowMark(float position) {
    const int32_t gaps = inventory ? std::max(inventory->Count() - 1, 0) : 0;
    // In the middle between two marks it is the lower one.
    const int32_t pos = ToInteger(std::ceil(position * static_cast<float>(gaps) - 0.5f));
    const int32_t before = std::exchange(curPos, pos);
    if (before == pos || !inventory) return;
    SetActiveSafely(inventory->Get(before), false);
    SetActiveSafely(inventory->Get(pos), true);
}

} // namespace varno
