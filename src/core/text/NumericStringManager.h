#pragma once

// Numbers for screens that write them every frame: counters, countdowns, percentages. All of these texts are short
// enough for a std::string to hold them without asking for memory.

#include <cstdint>
#include <string>

namespace varno {

class NumericStringManager {
public:
    static std::string GetNumber(int32_t number);
    // With two digits at least: "07".
    static std::string GetTensNumber(int32_t number);

    // Of a ratio, where 1 is all of it. What does not fit into the digits is cut off: 0.5678 is "56%", "56.7%",
    // "56.78%".
    static std::string GetPercentage(float ratio);
    static std::string GetPercentage1(float ratio);
    static std::string GetPercentage2(float ratio);

    // Minutes and seconds, "65:00" for more than an hour. Nothing for a time that has run out.
    static std::string GetTime(int32_t seconds);
};

} // namespace varno
