#pragma once

// Who may come in. A login over HTTP gets a ticket, the same one each time, and a link opens only with that.

#include "core/Engine.h"
#include "protocol/Messages.h"

#include <array>
#include <string>

namespace practice {

class Gate {
public:
    struct Ticket {
        int32_t userId = 0;
        std::string token;
    };
    // For a device or a bound account.
    const Ticket& TicketOf(const std::string& identity);
    bool Admits(int32_t userId, const std::string& token) const;
    bool HasIssued(int32_t userId) const;

    // Lets in whoever brings a user id that was never given out, as a player with the sample character. That spares
    // tests the login; the game's own server does not do it.
    bool admitsStrangers = true;

    // What a test or a script makes of this server.
    enum class ServiceList { Sound, Dead, Garbled };
    ServiceList serviceList = ServiceList::Sound;
    std::array<int32_t, 3> lowestVersion{};
    varno::pb::LobbyStatus refusal{}; // SUCCESS for none
    bool european = false;
    bool beginners = false; // new characters have no level yet, and are asked for their first mode

private:
    varno::OrderedMap<std::string, Ticket> tickets;
};

} // namespace practice
