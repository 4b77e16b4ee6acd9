// What the battle screen shows of the host: health, hits, weapons, reloads, skill, buffs, waits and his death.
#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/settings/SettingManager.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Image.h"
#include "game/commands/JovCommoncmd.h"
#include "hud/controls/TitanReloadBtn.h"
#include "hud/status/BattleBuffWidget.h"
#include "hud/status/BattleRebornWidget.h"
#include "practice/match/Commands.h"
#include "practice/match/Stage.h"
#include "practice/match/rules/fighting/Damage.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/UIWindow.h"
#include "view/input/InputHandler.h"

#include "support/InMatch.h"

#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

namespace varno {
namespace {

// Each test begins on the ground, after the flight. From there the tests change the practice
// match's own record of the host, or broadcast an event as the game would, and then look at the
// screen by the paths of its objects. A change in the record has to be told to the client before
// the screen can follow.
struct HostStatus : InMatch {
    void SetUp() override {
        InMatch::SetUp();
        BoardThePlane();
        Land();
    }
    static Image& ImageAt(std::string_view path) { return *engine::Play::Find(path).Get<Image>(); }
    static RemoteFightPlayerPM& Record() { return *Person().record; }
    // Sends the host's record to the client after a test has written to it directly, and gives the
    // screen 0.2 seconds to take it in.
    static void Tell() {
        Referee().news.OfPlayer(Record().uid);
        Play("wait 0.2");
    }
    // What only titan matches have, on the screen of this one. For the moment the client takes it for one of them.
    template<class Widget> static Widget& AddAsInTitanMatch(GameObject& object) {
        // A reference into the model, not a copy: the exchange below changes the mode that the
        // client itself reads. Add and Initialize have to run before it is set back, as a widget
        // that asks for the mode there must find a titan match. Whatever it asks later gets the
        // real mode.
        int32_t& mode = Models().FightScenePM()->fightMode;
        const int32_t real = std::exchange(mode, static_cast<int32_t>(pb::TITAN_TEAM));
        Widget& widget = object.Add<Widget>();
        widget.Initialize(object.GetAbove<UIWindow>());
        mode = real;
        return widget;
    }

    static EventManager& Bus() { return EventManager::instance(); }
};

// The steps pin the borders of the colours: at 19 of 100 there is no green, at 20 there is 0.451.
// With a maximum of 0 the bar has to be empty instead of showing the result of a division by zero.
// The last step also prepares what follows, since 20 of 100 leaves the supply something to
// restore.
TEST_F(HostStatus, HealthIsShownWithItsColourAndWhatASupplyWillMakeOfIt) {
    const Image& bar = ImageAt("MonitorRoot/HpBarImage");
    const Image& forecast = ImageAt("MonitorRoot/FcBarImage");
    const struct {
        int32_t hp, maxHp;
        float fill, green;
    } steps[] = {
        {100, 100, 1, 0.498f}, {75, 100, 0.75f, 1}, {19, 100, 0.19f, 0}, {19, 0, 0, 0}, {20, 100, 0.2f, 0.451f}};
    for (const auto& [hp, maxHp, fill, green] : steps) {
        Record().hp = hp;
        Record().maxHp = maxHp;
        Tell();
        EXPECT_FLOAT_EQ(bar.FillAmount(), fill);
        EXPECT_NEAR(bar.Color().g, green, 0.001) << hp;
    }

    Play("give the player 2 of 15001 \n wait 0.2");
    // A use may already be running once the item has been given, and a second one is refused, as
    // the check further down shows. So the command is sent just when no progress is under way.
    if (!JovCommoncmd::isProgressBarRunning) ASSERT_TRUE(JovCommoncmd::SendUseItem(Host(), 15001, 0));
    Play("wait 0.2 \n expect \"Using: *\" in ProgressBar");
    EXPECT_GT(forecast.FillAmount(), bar.FillAmount());
    // While one use runs, another is turned down. Cancelling the first then leaves both items in
    // the backpack and takes the forecast back to 0.
    EXPECT_FALSE(JovCommoncmd::SendUseItem(Host(), 15001, 0));
    Play("touch ProgressBar/CancelBtn \n wait until no ProgressBar within 1 \n expect the player has 2 of 15001");
    EXPECT_EQ(forecast.FillAmount(), 0);

    // The health is still 20, because the use was cancelled. The hit falls while the link is cut,
    // and within 8 seconds the bar must nevertheless show 10 of 100, which is 0.1.
    Play("cut the link of the match \n hurt the player by 10 \n wait 8");
    EXPECT_FLOAT_EQ(bar.FillAmount(), 0.1f);

    // The match is given up in the middle of a progress. The flag belongs to the class and not to
    // a match, so if it stayed true, the next match would start with a use that seems to be
    // running.
    Bus().BroadCast(EventID::BattleProgressBar_StartProgress, EProgressBarType::UseItem, 15001, 100.0f);
    GiveUp();
    EXPECT_FALSE(JovCommoncmd::isProgressBarRunning);
}

TEST_F(HostStatus, AHitPointsToWhereItCameFromAndFades) {
    practice::Fighter& enemy = practice::Stage(Referee()).Summon(practice::Stage::Role::Dummy, 10);
    // Damage without an attacker has no direction, so no mark may appear.
    Play("wait 2 \n hurt the player by 5 \n wait 0.2 \n expect no HitEffectRoot/Image");
    GameObject& body = *Host().cachedTrans();
    GameObject& attacker = *Players().GetPlayer(enemy.Uid())->playerEntity()->cachedTrans();
    Hurt(Referee(), Person(), {.damage = 5, .attacker = &enemy});
    Play("wait until HitEffectRoot/Image within 1");
    const GameObject& mark = engine::Play::Find("HitEffectRoot");
    // The attacker was summoned ahead, so the mark may be turned by less than 45 degrees to either
    // side of upright. DeltaAngle keeps this right when the angle is given as, say, 350 instead of
    // -10.
    EXPECT_LT(std::abs(DeltaAngle(0, mark.LocalEuler().z)), 45);
    Play("wait until no HitEffectRoot/Image within 1.5");

    // The message, heard at a moment at which he stands to the right.
    attacker.SetPosition(body.Position() + body.Right() * 10.0f);
    // The listeners are called directly, with an event that carries no data, so the attacker is
    // still the one of the last hit. No frame passes between the move, the message and the check,
    // so nothing can put the body elsewhere meanwhile.
    ListenersOf(ProxyModelIndex::FightScenePM_hit)(ProxyModelUpdateEvent());
    // The mark's upward direction now points to the right. An x above 0.99 allows a deviation of
    // about 8 degrees.
    EXPECT_GT(mark.Up().x, 0.99f);
}

// Goes from empty hands over one weapon and two weapons back to empty hands. The aim button and
// the scope button exclude each other: the first is there while the rifle has no scope, the second
// once it has one.
TEST_F(HostStatus, TheCellsAndButtonsFollowWhatIsInHisHands) {
    const auto& activity = static_cast<JovBasePlayerActivity&>(Host().entityActivity());
    Play("expect no CurCell \n expect no ShootJoystick \n expect no ReloadBtn \n expect no AimBtn");
    Play("give the player 13001 \n give the player 77 of 11004 \n wait 2");
    Play("expect \"77\" in CurCell \n expect CurCell/EnableImage \n expect no OtherCell \n expect no ScopeBtn");
    Play("touch AimBtn");
    EXPECT_TRUE(activity.IsAimScope());
    Play("touch AimBtn \n give the player 14003 \n wait 1");
    // The scope may have been mounted already when it was given. The command is sent just when
    // slot 13 is empty or holds no valid item, and ScopeBtn has to appear either way.
    if (!Person().WeaponInHand()->slots.Get(13) || Person().WeaponInHand()->slots.Get(13)->rid < 1) {
        JovCommoncmd::SendEquipWeaponComponent(Host(), 14003, 0, 0, 0, 1, 13);
    }
    Play("wait until ScopeBtn within 1 \n expect no AimBtn \n give the player 13004 \n wait 2");
    // Receiving the second weapon may have changed which one is in hand. The scope is on the
    // weapon in slot 1, so that one is taken up again if necessary.
    if (Record().activeWeaponSlot != 1) Play("touch OtherCell \n wait 2");
    Play("touch ScopeBtn");
    EXPECT_TRUE(activity.IsPhyScope());

    // Changing weapons has to end the look through the scope. The 77 rounds go with the first
    // weapon into the other cell.
    Play("strike q \n wait until the player holds 13004 \n wait 2 \n expect \"77\" in OtherCell \n expect no ScopeBtn");
    EXPECT_FALSE(activity.IsPhyScope());
    // The weapon that is not in hand is dropped first, so the other cell goes while the current
    // one stays. After the second drop, the controls that need a weapon must be gone too.
    JovCommoncmd::SendDropWeapon(Host(), 13001, fb::WeaponSlotType::SLOT1);
    Play("wait until no OtherCell within 1");
    JovCommoncmd::SendDropWeapon(Host(), 13004, fb::WeaponSlotType::SLOT2);
    Play("wait until no CurCell within 1 \n expect no ShootJoystick \n expect no CrossHairRoot");
}

TEST_F(HostStatus, AThrowIsCalledOffWhicheverButtonHoldsIt) {
    Play("give the player 2 of 19001 \n wait 1 \n strike g \n wait 1.5 \n expect the player holds 19001");
    for (const std::string button : {"ShootJoystick/OuterCircle", "ShootBtn"}) {
        // The first finger stays on the button while a second one touches cancel, and is lifted
        // afterwards. That release would normally throw, so the count of 2 shows that the cancel
        // came through.
        Play("press " + button + " \n wait 0.5 \n touch BattleRoot/CancelBtn with 2 \n release \n wait 1");
        Play("expect the player has 2 of 19001 \n expect no BattleRoot/CancelBtn");
    }
}

TEST_F(HostStatus, AnEmptyMagazineIsReloadedOnceAndASilentServerAskedThreeMoreTimes) {
    Play("give the player 13001 \n give the player 200 of 11004 \n wait 2");
    WeaponPM& rifle = *Person().WeaponInHand();
    // The magazine is emptied in the match's record, not by firing. The client has to begin the
    // reload by itself once it is told.
    rifle.rest_ammo = 0;
    Tell();
    Play("expect CrossHairRoot/Reload \n expect no CrossHairRoot/Ammo");
    EXPECT_TRUE(InputHandler::instance().IsReloading(EReload::Person));
    // The backpack changes while the magazine is still empty.
    Play("give the player 15001 \n wait until CrossHairRoot/Ammo within 5 \n wait 0.5");
    // Firing must work again after the reload, which a reload begun twice would prevent. The
    // rounds spent are read from the record, where the magazine is now below its full size.
    Play("hold mouse-left for 0.2 \n wait 0.5 \n expect no CrossHairRoot/Reload");
    EXPECT_LT(rifle.rest_ammo, rifle.ammoPerMag);

    // Being static, the counter can be used in the handler without a capture, and it starts at
    // zero.
    static int32_t asked;
    // The handler just counts and leaves the magazine as it is, so the client waits for an answer
    // in vain.
    practice::OnCommand(Referee(), fb::CMDType::RELOAD_WEAPON, [](practice::Match&, practice::Fighter&) { ++asked; });
    // Once the button has counted down to 0, the command is repeated. After 3.5 more seconds it
    // has been sent 4 times, the first time and three repeats, and the client still waits. A
    // second later it has given up: the count is unchanged and the crosshair shows ammunition
    // again.
    Play("strike r \n wait until \"0\" in ReloadBtn within 5 \n wait 3.5");
    EXPECT_EQ(asked, 4);
    EXPECT_TRUE(InputHandler::instance().IsReloading(EReload::Person));
    Play("wait 1 \n expect CrossHairRoot/Ammo");
    EXPECT_EQ(asked, 4);
    EXPECT_FALSE(InputHandler::instance().IsReloading(EReload::Person));
}

TEST_F(HostStatus, WhoLeavesHisTitanInMidReloadCanFire) {
    constexpr int32_t titan = 7000, cannon = 7001;
    Play("give the player 13001 \n wait 1");
    // The titan exists in the client's models alone. What matters is that the ids agree: 7000 is
    // both the vehicle's key and the uid of the host's titan, and 7001 is the weapon in its slot
    // 0.
    const auto vehicle = MakeShared<FightVehiclePM>(titan);
    vehicle->weaponSlot.Add(0, MakeShared<FightVehicleWeaponPM>(0, 0, cannon));
    Models().FightScenePM()->vehicles.Add(titan, vehicle);
    Models().FightScenePM()->remotePlayers.Get(Host().entityUid)->spawnTitan->uid = titan;
    GameObject& button = engine::Play::Find("ReloadBtn");
    AddAsInTitanMatch<TitanReloadBtn>(button);

    // A reload of the titan's weapon must not count as one of the person's, as the two are tracked
    // separately.
    Bus().BroadCast(EventID::Weapon_Reload, titan, cannon);
    EXPECT_TRUE(InputHandler::instance().IsReloading(EReload::Titan));
    EXPECT_FALSE(InputHandler::instance().IsReloading(EReload::Person));
    // The host gets out before the reload is over. If the titan's reload were not ended here, it
    // would still hold up his own fire.
    Bus().BroadCast(EventID::Actor_Titan_DriveState_Update, Host().entityUid, titan, false);
    EXPECT_FALSE(InputHandler::instance().IsReloading(EReload::Titan));
}

TEST_F(HostStatus, SkillAndBuffsCountOnBehindTheBackpack) {
    Play("expect no SkillBtn/CdText \n strike v \n wait until \"15\" in SkillBtn \n expect \"8\" in BuffRoot");
    // Two icons, not three: one is the skill's own buff, the other is 21003, which is not shown a
    // second time when it is given again.
    Play("give the buff 21003 \n wait 0.2 \n give the buff 21003 \n wait 0.2 \n expect 2 times BuffRoot/Icon");
    Bus().BroadCast(EventID::PackPanel_Opened);
    Play("wait 8");
    Bus().BroadCast(EventID::PackPanel_Closed);
    // About 8.5 seconds have passed since the strike. The skill's buff of 8 seconds is over, which
    // leaves one icon, and of the 15 seconds about 6.5 remain, shown as 7. Counters that rested
    // while the backpack covered them would still show their old values.
    Play("wait 0.1 \n expect 1 times BuffRoot/Icon \n expect \"2\" in BuffRoot \n expect \"7\" in SkillBtn");
    Play("wait until no BuffRoot/Icon within 3 \n wait until no SkillBtn/CdText \n strike v \n wait until "
         "BuffRoot/Icon");
}

TEST_F(HostStatus, TheSkillIsReadyAgainAfterAStandstill) {
    Play("strike v \n wait until \"15\" in SkillBtn");
    // Two frames of 8 seconds make 16, more than the 15 the skill needs. Each stays below ten
    // seconds, so the match goes along, and it must accept the second strike.
    for (const double standstill : {8, 8}) engine::Loop::Frame(standstill);
    Play("wait 0.1 \n expect no SkillBtn/CdText \n strike v \n wait until \"15\" in SkillBtn");
    // The match on this device stands still with it after ten seconds.
    engine::Loop::Frame(60);
    // After the single frame of 60 seconds the wait is still shown, since the match did not live
    // through that time. A button that had counted all of it would offer a skill which the match
    // refuses.
    Play("wait 0.1 \n expect SkillBtn/CdText \n wait until no SkillBtn/CdText \n strike v");
    Play("wait until \"15\" in SkillBtn");
}

TEST_F(HostStatus, TheRewardOfAVideoGoesWithItsBuff) {
    constexpr int32_t reward = 21003;
    Play("give the buff 21003 \n wait 0.2");
    GameObject& bar = engine::Play::Find("BuffRoot");
    // The widget that is already there is closed and its cells are hidden, so that a second one
    // can be built in its place.
    bar.Get<BattleBuffWidget>()->Close();
    for (GameObject* cell : bar.Children()) cell->SetActive(false);
    GameObject& anew = *Templates::Clone("Exporter/UI/Battle/Prefab/Buffs", {.parent = bar.Parent().Get()});
    // A name of its own lets the paths below tell the new bar from the old one, which stays under
    // the same parent.
    anew.SetName("Rewarded");
    anew.SetLayer(bar.Layer(), true);
    // The reward has to be in the model before the widget is added, because the widget is
    // initialized right then.
    Models().FightPlayerPM()->advSupplyBuffRId = reward;
    AddAsInTitanMatch<BattleBuffWidget>(anew);
    // The buff of a reward has an icon but no time. The icon still goes when the buff itself runs
    // out.
    Play("wait 5 \n expect Rewarded/Icon \n expect no Rewarded/Time \n wait until no Rewarded/Icon");
}

TEST_F(HostStatus, TheDeadAreToldForHowLongAndByWhom) {
    // The parent of the window that holds HpWidget has the other windows as its children too. They
    // are searched for the card directly.
    const GameObject& top = *engine::Play::Find("HpWidget").GetAbove<UIWindow>()->Object().Parent();
    Ref<GameObject> card;
    // Keeps the first card found; the windows after it no longer change it.
    for (GameObject* window : top.Children()) card = card ? card : window->Child("RebornWidget");
    AddAsInTitanMatch<BattleRebornWidget>(*card);
    auto& titanFight = Referee().titanFight;
    // The titan fight has to begin before its report can be written, and the host's link has to be
    // among those it is shown to, or Tell would not reach him.
    titanFight.Begin({});
    titanFight.ShowTo(*Person().person->link);
    RemoteFightPlayerPM& killer = *practice::Stage(Referee()).Summon(practice::Stage::Role::Dummy, 10).record;
    const auto report = [&](pb::KillByType by) {
        pb::TitanKillDetailReportDTO told;
        told.set_killeruid(killer.uid);
        // Every report carries the data of the firearm and of the titan together, so the type
        // alone decides which part the card shows.
        told.set_killertype(by);
        told.set_firearmrid(76001);
        told.set_firearmlevel(3);
        told.set_titanlevel(4);
        told.set_titanskillrid(30201);
        told.set_pilotbodyslot(99); // nothing that is known
        titanFight->killDetailReport = told;
        titanFight.Tell();
        Play("wait 0.2");
    };

    Bus().BroadCast(EventID::Actor_Dead, Host().entityUid);
    report(pb::KILL_BY_PILOT_FIREARM);
    // The firearm's level 3 appears, and not the titan's 4. The armour is left out because its
    // slot, 99, is unknown.
    Play("expect \"" + killer.nickname + "\" in RebornWidget \n expect \"* Lv3\" in PlayerRoot \n expect no AmmorRoot");
    *Models().FightScenePM()->remotePlayers.Get(killer.uid)->spawnTitan = {.rid = 71001, .isActive = true};
    report(pb::KILL_BY_TITAN_SKILL);
    Play("expect no \"* Lv3\" \n expect \"* Lv4\" in TitanRoot \n expect \"Barrage\" in TitanRoot");
    // The same report is sent again after the change of language, and the level now reads St.4
    // instead of Lv4.
    SettingManager::instance().SetEnum(ESettingType::Language, I18NType::German, false);
    report(pb::KILL_BY_TITAN_SKILL);
    Play("expect \"* St.4\" in TitanRoot");

    Play("expect no \"0\" in RebornWidget");
    Bus().BroadCast(EventID::BattleInfoPanel_Opened);
    // The wait runs out while another panel covers the card. On its return the card must be at 0,
    // not at the number it had when it was covered.
    Play("wait 15");
    Bus().BroadCast(EventID::BattleInfoPanel_Closed);
    Play("wait 0.1 \n expect \"0\" in RebornWidget");
    Bus().BroadCast(EventID::Actor_Reborn, Host().entityUid);
    Play("expect no RebornWidget");
}

} // namespace
} // namespace varno
