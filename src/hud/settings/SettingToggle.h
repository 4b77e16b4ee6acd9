// A switch for a setting, which follows it wherever it is changed. Its template lists how off looks, and how on.
#pragma once

#include "core/settings/SettingElement.h"
#include "ui/UIComponent.h"

namespace varno {

class MultiToggle;

class SettingToggle final : public UIComponent {
public:
    // With `savesAtOnce`, each change is written down.
    void Initialize(const Ref<UIWindow>& window, SettingBool& setting, bool savesAtOnce);
    void SaveValue() { settingBool->SaveValue(); }
    void ResetValue() { settingBool->ResetValue(); }
    void UpdateWidget();

private:
    bool Init() override;
    void RegisterListener() override;
    void OnToggled(int32_t before, int32_t now);

    SettingBool* settingBool = nullptr;
    bool autoSave = false;
    Ref<MultiToggle> toggle;
};

} // namespace varno
