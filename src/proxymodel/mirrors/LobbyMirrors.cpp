// The lobby.
#include "protocol/models/AdvPM.h"
#include "protocol/models/ChatPM.h"
#include "protocol/models/ChestPM.h"
#include "protocol/models/GameSystemPM.h"
#include "protocol/models/LeaderboardSystemPM.h"
#include "protocol/models/MailDataPM.h"
#include "protocol/models/SNSDataPM.h"
#include "protocol/models/ShopPM.h"
#include "protocol/models/TFxShopPM.h"
#include "protocol/models/TeamPM.h"
#include "proxymodel/Mirror.h"

#include "message_pb.pb.h"
#include "varno_pb.pb.h"

namespace varno {

// ProxyModelHandler.cpp calls Mirror without seeing its body, so the code for each model has to be
// instantiated where Mirror.h and the complete model are included. A model added to GameModels
// needs such a line too, or the program does not link.
template void ProxyModelHandlerBase::Mirror(Shared<AdvPM>&);
template void ProxyModelHandlerBase::Mirror(Shared<ChatPM>&);
template void ProxyModelHandlerBase::Mirror(Shared<ChestPM>&);
template void ProxyModelHandlerBase::Mirror(Shared<GameSystemPM>&);
template void ProxyModelHandlerBase::Mirror(Shared<LeaderboardSystemPM>&);
template void ProxyModelHandlerBase::Mirror(Shared<MailDataPM>&);
template void ProxyModelHandlerBase::Mirror(Shared<SNSDataPM>&);
template void ProxyModelHandlerBase::Mirror(Shared<ShopPM>&);
template void ProxyModelHandlerBase::Mirror(Shared<TFxShopPM>&);
template void ProxyModelHandlerBase::Mirror(Shared<TeamPM>&);
// Another type than the GameSystemPM above, which is varno's own. This one is for the constructor
// of duskmoray::ProxyModelHandler.
template void ProxyModelHandlerBase::Mirror(Shared<duskmoray::GameSystemPM>&);

} // namespace varno
