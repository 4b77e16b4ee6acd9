// All screens of the game: their names and their templates.
#include "ui/Screens.h"
#include "app/Install.h"
#include "core/objects/Inventory.h"
#include "data/resource/ResourceManager.h"

#include <gmock/gmock.h>

#include <algorithm>

namespace varno {
namespace {

TEST(AllScreens, ThatAreAskedForByNameExist) {
    // Counts up from the first value until one has no name, so the values must follow each other
    // without a gap.
    for (auto screen = EScreen(); !EnumName(screen).empty(); screen = EScreen(static_cast<int32_t>(screen) + 1)) {
        EXPECT_TRUE(ClassOfScreen(screen)) << EnumName(screen) << " is no screen with a windowPath";
    }
}

// Each fetch checks its own slot. This is for the screens that no test opens.
TEST(AllScreens, HaveTheSlotsThatTheirClassesName) {
    InstallRooms();
    int32_t screens = 0;
    for (const Class* type : Class::All()) {
        if (type->WindowPath().empty()) continue;
        SCOPED_TRACE(type->Name());
        ++screens;
        const Shared<const GameObject> screen = ResourceManager::instance().GetPrefab(type->WindowPath());
        ASSERT_TRUE(screen) << "no template at " << type->WindowPath();

        const Ref<GameObjectInventory> inventory = screen->Get<GameObjectInventory>();
        std::vector<std::string_view> listed;
        // Empty places, and those that hold the screen itself. Each may excuse one slot that the
        // template lacks.
        size_t unnamed = 0;
        for (int32_t i = 0; inventory && i < inventory->Count(); ++i) {
            const Ref<GameObject> object = inventory->Get(i);
            if (!object || object.Get() == screen.get())
                ++unnamed;
            else if (std::ranges::count(type->Slots(), object->Name()) > 0)
                listed.push_back(object->Name());
        }

        std::vector<std::string_view> expected, absent;
        for (const std::string_view name : type->Slots()) {
            // Such names only mark where a run of slots begins or ends, so no object need bear
            // them.
            const bool marksARun = name.ends_with("Start") || name.ends_with("End") || name == "MAX";
            if (std::ranges::count(listed, name) > 0)
                expected.push_back(name);
            else if (!marksARun)
                absent.push_back(name);
        }
        // One list is in the template's order, the other in the class's, so order and duplicates
        // count too. For slots A, B, C a template with A, nothing, C passes: both lists are A, C,
        // and B is excused by the empty place. C, nothing, A fails.
        EXPECT_EQ(listed, expected);
        EXPECT_THAT(absent, testing::SizeIs(testing::Le(unnamed))) << "a slot that is left out is written as ~";
    }
    // Without this the test would pass if no class were listed.
    EXPECT_GE(screens, 3);
}

} // namespace
} // namespace varno
