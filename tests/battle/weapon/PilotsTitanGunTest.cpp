// A titan's gun in the hands of others: of a pilot elsewhere, and of a bot whom this device runs.
#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractAttachPoint.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/item/JovWeaponBaseView.h"
#include "battle/titan/weapon/JovTitanHotWeapon.h"
#include "engine/physics/Physics.h"
#include "practice/match/Stage.h"
#include "practice/match/arena/Outfits.h"
#include "practice/match/rules/belongings/Belongings.h"
#include "protocol/Quantisers.h"

#include "support/InArena.h"
#include "support/SampleData.h"

#include "varno_pb.pb.h"

#include <nlohmann/json.hpp>

namespace varno {
namespace {

// Puts the same gun into the hands of any fighter through the server, then looks at what this
// device makes of it. MeetOneWithIt enters the arena first, so it has to come before anything that
// asks for the player or the referee.
struct PilotsTitanGun : InArena {
    static void Arm(practice::Fighter& pilot) {
        constexpr int32_t opener = 72005, slot = 1;
        Give(Referee(), pilot, {opener}, slot);
        practice::Rearm(pilot);
        // Slot 0 is held for a moment first, so that taking the gun's slot is a real change of
        // weapon.
        Hold(Referee(), pilot, 0);
        Play("wait 0.5");
        Hold(Referee(), pilot, slot);
        Play("wait 1.5");
    }
    static practice::Fighter& MeetOneWithIt(practice::Stage::Role role, float metres) {
        Enter();
        practice::Fighter& enemy = practice::Stage(Referee()).Summon(role, metres);
        Arm(enemy);
        return enemy;
    }
    // Counts colliders on the Bullet layer within 300 metres of the player, wherever they came
    // from.
    static size_t InTheAir() {
        return Physics::FindInSphere(Host().cachedTrans()->Position(), 300, Layers::Mask({"Bullet"})).size();
    }
};

TEST_F(PilotsTitanGun, IsSeenInAnotherPilotsHandsAndItsShotsLeaveTheBarrel) {
    const practice::Fighter& enemy = MeetOneWithIt(practice::Stage::Role::Dummy, 25);
    const JovAbstractPlayer& him = EntityOf(enemy.Uid());
    const Ref<JovBaseCombatWeapon> gun = him.WeaponModule().GetCurrentWeapon();
    // The rest of the test is about a gun of this type, so it ends here if another one was built.
    ASSERT_TRUE(dynamic_cast<JovTitanHotWeapon*>(gun.Get()));
    EXPECT_EQ(gun->GetView()->Object().Parent(), him.entityAttachPoint().GetAttachPoint(E_RIGHTHAND));
    EXPECT_TRUE(gun->GetView()->Shown());
    EXPECT_EQ(him.WeaponModule().GetCurrentFirePoint(), gun->GetView()->mFirePoint->Position());

    const int32_t health = Person().record->hp;
    pb::ShootNotifyDTO notice;
    // The direction from the enemy to the player, packed into one integer as the protocol carries
    // it.
    notice.set_shootdir(compressed_quaternion().QuaternionToI32(LookRotation(Person().Position() - enemy.Position())));
    enemy.record->shootNotify = notice;
    // The dummy does not shoot; the notice in its record, sent on as news, is all that this device
    // gets to show the shot.
    Referee().news.OfPlayer(enemy.Uid());
    Play("wait 0.2");
    EXPECT_EQ(InTheAir(), 1u);
    Play("wait until heard \"Battle/explosion\" within 3");
    EXPECT_EQ(Person().record->hp, health) << "only its owner's device says whom it has hit";
}

TEST_F(PilotsTitanGun, IsFiredByABotToo) {
    MeetOneWithIt(practice::Stage::Role::Bot, 15);
    // Far more health than the bot can take in 20 seconds, so the player lives and any loss counts
    // as a hit.
    Person().record->hp = Person().record->maxHp = 100'000;
    Play("wait until the player's health is less than 100000 within 20");
}

struct PlainTitanGun : PilotsTitanGun {
    void SetUp() override {
        // The content is changed and put to use before the base sets up, so that the arena starts
        // with the changed gun. The derived fixture for charging keeps the same order.
        sample.content.Change("TFxTitanFirearm", R"([{"rid": 72005, "firearmSubType": 0}])"_json);
        sample.Use();
        PilotsTitanGun::SetUp();
    }
    SampleData sample;
};

TEST_F(PlainTitanGun, IsFiredFromWhereItsPilotLooks) {
    const practice::Fighter& enemy = MeetOneWithIt(practice::Stage::Role::Dummy, 25);
    const JovAbstractPlayer& him = EntityOf(enemy.Uid());
    // With firearmSubType 0 the shot starts at the pilot's own muzzlePos, not at the gun's
    // mFirePoint as in the test above.
    EXPECT_EQ(him.WeaponModule().GetCurrentFirePoint(), him.playerController()->muzzlePos());
}

struct ChargedTitanGun : PilotsTitanGun {
    void SetUp() override {
        sample.content.Change("TFxTitanFirearm", R"([{
            "rid": 72005,
            "weaponCharge": {"maxPowerLevel": 10, "powerLevelModifier": 1, "powerIncPerTurn": 1}}])"_json);
        sample.Use();
        PilotsTitanGun::SetUp();
    }
    SampleData sample;
};

// By a bit of the snapshots, both ways.
TEST_F(ChargedTitanGun, IsSeenChargingByOthers) {
    practice::Fighter& enemy = MeetOneWithIt(practice::Stage::Role::Dummy, 25);
    Arm(Person());
    Play("press ShootBtn \n wait 0.5");
    // The lowest bit of param0 says that the weapon is charging. First the player's own device has
    // to set and clear it.
    EXPECT_EQ(Person().motion.param0 & 1, 1);
    Play("release \n wait 0.5");
    EXPECT_EQ(Person().motion.param0 & 1, 0);

    const Ref<JovBaseCombatWeapon> gun = EntityOf(enemy.Uid()).WeaponModule().GetCurrentWeapon();
    for (const bool charges : {true, false}) {
        // Now the other way: the bit is written on the server for the enemy, and his gun on this
        // device has to follow, on and off again.
        enemy.motion.param0 = charges;
        Play("wait 0.5");
        EXPECT_EQ(gun->IsWeaponCharging(), charges);
    }
}

} // namespace
} // namespace varno
