#pragma once

#include "protocol/ModelFields.h"

namespace varno {

struct MailPM {
    int32_t uid = 0;
    int32_t status = 0;
    Whole<pb::MailDTO> data;
};

struct MailDataPM {
    static constexpr int32_t cacheId = 26001;

    Elements<MailPM> mails;
    int32_t unread = 0;
    Whole<pb::RewardMails_MD5_DTO> rewardMailDataMD5; // of the newest list: when it differs, it is time to fetch
    Whole<pb::RewardMailsDTO> rewardMailData;
    Whole<pb::NotGainRewardMailsDTO> notGainedRewardMails; // those of the list whose goods are still to be had
    Whole<pb::GoodsExchangePackDTO> mailGainTrigger;       // goods just taken
};

} // namespace varno
