/*
 * Each function fills the protobuf param that its channel takes, if it takes one, and hands both
 * to SendRequest. Nothing is kept or returned here, so a caller learns of success only from the
 * models.
 */
#include "net/session/requests/QuestRequests.h"

#include "net/session/requests/SendRequest.h"

#include "varno_requests.pb.h"

namespace varno {

void DailyReset() { SendRequest(fb::VarnoChannel::E_DAILY_RESET); }

void GainDailyTaskActivity(int32_t taskRid) {
    pb::GainDailyTaskActivityParam param;
    param.set_taskrid(taskRid);
    SendRequest(fb::VarnoChannel::E_GAIN_DAILY_TASK_ACTIVITY, param);
}

void GainDailyTaskReward(int32_t rewardRid) {
    pb::GainDailyRewardParam param;
    param.set_rewardrid(rewardRid);
    SendRequest(fb::VarnoChannel::E_GAIN_DAILY_TASK_REWARD, param);
}

void GainChallengeTaskReward(int32_t taskRid) {
    pb::GainChallengeTaskRewardParam param;
    param.set_taskrid(taskRid);
    SendRequest(fb::VarnoChannel::E_GAIN_CHALLENGE_TASK_REWARD, param);
}

void GainChallengeChestReward(int32_t chestRid) {
    pb::GainChallengeChestRewardParam param;
    // The chest's id travels in the field rewardrid, as a daily box's does, but the task claims
    // fill taskrid.
    param.set_rewardrid(chestRid);
    SendRequest(fb::VarnoChannel::E_GAIN_CHALLENGE_CHEST_REWARD, param);
}

} // namespace varno
