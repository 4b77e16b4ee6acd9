/*
 * Changes settings through the manager and checks what listeners hear, what reaches the stored
 * preferences and what is read back after a restart. Each setting has a kind, a default and, for
 * some, bounds; the elements behind the manager can be saved, revoked or reset. Layout settings
 * keep the place and scale of a control on the battle screens. GameSettings listens to language
 * and quality and passes changes on.
 */
#include "core/settings/GameSettings.h"
#include "core/settings/SettingManager.h"
#include "engine/object/GameObject.h"
#include "engine/platform/Preferences.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

using enum ESettingType;

SettingManager& Settings() { return SettingManager::instance(); }

// What was not saved is lost.
void Restart() {
    // Both steps are needed: the manager holds values of its own, and the preferences hold those
    // not yet written. The next call of Settings() starts from what was saved.
    SettingManager::DestroyInstance();
    Preferences::Reload();
}

struct Listener : Trackable {
    void Hear() { ++heard; }
    int32_t heard = 0;
};

TEST(Settings, SurviveARestartOnceSaved) {
    // With true as the last argument a value is saved at once, with false it waits for Save.
    Settings().SetInt(ServerId, 7, true);
    Settings().SetString(Ip, "10.0.0.1:99", false);
    Settings().SetFloat(EyeCameraSpeed, 1.5f, false);
    Settings().SetBool(IsLockMode, false, false);
    Settings().SetEnum(Language, I18NType::Russian, false);
    Settings().Save();
    // Set after Save and therefore lost: the restart brings back the default, true.
    Settings().SetBool(IsAutoShoot, false, false);
    Restart();
    EXPECT_EQ(Settings().GetInt(ServerId), 7);
    EXPECT_EQ(Settings().GetString(Ip), "10.0.0.1:99");
    EXPECT_EQ(Settings().GetFloat(EyeCameraSpeed), 1.5f);
    EXPECT_FALSE(Settings().GetBool(IsLockMode));
    EXPECT_EQ(Settings().GetEnum<I18NType>(Language), I18NType::Russian);
    EXPECT_TRUE(Settings().GetBool(IsAutoShoot));
    // What is stored already must stay readable.
    EXPECT_EQ(Preferences::GetInt("Language"), 2);
    // The fallback of 1 makes sure that the 0 was really stored.
    EXPECT_EQ(Preferences::GetInt("IsLockMode", 1), 0);
}

TEST(Settings, ReadWhatCannotBeAsTheDefaultOrTheNearestBound) {
    // Numbers that name no level or language, NAN and text in place of a number give the default.
    // A number that is merely too large is cut to the bound: 3 becomes 0.5.
    Preferences::SetInt("Quality", 4);
    Preferences::SetInt("Language", -1);
    Preferences::SetFloat("EyeCameraSpeed", NAN);
    Preferences::SetFloat("ClickInterval", 3);
    Preferences::SetString("YouMeVolume", "loud");
    EXPECT_EQ(Settings().GetEnum<EQuality>(Quality), EQuality::NONE);
    EXPECT_EQ(Settings().GetEnum<I18NType>(Language), I18NType::English);
    EXPECT_EQ(Settings().GetFloat(EyeCameraSpeed), 0.9f);
    EXPECT_EQ(Settings().GetFloat(ClickInterval), 0.5f);
    EXPECT_EQ(Settings().GetInt(YouMeVolume), 60);
}

TEST(Settings, TellOfChangesOnly) {
    Listener listener;
    const Callback<> hear{&listener, &Listener::Hear};
    // Counts only the calls that this one change causes.
    const auto heardAfter = [&](auto change) {
        listener.heard = 0;
        change();
        return listener.heard;
    };
    Settings().RegisterListener(IsAutoShoot, hear);
    // True is the value already, so nobody is told.
    EXPECT_EQ(heardAfter([] { Settings().SetBool(IsAutoShoot, true, false); }), 0);
    EXPECT_EQ(heardAfter([] { Settings().SetBool(IsAutoShoot, false, false); }), 1);
    Settings().RemoveListener(IsAutoShoot, hear);
    EXPECT_EQ(heardAfter([] { Settings().SetBool(IsAutoShoot, true, false); }), 0);

    auto& threshold = Settings().GetElement<SettingFloat>(ClickDragTheshold);
    threshold.RegisterListener(hear);
    EXPECT_EQ(heardAfter([] { Settings().SetFloat(ClickDragTheshold, 25, false); }), 1);
    // The bound cuts 25 to 10, which is still a change; NAN is dropped without a word.
    EXPECT_EQ(threshold.Value(), 10);
    EXPECT_EQ(heardAfter([] { Settings().SetFloat(ClickDragTheshold, NAN, false); }), 0);
    threshold.SaveValue();
    // The value stays at 10, yet the push is told again and marks the setting as unsaved.
    EXPECT_EQ(heardAfter([] { Settings().SetFloat(ClickDragTheshold, 25, false); }), 1);
    EXPECT_TRUE(threshold.IsDirty()) << "a slider that is pushed on beyond its end";
}

TEST(Settings, GoBackToWhatIsStoredOrToTheDefault) {
    auto& quality = Settings().GetElement<SettingEnum>(Quality);
    Settings().SetEnum(Quality, EQuality::Low, true);
    // An index below the first becomes 0, and so does the value 99, which is none of the levels.
    quality.SetIndex(-5);
    EXPECT_EQ(quality.Value(), 0);
    quality.RevokeValue();
    EXPECT_EQ(Settings().GetEnum<EQuality>(Quality), EQuality::Low);
    // Going back to the stored Low still counts as unsaved here, unlike for a layout.
    EXPECT_TRUE(quality.IsDirty());
    quality.ResetValue();
    EXPECT_EQ(Settings().GetEnum<EQuality>(Quality), EQuality::NONE);
    quality.SetValue(99);
    EXPECT_EQ(quality.Index(), 0);
    Restart();
    EXPECT_EQ(Settings().GetEnum<EQuality>(Quality), EQuality::Low) << "nothing of that was saved";
}

TEST(Settings, AreOfOneKind) {
    EXPECT_THROW(Settings().GetInt(IsAutoShoot), GameError);
    // The last setting has the number 84, so 85 is the first that does not exist.
    EXPECT_THROW(Settings().GetElement(static_cast<ESettingType>(85)), GameError);
    // Reading as the wrong kind throws, but writing is ignored: the switch keeps true and nothing
    // is stored, although saving was asked for.
    Settings().SetInt(IsAutoShoot, 0, true);
    EXPECT_TRUE(Settings().GetBool(IsAutoShoot));
    EXPECT_FALSE(Preferences::Has("IsAutoShoot"));
}

TEST(Settings, PutControlsOfTheBattleScreensWhereThePlayerWantsThem) {
    const ESettingType last = LayoutSetting(EBattleType::Titan, EBattleUISetWidgetType::BattleInfo);
    EXPECT_EQ(static_cast<int32_t>(last), 84);
    GameObject& control = GameObject::Create("control");
    control.SetLocalScale({3, 3, 3});
    const auto load = [&](ESettingType type) {
        Settings().LoadUI(type, control);
        return control.LocalPosition();
    };

    auto& layout = Settings().GetElement<SettingWidget>(last);
    layout.SetPosition({1, 2, 3});
    layout.SetScale(1.5f);
    // Until it is applied a layout leaves the control alone, whatever position it holds.
    EXPECT_EQ(load(last), Vec3());
    layout.SetApply(true);
    EXPECT_EQ(load(last), Vec3(1, 2, 3));
    // The scale replaces the control's 3 in width and height; depth becomes 1.
    EXPECT_EQ(control.LocalScale(), Vec3(1.5f, 1.5f, 1));

    Settings().Save();
    // Keys of this screen begin with its name. The survival screen's have no such prefix, so one
    // control can lie differently on each.
    EXPECT_EQ(Preferences::GetFloat("Titan_BattleInfo_position_z"), 3);
    EXPECT_EQ(Preferences::GetFloat("Titan_BattleInfo_scale"), 1.5f);
    EXPECT_EQ(Preferences::GetInt("Titan_BattleInfo_apply"), 1);
    EXPECT_FALSE(Preferences::Has("BattleInfo_apply")) << "that is the survival screen's";
    Restart();
    // Moves the control away, so that the position found next must come from the store.
    control.SetLocalPosition({});
    EXPECT_EQ(load(last), Vec3(1, 2, 3));
    EXPECT_EQ(load(Quality), Vec3(1, 2, 3)) << "is no place";
}

TEST(Settings, ALayoutIsSavedAfterItWasResetAndPlacedAgain) {
    // Fetches the element anew each time, since Restart destroys the manager and a reference kept
    // across it would dangle.
    const auto layout = []() -> SettingWidget& {
        return Settings().GetElement<SettingWidget>(
            LayoutSetting(EBattleType::Survival, EBattleUISetWidgetType::LensBtn));
    };
    layout().SetPosition({1, 2, 3});
    layout().SetApply(true);
    layout().SaveValue();
    layout().SetPosition({4, 2, 3});
    // Takes x from 4 back to the saved 1, and nothing is left to save.
    layout().RevokeValue();
    EXPECT_EQ(layout().Position(), Vec3(1, 2, 3));
    EXPECT_FALSE(layout().IsDirty());

    // A reset switches the layout off as well, so it has to be applied again before it counts.
    layout().ResetValue();
    EXPECT_FALSE(layout().Apply());
    layout().SetPosition({0, 0, 5});
    layout().SetApply(true);
    layout().SaveValue();
    Restart();
    EXPECT_EQ(layout().Position(), Vec3(0, 0, 5));
    EXPECT_EQ(Preferences::GetFloat("LensBtn_position_z"), 5);
}

TEST(GameSettings, FollowLanguageAndQuality) {
    int32_t languageChanges = 0;
    Hooks<GameSettingsHooks>().ChangeLocalize = [&] { ++languageChanges; };
    Settings().SetEnum(Language, I18NType::Thai, false);
    EXPECT_EQ(GameSettings::instance().Language(), I18NType::Thai);
    Settings().SetEnum(Language, I18NType::Korean, false);
    Settings().SetEnum(Quality, EQuality::Low, false);
    EXPECT_EQ(GameSettings::instance().Language(), I18NType::Korean);
    EXPECT_EQ(GameSettings::instance().Quality(), EQuality::Low);
    // Thai and Korean make two; the change of quality does not call this hook.
    EXPECT_EQ(languageChanges, 2);
    // Once the instance is gone it no longer listens, and the count stays at 2.
    GameSettings::DestroyInstance();
    Settings().SetEnum(Language, I18NType::Thai, false);
    EXPECT_EQ(languageChanges, 2);
}

} // namespace
} // namespace varno
