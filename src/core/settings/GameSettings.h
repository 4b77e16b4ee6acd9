#pragma once

#include "core/Hooks.h"
#include "core/Singleton.h"
#include "core/events/Subscriptions.h"
#include "core/settings/SettingTypes.h"
#include "core/text/I18NType.h"

namespace varno {

// What rooms above have to do when a setting changes.
struct GameSettingsHooks {
    // The language is another one: records that keep texts read them anew.
    Hook<void()> ChangeLocalize{"ChangeLocalize"};
};

// The two settings that most of the game follows, language and quality, applied as soon as they change.
class GameSettings final : public Singleton<GameSettings> {
public:
    I18NType Language() const { return meLocalizeLanguage; }
    EQuality Quality() const { return meQuality; }
    // For this run only, and without touching the picture.
    void SetQuality(EQuality quality) { meQuality = quality; }

private:
    void Init() override;
    void UpdateLanguage();
    void UpdateQuality();

    Subscriptions subscriptions;
    I18NType meLocalizeLanguage = I18NType::English;
    EQuality meQuality = EQuality::High;
};

} // namespace varno
