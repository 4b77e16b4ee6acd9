/*
 * Checks that the client's model of chips, titans and pages stays in step with the account on the
 * practice server. Changes run both ways: Equip, Save, Rename and SetPageActive start at the
 * client, while edits to the account reach it through Tell() or, after a lost link, TellWhole().
 * The tests compare the page as the client sees it with the one the server keeps, and count
 * messages to show that nothing is sent twice. Equipping stays with the client until Save, and
 * Reset goes back to the last saved state.
 */
#include "economy/chips/WithChips.h"

#include <gmock/gmock.h>

namespace {

using namespace varno;
using enum fb::VarnoChannel;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr int32_t hitPoints = 1, weaponDamage = 12;

struct ChipPages : WithChips {
    // The old chips have to go first, as TakeAllChips would also remove the new ones. One Tell at
    // the end then delivers all seven chips together.
    void SetUp() override {
        WithChips::SetUp();
        TakeAllChips();
        for (int32_t& uid : edges) uid = Give(sharpEdge);
        for (int32_t& uid : hunters) uid = Give(hunter);
        skin = Give(thickSkin);
        Tell();
    }
    static std::vector<int32_t> On(EWaferType type) { return Page()->GetGroupInfo(type).ChipUids(); }
    static float Damage() { return Page()->GetAttrValue(weaponDamage, EValueType::Rate); }

    std::array<int32_t, 4> edges{};
    std::array<int32_t, 2> hunters{};
    int32_t skin = 0;
};

TEST_F(ChipPages, ChipsFillTheOpenSlotsAndAreSavedWithoutGaps) {
    for (const int32_t uid : {edges[0], edges[1], edges[2], skin}) EXPECT_TRUE(Page()->Equip(Chip(uid)));
    EXPECT_FALSE(Page()->Equip(Chip(edges[3]))) << "the fourth slot is locked";
    // CalculateAttr returns what the chips add, not the new total: three edges at 3 percent each
    // make 9 percent of 1000, which is 90.
    EXPECT_FLOAT_EQ(Page()->CalculateAttr(weaponDamage, 1000), 90);
    EXPECT_FLOAT_EQ(Page()->CalculateAttr(hitPoints, 1000), 100);

    Page()->UnEquip(Chip(edges[1]));
    EXPECT_EQ(Heard(TF_INSTALL_TITAN_CHIP), 0);
    Page()->Save();
    // The second Save finds nothing changed since the first and must stay silent, so one message
    // is heard in all.
    Page()->Save();
    EXPECT_EQ(Heard(TF_INSTALL_TITAN_CHIP), 1);
    EXPECT_THAT(*KeptPage().attackChips, ElementsAre(edges[0], edges[2]));
    EXPECT_THAT(*KeptPage().defenceChips, ElementsAre(skin));

    // This chip is put back without a Save. It has to survive the Tell below, or the damage would
    // be 12 instead of 15.
    Page()->Equip(Chip(edges[1]));
    KeptTitan().level = 4;
    Account().pilot->titanChips.Get(edges[0])->exp = 200;
    Tell();
    EXPECT_TRUE(Page()->Equip(Chip(edges[3])));
    // An edge with 200 experience gives 6 and the other three give 3 each, so 6 + 3 + 3 + 3 = 15.
    EXPECT_FLOAT_EQ(Damage(), 15);
}

TEST_F(ChipPages, AChipNeverStandsTwiceOnAPage) {
    // The second copy and the unknown uid 4711 are dropped. The last chip stands at the fourth
    // place, which is still locked, yet it counts as being on the page and can't be equipped
    // again. A different page may hold it too, and its count then rises to 2.
    KeptPage().attackChips = std::vector{edges[0], edges[0], 4711, edges[1]};
    Tell();
    EXPECT_THAT(On(EWaferType::Attack), ElementsAre(edges[0], edges[1]));
    EXPECT_FALSE(Page()->Equip(Chip(edges[1]))) << "it sits in the locked slot";
    EXPECT_TRUE(Titan()->GetPageInfo(2)->Equip(Chip(edges[1])));
    EXPECT_EQ(Chip(edges[1])->EquipedCount(), 2);
}

TEST_F(ChipPages, ResetRestoresRecordsLimitsAndTotals) {
    Page()->Equip(Chip(edges[0]));
    Page()->Save();
    Page()->UnEquipAll();
    Page()->Equip(Chip(hunters[0]));
    // One hunter on the page bars the second. Reset has to lift that bar along with the hunter's
    // count and its description, and bring back the saved edge with its 3 percent.
    EXPECT_FALSE(Page()->CanEquip(Chip(hunters[1])));

    Page()->Reset();
    EXPECT_FALSE(Page()->IsDirty());
    EXPECT_EQ(Chip(edges[0])->EquipedCount(), 1);
    EXPECT_EQ(Chip(hunters[0])->EquipedCount(), 0);
    EXPECT_TRUE(Page()->CanEquip(Chip(hunters[1])));
    EXPECT_FLOAT_EQ(Damage(), 3);
    EXPECT_THAT(Page()->DescList(), IsEmpty());
}

TEST_F(ChipPages, AChipThatTheServerTakesLeavesItsSlotsForGood) {
    Page()->Equip(Chip(edges[0]));
    Page()->Equip(Chip(edges[1]));
    Page()->Save();
    Play("wait 0.3");
    Account().pilot->titanChips.Remove(edges[0]);
    // One chip goes and one comes, so the total stays at seven and a comparison of counts alone
    // would miss the change.
    Give(thickSkin);
    Tell();
    EXPECT_FLOAT_EQ(Damage(), 3);
    // Reset goes back to the saved page, so the lost chip has to be gone from that record as well
    // and not just from the slots in use.
    Page()->Reset();
    EXPECT_THAT(On(EWaferType::Attack), ElementsAre(edges[1]));
}

TEST_F(ChipPages, APageThatCouldNotBeSentIsSavedWhenTheLinkIsBack) {
    // The second time nobody knows yet that the link is gone.
    for (const char* pause : {"wait 1", "wait 0"}) {
        const Shared<WaferPageInfo> page = Page();
        // Each round starts from an empty saved page. Otherwise the skin saved in the first round
        // would let the second pass without sending anything.
        page->UnEquipAll();
        page->Save();
        Play("wait 0.5");
        page->Equip(Chip(skin));
        Play(std::string("let the server stay away \n ") + pause);
        page->Save();
        Play("let the server come back \n wait 25");
        EXPECT_THAT(On(EWaferType::Defence), ElementsAre(skin));
        EXPECT_THAT(*KeptPage().defenceChips, ElementsAre(skin));
    }
}

TEST_F(ChipPages, APickAndANameThatWereLostWithTheLinkHold) {
    const int32_t first = KeptTitan().activeMainboard;
    Play("let the link fall silent");
    // Rename acts on the active page, so it has to come before the pick, or the name would go to
    // the page first + 1.
    Page()->Rename("Storm");
    Titan()->SetPageActive(first + 1);
    Play(R"(wait until log "has been silent" within 20
            wait until log "OnConnected" within 5
            wait 2)");
    EXPECT_EQ(Page()->Uid(), first + 1);
    EXPECT_EQ(KeptTitan().activeMainboard, first + 1);
    EXPECT_EQ(Titan()->GetPageInfo(first)->DisplayName(), "Storm");
    EXPECT_EQ(KeptTitan().mainboards.Get(first)->name, "Storm");
}

TEST_F(ChipPages, TheWholeModelBringsChipsTitansAndPagesInStep) {
    const Shared<WaferPageInfo> page = Page();
    const int32_t otherTitan = Account().pilot->titans.Nth(1).key;
    Account().pilot->titans.Remove(otherTitan);
    Account().pilot->titanChips.Remove(skin);
    Account().pilot->titanChips.Get(edges[0])->exp = 600;
    const int32_t shell = Give(secondShell);
    KeptPage().attackChips = std::vector{edges[0]};
    KeptPage().defenceChips = std::vector{shell};
    KeptPage().name = "Storm";
    // The account was changed above without a Tell, so all of it arrives at once as a new whole
    // model. The page object has to stay the same one, since callers may hold on to it, while its
    // contents are replaced.
    TellWhole();

    EXPECT_EQ(Page(), page);
    EXPECT_EQ(page->DisplayName(), "Storm");
    // Just one edge is left on the page, and with 600 experience it gives 9. Going down to 200
    // afterwards gives 6, which shows that the client follows the new data.
    EXPECT_FLOAT_EQ(Damage(), 9);
    EXPECT_THAT(On(EWaferType::Defence), ElementsAre(shell));
    EXPECT_FALSE(Chip(skin));
    EXPECT_FALSE(WaferModel::instance().GetTitanInfo(otherTitan));

    // Later changes are read from the new one.
    Account().pilot->titanChips.Get(edges[0])->exp = 200;
    Tell();
    EXPECT_FLOAT_EQ(Damage(), 6);
}

TEST_F(ChipPages, TwoPicksOrNamesBeforeTheFirstAnswerDoNotChaseEachOther) {
    const int32_t first = KeptTitan().activeMainboard;
    Titan()->SetPageActive(first + 1);
    // The second pick leaves before the answer to the first is back. If the client took that
    // answer as a new change and replied to it, the two would swap pages without end and more than
    // 2 messages would be heard.
    Titan()->SetPageActive(first);
    Play("wait 2");
    EXPECT_EQ(Heard(fb::VarnoChannel::TF_ACTIVE_TITAN_CHIP_MAINBOARD), 2);
    EXPECT_EQ(Page()->Uid(), first);

    for (const char* name : {"Storm", "Calm", "Storm", "Gale"}) Page()->Rename(name);
    Play("wait 2");
    EXPECT_EQ(Heard(TF_RENAME_TITAN_CHIP_MAINBOARD), 4);
    EXPECT_EQ(Page()->DisplayName(), "Gale");
    EXPECT_EQ(KeptPage().name, "Gale");
}

TEST_F(ChipPages, TheServerHearsOfEveryActivePageAndNameEvenItsOwn) {
    // There is no page 99, so the client falls back to page 1 and tells the server, whose record
    // is put right by that message.
    KeptTitan().activeMainboard = 99;
    Tell();
    EXPECT_EQ(Page()->Uid(), 1);
    EXPECT_EQ(Heard(TF_ACTIVE_TITAN_CHIP_MAINBOARD), 1);
    EXPECT_EQ(KeptTitan().activeMainboard, 1);

    // KeptPage() finds its page through activeMainboard, so with this set first the name is
    // changed on page 2. The client reports page 2 as well, although the server chose it, which
    // makes the second message.
    KeptTitan().activeMainboard = 2;
    KeptPage().name = "";
    Tell();
    EXPECT_EQ(Page()->DisplayName(), "MainBoard");
    EXPECT_EQ(Heard(TF_ACTIVE_TITAN_CHIP_MAINBOARD), 2);
    EXPECT_EQ(Heard(TF_RENAME_TITAN_CHIP_MAINBOARD), 1);
}

} // namespace
