/*
 * Parses a folder of .fbs files into one flatbuffers parser, and uses it to turn JSON into bytes,
 * to verify and print bytes, and to walk JSON along the field definitions. Build and Print set the
 * root type in that shared parser, and Build leaves its result there too, so although they are
 * const, two threads must not use one Schema at once. The attributes item, ref, needed and oneOf
 * in the .fbs files carry the rules that the other methods read.
 */
#include "tools/pack/Schema.h"

#include <flatbuffers/idl.h>
#include <flatbuffers/reflection.h>
#include <flatbuffers/util.h>

#include <nlohmann/json.hpp>

#include <sstream>
#include <stdexcept>

namespace varno::pack {

namespace {

const std::string nameSpace = "io.quillharbor.varno.fbs.";

flatbuffers::IDLOptions Options() {
    flatbuffers::IDLOptions options;
    options.no_warnings = true; // about our field names
    // Without this GenerateText would leave the field names unquoted, which is no JSON.
    options.strict_json = true;
    options.natural_utf8 = true;
    return options;
}

using flatbuffers::FieldDef;
using nlohmann::json;

// Calls visit(field, path, value) for all that a value holds, down to its innermost tables and one by one where it is a
// list, and with null for what it lacks.
template<class Visit>
void VisitFields(const flatbuffers::StructDef& table, const json& value, const std::string& path, const Visit& visit) {
    for (const FieldDef* field : table.fields.vec) {
        const auto each = [&](const json& one) {
            const flatbuffers::StructDef* nested = field->value.type.struct_def;
            // For {"a": [{"b": 1}, {"b": 2}]} the visits are a.b, a, a.b, a, without the place in
            // the list. A nested table that is missing gets one visit with null, and its own
            // fields get none.
            if (nested && one.is_object()) VisitFields(*nested, one, path + field->name + ".", visit);
            visit(*field, path + field->name, one);
        };
        const auto found = value.find(field->name);
        // An empty list counts as lacking, so a needed list must hold something.
        if (found == value.end() || (found->is_array() && found->empty())) {
            each(json());
        } else if (found->is_array()) {
            for (const json& one : *found) each(one);
        } else {
            each(*found);
        }
    }
}

// "0 11-15"
bool IsAmong(int64_t number, const std::string& allowed) {
    std::istringstream list(allowed);
    for (std::string run; list >> run;) {
        // The search starts at 1 to leave a leading minus to the number: "-3--1" splits into -3
        // and -1. The first stoll stops at the dash by itself.
        const size_t dash = run.find('-', 1);
        const int64_t first = std::stoll(run), last = dash == run.npos ? first : std::stoll(run.substr(dash + 1));
        if (number >= first && number <= last) return true;
    }
    return false;
}

} // namespace

Schema::Schema(const std::filesystem::path& folder) : parser(std::make_unique<flatbuffers::Parser>(Options())) {
    std::string all;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        if (entry.path().extension() == ".fbs") all += "include \"" + entry.path().filename().string() + "\";\n";
    }
    std::string path = folder.string();
    const char* paths[] = {path.c_str(), nullptr};
    if (!parser->Parse(all.c_str(), paths)) throw std::runtime_error(parser->error_);
    parser->Serialize();
    // The parser's builder serves for the data as well, so the schema is copied out before a Build
    // replaces it.
    binary.assign(parser->builder_.GetBufferPointer(),
                  parser->builder_.GetBufferPointer() + parser->builder_.GetSize());
}

// The header only declares Parser, and unique_ptr needs the whole type to delete it.
Schema::~Schema() = default;

const flatbuffers::StructDef* Schema::Find(const std::string& table) const {
    return parser->LookupStruct(nameSpace + table);
}

bool Schema::HasTable(const std::string& table) const { return Find(table) != nullptr; }

bool Schema::IsItem(const std::string& table) const {
    const flatbuffers::StructDef* found = Find(table);
    return found && found->attributes.Lookup("item");
}

std::string Schema::IdField(const std::string& table) const {
    const flatbuffers::StructDef* found = Find(table);
    if (!found) return "";
    const flatbuffers::FieldDef& first = *found->fields.vec.front();
    // Only a 32-bit integer counts as an id, so a table that begins with a string has none.
    return first.value.type.base_type == flatbuffers::BASE_TYPE_INT && first.name != "type" ? first.name : "";
}

void Schema::SetRoot(const std::string& table) const {
    if (!parser->SetRootType((nameSpace + table).c_str())) throw std::runtime_error("there is no table " + table);
}

std::vector<uint8_t> Schema::Build(const std::string& table, const nlohmann::json& value) const {
    SetRoot(table);
    if (!parser->ParseJson(value.dump().c_str())) {
        // The line and column before the text are of no use: they count in what dump() wrote.
        throw std::runtime_error(parser->error_.substr(parser->error_.find("error: ") + 7));
    }
    const uint8_t* bytes = parser->builder_.GetBufferPointer();
    return {bytes, bytes + parser->builder_.GetSize()};
}

std::string Schema::Print(const std::string& table, std::span<const uint8_t> bytes) const {
    SetRoot(table);
    const reflection::Schema& schema = *reflection::GetSchema(binary.data());
    // SetRoot has thrown already if there is no such table.
    const reflection::Object& root = *schema.objects()->LookupByKey((nameSpace + table).c_str());
    // GenerateText follows the offsets in the bytes without checking them, so Verify has to come
    // before it.
    std::string text;
    // The verifier reads the way to the root before it looks at the size.
    if (bytes.size() < sizeof(flatbuffers::uoffset_t) ||
        !flatbuffers::Verify(schema, root, bytes.data(), bytes.size()) ||
        !flatbuffers::GenerateText(*parser, bytes.data(), &text)) {
        throw std::runtime_error("this is no " + table);
    }
    return text;
}

void Schema::VisitReferences(const std::string& table, const nlohmann::json& value,
                             const ReferenceVisitor& visit) const {
    VisitFields(*Find(table), value, "", [&](const FieldDef& field, const std::string& path, const json& content) {
        const flatbuffers::Value* target = field.attributes.Lookup("ref");
        if (target && content.is_number_integer()) visit(path, target->constant, content.dump());
        if (target && content.is_string()) {
            // "7, 9" gives 7 and 9: blanks before an id are skipped. An empty text gives none.
            std::istringstream list(content.get<std::string>());
            for (std::string id; std::getline(list >> std::ws, id, ',');) visit(path, target->constant, id);
        }
    });
}

void Schema::VisitMistakes(const std::string& table, const nlohmann::json& value, const MistakeVisitor& visit) const {
    VisitFields(*Find(table), value, "", [&](const FieldDef& field, const std::string& path, const json& content) {
        // Returning here keeps a missing field from being reported a second time as a 0 that is
        // not allowed.
        if (content.is_null() && field.attributes.Lookup("needed")) return visit("it has no " + path);
        const flatbuffers::Value* allowed = field.attributes.Lookup("oneOf");
        if (!allowed || !(content.is_null() || content.is_number_integer())) return;
        // A field left out is judged as 0: "0 11-15" allows that, "11-15" does not.
        const int64_t number = content.is_null() ? 0 : content.get<int64_t>();
        if (!IsAmong(number, allowed->constant)) {
            visit(path + " " + std::to_string(number) + " is none of " + allowed->constant);
        }
    });
}

} // namespace varno::pack
