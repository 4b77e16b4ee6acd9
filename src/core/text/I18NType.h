#pragma once

#include <cstdint>

namespace varno {

// The languages of the game's texts, by the numbers that the servers and the text file know them under.
enum class I18NType : int32_t {
    Chinese,
    English,
    Russian,
    Thai,
    Vietnamese,
    Malay,
    Filipino,
    Korean,
    TraditionalChinese,
    Indonesian,
    German,
    French,
    Portuguese,
    Japanese,
    Turkish,
    Spanish,
    Italian
};

} // namespace varno
