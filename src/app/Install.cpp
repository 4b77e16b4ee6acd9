#include "app/Install.h"

#include "data/Install.h"
#include "proxymodel/ProxyModelPlugin.h"

namespace varno {

void InstallRooms() {
    InstallData();
    InstallProxyModel();
}

} // namespace varno
