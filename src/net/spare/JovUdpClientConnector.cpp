/*
 * Adds a handshake with a token to the plain UDP connector. Once the peer is connected, the state
 * goes to E_AUTH_CHECK and SendAuth shows the token; Update repeats that until the server's
 * acknowledgement arrives or the tries run out. Only the acknowledgement leads to E_AUTH_GRANTED
 * and evt_OnConnected. The state also decides whether outgoing envelopes carry the token and
 * whether incoming messages are passed on.
 */
#include "net/spare/JovUdpClientConnector.h"

#include "engine/base/Log.h"
#include "engine/time/Time.h"
#include "net/link/JovMHFactory.h"
#include "net/link/LinkHooks.h"
#include "protocol/Messages.h"

#include "common_protocol_generated.h"

namespace varno {

// ---- The handshake

bool JovUdpClientConnector::ConnectInternal(Shared<HostInfo> info) {
    if (!UdpClientConnector::ConnectInternal(std::move(info))) return false;
    _authSt = E_AUTH_WAIT_INTERNAL_CONNECTED;
    _wait_auth_ticks = 0;
    return true;
}

void JovUdpClientConnector::OnInternalConnected() {
    DropQueueOfAnotherToken();
    _authSt = E_AUTH_CHECK;
    if (SendAuth()) Log::Warning("JovUdpClientConnector: peer connected, still waiting for auth.");
}

// What still waits for the server before may have that one's token written into it.
void JovUdpClientConnector::DropQueueOfAnotherToken() {
    // The exchange stores the new token while comparing the old one. Connecting again with the
    // same token keeps the queue; another token empties it, since CheckDataWrapperExpired answers
    // true during this Flush.
    if (!_hostInfo || std::exchange(lastToken, _hostInfo->token) == _hostInfo->token) return;
    dropsQueue = true;
    Flush();
    dropsQueue = false;
}

void JovUdpClientConnector::Update() {
    UdpClientConnector::Update();
    if (_authSt != E_AUTH_CHECK) return;
    _wait_auth_ticks += Time::Step();
    if (_wait_auth_ticks <= kAuthTimeout) return;
    // After the first request come up to 10 more, each given just over 5 seconds, so it gives up
    // after about 55.
    if (_auth_retry_times >= kAuthRetryCount) return GiveUpAuth("Wait auth reply time out");
    Log::Warning("JovUdpClientConnector: resend auth");
    ++_auth_retry_times;
    _wait_auth_ticks = 0;
    SendAuth();
}

// It does not wait in the queue with the others.
bool JovUdpClientConnector::SendAuth() {
    const Lent<Packet> request(Packet::Empty(common_fb::Channel::E_RAKNET_HANDSHAKE_REQ));
    const std::span<const uint8_t> frame = Serialize(*request);
    // On failure GiveUpAuth has already closed the connection, so a caller has nothing left to
    // undo.
    if (!frame.empty() && Send(frame, {})) return true;
    GiveUpAuth("Failed to send auth");
    return false;
}

void JovUdpClientConnector::GiveUpAuth(std::string_view why) {
    Log::Warning("JovUdpClientConnector: {}", why);
    _authSt = E_AUTH_DENIED;
    Close();
}

void JovUdpClientConnector::OnInternalClosed() {
    _authSt = E_AUTH_DENIED;
    _wait_auth_ticks = 0;
    _auth_retry_times = 0;
    UdpClientConnector::OnInternalClosed();
}

// ---- Messages

std::span<const uint8_t> JovUdpClientConnector::DefaultSerialize(const Packet& msg) {
    static flatbuffers::FlatBufferBuilder builder;
    builder.Clear();
    // Until the grant every envelope carries the token, the handshake request among them;
    // afterwards that field is empty.
    const bool showsToken = _authSt != E_AUTH_GRANTED && _hostInfo;
    return datagrams.Write(WriteEnvelope(builder, msg.msgID, msg.sessionUid, Packet::messageSeq(), msg.sizedData(),
                                         showsToken ? _hostInfo->token : std::string_view()));
}

Packet* JovUdpClientConnector::OnHookReceivedDataInternal(const DataWrapper& raw) {
    const std::optional<ServerMessage> message = datagrams.Read(raw.command, raw.data());
    if (!message) return nullptr;
    if (_authSt == E_AUTH_CHECK && message->channel == ChannelId(common_fb::Channel::E_RAKNET_HANDSHAKE_ACK)) {
        // Set before the event, so that whatever its listeners send is already written without the
        // token.
        _authSt = E_AUTH_GRANTED;
        Log::Warning("JovUdpClientConnector: auth granted.");
        evt_OnConnected();
        return nullptr;
    }
    // Before the grant all other messages are dropped, and after it those without data.
    if (_authSt != E_AUTH_GRANTED || message->data.empty()) return nullptr;
    Packet* packet = Packet::New(message->channel, message->data);
    packet->userdata = raw.command;
    return packet;
}

// ---- For the factory

Shared<AbstractConnector> JovRakNetInitializer::CreateConnector() {
    auto made = std::make_shared<JovUdpClientConnector>();
    Hooks<LinkHooks>().addPlugins(*made);
    return made;
}

Shared<AbstractConnector> JovRakNetInitializer::RenewConnector(const Shared<AbstractConnector>& currentConn) {
    if (!currentConn) return nullptr;
    // A connector of another kind makes this cast throw. One without a peer is replaced by a new
    // one, which gets its plugins in CreateConnector.
    if (!dynamic_cast<JovUdpClientConnector&>(*currentConn).peer()) return CreateConnector();
    currentConn->Close();
    return currentConn;
}

// Constructed during static initialization, so no code has to name it.
static const JovMHFactory::Kind kind(JovMHFactory::E_INIT_IDX_RAKNET, std::make_shared<JovRakNetInitializer>());

} // namespace varno
