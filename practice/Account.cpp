#include "practice/Account.h"

#include "varno_pb.pb.h"

#include <boost/pfr.hpp>

namespace practice {

std::vector<ModelBase*> Account::Models() {
    std::vector<ModelBase*> models;
    boost::pfr::for_each_field(*this, [&](ModelBase& model) { models.push_back(&model); });
    return models;
}

Account& GameServer::AccountOf(const Client& client) {
    std::shared_ptr<Account>& account = accounts[client.userId];
    if (!account) account = gate.HasIssued(client.userId) ? std::make_shared<Account>() : SampleAccount(client.userId);
    return *account;
}

} // namespace practice
