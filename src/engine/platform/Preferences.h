#pragma once

// Small values that outlive the program, by key: settings, the last server, which tips were seen.

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

class Preferences {
public:
    // What stands under the key, or the other value when there is nothing or something of another kind.
    static int32_t GetInt(std::string_view key, int32_t otherwise = 0);
    static float GetFloat(std::string_view key, float otherwise = 0);
    static std::string GetString(std::string_view key, std::string_view otherwise = {});

    static void SetInt(std::string_view key, int32_t value);
    static void SetFloat(std::string_view key, float value);
    static void SetString(std::string_view key, std::string_view value);

    static bool Has(std::string_view key);
    static void Delete(std::string_view key);
    static void DeleteAll();

    // Writes them down; free when nothing changed. Pausing and quitting do it too.
    static void Flush();
    // The same beside the frames, for a disk may take longer than one of them. What fails is written with the next.
    static void FlushBeside();
    // Reads them again, as the next start of the program would: what was not flushed is lost.
    static void Reload();
};

} // namespace engine
