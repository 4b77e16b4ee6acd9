// What the player is and has.
#include "protocol/models/LevelUpStationPM.h"
#include "protocol/models/PilotPM.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/Mirror.h"

#include "varno_pb.pb.h"

namespace varno {

template void ProxyModelHandlerBase::Mirror(Shared<PlayerPM>&);
template void ProxyModelHandlerBase::Mirror(Shared<PilotPM>&);
template void ProxyModelHandlerBase::Mirror(Shared<LevelUpStationPM>&);

} // namespace varno
