#pragma once

// A model as it stood at one moment, as a tree that looks alike for every model. What writes and compares models
// works on this, so that it is compiled once instead of once for each model in each lesson.

#include "protocol/ModelFields.h"

#include <variant>

namespace google::protobuf {
class Message;
}

namespace practice {

using namespace varno;

struct Snapshot {
    enum class Kind {
        Value,
        Record,     // its parts are its fields; a model is one too
        Numbers,    // a map: its parts are values with keys
        Collection, // its parts are records with keys
    };
    // What is never changed, only replaced, is shared with the model, and is the same as long as it is the same one.
    using Value = std::variant<int32_t, bool, float, std::string, Position, Bytes, IntList,
                               std::shared_ptr<const google::protobuf::Message>>;

    Kind kind = Kind::Value;
    // Of the field; the entries of a map or a collection have the one of their field.
    int32_t id = 0;
    int32_t key = 0;
    // Where the field stood, to know it by. Never followed.
    const void* field = nullptr;
    Value value;
    std::vector<Snapshot> parts;
};

// A part of a model: one of its own fields, or the entry of that field under a key. Without a field, all of it.
struct Focus {
    const void* field = nullptr;
    std::optional<int32_t> key{};
};

// For the models that Snapshot.cpp lists. What is outside of the focus is left out.
template<class State> Snapshot SnapshotOf(const State& state, Focus focus = {});

} // namespace practice
