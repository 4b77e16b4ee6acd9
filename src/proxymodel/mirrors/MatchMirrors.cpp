// The rest of a match.
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/MatchScenePM.h"
#include "protocol/models/TitanScenePM.h"
#include "protocol/models/VarnoScenePM.h"
#include "proxymodel/Mirror.h"

#include "varno_pb.pb.h"

namespace varno {

// For the models here, NewValue in Mirror.h throws BrokenPush when a change carries no value,
// where a lobby model would read an empty one.
template void ProxyModelHandlerBase::Mirror(Shared<FightPlayerPM>&);
template void ProxyModelHandlerBase::Mirror(Shared<MatchScenePM>&);
template void ProxyModelHandlerBase::Mirror(Shared<TitanScenePM>&);
template void ProxyModelHandlerBase::Mirror(Shared<VarnoScenePM>&);

} // namespace varno
