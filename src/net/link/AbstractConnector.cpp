/*
 * Moves packets between the game and a link. Outgoing ones are serialized at once, then either
 * sent or put into a ring that Flush empties while the link is up. Incoming data goes through a
 * hook in Receive and mostly waits in a list, from which Update hands a share per tick to the
 * plugins and then to the callbacks. Update also carries out the reconnects that ReconnectLater
 * asks for.
 */
#include "net/link/AbstractConnector.h"

#include "engine/base/Faults.h"
#include "engine/object/Objects.h"
#include "engine/time/Time.h"
#include "net/link/Backlog.h"

#include <algorithm>

namespace varno {

AbstractConnector::~AbstractConnector() {
    for (Packet* packet : m_receivedPacketList) PoolHandleExtension::Release(packet);
    for (DataWrapper* wrapper : _pendingPacketsWindow) PoolHandleExtension::Release(wrapper);
}

bool AbstractConnector::Connect(Shared<HostInfo> info) {
    // A new call from outside gets the full number of attempts again.
    _connectAttemptTimesPassed = 0;
    _tryReconnectWaitTicks = 0;
    return ConnectInternal(std::move(info));
}

bool AbstractConnector::Connect(const std::string& ip, int32_t port, const std::string& origin,
                                const std::string& protocol, int32_t uid, const std::string& token) {
    return Connect(MakeShared<HostInfo>(
        HostInfo{.ip = ip, .port = port, .origin = origin, .protocol = protocol, .uid = uid, .token = token}));
}

void AbstractConnector::SetHostInfo(const HostInfo& info) {
    // An existing object is overwritten and not replaced, so that others who share it see the new
    // values.
    if (_hostInfo) {
        *_hostInfo = info;
    } else {
        _hostInfo = MakeShared<HostInfo>(info);
    }
}

void AbstractConnector::Shutdown() { StopRetrying(); }

void AbstractConnector::StopRetrying() {
    _tryReconnect = false;
    _tryReconnectWaitTicks = 0;
    _connectAttemptTimesPassed = 0;
}

void AbstractConnector::SetAutoReconnect(bool to) {
    _auto_reconnect = to;
    // This also drops a request that is waiting. Turning it on again does not bring that back;
    // ReconnectLater has to be called anew.
    if (!to) _tryReconnect = false;
}

bool AbstractConnector::ReconnectLater() {
    // The count grows in Update when an attempt begins. With a limit of 3 and no reset between,
    // the fourth request is refused.
    if (!_auto_reconnect || _connectAttemptTimesPassed >= _reconnect_attempt_times) return false;
    _tryReconnect = true;
    _tryReconnectWaitTicks = 0;
    return true;
}

void AbstractConnector::SendMsg(Packet* msg, bool immediate, const TransportOptions& args) {
    if (!msg || !IsConnected()) return;
    const std::span<const uint8_t> data = Serialize(*msg);
    if (immediate) {
        // This way goes past the ring, so the packet can overtake those that wait for Flush.
        if (!data.empty() && Send(data, args) && pktStat) pktStat->AddStatisticOfSentPacket(*msg, data.size());
        return;
    }
    if (data.empty()) return PoolHandleExtension::Release(msg);
    DataWrapper* wrapper = DataWrapper::New(data);
    wrapper->packetObj = msg;
    wrapper->userdata = args;
    PutRawPacket(wrapper);
}

std::span<const uint8_t> AbstractConnector::Serialize(const Packet& msg) {
    try {
        for (const auto& plugin : _pluginList) {
            // The first plugin to return a length wins, and the span is cut to that length. It
            // points into the shared buffer, so it holds only until the next Serialize. If none
            // answers, or one throws, DefaultSerialize does the work.
            if (const auto used = plugin->ProcessBeforeSent(msg, _sharedSendBuffer)) {
                return std::span(_sharedSendBuffer).first(*used);
            }
        }
    } catch (const std::exception& error) {
        Faults::Report("BaseConnector::Serialize: Plugin::ProcessBeforeSent failed - {}", error.what());
    }
    return DefaultSerialize(msg);
}

void AbstractConnector::PutRawPacket(DataWrapper* wrapper) {
    // The index only grows and the remainder picks the slot: with a window of 8, packet 8 comes to
    // slot 0 again. What still waits there is released unsent.
    DataWrapper*& slot = _pendingPacketsWindow[_packetsPutIndex++ % kMaxPacketsOnWire];
    PoolHandleExtension::Release(std::exchange(slot, wrapper));
}

void AbstractConnector::Flush() {
    // When the link breaks on the way, the rest waits for the next one.
    while (_packetsGetIndex != _packetsPutIndex && IsConnected()) {
        DataWrapper*& slot = _pendingPacketsWindow[_packetsGetIndex++ % kMaxPacketsOnWire];
        // The slot is emptied before Send, so that a packet put there meanwhile cannot release the
        // wrapper in use.
        DataWrapper* wrapper = std::exchange(slot, nullptr);
        // After more packets than the window holds, a slot is visited twice, and the second visit
        // finds null.
        if (!wrapper) continue;
        const std::span<const uint8_t> data = wrapper->data();
        if (!CheckDataWrapperExpired(*wrapper) && Send(data, wrapper->userdata) && pktStat) {
            pktStat->AddStatisticOfSentPacket(*wrapper->packetObj, data.size());
        }
        PoolHandleExtension::Release(wrapper);
    }
}

void AbstractConnector::Receive(const DataWrapper& raw) {
    _silence = 0;
    Objects::Guard(nullptr, "message", [&] {
        Packet* packet = HookReceivedData(raw);
        if (!packet) {
            evt_OnDataReceived(raw);
        } else if (std::ranges::find(_nonblock_packetList, packet->msgID) != _nonblock_packetList.end()) {
            // Handled at once, even while dispatchMode holds the others back. It never enters the
            // list, so NotifyPacket has to release it.
            NotifyPacket(packet, true);
        } else {
            m_receivedPacketList.push_back(packet);
        }
    });
}

Packet* AbstractConnector::HookReceivedData(const DataWrapper& raw) {
    if (const auto hooker = customDataHooker) {
        Lent<Packet> packet;
        // Once the hook has taken the data, null makes Receive raise evt_OnDataReceived and queue
        // nothing.
        if (hooker->HookReceivedData(raw, packet)) return nullptr;
    }
    return OnHookReceivedDataInternal(raw);
}

void AbstractConnector::Update() {
    // Counts the time since data last came, and stays at 0 without a link, so that a new one does
    // not inherit the old silence.
    _silence = state() > EConnectorState::E_CON_ST_CLOSING ? _silence + Time::Step() : 0;
    if (_auto_reconnect && _tryReconnect && state() == EConnectorState::E_CON_ST_CLOSED) {
        _tryReconnectWaitTicks += Time::Step();
        if (_tryReconnectWaitTicks > _reconnect_wait_time) {
            ++_connectAttemptTimesPassed;
            // Cleared before Reconnect, which might fail at once and ask for another attempt;
            // clearing afterwards would wipe out that request.
            _tryReconnect = false;
            _tryReconnectWaitTicks = 0;
            Reconnect();
        }
    }

    size_t left = ShareOfStep(m_receivedPacketList.size(), _packetsProcessPerTick);
    for (; left > 0 && !m_receivedPacketList.empty(); --left) {
        // The one before may have begun the load of a map.
        if (dispatchMode != EDispatchMode::E_MODE_AT_ONCE) return;
        Packet* packet = m_receivedPacketList.front();
        // Taken off before the callbacks run, so that one that leads back here does not meet the
        // same packet again.
        m_receivedPacketList.erase(m_receivedPacketList.begin());
        NotifyPacket(packet, false);
        Objects::Guard(nullptr, "after a packet", [&] { evt_OnPostNotifyPacket(*packet); });
        PoolHandleExtension::Release(packet);
    }
}

void AbstractConnector::NotifyPacket(Packet* packet, bool autoRelease) {
    if (!packet) return;
    Objects::Guard(nullptr, "packet", [&] {
        // Goes by index and reads the size each time, because a plugin may change the list. The
        // first to return true keeps the packet from the other plugins and the callbacks.
        for (size_t i = 0; i < _pluginList.size(); ++i) {
            const auto plugin = _pluginList[i]; // stays, though it may take itself off the list
            if (plugin->Process(*packet)) return;
        }
        if (const auto* callbacks = m_dispatchersTbl.Find(packet->msgID)) (*callbacks)(*packet);
    });
    // The return above leaves only the lambda, so this is reached even when a plugin has taken the
    // packet.
    if (autoRelease) PoolHandleExtension::Release(packet);
}

void AbstractConnector::DeregisterDispatcher(ChannelId protocol, const PacketReceivedCallback& cb) {
    if (auto* callbacks = m_dispatchersTbl.Find(protocol)) callbacks->Remove(cb);
}

void AbstractConnector::DeregisterAllDispatchers(ChannelId protocol) { m_dispatchersTbl.Remove(protocol); }

void AbstractConnector::AddNonblockMessage(ChannelId msgID) {
    // Removing it first keeps the id in the list just once.
    RemoveNonblockMessage(msgID);
    _nonblock_packetList.push_back(msgID);
}

void AbstractConnector::RemoveNonblockMessage(ChannelId msgID) { std::erase(_nonblock_packetList, msgID); }

void AbstractConnector::Adopt(std::shared_ptr<MessagePluginBase> plugin) {
    // Set before the plugin joins the list, so that it has its connector when it is first called.
    plugin->conn = this;
    _pluginList.push_back(std::move(plugin));
}

} // namespace varno
