/*
 * Sends the requests for exchanging gold, for recharge data and for the MVP, the last two as bare
 * channels. The gold amount is passed on unchecked, zero and negative numbers included.
 */
#include "net/session/requests/MoneyRequests.h"

#include "net/session/requests/SendRequest.h"

namespace varno {

void Cash1ExchangeCash2(int32_t gold) {
    pb::Cash1ExchangeCash2Param param;
    param.set_cash1toexchange(gold);
    SendRequest(fb::VarnoChannel::TF_CASH1_EXCHANGE_CASH2, param);
}

void FetchRechargeData(bool needData) {
    pb::FetchRechargeDataParam param;
    param.set_needdata(needData);
    SendRequest(fb::VarnoChannel::E_FETCH_RECHARGE_DATA, param);
}

void MvpFetch() { SendRequest(fb::VarnoChannel::E_MVP_FETCH); }

void MvpReward() { SendRequest(fb::VarnoChannel::E_MVP_REWARD); }

} // namespace varno
