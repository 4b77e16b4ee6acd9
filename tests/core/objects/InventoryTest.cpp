/*
 * Builds small panels from template text and checks the components that look up their parts by
 * index, then a scale that follows another object, and last the helpers that accept empty
 * references. Templates::Clone turns the text into objects; names in it become references to the
 * children or their components.
 */
#include "core/objects/Inventory.h"
#include "core/objects/AutoDestroy.h"
#include "core/objects/MonoExtension.h"
#include "engine/platform/Content.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Text.h"

#include <gtest/gtest.h>

namespace varno {
namespace {

TEST(Inventory, HoldsWhatItsTemplateLists) {
    Content::SetText("templates/Panel.yaml", R"(
slots: [CloseButton, Title]
components:
  - IntInventory: { items: [3, 5] }
  - TextInventory: { items: [Title] }
children:
  - name: CloseButton
  - { name: Title, components: [Text] }
)");
    Ref<GameObject> panel = Templates::Clone("Panel");
    IntInventory& numbers = *panel->Get<IntInventory>();
    EXPECT_EQ(numbers[1], 5);
    // The index operator throws outside of 0 to 1, whereas Get answers with 0 for the same
    // indices.
    EXPECT_THROW(numbers[2], GameError);
    EXPECT_THROW(numbers[-1], GameError);
    EXPECT_EQ(numbers.Get(2), 0);
    EXPECT_EQ(numbers.Get(-1), 0);
    numbers.UnInit();
    // UnInit keeps the number of places but clears what they hold: item 1 was 5 and now reads 0.
    EXPECT_EQ(numbers.Count(), 2);
    EXPECT_EQ(numbers.Get(1), 0);

    EXPECT_EQ(panel->Get<TextInventory>()->Get(0), FindChildComponent<Text>(panel, "Title"));

    // The slots of the template are the items here, in the order of the list: 0 is CloseButton, 1
    // is Title.
    GameObjectInventory& parts = *panel->Get<GameObjectInventory>();
    EXPECT_EQ(parts.Get(1), FindChild(panel, "Title"));
    EXPECT_FALSE(parts.GetComponent<AutoDestroy>(0));
    EXPECT_EQ(parts.Get(0)->Components().size(), 0u);
    // With true a missing component is added, and a second call finds that one instead of adding
    // another. Index 2 has no object to add to, so it stays empty.
    Ref<AutoDestroy> added = parts.GetComponent<AutoDestroy>(0, true);
    EXPECT_TRUE(added);
    EXPECT_EQ(parts.GetComponent<AutoDestroy>(0, true), added);
    EXPECT_FALSE(parts.GetComponent<AutoDestroy>(2, true));
    EXPECT_EQ(FindChildComponent<AutoDestroy>(panel, "CloseButton"), added);
}

TEST(RelativeScale, GrowsWithAnotherObject) {
    Content::SetText("templates/Panel.yaml", R"(
children:
  - { name: Frame, scale: [2, 3, 4] }
  - { name: Picture, scale: [5, 5, 5], components: [RelativeScale: { refTrans: Frame, cachedScale: [1, 3, 0] }] }
  - { name: Free, scale: [5, 5, 5], components: [RelativeScale: { cachedScale: [1, 3, 0] }] }
)");
    Ref<GameObject> panel = Templates::Clone("Panel");
    // Each axis is the own scale times that of Frame, divided by the cached one: 5 * 2 / 1 = 10
    // and 5 * 3 / 3 = 5. A cached 0 gives 0 rather than a division by zero. Without a refTrans the
    // scale stays as it was.
    EXPECT_EQ(panel->Child("Picture")->LocalScale(), Vec3(10, 5, 0));
    EXPECT_EQ(panel->Child("Free")->LocalScale(), Vec3(5));
}

TEST(MonoExtension, DoesNothingToWhatIsNotThere) {
    Ref<GameObject> none;
    SetActiveSafely(none, true);
    SetActiveSafely(Ref<AutoDestroy>(), true);
    SetParent(none, none);
    EXPECT_FALSE(FindChild(none, "a"));
    EXPECT_FALSE(FindChildComponent<AutoDestroy>(none, "a"));

    GameObject& object = GameObject::Create("object");
    // Given a component, the helper switches the object that carries it.
    SetActiveSafely(&object.Add<AutoDestroy>(), false);
    EXPECT_FALSE(object.Active());
}

} // namespace
} // namespace varno
