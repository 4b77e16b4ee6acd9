// What a pilot and his titan find in the arena, and what they bring with them from the lobby.
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/weapon/JovBaseCombatWeapon.h"

#include "support/InArena.h"

namespace varno {
namespace {

// Puts a pilot or his titan onto a supply and checks both what the referee's records gain and what
// the screen and the sound tell of it. StandOn moves the client's entity, while Lies asks the
// referee whether the item is still there. EnterWith stands in for Enter when something is brought
// along, and it also calls the titan.
struct ArenaSupplies : InArena {
    // The order is that of the arena's supplies, since the values serve as indices: Energy is 0
    // and Repair is 1.
    enum Supply { Energy, Repair };
    static void StandOn(int32_t uid, Supply supply, float metresBefore = 0) {
        const Vec3 place = Referee().ground.supplies.at(supply).position - Forward * metresBefore;
        EntityOf(uid).entityActivity().SetEntityPosition(place + Up * 0.2f);
    }
    static bool Lies(Supply supply) {
        return Referee().scene.spawnItems.Contains(Referee().ground.supplies.at(supply).uid);
    }
    static void EnterWith(int32_t advertRid) {
        Account().player->advSupplyBuffRId = advertRid;
        Account().player.Tell();
        Play(R"(wait until TitanBtn/Supply
                touch TitanBtn
                wait until touchable BattleInfo/Btn within 60
                wait until the player holds 76001)");
        // What he brought is used up by entering: the account must be back at 0 once the match
        // runs.
        EXPECT_EQ(Account().player->advSupplyBuffRId, 0);
        Play("expect BuffRoot/Icon");
        CallTheTitan();
    }
};

TEST_F(ArenaSupplies, EnergyIsTakenOnFootAndComesBack) {
    Enter();
    StandOn(Person().Uid(), Energy, 4);
    Play("wait 0.5");
    const int32_t before = Person().record->titanEnergy;
    Play("hold w \n wait until \"Titan energy gained\" within 2 \n wait 1 \n let go w");
    Play("expect heard \"Battle/titan_energy\"");
    EXPECT_GE(Person().record->titanEnergy, before + 100);
    EXPECT_FALSE(Lies(Energy));

    Play("wait 30");
    ASSERT_TRUE(Lies(Energy));
    StandOn(Person().Uid(), Energy);
    Play("wait until \"Titan energy gained\" within 2");
}

TEST_F(ArenaSupplies, ARepairIsOnlyForATitanThatNeedsIt) {
    Enter();
    StandOn(Person().Uid(), Repair);
    Play("wait 1.5");
    EXPECT_TRUE(Lies(Repair));
    CallTheTitan();
    Play("wait until WrongNotify/Notice");
    EXPECT_TRUE(Lies(Repair));

    FightVehiclePM& titan = *HisTitan().record;
    // Written straight into the record, so it has to be told afterwards. The repair gives back
    // 500: 600 below full becomes 100 below full.
    titan.hp -= 600;
    Referee().The<practice::Titans>().Tell(HisTitan());
    Play("wait until \"Titan repaired\" within 2 \n expect heard \"Battle/titan_repair\"");
    EXPECT_EQ(titan.hp, titan.max_hp + titan.maxHpAdd - 100);
    EXPECT_FALSE(Lies(Repair));
}

TEST_F(ArenaSupplies, AVideosWeaponTakesThePlaceOfTheTitansSecond) {
    EnterWith(56004);
    Play("touch OtherCell \n wait 1.5 \n press ShootBtn \n wait until the thrower is too hot within 15 \n release");
    EXPECT_EQ(EntityOf(HisTitan().record->uid).WeaponModule().GetCurrentWeapon()->Rid(), 72003);
}

TEST_F(ArenaSupplies, AVideosShieldIsATenthMore) {
    EnterWith(56005);
    const JovAbstractEntityDataSheet& sheet = EntityOf(HisTitan().record->uid).entityData();
    // Whole-number arithmetic, multiplied before it is divided: a max_shield of 1000 must become
    // 1100 on the client.
    EXPECT_EQ(sheet.MaxShield, HisTitan().record->max_shield * 11 / 10);
    EXPECT_EQ(sheet.Shield, sheet.MaxShield);
}

} // namespace
} // namespace varno
