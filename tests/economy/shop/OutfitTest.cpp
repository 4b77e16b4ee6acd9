/*
 * Walks the outfit, agents and unlock pages by script, while each test also plays the server's
 * part. The fields of Account() are what the server knows. Tell() publishes them, and the script
 * then waits until the screen shows the change. In one test nothing is told, so that the news can
 * come only with the link being restored. Purchases are checked both on the screen and in what the
 * account holds afterwards.
 */
#include "economy/shop/agents/HeroContainer.h"
#include "economy/shop/agents/UnLockPanel.h"
#include "engine/object/Objects.h"
#include "protocol/models/PlayerPM.h"
#include "support/InLobby.h"

#include <gmock/gmock.h>

namespace varno {
namespace {

using Outfit = InLobby;

TEST_F(Outfit, OffersANextLevelOnlyWhereThereIsOne) {
    Play("touch OutfitBtn \n touch BackpackBtn");
    Account().player->hatLevel = 5;
    Account().player->bestHat = 39003;
    // The 7 is also the signal: once BagNum shows it, the hat values told along with it have
    // arrived too.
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
            touch "Yes"
            touch RechagePanel/BtnBack
            expect "Sable" in HeroName)");
    EXPECT_FALSE(HeroContainer::GetInstance().IsBuyHeroSet);
    Play(R"(let the gold be 1200
            wait until "1200" in MoneyContain
            touch BuyBtnGold
            wait until EquipedBtn
            wait 1
            expect no MessageBox)");
    // 1200 less the price of 500 leaves 700, so the 499 at the start was one short.
    EXPECT_EQ(Account().player->cash1, 700);
    EXPECT_EQ(*Account().player->agents, (std::vector{41001, 41002, 41004}));
}

TEST_F(Outfit, ShowsWhatHappenedWhileTheLinkWasDown) {
    Play("touch OutfitBtn \n touch AgentsBtn \n touch \"Sable\"");
    // Without a Tell the open page cannot hear of this until the link is back.
    Account().player->agents = std::vector{41001, 41002, 41004};
    Play("cut the link \n wait until EquipedBtn within 60 \n expect \"Sable\" in HeroName");
}

TEST_F(Outfit, ASecondUnlockTakesThePlaceOfTheFirst) {
    // Lists everything beside the camera under its parent, so the camera itself comes out as the
    // first name.
    const auto onStage = [] {
        std::vector<std::string> names;
        for (const Ref<Camera>& camera : Objects::FindAll<Camera>()) {
            if (camera->Object().Tag() != "UIShowRoot") continue;
            for (GameObject* child : camera->Object().Parent()->Children()) names.emplace_back(child->Name());
        }
        return names;
    };
    for (const int32_t rid : {41001, 41002}) OpenScreen<UnLockPanel>(rid);
    Play("wait 0.1");
    EXPECT_THAT(onStage(), testing::ElementsAre("Camera", testing::StartsWith("ines_show")));
    Play("touch BtnConfirm \n touch ChallengeBtn");

    Account().pilot->chips[74001] = 30;
    Account().pilot.Tell();
    Play("wait until UnLockPanel \n touch BtnEquip \n expect ChallengingtaskPanel \n wait until the hangar shows "
         "sable_show");
}

} // namespace
} // namespace varno
