// The screens that the whole game shares, as somebody plays with them.
#include "core/settings/SettingManager.h"
#include "data/StaticDataManager.h"
#include "engine/play/Play.h"
#include "engine/play/PrintScreen.h"
#include "engine/scene/Scenes.h"
#include "support/Windows.h"

#include <gmock/gmock.h>

using namespace varno;
using testing::HasSubstr;

namespace {

class ScreensTest : public testing::Test {
protected:
    ScreensTest() {
        TheScreen().size = {1920, 1080};
        Scenes::Load("Screens");
        for (int32_t i = 0; i < 3; ++i) Loop::Frame(0.02);
    }
    // Asks in the language of the moment, so the same number gives another text after a change.
    // The answer is a copy, which lets a test keep the old one.
    static std::string Shown(int32_t textId) {
        return std::string(StaticDataManager::instance().GetLocalizationText(textId));
    }

    LogCapture log;
};

} // namespace

TEST_F(ScreensTest, AllTextsFollowTheLanguage) {
    // Kept from before the click, to show that the old title has gone.
    const std::string title = Shown(990001);
    Play::Click("ScreensPanel/LanguageBtn");
    EXPECT_THAT(PrintScreen(), AllOf(HasSubstr(Shown(990001)), Not(HasSubstr(title))));

    Play::Click("ScreensPanel/AskBtn");
    const std::string before = PrintScreen();
    EXPECT_THAT(before, HasSubstr(Shown(19057)));
    // Changed while what AskBtn brought up is still open: its text and the title of the panel both
    // have to follow.
    SettingManager::instance().SetEnum(ESettingType::Language, I18NType::French, false);
    EXPECT_THAT(PrintScreen(), AllOf(HasSubstr(Shown(19057)), HasSubstr(Shown(990001))));
    EXPECT_NE(PrintScreen(), before);
}
