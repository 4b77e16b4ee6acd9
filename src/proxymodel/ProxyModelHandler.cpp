/*
 * Puts an empty model in each handler's slots and registers the cache that will fill it.
 */
#include "proxymodel/ProxyModelHandler.h"

namespace varno {

ProxyModelHandler::ProxyModelHandler() {
    std::apply([this](auto&... model) { (Mirror(model), ...); }, models);
}

duskmoray::ProxyModelHandler::ProxyModelHandler() { Mirror(gameSystem); }

} // namespace varno
