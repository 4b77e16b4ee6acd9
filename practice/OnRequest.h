#pragma once

// Answers a request whose message is a Param, for the account of whoever sent it. One that does not parse is ignored.
//
//     OnRequest<pb::SwitchAgentParam>(server, E_AGENT_SWITCH, [](Account& account, const auto& param) { ... });

#include "practice/GameServer.h"

#include "protocol/ParseMessage.h"

namespace practice {

template<class Param, class Answer> void OnRequest(GameServer& server, varno::ChannelId channel, Answer answer) {
    server.On(channel, [&server, answer](Client& client, const std::string& payload) {
        Param param;
        if (varno::ParseMessage(payload, param)) answer(server.AccountOf(client), param);
    });
}

} // namespace practice
