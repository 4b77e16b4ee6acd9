/*
 * Ties a player to an outside account, unties him, and pays a reward for it once. AnswerBinding
 * keeps two things in step: the flag on the player, which the client sees, and the identity in the
 * gate, which login looks up. The handler then tells the player and sends the result.
 */
#include "data/StaticDataManager.h"
#include "practice/Account.h"
#include "practice/GameServer.h"
#include "practice/Lessons.h"
#include "practice/lobby/Money.h"
#include "protocol/ClientEnums.h"
#include "protocol/ParseMessage.h"

#include "economy_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

namespace practice {

namespace {

constexpr int32_t goldForBinding = 100;

E_BIND_RESULT TakeBindingReward(Account& account) {
    auto& player = account.player;
    if (!player->facebookBind && !player->googleBind) return E_BIND_RESULT::E_REWARD_FAIL_NO_BIND;
    // Marks the reward as taken and reads the old mark in one step. It comes after the check for a
    // binding, so a failed try costs nothing, and the mark outlasts unbinding: binding again pays
    // no second time.
    if (std::exchange(player->sdkReward, true)) return E_BIND_RESULT::E_REWARD_FAIL_REWARDED;
    Credit(account, StaticDataManager::instance().GetGameConfig()->Cash1RId(), goldForBinding);
    return E_BIND_RESULT::E_REWARD_SUCCESS;
}

E_BIND_RESULT AnswerBinding(GameServer& server, const Client& client, const pb::SDKBindDTO& request) {
    using enum E_BIND_RESULT;
    Account& account = server.AccountOf(client);
    const auto type = static_cast<E_SDK_TYPE>(request.type());
    // Type 2 with id abc gives "bound\n2\nabc", as login builds it from its headers. The service
    // part ends in a line break, so unbinding type 1 does not also match type 12.
    const std::string service = Gate::BoundIdentity(std::to_string(request.type()), ""),
                      identity = service + request.sdkid();
    // Any type but Facebook lands on the Google flag, so isService has to be checked before this
    // is used.
    bool& isBound = type == E_SDK_TYPE::E_FACEBOOK ? account.player->facebookBind : account.player->googleBind;
    const bool isService = type == E_SDK_TYPE::E_FACEBOOK || type == E_SDK_TYPE::E_GOOGLE;

    switch (static_cast<E_BIND_OP>(request.bindop())) {
    case E_BIND_OP::E_BIND:
        // Bind stands last because it changes the gate: it must not run when another condition
        // fails.
        if (!isService || isBound || request.sdkid().empty() || !server.gate.Bind(identity, client.userId))
            return E_BIND_FAIL;
        isBound = true;
        return E_BIND_OK;
    case E_BIND_OP::E_UNBIND:
        if (!isService || !std::exchange(isBound, false)) return E_UNBIND_FAIL;
        server.gate.Unbind(service, client.userId);
        return E_UNBIND_OK;
    case E_BIND_OP::E_SWITCH:
        // Changes nothing here, and only says whether a login with that identity would find a
        // ticket.
        return server.gate.Knows(identity) ? E_SWITCH_OK : E_SWITCH_FAIL;
    default:
        return TakeBindingReward(account);
    }
}

} // namespace

void LearnBinding(GameServer& server) {
    server.On(fb::VarnoChannel::E_SDK_BIND, [&server](Client& client, const std::string& payload) {
        pb::SDKBindDTO request;
        if (!ParseMessage(payload, request)) return;
        pb::SDKBindResultDTO reply;
        reply.set_type(request.type());
        reply.set_sdkid(request.sdkid());
        reply.set_result(static_cast<int32_t>(AnswerBinding(server, client, request)));
        server.AccountOf(client).player.Tell();
        client.Send(fb::VarnoChannel::E_SDK_BIND, reply);
    });
}

} // namespace practice
