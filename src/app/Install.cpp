/*
 * Calls the installers of the rooms one after the other, from the data up to the lobby; keep the
 * calls in this order.
 */
#include "app/Install.h"

#include "data/Install.h"
#include "game/Install.h"
#include "hud/Install.h"
#include "lobby/Install.h"
#include "net/session/Install.h"
#include "proxymodel/ProxyModelPlugin.h"
#include "services/Install.h"

namespace varno {

void InstallRooms() {
    InstallData();
    InstallProxyModel();
    InstallSession();
    InstallServices();
    InstallGame();
    InstallHud();
    InstallLobby();
}

} // namespace varno
