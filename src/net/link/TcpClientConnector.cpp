/*
 * Runs the link on one current socket, whose callbacks drive the state and tell the listeners.
 * Reconnect sets the current socket aside and opens another to the host that ConnectInternal kept.
 * Incoming data only joins a queue when it arrives; Update passes a share of it to Receive in each
 * step, oldest first. A close, a failure and a send without an open socket all end in OnClose.
 */
#include "net/link/TcpClientConnector.h"

#include "core/text/Base64.h"
#include "engine/base/Log.h"
#include "net/link/Backlog.h"

namespace varno {

namespace {

// Base64, in the form in which a cookie may carry it.
std::string CookieText(std::string_view bytes) {
    std::string escaped;
    for (char c : ToBase64(bytes)) {
        // These three characters are escaped and the rest stay: "+/8=" becomes "%2B%2F8%3D".
        switch (c) {
        case '+':
            escaped += "%2B";
            break;
        case '/':
            escaped += "%2F";
            break;
        case '=':
            escaped += "%3D";
            break;
        default:
            escaped += c;
        }
    }
    return escaped;
}

} // namespace

TcpClientConnector::~TcpClientConnector() {
    // What was received but never read still belongs to the queue, so it goes back to the pool
    // here.
    for (DataWrapper* raw : m_rawPacketLlist) PoolHandleExtension::Release(raw);
}

// True means only that an attempt has begun; whether it succeeds is told later by the events. The
// host is kept so that Reconnect can use it again.
bool TcpClientConnector::ConnectInternal(Shared<HostInfo> info) {
    if (!info) return false;
    _hostInfo = std::move(info);
    Reconnect();
    return true;
}

void TcpClientConnector::Reconnect() {
    CloseSlient();
    if (_hostInfo) Open();
}

void TcpClientConnector::Open() {
    const HostInfo& to = *_hostInfo;
    _websocket = std::make_unique<WebSocket>(WebSocket::Opening{
        .url = fmt::format("{}://{}:{}", websocketMode == EWebSocketMode::E_MODE_WS ? "ws" : "wss", to.ip, to.port),
        .origin = to.origin,
        .protocol = to.protocol,
        .cookies = {{"TOKEN", CookieText(to.token)}, {"PLATFORM_ID", std::to_string(to.uid)}}});
    _websocket->opened.Add(this, &TcpClientConnector::OnConnected);
    _websocket->received.Add(this, &TcpClientConnector::OnMessageReceived);
    _websocket->closed.Add(this, &TcpClientConnector::OnClose);
    _websocket->failed.Add(this, &TcpClientConnector::OnError);
    SetState(EConnectorState::E_CON_ST_CONNECTING);
}

// Nobody hears of the old socket any more.
void TcpClientConnector::CloseSlient() {
    if (!_websocket) return;
    Log::Warning("Destroy previous unclosed socket, before starting another connection.");
    // The old socket must live until its closing is done, so the list takes it over. The plain
    // pointer stays good when the list grows, since only the owning pointers move.
    WebSocket* old = m_wild_sockets.emplace_back(std::move(_websocket)).get();
    old->opened.Clear();
    old->received.Clear();
    // Takes the place of OnClose and OnError for the old socket. If those still ran, the end of
    // the old socket would reset _websocket, which by then may be the new one, and report the link
    // as closed.
    const auto forget = [this, old] {
        std::erase_if(m_wild_sockets, [=](const auto& each) { return each.get() == old; });
    };
    (old->closed = {}).Add(this, [forget](uint16_t, const std::string&) { forget(); });
    (old->failed = {}).Add(this, [forget](const std::string&) { forget(); });
    old->Close();
}

void TcpClientConnector::Close() {
    // Depends on the order of the values in EConnectorState: in a state before E_CON_ST_CONNECTING
    // there is nothing to close.
    if (state() < EConnectorState::E_CON_ST_CONNECTING) return;
    SetState(EConnectorState::E_CON_ST_CLOSING);
    if (_websocket && _websocket->IsOpen()) {
        // An open socket reports its end through its closed callback, and that runs OnClose.
        _websocket->Close();
    } else {
        // It must not open later, with nobody there.
        OnClose(0, "");
    }
}

void TcpClientConnector::OnConnected() {
    Log::Warning("WebsocketClientConnector: OnConnected!");
    SetState(EConnectorState::E_CON_ST_CONNECTED);
    evt_OnConnected();
}

void TcpClientConnector::OnClose(uint16_t, const std::string& message) {
    Log::Warning("WebsocketClientConnector: OnClosed!");
    if (!message.empty()) Log::Error("WebsocketClientConnector: {}", message);
    SetState(EConnectorState::E_CON_ST_CLOSED);
    _websocket.reset();
    // Comes last because a listener may call Reconnect from here; a reset of _websocket after this
    // would destroy the socket just opened.
    evt_OnClosed();
}

void TcpClientConnector::OnMessageReceived(std::span<const uint8_t> data) {
    if (pktStat) pktStat->AddStatisticOfReceivedPacket(data);
    m_rawPacketLlist.push_back(DataWrapper::New(data));
}

void TcpClientConnector::Update() {
    size_t left = ShareOfStep(m_rawPacketLlist.size(), packetsProcessPerTick());
    for (; left > 0 && !m_rawPacketLlist.empty(); --left) {
        DataWrapper* raw = m_rawPacketLlist.front();
        // Off the queue before Receive runs, so a handler that comes back into Update does not
        // read it twice. It is released only afterwards, because Receive still reads from it.
        m_rawPacketLlist.erase(m_rawPacketLlist.begin());
        Receive(*raw);
        PoolHandleExtension::Release(raw);
    }
    if (_websocket && _websocket->HasHeard()) _silence = 0;
    AbstractConnector::Update();
}

bool TcpClientConnector::Send(std::span<const uint8_t> data, const TransportOptions&) {
    if (!_websocket || !_websocket->IsOpen()) {
        // A send without an open socket counts as the loss of the link, and also drops a socket
        // that is still opening. Listeners hear evt_OnClosed before this returns false.
        OnClose(0, "");
        return false;
    }
    _websocket->Send(data);
    return true;
}

} // namespace varno
