#pragma once

// What stands in a content file, before anybody knows its type: a text, a list or a map, each with its line.

#include "engine/base/Errors.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A mistake in a content file. Ends the reading of that file; whoever asked for it logs the text, which names file
// and line, and goes on with nothing.
class ContentError : public GameError {
public:
    using GameError::GameError;
};

class Value {
public:
    enum class Kind { None, Text, List, Map };

    Kind kind = Kind::None;
    std::string text;
    std::vector<Value> items;
    struct Entry;
    std::vector<Entry> entries;
    std::shared_ptr<const std::string> file;
    int32_t line = 0;

    // Null when there is no such entry.
    const Value* Find(std::string_view key) const;

    [[noreturn]] void Fail(std::string_view problem) const;
    // The same value as what is asked for, or the error that it is something else.
    const std::string& AsText() const;
    const std::vector<Value>& AsList() const;
    const std::vector<Entry>& AsMap() const;
    float AsFloat() const;
    int64_t AsInteger(int64_t lowest, int64_t highest) const;
    bool AsBool() const;

    static Value ReadYaml(std::string_view content, std::string file);
};

struct Value::Entry {
    std::string key;
    Value value;
};

} // namespace engine
