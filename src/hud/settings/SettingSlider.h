// A slider for a setting, with its position in percent beside it. The setting hears of it when it is saved.
#pragma once

#include "core/settings/SettingElement.h"
#include "ui/UIComponent.h"

namespace varno {

class ReversableSlider;

class SettingSlider final : public UIComponent {
public:
    enum class EWidget { Slider, PercentText };

    void Initialize(const Ref<UIWindow>& window, SettingFloat& setting);
    void SaveValue();
    void ResetValue();
    void UpdateWidget();

private:
    bool Init() override;
    void ShowPercentage(float position);

    SettingFloat* settingFloat = nullptr;
    Ref<ReversableSlider> slider;
};

} // namespace varno
