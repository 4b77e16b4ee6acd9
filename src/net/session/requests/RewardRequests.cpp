/*
 * Asks for rewards in two ways. What the player can simply ask for again goes through SendRequest,
 * once. What a video or a mail has earned goes through SendSurely, with a function that reads a
 * number from the models; a change of that number settles the request. IsAdvRewardUnderWay then
 * looks for the channels of such requests that are still unsettled.
 */
#include "net/session/requests/RewardRequests.h"

#include "net/session/requests/SendRequest.h"
#include "net/session/requests/SureRequests.h"
#include "protocol/models/AdvPM.h"
#include "protocol/models/MailDataPM.h"
#include "protocol/models/PlayerPM.h"

#include <algorithm>

namespace varno {

void GainSignReward() { SendRequest(fb::VarnoChannel::E_GAIN_SIGN_REWARD); }

void FetchRewardMailData() {
    pb::FetchRewardMailDataParam param;
    param.set_needdata(true);
    SendRequest(fb::VarnoChannel::E_FETCH_REWARD_MAIL_DATA, param);
}

void FetchAdvData() { SendRequest(fb::VarnoChannel::E_FETCH_ADV_DATA); }

void GainAdvReward() {
    // If the count read 3 when this first left, a 4 settles it. If it still reads 3 at the second
    // ping after sending, the request is dropped as refused.
    SendSurely(fb::VarnoChannel::E_GAIN_ADV_REWARD, "", NumberIn<&ProxyModelHandler::AdvPM, &AdvPM::advDailyCount>);
}

void GainAdvVarnoFightSupply(bool useCash) {
    pb::GainAdvVarnoFightSupplyParam param;
    param.set_usecash(useCash);
    // Only the way paid by video is kept and repeated, so a purchase with gold never makes
    // IsAdvRewardUnderWay true.
    if (useCash) return SendRequest(fb::VarnoChannel::E_GAIN_ADV_VARNO_FIGHT_SUPPLY, param);
    SendSurely(fb::VarnoChannel::E_GAIN_ADV_VARNO_FIGHT_SUPPLY, param.SerializeAsString(),
               NumberIn<&ProxyModelHandler::PlayerPM, &PlayerPM::advSupplyRId>);
}

void GainAdvTitanFightSupply(bool useCash) {
    pb::GainAdvTitanFightSupplyParam param;
    param.set_usecash(useCash);
    if (useCash) return SendRequest(fb::VarnoChannel::E_GAIN_ADV_TITAN_FIGHT_SUPPLY, param);
    // This watches another field than the supply above, so the arrival of one does not settle the
    // other.
    SendSurely(fb::VarnoChannel::E_GAIN_ADV_TITAN_FIGHT_SUPPLY, param.SerializeAsString(),
               NumberIn<&ProxyModelHandler::PlayerPM, &PlayerPM::advSupplyBuffRId>);
}

void GainAdvDoubleFightReward(pb::AdvRewardType type) {
    pb::GainAdvDoubleFightRewardParam param;
    param.set_advtype(type);
    SendSurely(fb::VarnoChannel::E_GAIN_ADV_DOUBLE_FIGHT_REWARD, param.SerializeAsString(),
               NumberIn<&ProxyModelHandler::PlayerPM, &PlayerPM::advFightRewardCash2>);
}

bool IsAdvRewardUnderWay() {
    using enum fb::VarnoChannel;
    // The match is by channel alone. A new request that a video pays for must be added here, or
    // its wait goes unseen.
    constexpr std::array paidByVideo{E_GAIN_ADV_REWARD,
                                     E_GAIN_ADV_VARNO_FIGHT_SUPPLY,
                                     E_GAIN_ADV_TITAN_FIGHT_SUPPLY,
                                     E_GAIN_ADV_DOUBLE_FIGHT_REWARD,
                                     TF_ROLL_TITAN_CHIP,
                                     TF_ADV_LEVELUP};
    return std::ranges::any_of(paidByVideo, IsUnderWay);
}

void GainRewardMail(int32_t mailUid) {
    pb::GainRewardMailParam param;
    param.set_rewardtogain(mailUid);
    // He is told at once what he has received. Several may be on their way, and the link be lost between them.
    SendSurely(fb::VarnoChannel::E_GAIN_REWARD_MAIL, param.SerializeAsString(), [mailUid] {
        const Shared<MailDataPM>& held = Models().MailDataPM();
        // Reads 1 while this mail is listed as not gained and 0 once it is gone. Looking for the
        // uid, not the length of the list, keeps other mails from settling this one.
        return held && std::ranges::count(held->notGainedRewardMails->notgainrewardmails(), mailUid) > 0;
    });
}

} // namespace varno
