/*
 * Turns experience into levels and lets a player switch his active skill. GainExperience adds the
 * points, calls ReachNextLevel as long as they suffice, and sends the player once at the end,
 * followed by a trigger that names the levels gained. Levels below 1 are treated as 1 throughout.
 */
#include "practice/lobby/Levels.h"

#include "practice/Account.h"
#include "practice/Lessons.h"
#include "practice/Refuse.h"

#include "data/StaticDataManager.h"
#include "practice/lobby/Money.h"
#include "practice/lobby/Shop.h"
#include "practice/lobby/Tasks.h"

#include "common_generated.h"
#include "economy_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

#include <algorithm>

namespace practice {
namespace {

Row<fbs::PlayerLevelInfo> LevelRow(int32_t level) {
    return StaticDataManager::instance().getPlayerLevelInfo(std::max(level, 1));
}

// The need is read from the row of the old level, so it is subtracted before the level rises;
// rewards and unlocks come from the row of the new one.
void ReachNextLevel(Account& account) {
    constexpr int32_t aSkill = 1;
    Model<PlayerPM>& player = account.player;
    player->exp -= LevelRow(player->level)->NeedEXP();
    player->level = std::max(player->level, 1) + 1;

    const Row<fbs::PlayerLevelInfo> row = LevelRow(player->level);
    for (const fbs::PropsReward* reward : Each(row->UpgradeProps())) Credit(account, reward->DropID(), reward->Count());
    std::vector<int32_t> skills = *player->skills;
    for (const fbs::UnLock* unlock : Each(row->UnlockFunction())) {
        if (unlock->UnLockType() == aSkill && !std::ranges::count(skills, unlock->RID()))
            skills.push_back(unlock->RID());
    }
    player->skills = skills;
}

} // namespace

void GainExperience(Account& account, int32_t exp) {
    Model<PlayerPM>& player = account.player;
    const int32_t next = std::max(player->level, 1) + 1;
    player->exp += exp;
    // A need of 0 marks a level that cannot be left. With 90 points, a gain of 30 and a need of
    // 100 he rises once and keeps 20.
    while (LevelRow(player->level)->NeedEXP() > 0 && player->exp >= LevelRow(player->level)->NeedEXP()) {
        ReachNextLevel(account);
    }
    ReachLevels(account);
    player.Tell();
    if (player->level < next) return;

    pb::PlayerLevelUpDTO levelUp;
    // The client lists the rewards from this level on, and should list no more than was paid.
    levelUp.set_prelevel(next);
    // A rise from 3 to 5 is sent as 4 and 5.
    levelUp.set_nextlevel(player->level);
    account.pilot.Tell(&PilotPM::playerLevelUpTrigger, true, levelUp);
}

void LearnLevels(GameServer& server) {
    server.On(fb::VarnoChannel::TF_SWITCH_SKILL, [&server](Client& client, const std::string& payload) {
        pb::SwitchTFxSkillParam param;
        Account& account = server.AccountOf(client);
        Model<PlayerPM>& player = account.player;
        if (!param.ParseFromString(payload)) return;
        // A passive skill is refused with an error, while a payload that does not parse or a skill
        // that he lacks is dropped silently.
        if (StaticDataManager::instance().getSkill(param.equipskill())->IsPassive()) {
            return Refuse(account, &fbs::ErrorMapping::NotActiveSkill);
        }
        if (!HasSkill(account, param.equipskill())) return;
        player->equipSkill = param.equipskill();
        player.Tell();
    });
}

} // namespace practice
