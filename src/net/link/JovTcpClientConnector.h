#pragma once

#include "net/link/TcpClientConnector.h"

namespace varno {

// Speaks to the game's servers: puts each packet into the envelope, and takes it out.
class JovTcpClientConnector : public TcpClientConnector {
protected:
    std::span<const uint8_t> DefaultSerialize(const Packet& msg) override;
    Packet* OnHookReceivedDataInternal(const DataWrapper& raw) override;
};

} // namespace varno
