// Things change hands, and none is lost or doubled on the way.
#include "Refereed.h"

#include "practice/match/rules/fighting/Firearm.h"

#include "engine/base/Log.h"

namespace {

using namespace varno;
using PracticeLoot = Refereed;

TEST_F(PracticeLoot, TheBackpackTakesWhatFitsAndLeavesTheRest) {
    // Two rounds weigh 1, so 20 of them fill the backpack.
    Person().backpack->maxLoad = 10;
    const int32_t uid = Stage().Lay({rounds, 30});
    Pick(uid, 5);
    EXPECT_EQ(Packed(rounds), 5);
    // Asking for more than there is room for takes 15 on top of the 5 and leaves 10 on the ground.
    // Dropping 1000 likewise drops the 20 that he has, which makes 30 again.
    Pick(uid, 1000);
    EXPECT_EQ(Packed(rounds), 20);
    EXPECT_EQ(OnTheGround(rounds), 10);
    EXPECT_EQ(Person().backpack->currentLoad, 10);

    Send(Type::DROP_ITEM, fb::CreateCMD_DROP_ITEM_Data, rounds, 1000, 0, 0);
    EXPECT_EQ(Person().backpack->items.Count(), 0u);
    EXPECT_EQ(OnTheGround(rounds), 30);
}

TEST_F(PracticeLoot, AFirearmKeepsItsUidAndItsRoundsButNotItsAttachments) {
    const int32_t uid = Stage().Lay({rifle});
    Pick(uid);
    ASSERT_EQ(Person().WeaponInHand(), &Slot(1));
    Give(rounds, 15);
    const int32_t magazine = Stage().Lay({longMagazine});
    // The magazine is named here by its uid on the ground; further down it is named by its kind,
    // from the backpack.
    Send(Type::EQUIPMENT_ACCESSORIES, fb::CreateCMD_EQUIP_ACCESSORIES_Data, 0, magazine, 0, 0, 1, 14);
    Send(Type::RELOAD_WEAPON, fb::CreateCMD_RELOAD_WEAPON_Data, 1);
    Pass(2);
    // The 30 rounds in the rifle and the 15 from the backpack, which the long magazine has room
    // for.
    EXPECT_EQ(Slot(1).rest_ammo, 45);

    // The shotgun takes the rifle's slot. The rifle goes to the ground without its magazine, and
    // the 15 rounds that no longer fit return to the backpack with it.
    Pick(Stage().Lay({shotgun}), 0, 1);
    EXPECT_EQ(Packed(longMagazine), 1);
    EXPECT_EQ(Packed(rounds), 15);
    Send(Type::EQUIPMENT_ACCESSORIES, fb::CreateCMD_EQUIP_ACCESSORIES_Data, longMagazine, 0, 0, 0, 1, 14);
    EXPECT_EQ(Packed(longMagazine), 1) << "the shotgun takes none";

    Pick(uid);
    EXPECT_EQ(Slot(2).uid, uid);
    Send(Type::CHANGE_WEAPON, fb::CreateCMD_CHANGE_WEAPON_Data, 2);
    // One shot leaves 29 of 30. Finding 29 after the drop shows that laying a firearm down doesn't
    // refill it.
    Shoot(Person(), 0);
    Send(Type::DROP_ITEM, fb::CreateCMD_DROP_ITEM_Data, rifle, 0, 2, 0);
    EXPECT_EQ(Person().record->activeWeaponSlot, 0);
    Pick(uid);
    EXPECT_EQ(Slot(2).rest_ammo, 29);
}

TEST_F(PracticeLoot, ArmourTakesThePlaceOfWhatWasWorn) {
    Give(helmet);
    Pick(Stage().Lay({12002}));
    // The new helmet is in the slot and the old one lies on the ground, one of each, so neither
    // was lost or copied.
    EXPECT_EQ(Person().record->equipmentSlot.Get(11)->rid, 12002);
    EXPECT_EQ(OnTheGround(helmet), 1);
    EXPECT_EQ(OnTheGround(12002), 0);
}

TEST_F(PracticeLoot, EachGrenadeIsInTheSlotOrInTheBackpack) {
    Give(frag, 2);
    Give(flash);
    // Of two frags one is ready in slot 4 and the other packed. Changing to the flash puts the
    // ready frag back, which makes 2 packed.
    EXPECT_EQ(std::pair(Slot(4).rid, Packed(frag)), std::pair(frag, 1));
    Send(Type::EQUIP_GRENADE, fb::CreateCMD_EQUIP_GRENADE_Data, flash);
    EXPECT_EQ(Person().WeaponInHand()->rid, flash);
    EXPECT_EQ(std::pair(Packed(frag), Packed(flash)), std::pair(2, 0));

    Send(Type::EQUIP_GRENADE, fb::CreateCMD_EQUIP_GRENADE_Data, frag);
    // After the last of a kind the other one is ready, and after that nothing is.
    for (const auto& [frags, flashes] : {std::pair(1, 1), std::pair(0, 1), std::pair(0, 0), std::pair(0, 0)}) {
        // The slot holds one grenade at most, refilled from the backpack. The fourth throw has
        // nothing left and must not take a count below zero.
        Send(Type::GENERIC_SHOOT, fb::CreateCMD_GENERIC_Shoot, 4, 0, 0, 0);
        EXPECT_EQ(std::pair(Stage().CountOwned(frag), Stage().CountOwned(flash)), std::pair(frags, flashes));
        EXPECT_EQ(Slot(4).rest_ammo, std::min(frags + flashes, 1));
    }
}

TEST_F(PracticeLoot, AParcelGoesWithItsLastItem) {
    // Each entry is a kind, a count and a uid: one rifle as 7, three bandages as 8.
    const int32_t parcel = Stage().LayParcel({{rifle, 1, 7}, {bandage, 3, 8}});
    Send(Type::PICK_PARCEL, fb::CreateCMD_PICK_PARCEL_Data, parcel, 7, 0, -1, 0);
    Send(Type::PICK_PARCEL, fb::CreateCMD_PICK_PARCEL_Data, parcel, 8, 0, -1, 2);
    EXPECT_EQ(match->scene.spawnParcels.Get(parcel)->items.Get(8)->count, 1);
    // Two are asked for, but one is left. He gets that one, and the empty parcel disappears.
    Send(Type::PICK_PARCEL, fb::CreateCMD_PICK_PARCEL_Data, parcel, 8, 0, -1, 2);
    EXPECT_EQ(match->scene.spawnParcels.Count(), 0u);
    EXPECT_EQ(std::pair(Slot(1).uid, Packed(bandage)), std::pair(7, 3));
}

TEST_F(PracticeLoot, TheMapIsStrewnWithFirearmsBesideTheirAmmunition) {
    match->The<practice::Loot>().Scatter(2000);
    EXPECT_NEAR(match->scene.spawnItems.Count(), 2000, 200);
    EXPECT_GT(OnTheGround(rifle), 50);
    // On average more than 30 rounds lie there for each rifle.
    EXPECT_GT(OnTheGround(rounds), OnTheGround(rifle) * 30);
}

TEST_F(PracticeLoot, EveryHouseHasAFirearmWhereOneComesIn) {
    match->The<practice::Loot>().Scatter(1500);
    const auto isDownstairsIn = [&](const practice::Ground::Outline& house, Vec3 place) {
        // Less than 2 above the ground counts as downstairs, so loot on upper floors is left out.
        return practice::Ground::IsWithin(house, {place.x, place.z}) &&
               place.y < match->ground.HeightAt(place.x, place.z) + 2;
    };
    int32_t houses = 0, armed = 0;
    for (const auto& house : match->ground.outlines) {
        // A house counts if it has at least one place for loot downstairs.
        houses += std::ranges::any_of(match->ground.indoorLoot,
                                      [&](const auto& spot) { return isDownstairsIn(house, spot.position); });
        bool isArmed = false;
        for (const auto& [uid, item] : match->scene.spawnItems) {
            isArmed |= practice::Firearm::Of(item->rid) && isDownstairsIn(house, *item->pos);
        }
        armed += isArmed;
    }
    // Without this the comparison below would also hold for a map with no houses.
    EXPECT_GT(houses, 300);
    EXPECT_EQ(armed, houses);
}

TEST_F(PracticeLoot, NonsenseGainsNothing) {
    Give(rifle);
    Give(bandage, 2);
    // 50 units away is out of his reach, so even a sensible count must not fetch the sight.
    const int32_t far = match->The<practice::Loot>().Lay({sight}, Person().Position() + Vec3(50, 0, 0));
    const int32_t near = Stage().Lay({rounds, 30});
    for (const int32_t odd : {0, -1, 3, 127, INT32_MIN}) {
        Pick(far, 1);
        Pick(odd, 1, odd);
        // Here a positive count would be a proper request, so it is cut down to 0 or less.
        Pick(near, std::min(odd, 0));
        Send(Type::PICK_PARCEL, fb::CreateCMD_PICK_PARCEL_Data, odd, odd, odd, odd, odd);
        Send(Type::DROP_ITEM, fb::CreateCMD_DROP_ITEM_Data, bandage, std::min(odd, 0), odd, odd);
        Send(Type::EQUIPMENT_ACCESSORIES, fb::CreateCMD_EQUIP_ACCESSORIES_Data, sight, odd, odd, odd, 1, odd);
        Send(Type::UNEQUIPMENT_ACCESSORIES, fb::CreateCMD_UNEQUIP_ACCESSORIES_Data, true, 1, odd);
        Send(Type::EQUIP_GRENADE, fb::CreateCMD_EQUIP_GRENADE_Data, bandage);
        Send(Type::USE_ITEM, fb::CreateCMD_USE_ITEM_Data, odd, odd);
        Send(Type::RELOAD_WEAPON, fb::CreateCMD_RELOAD_WEAPON_Data, odd);
    }
    LogCapture log;
    // Handed straight to the handler: five bytes that form no valid message.
    match->answers[static_cast<int32_t>(Type::PICK_ITEM)](Person(), std::vector<uint8_t>{9, 9, 9, 9, 9});
    Pass(5);
    EXPECT_EQ(Person().backpack->items.Count(), 1u);
    EXPECT_EQ(Packed(bandage), 2);
    EXPECT_EQ(Slot(1).slots.Count(), 0u);
    // The sight and the rounds both still lie where they were laid.
    EXPECT_EQ(match->scene.spawnItems.Count(), 2u);
}

} // namespace
