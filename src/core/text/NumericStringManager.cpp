/*
 * Writes whole numbers, percentages and times as short texts. A ratio is scaled to an integer
 * first, which Percentage then splits into whole and decimal digits.
 */
#include "core/text/NumericStringManager.h"

#include "core/Engine.h"

namespace varno {

namespace {
// The sign stands alone, since -0.5 has no whole number to carry it.
std::string Percentage(int32_t number, int32_t parts, std::string (*decimals)(int32_t)) {
    // 567 in 10 parts gives 56 and 7, so "56.7%"; -5 gives 0 and 5, so "-0.5%".
    return (number < 0 ? "-" : "") + std::to_string(std::abs(number / parts)) + "." +
           decimals(std::abs(number % parts)) + "%";
}
} // namespace

std::string NumericStringManager::GetNumber(int32_t number) { return std::to_string(number); }

std::string NumericStringManager::GetTensNumber(int32_t number) {
    return (number >= 0 && number < 10 ? "0" : "") + GetNumber(number);
}

std::string NumericStringManager::GetPercentage(float ratio) { return GetNumber(ToInteger(ratio * 100)) + "%"; }

std::string NumericStringManager::GetPercentage1(float ratio) {
    return Percentage(ToInteger(ratio * 1000), 10, &GetNumber);
}

std::string NumericStringManager::GetPercentage2(float ratio) {
    // The decimals need their leading zero: 5605 is "56.05%", and would read "56.5%" without it.
    return Percentage(ToInteger(ratio * 10000), 100, &GetTensNumber);
}

std::string NumericStringManager::GetTime(int32_t seconds) {
    if (seconds < 0) return {};
    return GetTensNumber(seconds / 60) + ":" + GetTensNumber(seconds % 60);
}

} // namespace varno
