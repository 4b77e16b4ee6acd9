#pragma once

#include "services/outside/StandIns.h"

#include <gmock/gmock.h>

#include <vector>

// What the outside services have been asked since the last call, or one of them.
inline std::vector<std::string> TakeReports(std::string_view beginning = "") {
    std::vector<std::string> taken;
    for (const std::string& line : std::exchange(varno::StandIns::Record(), {})) {
        if (line.starts_with(beginning)) taken.push_back(line.substr(beginning.size()));
    }
    return taken;
}
