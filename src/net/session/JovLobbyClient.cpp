#include "net/session/JovLobbyClient.h"

#include "net/link/JovMHFactory.h"
#include "protocol/Messages.h"

#include "common_protocol_generated.h"
#include "varno_protocol_generated.h"

namespace varno {

DESCRIBE(JovLobbyClient, JovBaseNetworkClient) {}

JovLobbyClient::JovLobbyClient()
    : MonoSingleton({.start = common_fb::Channel::E_START_SYNC_TIME,
                     .sync = common_fb::Channel::E_SYNC_TIME,
                     .end = common_fb::Channel::E_PING_TIME}) {}

void JovLobbyClient::Init() { CreatePeer(JovMHFactory::E_INIT_IDX_TCPCLIENT); }
void JovLobbyClient::UnInit() { Close(); }

void JovLobbyClient::OnPeerConnected() {
    // The login. Who it is stands in the cookies that opened the link, so it says nothing more.
    m_peer->Send(Packet::Empty(fb::VarnoChannel::E_LOBBY_LOGIN), true);
    JovBaseNetworkClient::OnPeerConnected();
}

} // namespace varno
