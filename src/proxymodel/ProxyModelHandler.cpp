#include "proxymodel/ProxyModelHandler.h"

#include "proxymodel/Mirror.h"
#include "proxymodel/models/All.h"

#include "varno_pb.pb.h"

namespace varno {

ProxyModelHandler::ProxyModelHandler() {
    std::apply([this](auto&... model) { (Mirror(model), ...); }, models);
}

duskmoray::ProxyModelHandler::ProxyModelHandler() { Mirror(gameSystem); }

} // namespace varno
