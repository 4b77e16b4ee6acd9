// The screens that the whole game shares, as somebody plays with them, and the templates of all screens.
#include "core/objects/Inventory.h"
#include "core/settings/SettingManager.h"
#include "data/StaticDataManager.h"
#include "data/resource/ResourceManager.h"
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
    static std::string Shown(int32_t textId) {
        return std::string(StaticDataManager::instance().GetLocalizationText(textId));
    }

    LogCapture log;
};

} // namespace

TEST_F(ScreensTest, AllTextsFollowTheLanguage) {
    const std::string title = Shown(990001);
    Play::Click("ScreensPanel/LanguageBtn");
    EXPECT_THAT(PrintScreen(), AllOf(HasSubstr(Shown(990001)), Not(HasSubstr(title))));

    Play::Click("ScreensPanel/AskBtn");
    const std::string before = PrintScreen();
    EXPECT_THAT(before, HasSubstr(Shown(19057)));
    SettingManager::instance().SetEnum(ESettingType::Language, I18NType::French, false);
    EXPECT_THAT(PrintScreen(), AllOf(HasSubstr(Shown(19057)), HasSubstr(Shown(990001))));
    EXPECT_NE(PrintScreen(), before);
}

// A template lists its slots in the order of the class's EWidget, by which its code finds them.
TEST(AllScreens, HaveTheSlotsThatTheirClassesName) {
    int32_t screens = 0;
    for (const Class* type : Class::All()) {
        if (type->WindowPath().empty()) continue;
        ++screens;
        const Shared<const GameObject> screen = ResourceManager::instance().GetPrefab(type->WindowPath());
        ASSERT_TRUE(screen) << type->Name() << " has no template at " << type->WindowPath();
        const Ref<GameObjectInventory> inventory = screen->Get<GameObjectInventory>();
        std::vector<std::string_view> slots;
        for (int32_t i = 0; inventory && i < inventory->Count(); ++i) slots.push_back((*inventory)[i]->Name());
        EXPECT_EQ(slots, type->Slots()) << type->Name();
    }
    EXPECT_GE(screens, 4);
}
