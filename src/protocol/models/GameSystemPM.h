#pragma once

#include "protocol/ModelFields.h"

namespace varno {

struct GameSystemPM {
    static constexpr int32_t cacheId = 30001;

    WithAttachment<bool, pb::MarqueeDTO> marqueeTrigger; // a text to run across the screen
};

// Below the game's own: what became of the client's last request.
namespace duskmoray {

struct GameSystemPM {
    static constexpr int32_t cacheId = 1001;

    // A row of the error table, and what to put in its text.
    WithAttachment<int32_t, common_pb::StatusCodeParams> status;
    int32_t ping = 0;
};

} // namespace duskmoray

} // namespace varno
