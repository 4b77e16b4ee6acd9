/*
 * Sends the steps of a level-up, from its start to its completion, through SendRequest, except the
 * one for a watched video, which goes through SendSurely.
 */
#include "net/session/requests/LevelUpRequests.h"

#include "net/session/requests/SendRequest.h"
#include "net/session/requests/SureRequests.h"
#include "protocol/models/PilotPM.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

namespace varno {

void StartLevelUp(pb::LevelUpSlotENUM kind, int32_t uid, bool useCash) {
    pb::LevelUpStartParam param;
    param.set_stationuid(uid);
    param.set_stationtype(kind);
    param.set_usecash(useCash);
    SendRequest(fb::VarnoChannel::TF_LEVELUP_START, param);
}

void CompleteLevelUp(bool useCash) {
    pb::CompleteLevelUpParam param;
    param.set_usecash(useCash);
    SendRequest(fb::VarnoChannel::TF_LEVELUP_COMPLETE, param);
}

void AdvLevelUp() {
    // The reader passed along gives the pilot model's advLevelUpCount, or 0 while there is no such
    // model.
    SendSurely(fb::VarnoChannel::TF_ADV_LEVELUP, "", NumberIn<&ProxyModelHandler::PilotPM, &PilotPM::advLevelUpCount>);
}

void ItemAccLevelUp(int32_t itemRid, int32_t count) {
    pb::ItemAccLevelUpParam param;
    // The message takes lists; one entry goes into each, so item and count share index 0.
    param.add_itemrids(itemRid);
    param.add_itemcounts(count);
    SendRequest(fb::VarnoChannel::TF_ITEM_ACC_LEVELUP, param);
}

} // namespace varno
