#pragma once

// The practice server inside this program. It is found where the game looks for a lobby at first.

#include "net/link/HostInfo.h"

namespace varno {

class Practice {
public:
    static HostInfo Address();
    // False when somebody else is there already: then the game plays on that server.
    static bool Start();
    static void Stop();
    static bool Runs();
};

} // namespace varno
