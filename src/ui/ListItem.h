#pragma once

// One thing that a list shows, or that a click tells about: a number, a text, or a record that others may hold too.
//
//     std::vector<ListItem> items{19050, mail};             // a text id, a Shared<Mail>
//     const Shared<Mail> mail = items[1].Record<Mail>();

#include "core/Engine.h"

#include <string>
#include <variant>

namespace varno {

// The base of the records that lists show.
struct ListRecord {
    virtual ~ListRecord() = default;
};

class ListItem : public std::variant<std::monostate, int32_t, std::string, Shared<ListRecord>> {
public:
    using variant::variant;

    explicit operator bool() const { return index() != 0; }
    // What it is not is a programming error.
    int32_t Number() const { return std::get<int32_t>(*this); }
    const std::string& Text() const { return std::get<std::string>(*this); }
    // None when it is no such record.
    template<std::derived_from<ListRecord> T> Shared<T> Record() const {
        const auto* record = std::get_if<Shared<ListRecord>>(this);
        return record ? std::dynamic_pointer_cast<T>(*record) : nullptr;
    }
};

} // namespace varno
