// What a client may and may not do with a titan.
#include "Refereed.h"

#include "data/StaticDataManager.h"
#include "practice/match/arena/Outfits.h"
#include "practice/match/rules/fighting/Buffs.h"
#include "practice/match/titan/TitanCalls.h"
#include "practice/match/titan/Titans.h"
#include "protocol/EThrowerState.h"
#include "protocol/Upload.h"

#include "battle_generated.h"
#include "common_generated.h"
#include "titan_generated.h"
#include "varno_protocol_generated.h"

#include <fmt/core.h>
#include <gmock/gmock.h>

namespace {

using namespace varno;
using testing::HasSubstr;

// An arena match with a titan that is assigned to the person but not yet boarded, and an enemy to
// shoot at. Tests call GetIn to take the seat, Fire to spend a round and Report to claim what it
// hit.
struct PracticeTitans : Refereed {
    // The order follows the weapon list that the titan is given below. The enum is unscoped, so
    // its values pass as slot numbers.
    enum Slots { Gun, Thrower };
    static constexpr int32_t endless = 1'000'000;

    PracticeTitans() : Refereed(pb::TITAN_TEAM) {
        titans.Assign(titan, Person());
        // So much health that no test can use it up; each hit can be read as a plain difference.
        enemy.record->hp = endless;
    }

    void Summon(Vec3 place) {
        SendAs(Person(), Type::SUMMON_TITAN, [&](auto& to) {
            fb::CMD_SUMMON_TITAN_DataBuilder command(to);
            // The position travels packed into one 64-bit integer, as the protocol has it.
            command.add_Position(compressed_64bit_postion().VectorToI64(place, 0));
            return command.Finish();
        });
    }
    void FillEnergy() { match->The<practice::TitanCalls>().GiveEnergy(Person(), INT32_MAX); }
    // The call is refused without full energy, so it must be filled first.
    void GetIn() {
        FillEnergy();
        Summon(Person().Position());
    }
    void FireAtOnce(int32_t slot) { Send(Type::GENERIC_SHOOT, fb::CreateCMD_GENERIC_Shoot, slot, 0, 0, 0); }
    // Waits before the shot and not after it, so the weapon is ready again and a report can follow
    // while the shot is fresh.
    void Fire(int32_t slot) {
        constexpr float secondsBetweenShots = 1.6f;
        Pass(secondsBetweenShots);
        FireAtOnce(slot);
    }
    // Answers what it has cost the enemy.
    int32_t Report(int32_t slot, const std::vector<int32_t>& targets, int8_t power = 0) {
        // Only the enemy's loss is measured. Hits claimed on anybody else do not show in the
        // answer and need checks of their own.
        const int32_t before = enemy.record->hp;
        SendAs(Person(), Type::BULLET_HIT, [&](auto& to) {
            std::vector<flatbuffers::Offset<fb::SHOOT_HIT_TARGET_Data>> hits;
            for (const int32_t uid : targets) hits.push_back(fb::CreateSHOOT_HIT_TARGET_Data(to, uid, 0, 3));
            // The impact is placed at the enemy whatever the targets are, so a test of range has
            // to move him.
            const int64_t place = compressed_64bit_postion().VectorToI64(enemy.Position(), 0);
            return fb::CreateCMD_BULLET_HIT_DataDirect(to, &hits, static_cast<int8_t>(slot), power, place);
        });
        return before - enemy.record->hp;
    }
    FightVehicleWeaponPM& Weapon(int32_t slot) { return *titan.weapons.at(slot).record; }

    // These run in this order and before the constructor's body, which already uses all three. The
    // titan needs the reference above it.
    practice::Titans& titans = match->The<practice::Titans>();
    practice::Titan& titan = titans.Add({.titan = practice::TitanKit::OfBot(0).titan, .weapons = {{72004}, {72003}}});
    practice::Fighter& enemy = Stage().Summon(Role::Dummy, 6);
};

TEST_F(PracticeTitans, OneIsCalledOnlyWithFullEnergyAndComesWhereItsPilotIs) {
    Summon(Person().Position());
    EXPECT_FALSE(titan.pilot);

    FillEnergy();
    // The place asked for is 80 units off, yet the titan must arrive within 1 of its pilot.
    Summon(Person().Position() + Forward * 80.0f);
    ASSERT_EQ(titan.pilot, &Person());
    EXPECT_LT(glm::distance(titan.Position(), Person().Position()), 1);

    // To call it again would make it whole.
    titan.record->hp = 1;
    // The energy is full again, so only his sitting in a titan can stop the second call.
    GetIn();
    EXPECT_EQ(titan.record->hp, 1);
}

TEST_F(PracticeTitans, OnesOwnHasItsSkillFromTheLevelThatTheHangarNames) {
    const auto own = account->pilot->titans.Get(account->pilot->activeTitan);
    const int32_t unlocks = StaticDataManager::instance().GetTFTitan(own->rid)->SkillUnlock();
    // Tries the level just below the unlock and the unlock itself, with a new titan each time
    // because the kit is made from the account's current level.
    for (const int32_t level : {unlocks - 1, unlocks}) {
        own->level = level;
        const practice::Titan& mine = titans.Add(practice::TitanKit::Of(*account));
        EXPECT_EQ(mine.record->carriedSkillRId != 0, level == unlocks) << level;
    }
    EXPECT_NE(titans.Add(practice::TitanKit::OfBot(0)).record->carriedSkillRId, 0) << "a lent one";
}

TEST_F(PracticeTitans, EachLevelOfTheirSkillsDoesWhatTheHangarSays) {
    const StaticDataManager& data = StaticDataManager::instance();
    for (const int32_t rid : {71001, 71002, 71003}) {
        const Row row = data.GetTFTitan(rid);
        // Runs from the level that unlocks the skill to the last one in the titan's level table.
        for (int32_t level = row->SkillUnlock(); level <= std::ssize(Each(row->LevelAttribute())); ++level) {
            practice::Titan& mine = titans.Add({.titan = {rid, level}});
            titans.Board(Person(), mine);
            Send(Type::CAST_SPELL);
            ASSERT_FALSE(mine.record->attachedBuffEffects.Empty());
            // The factor becomes the text a description would use: 1.3 gives "30%".
            const float speed = match->The<practice::Buffs>().FactorOf(Person(), practice::Buffs::Speed);
            std::string effect = fmt::format("{:.0f}%", speed * 100 - 100);
            for (const auto& [uid, buff] : mine.record->attachedBuffEffects) {
                for (const auto* change : Each(data.TryGetZevavDataInjector(buff->parameter)->ParamList())) {
                    int32_t missiles = 0;
                    // A buff that states _applyTimes is promised by its count and not by speed.
                    // With "_applyTimes = 6" the text looked for at level 2 is "6 at level 2".
                    if (sscanf(change->ParamStr()->c_str(), "_applyTimes = %d", &missiles))
                        effect = std::to_string(missiles);
                }
            }
            const std::string promise = fmt::format("{} at level {}", effect, level);
            const int32_t text = Row(mine.skill->Description()->Get(0))->TextId();
            EXPECT_THAT(std::string(data.GetLocalizationText(text)), HasSubstr(promise)) << rid;
            // The next round measures the same person, so he leaves this titan and its effect gets
            // time to end.
            titans.Unseat(mine);
            Pass(10);
        }
    }
}

TEST_F(PracticeTitans, EachHitMustHaveBeenPaidWithAShot) {
    GetIn();
    const int32_t him = enemy.Uid();
    EXPECT_EQ(Report(Gun, {him}), 0);

    Fire(Gun);
    // One shot pays for one hit: of three claims on the enemy only the first counts, and the
    // unknown uids -7 and 0 do nothing.
    const int32_t one = Report(Gun, {him, him, him, -7, 0});
    EXPECT_GT(one, 0);
    EXPECT_EQ(Report(Gun, {him}), 0);

    Fire(Gun);
    Fire(Gun);
    // Shots are counted for each weapon apart. The thrower's claim finds none and must not use up
    // the gun's two, which then pay for two of three claims.
    EXPECT_EQ(Report(Thrower, {him}), 0);
    EXPECT_EQ(Report(Gun, {him, him, him}), 2 * one);

    // A miss is not kept for later.
    Fire(Gun);
    // The shot goes unclaimed for 10 seconds and lapses. If it were kept, the next report would
    // cost the enemy twice as much.
    Pass(10);
    EXPECT_EQ(Report(Gun, {him}), 0);
    Fire(Gun);
    EXPECT_EQ(Report(Gun, {him, him}), one);

    Weapon(Gun).curAmmo = 0;
    // An empty magazine fires nothing, so there is nothing to claim and the count stays at 0.
    Fire(Gun);
    EXPECT_EQ(Report(Gun, {him}), 0);
    EXPECT_EQ(Weapon(Gun).curAmmo, 0);
}

TEST_F(PracticeTitans, ItFiresNoFasterAndNoFartherThanItsWeaponCan) {
    GetIn();
    Pass(20);
    const int32_t him = enemy.Uid(), rounds = Weapon(Gun).curAmmo;
    // No time passes between the five, so only one round may leave the magazine.
    for (int32_t i = 0; i < 5; ++i) FireAtOnce(Gun);
    EXPECT_EQ(Weapon(Gun).curAmmo, rounds - 1);
    // Of 200 shots in one instant only a limited burst is accepted. Each claim uses one up, so the
    // loop ends by itself after 10 to 19 hits.
    for (int32_t i = 0; i < 200; ++i) FireAtOnce(Thrower);
    int32_t hits = 0;
    while (Report(Thrower, {him}) > 0) ++hits;
    EXPECT_LT(hits, 20);
    EXPECT_GT(hits, 9) << "a second's worth may come at once";

    // At 60 units the enemy is out of the thrower's reach but still within the gun's.
    enemy.Put(Person().Position() + Forward * 60.0f, 0);
    Fire(Thrower);
    EXPECT_EQ(Report(Thrower, {him}), 0);
    Fire(Gun);
    EXPECT_GT(Report(Gun, {him}), 0);
}

TEST_F(PracticeTitans, APilotsTitanGunHurtsOnlyWithWhatItHasFired) {
    constexpr int32_t opener = 72005, slot = 1;
    // A titan's weapon carried on foot, in a weapon slot of the person and not of the titan.
    practice::Give(*match, Person(), {opener}, slot);
    practice::Rearm(Person());
    Hold(*match, Person(), slot);
    const int32_t him = enemy.Uid(), full = Slot(slot).rest_ammo;
    const int32_t before = enemy.record->hp;
    // The common shooting command must not hurt with this weapon, nor pay for the report that
    // follows.
    Shoot(Person(), him);
    EXPECT_EQ(enemy.record->hp, before) << "its shots do not arrive at once";
    EXPECT_EQ(Report(slot, {him}), 0);

    Fire(slot);
    EXPECT_GT(Report(slot, {him}), 0);
    EXPECT_EQ(Report(slot, {him}), 0);
    EXPECT_EQ(Slot(slot).rest_ammo, full - 1);
    // The first comes too soon after the last shot and the second names a slot other than the
    // weapon's, so the magazine stays one short.
    FireAtOnce(slot);
    FireAtOnce(2);
    EXPECT_EQ(Slot(slot).rest_ammo, full - 1);

    Send(Type::RELOAD_WEAPON, fb::CreateCMD_RELOAD_WEAPON_Data, slot);
    Pass(5);
    EXPECT_EQ(Slot(slot).rest_ammo, full);

    enemy.Put(Person().Position() + Forward * 300.0f, 0);
    Fire(slot);
    EXPECT_EQ(Report(slot, {him}), 0);
}

TEST_F(PracticeTitans, NoChargeIsMoreThanFullOrLessThanNone) {
    GetIn();
    // Fires before each report, so the claims differ only in their power.
    const auto costOf = [&](int32_t power) {
        Fire(Gun);
        return Report(Gun, {enemy.Uid()}, static_cast<int8_t>(power));
    };
    // The two ends of the signed byte that carries the power: below zero counts as 0, above the
    // weapon's maximum as that maximum.
    EXPECT_EQ(costOf(-128), costOf(0));
    EXPECT_EQ(costOf(127), costOf(titan.weapons[Gun].row->WeaponCharge()->MaxPowerLevel()));
}

TEST_F(PracticeTitans, ItSparesItselfAndItsTeamAndTramplesNobodyFromAfar) {
    GetIn();
    Pass(20);
    practice::Fighter& mate = Stage().Mate(1);
    mate.Put(Person().Position(), 0);
    enemy.Put(Person().Position() + Forward * 40.0f, 0);
    // Taking all four at once lets a single comparison show that nobody was hurt.
    const auto health = [&] {
        return std::array{titan.record->hp + titan.record->shield, Person().record->hp, mate.record->hp,
                          enemy.record->hp};
    };
    const auto before = health();
    // The enemy is left out of the gun's report, which could rightly hurt him. He joins for the
    // trampling, where his 40 units of distance must protect him.
    std::vector targets{titan.Uid(), Person().Uid(), mate.Uid()};
    Fire(Gun);
    Report(Gun, targets);
    targets.push_back(enemy.Uid());
    SendAs(Person(), Type::VEHICLE_HIT,
           [&](auto& to) { return fb::CreateCMD_VEHICLE_HIT_DataDirect(to, &targets, 9); });
    // With the rifle that he has put away.
    Shoot(Person(), enemy.Uid());
    EXPECT_EQ(health(), before);
}

TEST_F(PracticeTitans, SlotsThatItLacksAndBrokenDataChangeNothing) {
    GetIn();
    Send(Type::CHANGE_WEAPON, fb::CreateCMD_CHANGE_WEAPON_Data, Gun);
    // Spends a round first, so that a reload begun by mistake would show in the count.
    Fire(Gun);
    const int32_t rounds = Weapon(Gun).curAmmo;
    // The titan has slots 0 and 1. These are the nearest numbers on either side and the two ends
    // of a signed byte.
    for (const int32_t slot : {-128, -1, 2, 127}) {
        Send(Type::CHANGE_WEAPON, fb::CreateCMD_CHANGE_WEAPON_Data, slot);
        Send(Type::RELOAD_WEAPON, fb::CreateCMD_RELOAD_WEAPON_Data, slot);
        Fire(slot);
        EXPECT_EQ(Report(slot, {enemy.Uid()}), 0) << slot;
    }
    // The first four bytes are read as the offset of the root table, little-endian 0x7FFFFFFF,
    // which points far beyond the eight bytes there are.
    const uint8_t garbage[] = {0xFF, 0xFF, 0xFF, 0x7F, 1, 2, 3, 4};
    for (const Type type : {Type::CHANGE_WEAPON, Type::RELOAD_WEAPON, Type::GENERIC_SHOOT, Type::BULLET_HIT,
                            Type::VEHICLE_HIT, Type::SUMMON_TITAN}) {
        // Calls the handlers directly, without an envelope, so the broken bytes reach them as they
        // are.
        match->answers.At(static_cast<int32_t>(type))(Person(), garbage);
    }
    // Time enough for a reload that should not have begun to finish and be seen.
    Pass(10);
    EXPECT_EQ(titan.record->activeWeapon, Gun);
    EXPECT_EQ(Weapon(Gun).curAmmo, rounds);
}

// It was on its way when the titan was lost.
TEST_F(PracticeTitans, AWordForOneThatIsGoneLeavesItsPilotHisWeapon) {
    // Chosen on foot, before the titan comes. The late message names slot 0, so a mix-up of the
    // two would change the 1.
    Send(Type::CHANGE_WEAPON, fb::CreateCMD_CHANGE_WEAPON_Data, 1);
    GetIn();
    titans.Unseat(titan);
    Send(Type::CHANGE_WEAPON, fb::CreateCMD_CHANGE_WEAPON_Data, Gun);
    EXPECT_EQ(Person().record->activeWeaponSlot, 1);
}

TEST_F(PracticeTitans, AReloadEndsWithAChangeOfWeaponsAndWithTheTitan) {
    GetIn();
    const auto beginReload = [&] {
        Send(Type::CHANGE_WEAPON, fb::CreateCMD_CHANGE_WEAPON_Data, Gun);
        Send(Type::RELOAD_WEAPON, fb::CreateCMD_RELOAD_WEAPON_Data, Gun);
    };
    Weapon(Gun).curAmmo = 0;
    // Fewer than a magazine holds, so a full reload must move exactly these 2 and leave a reserve
    // of 0.
    Weapon(Gun).totalAmmo = 2;
    beginReload();
    // The change comes at once, so after 10 seconds the gun must still be empty.
    Send(Type::CHANGE_WEAPON, fb::CreateCMD_CHANGE_WEAPON_Data, Thrower);
    Pass(10);
    EXPECT_EQ(Weapon(Gun).curAmmo, 0);

    beginReload();
    Pass(10);
    EXPECT_EQ(std::pair(Weapon(Gun).curAmmo, Weapon(Gun).totalAmmo), std::pair(2, 0));

    Weapon(Gun).totalAmmo = 2;
    beginReload();
    // The magazine holds 2 from the last reload. It would show 4 if the reload outlived the titan.
    titans.Harm(titan, {.damage = endless});
    Pass(10);
    EXPECT_EQ(Weapon(Gun).curAmmo, 2);
}

TEST_F(PracticeTitans, AThrowerThatIsTooHotHitsNobodyUntilItHasRested) {
    GetIn();
    for (int32_t i = 0; i < 1000 && Weapon(Thrower).throwerState != E_THROWER_ST_OVERLOADED; ++i) {
        FireAtOnce(Thrower);
        // Claims each shot as it is fired, so that none is left to pay for the report after
        // overheating.
        Report(Thrower, {enemy.Uid()});
        Pass(0.1f);
    }
    FireAtOnce(Thrower);
    EXPECT_EQ(Report(Thrower, {enemy.Uid()}), 0);
    // Ten seconds of rest must be enough for the next shot to count again.
    Pass(10);
    Fire(Thrower);
    EXPECT_GT(Report(Thrower, {enemy.Uid()}), 0);
}

TEST_F(PracticeTitans, AClientMovesOnlyThoseWhosePilotsItRuns) {
    auto& calls = match->The<practice::TitanCalls>();
    calls.GiveEnergy(enemy, INT32_MAX);
    calls.Summon(enemy, enemy.Position(), 0);
    // One titan has no pilot yet, though it is assigned to the person; the other is driven by a
    // bot. The person's client may move neither.
    for (const practice::Titan* other : {&titan, titans.DrivenBy(enemy)}) {
        const Vec3 place = other->Position();
        const int64_t elsewhere = compressed_64bit_postion().VectorToI64(place + Forward * 5.0f, 0);
        match->vehicleMoved(*Person().person, z_VehicleData{.uid = other->Uid(), .pos = elsewhere});
        EXPECT_EQ(other->Position(), place);
    }
}

} // namespace
