// How an entity follows the server: buffs, armour, load and skill, and the bars over its head.
#include "battle/actor/JovCharacterEquipmentWrapper.h"
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/module/BuffWrapData.h"
#include "battle/module/JovBuffModule.h"
#include "battle/module/JvoSkillModule.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/picture/WorldText.h"
#include "practice/match/Stage.h"
#include "practice/match/rules/fighting/Damage.h"
#include "view/bars/ActorNameBar.h"

#include "support/InMatch.h"

namespace varno {
namespace {

// Each test starts with the host on the ground and then plays the server's part: it changes the
// fighter's record, announces that, and looks at what the client's entity made of it.
struct Modules : InMatch, Trackable {
    void SetUp() override {
        InMatch::SetUp();
        BoardThePlane();
        Land();
    }
    static RemoteFightPlayerPM& Record() { return *Person().record; }
    // The news announces the changed record, and the wait gives the client time to take it in
    // before a test looks.
    static void Tell() {
        Referee().news.OfPlayer(Record().uid);
        Play("wait 0.2");
    }
    // The record is keyed by the buff's uid and not by its tag, so two buffs of one tag can be
    // attached at once.
    static void Attach(BuffEffectPM buff) {
        Record().attachedBuffEffects.Add(buff.uid, MakeShared<BuffEffectPM>(buff));
        Tell();
    }
    static void Detach(int32_t uid) {
        Record().attachedBuffEffects.Remove(uid);
        Tell();
    }

    Subscriptions subscriptions;
};

TEST_F(Modules, ABuffLastsUntilTheServerHasTakenTheLastOfItsTag) {
    constexpr int32_t noRow = 1;
    Attach({1, noRow, E_BUFF_REDUCE_RECOIL});
    Attach({2, 21008, E_BUFF_REDUCE_RECOIL});
    Attach({3, 21005, E_BUFF_MOD_SOUND_VOLUME});
    Attach({4, noRow, -77, 1 << 30});
    const JovBuffModule& buffs = Host().BuffModule();
    EXPECT_EQ(buffs.GetBuff(E_BUFF_REDUCE_RECOIL)->State(), BuffBase::BuffState::E_Off);
    // Two waits of 0.2 have passed since buff 3 was attached, its own and that of buff 4, so 19.6
    // stands for a full time of 20.
    EXPECT_NEAR(buffs.GetBuff(E_BUFF_MOD_SOUND_VOLUME)->LastTime(), 19.6, 0.2);
    Detach(1);
    // Buff 2 has the same tag as buff 1, so the effect must outlive the loss of buff 1.
    EXPECT_TRUE(Host().isReduceRecoil());
    Detach(2);
    EXPECT_FALSE(Host().isReduceRecoil());
    EXPECT_EQ(buffs.GetBuff(E_BUFF_REDUCE_RECOIL), nullptr);
    EXPECT_TRUE(Host().isMute());
    for (const auto& [uid, fighter] : Referee().fighters) {
        EXPECT_EQ(Players().GetPlayer(uid)->playerEntity()->isMute(), uid == Host().entityUid);
    }

    Attach({5, 21003, E_BUFF_ADD_ARMOR});
    Attach({6, noRow, E_BUFF_PLAY_ZEVAV, 1});
    Attach({7, noRow, E_BUFF_PLAY_ZEVAV_INJECTOR_DATA, 1});
    for (const int32_t channel : {107, 201, 215}) EXPECT_TRUE(Host().GetAction(channel)) << channel;

    // Buffs 3 to 7 are still attached here, so their pooled effects must be given back without a
    // Detach.
    GiveUp();
    EXPECT_EQ(SmartReferencePool::UsedObjectAmount<JovBuffModule::BuffEffect>(), 0);
}

TEST_F(Modules, BuffsAndEnergyThatChangeWhileTheLinkIsDownAreCaughtUp) {
    Attach({1, 21008, E_BUFF_REDUCE_RECOIL});
    Play("expect 1 times BuffRoot/Icon \n cut the link of the match");
    // No Tell here, for the link is down: the client has to catch up with the record once it is
    // connected again.
    Record().attachedBuffEffects.Remove(1);
    Record().attachedBuffEffects.Add(2, MakeShared<BuffEffectPM>(2, 21005, E_BUFF_MOD_SOUND_VOLUME, 0, 9000));
    Account().fightPlayer->energy = 60;
    Record().footstep_VolumeModifier = 0.25f;
    // The count would also be 1 if the old icon had stayed, so the next two checks tell which buff
    // is in force.
    Play("wait 4 \n expect 1 times BuffRoot/Icon");
    EXPECT_FALSE(Host().isReduceRecoil());
    EXPECT_TRUE(Host().isMute());
    EXPECT_EQ(Host().entityData().Ep, Account().fightPlayer->energy);
    EXPECT_EQ(Host().actionVolume, 0.25f);
    Play("wait until no BuffRoot/Icon within 9");
    Detach(2);
    EXPECT_FALSE(Host().isMute());
}

TEST_F(Modules, ArmourIsWornAndTheLoadAndTheSkillAreTheServers) {
    const auto dresser = Host().entityHandler()->ActorModel()->Get<JovCharacterEquipmentWrapper>();
    constexpr int32_t body = 12, bare = -1;
    Play("give the player 12012 \n wait 0.2");
    EXPECT_EQ(dresser->mSkirts.CurrentLv(), 1);
    // The slot is not dressed again between rounds: the first shows the armour coming off, the
    // others that such ids put nothing on.
    for (const int32_t nothingToWear : {0, 13001, -1}) {
        Record().equipmentSlot.Get(body)->rid = nothingToWear;
        Tell();
        EXPECT_EQ(dresser->mSkirts.CurrentLv(), bare);
    }

    std::vector<float> loads;
    subscriptions.Listen(EventID::Pack_CurWeightChanged, this, [&loads](float load) { loads.push_back(load); });
    Play("give the player 3 of 15001 \n wait 0.2");
    EventManager::instance().BroadCast(EventID::Pack_Weight_RequestUpdate);
    // Exactly two broadcasts are expected, one for the gift and one for the request, and both
    // carry the server's load.
    EXPECT_EQ(loads, std::vector(2, Account().fightPlayer->backpack->currentLoad));

    JvoSkillModule& skills = Host().skillModule();
    EXPECT_EQ(skills.GetSkillID(), Record().carriedSkillRId);
    skills.AddSkill(1);
    EXPECT_EQ(skills.getSkill(1), nullptr);
    // The cooldown lies in fightPlayer, so it goes out with OfOwn, and before AddSkill. The server
    // counts in thousandths: 2500 becomes 2.5.
    Account().fightPlayer->skillCooldown = 2500;
    Referee().news.OfOwn(*Person().person);
    Play("wait 0.2");
    skills.AddSkill(30003);
    EXPECT_EQ(skills.getSkill(30003)->skillCD, 2.5f);
}

TEST_F(Modules, AnEnemysHealthShowsForAMomentWhenTheHostHitsHimAndGoesWithHisDeath) {
    practice::Fighter& enemy = practice::Stage(Referee()).Summon(practice::Stage::Role::Dummy, 6);
    Play("wait 2");
    GameObject& figure = Players().GetPlayer(enemy.Uid())->playerEntity()->entityHandler()->Object();
    const GameObject& label = ActorNameBar::CreateTo(figure, enemy.Uid(), true)->Object();
    const GameObject &bar = *label.Child("HpBar"), &fill = *bar.Child("Fill"), &lost = *bar.Child("Extra");
    EXPECT_EQ(label.GetBelow<WorldText>()->text, enemy.record->nickname);

    // This hit names no attacker, so the health falls but the bar stays hidden.
    Hurt(Referee(), enemy, {.damage = 10});
    Play("wait 0.2");
    EXPECT_FALSE(bar.Active());
    Hurt(Referee(), enemy, {.damage = 10, .attacker = &Person()});
    Play("wait 1");
    Hurt(Referee(), enemy, {.damage = 30, .attacker = &Person()});
    Play("wait 0.15");
    // The hits add up to 10 + 10 + 30 = 50, which leaves half. The fill is there at once, while
    // the lost part still shrinks from 0.8 towards 0.5.
    EXPECT_FLOAT_EQ(fill.LocalScale().x, 0.5f);
    EXPECT_GT(lost.LocalScale().x, 0.6f);
    Play("wait 1.7");
    // The last hit was 1.85 ago and the one before it 2.85. The bar is gone 2.55 after the last,
    // so that hit must have begun its time anew.
    EXPECT_TRUE(bar.Active());
    EXPECT_FLOAT_EQ(lost.LocalScale().x, 0.5f);
    Play("wait 0.7");
    EXPECT_FALSE(bar.Active());
    EXPECT_FALSE(label.Child("ShieldBar")->Active());

    Hurt(Referee(), enemy, {.damage = 999, .attacker = &Person()});
    Play("wait 0.2");
    // Death hides the whole label with the name, not just the bar.
    EXPECT_FALSE(label.Active());
}

TEST(BuffRows, AnswerWhatTheyDoOfAKind) {
    const Row haste = StaticDataManager::instance().GetBuffWrapInfo(21002);
    EXPECT_TRUE(JovUtility::GetBuffWrapData(E_BUFF_MOD_MOVEMENT_SPEED, haste));
    EXPECT_FALSE(JovUtility::GetBuffWrapData(E_BUFF_ADD_HP, haste));
    // An empty row must answer no as well, and not fail.
    EXPECT_FALSE(JovUtility::GetBuffWrapData(E_BUFF_ADD_HP, {}));
}

} // namespace
} // namespace varno
