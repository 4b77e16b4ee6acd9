// What a match tells the player in passing: deaths, loot, the zone, signals and refusals.
#include "battle/EBattleSceneMsgType.h"
#include "battle/player/FakePlayerManager.h"
#include "battle/signal/SignalTypes.h"
#include "core/events/EventManager.h"
#include "engine/ui/Text.h"
#include "game/commands/WrongNotice.h"
#include "hud/notices/BattleKillNotifyInfo.h"
#include "hud/notices/TitanNotices.h"
#include "hud/panel/BattleTopText.h"
#include "practice/match/rules/fighting/Damage.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/UIWindow.h"

#include "support/Armed.h"

#include "varno_pb.pb.h"

#include <fmt/format.h>

namespace varno {
namespace {

// Drives a match with an armed player and reads the short messages it puts on the screen. Report
// writes a death into the referee's fight and sends it as news, and NewestKill reads the line that
// comes of it; the other tests broadcast events or let the script give, use and hurt, and look for
// the words. Messages go away after some seconds. Before a check that nothing was said, the
// scripts wait that out where an earlier message could be mistaken for a new one.
struct Notices : Armed {
    static EventManager& Bus() { return EventManager::instance(); }
    static practice::Fighter& Enemy() { return practice::Stage(Referee()).EnemyOf(Person()); }
    static void Report(int32_t killer, int32_t victim, pb::KillByType type, int32_t weapon, bool isHead) {
        pb::KillReportDTO report;
        report.set_killer(killer);
        report.set_deadman(victim);
        report.set_killby(type);
        report.set_weapon(weapon);
        report.set_ishithead(isHead);
        Referee().fight->killReport = report;
        Referee().news.OfScene(Referee().fight->killReport);
        Play("wait 0.4");
    }
    // The texts of the newest line, and the names of its pictures.
    static std::string NewestKill() {
        std::string line;
        // Child 0 is the newest line. Parts that are switched off do not count, so a picture that
        // is merely hidden in its cell is not reported. A text gives its words and a picture its
        // name, as in [WeaponImage].
        for (GameObject* part : engine::Play::Find("NotifyRoot").ChildAt(0).Children()) {
            const Ref<Text> text = part->Get<Text>();
            if (part->Active() && !part->Name().ends_with("FlagImage"))
                line += "[" + (text ? text->String() : part->Name()) + "]";
        }
        return line;
    }
};

TEST_F(Notices, EachDeathHasItsLineAndLeavesNothingInTheCellForTheNext) {
    const int32_t host = Host().entityUid, enemy = Enemy().Uid(), nobody = 424242;
    const std::string name = Enemy().record->nickname;
    const struct {
        int32_t killer;
        pb::KillByType type;
        int32_t weapon;
        std::string line;
    } deaths[] = {
        {host, pb::KILL_BY_WEAPON, rifle, "[Robin][WeaponImage][HeadObj][" + name + "]"},
        {host, pb::KILL_BY_DYING, rifle, "[Robin][WeaponImage][HeadObj][" + name + "]"},
        {host, pb::KILL_BY_VEHICLE_HIT, 0, "[Robin][WeaponImage][" + name + "]"},
        {nobody, pb::KILL_BY_EXPLOSION, -5, "[HeadObj][" + name + "]"},
        {host, pb::KILL_BY_DYING, 0, "[" + name + " died outside the zone]"},
        {0, pb::KILL_BY_VEHICLE_LEAVE, 0, "[" + name + " fell too far]"},
        {0, pb::KILL_BY_BOMB_ZONE, 0, "[" + name + " was hit by a bomb]"},
        // These have none, so that of the bomb is still the newest.
        {host, pb::KILL_BY_TITAN_FIREARM, 76001, "[" + name + " was hit by a bomb]"},
        {host, pb::KILL_BY_PILOT_FIREARM, 76001, "[" + name + " was hit by a bomb]"},
        {host, pb::KILL_BY_WEAPON, rifle, "[Robin][WeaponImage][HeadObj][" + name + "]"},
    };
    for (const auto& [killer, type, weapon, line] : deaths) {
        // The head shot is reported for each row, but the line of the run-over enemy has no
        // HeadObj: the kind of death decides whether it is shown. The order of the rows matters
        // too, since the last one repeats the first after lines of mere words, when the pictures
        // have to come back.
        Report(killer, enemy, type, weapon, true);
        EXPECT_EQ(NewestKill(), line);
    }
    // Eight of the ten reports made a line, and four of these are left here.
    Play("expect 4 times NotifyRoot/OriginNameText \n wait 6 \n expect no NotifyRoot/OriginNameText");
}

TEST_F(Notices, KillsAreCountedAndInventedPlayersDieByARealWeapon) {
    const int32_t alive = Referee().fight->remainPlayer;
    Play("kill an enemy by the player \n wait 0.3 \n expect \"1\" in KillNotify \n expect \"1\" in Killed");
    Play("expect heard \"Notices/kill\"");
    // The event carries no number, so the manager must hold the new one before it is broadcast.
    FakePlayerManager::instance().miRemain = 7;
    Bus().BroadCast(EventID::Battle_FakeRemainUpdate);
    // One real player has died and seven invented ones remain: from 50 alive the screen goes to 50
    // - 1 + 7 = 56.
    Play(fmt::format("expect \"{}\" in Alive", alive - 1 + 7));

    const BroadCastCtx kill{.miKillType = pb::KILL_BY_WEAPON};
    const FakePlayer attacker{0, "Ash", 0}, victim{1, "Birch", 0};
    BattleKillNotifyInfo info;
    // Neither invented player brings a weapon of his own; Adapt finds one among those that the
    // real players carry, as the loop below shows by taking them away.
    ASSERT_TRUE(info.Adapt(kill, &attacker, &victim));
    EXPECT_TRUE(info.notifyStr.starts_with("Ash took out Birch with ")) << info.notifyStr;
    EXPECT_TRUE(info.weaponSprite);
    for (const auto& [uid, player] : Models().FightScenePM()->remotePlayers) {
        // The slots stay but their rid is 0, so there is no weapon left to name and Adapt must
        // refuse.
        for (const auto& [slot, weapon] : player->weaponSlot) weapon->rid = 0;
    }
    EXPECT_FALSE(info.Adapt(kill, &attacker, &victim));
}

TEST_F(Notices, WhatHeGainsIsAnnouncedAndWhatHeUsesUpIsNot) {
    // The wait of 6 seconds lets the messages about gains go. Only then do shooting, reloading and
    // throwing follow, so any text still found would have come from using things up.
    Play(R"(give the player 13001
            wait until "Taken: Rook" in PickNotify
            give the player 60 of 11004
            wait until "60 × 5.56 mm rounds" in PickNotify
            give the player 30 of 11004
            wait until "30 × 5.56 mm rounds" in PickNotify
            lay 14003
            wait 1
            strike e
            wait until "* fitted to Rook" in PickNotify
            give the player 2 of 19001
            wait 6
            touch ShootBtn for 0.3
            touch ReloadBtn
            wait until the magazine holds 30
            expect no PickNotify/NotifyText
            expect heard "Notices/picked"
            strike g
            wait until the player holds 19001
            wait 1
            touch ShootJoystick/OuterCircle
            wait until the player has 1 of 19001
            wait 0.5
            expect no PickNotify/NotifyText)");

    // Cartridges that come along with a weapon are no news, once.
    Bus().BroadCast(EventID::Send_Pick_Parcel_Item, 1, 2, rifle);
    // The 20 rounds right after the event are passed over in silence, and the next 10 are
    // announced again.
    Play(R"(give the player 20 of 11004
            wait 0.5
            expect no PickNotify/NotifyText
            give the player 10 of 11004
            wait until "10 × *" in PickNotify)");
}

TEST_F(Notices, TheZoneSignalsRefusalsAndHealingAreTold) {
    // Stage 2 around 10 ahead has him within the next zone, stage 5 around 400 ahead does not. The
    // danger background comes with the message about shrinking and must be gone when the next one
    // is shown.
    Play(R"(let the zone reach stage 2 around 10 ahead
            wait 0.5
            expect no "You are outside*"
            let the zone shrink
            wait until "The zone is shrinking!"
            expect PoiNotify/DangerBgTrans
            let the zone reach stage 5 around 400 ahead
            wait until "You are outside the next safe zone"
            expect no PoiNotify/DangerBgTrans
            let the zone reach stage 2 around 10 ahead
            let an air drop fall 12 ahead
            wait until "Supplies are dropping*" within 15)");

    Bus().BroadCast(EventID::BattleTeamNotify, ESignalMarkType::Item, Host().entityUid, rifle);
    WrongNotice::UnableToAct();
    // The wait at the end empties the panel, or the check below for no text at all would find
    // these two messages.
    Play("wait 0.2 \n expect \"Robin has found: Rook\" \n expect WrongNotify/NotifyText \n wait 5");

    // What nobody knows, and an error that is the message box's.
    Bus().BroadCast(EventID::BattleTeamNotify, ESignalMarkType(77), -1, -1);
    Bus().BroadCast(EventID::BattleSceneNotify, EBattleSceneMsgType(77));
    for (const int32_t error : {-1, 2005}) Bus().BroadCast(EventID::BattleWrongNotify, error);
    Play("wait 0.5 \n expect no BattleTopPanel/NotifyText");

    Play(R"(hurt the player by 40
            give the player 15002
            wait 0.5
            strike h
            wait until RecoverNotify/NotifyText)");
}

TEST_F(Notices, OfTitanMatchesTellOfFeatsInWordsAndPoints) {
    GameObject& panel = engine::Play::Find("BattleTopPanel");
    const Ref<UIWindow> window = panel.Get<UIWindow>();
    int32_t& mode = Models().FightScenePM()->fightMode;
    // The widgets are initialized while the model says that this is a titan match, and the real
    // mode is put back afterwards. Since mode refers to the model's own field, both writes take
    // effect there.
    const int32_t real = std::exchange(mode, static_cast<int32_t>(pb::TITAN_TEAM));
    engine::Play::Find("TitanSceneNotify").Add<BattleTitanSceneNotifyWidget>().Initialize(window);
    engine::Play::Find("TitanKillNotify").Add<BattleTitanKillNotifyWidget>().Initialize(window);
    engine::Play::Find("TitanScoreNotify").Add<BattleTitanScoreNotifyWidget>().Initialize(window);
    mode = real;

    Bus().BroadCast(EventID::BattleTitanSceneNotify, ETitanSceneMsgType::TitanReady);
    // The enemy's count rises just as the host's does below, but only the host's may bring a
    // message and points.
    ++Enemy().record->killTitanCount;
    Referee().news.OfPlayer(Enemy().Uid());
    Play("wait 0.5 \n expect \"Your titan is ready\" \n expect no TitanKillNotify/NotifyText");
    ++Person().record->killTitanCount;
    Referee().news.OfPlayer(Host().entityUid);
    Play("wait 0.5 \n expect \"Titan destroyed\" \n expect \"Score +*\"");

    EXPECT_EQ(BattleTopText::ShowActor(Host().entityUid), fmt::format("Robin:{}", Host().entityOid));
    // A uid that belongs to nobody is printed as the plain number.
    EXPECT_EQ(BattleTopText::ShowActor(-3), "-3");
}

} // namespace
} // namespace varno
