/*
 * Builds the table of all settings, each with its kind, default and bounds, and saves or applies
 * them from there. The constructor has to fill the table before anything is looked up, and each
 * element reads its stored value while it is being added. After that, callers reach the elements
 * by type, and Save writes the dirty ones together.
 */
#include "core/settings/SettingManager.h"

#include "core/system/Deployment.h"
#include "core/text/I18NType.h"
#include "engine/object/GameObject.h"
#include "engine/platform/Preferences.h"

#include <fmt/core.h>

namespace varno {

// The kind given here decides which getter and setter of the manager work for a setting, so
// changing it means changing the callers too.
SettingManager::SettingManager() {
    using enum ESettingType;
    Add<SettingInt>(ServerId, 0);
    Add<SettingString>(Ip, Deployment::Get("lobby"));
    Add<SettingEnum>(GuideProgress, EGuideProgressType::Finish);
    Add<SettingBool>(SurviveGuideComplete, false);
    Add<SettingBool>(TitanGuideComplete, false);
    // Which tip is shown next while a match of that mode loads.
    Add<SettingInt>(LoadingSurvivalGuide, 0);
    Add<SettingInt>(LoadingSoloTitanGuide, 0);
    Add<SettingInt>(LoadingTeamTitanGuide, 0);
    Add<SettingInt>(LoadingStrongholdTitanGuide, 0);
    Add<SettingBool>(AutoSearch, true);
    Add<SettingFloat>(ClickInterval, 0.1f, 0.0f, 0.5f);
    Add<SettingFloat>(DoubleClickInterval, 0.1f, 0.0f, 0.5f);
    Add<SettingFloat>(ClickDragTheshold, 5.0f, 0.0f, 10.0f);
    // The default is the middle of the slider.
    Add<SettingFloat>(NormalCameraSpeed, 0.25f, 0.0f, 0.5f);
    Add<SettingFloat>(AimCameraSpeed, 0.05f, 0.0f, 0.1f);
    Add<SettingFloat>(Scope2CameraSpeed, 0.1f, 0.0f, 0.2f);
    Add<SettingFloat>(Scope4CameraSpeed, 0.03f, 0.0f, 0.06f);
    Add<SettingFloat>(Scope8CameraSpeed, 0.01f, 0.0f, 0.02f);
    Add<SettingFloat>(EyeCameraSpeed, 0.9f, 0.0f, 1.8f);
    Add<SettingEnum>(LockTargetMode, ELockMode::Forecast);
    Add<SettingInt>(CheckPingDate, 0);
    Add<SettingString>(LoginIP, "");
    Add<SettingEnum>(Language, I18NType::English);
    Add<SettingEnum>(Quality, EQuality::NONE);
    Add<SettingInt>(CheckPingHour, 0);
    Add<SettingInt>(YouMeVolume, 60);
    Add<SettingInt>(SelectedTitan, 0);
    Add<SettingInt>(SelectedPage, 0);
    Add<SettingBool>(IsAutoShoot, true);
    Add<SettingBool>(IsLockMode, true);
    Add<SettingBool>(IsShowShootMode, true);

    for (EBattleType screen : {EBattleType::Survival, EBattleType::Titan}) {
        for (int32_t i = 0; i < static_cast<int32_t>(EBattleUISetWidgetType::Count); ++i) {
            const auto control = static_cast<EBattleUISetWidgetType>(i);
            // The survival screen has the plain names.
            std::string key(EnumName(control));
            // The jump button is stored under "JumpBtn" for survival and "Titan_JumpBtn" for the
            // other screen; without the prefix both screens would share one layout.
            if (screen != EBattleType::Survival) key = fmt::format("{}_{}", EnumName(screen), key);
            // Each screen takes a block of 27 numbers after BattleUISet_Start: JumpBtn is number
            // 2, so it lands at start + 2 for Survival and start + 27 + 2 for Titan.
            m_elementDic.Add(LayoutSetting(screen, control), std::make_unique<SettingWidget>(key));
        }
    }
}

void SettingManager::Save() {
    for (auto& [type, element] : m_elementDic) element->StoreValue();
    // One flush for all elements, which is why the loop calls StoreValue and not SaveValue.
    Preferences::Flush();
}

void SettingManager::LoadUI(ESettingType type, GameObject& control) const {
    const auto* layout = dynamic_cast<const SettingWidget*>(&GetElement(type));
    // A setting of another kind gives a null pointer here instead of throwing, and the control is
    // left as it is.
    if (!layout || !layout->Apply()) return;
    control.SetLocalScale({layout->Scale(), layout->Scale(), 1});
    control.SetLocalPosition(layout->Position());
}

} // namespace varno
