#pragma once

// A message on its way: its channel and its payload, in memory that is used again and again.
//
//     JovLobbyClient::instance().Send(Packet::New(channel, param));
//
// Whoever is handed a packet to send gives it back. One that was received lasts as long as the call that brings it;
// who needs it longer keeps a Clone.

#include "core/pool/SharedBuffer.h"
#include "protocol/ChannelId.h"
#include "protocol/ParseMessage.h"

#include <optional>
#include <span>

namespace varno {

template<class T> const T* VerifiedRoot(std::span<const uint8_t> bytes);

class Packet final : public AbstractSmartObj {
public:
    static Packet* New(ChannelId id, const google::protobuf::Message& data);
    static Packet* New(ChannelId id, std::span<const uint8_t> data);
    static Packet* Empty(ChannelId id) { return New(id, std::span<const uint8_t>()); }
    Packet* Clone() const { return New(msgID, sizedData()); }
    // A clock as the common protocol writes it, or none while all builders are in use. The game's own servers keep time
    // with a TimeSyncDTO on this channel (see PingMonitor).
    static Packet* CreateE_SYNC_TIME_SyncTimeDTO(int64_t time);

    uint16_t msgID = 0;
    // Who was logged in when it was made.
    int32_t sessionUid = 0;
    // For the transport.
    int32_t userdata = 0;

    // The payload. It may be changed in place.
    std::span<uint8_t> sizedData() const {
        return m_data ? std::span(m_data->buffer).first(m_dataLength) : std::span<uint8_t>();
    }
    // The payload as such a message; none when there is no payload or it is something else.
    template<class T> std::optional<T> GetPbObject() const {
        const std::span<const uint8_t> data = sizedData();
        std::optional<T> message;
        if (data.empty()) return message;
        if (!ParseMessage({reinterpret_cast<const char*>(data.data()), data.size()}, message.emplace()))
            message.reset();
        return message;
    }
    // The payload as such a table, where it stands; none in the same cases. For this, include "protocol/FlatMessage.h".
    template<class T> const T* Get() const { return VerifiedRoot<T>(sizedData()); }

    // The number of the next message that goes out, whichever link takes it.
    static int32_t messageSeq();

    void OnRelease() override;

private:
    static Packet* WithRoom(ChannelId id, size_t length);

    SharedBuffer* m_data = nullptr;
    size_t m_dataLength = 0;
};

} // namespace varno
