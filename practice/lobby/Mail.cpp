/*
 * Keeps two lists for an account: the mails themselves, and the uids of those whose goods have not
 * been taken. SendMail enters a mail in both, while TakeMail hands out the goods and strikes only
 * the uid, so the mail itself stays. Both change copies and put the whole message back before they
 * tell the player.
 */
#include "practice/lobby/Mail.h"

#include "practice/Account.h"
#include "practice/GameServer.h"
#include "practice/Lessons.h"
#include "practice/OnRequest.h"
#include "practice/Refuse.h"
#include "practice/lobby/Goods.h"

#include "economy_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

#include <algorithm>

namespace practice {

namespace {

void TakeMail(Account& account, const pb::GainRewardMailParam& param) {
    pb::NotGainRewardMailsDTO waiting = *account.mail->notGainedRewardMails;
    auto& uids = *waiting.mutable_notgainrewardmails();
    const auto& mails = account.mail->rewardMailData->mails();
    const auto uid = std::ranges::find(uids, param.rewardtogain());
    const auto mail = std::ranges::find(mails, param.rewardtogain(), &pb::RewardMailDTO::uid);
    // The uid has to be in both lists. A second request for the same mail no longer finds it among
    // the waiting ones and is refused.
    if (uid == uids.end() || mail == mails.end()) return Refuse(account, &fbs::ErrorMapping::MaillInvalided);

    pb::GoodsExchangePackDTO given;
    for (const pb::GoodsExchangeDTO& goods : mail->attach().goods()) Give(account, given, goods.rid(), goods.count());
    account.player.Tell();
    uids.erase(uid);
    account.mail->notGainedRewardMails = waiting;
    account.mail.Tell();
}

} // namespace

void SendMail(Account& account, pb::RewardMailDTO mail) {
    pb::RewardMailsDTO all = *account.mail->rewardMailData;
    pb::NotGainRewardMailsDTO waiting = *account.mail->notGainedRewardMails;
    // Comes before the two entries below, which copy the uid.
    mail.set_uid(account.NewUid());
    waiting.add_notgainrewardmails(mail.uid());
    *all.add_mails() = mail;
    account.mail->rewardMailData = all;
    account.mail->notGainedRewardMails = waiting;
    account.mail.Tell();
}

void LearnMail(GameServer& server) {
    OnRequest<pb::GainRewardMailParam>(server, fb::VarnoChannel::E_GAIN_REWARD_MAIL, TakeMail);
}

} // namespace practice
