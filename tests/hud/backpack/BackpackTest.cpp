// The backpack window, the nearby things and the quick bars, in a match of the practice server.
#include "battle/pick/TitanAutoPick.h"
#include "engine/platform/Input.h"
#include "engine/ui/Image.h"
#include "hud/backpack/quick/QuickSupplyWidget.h"
#include "hud/backpack/window/PackPanel.h"
#include "hud/panel/BattleMainPanel.h"
#include "support/InMatch.h"
#include "ui/Screens.h"

#include <gmock/gmock.h>

namespace varno {
namespace {

// Each test starts on the ground in a match where nothing lies about, and then gives or lays what
// it needs by number. Scripts act on the screen, while OnHud and Names reach into its objects for
// colours and the order of cells.
struct Backpack : InMatch {
    void SetUp() override {
        InMatch::SetUp();
        // Must come before the match begins. Stray items would otherwise show up in the lists
        // whose exact contents the tests compare.
        Play("let matches have 0 items");
        BoardThePlane();
        Land();
    }
    static GameObject& OnHud(std::string_view path) {
        // Nothing is checked on the way: the main panel must be open and the path must exist.
        return *FindScreen<BattleMainPanel>()->Object().Child("BattleRoot")->Child(path);
    }
    // What the shown cells of a grid have written on them, in their order.
    static std::vector<std::string> Names(const GameObject& grid, std::string_view text) {
        std::vector<std::string> names;
        for (const GameObject* cell : grid.Children()) {
            // Inactive cells remain children of the grid, so they are skipped, not taken for
            // entries.
            if (cell->Active()) names.emplace_back(cell->Child(text)->Get<Text>()->String());
        }
        return names;
    }
};

TEST_F(Backpack, ItBorrowsTheMouseAndGivesItBack) {
    // The last way touches the left edge of the screen, beside the window. The rounds start from a
    // captured mouse, and each leaves it captured for the next.
    for (const char* leave : {"strike tab", "strike escape", "touch PackPanel/ReturnBtn", "touch 1%,50%"}) {
        Play("strike tab \n wait until PackPanel");
        EXPECT_FALSE(Input::MouseCaptured());
        Play(leave);
        Play("wait 0.5 \n expect no PackPanel");
        EXPECT_TRUE(Input::MouseCaptured()) << leave;
    }
    // Escape frees the mouse before the window opens. Closing must bring back the earlier state,
    // and here that is a free pointer.
    Play("strike escape \n touch PackBtn \n touch PackPanel/ReturnBtn");
    EXPECT_FALSE(Input::MouseCaptured()) << "who plays with the pointer keeps it";
}

TEST_F(Backpack, ItListsByKindAndOffersWhatCanBeDone) {
    // The things are given in another order than they are listed, which proves the sorting. Seven
    // gifts make five cells: the weapon and one of the two grenades are not among them.
    Play(R"(give the player 13010
            give the player 19001
            give the player 19002
            give the player 30 of 11002
            give the player 14001
            give the player 14003
            give the player 2 of 15001
            wait 1
            touch PackBtn)");
    EXPECT_THAT(Names(*FindScreen<PackPanel>()->Object().Child("Content/ItemListRoot/View/Grid"), "Name"),
                testing::ElementsAre("Bandage", "2× sight", "Flash hider", "9 mm rounds", "Flash grenade"));
    // Touching the weapon's empty muzzle place opens no description.
    Play("expect HotWeaponSlot_1/Muzzle \n expect no HotWeaponSlot_1/Sight \n touch HotWeaponSlot_1/Muzzle");
    Play("expect no BottomRoot");

    // The buttons depend on what the weapon can carry. It has a place for a muzzle but none for a
    // sight, so the flash hider offers EquipBtn1 and the sight can only be dropped.
    const std::pair<std::string, std::vector<std::string>> cases[] = {
        {"Bandage", {"DropBtn", "UseBtn"}},
        {"2× sight", {"DropBtn"}},
        {"Flash hider", {"DropBtn", "EquipBtn1"}},
        {"Flash grenade", {"DropBtn", "EquipBtn"}},
        {"Keeper", {"DropBtn"}},
    };
    for (const auto& [name, expected] : cases) {
        Play("touch \"" + name + "\" in PackPanel");
        std::vector<std::string> shown;
        // Buttons are compared in the order of their objects, so moving them in the window changes
        // the outcome.
        for (const GameObject* button :
             FindScreen<PackPanel>()->Object().Child("Content/BottomRoot/DescRoot/Buttons")->Children()) {
            if (button->Active()) shown.emplace_back(button->Name());
        }
        EXPECT_EQ(shown, expected) << name;
    }
    // Opening the window again must not bring back the earlier choice.
    Play("touch PackPanel/ReturnBtn \n touch PackBtn \n expect no BottomRoot \n expect no Highlight");
}

TEST_F(Backpack, TheDescriptionFollowsItsCellWhenTheListChanges) {
    // The slider starts at the full 4, and half a screen to the left brings it to 0. Confirming 0
    // drops nothing, and the next opening starts at 4 again. The energy drink then takes over the
    // chosen cell. Being single, it drops at once, without the slider, and the description passes
    // back to the bandages, which need ConfirmBtn.
    Play(R"(give the player 4 of 15001
            wait 0.5
            touch PackBtn
            touch "Bandage"
            touch DropBtn
            drag CountSlider by -50%,0
            expect "0" in DropRoot
            touch ConfirmBtn
            touch DropBtn
            expect 2 times "4" in DropRoot

            give the player 15003
            wait until "Energy drink" in DescRoot
            expect the player has 4 of 15001
            touch DropBtn
            wait until "Bandage" in DescRoot
            touch DropBtn
            touch ConfirmBtn
            wait until "Your backpack is empty"
            expect no BottomRoot)");
}

TEST_F(Backpack, NearbyThingsSayWhatTheyAreWorth) {
    Play(R"(give the player 13001
            give the player 12002
            lay 12001
            lay 30 of 11002
            lay a parcel of 30 of 11004 14003
            wait 1
            expect 2 times Entry/Highlight
            expect "Helmet II" in EquipRoot
            expect DownRoot)");
    // Three things on the ground make four entries, because the parcel is listed by its contents.
    // These are sorted in among the loose things: the sight and the 5.56 mm rounds come from the
    // parcel.
    EXPECT_THAT(Names(OnHud("PickRoot/Root/ScrollView/Grid"), "NameText"),
                testing::ElementsAre("2× sight", "Helmet I", "5.56 mm rounds", "9 mm rounds"));

    // The first sight is mounted, and the second finds its place taken.
    Play(R"(touch "2× sight"
            wait until the weapon carries 14003
            lay 14005
            wait until "4× sight"
            touch "4× sight"
            wait until the player has 14005
            expect the weapon carries 14003)");

    // A parcel counts once. A list that went away folded can be opened again.
    Play(R"(wait 0.6
            touch PickRoot/CloseBtn
            expect "3" in PickRoot/OpenBtn
            hold s for 1.2
            wait until no PickRoot/OpenBtn
            strike escape
            lay 15001
            wait until touchable PickRoot/OpenBtn
            touch PickRoot/OpenBtn
            expect "Bandage" in PickRoot)");
}

TEST_F(Backpack, BetterArmourIsPutOnUnlessItWasJustDropped) {
    // From the parcel just 12011 is taken: 12001 is no better than the worn 12002, and 15001 is no
    // armour. The better 12003 is left alone at first, and the two waits place its pick-up between
    // 29 and 31 seconds.
    Play(R"(give the player 12002
            lay a parcel of 12001 12011 15001
            wait until the player has 12011
            expect the player has 12002
            expect no the player has 15001
            lay 12003
            wait 29
            expect the player has 12002
            wait until the player has 12003 within 2)");
}

// The pilot's own body stands in for a titan, whose health counts as full without a record.
TEST_F(Backpack, ATitanTakesPointsWhileItsPilotIsInside) {
    struct Picks : Trackable {
        std::vector<int32_t> rids;
        Subscriptions subscriptions;
    } picks;
    picks.subscriptions.Listen(EventID::Send_Pick_Item, &picks, [&](int32_t uid) {
        // The event names the single thing on the ground by its uid. The kind is looked up at
        // once, while the thing still exists.
        picks.rids.push_back(ItemDataManager::instance().GetItemEntity(uid)->Rid());
    });
    Host().cachedTrans()->Add<TitanAutoPick>().Init(Host(), Host().entityData());
    // With nobody driving, nothing is asked for, and the score core does not appear among the
    // nearby things either.
    Play("lay 15001 \n lay 15008 \n lay 15009 \n wait 1 \n expect no \"Score core\"");
    EXPECT_THAT(picks.rids, testing::IsEmpty());
    // Tells the picker that the host now drives. ElementsAre demands exactly one wish, so taking
    // 15001 or 15008, or asking twice for 15009, would fail.
    EventManager::instance().BroadCast(EventID::Actor_Titan_DriveState_Update, 0, Host().entityUid, true);
    Play("wait 0.9");
    EXPECT_THAT(picks.rids, testing::ElementsAre(15009));
}

TEST_F(Backpack, TheGrenadeBarCountsSlotAndBackpackTogether) {
    const Ref<Image> frame = OnHud("GrenadeBtn/SelectedCell").Get<Image>();
    // One kind leaves nothing to choose, so OpenBtn stays away until the second kind arrives.
    Play(R"(expect no GrenadeBtn
            give the player 13001
            give the player 3 of 19001
            wait until "3" in GrenadeBtn
            expect no GrenadeBtn/OpenBtn
            give the player 2 of 19002
            wait until GrenadeBtn/OpenBtn)");
    // The frame loses its blue when the grenade is in his hand: 1 before, below 0.1 after. The
    // wait of 0.3 seconds gives the colour time to change.
    EXPECT_EQ(frame->Color().b, 1);
    Play("touch GrenadeBtn/SelectedCell \n wait until the player holds 19001 \n wait 0.3");
    EXPECT_LT(frame->Color().b, 0.1);
    // A touch beside the list folds it without choosing. Touching a kind folds it too, but changes
    // the count to 2, and since a grenade is already in his hand, the new kind replaces it there.
    Play(R"(touch GrenadeBtn/OpenBtn
            touch 50%,80%
            expect no GrenadeBtn/Kind
            touch GrenadeBtn/OpenBtn
            touch GrenadeBtn/Kind
            expect no GrenadeBtn/Kind
            wait until "2" in GrenadeBtn/SelectedCell
            wait until the player holds 19002)");
}

TEST_F(Backpack, TheSupplyBarUsesWhatIsChosenAndPulsesFromHalfHealth) {
    const Ref<Image> ground = OnHud("SupplyWidget/SelectedCell").Get<Image>();
    // Starting from 100, 49 points of damage leave 51 and the ground keeps still. One more makes
    // exactly 50, which already counts as half.
    Play("give the player 3 of 15001 \n give the player 15002 \n hurt the player by 49 \n wait 1");
    EXPECT_EQ(ground->Color().r, 0);
    Play("hurt the player by 1 \n wait 1");
    EXPECT_GT(ground->Color().r, 0.3);
    // Choosing the other kind also starts its use. When the last 15002 is gone, the bar falls back
    // to the three bandages, and with one kind left OpenBtn goes away.
    Play(R"(expect "3" in SupplyWidget/SelectedCell
            touch SupplyWidget/OpenBtn
            touch SupplyWidget/Kind
            expect "1" in SupplyWidget/SelectedCell
            wait until no the player has 15002 within 15
            wait until "3" in SupplyWidget/SelectedCell
            expect no SupplyWidget/OpenBtn
            wait 0.5)");
    // The healing has lifted him above half, so the pulse must end at 0 and not stop midway.
    EXPECT_EQ(ground->Color().r, 0);

    // The battle ends while it pulses and is unfolded.
    Play("hurt the player by 40 \n give the player 15003 \n wait 1 \n touch SupplyWidget/OpenBtn");
    // Nothing is expected afterwards: the widget has to get through two more seconds without its
    // battle.
    GiveUp();
    Play("wait 2");
}

TEST_F(Backpack, ItShowsWhatChangedWhileTheLinkWasDownEvenIfThatIsNoItem) {
    Play("give the player 13001 \n give the player 15001 \n lay 13004 \n wait 1 \n touch PackBtn");
    Play("touch \"Bandage\" \n cut the link of the match");
    // Changes the server's model directly while the link is down, so the client learns of it from
    // what it is sent after connecting again. The bandage that goes is the one being described,
    // and 777 is a number no item has.
    Elements<ItemPM>& items = Account().fightPlayer->backpack->items;
    items.Remove(15001);
    items.Add(777, MakeShared<ItemPM>(777, 777, INT32_MAX));
    // The unknown thing can still be chosen and offered for dropping. After that the list must go
    // on working: the Wasp takes the first slot, and the Rook ends up among the nearby things.
    Play(R"(wait until no "Bandage" within 20
            wait until touchable DropBtn
            touch DropBtn
            touch CancelBtn
            expect "Rook" in HotWeaponSlot_1
            touch "Wasp" in PickListRoot
            touch EquipBtn1
            wait until the player holds 13004
            wait until "Rook" in PickListRoot)");
}

TEST_F(Backpack, TheRingWarnsOfAFullBackpack) {
    const Ref<Image> ring = OnHud("PackBtn/Circle").Get<Image>();
    practice::Account& account = Account();
    // The borders belong to the fuller side: 49 is still green, while exactly 50 is yellow and
    // exactly 75 red.
    const std::pair<float, Color> cases[] = {{49, {0, 1, 0, 1}}, {50, {1, 0.92f, 0.016f, 1}}, {75, {1, 0, 0, 1}}};
    for (const auto& [load, colour] : cases) {
        account.fightPlayer->backpack->maxLoad = 100;
        account.fightPlayer->backpack->currentLoad = load;
        // The load was set past the server's own rules, so the news has to be sent by hand or the
        // ring would not move.
        Referee().news.Of(account.fightPlayer);
        Play("wait 0.3");
        EXPECT_FLOAT_EQ(ring->FillAmount(), load / 100);
        EXPECT_EQ(ring->Color(), colour);
    }
}

} // namespace
} // namespace varno
