/*
 * Derives the player's age and battle number from a stored first login and his statistics.
 */
#include "services/PlayerHistory.h"

#include "engine/platform/Preferences.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno::PlayerHistory {

TimeSpan SinceEpoch() {
    constexpr std::chrono::sys_days epoch = std::chrono::year(2007) / 1 / 1;
    const int64_t now = Time::UtcTicks();
    // The zone offset is added so that whole days change at local midnight.
    return TimeSpan(now) + Time::ZoneOffset(now) - epoch.time_since_epoch();
}

bool IsPastFirstDay() {
    constexpr std::string_view key = "FirstLoginGameTime";
    const auto hours = static_cast<float>(std::chrono::duration<double, std::ratio<3600>>(SinceEpoch()).count());
    // The first call stores the present, so its own difference is 0 and the answer false.
    if (!Preferences::Has(key)) Preferences::SetFloat(key, hours);
    return hours - Preferences::GetFloat(key) > 23.99f;
}

int32_t FightCount() { return Models().PlayerPM()->oldStat->fightcount(); }

std::optional<int32_t> ReportedBattleNumber() {
    const int32_t finished = FightCount();
    // No fights finished gives battle 1, nine give 10, and from ten on there is no number.
    if (finished < 0 || finished > 9) return {};
    return finished + 1;
}

} // namespace varno::PlayerHistory
