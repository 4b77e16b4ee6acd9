/*
 * Turns the records of a model into protobuf fields, either whole or as the difference between two
 * states. Boost.PFR walks a record in the order of its declaration while a running id advances by
 * idsOf, so both ways give a field the same number, and reordering a record renumbers it.
 * WriteFields and WriteField call each other down through nested records; Compare and CompareField
 * do the same for changes and keep the map keys passed on the way. Copy detaches a state from the
 * records it shares, so that it can be compared with later ones.
 */
#pragma once

// What the server sends of its models: each whole, and then what has changed in it. The client's side is
// proxymodel/Mirror.h.

#include "protocol/ModelIds.h"

#include "proxy_model.pb.h"

namespace practice {

using namespace varno;
using PMFields = google::protobuf::RepeatedPtrField<common_pb::PMPackDTO::PMDTO>;
using common_pb::PMValueDTO;

std::string WritePosition(const Vec3& position);

// ---- Whole

inline void Write(PMValueDTO& to, int32_t value) { to.set_vint(value); }
inline void Write(PMValueDTO& to, bool value) { to.set_vbool(value); }
inline void Write(PMValueDTO& to, float value) { to.set_vfloat(value); }
inline void Write(PMValueDTO& to, const std::string& value) { to.set_vstring(value); }
inline void Write(PMValueDTO& to, const Bytes& value) { to.set_vbytes(*value); }
inline void Write(PMValueDTO& to, const Position& value) {
    // Without a position the field is still sent, with its number and an empty value.
    if (value) to.set_vbytes(WritePosition(*value));
}
inline void Write(PMValueDTO& to, const IntList& value) { to.mutable_vints()->Assign(value->begin(), value->end()); }
template<class Message> void Write(PMValueDTO& to, const Whole<Message>& value) {
    to.set_vbytes(value->SerializeAsString());
}
template<class T, class Message> void Write(PMValueDTO& to, const WithAttachment<T, Message>& value) {
    Write(to, value.value);
}

inline PMValueDTO& AddField(PMFields& to, int32_t id) {
    auto& field = *to.Add();
    field.set_fieldindex(id);
    return *field.mutable_value();
}

// Declared ahead because records nest: WriteField calls it for a record inside a record.
template<class Record> void WriteFields(PMFields& to, int32_t id, const Record& record);

template<class Field> void WriteField(PMFields& to, int32_t id, const Field& field) { Write(AddField(to, id), field); }
template<class Key> void WriteField(PMFields& to, int32_t id, const OrderedMap<Key, int32_t>& map) {
    // One field per entry, under the same number: {7: 3, 9: 1} at 20 gives two fields 20, with the
    // numbers 7, 3 and 9, 1. An empty map writes nothing.
    for (const auto& [key, value] : map) {
        PMValueDTO& entry = AddField(to, id);
        entry.add_vints(key);
        entry.add_vints(value);
    }
}
template<class Record> void WriteField(PMFields& to, int32_t id, const Shared<Record>& record) {
    // The record itself has the number id and its fields count on from there: at 20, its first
    // field is 21.
    WriteFields(*AddField(to, id).mutable_data(), id + 1, *record);
}
template<class Record> void WriteField(PMFields& to, int32_t id, const Elements<Record>& elements) {
    // The elements share one number, and the map's key is not written.
    for (const auto& [key, record] : elements) WriteField(to, id, record);
}

template<class Record> void WriteFields(PMFields& to, int32_t id, const Record& record) {
    boost::pfr::for_each_field(record, [&]<class Field>(const Field& field) {
        WriteField(to, id, field);
        // Not simply 1, since a nested record uses up numbers for its own fields as well.
        id += idsOf<Field>;
    });
}

// ---- Changes

// Finds what has changed from one state of a model to the next, and the keys that lead there. An entry that is gone
// from a map of numbers is nothing that clients could be told.
class ChangeWriter {
public:
    explicit ChangeWriter(common_pb::PMUpdatePackDTO& to) : to(to) {}

    template<class Record> void Compare(int32_t id, const Record& before, const Record& now) {
        const auto old = boost::pfr::structure_tie(before);
        boost::pfr::for_each_field(now, [&]<class Field, class Place>(const Field& field, Place) {
            CompareField(id, std::get<Place::value>(old), field);
            // Advances past unchanged fields too, or those after them would get wrong numbers.
            id += idsOf<Field>;
        });
    }

    common_pb::PMUpdatePackDTO::PMUpdateDTO& Add(int32_t id) {
        auto& update = *to.add_updates();
        update.set_fieldindex(id);
        // The keys of the map entries around the field, outermost first. Outside of any map there
        // are none.
        update.mutable_curs()->Assign(keys.begin(), keys.end());
        // Makes sure that a value is present even when nothing gets written into it, as for a
        // removal.
        update.mutable_value();
        return update;
    }

private:
    template<class Field> void CompareField(int32_t id, const Field& before, const Field& now) {
        if (!(before == now)) Write(*Add(id).mutable_value(), now);
    }
    template<class Key>
    void CompareField(int32_t id, const OrderedMap<Key, int32_t>& before, const OrderedMap<Key, int32_t>& now) {
        for (const auto& [key, value] : now) {
            const int32_t* old = before.Find(key);
            // From {7: 3, 9: 1} to {7: 3, 9: 2} there is one update, with 9 as its last key and 2
            // as its value.
            if (!old || *old != value) Under(key, [&] { Add(id).mutable_value()->set_vint(value); });
        }
    }
    template<class Record> void CompareField(int32_t id, const Shared<Record>& before, const Shared<Record>& now) {
        // A single record adds no key: the numbers alone lead to its fields.
        Compare(id + 1, *before, *now);
    }
    template<class Record> void CompareField(int32_t id, const Elements<Record>& before, const Elements<Record>& now) {
        for (const auto& [key, record] : before) {
            // The key says which element goes; the value stays empty.
            if (!now.Contains(key)) Under(key, [&] { Add(id).set_way(common_pb::PMUpdatePackDTO::REMOVE); });
        }
        for (const auto& [key, record] : now) {
            if (const Shared<Record> old = before.Get(key)) {
                // Present before and now, so just the fields that differ are sent, with the
                // element's key on their path.
                Under(key, [&] { Compare(id + 1, *old, *record); });
            } else {
                // A new element is sent whole. Its key is not put on the path, unlike with a
                // change or a removal.
                WriteFields(*Add(id).mutable_value()->mutable_data(), id + 1, *record);
            }
        }
    }

    // Leaves keys as it found them, so calls can nest: within element 5 of element 2 they are 2,
    // 5.
    template<class Work> void Under(int32_t key, const Work& work) {
        keys.push_back(key);
        work();
        keys.pop_back();
    }

    common_pb::PMUpdatePackDTO& to;
    std::vector<int32_t> keys;
};

// A copy that shares nothing that may change.
template<class Record> Record Copy(const Record& record);
// For fields that are neither a record nor a map of records, the plain copy is enough.
template<class Field> void Unshare(Field&) {}
template<class Record> void Unshare(Shared<Record>& record) { record = MakeShared<Record>(Copy(*record)); }
template<class Record> void Unshare(Elements<Record>& elements) {
    for (auto& [key, record] : elements) Unshare(record);
}
template<class Record> Record Copy(const Record& record) {
    Record copy = record;
    // Until here the copy still points to the original's nested records. Unshare replaces them
    // with copies made by this same function, and so reaches every depth.
    boost::pfr::for_each_field(copy, [](auto& field) { Unshare(field); });
    return copy;
}

} // namespace practice
