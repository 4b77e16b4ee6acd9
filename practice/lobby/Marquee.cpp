/*
 * Builds one message and sends it as a trigger to the account of each connected client; accounts
 * without a client get nothing.
 */
#include "practice/lobby/Marquee.h"

#include "practice/Account.h"

#include "varno_pb.pb.h"

namespace practice {

void Announce(GameServer& server, const std::string& text) {
    pb::MarqueeDTO message;
    message.set_content(text);
    message.set_popuptype(pb::BOTH);
    message.set_popupcount(1);
    for (const auto& client : server.Clients()) {
        server.AccountOf(*client).announcements.Tell(&GameSystemPM::marqueeTrigger, true, message);
    }
}

} // namespace practice
