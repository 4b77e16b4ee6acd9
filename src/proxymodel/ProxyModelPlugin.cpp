/*
 * Takes the packets of the two model channels out of a link and passes them on to the one
 * ProxyModelManager.
 */
#include "proxymodel/ProxyModelPlugin.h"

#include "net/link/AbstractConnector.h"
#include "net/link/LinkHooks.h"
#include "proxymodel/ProxyModelManager.h"

#include "common_protocol_generated.h"

namespace varno {

bool ProxyModelPlugin::Process(Packet& packet) {
    using enum common_fb::Channel;
    if (packet.msgID != ChannelId(E_PM_DATA) && packet.msgID != ChannelId(E_PM_UPDATE)) return false;
    ProxyModelManager::instance().HandleMessage(packet);
    // Taken even when the message was broken, since HandleMessage reports no result.
    return true;
}

void InstallProxyModel() {
    Hooks<LinkHooks>().addPlugins = [](AbstractConnector& connector) { connector.AddPlugin<ProxyModelPlugin>(); };
}

} // namespace varno
