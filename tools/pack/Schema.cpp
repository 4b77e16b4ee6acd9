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
    options.strict_json = true;
    options.natural_utf8 = true;
    return options;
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
    binary.assign(parser->builder_.GetBufferPointer(),
                  parser->builder_.GetBufferPointer() + parser->builder_.GetSize());
}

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
    const reflection::Object& root = *schema.objects()->LookupByKey((nameSpace + table).c_str());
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
    Visit(*Find(table), value, "", visit);
}

void Schema::Visit(const flatbuffers::StructDef& table, const nlohmann::json& value, const std::string& path,
                   const ReferenceVisitor& visit) const {
    for (const auto& [name, content] : value.items()) {
        const flatbuffers::FieldDef* field = table.fields.Lookup(name);
        if (!field) continue; // building the table will complain
        const flatbuffers::Value* target = field->attributes.Lookup("ref");
        const flatbuffers::StructDef* nested = field->value.type.struct_def;
        auto each = [&](const nlohmann::json& one) {
            if (nested && one.is_object()) Visit(*nested, one, path + name + ".", visit);
            if (target && one.is_number_integer()) visit(path + name, target->constant, one.dump());
            if (target && one.is_string()) {
                std::istringstream list(one.get<std::string>());
                for (std::string id; std::getline(list >> std::ws, id, ',');) visit(path + name, target->constant, id);
            }
        };
        if (content.is_array()) {
            for (const nlohmann::json& one : content) each(one);
        } else {
            each(content);
        }
    }
}

} // namespace varno::pack
