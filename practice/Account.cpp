/*
 * Finds accounts by user id. AccountOf makes a missing one on the spot and AddAccount puts in a
 * new one, while FindPlayer leaves the map as it is.
 */
#include "practice/Account.h"

#include "varno_pb.pb.h"

#include <boost/pfr.hpp>

namespace practice {

std::vector<ModelBase*> Account::Models() {
    std::vector<ModelBase*> models;
    boost::pfr::for_each_field(*this, [&]<class Field>(Field& field) {
        // These point into this account, so they are good for as long as it lives.
        if constexpr (std::derived_from<Field, ModelBase>) models.push_back(&field);
    });
    return models;
}

Account& GameServer::AccountOf(const Client& client) {
    std::shared_ptr<Account>& account = accounts[client.userId];
    // An id that the gate has issued starts empty and has no character yet; others get the sample.
    if (!account) account = gate.HasIssued(client.userId) ? std::make_shared<Account>() : SampleAccount(client.userId);
    return *account;
}

Account* GameServer::FindPlayer(int32_t userId) const {
    const std::shared_ptr<Account>* account = accounts.Find(userId);
    return account && (*account)->HasCharacter() ? account->get() : nullptr;
}

Account& GameServer::AddAccount(int32_t userId) { return *(accounts[userId] = std::make_shared<Account>()); }

} // namespace practice
