#include "data/TextFile.h"

#include <cstring>

namespace varno {

TextFile::TextFile(std::vector<uint8_t> file) : bytes(std::move(file)) {
    std::optional<int> strings = ReadInt(0);
    std::optional<int> count = ReadInt(4);
    if (!strings || !count) {
        ++broken;
        return;
    }
    for (int64_t i = 0; i < *count; ++i) {
        std::optional<int> id = ReadInt(8 + 8 * i);
        std::optional<int> languages = ReadInt(12 + 8 * i);
        if (!id || !languages) {
            ++broken;
            return;
        }
        ReadLanguages(*id, *languages, *strings);
    }
}

void TextFile::ReadLanguages(int id, int64_t offset, int64_t strings) {
    std::optional<int> count = ReadInt(offset);
    if (!count) ++broken;
    for (int64_t i = 0; i < count.value_or(0); ++i) {
        std::optional<int> language = ReadInt(offset + 4 + 8 * i);
        std::optional<int> string = ReadInt(offset + 8 + 8 * i);
        if (!language || !string) {
            ++broken;
            return;
        }
        std::optional<std::string_view> text = ReadString(strings + *string);
        if (!text || !texts.try_emplace(Key(id, *language), *text).second) ++broken;
    }
}

std::string_view TextFile::Find(int id, int language) const {
    auto found = texts.find(Key(id, language));
    return found == texts.end() ? std::string_view() : found->second;
}

std::optional<int> TextFile::ReadInt(int64_t offset) const {
    int value = 0;
    if (offset < 0 || offset + int64_t(sizeof value) > int64_t(bytes.size())) return {};
    std::memcpy(&value, bytes.data() + offset, sizeof value);
    return value;
}

std::optional<std::string_view> TextFile::ReadString(int64_t offset) const {
    uint16_t length = 0;
    if (offset < 0 || offset + int64_t(sizeof length) > int64_t(bytes.size())) return {};
    std::memcpy(&length, bytes.data() + offset, sizeof length);
    offset += sizeof length;
    if (offset + length > int64_t(bytes.size())) return {};
    return std::string_view(reinterpret_cast<const char*>(bytes.data()) + offset, length);
}

} // namespace varno
