// Everybody and everything in a match.
#include "protocol/models/FightScenePM.h"
#include "proxymodel/Mirror.h"

#include "varno_pb.pb.h"

namespace varno {

template void ProxyModelHandlerBase::Mirror(Shared<FightScenePM>&);

} // namespace varno
