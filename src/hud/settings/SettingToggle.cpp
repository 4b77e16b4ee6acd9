/*
 * Ties a SettingBool to a two-state MultiToggle in both directions. A toggle sets the setting at
 * once, and a change of the setting is drawn again by UpdateWidget.
 */
#include "hud/settings/SettingToggle.h"

#include "ui/widget/MultiToggle.h"

namespace varno {

DESCRIBE(SettingToggle, UIComponent) {}

void SettingToggle::Initialize(const Ref<UIWindow>& window, SettingBool& setting, bool savesAtOnce) {
    settingBool = &setting;
    autoSave = savesAtOnce;
    UIComponent::Initialize(window);
}

bool SettingToggle::Init() {
    toggle = AddWidget<MultiToggle>(Object());
    // The first value is shown before OnToggled is registered, so showing it cannot save anything.
    UpdateWidget();
    toggle->RegisterListener({this, &SettingToggle::OnToggled});
    return true;
}

void SettingToggle::RegisterListener() { Listen(*settingBool, &SettingToggle::UpdateWidget); }

void SettingToggle::UpdateWidget() { toggle->SetValue(settingBool->Value() ? 1 : 0); }

void SettingToggle::OnToggled(int32_t, int32_t now) {
    settingBool->SetValue(now != 0);
    if (autoSave) SaveValue();
}

} // namespace varno
