/*
 * These tests walk through the loadout screens for titans, pilots, weapons, skills and chips, and
 * compare them with the containers behind them. The containers come from PreparedFactory and are
 * held by the tests while the account changes on the server. Such a change is told to the client,
 * which renews the items, and tests then look at lists, selection, states and texts. The fixture
 * also gathers the lobby's notices, so a purchase or a swap that is announced wrongly or twice is
 * noticed.
 */
#include "economy/Outfitted.h"
#include "economy/chips/model/WaferModel.h"
#include "economy/loadout/LoadoutTexts.h"
#include "economy/loadout/containers/PreparedFactory.h"
#include "net/session/requests/LoadoutRequests.h"
#include "practice/Refuse.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"
#include "varno_requests.pb.h"

#include <gmock/gmock.h>

namespace varno {
namespace {

using testing::ElementsAre;
using enum TFItemBase::EBtnState;

// Takes any range of pointers to items. The order is kept, so a comparison with ElementsAre also
// checks the sorting.
std::vector<int32_t> RidsOf(const auto& items) {
    std::vector<int32_t> rids;
    for (const auto& item : items) rids.push_back(item->rid);
    return rids;
}

struct Loadout : Outfitted {
    void SetUp() override {
        Outfitted::SetUp();
        // Other notices with an id are let through uncounted, as the comparison adds 0 for them.
        subscriptions.Listen(EventID::LobbyIdNotify, this,
                             [this](int32_t id) { bought += id == LoadoutTexts::bought; });
        subscriptions.Listen(EventID::LobbyStrNotify, this, [this](const std::string& text) { told.push_back(text); });
    }

    int32_t bought = 0;
    std::vector<std::string> told;
};

// The tab "Heavy" and the Furnace are chosen for the main slot. The second slot must then still
// show its full list with 72100 selected, and the main slot must have kept its own choice.
TEST_F(Loadout, EachSlotListsWhatFitsItAndKeepsItsOwnTabAndSelection) {
    Play("touch AgentPreparedRoot \n touch mainWeapone");
    const Shared<TFWeaponeContainer> weapons = PreparedFactory::GetTitanWeaponeContain();
    EXPECT_THAT(RidsOf(weapons->getWeaponeByTag()), ElementsAre(72100, 72001, 72003, 72007));
    Play(R"(touch "Heavy"
            touch "Furnace"
            touch RetBtn
            touch subWeapone)");
    EXPECT_THAT(RidsOf(weapons->getWeaponeByTag()), ElementsAre(72100, 72002, 72003, 72004, 72006));
    EXPECT_EQ(weapons->GetSelectElementByTag()->rid, 72100);
    EXPECT_EQ(weapons->GetElementByRid(72004)->state, Locked);

    // Every item is made anew, twice, and the selected one gets another id in between.
    Play("touch RetBtn \n touch mainWeapone");
    // The same item 72004 goes from Locked to BuyIt once level 8 is told.
    Account().player->level = 8;
    Tell();
    EXPECT_EQ(weapons->GetElementByRid(72004)->state, BuyIt);
    // The purchase renews the items and so does the new link. Tab and selection have to be found
    // again by rid, since the bought weapon's own id has changed. One notice is expected, not a
    // second one after the link returns.
    Play("touch BuyBtnOne \n cut the link \n wait 15");
    EXPECT_THAT(RidsOf(weapons->getWeaponeByTag()), ElementsAre(72001, 72003));
    EXPECT_EQ(weapons->GetSelectElementByTag()->rid, 72003);
    EXPECT_EQ(weapons->GetSelectElementByTag()->state, HasGet);
    EXPECT_EQ(bought, 1);
    EXPECT_THAT(told, ElementsAre());
}

// The pattern for what must be missing is wider than the one for what must be there: "Reload
// time*" also rules out the line with another ending.
TEST_F(Loadout, AWeaponsPageNamesNothingThatItLacksAndSaysWhatItsReloadTimeIsFor) {
    Play(R"(touch AgentPreparedRoot
            touch mainWeapone
            expect "Magazine"
            expect "Reload time (*"
            touch "Furnace"
            expect "Range*"
            expect no "Magazine"
            expect no "Reload time*"
            touch RetBtn
            touch returnBtn
            touch TitanPreparedRoot
            touch MainWeapone
            touch "Doorbell"
            expect "Reload time per shell*")");
}

TEST_F(Loadout, APurchaseThatIsRefusedOrLostIsNotAnnouncedAndLocksNothing) {
    Practice::Server().On(Channel::TF_BUY_TITAN_FIREARM, [](practice::Client&, const std::string&) {
        Refuse(Account(), &fbs::ErrorMapping::LackGoldRecharge);
    });
    // With the slot empty, a weapon put there by mistake would show at the end of the test.
    ActiveTitan().firearmSlot1 = 0;
    Tell();
    Play(R"(touch AgentPreparedRoot
            touch mainWeapone
            touch "Furnace"
            touch BuyBtnOne
            wait until no WaitingPanel within 1
            touch "OK"
            touch "Pile driver"
            expect "Equip")");

    // Now there is no answer at all. The lost link has to release the button, and the 500 gold
    // must still be there.
    Ignore(Channel::TF_BUY_TITAN_FIREARM);
    Play(R"(touch "Furnace"
            touch BuyBtnOne
            cut the link
            wait 15
            expect touchable BuyBtnOne
            expect "500" in MoneyContain)");
    EXPECT_EQ(bought, 0);
    EXPECT_EQ(ActiveTitan().firearmSlot1, 0);
}

// The Furnace is selected on the pages of both slots but bought for the first. When it arrives the
// second slot's page is open, and there it may be offered but not put on.
TEST_F(Loadout, AWeaponThatComesLateIsNotPutIntoAnotherSlot) {
    Ignore(Channel::TF_BUY_TITAN_FIREARM);
    ActiveTitan().firearmSlot1 = ActiveTitan().firearmSlot2 = 0;
    Tell();
    // Leaving the second slot with the Furnace selected matters, as its page must show that weapon
    // again when it arrives.
    Play(R"(touch AgentPreparedRoot
            touch subWeapone
            touch "Furnace"
            touch RetBtn
            touch mainWeapone
            touch "Furnace"
            touch BuyBtnOne
            wait until no WaitingPanel within 11
            touch RetBtn
            touch subWeapone)");
    constexpr int32_t furnace = 72003;
    Account().pilot->titanFirearms[7] = MakeShared<PilotTitanFirearmPM>(7, furnace, 1);
    Tell();
    // The extra 0.3 seconds let a mistaken request reach the server before the slot is checked.
    Play("wait until \"Equip\" \n wait 0.3");
    EXPECT_EQ(ActiveTitan().firearmSlot2, 0);
    ActiveTitan().firearmSlot1 = 7;
    Tell();
    Play("expect \"In the other slot.*\"");
}

// At level 0 the skill he starts with is already worn, so the page must say "Equipped" and not
// send him off to earn it.
TEST_F(Loadout, ABeginnerMayWearTheSkillWithWhichHeBegins) {
    Account().player->level = 0;
    Tell();
    Play(R"(touch TitanPreparedRoot
            touch skill
            expect "Equipped"
            expect no "Fight to advance")");
}

// While the discount runs, 240 is asked instead of 300. After 200 hours the full price is back,
// and the purchase takes 300 of the 500 gold and leaves 200; at the old price 260 would be left.
TEST_F(Loadout, ADiscountIsShownAndChargedOnlyWhileItRuns) {
    Play(R"(touch AgentPreparedRoot
            touch mainWeapone
            touch "Furnace"
            expect "240" in BuyOnePrice
            expect "300" in BuyOneDiscount
            let hours pass 200
            wait until "300" in BuyOnePrice
            expect no BuyOneDiscount
            touch BuyBtnOne
            wait until "200" in MoneyContain)");
}

// A fetch without the wish for data is enough under a known digest. So the first of the three
// fetches wants the list, the second does not, and the one after the digest "other" does again.
TEST_F(Loadout, AListIsOnlyNeededWhenItsDigestIsNew) {
    Account().titanShops->titanShopDataMD5 = pb::TFxShopItems_MD5_DTO();
    Account().titanShops.Tell();
    Play("wait 0.2 \n touch AgentPreparedRoot \n touch returnBtn \n touch AgentPreparedRoot");
    Account().titanShops.Tell(Account().titanShops->titanShopDataMD5);
    pb::TFxShopItems_MD5_DTO digest;
    digest.set_md5("other");
    Account().titanShops->titanShopDataMD5 = digest;
    Account().titanShops.Tell();
    Play("wait 0.3");

    std::vector<bool> needed;
    for (const auto& param : Heard<pb::FetchTFxShopDataParam>(Channel::TF_FETCH_SHOP_DATA)) {
        EXPECT_EQ(param.shoptype(), pb::TITAN_SHOP);
        needed.push_back(param.needdata());
    }
    EXPECT_THAT(needed, ElementsAre(true, false, true));
}

TEST_F(Loadout, PilotsComeWithTheMonthCardAndWithPiecesAndGoWithTheCard) {
    Play("touch TitanPreparedRoot \n touch face \n touch \"Sable\" \n expect \"12\" in AgentSlider");
    const Shared<TFPilotContainer> pilots = PreparedFactory::GetPilotContain();
    constexpr int32_t day = 24 * 3600, quill = 41003, sable = 41004;
    // The last three days are only for renewing.
    for (const auto& [left, state] : {std::pair{20 * day, HasGet}, {19 * day, HasGet}, {3 * day, BuyIt}}) {
        Account().player->mvpDiscountRemainTime = left;
        Tell();
        EXPECT_EQ(pilots->GetElementByRid(quill)->state, state) << left;
        // The lent pilot changes his state but is not added to the list or taken from it. The
        // player model keeps its two agents throughout, so lending must not write into it.
        EXPECT_EQ(pilots->GetAllElementCount(), 4);
        EXPECT_EQ(Models().PlayerPM()->agents->size(), 2u);
    }
    // With 30 pieces the pilot is his. The purchase is then sent directly and is answered with a
    // message box, and the gold stays at 500.
    Account().pilot->chips[74001] = 30;
    Tell();
    BuyAgent(sable, 36001);
    Play("wait until MessageBox \n touch \"OK\"");
    EXPECT_EQ(Account().player->cash1, 500) << "nobody pays for what is his";
    Play("expect no AgentSlider \n expect no upGradeBtn \n touch \"Equip\" \n wait until the hangar shows sable_show");
    EXPECT_EQ(pilots->GetEquipedElement()->rid, sable);
}

TEST_F(Loadout, TitansBearLevelsAndRowsThatTheDataLacks) {
    Play("touch AgentPreparedRoot");
    const Shared<TFTitanContainer> titans = PreparedFactory::GetTitanContain();
    const Shared<TFTitan> anvil = titans->GetSelectedElement(), kestrel = titans->GetNext();
    EXPECT_FALSE(titans->isHasPre());
    EXPECT_EQ(kestrel->skillList.at(0)->level, 3) << "a skill that is still to come is read from row SkillUnlock";

    // A level beyond the table is read as the highest: the value stops at 3900 and the page says
    // so.
    ActiveTitan().level = 99;
    Tell();
    EXPECT_EQ(anvil->HP.NumFloat, 3900);
    Play("expect \"Highest level\"");

    Account().pilot->activeTitan = kestrel->GetUniqueID();
    Tell();
    // ActiveTitan now means Kestrel, which gets Anvil's weapon. The two changes are told one after
    // the other, so that each brings its own notice.
    ActiveTitan().firearmSlot1 = Account().pilot->titans.Get(anvil->GetUniqueID())->firearmSlot1;
    Tell();
    EXPECT_THAT(told, ElementsAre("Kestrel is your titan now", "Standard cannon is equipped"));

    // No row exists for 71999. Such a titan must still be listed and selectable as the last one,
    // but it cannot be upgraded.
    Account().pilot->titans[7] = MakeShared<PilotTitanPM>(PilotTitanPM{.uid = 7, .rid = 71999});
    Tell();
    Play("touch NextBtn \n touch NextBtn \n touch NextBtn \n expect no NextBtn \n expect no upGradeBtn");
    EXPECT_EQ(titans->GetSelectedElement()->rid, 71999);
}

// The page of chips is changed on the server while the chip screen is open. The tip for the old
// page must close, and the titan's figure falls from 3700 to 3600 with the chips of the new page.
TEST_F(Loadout, TheActiveTitanCountsTheChipsOfItsActivePage) {
    Play(R"(touch AgentPreparedRoot
            expect "3700" in TitanInfo
            press Skills/Skill
            expect "Barrage" in WaferDescWidget
            release
            touch "Change chips"
            touch "Fast hands" in ItemList
            expect WaferTip)");
    ++ActiveTitan().activeMainboard;
    Tell();
    // Two pages further on is one that is not his yet, so it has no SetBtn until it has been
    // bought with the new gold.
    Play(R"(expect no WaferTip
            touch ReturnBtn
            expect "Siege" in Chips
            expect "3600" in TitanInfo
            touch NextBtn
            touch NextBtn
            expect no SetBtn
            let the gold be 1200
            wait until "1200" in MoneyContain
            touch BuyBtnOne
            wait until touchable SetBtn)");
}

// The way from a locked skill leads out of the skill panel and to the start of a match. That is
// cancelled once to see that the screens still open, and then a match is really entered.
TEST_F(Loadout, WhatIsLockedLeadsToAMatchAndTheScreensEndWithTheLobby) {
    Play(R"(touch TitanPreparedRoot
            touch skill
            touch 10%,45%
            expect "Unlocks at level 8*"
            touch "Fight to advance"
            expect no TFEquipedSkillPanel
            touch "Start without"
            touch MatchRoot/CancelBtn
            touch AgentPreparedRoot
            touch returnBtn
            play tests/journeys/steps/into-the-plane.play)");
    // The models were made by opening the screens and must go with the lobby; otherwise the next
    // lobby would begin with old items.
    EXPECT_FALSE(WaferModel::HasInstance());
    EXPECT_FALSE(PreparedFactory::GetTitanContain());
    EXPECT_FALSE(PreparedFactory::GetPilotWeaponeContain());
}

} // namespace

} // namespace varno
