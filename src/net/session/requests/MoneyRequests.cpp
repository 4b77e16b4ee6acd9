#include "net/session/requests/MoneyRequests.h"

#include "net/session/requests/SendRequest.h"

namespace varno {

void Cash1ExchangeCash2(int32_t gold) {
    pb::Cash1ExchangeCash2Param param;
    param.set_cash1toexchange(gold);
    SendRequest(fb::VarnoChannel::TF_CASH1_EXCHANGE_CASH2, param);
}

} // namespace varno
