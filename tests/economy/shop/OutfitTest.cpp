#include "economy/shop/agents/HeroContainer.h"
#include "protocol/models/PlayerPM.h"
#include "support/InLobby.h"

namespace varno {
namespace {

using Outfit = InLobby;

TEST_F(Outfit, OffersANextLevelOnlyWhereThereIsOne) {
    Play("touch OutfitBtn \n touch BackpackBtn");
    Account().player->hatLevel = 5;
    Account().player->bestHat = 39003;
    Account().player->chipMap[36004] = 7;
    Account().player.Tell();
    Play(R"(wait until "7" in BagNum
            expect "20" in BuyBtn
            touch HatTab
            expect "Highest level reached"
            expect no BuyBtn
            expect "+15" in NowGradeContain
            expect "+450" in NowGradeContain
            expect 3 times "-----"
            touch returnBtn
            touch OutfitBtn
            touch HatBtn
            expect no BuyBtn
            touch BackpackTab
            expect "20" in BuyBtn)");
}

TEST_F(Outfit, SellsAnAgentForOneTouchAndOnlyToWhoCanPay) {
    Play(R"(let the gold be 499
            touch OutfitBtn
            touch AgentsBtn
            touch "Sable"
            touch BuyBtnGold
            touch "No")");
    EXPECT_FALSE(HeroContainer::GetInstance().IsBuyHeroSet);
    Play(R"(let the gold be 1200
            wait until "1200" in MoneyContain
            touch BuyBtnGold
            wait until EquipedBtn
            wait 1
            expect no MessageBox)");
    EXPECT_EQ(Account().player->cash1, 700);
    EXPECT_EQ(*Account().player->agents, (std::vector{41001, 41002, 41004}));
}

TEST_F(Outfit, ShowsWhatHappenedWhileTheLinkWasDown) {
    Play("touch OutfitBtn \n touch AgentsBtn \n touch \"Sable\"");
    Account().player->agents = std::vector{41001, 41002, 41004};
    Play("cut the link \n wait until EquipedBtn within 60 \n expect \"Sable\" in HeroName");
}

} // namespace
} // namespace varno
