/*
 * Keeps copies of the language and quality settings and applies both once at start, then again on
 * each change it is told of: the language through the ChangeLocalize hook, the quality through the
 * resolution.
 */
#include "core/settings/GameSettings.h"

#include "core/settings/SettingManager.h"
#include "core/system/SystemUtility.h"

namespace varno {

void GameSettings::Init() {
    UpdateLanguage();
    UpdateQuality();
    subscriptions.Listen(ESettingType::Language, this, &GameSettings::UpdateLanguage);
    subscriptions.Listen(ESettingType::Quality, this, [this] {
        // Who leaves it to the device has a level at once.
        SystemUtility::AutoCheckQuality();
        UpdateQuality();
    });
}

void GameSettings::UpdateLanguage() {
    // Stored before the hook runs, so that hooked code asking for Language() gets the new one.
    meLocalizeLanguage = SettingManager::instance().GetEnum<I18NType>(ESettingType::Language);
    Hooks<GameSettingsHooks>().ChangeLocalize();
}

void GameSettings::UpdateQuality() {
    meQuality = SettingManager::instance().GetEnum<EQuality>(ESettingType::Quality);
    SystemUtility::SetResolution(meQuality);
}

} // namespace varno
