// The settings, in the lobby's menu.

#include "core/settings/SettingManager.h"
#include "core/text/I18NType.h"
#include "engine/platform/Preferences.h"
#include "support/InLobby.h"

using namespace varno;

namespace {

using Settings = InLobby;

// What the next start of the game would find.
struct AfterRestart {
    // Reload runs in the constructor, so merely creating an object of this type already sets the
    // preferences back to what was stored.
    AfterRestart() { engine::Preferences::Reload(); }
};
// A base is constructed before the members, so the preferences are reloaded before the
// SettingManager comes into being. As a member of the same struct declared after settings, the
// reload would come too late.
struct Stored : AfterRestart {
    SettingManager settings;
};

// The first look is taken with the menu still open: the language is already Malay, while camera
// speed and lock mode have their old values, 0.25 and true. The second look, after the return
// button, finds 0.5, false and Low.
TEST_F(Settings, AreStoredOnClosingButTheLanguageAtOnce) {
    Play(R"(touch SDKBindBtn/Setting
            drag NormalSensibility/Handle by 40%,0
            touch LockMode
            touch Quality/SelectBtn
            touch "Low"
            touch Language/SelectBtn
            touch "Melayu")");
    {
        const Stored stored;
        EXPECT_EQ(stored.settings.GetEnum<I18NType>(ESettingType::Language), I18NType::Malay);
        EXPECT_FLOAT_EQ(stored.settings.GetFloat(ESettingType::NormalCameraSpeed), 0.25f);
        EXPECT_TRUE(stored.settings.GetBool(ESettingType::IsLockMode));
    }
    Play("touch TFFunctionPanel/ReturnBtn");
    // A new Stored is needed here, since each one reloads once, when it is constructed.
    const Stored stored;
    EXPECT_FLOAT_EQ(stored.settings.GetFloat(ESettingType::NormalCameraSpeed), 0.5f);
    EXPECT_FALSE(stored.settings.GetBool(ESettingType::IsLockMode));
    EXPECT_EQ(stored.settings.GetEnum<EQuality>(ESettingType::Quality), EQuality::Low);
}

// The return button is not touched here, so opening the mail has to store the settings by itself.
TEST_F(Settings, AreStoredWhenTheMailTakesTheMenusPlace) {
    Play(R"(touch SDKBindBtn/Setting
            drag NormalSensibility/Handle by 40%,0
            touch MailBtn)");
    EXPECT_FLOAT_EQ(Stored().settings.GetFloat(ESettingType::NormalCameraSpeed), 0.5f);
}

TEST_F(Settings, AreStoredWhenACallInterruptsOrTheGameIsClosed) {
    Play(R"(touch SDKBindBtn/Setting
            drag NormalSensibility/Handle by 40%,0)");
    engine::Loop::Pause(true);
    EXPECT_FLOAT_EQ(Stored().settings.GetFloat(ESettingType::NormalCameraSpeed), 0.5f);
    engine::Loop::Pause(false);
    // The first drag of 40% raised the speed by 0.25, so 80% back takes it from 0.5 to 0. The
    // pause had stored 0.5, so a 0 found after Quit must have been written later.
    Play("drag NormalSensibility/Handle by -80%,0");
    engine::Loop::Quit();
    EXPECT_FLOAT_EQ(Stored().settings.GetFloat(ESettingType::NormalCameraSpeed), 0);
}

} // namespace
