#pragma once

// How the fields of a model are numbered. A model is a plain struct with a `cacheId`, and the struct says all there is
// to know: its fields have the ids from the one after `cacheId` on, in the order in which they are declared, and each
// collection or record is followed by the fields of what is in it. So a new field is one line in its struct, and one in
// ProxyModelIndex.

#include "protocol/ModelFields.h"

#include <boost/pfr.hpp>

namespace varno {

// How many ids a field takes, its own and those within, and how many a record.
template<class Record> constexpr int32_t IdsIn();
template<class Field> constexpr int32_t idsOf = 1;
template<class Record> constexpr int32_t idsOf<Elements<Record>> = 1 + IdsIn<Record>();
template<class Record> constexpr int32_t idsOf<Shared<Record>> = 1 + IdsIn<Record>();
template<class Record> constexpr int32_t IdsIn() {
    return []<size_t... place>(std::index_sequence<place...>) {
        return (idsOf<boost::pfr::tuple_element_t<place, Record>> + ...);
    }(std::make_index_sequence<boost::pfr::tuple_size_v<Record>>());
}

// Calls `visit` with the field at that place among the record's ids, or the one that the place lies within, and how far
// within: 0 is the field itself. There may be none.
template<class Record, class Visit> void VisitField(Record& record, int32_t place, const Visit& visit) {
    // Not inlined, it is compiled once for each type of field instead of once for each of the hundreds of fields.
    boost::pfr::for_each_field(record, [&]<class Field>(Field& field) __attribute__((noinline)) {
        if (place >= 0 && place < idsOf<Field>) visit(field, place);
        place -= idsOf<Field>;
    });
}

// The key of a record is its first field.
template<class Record> int32_t KeyOf(const Record& record) { return boost::pfr::get<0>(record); }

} // namespace varno
