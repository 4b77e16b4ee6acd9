/*
 * Builds the sections of the settings window and ties their controls to the elements of
 * SettingManager. Three sections are SettingPages, which pass SaveValue and ResetValue on to their
 * controls. The volume section stands apart: it has no save step, and a move of its slider goes
 * straight to the voice service and the stored setting.
 */
#include "hud/settings/SettingPages.h"

#include "core/settings/SettingManager.h"
#include "core/text/LanguageNames.h"
#include "engine/base/Log.h"
#include "engine/base/Numbers.h"
#include "engine/ui/control/Slider.h"
#include "hud/settings/SettingComboBtn.h"
#include "hud/settings/SettingSlider.h"
#include "hud/settings/SettingToggle.h"
#include "services/outside/VoiceService.h"

namespace varno {

namespace {

// In the order of EQuality.
constexpr int32_t qualityIds[] = {19043, 19044, 19045, 19188};

// In the order of their slots.
constexpr ESettingType cameraSpeeds[] = {ESettingType::NormalCameraSpeed, ESettingType::AimCameraSpeed,
                                         ESettingType::Scope2CameraSpeed, ESettingType::Scope4CameraSpeed,
                                         ESettingType::Scope8CameraSpeed, ESettingType::EyeCameraSpeed};

// Gives a reference, and the combo button keeps its address, so the element must live as long as
// the control.
template<class Kind> Kind& SettingOf(ESettingType type) { return SettingManager::instance().GetElement<Kind>(type); }

} // namespace

DESCRIBE(SyetemSetPanel, UIComponent) {}
DESCRIBE(SensibilitySetPanel, UIComponent) {}
DESCRIBE(AutoSetPanel, UIComponent) {}
DESCRIBE(VolumeSetPanel, UIComponent) {}

bool SyetemSetPanel::Init() {
    languageBtn = AddWidget<SettingComboBtn>(EWidget::Language, SettingOf<SettingEnum>(ESettingType::Language));
    languageBtn->InitButtons(languageNames);
    // A language is stored as soon as it is picked, while a quality waits for SaveValue.
    languageBtn->ImmediateSave = true;
    qualityBtn = AddWidget<SettingComboBtn>(EWidget::Quality, SettingOf<SettingEnum>(ESettingType::Quality));
    qualityBtn->InitButtons(qualityIds);
    return true;
}

// "Automatic" becomes a level as soon as it is saved.
void SyetemSetPanel::RegisterListener() {
    // Reading the element again also replaces a quality that was picked but not saved, and closes
    // the list.
    Listen(ESettingType::Quality, [this] { qualityBtn->UpdateWidget(); });
}

void SyetemSetPanel::SaveValue() {
    languageBtn->SaveValue();
    qualityBtn->SaveValue();
}

void SyetemSetPanel::ResetValue() {
    languageBtn->ResetValue();
    qualityBtn->ResetValue();
}

bool SensibilitySetPanel::Init() {
    for (int32_t slot = 0; const ESettingType speed : cameraSpeeds) {
        // The slot number doubles as the EWidget value, so cameraSpeeds and that enumeration must
        // keep the same order. Slot 2 pairs Scope2CameraSpeed with Scope2Sensibility; a speed put
        // in the middle of one alone would move the rest to the wrong sliders.
        sliders.push_back(AddWidget<SettingSlider>(static_cast<EWidget>(slot++), SettingOf<SettingFloat>(speed)));
    }
    return true;
}

void SensibilitySetPanel::SaveValue() {
    for (const Ref<SettingSlider>& slider : sliders) slider->SaveValue();
}

void SensibilitySetPanel::ResetValue() {
    for (const Ref<SettingSlider>& slider : sliders) slider->ResetValue();
}

bool AutoSetPanel::Init() {
    autoShootToggle =
        AddWidget<SettingToggle>(EWidget::AutoShootMode, SettingOf<SettingBool>(ESettingType::IsAutoShoot), false);
    lockModeToggle =
        AddWidget<SettingToggle>(EWidget::LockMode, SettingOf<SettingBool>(ESettingType::IsLockMode), false);
    return true;
}

void AutoSetPanel::SaveValue() {
    autoShootToggle->SaveValue();
    lockModeToggle->SaveValue();
}

void AutoSetPanel::ResetValue() {
    autoShootToggle->ResetValue();
    lockModeToggle->ResetValue();
}

bool VolumeSetPanel::Init() {
    const Ref<engine::Slider> volumeSlider = Widget<engine::Slider>(Object().Child("Volume1/Slider"));
    volumeSlider->SetMinimum(0);
    volumeSlider->SetMaximum(100);
    volumeSlider->SetValue(static_cast<float>(SettingManager::instance().GetInt(ESettingType::YouMeVolume)));
    // Connected after the starting value is set, so that filling in the slider does not count as a
    // change, which would set the voice volume and store the setting again.
    Listen(volumeSlider->changed, &VolumeSetPanel::OnSliderValueChanged);
    return true;
}

void VolumeSetPanel::OnSliderValueChanged(float value) {
    const int32_t volume = engine::ToInteger(value);
    VoiceService::Get().SetVolume(volume);
    Log::Info("[YouMe] OnSliderValueChanged value:{}", volume);
    SettingManager::instance().SetInt(ESettingType::YouMeVolume, volume, true);
}

} // namespace varno
