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

    static std::string BoundIdentity(std::string_view service, std::string_view id);
    bool Knows(const std::string& identity) const { return tickets.Contains(identity); }
    // Gives the identity this player's ticket. False when it has one already.
    bool Bind(const std::string& identity, int32_t userId);
    // Those of his identities that begin like this.
    void Unbind(std::string_view prefix, int32_t userId);

    // Lets in whoever brings a user id that was never given out, as a player with the sample character. That spares
    // tests the login; the game's own server does not do it.
    bool admitsStrangers = true;

    // What a test or a script makes of this server.
    enum class ServiceList { Sound, Dead, Garbled };
    ServiceList serviceList = ServiceList::Sound;
    std::array<int32_t, 3> lowestVersion{};
    varno::pb::LobbyStatus refusal{}; // SUCCESS for none
    bool european = false;
    bool signInIsDue = false; // otherwise new characters have had today's reward
    bool beginners = false;   // new characters have no level yet, and are asked for their first mode
    bool veterans = false;    // new characters have a career behind them

private:
    varno::OrderedMap<std::string, Ticket> tickets;
    int32_t issued = 0;
};

} // namespace practice
