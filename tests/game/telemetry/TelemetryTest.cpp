// What the servers hear of a player's doings.
#include "game/telemetry/JovStatisticUtil.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/settings/SettingManager.h"
#include "engine/platform/Preferences.h"
#include "game/states/GameManager.h"
#include "game/telemetry/UserStatData.h"
#include "protocol/FlatMessage.h"
#include "services/outside/StandIns.h"

#include "support/InMatch.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

#include <gmock/gmock.h>

namespace varno {
namespace {

using testing::ElementsAre, testing::IsEmpty, testing::IsSupersetOf;

// Collects the record types that reach the practice server, split by channel: checkpoints go to
// lobby, CMD3 messages to battle. Both carry the same table, so one handler reads them. Take
// empties a list as it returns it, so each check covers what was sent since the one before.
struct Telemetry : InMatch {
    using Records = std::vector<int32_t>;

    void SetUp() override {
        InMatch::SetUp();
        // What the lobby reports of its own first answers is over by then.
        Play("let matches have 0 items \n let matches have 4 players \n wait 1");
        for (const auto& [channel, records] :
             {std::pair(fb::VarnoChannel::E_CLIENT_CHECKPOINT, &lobby), std::pair(fb::VarnoChannel::E_CMD3, &battle)}) {
            // The handler copies the pointer, not the pair, since the pairs are gone after the
            // loop while the vectors live as long as the fixture.
            Practice::Server().On(channel, [records](practice::Client&, const std::string& bytes) {
                const std::span data(reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size());
                records->push_back(FlatMessage<fb::CMD3LogData>(data)->LogType());
            });
        }
    }
    static Records Take(Records& records) {
        // Records travel over a link, so those still on their way get a moment to arrive before
        // the list is swapped for an empty one.
        Play("wait 0.2");
        return std::exchange(records, {});
    }
    template<class... Args> static void Say(Event<Args...> event, Args... args) {
        EventManager::instance().BroadCast(event, args...);
    }

    Records lobby, battle;
};

TEST_F(Telemetry, InTheLobbyOnlyItsOwnRecordsLeave) {
    // A planted value that shows whether ending a fight from the lobby wipes the stored one.
    Preferences::SetInt("StatistCache", 77);
    Say(EventID::EVT_OPEN_MAIL);
    Say(EventID::EVT_SHOOT);
    Say(EventID::EVT_USE_MEDIC);
    Say(EventID::EVT_GET_TITAN_RESULT);
    Say(EventID::TFX_CLICK_RECHARGE_SHOP_UI);
    Say(EventID::TFX_CLICK_RECOMMAND_LEVELUP);
    Say(EventID::EVT_TITAN_TUTORIAL_STEP, 3);
    SettingManager& settings = SettingManager::instance();
    // The setting is turned to the opposite of what it was, so that it really changes. If it was
    // off, shoots is true and 5042 is expected, otherwise 5043.
    const bool shoots = !settings.GetBool(ESettingType::IsAutoShoot);
    settings.SetBool(ESettingType::IsAutoShoot, shoots, false);
    JovStatisticUtil::instance().EndFight(EEndFightReason::E_REASON_LEAVE_FIGHT);
    // Seven events and a setting go in, and exactly these five records may come out, in this
    // order.
    EXPECT_THAT(Take(lobby), ElementsAre(1078, 5001, 5036, 1403, shoots ? 5042 : 5043));
    EXPECT_EQ(Preferences::GetInt("StatistCache"), 77) << "he may yet return to that fight";
}

TEST_F(Telemetry, AFirstTimeIsToldOnceAFightThoughHeLeavesAndComesBack) {
    BoardThePlane();
    EXPECT_THAT(Take(battle), IsSupersetOf({pb::LOADING_END_STEP2, pb::LOADING_END_STEP9}));
    Land();
    Play("hold w for 1 \n strike escape");
    // Two rounds tell the kinds apart: the scoped hit is recorded once, the medic twice.
    for (int32_t i = 0; i < 2; ++i) {
        Say(EventID::EVT_SHOOT_WITH_SCOPE_AND_HIT);
        Say(EventID::EVT_USE_MEDIC);
    }
    EXPECT_THAT(Take(battle), ElementsAre(pb::PARACHUTE, pb::PARACHUTING_WITHIN_10_SECS, pb::PARACHUTING_LANDED,
                                          pb::PARACHUTING_WITHIN_DIST_100_METERS, pb::FIRST_TIME_MOVEMENT_BEHAVIOR,
                                          pb::SHOOT_HIT_WITH_SCOPE, pb::USE_MEDIC, pb::USE_MEDIC));

    GameManager::instance().ChangeState(EStateType::LobbyState);
    // Dropping the instance loses what it held in memory, so what was already told in this fight
    // has to be known again from the stored preferences.
    JovStatisticUtil::DestroyInstance();
    Preferences::Reload();
    Play("wait until \"Yes\" within 15 \n touch \"Yes\" \n wait until touchable JumpBtn within 30");
    Say(EventID::EVT_SHOOT_WITH_SCOPE_AND_HIT);
    Records since = Take(battle);
    // Coming back brings loading records of its own. Those from LOADING_END_STEP1 upwards and the
    // reconnect are taken out, and a repeated scoped hit would be left over.
    std::erase_if(since, [](int32_t record) { return record >= pb::LOADING_END_STEP1; });
    std::erase(since, pb::LOADING_RECONNECT_SUCCESS);
    EXPECT_THAT(since, IsEmpty());

    Take(lobby);
    // The time is in milliseconds: 300'000 is 300 seconds, which falls within the 540 of the
    // expected record.
    JovStatisticUtil::instance().SetBattleElapsedTime(300'000);
    GiveUp();
    EXPECT_THAT(Take(lobby),
                IsSupersetOf({pb::FORCE_LEAVE_FIGHT_FROM_SUPPORT_PANEL, pb::RETURN_LOBBY_WITHIN_540_SECS}));
}

TEST(FightCache, IgnoresAPointThatCannotBeRead) {
    FightCache cache;
    // False means that nothing was kept for this fight. The later objects open the same one and
    // get true, with the landed point that this one stored.
    EXPECT_FALSE(cache.Open("1"));
    cache.SetLandedPoint({1.5f, -2, 3000.25f});
    // In turn: decimal commas, a part too few, no numbers, a number that is not finite, and empty
    // parts. Each must give the zero point and leave the landed point beside it intact.
    for (const char* damaged : {"1,5:2,5:3", "1:2", "a:b:c", "nan:0:0", "::"}) {
        Preferences::SetString("StatistCache_parachutePoint", damaged);
        FightCache again;
        EXPECT_TRUE(again.Open("1"));
        EXPECT_EQ(again.landedPoint(), cache.landedPoint());
        EXPECT_EQ(again.parachutePos(), Vec3(0)) << damaged;
    }
}

TEST_F(Telemetry, ASecondBeginningLeavesOneSampler) {
    BoardThePlane();
    UserStatData::sfFPS = 30;
    // The match is already under way here, so this beginning comes on top of a running one.
    UserStatData::instance().Begin();
    Play("wait 5.5");
    UserStatData::instance().Upload();
    // Only the newest report is looked at, and the $ makes 4 its very last character.
    EXPECT_THAT(StandIns::Record().back(), testing::ContainsRegex("PingTime.*4$"));
}

TEST_F(Telemetry, AMatchThatWasGivenUpSendsNoMoreTimedReports) {
    BoardThePlane();
    // The long wait gives a timer that outlived the match time to fire. The check covers the whole
    // record, so the four seconds before giving up must not send such a report either.
    Play("wait 4 \n play tests/journeys/steps/give-up.play \n wait 60");
    EXPECT_THAT(StandIns::Record(), testing::Not(testing::Contains(testing::HasSubstr("Ping1"))));
}

} // namespace
} // namespace varno
