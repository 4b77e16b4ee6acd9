/*
 * Samples frame rate and ping during a match and uploads the averages after 1, 3 and 5 minutes and
 * once more at the end. Begin clears the samples and restarts the timed calls, and Upload cancels
 * those still due. Each upload covers the whole time since Begin, not just the latest stretch.
 */
#include "game/telemetry/UserStatData.h"

#include "game/clock/JovAsyncClient.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/FightMode.h"
#include "services/Analytics.h"

#include <fmt/core.h>

#include <algorithm>

namespace varno {

DESCRIBE(UserStatData, Component) {}

void UserStatData::Begin() {
    CancelCalls();
    fps = ping = {};
    CallEvery(2, 1, [this] { AddPingAndFps(); });
    for (const int32_t minutes : {1, 3, 5}) {
        CallLater(static_cast<float>(minutes) * 60, [this, minutes] { GAUpload(minutes); });
    }
}

void UserStatData::Upload() {
    CancelCalls();
    GAUpload(0);
}

void UserStatData::AddPingAndFps() {
    fps.Add(sfFPS);
    // Clamped so that a single extreme value cannot swamp the average.
    ping.Add(std::clamp(JovAsyncClient::instance().ping(), 0, 1000));
}

void UserStatData::GAUpload(int32_t minutes) const {
    // Without samples there is no average to send.
    if (fps.count == 0 || ping.count == 0) return;
    const std::string suffix = minutes > 0                     ? std::to_string(minutes)
                               : JovUtility::IsPureTitanMode() ? "Titan"
                               : JovUtility::IsVarnoMode()     ? "Varno"
                                                               : "";
    if (!suffix.empty()) {
        // A tenth of the average with one decimal: 87 is sent as 8.7.
        Analytics::Event("Ping" + suffix, fmt::format("{}.{}", ping.Average() / 10, ping.Average() % 10));
        Analytics::Event("FPS" + suffix, std::to_string(fps.Average()));
    }
    if (minutes == 0) Analytics::Event("PingTime", std::to_string(ping.count));
    JovCommoncmd::SendFightStat(static_cast<int16_t>(fps.Average()), static_cast<int16_t>(ping.Average()),
                                static_cast<int16_t>(ping.count), static_cast<int8_t>(minutes));
}

} // namespace varno
