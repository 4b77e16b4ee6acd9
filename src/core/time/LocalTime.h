#pragma once

// When an offer, a task or a shop's refresh begins and ends, and how much of it is left, in words for the screen. Asks
// the device's clock.

#include "core/Engine.h"
#include "core/Hooks.h"
#include "engine/time/Time.h"

#include <chrono>
#include <cstdint>
#include <optional>
#include <string>

namespace varno {

using TimeSpan = std::chrono::duration<int64_t, std::ratio<1, Time::TicksPerSecond>>;

struct LocalTimeHooks {
    // How many days are written in the player's language: "{0}d".
    Hook<std::string()> FormatOfDays{"FormatOfDays", [] { return std::string("{0}d"); }};
};

class LocalTime {
public:
    // "3d"
    static std::string DaysText(int64_t days);

    // In seconds since 1970, as servers give them.
    void SetStartTime(int64_t timestamp);
    void SetEndTime(int64_t timestamp);
    void SetStartTimeAndSustainedDays(int64_t timestamp, int32_t days);
    // Ends so many seconds from now.
    void SetRemainTime(int32_t seconds);

    // False as long as nothing is set.
    bool IsTimeEnd() const;
    bool IsTimeButtonStartAndEnd() const;

    // Below zero after the end.
    TimeSpan GetRemainTime() const;

    // These are empty after the end.
    std::string GetRemainTimeFormat() const;         // "2:05:07"; whole days are not shown
    std::string GetRemainTimeFormatWithDays() const; // "3d" for more than two days, "02:05:07" for less than one
    std::string GetRemainTimeOneParam() const;       // "3d", "3h", "3m" for more than two, or "3s"

    // "2:05:07", without whole days. Empty for none at all.
    static std::string GetTotalTimeStr(int32_t seconds);

private:
    // Since 1970.
    std::optional<TimeSpan> start;
    std::optional<TimeSpan> end;
};

namespace JovUtility {

// "1h1m1s", "1m0s", "59s"
std::string TimeFormat(int32_t isec);
// Until so many seconds after 1970; below zero once that has passed.
float GetLeftSeconds(int32_t time);

} // namespace JovUtility

} // namespace varno
