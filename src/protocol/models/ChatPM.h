#pragma once

#include "protocol/ModelFields.h"

namespace varno {

// The last message of each kind.
struct ChatPM {
    static constexpr int32_t cacheId = 31001;

    Whole<pb::ChatDTO> chatLobby;
    Whole<pb::ChatDTO> chatFight;
    Whole<pb::ChatHistoryDTO> chatHistory; // with one friend
};

} // namespace varno
