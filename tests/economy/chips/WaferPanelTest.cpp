/*
 * Plays through the chip screens: filling slots, feeding chips to raise another one, and drawing
 * new chips. The scripts touch and read the screen as a player would, while the tests change the
 * account behind it or replace the server's handler for a request. Many of them look at what is
 * left after something goes wrong, such as a missing answer, a cut link or a window taken away.
 * IsTopBarCovered() serves as the sign that the panel still holds the screen.
 */
#include "economy/chips/WaferPanel.h"

#include "economy/chips/WithChips.h"
#include "economy/chips/face/WaferView.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "lobby/shell/rewards/GetItemDialog.h"
#include "lobby/shell/topbar/LobbyTopPanelNew.h"
#include "ui/Screens.h"

#include "varno_pb.pb.h"

namespace {

using namespace varno;
using enum fb::VarnoChannel;

struct ChipScreens : WithChips {
    // The path starts in the lobby, so chip windows have to be closed before this is called.
    static void OpenToFeed(const std::string& chipName) {
        Play("touch ChipBtn \n touch GacyaRoot/EquipBtn \n touch \"" + chipName +
             "\" in ItemList \n touch \"Level up\"");
    }
    // Callers may change the count afterwards, as the pack holds exactly one entry, at index 0.
    static pb::GoodsExchangePackDTO OneOf(int32_t rid) {
        pb::GoodsExchangePackDTO pack;
        pack.add_goods()->set_rid(rid);
        pack.mutable_goods(0)->set_count(1);
        return pack;
    }
    static bool IsTopBarCovered() { return FindScreen<LobbyTopPanelNew>()->Object().Child("Bar/TouchMask")->Active(); }
    static void Ignore(fb::VarnoChannel channel) {
        Practice::Server().On(channel, [](practice::Client&, const std::string&) {});
    }
};

// No save button is touched. Choosing another titan has to save the emptied page on the way out,
// and KeptPage() still finds it because it goes by the active titan of the account.
TEST_F(ChipScreens, SlotsFilterTheListAndTheTitanPickerSavesThePage) {
    Play(R"(touch ChipBtn
            touch GacyaRoot/EquipBtn
            touch "4" in SlotGroup
            expect "Level up the titan to open this slot"
            touch "1" in SlotGroup
            touch "Take out"
            expect no "Hunter" in ItemList
            expect no "All" in TypeComboBox
            touch AllUnEquipBtn
            expect "Nothing yet*"
            touch TitanComboBox/Shown
            touch "Kestrel"
            expect "Scout" in PageComboBox)");
    EXPECT_TRUE(KeptPage().attackChips->empty() && KeptPage().defenceChips->empty());
}

TEST_F(ChipScreens, WarningsComeOnceAChipAndCanBeTurnedOff) {
    // With these three chips each possible food carries a warning, so "Choose for me" must pick
    // nothing. The second shell was levelled too, yet it asks once. Turning off the warning about
    // quality leaves the one about levels in force, as the hunter shows.
    TakeAllChips();
    Give(sharpEdge);
    Give(secondShell, 200);
    Give(hunter, 200);
    Tell();
    OpenToFeed("Sharp edge");
    Play(R"(touch "Choose for me"
            expect no Chip/Chosen
            touch "Second shell" in Candidates
            expect QualityRoot
            touch WarnDialog/Toggle
            touch "Choose it"
            expect no WarnDialog
            touch "Hunter" in Candidates
            expect "You have levelled this chip up*"
            touch "Choose it"
            wait until "420" in ExpText
            expect "400" in ExpText)");
}

TEST_F(ChipScreens, AChosenChipThatIsGoneIsNotFed) {
    TakeAllChips();
    const int32_t target = Give(sharpEdge), core = Give(trainingCore);
    Give(thickSkin);
    Tell();
    OpenToFeed("Sharp edge");
    Play(R"(touch "Choose for me"
            wait until "2" in TarLevelText)");
    // The server takes a chip that is already chosen. The target level has to vanish, because what
    // is left doesn't reach level 2.
    Account().pilot->titanChips.Remove(core);
    Tell();
    Play(R"(wait until no TarLevelText
            touch "Feed"
            wait until no WaitingPanel within 1)");
    // The target began with 0 and the thick skin was the only food left, so these 50 come from it
    // alone.
    EXPECT_EQ(Chip(target)->Exp(), 50);

    // With the chip being levelled gone, the feeding view has nothing to work on and has to give
    // way to the equip view.
    Account().pilot->titanChips.Remove(target);
    Tell();
    Play("expect EquipRoot \n expect no ComposeRoot");
}

TEST_F(ChipScreens, FeedingWithoutAnAnswerChangesNothingAndFreesTheScreen) {
    // The request is never answered, so the wait has to end by itself. Level and chosen chips stay
    // as they were, and the player can try again.
    Ignore(TF_LEVELUP_TITAN_CHIP);
    OpenToFeed("Deep pockets");
    Play(R"(touch "Choose for me"
            touch "Feed"
            expect WaitingPanel
            wait until no WaitingPanel within 11
            expect "2" in CurLevelText
            expect 3 times Chip/Chosen)");
}

TEST_F(ChipScreens, AWindowThatIsTakenAwayLeavesNothingBehind) {
    OpenToFeed("Deep pockets");
    Play(R"(touch "Thick skin" in Candidates
            touch "Second shell" in Candidates)");
    EXPECT_TRUE(IsTopBarCovered());
    // The panel goes while a question is open over it. The cover on the top bar has to go too, or
    // the lobby could no longer be used.
    ReturnPanelContainer::ForceReturnToRoot();
    EXPECT_FALSE(IsTopBarCovered());
    Play(R"(touch ChipBtn
            expect no ComposeRoot
            touch ReturnBtn)");
    OpenToFeed("Deep pockets");
    Play(R"(expect no WarnDialog
            expect no Chip/Chosen
            touch "Second shell" in Candidates
            expect WarnDialog)");
    // The same again by a different way out, closing the screen directly with the warning still
    // open.
    CloseScreen<WaferPanel>();
    Play("wait 0.1");
    EXPECT_FALSE(IsTopBarCovered());
}

TEST_F(ChipScreens, ARollWithoutAnAnswerEndsAndALateOneIsListed) {
    Play(R"(touch ChipBtn
            touch SilverRoot/GacyaBtn1
            wait until "It’s yours!" within 20)");
    // This has to come after the first draw, which needs its prize to bring up the buttons for
    // drawing again.
    Ignore(TF_ROLL_TITAN_CHIP);
    Play(R"(touch GacyaHandleRoot/GacyaBtn1
            wait 9)");
    // The screen is still held after 9 seconds and has to be free within another 1.5, so the draw
    // gives up after about ten.
    EXPECT_TRUE(IsTopBarCovered());
    Play(R"(wait until touchable ReturnBtn within 1.5
            expect no "It’s yours!"
            expect no GainDialog)");
    EXPECT_FALSE(IsTopBarCovered());
    // The prize comes when no draw is waiting for it. It must not be lost, so it is shown in a
    // list instead of on the strip.
    Account().pilot.Tell(&PilotPM::rollChipsRewardsTrigger, true, OneOf(fastHands));
    Play(R"(wait until "Fast hands" in GainDialog
            press "Fast hands" in GainDialog
            wait until WaferTip
            release
            wait until no WaferTip)");
    EXPECT_TRUE(IsTopBarCovered());
}

TEST_F(ChipScreens, ThePurseGivesNoPrizeAwayBeforeTheStripHasStopped) {
    Practice::Server().On(TF_ROLL_TITAN_CHIP, [](practice::Client&, const std::string&) {
        pb::GoodsExchangePackDTO silver = OneOf(36002);
        silver.mutable_goods(0)->set_count(300);
        // The draw costs 500 and wins 300, and the purse is told before the prize. From 12000 the
        // account goes straight to 11800, but until the strip has stopped the client has to hold
        // back the 300 and show 11500.
        Account().player->cash2 += 300 - 500;
        Account().player.Tell();
        Account().pilot.Tell(&PilotPM::rollChipsRewardsTrigger, true, silver);
    });
    Play(R"(touch ChipBtn
            touch SilverRoot/GacyaBtn1
            wait 2
            expect "11500" in MoneyContain
            wait until "It’s yours!" within 20
            expect "11800" in MoneyContain)");
}

TEST_F(ChipScreens, ARollThatIsRefusedOrCutOffShowsNoPrize) {
    // The client does not know of it.
    Account().player->cash2 = 0;
    Play(R"(touch ChipBtn
            touch SilverRoot/GacyaBtn1
            touch "OK"
            expect touchable ReturnBtn
            expect no "It’s yours!"
            touch ReturnBtn)");
    // Here the draw is under way without an answer when the link breaks, and it has to end without
    // a prize.
    Ignore(TF_ROLL_TITAN_CHIP);
    Play(R"(touch GoldRoot/GacyaBtn2
            cut the link
            wait until touchable ReturnBtn within 30
            expect no "It’s yours!"
            expect no GainDialog)");
}

TEST_F(ChipScreens, TheVideoComesBackWithTheNewDay) {
    // Two videos use up the free draws of the day. The new day reaches the client with the whole
    // data, so the offer has to come back while the panel stays open.
    Account().pilot->advRollChipCount = 2;
    Tell();
    Play(R"(touch ChipBtn
            wait 12
            expect "No free draw right now")");
    Play("let a day pass");
    TellWhole();
    Play(R"(wait until "Draw free for a video" within 11)");
}

TEST_F(ChipScreens, TwoHundredChipsNeedFewCellsAndEndTheRolling) {
    // Each time the count is a multiple of four a thick skin is added, otherwise a sharp edge, so
    // both kinds are spread over the list.
    while (Account().pilot->titanChips.Count() < 200)
        Give(Account().pilot->titanChips.Count() % 4 ? sharpEdge : thickSkin);
    Tell();
    Play(R"(touch ChipBtn
            touch SilverRoot/GacyaBtn1
            expect "No room for more chips*"
            touch GacyaRoot/EquipBtn
            roll ItemList/Scroll down 400
            wait 1
            touch TypeComboBox/Shown
            touch "Defence" in TypeComboBox
            touch "Second shell" in ItemList
            touch "Level up")");
    // The client has to refuse the draw by itself when there is no room, so the server hears
    // nothing.
    EXPECT_EQ(Heard(TF_ROLL_TITAN_CHIP), 0);
    // Cells are used again while the list is scrolled, so their number must stay far below the 200
    // chips.
    EXPECT_LT(FindScreen<WaferPanel>()->Object().GetAllBelow<WaferView>().size(), 70u);

    // What is fed leaves the rest where it was, and the end of the list in sight.
    Play(R"(expect "Training core" in Candidates
            roll Candidates down 20
            wait 1
            expect no "Training core" in Candidates
            touch "Thick skin" in Candidates
            touch "Feed"
            wait 1
            expect no "Training core" in Candidates
            expect "Thick skin" in Candidates
            roll Candidates down 400
            wait 1
            expect "Deep pockets" in Candidates
            touch "Choose for me"
            touch "Feed"
            wait 1
            expect "Deep pockets" in Candidates)");
}

TEST_F(ChipScreens, RewardsShowTheFaceOfAChip) {
    const pb::GoodsExchangePackDTO pack = OneOf(hunter);
    GetItemDialog::ShowItem(&pack);
    Play("wait until GetItemDialog/WaferCell/Single");
}

} // namespace
