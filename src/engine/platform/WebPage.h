#pragma once

// Leads the player out of the game: to a web page, or to the game's page in the store.

#include <functional>
#include <string>

namespace engine {

class WebPage {
public:
    // Addresses come from servers and mails, so only http, https and store links go through. False, and a log line,
    // for all else.
    static bool Open(const std::string& address);

    // Hands an address to the system, never through a shell. The program fills it.
    using Opener = std::function<void(const std::string& address)>;
    static void SetOpener(Opener opener);
};

} // namespace engine
