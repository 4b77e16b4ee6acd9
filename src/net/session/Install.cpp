/*
 * Gives the link layer a callback for the session's uid, which yields 0 while no lobby client
 * exists.
 */
#include "net/session/Install.h"

#include "net/link/LinkHooks.h"
#include "net/session/JovLobbyClient.h"

namespace varno {

void InstallSession() {
    Hooks<LinkHooks>().sessionUid = [] {
        return JovLobbyClient::HasInstance() ? JovLobbyClient::instance().sessionUid() : 0;
    };
}

} // namespace varno
