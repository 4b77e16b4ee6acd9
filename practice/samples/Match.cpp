/*
 * Sets up a match that is already running. The search and the player's own fighting state go into
 * the account, replacing what was there, while the scene, the zones and the titan fight stay in
 * SampleMatch. The parts refer to each other by uids written out by hand, so a change to one has
 * to be followed through the others. account.player must be filled first, as its uid, agent,
 * nickname and nation are used.
 */
#include "practice/samples/Samples.h"

#include <fmt/core.h>

namespace practice {

SampleMatch::SampleMatch(Account& account) {
    // The reference stays good throughout, because account.player is not assigned here.
    const PlayerPM& player = *account.player.operator->();
    // The scene uid and the fight mode are the same as in the fight below.
    account.search = MatchScenePM{.sceneUId = 1, .fightMode = pb::SOLO, .countdown = 20};

    // There are two players, the account's own and number 12, and the aoi list, objIDMap and the
    // counts of 2 all agree with that; the account's uid must therefore not be 12. The own player
    // stands exactly on playerSpawnPoint. Item 201 names item 202 in bulletUIds, and the two lie
    // one unit apart.
    fight = FightScenePM{
        .sceneUId = 1,
        .aoi = std::vector{player.uid, 12},
        .remotePlayers = ByKey<RemoteFightPlayerPM>({
            {
                .uid = player.uid,
                .rid = player.equipAgent,
                .playerState = 1, // on foot
                .equipmentSlot = ByKey<EquipmentPM>({{1, 12001}}),
                .activeWeaponSlot = 1,
                .weaponSlot = ByKey<WeaponPM>({{.slotType = 1,
                                                .uid = 101,
                                                .rid = 13001,
                                                .rest_ammo = 30,
                                                .total_ammo = 60,
                                                .ammoPerMag = 30,
                                                .slots = ByKey<WeaponAccessoriesPM>({{1, 14001}})}}),
                .nickname = player.nickname,
                .hp = 100,
                .maxHp = 100,
                .nation = player.nation,
                .gameStatus = 1,
                .pos = Vec3(120, 4, 80),
                .supervisor = 1,
            },
            {
                .uid = 12,
                .rid = 41002,
                .playerState = 1,
                .nickname = "Ines",
                .hp = 80,
                .maxHp = 100,
                .nation = 35002,
                .gameStatus = 1,
                .pos = Vec3(150, 4, 95),
                .supervisor = 1,
                .aiRId = 1,
            },
        }),
        .spawnItems = ByKey<SpawnItemPM>({
            {.uid = 201, .rid = 13003, .count = 1, .pos = Vec3(124, 4, 82), .bulletUIds = std::vector{202}},
            {.uid = 202, .rid = 11001, .count = 60, .pos = Vec3(125, 4, 82)},
            {.uid = 203, .rid = 15001, .count = 2},
        }),
        .doors = {{301, 0}, {302, 1}},
        .playerSpawnPoint = Vec3(120, 4, 80),
        .sceneStatus = 2, // running
        .loadingEndPlayerCount = 2,
        .spawnParcels = ByKey<SpawnParcelPM>({
            {.uid = 401, .rid = 16001, .items = ByKey<ParcelItemPM>({{402, 15002, 1}}), .pos = Vec3(140, 4, 60)},
        }),
        .fightMode = pb::SOLO,
        .remainPlayer = 2,
        .battleConf = Text<pb::BattleConfDTO>("tickInterval: 30 interpoTime: 100 c_walk_speed: 2 c_run_speed: 5"),
        .sceneUUId = "1000001",
        .totalRank = 2,
        .isHostPlayerSpawned = true,
        .vehicles = ByKey<FightVehiclePM>({
            {.uid = 501,
             .rid = 17001,
             .hp = 1000,
             .max_hp = 1000,
             .gasAmount = 60,
             .passengers = ByKey<FightVehicleSeatPM>({{1}, {2}}),
             .pos = Vec3(110, 4, 70)},
        }),
        .mapUrl = 100001,
        .objIDMap = {{1, player.uid}, {2, 12}},
    };

    // The same player as in remotePlayers, with equal uid and rid. teamMembers holds nobody else,
    // which fits the first of the teams below.
    account.fightPlayer = FightPlayerPM{
        .uid = player.uid,
        .rid = player.equipAgent,
        .backpack = MakeShared<BackpackPM>(100.0f, 14.0f, ByKey<ItemPM>({{11001, 11001, 60}, {15001, 15001, 2}})),
        .moveVelocity = 5,
        .moveVelocityModify = 1,
        .teamMembers = std::vector{player.uid},
    };

    // The plane crosses the map diagonally at a constant height of 300. The forced jump lies on
    // that line: from -1500 to 1200 is 2700 of 3000 units, or 90 percent of the way. Moving either
    // end means moving this point too.
    zones = VarnoScenePM{
        .safeZoneStep = Text<pb::SafeZoneStepDTO>("safeZoneStep: 1 safeZoneCenterX: 200 safeZoneCenterY: 100"),
        .allowParachute = true,
        .planeStartPos = Vec3(-1500, 300, -1500),
        .planeEndPos = Vec3(1500, 300, 1500),
        .forceParachutePos = Vec3(1200, 300, 1200),
    };

    // Doubled braces come out of fmt as single ones, so uid 7 gives "teams { member: 7 } teams {
    // teamIndex: 1 member: 12 }". The first team leaves its index unset.
    const std::string teams = fmt::format("teams {{ member: {} }} teams {{ teamIndex: 1 member: 12 }}", player.uid);
    // Members that are not named keep their defaults, such as the progress of the first
    // stronghold.
    titanFight = TitanScenePM{
        .fightCountdown = 600,
        .teamData = Text<pb::TitanTeamDataDTO>(teams.c_str()),
        .strongHolds =
            ByKey<StrongHoldPM>({{.uid = 1, .status = -1}, {.uid = 2, .status = 1, .currentTeamBProgress = 1}}),
    };
}

} // namespace practice
