/*
 * Shows one titan after another in the same description window and checks that the open page and
 * its tab stay in step. A page survives the change to another titan if that one has it too, while
 * an item that is no titan sets the window back to the scores.
 */
#include "data/StaticDataManager.h"
#include "economy/shop/ShopDescWidget.h"
#include "economy/shop/model/TitanItem.h"
#include "support/InLobby.h"
#include "ui/Screens.h"

#include "economy_generated.h"

namespace varno {
namespace {

using TitanPages = InLobby;

TEST_F(TitanPages, StayOpenFromTitanToTitanAndAgreeWithTheirTabs) {
    const auto titanOf = [](int32_t shopRid) {
        const auto titan = MakeShared<TitanItem>();
        titan->Adapt(*StaticDataManager::instance().getShopTitan(shopRid), nullptr);
        return titan;
    };
    const Shared<TitanItem> first = titanOf(58001), unskilled = titanOf(58002);
    // A SkillTitle of 0 makes a titan without a skill tab.
    unskilled->SkillTitle = 0;
    Play("touch OutfitBtn");
    const Ref<ShopDescWidget> window = OpenScreen<ShopDescWidget>();

    window->SetItem(first);
    // Touching the open weak spot tab again closes it and returns to the scores.
    Play(R"(wait 0.1
            expect ScoresTab/Choose
            touch WeakSpotTab
            expect "Firepower"
            expect "The weak spot glows red.*" in HitDamage
            touch WeakSpotTab
            expect ScoresTab/Choose
            expect no HitDamage
            touch SkillTab
            expect SpSkill)");
    // The skill page is open at this moment and has to go along with its tab.
    window->SetItem(unskilled);
    Play("wait 0.1 \n expect no SkillTab \n expect no SpSkill \n touch WeaponTab");
    window->SetItem(first);
    Play("wait 0.1 \n expect WeaponInfo \n expect SkillTab");

    // No frame passes between the two items, yet the plain one must already have reset the page.
    window->SetItem(MakeShared<ShopItemBase>());
    window->SetItem(first);
    Play("wait 0.1 \n expect ScoresTab/Choose \n expect no WeaponInfo \n touch WeaponTab \n expect WeaponInfo");
}

} // namespace
} // namespace varno
