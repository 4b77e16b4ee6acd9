/*
 * Reads the JSON tables and texts into memory, checks them and writes them in the form that the
 * game reads. The constructor fills the tables, texts and picture names that the other methods
 * work on, and Change, Replace and SetText alter them in memory only. Check gathers mistakes
 * instead of throwing, and Write does not call it, so a caller that wants checked data calls Check
 * first. Tables are built through the schema, while BuildTexts gives the texts a binary layout of
 * their own.
 */
#include "tools/pack/Content.h"

#include "core/text/I18NType.h"
#include "data/FileSystem.h"
#include "data/PackedFile.h"
#include "data/StaticDataManifest.h"
#include "engine/base/EnumNames.h"
#include "tools/pack/Link.h"

#include <algorithm>
#include <charconv>
#include <fstream>
#include <set>
#include <stdexcept>

namespace varno::pack {

namespace {

namespace fs = std::filesystem;
using nlohmann::json;

// Their rids come from one list of the server.
const std::set<std::string_view> shopTables = {"ShopItem", "ShopSkill", "ShopAgent", "ShopTitan"};

// Comments are allowed. A name that stands twice in one object is a mistake, which the parser alone would pass over.
json ReadJson(const fs::path& file) {
    std::ifstream in(file);
    // One set for each object that is open at the moment, so names are compared only within their
    // own object: in {"a": {"id": 1}, "b": {"id": 2}} the two ids go into different sets.
    std::vector<std::set<std::string>> names;
    auto check = [&](int, json::parse_event_t event, json& parsed) {
        if (event == json::parse_event_t::object_start) names.emplace_back();
        if (event == json::parse_event_t::object_end) names.pop_back();
        if (event == json::parse_event_t::key && !names.back().insert(parsed).second) {
            throw std::runtime_error(file.string() + ": " + parsed.dump() + " stands there twice");
        }
        return true;
    };
    try {
        return json::parse(in, check, true, true);
    } catch (const json::exception& error) {
        throw std::runtime_error(file.string() + ": " + error.what());
    }
}

std::vector<fs::path> JsonFiles(const fs::path& folder) {
    std::vector<fs::path> files;
    for (const auto& entry : fs::directory_iterator(folder)) {
        if (entry.path().extension() == ".json") files.push_back(entry.path());
    }
    // The iterator gives files in no fixed order. Sorted, the same file is blamed each time when
    // two hold the same text.
    std::ranges::sort(files);
    return files;
}

void WriteFile(const fs::path& path, const std::vector<uint8_t>& bytes) {
    std::ofstream out(path, std::ios::binary);
    out.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
    // Flushing brings out errors of bytes still in the buffer, which the destructor would swallow.
    if (!out.flush()) throw std::runtime_error("cannot write " + path.string());
}

// "SkillList_FBS.flat" holds the rows of Skill, "GameConfig.flat" the one record of that name.
std::string TableOf(std::string_view file) {
    size_t end = file.find("List_FBS");
    return std::string(file.substr(0, end == file.npos ? file.rfind('.') : end));
}

bool HasTable(std::string_view file) { return std::ranges::count(StaticDataManifest::filesWithoutTable, file) == 0; }

// The files without a table hold an empty one, of any type.
std::string RootOf(std::string_view file) {
    // Unlike TableOf this keeps the ending: SkillList_FBS.flat has the root SkillList_FBS, the
    // table around the rows of Skill.
    return !HasTable(file) ? "Vec3" : std::string(FileSystem::EraseExtension(file));
}

} // namespace

std::string PrintTables(const fs::path& file, std::vector<uint8_t> bytes) {
    std::optional<std::vector<uint8_t>> tables = UnpackFile(std::move(bytes));
    if (!tables) throw std::runtime_error("this is no file of the static data");
    return Schema().Print(RootOf(file.filename().string()), *tables);
}

Content::Content(const fs::path& folder) {
    const fs::path templates = folder / "templates";
    for (const auto& entry : fs::recursive_directory_iterator(templates)) {
        // templates/UI/Sword.png becomes ui/sword, the form in which Check looks for it.
        const fs::path name = entry.path().lexically_relative(templates).replace_extension();
        if (entry.is_regular_file()) pictures.insert(FileSystem::LowerCase(name.generic_string()));
    }
    for (const fs::path& file : JsonFiles(folder / "staticdata")) tables[file.stem()] = ReadJson(file);
    AddTexts(folder);
}

void Content::AddTexts(const fs::path& folder) {
    for (const fs::path& file : JsonFiles(folder / "texts")) ReadTexts(file);
}

void Content::ReadTexts(const fs::path& file) {
    const json read = ReadJson(file);
    for (const auto& [name, text] : read.items()) {
        try {
            int id = 0;
            std::from_chars(name.data(), name.data() + name.size(), id);
            // from_chars stops at the first odd letter and leaves 0 when it finds no number, so
            // the way back to text tells: "12a" gives 12, "007" gives 7, and neither matches its
            // name.
            if (std::to_string(id) != name) throw std::runtime_error("this is no number");
            // This holds for AddTexts too, so a further folder can add texts but not replace those
            // that are there.
            if (texts.contains(id)) throw std::runtime_error("it is in another file as well");
            SetText(id, text);
        } catch (const std::exception& error) {
            throw std::runtime_error(file.string() + ", text " + name + ": " + error.what());
        }
    }
}

void Content::Change(const std::string& table, const json& rows) {
    json& present = tables[table];
    if (rows.is_object()) {
        // A null in the patch takes the field out, objects are merged, and lists are replaced
        // whole.
        present.merge_patch(rows);
        return;
    }
    std::string id = schema.IdField(table);
    for (const json& row : rows) {
        auto same =
            std::ranges::find_if(present, [&](const json& other) { return other.value(id, json()) == row.at(id); });
        if (same == present.end()) {
            present.push_back(row);
        } else {
            same->merge_patch(row);
        }
    }
}

void Content::Replace(const std::string& table, json rows) { tables[table] = std::move(rows); }

void Content::SetText(int id, const json& text) {
    Languages& all = texts[id];
    if (text.is_string()) {
        all.fill(text);
        return;
    }
    if (!text.contains("English")) throw std::runtime_error("it is missing in English");
    // English goes in everywhere first, and the loop then writes over it. What the id held before
    // is lost, also for languages not named now.
    all.fill(text["English"]);
    for (const auto& [name, translated] : text.items()) {
        std::optional<I18NType> language = engine::EnumFromName<I18NType>(name);
        if (!language) throw std::runtime_error(name + " is no language");
        all.at(static_cast<size_t>(*language)) = translated;
    }
}

template<typename Visit> void Content::ForEachRow(Visit visit) const {
    for (const auto& [table, content] : tables) {
        if (!schema.HasTable(table)) continue;
        if (content.is_object()) visit(table, content, table + ".json: ");
        std::string id = schema.IdField(table);
        for (size_t i = 0; content.is_array() && i < content.size(); ++i) {
            const json& row = content[i];
            std::string name = row.contains(id) ? id + " " + row[id].dump() : "row " + std::to_string(i + 1);
            visit(table, row, table + ".json, " + name + ": ");
        }
    }
}

std::vector<std::string> Content::Check() const {
    std::vector<std::string> mistakes;
    std::set<std::string> known;
    for (std::string_view file : StaticDataManifest::fileList) {
        std::string table = *known.insert(TableOf(file)).first;
        if (!HasTable(file)) continue;
        if (!tables.contains(table) || tables.at(table).empty()) mistakes.push_back(table + ".json: it has no row");
    }
    for (const auto& [table, rows] : tables) {
        if (!known.contains(table)) mistakes.push_back(table + ".json: the game reads no such table");
    }

    std::map<std::string, std::set<std::string>> ids{{"picture", pictures}};
    for (const auto& [id, text] : texts) ids["text"].insert(std::to_string(id));
    ForEachRow([&](const std::string& table, const json& row, const std::string& where) {
        try {
            // The bytes are dropped, as only the error matters. Build stops at its first one,
            // while VisitMistakes below can report several for a row.
            schema.Build(table, row);
        } catch (const std::runtime_error& error) {
            mistakes.push_back(where + error.what());
        }
        schema.VisitMistakes(table, row, [&](const std::string& mistake) { mistakes.push_back(where + mistake); });
        std::string field = schema.IdField(table);
        // The field is empty for a table without ids. A const json must not be asked with [] for a
        // name that it lacks, so contains comes first.
        if (!row.contains(field) || !row[field].is_number_integer()) return;
        const std::string id = row[field].dump();
        // An id that stands twice in its own table is reported once, not again as an offer. With
        // id 12 in both ShopItem and ShopSkill, the row in ShopSkill is reported, as the tables go
        // by name.
        if (!ids[table].insert(id).second) {
            mistakes.push_back(where + "this " + field + " was there before");
        } else if (shopTables.contains(table) && !ids["offer"].insert(id).second) {
            mistakes.push_back(where + "another shop table has an offer with this " + field);
        }
        if (schema.IsItem(table)) ids["item"].insert(id);
    });
    // A second round, because a row may refer to a later row or table, whose ids the first round
    // must have gathered.
    ForEachRow([&](const std::string& table, const json& row, const std::string& where) {
        schema.VisitReferences(table, row,
                               [&](const std::string& field, const std::string& target, const std::string& id) {
                                   // 0 stands for no reference. Pictures are kept in small
                                   // letters, so the id is made small before the search.
                                   if (id == "0" || ids[target].contains(FileSystem::LowerCase(id))) return;
                                   mistakes.push_back(where + field + " " + id + " is no " + target);
                               });
    });
    return mistakes;
}

void Content::Write(const fs::path& folder) const {
    fs::create_directories(folder / "staticdata");
    for (std::string_view file : StaticDataManifest::fileList) {
        std::string table = TableOf(file);
        json content = json::object();
        if (auto found = tables.find(table); found != tables.end()) content = found->second;
        // The root is the table around the rows, so [a, b] becomes {"dataList": [a, b]}.
        if (RootOf(file).ends_with("List_FBS")) content = {{"dataList", content}};
        WriteFile(folder / "staticdata" / file, PackFile(schema.Build(RootOf(file), content)));
    }
    WriteFile(folder / "staticdata" / "TextResConfig.bin", BuildTexts());
}

void Content::WriteOver(const fs::path& base, const fs::path& folder) const {
    // Link sees to the folder that WriteFile needs below. The text file is written whole, so the
    // texts of the base must be loaded as well, as PackMoreTexts does.
    for (std::string_view file : StaticDataManifest::fileList) Link(fs::path("staticdata") / file, base, folder);
    WriteFile(folder / "staticdata" / "TextResConfig.bin", BuildTexts());
}

std::vector<uint8_t> Content::BuildTexts() const {
    std::vector<uint8_t> directory;
    std::vector<uint8_t> strings;
    auto put = [](std::vector<uint8_t>& to, int value) {
        for (int shift = 0; shift < 32; shift += 8) to.push_back(value >> shift);
    };
    // First come the offset of the strings and the number of texts, then id and table offset of
    // each text, then the language tables, then the strings. With 2 texts and, say, 3 languages,
    // the tables of 28 bytes begin at 24 and 52, and the strings at 80.
    int languageTables = 8 + 8 * texts.size();
    int tableSize = 4 + 8 * allLanguages;
    put(directory, languageTables + tableSize * texts.size());
    put(directory, texts.size());
    for (int table = languageTables; const auto& [id, all] : texts) {
        put(directory, id);
        put(directory, table);
        table += tableSize;
    }
    // By id as in the loop above, or the tables would not lie where the directory says.
    for (const auto& [id, all] : texts) {
        put(directory, allLanguages);
        std::map<std::string_view, int> written; // most languages share the English string
        for (size_t language = 0; language < allLanguages; ++language) {
            const std::string& text = all[language];
            if (text.size() > 0xffff) throw std::runtime_error("text " + std::to_string(id) + " is too long");
            // Offsets count from the start of the strings, not of the file. The map begins anew
            // with each text, so only languages of the same text share a string.
            auto [entry, isNew] = written.try_emplace(text, strings.size());
            if (isNew) {
                strings.push_back(text.size());
                strings.push_back(text.size() >> 8);
                strings.insert(strings.end(), text.begin(), text.end());
            }
            put(directory, language);
            put(directory, entry->second);
        }
    }
    directory.insert(directory.end(), strings.begin(), strings.end());
    return directory;
}

} // namespace varno::pack
