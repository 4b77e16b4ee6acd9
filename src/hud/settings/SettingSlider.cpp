/*
 * Puts a SettingFloat on a slider. The setting's range and value go into the slider in Init, and
 * moving the slider changes only the percent text. The setting gets the new value in SaveValue, so
 * a move that is not saved leaves it as it was.
 */
#include "hud/settings/SettingSlider.h"

#include "core/text/NumericStringManager.h"
#include "engine/ui/Text.h"
#include "ui/widget/ReversableSlider.h"

namespace varno {

DESCRIBE(SettingSlider, UIComponent) {}

void SettingSlider::Initialize(const Ref<UIWindow>& window, SettingFloat& setting) {
    // Init reads the setting's range and value, so the pointer is stored before the base class
    // initializes.
    settingFloat = &setting;
    UIComponent::Initialize(window);
}

bool SettingSlider::Init() {
    slider = AddWidget<ReversableSlider>(EWidget::Slider);
    Listen(slider->OnPercentageChanged, &SettingSlider::ShowPercentage);
    slider->SetRange(settingFloat->MinValue(), settingFloat->MaxValue());
    // A setting at its minimum does not move the slider, which then tells nothing.
    ShowPercentage(0);
    UpdateWidget();
    return true;
}

void SettingSlider::ShowPercentage(float position) {
    Widget<Text>(EWidget::PercentText)->SetString(NumericStringManager::GetPercentage(position));
}

void SettingSlider::UpdateWidget() { slider->SetValue(settingFloat->Value()); }

void SettingSlider::SaveValue() {
    settingFloat->SetValue(slider->Value());
    settingFloat->SaveValue();
}

void SettingSlider::ResetValue() {
    settingFloat->ResetValue();
    UpdateWidget();
}

} // namespace varno
