#include "proxymodel/ProxyModelHandler.h"

#include "protocol/models/All.h"
#include "proxymodel/Mirror.h"

#include "varno_pb.pb.h"

namespace varno {

ProxyModelHandler::ProxyModelHandler() {
    std::apply([this](auto&... model) { (Mirror(model), ...); }, models);
}

duskmoray::ProxyModelHandler::ProxyModelHandler() { Mirror(gameSystem); }

} // namespace varno
