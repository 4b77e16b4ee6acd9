/*
 * These tests follow the time of the month card, first in a single VipItem and then from the
 * player model through VipSystem.
 */
#include "economy/money/MonthCard.h"
#include "economy/money/VipSystem.h"
#include "support/InLobby.h"

#include "economy_generated.h"

namespace varno {
namespace {

constexpr int32_t day = 24 * 60 * 60;

TEST(VipItem, LastsUntilItsTimeIsBelowZero) {
    VipItem item(EVipType::Month, 0, 0);
    EXPECT_FALSE(item.HasDiscountItem());
    item.SetTime(1);
    // A time of 0 does not replace the running one. The second left goes to 0.5, then to 0, which
    // still counts, and then below it.
    item.SetTime(0);
    for (const bool isVip : {true, true, false}) {
        item.Update(0.5f);
        EXPECT_EQ(item.IsVip(), isVip);
    }
    EXPECT_EQ(item.LeftTime(), 0);
}

using Vip = InLobby;

TEST_F(Vip, IsCountedDownAndEndsWithItsAccount) {
    const VipSystem& vip = VipSystem::instance();
    EXPECT_FALSE(vip.IsVip(EVipType::Month));
    EXPECT_FALSE(MonthCard::getMvp());

    auto& player = Account().player;
    player->mvpDiscountRemainTime = 33 * day;
    player.Tell();
    Play("wait 5");
    EXPECT_NEAR(vip.GetLeftTime(EVipType::Month), 33 * day - 5, 0.5);
    const Row card = MonthCard::getMvp();
    EXPECT_EQ(card->Rid(), vip.TryGetItem(EVipType::Month)->NormalItem()->Rid());
    EXPECT_EQ(MonthCard::GetRemainTime(card->DiscountTime() * day, card), card->LengthOfTime() * day);

    // Here too 0 ends nothing; a different uid does, since the time belongs to the account.
    player->mvpDiscountRemainTime = 0;
    player.ShowTo(Client());
    Play("wait 0.3");
    EXPECT_TRUE(vip.IsVip(EVipType::Month));

    ++player->uid;
    player.ShowTo(Client());
    Play("wait 0.3");
    EXPECT_FALSE(vip.IsVip(EVipType::Month));
}

} // namespace
} // namespace varno
