/*
 * Builds the first state of a match from the waiting parties. The constructor sorts the parties
 * into teams, fills these up with strangers, adds whole teams of strangers until the wanted number
 * is reached, and derives the scene's totals from the result. Each fighter goes through Enrol,
 * which makes the public record and assigns the next objID, so the order of enrolment decides the
 * objIDs. Only members who are not made up also get a FightPlayerPM of their own. EnrolSubstitute
 * adds to a finished scene later and relies on the same numbering.
 */
#include "practice/match/Roster.h"

#include "practice/Account.h"
#include "practice/lobby/MadeUpPlayers.h"
#include "practice/match/arena/Arena.h"

#include "data/Outfit.h"
#include "data/StaticDataManager.h"
#include "engine/time/Random.h"

#include "battle_generated.h"
#include "common_generated.h"
#include "economy_generated.h"
#include "titan_generated.h"
#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

namespace practice {

namespace {

constexpr int32_t island = 100001, shootingRange = 100004;
// Above those of all accounts.
constexpr int32_t firstStrangerUid = 2'000'000'000;

// Rounds before it converts, so 1.2346 becomes 1235 and not 1234.
int32_t Thousandths(float value) { return ToInteger<int32_t>(std::round(value * 1000)); }

// Speeds, heights and impulses go out as whole thousandths, but the delay of remote players is
// passed on unscaled.
pb::BattleConfDTO BattleConf() {
    const Row<fbs::FightConfig> config = StaticDataManager::instance().GetFightSceneConfig();
    const Row pilot = config->PlayerInitData();
    pb::BattleConfDTO conf;
    conf.set_tickinterval(30);
    conf.set_interpotime(config->RemotePlayerDelay());
    conf.set_c_walk_speed(Thousandths(pilot->CWalkSpeed()));
    conf.set_c_run_speed(Thousandths(pilot->CRunSpeed()));
    conf.set_c_sprint_speed(Thousandths(pilot->CSprintSpeed()));
    conf.set_c_crouch_speed(Thousandths(pilot->CCrouchSpeed()));
    conf.set_c_grovel_speed(Thousandths(pilot->CGrovelSpeed()));
    conf.set_c_swim_forward_speed(Thousandths(pilot->CSwimForwardSpeed()));
    conf.set_c_swim_backward_speed(Thousandths(pilot->CSwimBackwardSpeed()));
    conf.set_c_swim_horizontal_speed(Thousandths(pilot->CSwimHorizontalSpeed()));
    conf.set_c_victim_move_speed(Thousandths(pilot->CVictimMoveSpeed()));
    conf.set_c_shoot_stand_height(Thousandths(pilot->ShootStandHeight()));
    conf.set_c_shoot_crouch_height(Thousandths(pilot->ShootCrouchHeight()));
    conf.set_c_shoot_grovel_height(Thousandths(pilot->ShootGrovelHeight()));
    conf.set_c_jump_impluse(Thousandths(config->ClientJumpImpluse()));
    conf.set_c_anti_jump_impluse(Thousandths(config->ClientAntiJumpImpluse()));
    conf.set_c_sprint_jump_impluse(Thousandths(config->ClientSprintJumpImpluse()));
    conf.set_c_swim_height(Thousandths(config->SwimHeight()));
    return conf;
}

// Unarmed, unhurt and still aboard.
RemoteFightPlayerPM& Enrol(FightScenePM& scene, int32_t uid, int32_t agent, int32_t teamIndex) {
    const Row pilot = StaticDataManager::instance().GetFightSceneConfig()->PlayerInitData();
    auto player = MakeShared<RemoteFightPlayerPM>(RemoteFightPlayerPM{
        .uid = uid,
        .rid = agent,
        .playerState = static_cast<int32_t>(fb::PlayerState::PLAYER_ST_STAND),
        .hp = pilot->CInitHp(),
        .maxHp = pilot->CMaxHp(),
        .parachuteRId = 38001,
        .parachuteBaseRId = 37001,
        .footstep_VolumeModifier = 1,
        .myTeamIndex = teamIndex,
    });
    // The slots exist from the start, even with nothing in them, so that later code finds a record
    // in each. Equipment type 0 gets none.
    for (int32_t slot = 0; slot <= 4; ++slot) player->weaponSlot.Add(slot, MakeShared<WeaponPM>(slot));
    for (const fb::EquipmentType type : fb::EnumValuesEquipmentType()) {
        const auto slot = static_cast<int32_t>(type);
        if (slot != 0) player->equipmentSlot.Add(slot, MakeShared<EquipmentPM>(slot));
    }
    scene.remotePlayers.Add(uid, player);
    // The record has to be added first: the count then includes it, and the first fighter gets
    // objID 1. The key is a single byte, so 255 is the last that fits; a 256th would wrap to 0.
    scene.objIDMap.Add(static_cast<uint8_t>(scene.remotePlayers.Count()), uid);
    return *player;
}

// Takes looks and skill from the account. Strangers get no hat or backpack, since EnrolStranger
// leaves those fields as Enrol made them.
void EnrolMember(FightScenePM& scene, Account& member, int32_t teamIndex) {
    RemoteFightPlayerPM& player = Enrol(scene, member.player->uid, member.player->equipAgent, teamIndex);
    player.nickname = member.player->nickname;
    player.nation = member.player->nation;
    player.hatRId = member.player->equipHat;
    player.backpackRId = member.player->equipBackpack;
    player.carriedSkillRId = member.player->equipSkill;
}

// The number makes the uid, so it must not occur twice in a scene. It also picks agent and name by
// remainder: with 10 names, strangers 3 and 13 share one. The nation comes from the shared
// generator and does not follow the match's seed.
void EnrolStranger(FightScenePM& scene, int32_t number, int32_t teamIndex) {
    const StaticDataManager& data = StaticDataManager::instance();
    std::vector<Row<fbs::Agent>> agents;
    for (const auto& [rid, agent] : data.getAgentMap()) agents.push_back(agent);
    // The divisor is at least 1, so an empty table does not divide by zero; at() then throws
    // instead.
    const Row<fbs::Agent> agent = agents.at(static_cast<size_t>(number) % std::max<size_t>(agents.size(), 1));
    RemoteFightPlayerPM& player = Enrol(scene, firstStrangerUid + number, agent->Rid(), teamIndex);

    const auto& names = Each(data.GetAIPlayerName()->Nickname());
    const auto& nations = Each(data.GetAIPlayerName()->Nation());
    if (names.size() > 0) player.nickname = TextOf(names[static_cast<uint32_t>(number) % names.size()]);
    if (nations.size() > 0) player.nation = nations[Random::Shared().Int(0, static_cast<int32_t>(nations.size()))];
    if (Each(agent->Skill()).size() > 0) player.carriedSkillRId = Each(agent->Skill())[0];
}

} // namespace

bool HasTwoSides(int32_t mode) { return mode == pb::TITAN_TEAM || mode == pb::TITAN_STRONGHOLD; }

// The constructor does not ask this for modes with two sides; there a team is half of the players.
size_t LargestTeamFor(pb::FightMode mode) {
    return mode == pb::TEAM_4 || mode == pb::TITAN_TEAM ? 4 : mode == pb::TEAM_2 ? 2 : 1;
}

// The count before enrolment serves as the stranger's number. It is free as long as no record is
// taken out, because earlier numbers are all below it: with 8 enrolled, the new one is number 8
// and his objID is 9.
uint8_t EnrolSubstitute(FightScenePM& scene, int32_t teamIndex) {
    EnrolStranger(scene, static_cast<int32_t>(scene.remotePlayers.Count()), teamIndex);
    return static_cast<uint8_t>(scene.remotePlayers.Count());
}

Roster::Roster(const std::vector<Party>& parties, int32_t mode, int32_t players, int32_t sceneUId) {
    const auto& arenas = Each(Arena::ConfigOf(mode)->ActiveScenes());
    // The first active scene of the mode wins; the two fixed maps are used only when there is
    // none. With sceneUId 7 the sceneUUId reads "1000007".
    scene = {.sceneUId = sceneUId,
             .sceneStatus = static_cast<int32_t>(fb::SceneState::LOADING),
             .fightMode = mode,
             .battleConf = BattleConf(),
             .sceneUUId = std::to_string(1'000'000 + sceneUId),
             .mapUrl = arenas.size() > 0          ? arenas[0]
                       : mode == pb::NEWBIE_GUIDE ? shootingRange
                                                  : island};

    const bool hasTwoSides = HasTwoSides(mode);
    // This is a divisor further down, so a match with two sides needs at least 2 players.
    const auto teamSize =
        static_cast<size_t>(hasTwoSides ? players / 2 : LargestTeamFor(static_cast<pb::FightMode>(mode)));
    std::vector<Party> teams;
    for (const Party& party : parties) {
        // With two sides, the first two parties open a team each and later ones join the smaller,
        // or the first if both are equal: parties of 3, 1 and 2 become 3 and 1 + 2. A lone party
        // opens just one team, and the strangers form the other side.
        if (!hasTwoSides || teams.size() < 2) teams.emplace_back();
        Party& team = hasTwoSides ? *std::ranges::min_element(teams, {}, &Party::size) : teams.back();
        team.insert(team.end(), party.begin(), party.end());
    }

    int32_t strangers = std::min(players, 255);
    // A short team counts at its full size because it is filled up below; an oversized one counts
    // as it is. In a TEAM_4 match for 24, a lone party of 2 takes 4 places and leaves 20
    // strangers. If the teams already exceed the limit, the result is raised to 0.
    for (const Party& team : teams) strangers -= static_cast<int32_t>(std::max(team.size(), teamSize));
    strangers = std::max(strangers, 0);
    std::vector<std::vector<int32_t>> mates(teams.size());
    // Fillers are numbered after the strangers who form teams of their own, so no uid is given
    // twice. With 20 such strangers, the first filler is number 20.
    for (int32_t index = 0, filler = strangers; index < std::ssize(teams); ++index) {
        for (Account* member : teams[index]) {
            EnrolMember(scene, *member, index);
            mates[index].push_back(member->player->uid);
        }
        for (; mates[index].size() < teamSize; ++filler) {
            EnrolStranger(scene, filler, index);
            mates[index].push_back(firstStrangerUid + filler);
        }
    }
    const auto teamsOfPeople = static_cast<int32_t>(teams.size());
    // Whole teams of strangers follow the teams of people: with one of those and a size of 4,
    // strangers 0 to 3 are team 1 and 4 to 7 are team 2.
    for (int32_t i = 0; i < strangers; ++i) EnrolStranger(scene, i, teamsOfPeople + i / static_cast<int32_t>(teamSize));

    std::vector<int32_t> everybody;
    for (const auto& [uid, each] : scene.remotePlayers) everybody.push_back(uid);
    scene.aoi = everybody;
    scene.remainPlayer = static_cast<int32_t>(everybody.size());
    // Rounds up, so that a last team that is not full counts too: 18 strangers in fours are (18 +
    // 3) / 4 = 5 teams.
    scene.totalRank = teamsOfPeople + (strangers + static_cast<int32_t>(teamSize) - 1) / static_cast<int32_t>(teamSize);

    const Row pilot = StaticDataManager::instance().GetFightSceneConfig()->PlayerInitData();
    for (size_t index = 0; index < teams.size(); ++index) {
        for (Account* member : teams[index]) {
            // Made-up members are in the scene and among the mates, but have no client that needs
            // a model.
            if (IsMadeUp(*member)) continue;
            const int32_t extra = BonusOfBackpack(member->player->backpackLevel, member->player->bestBackpack);
            const float maxLoad = pilot->CMaxLoad() + static_cast<float>(extra);
            // The list of team members includes his own uid, and those of the fillers.
            people.emplace_back(member, FightPlayerPM{.uid = member->player->uid,
                                                      .rid = member->player->equipAgent,
                                                      .backpack = MakeShared<BackpackPM>(maxLoad),
                                                      .moveVelocity = pilot->CRunSpeed(),
                                                      .moveVelocityModify = 1,
                                                      .teamMembers = mates[index]});
        }
    }
    // Whoever has no device counts as loaded from the start: of 24 players with one person among
    // them, 23.
    scene.loadingEndPlayerCount = scene.remainPlayer - static_cast<int32_t>(people.size());
}

} // namespace practice
