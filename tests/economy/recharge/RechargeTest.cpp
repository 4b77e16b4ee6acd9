// The list of gold packs, the store's stand-in and the month card.
#include "economy/recharge/MonthCardPanel.h"
#include "economy/recharge/RechargeContainer.h"
#include "engine/net/Http.h"
#include "engine/ui/Canvas.h"
#include "practice/Lessons.h"
#include "practice/samples/Samples.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/outside/StandIns.h"
#include "services/outside/StoreService.h"
#include "support/InLobby.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"

#include <fmt/core.h>
#include <gmock/gmock.h>

namespace varno {
namespace {

using testing::ElementsAre;

struct RealMoney : InLobby, Trackable {
    // Changes the server's shop without telling the client. The digest has to differ from the last
    // one, as it is the sign that there is a new list to fetch.
    static void Stock(const std::string& digest, const char* items) {
        Account().shop->rechargeData = practice::Text<pb::RechargeItemsDTO>(items);
        pb::RechargeItems_MD5_DTO md5;
        md5.set_md5(digest);
        Account().shop->rechargeDataMD5 = md5;
    }
    // Whether each asked for the list itself.
    static std::vector<bool> TakeFetches() {
        std::vector<bool> needsData;
        // Takes the messages out of the client's record, so each call reports just what came since
        // the one before. Messages on other channels are dropped with them.
        for (const practice::Message& message : std::exchange(Client().heard, {})) {
            // A payload that is not empty is read as the wish for the list.
            if (message.channel == uint16_t(fb::VarnoChannel::E_FETCH_RECHARGE_DATA))
                needsData.push_back(!message.payload.empty());
        }
        return needsData;
    }
    // Compares whole entries, so the call must be written exactly as it was noted.
    static auto TimesNoted(const std::string& call) { return std::ranges::count(StandIns::Record(), call); }
    static void BuyTheCard() {
        Play("touch MonthCardBtn \n touch OrderRewardPanel/BuyBtn \n touch PayBtn \n wait until RenewBtn");
    }
    // Must begin with the card's page open. The page is closed and opened again so that it is
    // built from the time after the jump.
    static void ReopenTheCardAfterDays(int32_t days) {
        Play(fmt::format("touch OrderRewardPanel/ReturnBtn \n let hours pass {} \n touch MonthCardBtn", days * 24));
    }
};

TEST_F(RealMoney, PacksAreSortedAndPricedByTheStoreWhereItKnowsThem) {
    // Knows a price for one of the packs on show and has only a placeholder for another product,
    // which must not appear as a price. Its purchase does nothing, so touching a pack has no
    // result.
    struct ForeignStore : StoreService {
        std::vector<Product> Products() const override {
            return {{"varno.gold.100", "1,09 EUR"}, {"varno.gold.600", "default_price"}};
        }
        void Purchase(const std::string&) override {}
    };
    StoreService::Use<ForeignStore>();
    // Rid 7 and the entry with status 2 must be left out. The rest is sorted by gold, while the
    // index keeps the place in the list as it was sent: 31002 came first and has 0, though it is
    // shown second.
    Stock("2", "items { rid: 31002 gameMoney { count: 500 } realMoney: 4.5 } items { rid: 7 } "
               "items { rid: 31003 status: 2 } items { rid: 31001 gameMoney { count: 100 } } "
               "items { rid: 31003 gameMoney { count: 1000 } realMoney: 10 }");
    Play("touch RechargeAdd \n touch \"US$4.5\"");
    std::vector<std::string> packs;
    for (const auto& pack : *RechargeContainer::GetInstance().GetAllElement())
        packs.push_back(fmt::format("{} {} {}", pack->diamondNum, pack->index, pack->MoneyStr()));
    EXPECT_THAT(packs, ElementsAre("100 1 1,09 EUR", "500 0 US$4.5", "1000 2 US$10"));
    EXPECT_THAT(StandIns::Record(), testing::Contains(testing::HasSubstr("FirstCharge1")));

    // Once each pack has been bought before, the extra for a first purchase has to vanish from the
    // page.
    Account().player->rechargeRecord = std::vector{31001, 31002, 31003};
    Account().player.Tell();
    Play("wait until no FirstRecharge \n expect no \"*(+*\"");

    Stock("3", "");
    Account().shop.Tell();
    Play("wait until RechagePanel/Empty");
}

// The first visit gets no answer, so the next one must want the list again. As soon as it has
// come, requests go out without that wish, also on a later visit.
TEST_F(RealMoney, TheListIsAskedForUntilItHasComeAndThenNoMore) {
    Practice::Server().On(fb::VarnoChannel::E_FETCH_RECHARGE_DATA, [](practice::Client&, const std::string&) {});
    Play("touch RechargeAdd \n touch BtnBack");
    // Empties the record, so that the unanswered request is not counted below.
    TakeFetches();

    practice::LearnRecharge(Practice::Server());
    Play("touch RechargeAdd \n wait until \"$0.99\" \n touch BtnBack");
    EXPECT_THAT(TakeFetches(), ElementsAre(true, false));
    Play("touch RechargeAdd \n wait 2");
    EXPECT_THAT(TakeFetches(), ElementsAre(false));
}

TEST_F(RealMoney, OneTouchBuysOnceAndAPurchaseThatFailsSaysSo) {
    Play("touch RechargeAdd \n touch \"$0.99\"");
    // Comes while the store's card for the first pack is still open. It must be ignored, not
    // queued or put in the place of the first.
    StoreService::Get().Purchase("varno.gold.600");
    Play("touch PayBtn \n wait until \"700\" in Held");
    EXPECT_EQ(TimesNoted("store: purchase varno.gold.100"), 1);
    EXPECT_EQ(TimesNoted("store: purchase varno.gold.600"), 0);
    EXPECT_TRUE(Models().PlayerPM()->ownedHat.Contains(39003)) << "comes with the first purchase";

    // There is no card to renew.
    StoreService::Get().Purchase("varno.card.renewal");
    Play("wait 0.1 \n touch PayBtn \n wait until \"The server has not confirmed*\" \n touch \"OK\"");

    // A purchase reported straight to the server with a token that is not the player's. It must be
    // turned down with 401 and leave the gold at 700.
    int32_t status = 0;
    const std::string product = "varno.gold.100";
    Http::Send({.url = fmt::format("http://127.0.0.1:{}/api/purchase", Practice::Server().Port()),
                .method = HttpRequest::Method::Post,
                .headers = {{"PLATFORM_ID", std::to_string(Client().userId)}, {"TOKEN", "c3RyYW5nZXI="}},
                .body = {product.begin(), product.end()}},
               {this, [&](const HttpReply& reply) { status = reply.status; }});
    Play("wait 0.5");
    EXPECT_EQ(status, 401);
    EXPECT_EQ(Account().player->cash1, 700);
}

// After 31 days two are left, in which the card can be renewed but not bought anew. Two more days
// bring it to its very end, and the few seconds of waiting carry it past.
TEST_F(RealMoney, TheCardPaysThirtyDaysThenCanOnlyBeRenewedAndThenIsGone) {
    BuyTheCard();
    // The card's pilot is put on at the server, to see that he is taken off again when the paying
    // days are over.
    Account().player->equipAgent = 41003;
    ReopenTheCardAfterDays(31);
    Play(R"(wait until "X1500"
            expect no RemainTime
            expect "2d" in RenewTime
            expect no OrderRewardPanel/BuyBtn)");
    EXPECT_NE(Models().PlayerPM()->equipAgent, 41003) << "he was only lent";

    ReopenTheCardAfterDays(2);
    // The 1500 gold that had gathered can still be fetched when the card is gone. The new purchase
    // is cancelled in the store, so no success may be announced.
    Play(R"(wait 4
            expect no TimeContain
            expect no RenewBtn
            touch OrderRewardPanel/BuyBtn
            touch StoreCard/CancelBtn
            touch GetBtn
            wait until "2300" in MoneyContain
            expect no "The month card is yours")");
}

// The way back matters: closing the card's page must return to the same pilot, who can now be
// equipped.
TEST_F(RealMoney, TheCardsPilotLeadsToItAndBack) {
    Play(R"(touch TitanPreparedRoot
            touch face
            touch "Quill"
            touch GotoBtn/Go
            touch OrderRewardPanel/BuyBtn
            touch PayBtn
            touch OrderRewardPanel/ReturnBtn
            touch "Equip"
            wait until the hangar shows quill_show)");
}

TEST_F(RealMoney, TheCardsModelLiesOverItsPageAndUnderDialogs) {
    Play("touch MonthCardBtn");
    const auto drawn = Camera::All();
    // The iterator points into drawn, which therefore has to be kept in a variable. Cameras are
    // compared by the tag of their object.
    const auto stage = std::ranges::find(drawn, "UIShowRoot", [](Camera* each) { return each->Object().Tag(); });
    ASSERT_NE(stage, drawn.end());
    // What is drawn later lies on top: first the page, then the stage with the model, then the
    // camera of the windows.
    EXPECT_TRUE(FindScreen<MonthCardPanel>()->Object().Get<Canvas>()->Camera()->DrawsBefore(**stage));
    EXPECT_TRUE((*stage)->DrawsBefore(*UIWindowManager::instance().m_uiCamera));
}

} // namespace
} // namespace varno
