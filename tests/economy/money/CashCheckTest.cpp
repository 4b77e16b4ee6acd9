/*
 * These tests check what happens between wanting to buy and being allowed to. CheckCash gets a
 * price and a callback, and the callback may run when the player can pay or has confirmed an
 * exchange that then succeeds. Hold sets the money on the server and tells the client, Buy asks,
 * and the counter bought shows whether the callback ran. Nothing is deducted by the check itself.
 */
#include "core/events/EventManager.h"
#include "core/events/Subscriptions.h"
#include "economy/money/CashCheckTools.h"
#include "economy/money/MoneyTopPanel.h"
#include "practice/Refuse.h"
#include "support/InLobby.h"

#include "economy_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"

namespace varno {
namespace {

constexpr int32_t gold = 36001, silver = 36002, hatChips = 36003, backpackChips = 36004, experience = 36005;

struct CashCheck : InLobby, Trackable {
    // The rate travels inside the player model as a serialized message, so it has to be packed
    // before the model is told. By default one gold gives 100 silver.
    void Hold(int32_t cash1, int32_t cash2, int32_t rate = 100) {
        pb::ExchangeRateDTO rates;
        rates.set_cash1exchangetocash2rate(rate);
        Account().player->exchangeRate = rates.SerializeAsString();
        Account().player->cash1 = cash1;
        Account().player->cash2 = cash2;
        Account().player.Tell();
        Play("wait 0.3");
    }
    void Buy(int32_t cashType, int32_t price) {
        CashCheckTools::CheckCash(cashType, price, {this, [this] { ++bought; }});
        Play("wait 0.1");
    }
    // The request arrives but gets no answer, which keeps the client waiting.
    static void IgnoreExchanges() {
        Practice::Server().On(fb::VarnoChannel::TF_CASH1_EXCHANGE_CASH2, [](practice::Client&, const std::string&) {});
    }

    int32_t bought = 0;
    Subscriptions subscriptions;
};

TEST_F(CashCheck, LetsPassWhoCanPayAndShowsOthersTheWay) {
    Account().player->chipMap[hatChips] = 3;
    Hold(10, 20);
    // The prices match what is held exactly, so equality must pass. Experience is not held at all
    // and passes even at 999.
    for (const auto& [cashType, price] : {std::pair{gold, 10}, {silver, 20}, {hatChips, 3}, {experience, 999}}) {
        Buy(cashType, price);
    }
    EXPECT_EQ(bought, 4);

    std::string opened;
    subscriptions.Listen(EventID::RechargePanel_Opened, this, [&] { opened += "recharge "; });
    subscriptions.Listen(EventID::ChestShopPanelOpen, this, [&] { opened += "chests "; });
    Buy(gold, 11);
    Play("touch \"Yes\"");
    Buy(hatChips, 4);
    Play("touch \"Cancel\"");
    Buy(backpackChips, 1);
    Play("touch \"OK\"");
    EXPECT_EQ(opened, "recharge chests ");
    EXPECT_EQ(bought, 4);

    EventManager::instance().BroadCast(EventID::CashType_Show, CashTopType::chipItem);
    Play(R"(expect "3" in Chip1Img
            expect "0" in Chip2Img
            expect no Money1Img)");
}

// For 950 with 250 in hand 700 are missing, which is 7 gold. For 1000 it is 750, rounded up to 8
// gold for 800 silver, so 1050 silver and 42 gold remain.
TEST_F(CashCheck, ExchangesTheLeastGoldAndThenBuys) {
    Hold(50, 250);
    Buy(silver, 950);
    Play(R"(expect "7" in Given
            expect "700" in Gained
            touch BtnCancel)");
    Buy(silver, 1000);
    Play(R"(expect "800" in Gained
            touch "Exchange"
            wait until "1050" in MoneyContain
            expect "42" in MoneyContain
            expect no ExchangePanel
            expect no WaitingPanel)");
    EXPECT_EQ(bought, 1);

    // The 98949 missing silver would cost 990 gold and he has 42. After his "No", silver that
    // comes later must not set off the purchase.
    Buy(silver, 99999);
    Play(R"(touch "Exchange"
            expect no ExchangePanel
            touch "No")");
    Hold(50, 99999);
    EXPECT_EQ(bought, 1);
}

// Enough silver arrives three times: before any confirmation, after giving up and after a refusal.
// It must not buy anything in any of these cases.
TEST_F(CashCheck, BuysNothingThatThePlayerHasNotConfirmed) {
    IgnoreExchanges();
    Hold(50, 0);
    Buy(silver, 100);
    Hold(50, 100);
    Play("expect no ExchangePanel");

    // Given up after the server has left it unanswered.
    Buy(silver, 200);
    Play(R"(touch "Exchange"
            wait until no WaitingPanel within 11
            touch BtnCancel)");
    Hold(50, 200);
    EXPECT_EQ(bought, 0);

    Practice::Server().On(fb::VarnoChannel::TF_CASH1_EXCHANGE_CASH2, [](practice::Client&, const std::string&) {
        practice::Refuse(Account(), &fbs::ErrorMapping::NotYetOpen);
    });
    Buy(silver, 300);
    Play(R"(touch "Exchange"
            wait until MessageBox
            touch "OK"
            expect ExchangePanel)");
    Hold(50, 300);
    EXPECT_EQ(bought, 0) << "the silver was for something else";

    // A rate of 0 gives no price, so the panel shows 0 and offers no exchange.
    Hold(50, 200, 0);
    Buy(silver, 300);
    Play(R"(expect "0" in Given
            expect no "Exchange")");
}

// Each time the shortfall is counted anew: 1000 less 400 needs 6 gold, 1000 less 700 needs 3. A
// confirmation given for an earlier sum does not carry over, so even the full 1000 buys nothing.
TEST_F(CashCheck, AsksAgainWhenSilverIsStillShortOrTheLinkWasLost) {
    IgnoreExchanges();
    Hold(50, 0);
    Buy(silver, 1000);
    Play("touch \"Exchange\"");
    Hold(50, 400);
    Play(R"(expect "6" in Given
            touch "Exchange")");

    Account().player->cash2 = 700;
    Play(R"(cut the link
            wait until "3" in Given within 30
            wait until no WaitingPanel)");
    Hold(50, 1000);
    EXPECT_EQ(bought, 0);
}

} // namespace
} // namespace varno
