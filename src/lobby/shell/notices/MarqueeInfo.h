#pragma once

#include "protocol/Messages.h"

#include <optional>
#include <string>
#include <vector>

namespace varno {

// A message of the server as the marquee runs it.
struct MarqueeInfo {
    // None when its text does not fit its parameters.
    static std::optional<MarqueeInfo> Adapt(const pb::MarqueeDTO& message);

    struct Winner {
        std::string name;
        int32_t nation = 0;
    };

    int32_t priority = 0;
    std::string textStr;
    int32_t count = 1; // runs left
    int32_t type = 0;  // a MarqueePopupType
    std::vector<Winner> playerInfoList;
};

} // namespace varno
