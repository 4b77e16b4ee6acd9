/*
 * Gives an account its player and the pilot's belongings. AddPlayer replaces both models whole,
 * and AddCareer then changes single fields of the player, so it must run second or its changes are
 * lost. What is worn or mounted is named by rid in the player but by uid in the pilot, where the
 * SampleUid constants tie each slot to the record it means.
 */
#include "practice/Calendar.h"
#include "practice/Words.h"
#include "practice/samples/Samples.h"

namespace practice {

namespace {

// The client looks owned things up by uid alone, and keeps uids and rids in one list: so no two are alike, and none is
// a rid.
enum SampleUid : int32_t {
    // The names count up from here, so SpareChips is 50'000'011 and the spare chips use the uids
    // up to 50'000'018. A new name belongs before SpareChips; after it, it would get the uid of
    // the second spare chip.
    Titan1 = 50'000'001,
    Titan2,
    TitanWeapon1,
    TitanWeapon2,
    TitanWeapon3,
    PilotWeapon1,
    PilotWeapon2,
    Armour,
    AttackChip,
    DefenceChip,
    SpareChips // and the next ones
};

} // namespace

void AddPlayer(Account& account, int32_t userId) {
    // Whatever is equipped must also be in the matching list of owned things, as hat 39002 is in
    // ownedHat. The refresh time for signing in rounds up to the next whole day: 100000 seconds
    // give (1 + 1) * 86400 = 172800, and exactly on a day's start it is the following one, so it
    // lies always ahead. The exchange rate is stored as serialized bytes, unlike zoneStatus, which
    // stays a message.
    account.player = PlayerPM{
        .uid = userId,
        .nickname = "Robin",
        .cash1 = 500,
        .cash2 = 12000,
        .equipHat = 39002,
        .equipBackpack = 40001,
        .ownedHat = {{39001, 1}, {39002, 1}},
        .ownedBackpack = {{40001, 1}},
        .bestHat = 39002,
        .bestBackpack = 40001,
        .level = 7,
        .exp = 350,
        .hatLevel = 1,
        .backpackLevel = 1,
        .chipMap = {{74001, 12}},
        .signRewardFreshTime = (SecondsNow() / 86400 + 1) * 86400,
        .signRewardRecord = 1,
        .dailyFreshTime = 6 * 3600,
        .dailyTasks = ByKey<DailyTaskPM>({{.taskRId = 1}, {.taskRId = 2}, {.taskRId = 3}}),
        .agents = std::vector{41001, 41002},
        .equipAgent = 41001,
        .skills = std::vector{30001, 30002, 30003},
        .equipSkill = 30001,
        .status = 1, // in the lobby
        .nation = 35001,
        .zone = pb::GE,
        .zoneStatus = Text<pb::ZoneStatusDataListDTO>(
            "zones { zoneType: GE onlineCount: 1200 isTeam2Open: true isTeam4Open: true }"
            "zones { zoneType: US onlineCount: 300 isTeam4Open: true }"),
        .zoneSelectToggle = true,
        .confirmGDRP = true,
        .exchangeRate = Text<pb::ExchangeRateDTO>("cash1ExchangeToCash2Rate: 20 timeRates { maxTime: -1 price: 1 }")
                            ->SerializeAsString(),
        .challengeStartTimeSecond = -1,
        .challengeTasks = ByKey<ChallengeTaskPM>({{.taskRId = 1}, {.taskRId = 2}}),
    };

    // Slots and mainboards hold uids, and the lists further down say what each one is: AttackChip
    // on the first mainboard is the chip with rid 73001. A uid in a slot therefore needs its
    // record in the list. Mainboard uids run on from 1 to 4 across both titans, so the second
    // titan's active one is 3. Chips may share a rid, as the two with 73006 do, and differ by uid
    // alone. The entry in chips repeats the player's chipMap.
    account.pilot = PilotPM{
        .firearmSlot1 = PilotWeapon1,
        .firearmSlot2 = PilotWeapon2,
        .bodySlot = Armour,
        .activeTitan = Titan1,
        .titans = ByKey<PilotTitanPM>({
            {.uid = Titan1,
             .rid = 71001,
             .level = 3,
             .firearmSlot1 = TitanWeapon1,
             .firearmSlot2 = TitanWeapon2,
             .activeMainboard = 1,
             .mainboards = ByKey<PilotTitanChipMainboardPM>({
                 {.uid = 1,
                  .name = Worded(Words::FirstPage),
                  .attackChips = std::vector<int32_t>{AttackChip},
                  .defenceChips = std::vector<int32_t>{DefenceChip}},
                 {.uid = 2, .name = Worded(Words::SecondPage)},
             })},
            {.uid = Titan2,
             .rid = 71002,
             .level = 1,
             .firearmSlot1 = TitanWeapon3,
             .activeMainboard = 3,
             .mainboards = ByKey<PilotTitanChipMainboardPM>(
                 {{.uid = 3, .name = Worded(Words::ScoutsPage)}, {.uid = 4, .name = Worded(Words::GuardsPage)}})},
        }),
        .pilotFirearms = ByKey<PilotFirearmPM>({{PilotWeapon1, 76001, 2}, {PilotWeapon2, 76003, 1}}),
        .equipments = ByKey<PilotEquipmentPM>({{Armour, 77001, 1}}),
        .titanFirearms =
            ByKey<PilotTitanFirearmPM>({{TitanWeapon1, 72100, 2}, {TitanWeapon2, 72002, 1}, {TitanWeapon3, 72001, 1}}),
        .titanChips = ByKey<PilotTitanChipPM>({
            {AttackChip, 73001, 40},
            {DefenceChip, 73003},
            {SpareChips, 73002},
            {SpareChips + 1, 73004},
            {SpareChips + 2, 73006},
            {SpareChips + 3, 73006},
            {SpareChips + 4, 73007, 250},
            {SpareChips + 5, 73003},
            {SpareChips + 6, 73005},
            {SpareChips + 7, 73005},
        }),
        .accItems = {{75001, 3}, {75002, 1}},
        .chips = {{74001, 12}},
    };
}

void AddCareer(Account& account) {
    // Changes the player in place, so everything that AddPlayer set and that is not named here
    // stays.
    PlayerPM& player = *account.player;
    player.signRewardRecord = 2;
    player.weeklyActivity = 40;
    player.dailyActivity = 20;
    player.soloStat = Text<pb::VarnoStatDTO>("fightCount: 20 killCount: 31 deadCount: 18 winCount: 2 top10Count: 9");
    player.team2Stat = Text<pb::VarnoStatDTO>("fightCount: 4 killCount: 5 deadCount: 4");
    // The sum of the two above: 20 + 4 fights, 31 + 5 kills and 18 + 4 deaths give 24, 36 and 22.
    // Change them together.
    player.oldStat = Text<pb::VarnoStatDTO>("fightCount: 24 killCount: 36 deadCount: 22 winCount: 2 top10Count: 9");
    // The total has to match its parts: 260 + 420 + 160 = 840.
    player.titanStat = Text<pb::TitanStatDTO>(
        "fightCount: 6 killCount: 14 deadCount: 4 winCount: 3 mvpCount: 1 topKeepKill: 4 weaknessDamage: 5200 "
        "pilotKillScore: 260 titanKillScore: 420 strongHoldScore: 160 totalScore: 840 "
        "pilotKillerRank: 3 titanKillerRank: 2 weaknessDamageRank: 6 totalDamageRank: 4 KDRank: 5");
}

} // namespace practice
