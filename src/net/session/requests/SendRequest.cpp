/*
 * Makes a packet from a channel, with or without a protobuf message, and passes it to the single
 * lobby client.
 */
#include "net/session/requests/SendRequest.h"

#include "net/session/JovLobbyClient.h"

namespace varno {

void SendRequest(fb::VarnoChannel channel) { JovLobbyClient::instance().Send(Packet::Empty(channel), true); }

void SendRequest(fb::VarnoChannel channel, const google::protobuf::Message& param) {
    JovLobbyClient::instance().Send(Packet::New(channel, param), true);
}

} // namespace varno
