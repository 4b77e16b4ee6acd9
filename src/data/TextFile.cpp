/*
 * Indexes the localised texts once, in the constructor, which hands each entry to ReadLanguages;
 * after that Find is a single hash lookup.
 */
#include "data/TextFile.h"

#include "core/Engine.h"
#include "engine/base/Bytes.h"

namespace varno {

// The views in texts point into bytes, so the file is moved in before anything is read.
TextFile::TextFile(std::vector<uint8_t> file) : bytes(std::move(file)) {
    ByteReader reader(bytes);
    int strings = reader.Read<int>();
    int entries = reader.Read<int>();
    for (int i = 0; i < entries && !reader.Failed(); ++i) {
        int id = reader.Read<int>();
        int languages = reader.Read<int>();
        if (!reader.Failed()) ReadLanguages(id, languages, strings);
    }
    if (reader.Failed()) ++broken;
}

void TextFile::ReadLanguages(int id, int offset, int strings) {
    ByteReader reader(bytes);
    reader.MoveTo(offset);
    int languages = reader.Read<int>();
    // Failing the reader here keeps the loop from running, so the whole entry is left out.
    if (languages > allLanguages) reader.Fail();
    const size_t before = texts.size();
    for (int i = 0; i < languages && !reader.Failed(); ++i) {
        int language = reader.Read<int>();
        // A second reader follows the offset, so the first stays in the list of languages.
        ByteReader string(bytes);
        string.MoveTo(strings + reader.Read<int>());
        std::string_view text = string.ReadText(string.Read<uint16_t>());
        if (reader.Failed()) break;
        // Costs one text only: the loop goes on, and the earlier text of a repeated key stays.
        if (string.Failed() || !texts.try_emplace(Key(id, language), text).second) ++broken;
    }
    if (reader.Failed()) ++broken;
    // An entry with 5 new languages counts once, one that added nothing not at all.
    if (texts.size() > before) ++count;
}

std::string_view TextFile::Find(int id, int language) const {
    auto found = texts.find(Key(id, language));
    return found == texts.end() ? std::string_view() : found->second;
}

} // namespace varno
