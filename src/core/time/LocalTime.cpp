/*
 * Holds an optional start and end as time since 1970 and compares them with the clock whenever it
 * is asked, so nothing here counts down by itself. The texts for remaining time first rule out an
 * end that is missing or past, then split what is left with Parts.
 */
#include "core/time/LocalTime.h"

#include "core/text/FormatText.h"

#include <fmt/core.h>

namespace varno {

namespace {

TimeSpan Now() { return TimeSpan(Time::UtcTicks()); }

// Fractions of a second are dropped first, so 0.9 seconds left count as 0. 93907 seconds become 1
// day, 2 hours, 5 minutes and 7 seconds.
struct Parts {
    explicit Parts(TimeSpan span) {
        const int64_t total = std::chrono::duration_cast<std::chrono::seconds>(span).count();
        days = total / 86400;
        hours = total / 3600 % 24;
        minutes = total / 60 % 60;
        seconds = total % 60;
    }
    int64_t days, hours, minutes, seconds;
};

std::string HoursMinutesSeconds(TimeSpan span) {
    const Parts parts(span);
    return FormatText("{0}:{1:D2}:{2:D2}", parts.hours, parts.minutes, parts.seconds);
}

} // namespace

std::string LocalTime::DaysText(int64_t days) { return FormatText(Hooks<LocalTimeHooks>().FormatOfDays(), days); }

void LocalTime::SetStartTime(int64_t timestamp) { start = std::chrono::seconds(timestamp); }

void LocalTime::SetEndTime(int64_t timestamp) { end = std::chrono::seconds(timestamp); }

void LocalTime::SetStartTimeAndSustainedDays(int64_t timestamp, int32_t days) {
    SetStartTime(timestamp);
    // Reads the start that the line above has just set; the order matters.
    end = *start + std::chrono::days(days);
}

void LocalTime::SetRemainTime(int32_t seconds) { end = Now() + std::chrono::seconds(seconds); }

bool LocalTime::IsTimeEnd() const { return end && Now() >= *end; }

// Both limits must be set, and both belong to the period.
bool LocalTime::IsTimeButtonStartAndEnd() const { return start && end && *start <= Now() && Now() <= *end; }

// Without an end this is measured from 1970 and lies far below zero, so the methods that write
// texts check `end` before they use it.
TimeSpan LocalTime::GetRemainTime() const { return end.value_or(TimeSpan()) - Now(); }

std::string LocalTime::GetRemainTimeFormat() const {
    return !end || IsTimeEnd() ? "" : HoursMinutesSeconds(GetRemainTime());
}

std::string LocalTime::GetRemainTimeFormatWithDays() const {
    if (!end || IsTimeEnd()) return {};
    const Parts left(GetRemainTime());
    // A day that has begun counts as a whole one: with a day and an hour left this passes 2, and
    // with exactly one day too.
    if (left.days > 0) return DaysText(left.days + 1);
    return FormatText("{0:D2}:{1:D2}:{2:D2}", left.hours, left.minutes, left.seconds);
}

std::string LocalTime::GetRemainTimeOneParam() const {
    if (!end || IsTimeEnd()) return {};
    const Parts left(GetRemainTime());
    if (left.days > 0) return DaysText(left.days + 1);
    // Rounded up like the days: 90 minutes give "2h", 90 seconds "2m". Seconds are not, so the
    // last fraction of one reads "0s".
    if (left.hours > 0) return FormatText("{0}h", left.hours + 1);
    if (left.minutes > 0) return FormatText("{0}m", left.minutes + 1);
    return FormatText("{0}s", left.seconds);
}

std::string LocalTime::GetTotalTimeStr(int32_t seconds) {
    return seconds == 0 ? "" : HoursMinutesSeconds(std::chrono::seconds(seconds));
}

std::string JovUtility::TimeFormat(int32_t isec) {
    if (isec >= 3600) return fmt::format("{}h{}m{}s", isec / 3600, isec % 3600 / 60, isec % 60);
    if (isec >= 60) return fmt::format("{}m{}s", isec / 60, isec % 60);
    return fmt::format("{}s", isec % 60);
}

float JovUtility::GetLeftSeconds(int32_t time) {
    // Subtracted in whole ticks before the change to float, whose 7 or so digits could not hold
    // the seconds since 1970 exactly.
    return std::chrono::duration<float>(std::chrono::seconds(time) - TimeSpan(Time::UtcTicks())).count();
}

} // namespace varno
