/*
 * Opens the shop against a served offer and checks what is listed, what can be bought and what is
 * sent on leaving. Open brings the panel up, and Offer replaces the goods on sale and tells them.
 * Kind then reaches the model behind a page, so that a test can select an item without finding its
 * tile on the screen. The shop appears only after two equal digests, and selections take effect
 * when it closes, so most tests follow the order open, offer or tell, select, leave.
 */
#include "support/InLobby.h"

#include "core/events/Subscriptions.h"
#include "data/resource/ResourceManager.h"
#include "economy/shop/ShopPanel.h"
#include "economy/shop/model/ShopFactory.h"
#include "economy/spare/ShopTypeTitleWidget.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "practice/samples/Samples.h"
#include "ui/Screens.h"
#include "ui/UIWindowManager.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"

#include <gmock/gmock.h>

namespace varno {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct Shop : InLobby {
    static void Open() {
        OpenScreen<ShopPanel>();
        // The panel waits for a digest equal to the one before it, so the same one is told twice.
        for (int32_t i = 0; i < 2; ++i) Account().shop.Tell(Account().shop->shopDataMD5);
        Play("wait until touchable ShopPanel/ReturnBtn \n wait 0.3");
    }
    static void Offer(const char* items) {
        Account().shop->shopData = practice::Text<pb::ShopItemsDTO>(items);
        Account().shop.Tell();
        Play("wait 0.3");
    }
    static ShopBase& Kind(EShopItemType type) { return *ShopFactory::GetInstance().GetShopByEShopItemType(type); }
    // Gives the ids of the goods, which differ from the rids of the offers: offer 50003 is listed
    // as hat 39003.
    static std::vector<int32_t> Listed(EShopItemType type) {
        std::vector<int32_t> rids;
        for (const auto& item : *Kind(type).GetAllElement()) rids.push_back(item->GetUniqueID());
        return rids;
    }
    static auto Sent(fb::VarnoChannel channel) {
        return std::ranges::count(Client().heard, static_cast<uint16_t>(channel), &practice::Message::channel);
    }
};

TEST_F(Shop, ListsWhatIsOfferedAndWhatEverybodyHas) {
    using enum EShopItemType;
    Open();
    // With nothing on offer, only goods that he owns are left. That is why both counts below are
    // 8.
    Offer("");
    EXPECT_THAT(Listed(Hat), ElementsAre(39001, 39002));
    EXPECT_THAT(Listed(Titan), ElementsAre(71001));
    EXPECT_THAT(Listed(Agent), IsEmpty());
    EXPECT_EQ(ShopFactory::GetInstance().GetAllItemCount(), 8);
    EXPECT_EQ(ShopFactory::GetInstance().GetAllOwedItemCount(), 8);
    Play("touch TypeList/Agent \n expect no PriceRoot \n expect no ShopDescPanel/NameText");

    // Two pilots who are off sale, of whom he owns one; a hat that he has anyway; one for which gold will not do.
    Offer("items { rid: 55001 status: 2 } items { rid: 55004 status: 2 } items { rid: 50004 } items { rid: 1 }"
          "items { rid: 50003 cash { cashType: 36001 count: -1 } cash { cashType: 36002 count: 70 } }");
    // Pilots, unlike hats, are not listed merely for being owned: this list was empty until an
    // offer named them. Of the two with status 2, the one he owns stays and the other is dropped.
    // Rid 1 adds nothing to either list.
    EXPECT_THAT(Listed(Agent), ElementsAre(41002));
    EXPECT_THAT(Listed(Hat), ElementsAre(39001, 39002, 39003));
    Play(R"(expect TypeList/Titan/HasSelect
            touch TypeList/Hat
            touch "70" in ItemGrid
            expect "70" in PriceRoot
            expect no GoldRoot)");
}

TEST_F(Shop, AppearsAtTheSecondEqualDigestAndOnlyWhenAskedFor) {
    const auto hear = [](const char* digest) {
        Account().shop->shopDataMD5 = practice::Text<pb::ShopItems_MD5_DTO>(digest);
        Account().shop.Tell(Account().shop->shopDataMD5);
        Play("wait 0.1");
    };
    OpenScreen<ShopPanel>();
    // 'a' and then 'b' differ, so the spinner stays. The second 'b' equals the one before and lets
    // the shop in.
    hear("md5: 'a'");
    hear("md5: 'b'");
    Play("expect no ShopPanel \n expect WaitingPanel");
    hear("md5: 'b'");
    Play("expect ShopPanel \n expect no WaitingPanel \n touch ShopPanel/ReturnBtn");
    // One more equal digest after he has left must not bring the shop back.
    hear("md5: 'b'");
    Play("expect no ShopPanel \n expect no ShopDescPanel \n expect TFLobbyPanelNews");

    // An opening is given up together with its spinner.
    OpenScreen<ShopPanel>();
    Play("wait 11");
    hear("md5: 'b'");
    Play("expect no ShopPanel");
    // An opening that was given up must not stand in the way of the next, which starts with the
    // spinner again.
    OpenScreen<ShopPanel>();
    Play("expect WaitingPanel");
}

TEST_F(Shop, SendsOnLeavingWhatWasTouchedAndNothingElse) {
    using enum fb::VarnoChannel;
    Open();
    Play("touch ShopPanel/ReturnBtn");
    // Counts cannot be negative, so a sum of 0 means that neither message was sent.
    EXPECT_EQ(Sent(E_AGENT_SWITCHSKILL) + Sent(E_AGENT_SWITCH), 0);

    Open();
    Account().player->skills = std::vector{30001, 30002, 30101};
    Account().player.Tell();
    // The gained skills raise a message box, which has to be closed before the return button can
    // be touched.
    Play(R"(wait until "Something new is yours!" )"
         "\n touch \"OK\" \n expect no MessageBox");
    // Selecting sends nothing yet. The skill is put on when the shop closes, and 30002 must go
    // into equipSkill while the passive slot stays 0.
    Kind(EShopItemType::Skill).SetSelected(Kind(EShopItemType::Skill).GetElementByRid(30002));
    // Not his.
    Kind(EShopItemType::Agent).SetSelected(Kind(EShopItemType::Agent).GetElementByRid(41004));
    Play("touch ShopPanel/ReturnBtn");
    EXPECT_EQ(Account().player->equipSkill, 30002);
    EXPECT_EQ(Account().player->equipPassiveSkill, 0);
    EXPECT_EQ(Sent(E_AGENT_SWITCH), 0);

    // She was touched in the visit before, and gained since.
    Account().player->agents = std::vector{41001, 41002, 41004};
    Account().player.Tell();
    Open();
    Play("touch ShopPanel/ReturnBtn \n wait 0.3");
    EXPECT_EQ(Sent(E_AGENT_SWITCH), 0);

    // The way into a match closes the shop without a touch.
    Open();
    Kind(EShopItemType::Skill).SetSelected(Kind(EShopItemType::Skill).GetElementByRid(30001));
    UIWindowManager::instance().CloseWindow(ShopPanel::windowPath);
    Play("wait 0.5");
    EXPECT_EQ(Account().player->equipSkill, 30001);
}

TEST_F(Shop, PutsOnThePilotForWhomTheMonthCardWasBought) {
    Open();
    ShopBase& pilots = Kind(EShopItemType::Agent);
    const int32_t before = pilots.GetOweCount();
    // Selecting a pilot he does not own leaves 41001 equipped, but the choice is remembered. When
    // the card's 864000 seconds are told, 41003 counts as owned and is put on without another
    // touch.
    pilots.SetSelected(pilots.GetElementByRid(41003));
    EXPECT_EQ(pilots.GetEquipedItem()->GetUniqueID(), 41001);
    Account().player->mvpDiscountRemainTime = 10 * 24 * 3600;
    Account().player.Tell();
    Play("wait 0.3");
    EXPECT_EQ(pilots.GetOweCount(), before + 1);
    EXPECT_EQ(pilots.GetEquipedItem()->GetUniqueID(), 41003);
}

TEST_F(Shop, SaysWhichMoneyIsShortAndGivesNoButtonWithoutAPrice) {
    Open();
    // He will hold 11 of 36003, exactly the first price, and far too little for the second. The
    // one button therefore leads to the question whether to buy, the other to a notice. The second
    // offer has no cash at all, so its titan shows neither button.
    Offer("items { rid: 50003 cash { cashType: 36003 count: 11 } cash { cashType: 36004 count: 999999 } }"
          "items { rid: 58001 }");
    Account().player->chipMap[36003] = 11;
    Account().player.Tell();
    Kind(EShopItemType::Titan).SetSelected(Kind(EShopItemType::Titan).GetElementByRid(71002));
    Play(R"(expect "Kestrel" in ShopDescPanel
            expect no SilverRoot
            expect no GoldRoot
            touch TypeList/Hat
            touch "11" in ItemGrid
            touch GoldRoot
            touch "OK"
            touch SilverRoot
            expect "Buy it for 11 Hat chip?*")");
}

TEST_F(Shop, LetsChooseTheMoneyWhereBothWillDo) {
    Open();
    // 999 is one short of the price of 1000, so silver is refused and gold goes through. The
    // choice must still be open after the refusal.
    Play("let the silver be 999 \n touch TypeList/Parachute \n touch \"1000\" in ItemGrid");
    FindScreen<ShopPanel>()->OnBuyBtnClicked();
    Play(R"(wait 0.1
            touch SilverBuyBtn
            expect "You don’t have enough silver."
            touch "OK"
            touch GoldBuyBtn
            expect no BuyPanel)");
}

TEST_F(Shop, AKindsHeadingTellsWhetherItIsTicked) {
    Open();
    struct Listener : Trackable {
        std::vector<bool> heard;
        Subscriptions subscriptions;
    } listener;
    // Listening starts before the heading exists, because the heading also reports its first
    // state: false when it appears, then true after the touch.
    listener.subscriptions.Listen(EventID::ShopPanel_Check_Update, &listener,
                                  [&](bool isChecked) { listener.heard.push_back(isChecked); });
    const Ref<UIWindow> window = UIWindowManager::instance().GetWindow(ShopPanel::windowPath);
    // The clone is put inside the shop's own window, where the script can find and touch it.
    GameObject& heading = ResourceManager::instance().GetPrefab("Exporter/UI/Lobby/Shop/TypeTitle")->Clone();
    heading.SetParent(&window->Object(), false);
    heading.Add<ShopTypeTitleWidget>().Initialize(window);
    Play("wait 0.1 \n expect no CheckMarkObj \n touch CheckBtn \n expect CheckMarkObj");
    EXPECT_THAT(listener.heard, ElementsAre(false, true));
}

} // namespace
} // namespace varno
