#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <span>
#include <string>
#include <vector>

namespace flatbuffers {
class Parser;
struct StructDef;
} // namespace flatbuffers

namespace varno::pack {

// The tables that the .fbs files describe: turns JSON into the bytes that the game reads, and back, and finds the
// fields that hold ids of other rows.
class Schema {
public:
    explicit Schema(const std::filesystem::path& folder = "src/data/tables");
    ~Schema();

    bool HasTable(const std::string& table) const;

    // Whether the rows of a table are things that a player can own, find or be given.
    bool IsItem(const std::string& table) const;

    // The field that tells the rows of a table apart, always their first: rid, id, level or day. Empty when there is
    // none.
    std::string IdField(const std::string& table) const;

    // Throws std::runtime_error with what is wrong.
    std::vector<uint8_t> Build(const std::string& table, const nlohmann::json& value) const;
    std::string Print(const std::string& table, std::span<const uint8_t> bytes) const;

    // Calls visit(field, target, id) for every id and path that a value holds, down to its innermost tables.
    using ReferenceVisitor =
        std::function<void(const std::string& field, const std::string& target, const std::string& id)>;
    void VisitReferences(const std::string& table, const nlohmann::json& value, const ReferenceVisitor& visit) const;

    // Calls visit(what is wrong) for every value that lacks a part, or is a number that its field can't have.
    using MistakeVisitor = std::function<void(const std::string& mistake)>;
    void VisitMistakes(const std::string& table, const nlohmann::json& value, const MistakeVisitor& visit) const;

private:
    const flatbuffers::StructDef* Find(const std::string& table) const;
    void SetRoot(const std::string& table) const;

    std::unique_ptr<flatbuffers::Parser> parser;
    std::vector<uint8_t> binary; // the schema itself, to verify what is printed
};

} // namespace varno::pack
