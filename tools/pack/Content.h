#pragma once

#include "data/TextFile.h"
#include "tools/pack/Schema.h"

#include <nlohmann/json.hpp>

#include <array>
#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <vector>

namespace varno::pack {

// The game's data as people write it: a JSON file for each table in staticdata/, and texts by id in texts/. Checks it
// and writes the files that the game reads. Tests change rows before they write their own copy.
class Content {
public:
    explicit Content(const std::filesystem::path& folder = "content");

    // An array of rows, or the one record of a table like GameConfig.
    const nlohmann::json& Rows(const std::string& table) const { return tables.at(table); }

    // Changes the fields that a row names, in the row with the same id. A new id is a new row at the end. The one
    // record of a table like GameConfig takes the fields themselves.
    void Change(const std::string& table, const nlohmann::json& rows);

    // Puts these rows in place of the whole table, whatever they hold.
    void Replace(const std::string& table, nlohmann::json rows);

    // English stands in for the languages that are not given.
    void SetText(int id, const nlohmann::json& text);

    // Those of another content folder as well.
    void AddTexts(const std::filesystem::path& folder);

    // Every mistake, with its file and row: unknown fields, ids and icons that lead nowhere, ids that
    // stand there twice, empty tables.
    std::vector<std::string> Check() const;

    // Writes the files of the static data and the texts. Throws std::runtime_error when a table cannot be built.
    void Write(const std::filesystem::path& folder) const;
    // Writes only the texts, and links to the tables that are packed in `base`.
    void WriteOver(const std::filesystem::path& base, const std::filesystem::path& folder) const;

private:
    static constexpr size_t allLanguages = TextFile::allLanguages;
    using Languages = std::array<std::string, allLanguages>; // by I18NType

    void ReadTexts(const std::filesystem::path& file);
    // visit(table, row, where it stands)
    template<typename Visit> void ForEachRow(Visit visit) const;
    std::vector<uint8_t> BuildTexts() const;

    Schema schema;
    std::map<std::string, nlohmann::json> tables; // an array of rows, or the one record
    std::map<int, Languages> texts;
    std::set<std::string> pictures; // and other templates, by their path in small letters
};

// What a packed file holds, as JSON. Its name says which table that is. Throws std::runtime_error when it is broken.
std::string PrintTables(const std::filesystem::path& file, std::vector<uint8_t> bytes);

} // namespace varno::pack
