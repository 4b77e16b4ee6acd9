#pragma once

// The practice server inside this program.

#include "net/link/HostInfo.h"

namespace practice {
class GameServer;
}

namespace varno {

class Practice {
public:
    // Where it is: unless changed before the start, where the game looks for a lobby at first. Port 0 becomes one that
    // is free.
    static HostInfo& Address();
    // False when somebody else is there already: then the game plays on that server.
    static bool Start();
    // Plays on the server of another program.
    static void Join(int32_t port);
    // What a person wants of the server, and most scripts do not: to be invited, surprised and shot at.
    static void KeepCompany();
    static void Stop();
    static bool Runs();
    // Throws unless it runs.
    static practice::GameServer& Server();
};

} // namespace varno
