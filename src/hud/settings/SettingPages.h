// The sections of the settings.
#pragma once

#include "ui/UIComponent.h"

#include <array>

namespace varno {

class SettingComboBtn;
class SettingSlider;
class SettingToggle;

class SettingPage : public UIComponent {
public:
    virtual void SaveValue() = 0;
    virtual void ResetValue() = 0;
};

// Language and graphics.
class SyetemSetPanel final : public SettingPage {
public:
    enum class EWidget { Language, Quality };

    void SaveValue() override;
    void ResetValue() override;

private:
    bool Init() override;
    void RegisterListener() override;

    Ref<SettingComboBtn> languageBtn, qualityBtn;
};

// How fast the camera turns, with each sight.
class SensibilitySetPanel final : public SettingPage {
public:
    enum class EWidget {
        NormalSensibility,
        AimSensibility,
        Scope2Sensibility,
        Scope4Sensibility,
        Scope8Sensibility,
        EyeSensibility
    };

    void SaveValue() override;
    void ResetValue() override;

private:
    bool Init() override;

    std::vector<Ref<SettingSlider>> sliders;
};

// What a titan's weapons do by themselves.
class AutoSetPanel final : public SettingPage {
public:
    enum class EWidget { AutoShootMode, LockMode };

    void SaveValue() override;
    void ResetValue() override;

private:
    bool Init() override;

    Ref<SettingToggle> autoShootToggle, lockModeToggle;
};

// How loud the team's voices are. That is heard and stored at once, and no reset touches it.
class VolumeSetPanel final : public UIComponent {
    bool Init() override;
    void OnSliderValueChanged(float value);
};

} // namespace varno
