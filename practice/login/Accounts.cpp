#include "practice/Account.h"
#include "practice/Lessons.h"

#include "varno_protocol_generated.h"

namespace practice {

void LearnAccounts(GameServer& server) {
    server.On(fb::VarnoChannel::E_LOBBY_LOGIN, [&server](Client& client, const std::string&) {
        for (ModelBase* model : server.AccountOf(client).Models()) model->ShowTo(client);
    });
}

} // namespace practice
