/*
 * Turns YAML text into a tree of Values that remember file and line, and lets readers ask each one
 * for a type. ReadYaml parses the text and FromNode copies the nodes recursively, under one limit
 * on depth and one on bytes shared by the whole file. The As functions check the kind on access,
 * and complaints go through Fail, which puts file and line in front. A node without content keeps
 * the kind None.
 */
#include "engine/object/Value.h"

#include <fmt/core.h>
#include <yaml-cpp/yaml.h>

#include <algorithm>
#include <charconv>
#include <cmath>

namespace engine {

namespace {

// `room`: how many bytes the file's values may still take.
Value FromNode(const YAML::Node& node, const std::shared_ptr<const std::string>& file, int64_t& room, int depth = 0) {
    Value value;
    // All values of a file share one name string.
    value.file = file;
    // The parser counts lines from 0, people from 1.
    value.line = node.Mark().line + 1;
    // Only an alias inside of what it stands for gets here.
    if (depth > 100) value.Fail("this contains itself");
    // Charged before anything is copied. An alias is copied out anew wherever it is used, so it
    // costs its full size each time.
    room -= static_cast<int64_t>(node.Scalar().size() + node.size() * sizeof(Value::Entry));
    if (room < 0) value.Fail("the aliases of this file stand for too much");
    if (node.IsScalar()) {
        value.kind = Value::Kind::Text;
        value.text = node.Scalar();
    } else if (node.IsSequence()) {
        value.kind = Value::Kind::List;
        value.items.reserve(node.size());
        for (const YAML::Node& item : node) value.items.push_back(FromNode(item, file, room, depth + 1));
    } else if (node.IsMap()) {
        value.kind = Value::Kind::Map;
        value.entries.reserve(node.size());
        for (const auto& written : node) {
            const std::string& key = written.first.Scalar();
            // A map's own charge covers its entries but not the letters of their names.
            room -= std::ssize(key);
            Value& entry = value.entries.emplace_back(key, FromNode(written.second, file, room, depth + 1)).value;
            // A mistake is looked for where the name stands, not where a list below it begins.
            entry.line = written.first.Mark().line + 1;
            // Find returns the first entry of that name, so a second one doesn't find itself and
            // the error names the second's line.
            if (value.Find(key) != &entry) entry.Fail(fmt::format("'{}' is written twice", key));
        }
    }
    return value;
}

// The whole text as a number, or the complaint that it is none.
template<class T> T Number(const Value& value, std::string_view kind) {
    const std::string& text = value.AsText();
    T number{};
    // Stops at the first character that doesn't fit: "12px" ends early and is refused, as is "1.5"
    // for a whole number. Too large a number sets `error`.
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    const bool whole = error == std::errc() && end == text.data() + text.size();
    if (!whole || std::isnan(number)) value.Fail(fmt::format("'{}' is no {}", text, kind));
    return number;
}

} // namespace

Value Value::ReadYaml(std::string_view content, std::string file) {
    auto name = std::make_shared<const std::string>(std::move(file));
    // Enough for all that is written out, and some megabytes for what aliases repeat: nested, they multiply.
    auto room = static_cast<int64_t>(content.size() * sizeof(Value::Entry) + (4 << 20));
    try {
        // A ContentError from FromNode already has its line and passes by the catch below, which
        // gives the parser's own errors the same form.
        return FromNode(YAML::Load(std::string(content)), name, room);
    } catch (const YAML::Exception& error) {
        throw ContentError(fmt::format("{}:{}: {}", *name, error.mark.line + 1, error.msg));
    }
}

const Value* Value::Find(std::string_view key) const {
    // Texts and lists have no entries, so they yield null, not an error.
    auto found = std::ranges::find(entries, key, &Entry::key);
    return found == entries.end() ? nullptr : &found->value;
}

void Value::Fail(std::string_view problem) const {
    throw ContentError(fmt::format("{}:{}: {}", file ? *file : "?", line, problem));
}

const std::string& Value::AsText() const {
    if (kind != Kind::Text) Fail("a single value was expected");
    return text;
}

const std::vector<Value>& Value::AsList() const {
    // A name with nothing after it counts as an empty list, and in AsMap as an empty map; AsText
    // refuses it.
    if (kind != Kind::List && kind != Kind::None) Fail("a list was expected");
    return items;
}

const std::vector<Value::Entry>& Value::AsMap() const {
    if (kind != Kind::Map && kind != Kind::None) Fail("a map was expected");
    return entries;
}

float Value::AsFloat() const { return Number<float>(*this, "number"); }

int64_t Value::AsInteger(int64_t lowest, int64_t highest) const {
    const auto number = Number<int64_t>(*this, "whole number");
    // Both bounds are allowed values.
    if (number < lowest || number > highest) Fail(fmt::format("{} is not from {} to {}", number, lowest, highest));
    return number;
}

bool Value::AsBool() const {
    // Only these exact spellings count; "yes" or "True" is an error.
    if (AsText() == "true") return true;
    if (text != "false") Fail("true or false was expected");
    return false;
}

} // namespace engine
