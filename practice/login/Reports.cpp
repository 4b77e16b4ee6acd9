/*
 * Accepts four kinds of message from the client and drops them, since the handler has an empty
 * body.
 */
#include "practice/GameServer.h"
#include "practice/Lessons.h"

#include "varno_channels_generated.h"

namespace practice {

void LearnReports(GameServer& server) {
    using enum varno::fb::VarnoChannel;
    for (const auto report : {E_REPORT, E_DEVICE_DATA, E_CMD3, E_CMD4}) {
        server.On(report, [](Client&, const std::string&) {});
    }
}

} // namespace practice
