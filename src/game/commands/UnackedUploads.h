#pragma once

// The uploads that the server has not acknowledged yet, by their client frame, and how long the others took.

#include "core/time/JovStopWatch.h"

#include <vector>

namespace varno {

class UnackedUploads {
public:
    // One of this frame has left just now. Of two, the first counts.
    void OnSend(int32_t frameId);

    // False when none of this frame is waiting.
    bool AcknownledgeReceivedPacket(int32_t frameId);
    // Forgets those before this frame.
    void CleanUnacknownledgedPackets(int32_t currentFrame);
    void CleanUpAllUnackedPackets() { m_unacknownledgedPkts.clear(); }

    // The smoothed estimate of a round trip, in milliseconds.
    int32_t Rtt() const { return m_RTT; }

    // These count from the last reset, which leaves the estimate alone.
    void ResetLagStats();
    float GetAvgAcknownledgeLag() const; // seconds

    // ---- Not needed at the moment

    // As if one had left for each of these frames.
    void AddSimulatedPacket(int32_t frameFromInclusive, int32_t frameToInclusive);
    // All up to and with this frame count for the averages, but not for the estimate.
    void AcknownledgeExpiredPackets(int32_t frameId);
    int32_t CountOfAckedPackets() const { return m_ackedPacketCount; }
    int32_t avgRTT() const; // milliseconds

private:
    struct UnackknowlegedPktContext {
        int32_t frameId = 0;
        JovStopWatch m_timer;
    };

    // Its round trip in milliseconds.
    int32_t Measure(const UnackknowlegedPktContext& upload);

    std::vector<UnackknowlegedPktContext> m_unacknownledgedPkts;
    int32_t m_ackedPacketCount = 0;
    float m_totalReceiveDeltaTime = 0; // seconds
    bool m_firstRTT = true;
    int32_t m_lastRTT = 0;
    int32_t m_RTT = 0;
};

} // namespace varno
