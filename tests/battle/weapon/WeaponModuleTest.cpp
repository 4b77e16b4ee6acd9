// The player's slots follow the server's, in whatever order it tells of them.
#include "battle/weapon/JovWeaponModule.h"

#include "battle/entity/JovAbstractAttachPoint.h"
#include "battle/item/JovWeaponBaseView.h"
#include "game/commands/JovCommoncmd.h"
#include "practice/match/rules/belongings/Belongings.h"
#include "view/crosshair/JovCrosshairCtrl.h"

#include "support/Armed.h"

namespace varno {
namespace {

struct CarriedWeapons : Armed {
    // Judged by parentage, not by distance: the weapon's object must hang directly below the right
    // hand's attach point. A weapon with another parent, or with none, gives false even if it lies
    // at the same spot.
    static bool IsInHisHands(const Ref<JovBaseCombatWeapon>& weapon) {
        return weapon->GetView()->Object().Parent() == Host().entityAttachPoint().GetAttachPoint(E_RIGHTHAND);
    }
    // Needed after a test has edited the player's record by hand, as the edit alone sends nothing.
    // The wait gives the message time to arrive and take effect before the next check.
    static void Tell() {
        Referee().news.OfPlayer(Host().entityUid);
        Play("wait 2");
    }
};

TEST_F(CarriedWeapons, HaveOneWeaponInTheHandsHoweverFastTheyAreChanged) {
    Draw(rifle, "give the player 19001");
    Draw(sniper);
    // A run starts with whatever weapon the run before left in the hands. Every list ends in 1 or
    // 2, which the `3 - last` below relies on.
    for (const auto& slots : {std::vector{2}, {1, 2}, {1, 4, 1}, {4, 2}, {1, 2, 1, 2, 1}}) {
        for (const int32_t slot : slots) {
            JovCommoncmd::SendChangeWeapon(Host(), slot);
            // The next request follows after 0.2, while the settled state is looked at only after
            // a further 3. Requests may therefore overlap, and just the last one may count.
            Play("wait 0.2");
        }
        Play("wait 3");
        const int32_t last = slots.back();
        ASSERT_EQ(Weapons().GetCurrentWeaponSlotIndex(), last);
        EXPECT_TRUE(IsInHisHands(Weapons().GetWeapon(last)));
        // The other of the two firearm slots: 3 - 1 = 2 and 3 - 2 = 1. It catches a weapon that
        // stayed in the hand when a change was overtaken.
        EXPECT_FALSE(IsInHisHands(Weapons().GetWeapon(3 - last)));
        EXPECT_TRUE(Weapons().CurrentWeaponCanShoot());
        EXPECT_EQ(JovCrosshairCtrl::instance().mCurrentCrosshair->GetData(), &InHand());
    }
}

TEST_F(CarriedWeapons, LetGoOfAWeaponThatIsSeenOnlyWhereTheServerLaysIt) {
    Draw(rifle);
    Draw(sniper);
    // Held from before the slots are emptied, since the slots can't be asked for these weapons
    // afterwards.
    const Ref<JovBaseCombatWeapon> first = Weapons().GetWeapon(1), second = Weapons().GetWeapon(2);
    const practice::Goods taken = *TakeWeapon(Referee(), Person(), 1);
    Play("wait 2");
    // Taken from the slot but not laid anywhere yet, so it must be hidden, not left at its last
    // place.
    EXPECT_FALSE(first->GetView()->Shown());
    EXPECT_TRUE(IsInHisHands(second));

    const Vec3 place = Host().cachedTrans()->Position() + Forward * 8.0f;
    Referee().The<practice::Loot>().Lay(taken, place);
    Play("wait 0.5");
    EXPECT_TRUE(first->GetView()->Shown());
    EXPECT_LT(glm::distance(first->GetView()->Object().Position(), place), 0.1f);

    // This one is on the ground before its slot is empty.
    Referee().The<practice::Loot>().Lay({.rid = sniper, .uid = second->Uid()}, place + Right);
    // The order is the reverse of the first weapon's. The goods laid above were put together by
    // hand with the weapon's own uid, because nothing had been taken yet that could be laid.
    TakeWeapon(Referee(), Person(), 2);
    Play("wait 0.5");
    EXPECT_TRUE(second->GetView()->Shown());
    // `Right` keeps the two weapons apart: one that landed on the first one's place would fail the
    // 0.1 limit.
    EXPECT_LT(glm::distance(second->GetView()->Object().Position(), place + Right), 0.1f);
    EXPECT_FALSE(JovCrosshairCtrl::instance().mCurrentCrosshair);
}

TEST_F(CarriedWeapons, ReplaceTheWeaponInTheHandsAndMountWhatFitsTheNewOne) {
    Draw(rifle);
    Draw(shotgun);
    // The shotgun, as it was drawn last. It is the one that has to lose its owner when the sniper
    // takes its place.
    const Ref<JovBaseCombatWeapon> old = Weapons().GetCurrentWeapon();
    Draw(sniper, "give the player 14003 \n give the player 14005 \n give the player 14002");
    EXPECT_EQ(InHand().Rid(), sniper);
    EXPECT_TRUE(InHand().CanShoot());
    EXPECT_FALSE(old->Owner());
    EXPECT_TRUE(InHand().HasWeaponComponent(14003) && InHand().HasWeaponComponent(14002));
    // The sound shows that a mounted part also works: the shot must be heard as the silencer's and
    // not as the rifle's own.
    Play("touch ShootBtn \n expect heard \"Battle/silencer\" \n expect no heard \"Battle/sniper_shot\"");
}

TEST_F(CarriedWeapons, GiveUpThePistolForAFirearmButForNoGrenade) {
    Draw(pistol);
    Play("give the player 19001 \n wait 2");
    EXPECT_EQ(InHand().Rid(), pistol);
    Draw(rifle);
    EXPECT_EQ(InHand().Rid(), rifle);
}

TEST_F(CarriedWeapons, TakeTheNextGrenadeAndAfterTheLastAFirearm) {
    Draw(rifle, "give the player 2 of 19003");
    JovCommoncmd::SendChangeWeapon(Host(), JovWeaponModule::GrenadeSlot);
    // Throws the first of two grenades. The second has to come up by itself, ready and in the same
    // slot.
    Play("wait 2 \n touch ShootBtn \n wait 3");
    EXPECT_EQ(Weapons().GetCurrentWeaponSlotIndex(), JovWeaponModule::GrenadeSlot);
    EXPECT_EQ(Weapons().GetCurrentWeapon()->GetCombatWeaponState(), E_WEAPON_SUB_STATE::E_READY);
    // With the last one gone the grenade slot has nothing to offer, so a weapon that can shoot
    // must follow without a request.
    Play("touch ShootBtn \n wait 3 \n expect the player has 0 of 19003");
    EXPECT_TRUE(InHand().CanShoot());
}

TEST_F(CarriedWeapons, StayEmptyWhenTheServerNamesWhatIsNoWeapon) {
    RemoteFightPlayerPM& record = *Person().record;
    for (const int32_t rid : {999999, 11004, 14003, -5}) {
        // Every slot of the record gets the same bad number as uid, rid and ammunition, and the
        // active slot gets it too. Only the slot type stays right, so the entries still reach
        // their slots.
        for (const auto& [slot, weapon] : record.weaponSlot)
            *weapon = {.slotType = slot, .uid = rid, .rid = rid, .rest_ammo = rid};
        record.activeWeaponSlot = rid;
        Tell();
        EXPECT_TRUE(Weapons().IsSlotAvaiable(1) && Weapons().IsSlotAvaiable(JovWeaponModule::GrenadeSlot)) << rid;
    }
}

} // namespace
} // namespace varno
