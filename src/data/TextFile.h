#pragma once

#include "core/text/I18NType.h"

#include <cstdint>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace varno {

// The file that holds every localised text. Finds the text of an id in a language; the texts are views into the file.
//
// All numbers are little-endian and 4 bytes long, all offsets count from the start of the file:
//   start of the strings, number of entries, then for each entry: text id, offset of its languages
//   languages: their number, then for each: language, offset of the string from the start of the strings
//   string: its length in 2 bytes, then UTF-8
class TextFile {
public:
    static constexpr int allLanguages = static_cast<int>(I18NType::Italian) + 1;

    TextFile() = default;
    explicit TextFile(std::vector<uint8_t> bytes);
    TextFile(TextFile&&) = default;
    TextFile& operator=(TextFile&&) = default;

    // Empty when the file has no such text.
    std::string_view Find(int id, int language) const;

    // The number of texts, each in all its languages.
    int Count() const { return count; }

    // Entries that lead out of the file, stand there twice or claim more languages than there are. They are left out.
    int Broken() const { return broken; }

    // visit(id, language, text), in no order.
    template<typename Visit> void ForEach(Visit visit) const {
        for (const auto& [key, text] : texts) visit(static_cast<int>(key >> 32), static_cast<int>(key), text);
    }

private:
    static uint64_t Key(int id, int language) { return uint64_t(uint32_t(id)) << 32 | uint32_t(language); }

    void ReadLanguages(int id, int offset, int strings);

    std::vector<uint8_t> bytes;
    std::unordered_map<uint64_t, std::string_view> texts;
    int count = 0;
    int broken = 0;
};

} // namespace varno
