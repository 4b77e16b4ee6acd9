/*
 * Shares out the packs of a message, in the order they come, to the caches registered under their
 * cacheId.
 */
#include "proxymodel/ProxyModelHandlerBase.h"

#include "engine/base/Log.h"

#include "proxy_model.pb.h"

namespace varno {

void ProxyModelHandlerBase::handlerUpdateMessage(const common_pb::PMsDTO& message) {
    for (const common_pb::PMPackDTO& pack : message.pms()) {
        const auto* cache = caches.Find(pack.cacheid());
        if (!cache) continue;
        (*cache)->blood(pack);
        // Comes after blood, so a pack that throws, or whose listener does, leaves no such line.
        Log::Info("GOT proxy cache data cacheId:{}", pack.cacheid());
    }
}

void ProxyModelHandlerBase::handlerUpdateMessage(const common_pb::PMUpdatesDTO& message) {
    for (const common_pb::PMUpdatePackDTO& pack : message.updates()) {
        if (const auto* cache = caches.Find(pack.cacheid())) (*cache)->update(pack);
    }
}

} // namespace varno
