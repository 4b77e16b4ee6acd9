#pragma once

#include "protocol/ModelFields.h"

namespace varno {

struct SNSFriendPM {
    int32_t uid = 0;
    Whole<pb::SNSFriendStatusDTO> status;
    Whole<pb::PlayerPortraitDTO> data;
};

// Somebody who would like to be a friend.
struct SNSInvitationPM {
    int32_t uid = 0;
    Whole<pb::PlayerPortraitDTO> data;
};

struct SNSDataPM {
    static constexpr int32_t cacheId = 27001;

    Elements<SNSFriendPM> friends;
    Elements<SNSInvitationPM> invitation;
};

} // namespace varno
