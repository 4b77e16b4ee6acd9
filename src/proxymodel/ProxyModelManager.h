#pragma once

// Where the mirrored models are. Whatever connection they come by, they end here.

#include "core/Singleton.h"
#include "net/link/Packet.h"
#include "proxymodel/ProxyModelHandler.h"

#include <array>

namespace varno {

class ProxyModelManager final : public Singleton<ProxyModelManager> {
public:
    ProxyModelHandler& varnoProxyModelHandler() { return varnoHandler; }
    duskmoray::ProxyModelHandler& duskmorayProxyModelHandler() { return duskmorayHandler; }

    // Whole models or changes, as the channel says (E_PM_DATA or E_PM_UPDATE); other channels are not for models. Every
    // handler takes what is its own. One that fails leaves a line in the log, and the next one still gets the message.
    void HandleMessage(const Packet& packet);

    // Takes all listeners out but those reserved.
    void ClearHandlers();

private:
    void UnInit() override { ClearHandlers(); }

    template<class Message> void Handle(const Packet& packet);

    ProxyModelHandler varnoHandler;
    duskmoray::ProxyModelHandler duskmorayHandler;
    const std::array<ProxyModelHandlerBase*, 2> pmHandlers{&varnoHandler, &duskmorayHandler};
};

// The game's models as they are now: Models().PlayerPM()->level.
inline ProxyModelHandler& Models() { return ProxyModelManager::instance().varnoProxyModelHandler(); }

// The ids of models and their fields as sources for Listen and Follow.
Delegate<ProxyModelUpdateEvent>& ListenersOf(ProxyModelIndex::Id id);
ProxyModelIndex::Id ModelOf(ProxyModelIndex::Id field);

namespace duskmoray {
Delegate<ProxyModelUpdateEvent>& ListenersOf(ProxyModelIndex::Id id);
ProxyModelIndex::Id ModelOf(ProxyModelIndex::Id field);
} // namespace duskmoray

} // namespace varno
