#pragma once

// Lines for whoever watches the game while working on it, in colour. Silent until its channel is switched on.

#include <string_view>

namespace varno {

enum class GLogChannel { GLC_Default };

class GLog {
public:
    static void EnableChannel(GLogChannel channel, bool enable);
    static bool IsDefaultChannel();
    // Switches all channels off.
    static void Destroy();

    static void Red(std::string_view text);
    static void Green(std::string_view text);
    static void Yellow(std::string_view text);
    static void Cyan(std::string_view text);
    static void White(std::string_view text);
    static void Blue(std::string_view text);

    static void Warning(std::string_view text);
    static void Error(std::string_view text);
};

} // namespace varno
