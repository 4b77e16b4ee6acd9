#pragma once

#include <cstdint>
#include <string_view>

namespace engine {

// Takes the first character off a text that is not empty. A byte that begins none is U+FFFD.
inline char32_t TakeCharacter(std::string_view& text) {
    const auto byteAt = [&](size_t i) { return i < text.size() ? static_cast<uint8_t>(text[i]) : uint8_t(0); };
    const uint8_t first = byteAt(0);
    const size_t length = first < 0x80                    ? 1
                          : first >= 0xF0 && first < 0xF5 ? 4
                          : first >= 0xE0                 ? 3
                          : first >= 0xC2                 ? 2
                                                          : 0;
    char32_t character = length == 1 ? first : first & (0x7Fu >> length);
    bool sound = length > 0 && first < 0xF5;
    for (size_t i = 1; sound && i < length; ++i) {
        sound = (byteAt(i) & 0xC0) == 0x80;
        character = character << 6 | (byteAt(i) & 0x3Fu);
    }
    text.remove_prefix(sound ? length : 1);
    return sound ? character : 0xFFFD;
}

} // namespace engine
