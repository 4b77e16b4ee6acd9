#pragma once

#include "net/link/Packet.h"

namespace varno {

// What has gone over a link, and how many packets a second do now.
struct NetworkStatistic {
    int32_t totalReceivedPacketNum = 0;
    int32_t totalSentPacketNum = 0;
    uint64_t totalReceivedBytes = 0;
    uint64_t totalSentBytes = 0;
    float receivePPS = 0;
    float sentPPS = 0;
};

// Counts it. A connector tells of each message, with the length that it travels in.
class IPacketStatistic {
public:
    virtual void AddStatisticOfSentPacket(const Packet& msg, size_t length) = 0;
    virtual void AddStatisticOfReceivedPacket(std::span<const uint8_t> data) = 0;
    // In each physics step.
    virtual void UpdateStat() = 0;
    virtual void ResetStat() = 0;
    virtual const NetworkStatistic& stat() const = 0;

protected:
    ~IPacketStatistic() = default;
};

} // namespace varno
