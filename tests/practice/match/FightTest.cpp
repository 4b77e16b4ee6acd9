// Shots, blasts and falls; healing and buffs.
#include "Refereed.h"

#include "practice/match/rules/fighting/Damage.h"

namespace {

using namespace varno;
using practice::Fighter;
using PracticeFight = Refereed;

TEST_F(PracticeFight, DamageFollowsThePartTheArmourAndTheDistance) {
    Give(rifle);
    // Part 3 takes the plain 20 of the rifle and part 0, the head, twice as much. A helmet brings
    // 40 down to 30 but does nothing for part 3, where a vest halves the damage. So do 200 metres.
    // An unknown part such as 99 counts like part 3.
    const struct {
        float metres;
        int8_t part;
        int32_t armour, damage;
    } cases[] = {{10, 3, 0, 20},      {10, 0, 0, 40},  {10, 0, helmet, 30}, {10, 3, vest, 10},
                 {10, 3, helmet, 20}, {200, 3, 0, 10}, {10, 99, 0, 20}};
    for (const auto& each : cases) {
        // Each case gets a fresh dummy with 100 hit points, so no damage carries over.
        Fighter& target = Stage().Summon(Role::Dummy, each.metres);
        if (each.armour) practice::Give(*match, target, {each.armour});
        Shoot(Person(), target.Uid(), each.part);
        EXPECT_EQ(100 - target.record->hp, each.damage) << &each - cases;
        EXPECT_EQ(match->scene.hit->damage(), each.damage);
    }
}

TEST_F(PracticeFight, TheDeadAreCountedOnceAndLeaveAllTheyHad) {
    Give(rifle);
    Fighter& target = Stage().Summon(Role::Dummy, 10);
    const int32_t weapon = target.WeaponInHand()->uid;
    // Three hits of 40 are enough for 100 hit points. The last two strike a dead man and must not
    // count as kills or lay another parcel.
    for (int32_t i = 0; i < 5; ++i) Shoot(Person(), target.Uid(), 0);
    EXPECT_FALSE(target.IsAlive());
    EXPECT_EQ(account->fightPlayer->killCount, 1);
    EXPECT_EQ(match->scene.remainPlayer, 11);
    EXPECT_TRUE(match->scene.killReport->ishithead());
    ASSERT_EQ(match->scene.spawnParcels.Count(), 1u);
    EXPECT_TRUE(match->scene.spawnParcels.begin()->value->items.Contains(weapon));
    EXPECT_EQ(target.backpack->items.Count(), 0u);
}

TEST_F(PracticeFight, PelletsShareARoundAndAnEmptyGunHurtsNobody) {
    Give(shotgun);
    Give(shells, 2);
    Slot(1).rest_ammo = 2;
    Fighter& target = Stage().Summon(Role::Dummy, 5);
    // Nine hits are reported for two loaded rounds. The damage stops at 60, as the hits that come
    // after the gun is empty do nothing.
    for (int32_t i = 0; i < 9; ++i) Shoot(Person(), target.Uid());
    EXPECT_EQ(target.record->hp, 40);
    // A reload puts in one shell. With two in the backpack the third request finds none, so the
    // count stays at 2.
    for (const int32_t loaded : {1, 2, 2}) {
        Send(Type::RELOAD_WEAPON, fb::CreateCMD_RELOAD_WEAPON_Data, 1);
        Pass(0.7f);
        EXPECT_EQ(Slot(1).rest_ammo, loaded);
    }
}

TEST_F(PracticeFight, AShellThatIsAskedForEarlyIsLoadedAfterTheOneBefore) {
    Give(shotgun);
    Give(shells, 5);
    Slot(1).rest_ammo = 0;
    // Both requests come before the first shell is in. The second has to wait its turn, and as two
    // were asked for, the count ends at 2 although five shells were given.
    for (int32_t i = 0; i < 2; ++i) Send(Type::RELOAD_WEAPON, fb::CreateCMD_RELOAD_WEAPON_Data, 1);
    for (const int32_t loaded : {1, 2, 2}) {
        Pass(0.6f);
        EXPECT_EQ(Slot(1).rest_ammo, loaded);
    }
}

TEST_F(PracticeFight, ChangingTheWeaponCallsTheReloadOff) {
    Give(rifle);
    Give(shotgun);
    Give(rounds, 10);
    Slot(1).rest_ammo = Slot(2).rest_ammo = 0;
    Send(Type::RELOAD_WEAPON, fb::CreateCMD_RELOAD_WEAPON_Data, 1);
    // One second is too short for this reload to finish. Coming back to the same slot doesn't
    // resume it, and the rounds are still in the backpack because they are taken at the end.
    Pass(1);
    Send(Type::CHANGE_WEAPON, fb::CreateCMD_CHANGE_WEAPON_Data, 2);
    Send(Type::CHANGE_WEAPON, fb::CreateCMD_CHANGE_WEAPON_Data, 1);
    Pass(3);
    EXPECT_EQ(Slot(1).rest_ammo, 0);
    EXPECT_EQ(Packed(rounds), 10);
}

TEST_F(PracticeFight, TheClientSpeaksOnlyForBotsThatItWasHanded) {
    Fighter& bot = Stage().Summon(Role::Dummy, 10);
    // The bot has no supervisor yet, so the client's shot in his name is ignored.
    Shoot(bot, Person().Uid());
    EXPECT_EQ(Person().record->hp, 100);

    bot.record->supervisor = Person().objID;
    // The shot uses up his single round, and the match then reloads for him.
    bot.WeaponInHand()->rest_ammo = 1;
    Shoot(bot, Person().Uid());
    EXPECT_LT(Person().record->hp, 100);
    Pass(2);
    EXPECT_EQ(bot.WeaponInHand()->rest_ammo, 30) << "without his asking";

    bot.record->myTeamIndex = Person().record->myTeamIndex;
    const int32_t health = Person().record->hp;
    Shoot(bot, Person().Uid());
    EXPECT_EQ(Person().record->hp, health);
}

TEST_F(PracticeFight, ABlastIsOfTheGrenadeThatWasThrownThen) {
    Give(flash);
    Give(frag);
    Fighter& target = Stage().Summon(Role::Dummy, 10);
    const auto explode = [&] {
        // Four units beside the target, packed into one integer as the message wants it.
        const int64_t place = compressed_64bit_postion().VectorToI64(target.Position() + Vec3(4, 0, 0), 0);
        SendAs(Person(), Type::BULLET_HIT,
               [&](auto& to) { return fb::CreateCMD_BULLET_HIT_Data(to, Hits(to, target.Uid()), 4, 0, place); });
    };
    // Both have the id 0, as a client's first two do.
    for (const int32_t rid : {flash, frag}) {
        Send(Type::EQUIP_GRENADE, fb::CreateCMD_EQUIP_GRENADE_Data, rid);
        Send(Type::GENERIC_SHOOT, fb::CreateCMD_GENERIC_Shoot, 4, 0, 0, 0);
        Pass(2);
    }
    // The flash was thrown first and goes off first: it blinds for 3000 but costs no health. The
    // frag follows and takes 40. The third report finds no grenade left and changes nothing.
    explode();
    EXPECT_EQ(match->scene.hit->effecttime(), 3000);
    EXPECT_EQ(target.record->hp, 100);
    Pass(2);
    explode();
    explode();
    EXPECT_EQ(target.record->hp, 60);
}

TEST_F(PracticeFight, FallsHurtAboveTheSafeHeight) {
    // The same person falls four times. Up to 5 nothing happens, 8 costs 20, and the last fall
    // takes the remaining 80 and stops at 0 instead of going below.
    for (const auto& [height, health] : {std::pair{-3, 100}, {5, 100}, {8, 80}, {30000, 0}}) {
        Send(Type::FELL_LANDED, fb::CreateCMD_FELL_LANDED_Data, height);
        EXPECT_EQ(Person().record->hp, health);
    }
    EXPECT_EQ(match->scene.killReport->killby(), pb::KILL_BY_FALLING);
}

TEST_F(PracticeFight, ASupplyIsSpentOnlyWhenItsTimeIsOver) {
    Give(bandage, 2);
    const auto use = [&] { Send(Type::USE_ITEM, fb::CreateCMD_USE_ITEM_Data, bandage, -1); };
    use();
    Pass(4);
    EXPECT_EQ(Packed(bandage), 2) << "he is unhurt";

    Hurt(*match, Person(), {.damage = 50});
    use();
    Pass(2);
    // The cancelled use leaves nothing behind: the new one starts from zero, so he has no benefit
    // at 2 seconds and gets his 15 points just after 3. That is also when the bandage is spent.
    Send(Type::USE_ITEM_CANCEL);
    use();
    Pass(2);
    EXPECT_EQ(Person().record->hp, 50);
    Pass(1.1f);
    EXPECT_EQ(std::pair(Person().record->hp, Packed(bandage)), std::pair(65, 1));

    use();
    Pass(3.1f);
    // A full 15 would have made 80 out of 65.
    EXPECT_EQ(Person().record->hp, 75) << "a bandage heals no further";
}

TEST_F(PracticeFight, EnergyHealsAndQuickensWhileItLasts) {
    Give(drink);
    Hurt(*match, Person(), {.damage = 90});
    Send(Type::USE_ITEM, fb::CreateCMD_USE_ITEM_Data, drink, -1);
    Pass(3);
    EXPECT_GT(Person().motion.velocityMod, 1000);
    // 73 seconds in all outlast the drink. By then he has climbed from 10 to 80 and his speed is
    // back at the normal 1000.
    for (int32_t i = 0; i < 7; ++i) Pass(10);
    EXPECT_EQ(account->fightPlayer->energy, 0);
    EXPECT_EQ(Person().record->hp, 80);
    EXPECT_EQ(Person().motion.velocityMod, 1000);
}

// Or its icon would count down to an end that never comes.
TEST_F(PracticeFight, ASkillThatWorksByItselfDoesSoUnseen) {
    Pass(1);
    EXPECT_LT(Person().record->footstep_VolumeModifier, 1);
    EXPECT_EQ(Person().record->attachedBuffEffects.Count(), 0u);
}

TEST_F(PracticeFight, ASkillGivesItsBuffsForTheirTimeAndCoolsDown) {
    Hurt(*match, Person(), {.damage = 90});
    Send(Type::CAST_SPELL);
    EXPECT_EQ(Person().motion.velocityMod, 1500);
    Pass(4);
    // Four seconds after the first cast the buffs have run out, having healed him from 10 to 40,
    // but the skill is still cooling down, so this cast does nothing. At 10 seconds it works
    // again.
    Send(Type::CAST_SPELL);
    EXPECT_EQ(Person().record->attachedBuffEffects.Count(), 0u);
    EXPECT_EQ(Person().motion.velocityMod, 1000);
    EXPECT_EQ(Person().record->hp, 40);
    Pass(6);
    Send(Type::CAST_SPELL);
    EXPECT_EQ(Person().record->attachedBuffEffects.Count(), 2u);
}

} // namespace
