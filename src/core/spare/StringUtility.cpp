/*
 * Turns byte buffers into strings and back, and checks UTF-16 for broken pairs. The readers first
 * drop the zeros at the end through WithoutZeros; BytesToString repairs what it cannot decode, and
 * UTF8BytesToString uses that repair as its test. The writer cuts between characters and ends the
 * text with a zero.
 */
#include "core/spare/StringUtility.h"

#include "engine/base/Log.h"
#include "engine/base/Utf8.h"

#include <algorithm>

namespace varno {

namespace {

std::string_view WithoutZeros(std::span<const uint8_t> bytes) {
    const std::string_view text(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    // For a buffer of nothing but zeros the search gives npos, and npos + 1 wraps to 0, so the
    // text is empty.
    return text.substr(0, text.find_last_not_of('\0') + 1);
}

constexpr std::string_view replacement = "\uFFFD";

} // namespace

std::string StringUtility::BytesToString(std::span<const uint8_t> bytes) {
    std::string string;
    for (std::string_view rest = WithoutZeros(bytes); !rest.empty();) {
        const std::string_view before = rest;
        // A genuine U+FFFD in the input also counts as unsound, but it is replaced by the same
        // bytes and so comes out unchanged.
        const bool sound = engine::TakeCharacter(rest) != U'\uFFFD';
        string += sound ? before.substr(0, before.size() - rest.size()) : replacement;
    }
    return string;
}

std::optional<std::string> StringUtility::UTF8BytesToString(std::span<const uint8_t> bytes) {
    if (!bytes.data()) return {};
    std::string string = BytesToString(bytes);
    // Any repair makes the two differ, which means that the bytes were not UTF-8.
    if (string != WithoutZeros(bytes)) return {};
    return string;
}

std::optional<std::string> StringUtility::ASCIIBytesToString(std::span<const uint8_t> bytes) {
    if (!bytes.data()) return {};
    std::string string(WithoutZeros(bytes));
    // The cast matters where char is signed: 0xC3 would be -61 there and pass as ASCII.
    std::ranges::replace_if(string, [](char byte) { return static_cast<uint8_t>(byte) > 127; }, '?');
    return string;
}

void StringUtility::StringToUTF8Bytes(std::string_view string, std::span<uint8_t> buffer) {
    if (buffer.empty()) return;
    // One byte is kept for the zero. If the first byte left out continues a character, the cut
    // moves back to its start: "aé" is three bytes, so a buffer of three takes only "a".
    size_t size = std::min(string.size(), buffer.size() - 1);
    while (size < string.size() && size > 0 && (string[size] & 0xC0) == 0x80) --size;
    std::ranges::copy(string.substr(0, size), buffer.begin());
    buffer[size] = 0;
    buffer.back() = 0;
}

void StringUtility::StringToUTF8Bytes(std::string_view string, std::span<int8_t> buffer) {
    StringToUTF8Bytes(string, std::span(reinterpret_cast<uint8_t*>(buffer.data()), buffer.size()));
}

bool StringUtility::IsAvailableString(std::u16string_view string) {
    for (size_t i = 0; i < string.size(); ++i) {
        const bool head = string[i] >= 0xD800 && string[i] < 0xDC00, tail = string[i] >= 0xDC00 && string[i] < 0xE000;
        if (tail) {
            engine::Log::Info("invalid utf-16 sequence at {} (missing surrogate head)", i);
            return false;
        }
        if (!head) continue;
        // Steps onto the unit after the head, which the loop then skips as well. The index logged
        // below is therefore the place where the tail should have been.
        ++i;
        if (i < string.size() && string[i] >= 0xDC00 && string[i] < 0xE000) continue;
        engine::Log::Info("invalid utf-16 sequence at {} (missing surrogate tail)", i);
        return false;
    }
    return true;
}

// All callers share this one string, so a text still needed after the next use has to be copied.
std::string& StringUtility::Formater() {
    static auto* text = [] {
        auto* made = new std::string;
        made->reserve(1024);
        return made;
    }();
    return *text;
}

} // namespace varno
