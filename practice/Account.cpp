#include "practice/Account.h"

#include "practice/Lessons.h"

#include "varno_protocol_generated.h"

namespace practice {

Account& GameServer::AccountOf(const Client& client) {
    std::shared_ptr<Account>& account = accounts[client.userId];
    if (!account) account = std::make_shared<Account>(SampleAccount(client.userId));
    return *account;
}

void LearnAccounts(GameServer& server) {
    server.On(fb::VarnoChannel::E_LOBBY_LOGIN, [&server](Client& client, const std::string&) {
        boost::pfr::for_each_field(server.AccountOf(client), [&](auto& model) { model.ShowTo(client); });
    });
}

} // namespace practice
