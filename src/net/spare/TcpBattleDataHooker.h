#pragma once

// Reads what comes in the form of the UDP link's datagrams, for any connector that is given it.

#include "net/link/ICustomDataHooker.h"
#include "net/spare/Datagrams.h"

namespace varno {

class TcpBattleDataHooker final : public ICustomDataHooker {
public:
    bool HookReceivedData(const DataWrapper& raw, Lent<Packet>& packet) override {
        const std::optional<ServerMessage> message = datagrams.Read(raw.command, raw.data());
        packet.reset(message && !message->data.empty() ? Packet::New(message->channel, message->data) : nullptr);
        return packet != nullptr;
    }

private:
    Datagrams datagrams;
};

} // namespace varno
