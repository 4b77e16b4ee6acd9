/*
 * Gives an item's id to a plain image and to a split one, and checks which of them ends up
 * enabled. Chips are drawn by neither but through two hooks, which the fixture replaces in order
 * to note the id. The items come from the first rows of the packed tables, and several are shown
 * one after another to see that nothing of the item before stays behind.
 */
#include "ui/widget/ItemIcon.h"
#include "data/UISpriteUtility.h"
#include "tools/pack/Content.h"
#include "ui/UIHooks.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

// The two images that stand in the same place, of which the one that suits the item is shown.
class ItemIcon : public testing::Test {
protected:
    ItemIcon() {
        Hooks<UIHooks>().ShowChipIcon = [this](GameObject&, int32_t rid) { chip = rid; };
        Hooks<UIHooks>().HideChipIcon = [this](GameObject&) { chip = 0; };
    }
    // The hooks hold a pointer to this fixture and outlive it, so they are taken back here.
    ~ItemIcon() override {
        Hooks<UIHooks>().ShowChipIcon = nullptr;
        Hooks<UIHooks>().HideChipIcon = nullptr;
    }

    // Both images are asked about the same id, as each call settles only its own image. At most
    // one may be enabled afterwards.
    std::string Shown(int32_t rid) {
        SetSpriteByItemRid(Ref<Image>(&plain), rid);
        SetSpriteByItemRid(Ref<UIImage>(&split), rid);
        EXPECT_FALSE(plain.Enabled() && split.Enabled());
        return plain.Enabled() ? "plain" : split.Enabled() ? "split" : "none";
    }

    Image& plain = GameObject::Create("plain").Add<Image>();
    UIImage& split = GameObject::Create("split").Add<UIImage>();
    int32_t chip = 0;
};

TEST_F(ItemIcon, IsShownByTheImageThatSuitsIt) {
    const pack::Content content;
    const auto first = [&](const char* table) { return content.Rows(table)[0]["rid"].get<int32_t>(); };
    const int32_t parachute = first("ParachuteInfo"), pilot = first("Agent"), titanChip = first("TFxTitanChip");
    EXPECT_EQ(Shown(parachute), "plain");
    EXPECT_EQ(plain.Sprite(), UISpriteUtility::GetItemSprite(parachute));
    EXPECT_EQ(Shown(pilot), "split");
    EXPECT_EQ(split.Sprite(), UISpriteUtility::GetItemSprite(pilot));
    EXPECT_EQ(split.AlphaTexLayout(), ImageAlphaTexLayout::Horizonatal);
    EXPECT_EQ(chip, 0);
    // A chip switches both images off and goes to the hook instead.
    EXPECT_EQ(Shown(titanChip), "none");
    EXPECT_EQ(chip, titanChip);
    EXPECT_EQ(Shown(parachute), "plain");
    EXPECT_EQ(chip, 0) << "the chip of the item before";
    // No item has this id, so neither image may keep the picture shown before.
    EXPECT_EQ(Shown(-1), "none");
    // Empty references have to be accepted without a crash.
    SetSpriteByItemRid(Ref<Image>(), parachute);
    SetSpriteByItemRid(Ref<UIImage>(), parachute);
}

} // namespace
