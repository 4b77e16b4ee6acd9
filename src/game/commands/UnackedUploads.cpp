/*
 * Times uploads from OnSend until they leave the list. An acknowledged frame feeds both the
 * averages and the smoothed round trip, an expired one feeds the averages, and a cleaned one feeds
 * neither.
 */
#include "game/commands/UnackedUploads.h"

#include <algorithm>

namespace varno {

void UnackedUploads::OnSend(int32_t frameId) {
    if (std::ranges::count(m_unacknownledgedPkts, frameId, &UnackknowlegedPktContext::frameId) > 0) return;
    m_unacknownledgedPkts.push_back({frameId, {}});
    m_unacknownledgedPkts.back().m_timer.Start();
}

void UnackedUploads::AddSimulatedPacket(int32_t frameFromInclusive, int32_t frameToInclusive) {
    // The counter has 64 bits so that a range up to the largest int32_t still ends; 32 bits would
    // overflow there.
    for (int64_t frame = frameFromInclusive; frame <= frameToInclusive; ++frame) OnSend(static_cast<int32_t>(frame));
}

bool UnackedUploads::AcknownledgeReceivedPacket(int32_t frameId) {
    const auto upload = std::ranges::find(m_unacknownledgedPkts, frameId, &UnackknowlegedPktContext::frameId);
    if (upload == m_unacknownledgedPkts.end()) return false;
    const int32_t sample = Measure(*upload);
    m_unacknownledgedPkts.erase(upload);

    // The first sample has nothing to blend with, so it fills both fields, and the next one does
    // not blend with 0.
    if (std::exchange(m_firstRTT, false)) {
        m_lastRTT = m_RTT = sample;
        return true;
    }
    // It is blended with the estimate before the last.
    const int32_t older = std::exchange(m_lastRTT, m_RTT);
    // Samples of 100, 300 and 100 give 100, then 247.5 + 17.5 = 265, then 82.5 + 17.5 = 100: the
    // 265 has a say only in the fourth.
    m_RTT = RoundToInt(0.825f * static_cast<float>(sample) + 0.175f * static_cast<float>(older));
    return true;
}

void UnackedUploads::AcknownledgeExpiredPackets(int32_t frameId) {
    std::erase_if(m_unacknownledgedPkts, [&](const UnackknowlegedPktContext& upload) {
        if (upload.frameId > frameId) return false;
        // The predicate runs once for each upload, so none is counted twice.
        Measure(upload);
        return true;
    });
}

void UnackedUploads::CleanUnacknownledgedPackets(int32_t currentFrame) {
    std::erase_if(m_unacknownledgedPkts, [&](const auto& upload) { return upload.frameId < currentFrame; });
}

int32_t UnackedUploads::Measure(const UnackknowlegedPktContext& upload) {
    const int32_t milliseconds = upload.m_timer.ElapsedTime();
    m_totalReceiveDeltaTime += static_cast<float>(milliseconds) * 0.001f;
    ++m_ackedPacketCount;
    return milliseconds;
}

void UnackedUploads::ResetLagStats() {
    m_ackedPacketCount = 0;
    m_totalReceiveDeltaTime = 0;
}

float UnackedUploads::GetAvgAcknownledgeLag() const {
    return m_ackedPacketCount > 0 ? m_totalReceiveDeltaTime / static_cast<float>(m_ackedPacketCount) : 0;
}

int32_t UnackedUploads::avgRTT() const { return RoundToInt(GetAvgAcknownledgeLag() * 1000); }

} // namespace varno
