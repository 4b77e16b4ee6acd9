/*
 * Plays through the chest shop as a user would and checks offers, prices, chest places and the
 * questions asked before buying. A test changes the practice account, tells the client and then
 * lets a short script touch the screen and look for texts and objects. Offer() and GiveChest() do
 * the telling and the waiting, so the checks that follow see the new state. The last test needs no
 * lobby: it works out the price of opening a timed chest straight from a table of time bands.
 */
#include "core/events/EventManager.h"
#include "economy/chests/ChestShopPanel.h"
#include "economy/chests/ShopChestContainer.h"
#include "economy/chests/shelf/ListCellComponent.h"
#include "economy/chests/shelf/ListChest.h"
#include "lobby/LobbyEvents.h"
#include "services/Reports.h"
#include "support/InLobby.h"
#include "support/SampleData.h"

#include "varno_pb.pb.h"

namespace varno {
namespace {

constexpr int32_t backpackOffer = 51001, hatOffer = 51002, dailyOffer = 51003, tinChest = 61001, brassChest = 61002;

struct ChestShop : InLobby {
    // The lobby has to be up before the account is used, and the daily offer gets its price before
    // the panel opens, so the panel never shows it as free.
    void SetUp() override {
        InLobby::SetUp();
        // Without the present of the day.
        Offer(dailyOffer, 36002, 800);
        OpenScreen<ChestShopPanel>();
        Play("wait 0.3");
    }
    // Assigning through the index replaces an offer with the same rid and adds one otherwise, so
    // this serves both for a new price and for a new offer.
    static void Offer(int32_t rid, int32_t cashType, int32_t count) {
        pb::ChestShopItemDTO data;
        data.mutable_cash()->set_cashtype(cashType);
        data.mutable_cash()->set_count(count);
        Account().chests->chestShopItems[rid] = MakeShared<ChestShopItemPM>(ChestShopItemPM{rid, data});
        Account().chests.Tell();
        Play("wait 0.3");
    }
    // Only the news of a chest is sent, as a trigger with its own data. The chest list of the
    // account is not touched here.
    static void GiveChest(int32_t rid) {
        pb::GetChestDTO news;
        news.set_chestid(rid);
        Account().chests.Tell(&ChestPM::getChestTrigger, true, news);
        Play("wait 0.3");
    }
};

TEST_F(ChestShop, KeepsTheChoiceAndShowsItsNewPriceWhenTheOffersChange) {
    EXPECT_EQ(ShopChestContainer::GetInstance().GetLastElement()->GetUniqueID(), backpackOffer);
    Play("touch \"Hat chips\"");
    // The price drops to 0 while this offer is chosen, so the button has to turn to "Free" without
    // a new touch. The single red point fits the one offer at 0, since SetUp priced the daily one
    // at 800. The offer 59999 makes the fourth picture beside the three known ones.
    Offer(hatOffer, 36002, 0);
    Offer(59999, 36001, 5);
    Play(R"(expect "Free" in buyBtn
            expect buyBtn/silverCoin
            expect 1 times Offer/RedPoint
            expect 4 times Offer/ItemImg)");

    // No Tell follows. The client learns of the empty shop from the whole data it gets after the
    // link was cut, which is why the wait is as long as 40.
    Account().chests->chestShopItems = {};
    Play(R"(cut the link
            wait until chestFrame/Empty within 40
            expect no buyBtn)");
}

TEST_F(ChestShop, TellsALuckyDrawFromACommonOne) {
    GiveChest(brassChest);
    Play("expect \"You got a chest\"");
    // The same brass chest is given before and after this call, so the mark set here is all that
    // turns the common text into the lucky one. The tin chests that follow are announced as common
    // again.
    ShopChestContainer::GetInstance().SetChestTriger(dailyOffer);
    GiveChest(brassChest);
    Play("expect \"Daily chest: a lucky find!\"");
    GiveChest(tinChest);
    GiveChest(tinChest);
    Play(R"(expect "You got a chest"
            touch timeChestBuy/confirm
            expect 3 times "Open now")");
}

TEST_F(ChestShop, ReportsAnOfferWhateverTheMoneyCheckSays) {
    Play("let the gold be 59");
    // Clears out the reports gathered so far, so that the list below holds just what these touches
    // cause. ClickHatOK has to be there even though 59 gold is too little and the purchase fails.
    TakeReports();
    Play(R"(touch "Hat chips"
            touch buyBtn
            touch goldChestBuy/cancel
            touch buyBtn
            touch goldChestBuy/confirm
            expect "You don’t have enough gold*"
            expect no goldChestBuy)");
    EXPECT_THAT(TakeReports("analytics: "), testing::ElementsAre("ClickHat", "ClickHatCancel", "ClickHatOK"));
}

TEST_F(ChestShop, KeepsTheQuestionForAPlaceOpenWhileMoneyIsShort) {
    Play(R"(let the gold be 99
            touch "Level 10"
            touch unlockPop/confirm
            touch "No"
            expect unlockPop
            let the silver be 4)");
    // The question is raised by an event with a place made up here, so its price and coin don't
    // depend on the sample data. With 4 silver against a cost of 5 the player is one short.
    const auto place = MakeShared<ListChest>();
    place->isSiliverCoin = true;
    place->UnLockCost = 5;
    EventManager::instance().BroadCast(EventID::ChestUnlockPop, place);
    Play(R"(touch unlockPop/confirm
            expect "You don’t have enough silver.")");

    // Hiding and reopening the panel has to drop the question that was left open.
    FindScreen<ChestShopPanel>()->SetActive(false);
    OpenScreen<ChestShopPanel>();
    Play("expect no unlockPop");
}

TEST_F(ChestShop, HasTheLastPlaceForWhoHasTheLevel) {
    // Four chests are more than the three places open at this level, so the fourth place stays
    // locked and shows "Level 10". At level 10 another chest brings the count to four and the
    // label goes.
    for (int32_t i = 0; i < 4; ++i) GiveChest(tinChest);
    Play("touch timeChestBuy/confirm \n expect 3 times \"Open now\" \n expect \"Level 10\"");
    Account().player->level = 10;
    Account().player.Tell();
    GiveChest(tinChest);
    Play("touch timeChestBuy/confirm \n expect 4 times \"Open now\" \n expect no \"Level 10\"");
}

TEST(TimedChest, CostsByTheFirstSoundBandThatHasItsTimeInside) {
    SampleData sample;
    // The first band has a scale of 0 and can't be divided by, and the second has no price, so
    // both are passed over although their times fit. A maxTime of -1 means no upper end.
    sample.content.Change("GameConfig", R"({"timePrice": [
        {"minTime": 0, "maxTime": -1, "scale": 0, "cash": {"cashType": 36001, "count": 9}},
        {"minTime": 0, "maxTime": -1, "scale": 1},
        {"minTime": 0, "maxTime": 3600, "scale": 60, "cash": {"cashType": 36001, "count": 2}},
        {"minTime": 3600, "maxTime": -1, "scale": 100, "cash": {"cashType": 36002, "count": 1}}]})"_json);
    sample.Use();
    constexpr int32_t asBefore = 777;
    // Whole units are counted and the rest is dropped: 1530 / 60 gives 25, times 2 is 50, while 59
    // / 60 gives 0. Both ends of a band lie outside it, so 3600 falls between the last two bands
    // and 0 lies below them all; the cost then keeps its old value of 777.
    for (const auto& [remain, cost] : {std::pair{1530, 50}, {59, 0}, {3601, 36}, {3600, asBefore}, {0, asBefore}}) {
        ListChest chest;
        chest.UnLockCost = asBefore;
        ListCellComponent::CalculateMoney(chest, remain);
        EXPECT_EQ(chest.UnLockCost, cost) << remain;
        EXPECT_EQ(chest.isSiliverCoin, remain > 3600) << remain;
    }
}

} // namespace
} // namespace varno
